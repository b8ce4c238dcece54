/*
 * Shows one chapter as a paged grid of stages, framed by the stamina, the star count and the ways
 * to the neighbouring chapters. New chapter data is stored and marks the window invalid, and the
 * next draw commits title, list, buttons and numbers in one pass. A change of the user's stamina
 * or stars skips that pass and rewrites its own label at once. Taps leave the window as events for
 * its owner to act on. The star flight and the glow of the next button are asked for from outside
 * and work on the controls that initialize has made.
 */
#include "modules/map/chapter/WarpathWin.h"

#include "core/FilterManager.h"
#include "core/ResourceManager.h"
#include "core/UpdateManager.h"
#include "data/DataManager.h"
#include "engine/lists/TiledLayout.h"
#include "engine/render/OutlineFilter.h"
#include "modules/map/chapter/MapItemRenderer.h"
#include "modules/map/chapter/StarMoveTween.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/effects/EffectManager.h"

namespace game {

namespace {

// The upper left corner of the first stage. Its x also lines up the stamina text and the button to
// the previous chapter.
constexpr Point stagesPlace{100, 147};
// From the edge of one stage to the same edge of the next, so it includes the stage's own size.
constexpr Point stagePitch{162, 180};
constexpr int columns = 5;
/// Nobody has written the chapters from here on.
constexpr std::int32_t firstUnwrittenChapter = 160041;
/// Names may reach that far beyond their stage.
constexpr double stageMargin = 15;
constexpr double staminaTop = 82;
constexpr double bottom = 556;

}

WarpathWin::WarpathWin() {
    // The chapter that is shown reads the numbers afresh.
    DataManager::userData->addEventListener(UserData::UPDATE_VALUE, this, &WarpathWin::onUpdateValue);
}

// May come before initialize: the button is still null then, and everything else waits for draw.
void WarpathWin::setMapData(const Ref<ChapterData>& chapter) {
    // The way that glowed has been taken.
    if (nextMapBtn && _chapter->mapData->map_id != chapter->mapData->map_id)
        nextMapBtn->setFilter(nullptr);
    _chapter = chapter;
    // Written into the shared user record because commitStars reads the count from there and not
    // from the chapter.
    DataManager::userData->star_num = chapter->mapData->star_num;
    invalidate(Invalid::Data);
}

void WarpathWin::initialize() {
    Window::initialize();
    background()->setTexture(getTexture("map/window-bg", "modulesUI2"));
    _title = put(*this, make<CustomLabel>(CustomLabel::FONT32_BOLD), 0, 12);
    createStamina();
    createStages();
    createWays();
    createChest();
}

void WarpathWin::createStamina() {
    const auto buy = [this] { dispatchEventWith("openBuyOrder"); };
    _stamina = put(*this, make<CustomLabel>(CustomLabel::FONT24_BOLD), stagesPlace.x, staminaTop);
    _stamina->setMinTouchSize(150, 50);
    _stamina->addEventListener(TouchEvent::type, this, [this, buy](TouchEvent& event) {
        // A finger that has slid off the label before it lifts buys nothing.
        if (event.touch.phase == TouchPhase::Ended && _stamina->isUnder(event.touch))
            buy();
    });
    _addStamina = putButton(*this, CustomButton::ADD, {}, {this, buy});
    _addStamina->setName("addStamina");
    _addStamina->setMinTouchSize(50, 50);
    // The place is provisional; commitStamina moves it once the width of what stands before it is
    // known.
    _recovery = putLabel(*this, {18, 0xD8CCE8}, text("map_orderTime"), 0, 0);
    _recovery->setFilter(make<OutlineFilter>(1.5));
}

void WarpathWin::createStages() {
    // The layout takes gaps between cells, so the cell's size comes off the pitch.
    const auto grid =
        make<TiledRowsLayout>(Point{stagePitch.x - MapItemRenderer::WIDTH, stagePitch.y - MapItemRenderer::HEIGHT},
                              Align::Start, Paging::Vertical);
    grid->setPadding({0, stageMargin, 0, stageMargin});
    // Just wide enough for five columns: four pitches of 162 make 648, then one cell and a margin
    // of 15 on either side. The list starts at 100 - 15 = 85, and its padding puts the first stage
    // back at 100.
    _stages = putList<MapItemRenderer>(*this, grid,
                                       {stagesPlace.x - stageMargin, stagesPlace.y,
                                        (columns - 1) * stagePitch.x + MapItemRenderer::WIDTH + 2 * stageMargin, 391});
    _stages->setSnapToPages(true);
    _stages->addEventListener("itemTapped", this, &WarpathWin::onStageTapped);
}

void WarpathWin::createWays() {
    const auto goOn = [this] { dispatchEventWith("openNextMap", _chapter->mapData->next_map_id); };
    // Going back counts the id down by one, while going on follows the id in the record. Both read
    // _chapter at the tap, so they need no update when the chapter changes.
    const auto goBack = [this] { dispatchEventWith("openNextMap", _chapter->mapData->map_id - 1); };
    nextMapBtn = putButton(*this, CustomButton::RED48, text("map_nextMap"), {this, goOn});
    nextMapBtn->setWidth(150);
    nextMapBtn->setPosition(width() - stagesPlace.x - 150, bottom + 8);
    _previousMapBtn = putButton(*this, CustomButton::BLUE48, text("map_lastMap"), {this, goBack});
    _previousMapBtn->setWidth(150);
    _previousMapBtn->setPosition(stagesPlace.x, bottom + 8);

    const auto leave = [this] {
        // The window is off its parent before the listeners hear of it.
        removeFromParent();
        dispatchEventWith("returnToCity");
    };
    const Ref<CustomButton> city = putButton(*this, "", {}, {this, leave});
    city->setName("returnToCity");
    city->setSkin(getTexture("map/huicheng", "modulesUI"));
    city->setPosition(width() - 94, 66);
}

void WarpathWin::createChest() {
    _chest = putButton(*this, "", {}, {this, [this] { dispatchEventWith("openSetStar"); }});
    _chest->setName("starChest");
    _chest->setSkin(getTexture("map/chest", "modulesUI"));
    _chest->setPosition(width() / 2 - 80, bottom - 6);
    const Ref<Image> star = putPicture(*this, "map/big-star", "modulesUI", width() / 2 + 10, bottom + 14);
    _starCount = put(*this, make<CustomLabel>(CustomLabel::FONT24_BOLD), star->x() + 42, bottom + 17);
    _starCount->setTouchable(false);
}

void WarpathWin::draw() {
    Window::draw();
    // A redraw for some other reason than new data leaves the contents alone.
    if (!_chapter || !isInvalid(Invalid::Data))
        return;
    commitChapter();
    commitStamina();
    commitStars();
}

void WarpathWin::commitChapter() {
    const BaseMapData& chapter = *_chapter->mapData;
    _title->setText(chapter.map_name);
    centerAcross(*_title, width());
    // A refresh that brings the same list object does not bind it again.
    if (_stages->dataProvider() != _chapter->listData)
        _stages->setDataProvider(_chapter->listData);
    // The way on opens when the key stage is beaten. A chapter whose key stage is not found keeps
    // it disabled.
    const Ref<ArmyInfoData> key = _chapter->stage(_chapter->keyStage());
    nextMapBtn->setEnabled(key && key->is_beat != 0);
    nextMapBtn->setVisible(chapter.next_map_id != 0 && chapter.next_map_id != firstUnwrittenChapter);
    // The id is a mere guess by subtraction, so the button shows just when the table knows such a
    // chapter.
    _previousMapBtn->setVisible(DataManager::tables.worldMap.find(chapter.map_id - 1) != nullptr);
}

void WarpathWin::commitStamina() {
    const UserData& user = *DataManager::userData;
    _stamina->setText(text("map_orderNum1", user.order, user.max_order));
    // The row is laid out from the label's width, which must belong to the new text. If the label
    // is 90 wide, the add button goes to 100 + 90 + 10 = 200.
    _stamina->validate();
    _addStamina->setPosition(_stamina->x() + _stamina->width() + 10,
                             staminaTop + (_stamina->height() - _addStamina->height()) / 2);
    _recovery->setPosition(_addStamina->x() + _addStamina->width() + 14, staminaTop + 5);
}

void WarpathWin::commitStars() {
    _starCount->setText(std::to_string(DataManager::userData->star_num));
}

void WarpathWin::onUpdateValue(const Value& change) {
    // The labels do not exist before initialize. Nothing is lost, as the first draw with a chapter
    // reads the current numbers.
    if (!isInitialized())
        return;
    const std::string type = change["type"].toText();
    if (type == "order")
        commitStamina();
    if (type != "star_num")
        return;
    commitStars();
    // The exchange hides this window while it lies over it.
    if (!isOnStage() || !isVisible())
        return;
    // The middle is taken from the label's size, so the new count has to be measured first.
    _starCount->validate();
    const Point middle = _starCount->localToGlobal({_starCount->width() / 2 - 30, _starCount->height() / 2 - 30});
    EffectManager::showEffect("star-effect", middle.x, middle.y);
}

void WarpathWin::onStageTapped(const Ref<ArmyInfoData>& stage) {
    if (stage->open != 0)
        dispatchEventWith("openFightWin", stage);
}

void WarpathWin::onClose() {
    removeFromParent();
    Window::onClose();
}

void WarpathWin::nextMapBtnLight() {
    // The request is used up by this call even if the button does not exist yet.
    if (std::exchange(_isLightDue, false) && nextMapBtn)
        FilterManager::higtLight(nextMapBtn.get(), 5);
}

// The middle of a stage in this window's coordinates. Stages are numbered from 1 and cells from 0,
// so number 7 is cell 6. An unknown stage, or one without a cell at present, gives the middle of
// the whole list.
Point WarpathWin::centerOf(std::int32_t stage) const {
    const Ref<ArmyInfoData> fought = _chapter->stage(stage);
    const ListCell* const cell = fought ? _stages->cellAt(fought->num_id - 1) : nullptr;
    const Rectangle area = cell ? cell->boundsIn(this) : _stages->boundsIn(this);
    return {area.x + area.width / 2, area.y + area.height / 2};
}

// Start and target are fixed here, so scrolling the list later does not bend the flights. A count
// of 0 launches nothing and never calls back.
void WarpathWin::setStarTween(int count, std::int32_t stage, const Callback<>& onLanded) {
    const Point start = centerOf(stage);
    const Point target{_chest->x() + _chest->width() / 2, _chest->y() + _chest->height() / 2};
    for (int i = 0; i < count; ++i) {
        const auto launch = [this, start, target, onLanded] {
            // Made at its own launch, so that waiting stars do not already lie on the stage.
            const auto star = put(*this, make<StarMoveTween>(), start.x, start.y);
            const auto land = [this, onLanded] {
                FilterManager::higtLight(_chest.get(), 1);
                onLanded();
            };
            star->play(target, {this, land});
        };
        // Three stars set off after 0, 0.3 and 0.6 seconds.
        UpdateManager::instance().delayCall({this, launch}, 0.3 * i);
    }
}

}
