/*
 * Shows a post with a line that tells its reward, and sends it on as an event when the player
 * shares it. setData() only stores the record and marks the data invalid; draw() later writes the
 * texts and lays out the reward line. initialize() makes the fixed parts and the two buttons,
 * whose listeners stay the same from post to post.
 */
#include "ui/alerts/ShareMicroBlog.h"

#include "engine/base/Strings.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/windows/Panel.h"

namespace game {

ShareMicroBlog::ShareMicroBlog() : Popup(POPUP_TWO) {
    setIsHasCloseButton(false);
}

void ShareMicroBlog::setData(Ref<WeiboConfirm> data) {
    if (_data == data)
        return;
    _data = std::move(data);
    invalidate(Invalid::Data);
}

void ShareMicroBlog::initialize() {
    Popup::initialize();
    putCenteredPicture(*this, "title/micro-blog", "modulesUI", 34);

    constexpr std::uint32_t orange = 0xFF4500;
    constexpr double rewardTop = 96;
    put(*this, make<Panel>(Panel::PANEL_TWO), {50, rewardTop - 6, width() - 100, 34});
    _times->setTextFormat(18, orange);
    _silver->setTextFormat(18);
    _reward->setTextFormat(18, orange);
    for (const Ref<CustomLabel>& label : {_times, _silver, _reward})
        put(*this, label, 0, rewardTop);
    _silverIcon = putPicture(*this, "silver-icon", "scene", 0, rewardTop - 2);

    const auto panel = put(*this, make<Panel>(Panel::PANEL_TWO), {50, 136, width() - 100, 230});
    // The text starts 16 from the panel's left edge, and taking 32 off the width leaves 16 on the
    // right as well.
    _content = putLabel(*panel, {20, 0xFFFFFF, {.bold = true}}, {}, 16, 14, panel->width() - 32);
    _content->setMarkup(true);

    constexpr double buttons = 392;
    const Ref<CustomButton> abandon =
        putButton(*this, CustomButton::BLUE48, text("fangqi"), {this, [this] { removeFromParent(); }});
    abandon->setPosition(width() / 2 - 30 - abandon->width(), buttons);
    // The record is read at the tap and not here, so one listener serves each later post.
    const auto share = [this] {
        dispatchEventWith("shareMicroBlogContent", true,
                          Value::dictionary({{"stype", _data->type}, {"content", _data->content}}));
    };
    putButton(*this, CustomButton::RED48, text("share"), width() / 2 + 30, buttons, {this, share});
}

void ShareMicroBlog::draw() {
    Popup::draw();
    // A redraw for another reason leaves the texts alone, and without a record there is nothing to
    // write.
    if (!isInvalid(Invalid::Data) || !_data)
        return;
    _times->setText(text("shareReward") + joinWords({std::to_string(_data->num), text("ci")}));
    _silver->setText(std::to_string(_data->sivler));
    _reward->setText(text("reward"));
    _content->setText(_data->content);
    constexpr double gap = 6;
    // The sum below needs the widths of the new texts.
    for (const Ref<CustomLabel>& label : {_times, _silver, _reward})
        label->validate();
    // The four parts are centred as one row. With widths of 100, 40, 20 and 60 the row takes 220 +
    // 18 = 238; in a box 500 wide it starts at 131, and the parts stand at 131, 237, 283 and 309.
    double x =
        centered(width(), _times->width() + _silver->width() + _silverIcon->width() + _reward->width() + 3 * gap);
    for (DisplayObject* const part :
         std::initializer_list<DisplayObject*>{_times.get(), _silver.get(), _silverIcon.get(), _reward.get()}) {
        part->setX(x);
        x += part->width() + gap;
    }
}

}
