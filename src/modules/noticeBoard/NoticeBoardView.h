#pragma once

#include "engine/lists/List.h"
#include "engine/lists/ScrollText.h"
#include "modules/noticeBoard/NoticeBoardVO.h"
#include "ui/windows/Window.h"

namespace game {

/// Titles on the left, the chosen notice on the right. The first close of a run leads to the day's login reward while
/// that is still to be collected.
class NoticeBoardView : public Window {
public:
    NoticeBoardView();

    void fillData(const std::vector<Ref<NoticeBoardVO>>& notices);
    void setData(const NoticeBoardVO& notice);
    /// The text starts at its top the next time.
    void closeWindow();

protected:
    void initialize() override;
    void onClose() override;

private:
    /// The login reward is still to be offered.
    bool _isRewardDue;
    bool _isAnyShown = false;
    Ref<List> _titles;
    Ref<ScrollText> _text;
};

}
