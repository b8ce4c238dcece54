#pragma once

#include "core/View.h"
#include "engine/controls/TabBar.h"
#include "ui/controls/CustomButton.h"

namespace game {

/// Base of the module windows: a framed view with a title picture, a close button and, where a feature sets them, tabs.
/// The registry shows it and closes it on "Close".
///
/// A window with tabs gives their captions and contents in its `initialize`, in any order. They may be replaced
/// together later: levels first and captions last, since new captions may select a tab that was asked for. The selected
/// tab stays selected and keeps its state. A tab may be locked below a player level.
class Window : public View {
public:
    static constexpr const char* WINDOW1 = "window";
    static constexpr const char* WINDOW2 = "window2";

    /// The title is the name of its picture.
    explicit Window(std::string title = {}, std::string style = WINDOW1);
    Kind kind() const override { return Kind::Window; }

    CustomButton* closeButton() const { return _closeButton.get(); }
    /// Hidden by windows that lie within another one.
    Image* background() const { return _background.get(); }
    TabBar* tabBar() const { return _tabBar.get(); }
    int tabIndex() const { return _shownTab; }
    /// Selects a tab as a tap would; one that does not exist yet is selected when it comes.
    void setTabIndex(int index);
    /// A tab that was asked for before it existed is not selected any more, should it come.
    void forgetRequestedTab() { _requestedTab.reset(); }

protected:
    void initialize() override;
    void draw() override;
    /// What the close button does.
    virtual void onClose() { dispatchEventWith("Close"); }

    /// What each tab shows.
    void setChildren(std::vector<Ref<DisplayObject>> children);
    /// Long captions take two lines. A tab without one is for a picture that the window lays over it.
    void setTabBarDataProvider(std::vector<std::string> captions);
    /// The player level that each tab needs; tabs beyond the end need none.
    void setCondition(std::vector<int> levels) { _condition = std::move(levels); }
    virtual void onTabBarChange();
    void changeChild(int index);

private:
    DisplayObject* childOf(int tab) const;
    bool isLocked(int tab) const;

    std::string _title;
    std::string _style;
    Ref<Image> _background;
    Ref<CustomButton> _closeButton;
    Ref<TabBar> _tabBar;
    std::vector<Ref<DisplayObject>> _childrens;
    std::vector<int> _condition;
    Ref<DisplayObject> _shownChild;
    int _shownTab = -1;
    std::optional<int> _requestedTab;
};

}
