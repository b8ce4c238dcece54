/*
 * Chooses the result panel by the type of the battle's reward and builds the frame that the panels
 * share. Setup runs in a fixed order: background, title, numbers, exit button, and then the
 * subclass's own content, which may move or hide that button. The exit button and any pending call
 * a subclass has set both end in closeBattle, which sends the event a single time.
 */
#include "modules/battle/result/BattleFinishPanel.h"

#include "core/SoundManager.h"
#include "core/UpdateManager.h"
#include "data/BattleInfoData.h"
#include "data/DataManager.h"
#include "data/FeatureLinks.h"
#include "engine/lists/LinearLayout.h"
#include "modules/battle/BattleState.h"
#include "modules/battle/result/BattleArenaFinish.h"
#include "modules/battle/result/BattleArmyGroupFinish.h"
#include "modules/battle/result/BattleFinish.h"
#include "ui/alerts/BaseAlert.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/hud/ScrollTip.h"
#include "ui/rewards/GoodsCardItremRenderer.h"

namespace game {

namespace {

constexpr double titleHeight = 108;
constexpr double tileWidth = 104;
constexpr double tileGap = 26;
constexpr std::size_t mostTiles = 4;
/// From this chapter of the campaign on a player knows how to get better.
constexpr std::int32_t firstChapterWithoutHints = 160011;

}

Ref<BattleFinishPanel> BattleFinishPanel::create(const BattleResultData& result, const BattleState& battle) {
    // A null reward fails both casts and ends at the general panel, as does an arena reward of
    // battleType 5.
    const auto arena = boost::dynamic_pointer_cast<BattleArenaRewardData>(battle.reward);
    if (arena && arena->battleType != 5)
        return make<BattleArenaFinish>(result, battle, arena);
    const auto map = boost::dynamic_pointer_cast<BattleMapRewardData>(battle.reward);
    if (map && map->battle_type == 1)
        return make<BattleArmyGroupFinish>(result, battle, map);
    return make<BattleFinish>(result, battle);
}

// A defender has won when win_side is 2. The other initialisers read _isWin, so it has to stay
// declared before them.
BattleFinishPanel::BattleFinishPanel(const BattleResultData& result, const BattleState& battle)
    : _isWin(result.win_side == (battle.isAttack ? 1 : 2)), _hasHints(!_isWin && battle.isKind("BTMAP")),
      _rounds(_isWin ? result.ak_round : result.df_round), _fightTime(result.fight_time) {}

void BattleFinishPanel::initialize() {
    _area = put(*this, make<Container>(), 0, titleHeight);
    const auto background = make<BaseAlert>(BaseAlert::ALERT_TWO);
    // areaHeight is pure virtual here, so it can be asked only now and not in the constructor.
    background->setSize(panelWidth, areaHeight());
    _area->addChild(background);
    setSize(panelWidth, titleHeight + background->height());
    createTitle();
    createNumbers();

    _btnExit = putButton(*_area, CustomButton::BLUE48, text("battle-queding"), {this, &BattleFinishPanel::closeBattle});
    // In an area 340 high, a button of 48 would stand at 340 - 15 - 48 = 277, and lastLine would
    // give 242.
    _btnExit->setPosition(centered(panelWidth, _btnExit->width()), background->height() - 15 - _btnExit->height());
    _btnExit->setName("exitBattle");
    // Comes after the button is placed, because lastLine and the subclasses read its position.
    createContent();

    const char* const status = _isWin ? "win" : "lose";
    SoundManager::playMusic(status, 0, 0);
    BattleInfoData::current().status = status;
}

void BattleFinishPanel::createTitle() {
    const Ref<Image> title = putPicture(*this, _isWin ? "win-title" : "lose-title", "battle");
    // Runs again on each update of the tween, to keep the title in the middle while its size
    // changes.
    const auto center = [title = title.get()] { title->setX(centered(panelWidth, title->width())); };
    center();
    if (!_isWin)
        return;
    // After a victory the area stays invisible until the title's tween is complete; a tween
    // removed early would leave it so.
    _area->setAlpha(0);
    const auto proclaim = make<Tween>(title, 0.2);
    // Two passes of 0.2 seconds, the second reversed: the title grows to double size and shrinks
    // back.
    proclaim->animate(property::scale, 2)->setReverse(true)->setRepeatCount(2);
    proclaim->onUpdate(center);
    proclaim->onComplete({this, [this] { _area->setAlpha(1); }});
    UpdateManager::instance().add(proclaim);
}

void BattleFinishPanel::createNumbers() {
    addNumber("txt-round", 155, std::to_string(_rounds));
    // 125 seconds are passed on as 2 and 5.
    addNumber("txt-time", 375, text("battle-time", _fightTime / 60, _fightTime % 60));
}

void BattleFinishPanel::addNumber(const char* picture, double x, const std::string& text) {
    const Ref<Image> heading = putPicture(*_area, picture, "battle", x, 25);
    const auto label = put(*_area, make<CustomLabel>(CustomLabel::FONT24), x + heading->width() + 8, 0);
    label->setText(text);
    // The label must be measured before its height can be used for centring.
    label->validate();
    label->setY(heading->y() + centered(heading->height(), label->height()));
}

Ref<CustomLabel> BattleFinishPanel::addLine(const std::string& text, double y, std::uint32_t color, bool bold) {
    const auto line = putLabel(*_area, {24, color, {.bold = bold}}, text, 0, y);
    shrinkToFit(*line, panelWidth - 40);
    // Shrinking changes the scale and not the width, so the two are multiplied to get the width on
    // screen.
    line->setX(centered(panelWidth, line->width() * line->scaleX()));
    return line;
}

Ref<CustomLabel> BattleFinishPanel::addLostPoints(const BattleArenaRewardData& arena, double y) {
    // The number brings its own minus sign, so a loss of 8 ends in -8.
    return addLine(text("battle-jifen") + ' ' + std::to_string(arena.getPoint), y, 0xFF0000);
}

void BattleFinishPanel::addExtraSilver(const char* key, std::int32_t silver) {
    const auto line = addLine(text(key) + std::to_string(silver), lastLine(), 0x00FF0C, true);
    putPicture(*_area, "silver-icon", "scene", line->x() + line->width(), line->y() - 3);
}

Ref<List> BattleFinishPanel::addRewards(const std::vector<Value>& rows, double y, double height) {
    const auto list = make<List>();
    list->setLayout(make<HorizontalLayout>(tileGap));
    list->setScrollBarDisplay(ScrollBarDisplay::None);
    list->setSelectable(false);
    list->setCellFactory([] { return make<GoodsCardItremRenderer>(); });
    list->setHeight(height);
    setRewards(*list, rows);
    list->setY(y);
    _area->addChild(list);
    return list;
}

void BattleFinishPanel::setRewards(List& list, const std::vector<Value>& rows) {
    const auto tiles = static_cast<double>(std::min(rows.size(), mostTiles));
    // Four tiles take 4 * 130 - 26 = 494, as the last one has no gap after it. No tiles would give
    // -26, hence the lower bound of 0. Rows beyond the fourth stay in the list but do not widen
    // it.
    list.setWidth(std::max(0.0, tiles * (tileWidth + tileGap) - tileGap));
    list.setX(centered(panelWidth, list.width()));
    list.setDataProvider(make<Collection>(rows));
}

void BattleFinishPanel::showHints() const {
    if (_hasHints && !BattleInfoData::current().isReport && DataManager::userData->is_newer == 1 &&
        FeatureLinks::current().mapId < firstChapterWithoutHints)
        ScrollTip::instance().show();
}

void BattleFinishPanel::closeBattle() {
    // The button and a pending call can both get here; only the first gets through. The flag is
    // set before the event goes out, so a listener that closes the panel again does not cause a
    // second one.
    if (std::exchange(_isClosed, true))
        return;
    UpdateManager::instance().remove(_pendingClose);
    dispatchEventWith("BattleFinish", true, _isWin ? "win" : "lose");
}

void BattleFinishPanel::dispose() {
    // From here on closeBattle does nothing, so a panel taken down early sends no event.
    _isClosed = true;
    UpdateManager::instance().remove(_pendingClose);
    Control::dispose();
}

}
