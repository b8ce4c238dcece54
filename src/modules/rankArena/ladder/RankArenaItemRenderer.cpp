/*
 * Shows one player of the ladder as a row and turns taps on its two buttons into bubbling events.
 * The children are created once in `initialize()`, while `commitData()` sets their texts, colours,
 * places and visibility from the row's record. Both buttons share the last column, so at most one
 * of them may be visible. The record is read again at the moment of a tap, not stored with the
 * button.
 */
#include "modules/rankArena/ladder/RankArenaItemRenderer.h"

#include "ui/cards/CardPictures.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

void RankArenaItemRenderer::initialize() {
    StripedItemRenderer::initialize();
    // The quad keeps `rim` free on every side and one more unit above and below: a rim of 0 gives
    // 892 x 53 at (0, 1), a rim of 2 gives 888 x 49 at (2, 3).
    const auto addArea = [this](double rim, std::uint32_t color) {
        const auto area = put(*this, make<Quad>(WIDTH - 2 * rim, HEIGHT - 2 - 2 * rim, color), rim, 1 + rim);
        area->setTouchable(false);
        return area;
    };
    // The larger quad goes in before the smaller, so that just a border 2 wide of it stays in
    // sight around the player's own row.
    _ownRim = addArea(0, 0xE8B84A);
    _ownArea = addArea(2, 0x140C38);
    _career = putPicture(*this, "", "cardParts");
    for (Ref<CustomLabel>& label : _labels)
        label = put(*this, make<CustomLabel>(), 0, 0);
    _btnChallenge = addButton(CustomButton::RED48, "rank_tiaozhan", {this, &RankArenaItemRenderer::challenge});
    _btnLook = addButton(CustomButton::BLUE48, "rankArena_chakan", {this, &RankArenaItemRenderer::look});
}

Ref<CustomButton> RankArenaItemRenderer::addButton(const char* style, const char* caption, Callback<> onTap) {
    const auto button = putButton(*this, style, text(caption), std::move(onTap));
    button->setWidth(ACTION.width);
    centerIn(*button, ACTION);
    return button;
}

void RankArenaItemRenderer::commitData() {
    const auto player = data().as<DefianterInfoVO>();
    if (!player)
        return;
    StripedItemRenderer::commitData();
    const bool isTop = player->top_flag == 1;
    _btnLook->setVisible(isTop);
    // The player's own row has no button at all unless he is among the top.
    _btnChallenge->setVisible(!isTop && !player->is_user);
    _ownRim->setVisible(player->is_user);
    _ownArea->setVisible(player->is_user);
    showPicture(*_career, classFlag(player->career_id));
    centerIn(*_career, CLASS);

    // Must keep the order of `_labels` and have an entry for every label, since the loop below
    // pairs them by index. A `win_rate` of 57 becomes "57%".
    const std::pair<Rectangle, std::string> texts[] = {{RANK, std::to_string(player->order_num)},
                                                       {NAME, player->nickname},
                                                       {WINS, std::to_string(player->win_rate) + '%'},
                                                       {RATING, std::to_string(player->battle_num)},
                                                       {HONOUR, std::to_string(player->score)}};
    const std::uint32_t color = player->is_user ? 0x0099FF : 0xFFFFFF;
    for (std::size_t i = 0; i < _labels.size(); ++i) {
        CustomLabel& label = *_labels[i];
        const auto& [column, text] = texts[i];
        // Index 0 is the rank. The player's own row keeps its blue even when he is at the top.
        if (i == 0 && isTop)
            label.setTextFormat(26, player->is_user ? color : 0xFF0000, {.bold = true, .italic = true});
        else
            label.setTextFormat(24, color);
        label.setText(text);
        fitIn(label, column);
    }
}

// The player's own row has the rim and area as its background and takes no stripe. Of the others,
// those with an odd `count` are striped.
bool RankArenaItemRenderer::isStriped() const {
    const auto player = data().as<DefianterInfoVO>();
    return !player->is_user && player->count % 2 == 1;
}

void RankArenaItemRenderer::challenge() {
    if (const auto player = data().as<DefianterInfoVO>())
        dispatchEventWith("challengeHandler", true, Value::dictionary({{"defense_userid", player->userid}}));
}

void RankArenaItemRenderer::look() {
    dispatchEventWith("lookCardHandler", true, data());
}

}
