/*
 * Announces the next race in three sections: its time with a countdown, its award and a
 * description. setData only keeps the notice and marks the data as changed; draw then fills the
 * controls that initialize has made.
 */
#include "modules/onlineActivity/OnlineActListWin.h"

#include "core/Translators.h"
#include "engine/base/Strings.h"
#include "engine/lists/TiledLayout.h"
#include "ui/controls/Parts.h"
#include "ui/rewards/PayRewardItemItemRenderer.h"
#include "ui/tips/ItemTip.h"

namespace game {

namespace {

constexpr double left = 36;
constexpr std::uint32_t headColor = 0xFFCF6B;

std::string gapText(int seconds) {
    // No time left gives an empty text, so the line disappears instead of showing zero.
    if (seconds <= 0)
        return {};
    // The formatted time is trimmed before it goes into the sentence, so that no blanks from its
    // ends stand there.
    return text("onlineAct_gapTime", std::string(trim(StringTranslator::formatChinaTime(seconds))));
}

}

void OnlineActListWin::initialize() {
    Popup::initialize();
    putCenteredPicture(*this, "lanzuan/txt-shuoming", "modulesUI3", 12);
    const auto addHead = [this](const char* key, double y) {
        putLabel(*this, {22, headColor, {.bold = true}}, text(key), left, y);
    };
    addHead("onlineAct_time", 72);
    _lblTime = putLabel(*this, {20}, "", left + 120, 74);
    _lblGapTime = put(*this, make<CountdownLabel>("", gapText), left + 120, 102);
    _lblGapTime->setTextFormat(20, 0x66FF33);

    addHead("onlineAct_award", 138);
    _listAward = putList<PayRewardItemItemRenderer>(*this, make<TiledRowsLayout>(5), {left, 170, 86, 86});
    // The tip is shown for the tapped item alone and needs nothing of this window.
    _listAward->addEventListener("itemTapped", this,
                                 [](Event&, const Value& item) { ItemTip::show(item, {}, ItemTip::NO_BUTTONS); });
    putLabel(*this, {18}, text("onlineAct_buleAwardDesc"), left + 100, 172, 389);

    addHead("onlineAct_content", 268);
    putLabel(*this, {18}, text("onlineAct_Desc"), left, 300, 486);
}

void OnlineActListWin::setData(const Ref<OnlineActNotice>& notice) {
    _notice = notice;
    invalidate(Invalid::Data);
}

void OnlineActListWin::draw() {
    Popup::draw();
    // Other redraws stop here; otherwise each would start the countdown again from the notice's
    // original left_time.
    if (!_notice || !isInvalid(Invalid::Data))
        return;
    _lblTime->setText(text("onlineAct_blueTime", _notice->time));
    _lblGapTime->start(_notice->left_time);
    _listAward->setDataProvider(make<Collection>(_notice->award));
}

}
