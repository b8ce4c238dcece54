/*
 * Lays out an arena result from top to bottom: reward tiles if there are any, a divider, then one
 * player of either side with the change in points. The tiles are worked out once in the
 * constructor, because the base class asks for the height before it has the content created, and
 * both must agree on whether there are tiles.
 */
#include "modules/battle/result/BattleArenaFinish.h"

#include "modules/battle/result/RewardRows.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/windows/Boxes.h"

namespace game {

BattleArenaFinish::BattleArenaFinish(const BattleResultData& result, const BattleState& battle,
                                     Ref<BattleArenaRewardData> reward)
    : BattleFinishPanel(result, battle), _reward(std::move(reward)), _rows(toRewardRows(_reward.get())) {}

double BattleArenaFinish::areaHeight() const {
    // Tiles and a message together need 410 + 40 = 450.
    return (_rows.empty() ? 250 : 410) + (_reward->msg.empty() ? 0 : 40);
}

void BattleArenaFinish::createContent() {
    if (!_rows.empty()) {
        addLine(text("battle-jiangli"), 70, 0x00FF00);
        addRewards(_rows, 105, 142);
    }
    const double divider = _rows.empty() ? 105 : 260;
    putPicture(area(), "copy/light-line", "modulesUI", 0, divider)->setWidth(panelWidth);
    createSide("own", panelWidth / 2 - 150, divider + 15, _reward->my_users[0]);
    createSide("other", panelWidth / 2 + 150, divider + 15, _reward->your_users[0]);

    // Without positive points there are no tiles either, so the line at 70 has the space above the
    // divider to itself.
    const bool isLost = !isWin() && _reward->getPoint <= 0;
    if (isLost)
        addLostPoints(*_reward, 70);
    if ((isWin() || isLost) && !_reward->msg.empty())
        addLine(_reward->msg, lastLine(), 0xFF0000);
}

void BattleArenaFinish::createSide(const char* heading, double center, double y, const Value& player) {
    const Ref<Image> title = putPicture(area(), heading, "battle", 0, y);
    title->setX(center - title->width() / 2);
    if (player.isNull())
        return;

    const auto line = put(area(), make<HBox>(), 0, y + title->height());
    const auto add = [&line](const std::string& text, std::uint32_t color) {
        const auto label = make<CustomLabel>();
        label->setTextFormat(24, color);
        label->setText(text);
        line->addChild(label);
        label->validate();
    };
    // A change of -12 is written as "- 12" in red.
    const std::int32_t change = player["pointMsg"].toInt();
    add(player["userName"].toText() + "   " + player["point"].toText(), 0xFFFFFF);
    add((change > 0 ? "+ " : "- ") + std::to_string(std::abs(change)), change > 0 ? 0x00FF00 : 0xFF0000);
    shrinkToFit(*line, 290);
    // The shrunk line is centred by its scaled width.
    line->setX(center - line->width() * line->scaleX() / 2);
}

}
