#pragma once

#include "data/records/Economy.h"
#include "modules/shop/tearPackage/DrawnCards.h"
#include "ui/controls/CustomButton.h"
#include "ui/controls/CustomLabel.h"

namespace game {

/// Base of the panels in which packs are torn: with the way back, what the same pack costs again, and a post about the
/// cards where the channel has a micro-blog.
///
/// Events, which bubble: "Back"; "shareMicroBlog" with {stype, content}.
class TearCanvas : public Control {
public:
    static constexpr double WIDTH = 900;
    static constexpr double HEIGHT = 475;
    /// Where the line of buttons begins.
    static constexpr double FOOTER = 412;

    struct Style {
        /// New players see the cards at once.
        bool isTutorialShort = true;
        bool hasMicroBlog = true;
    };
    explicit TearCanvas(const Style& style) : _style(style) { setSize(WIDTH, HEIGHT); }

    /// What is bought: the request, which "again" repeats, and the pack.
    void fillPackageData(const Value& order, Ref<TearPackageData> package);
    virtual void setBuyButtonEnable(bool enable) = 0;
    /// Ends the reveal under way, wherever it is.
    virtual void resetEffect() { ++_run; }

protected:
    void initialize() override;
    /// Shows what the pack costs now.
    virtual void commitPrices() = 0;
    /// The cards of which a post tells.
    virtual drawnCards::Cards cardsToShare() const = 0;
    void showMicroBlog(bool isShown);
    /// Calls back when the pictures are there, or will not come, unless the reveal has ended meanwhile.
    void loadEffect(const Callback<>& onReady);
    /// The atlas of the pack's frames, once it is loaded; where there is none, that of the pack most like it.
    std::string effectName() const;

    struct Price {
        Ref<Image> icon;
        Ref<CustomLabel> amount;
        Ref<CustomButton> button;
        void show(std::int32_t price, bool isVisible = true) const;
    };
    Price addPrice(double x, const char* icon, const char* caption, Callback<> onTap);

    const Style _style;
    Ref<Dictionary> _order;
    Ref<TearPackageData> _packageData = make<TearPackageData>();
    Ref<CustomButton> _btnClose;

private:
    void share();

    Ref<CustomButton> _btnSinaShare;
    Ref<CustomLabel> _lblShareReward;
    /// What was last told, and is not told again.
    std::string _oldContent;
    int _run = 0;
};

/// The pictures of torn packs.
namespace tearEffects {
inline constexpr const char* LIGHT = "tear-light-effect";
/// Frees their memory when the page that showed them has gone. They are large.
void release();
}

}
