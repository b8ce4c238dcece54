/*
 * Builds the city's screen from back to front and keeps it in step with the player's record, the
 * server's clock and the level. Taps on buttons, buildings, bar entries, the chat strip and the
 * player panel all end in sendKey(), which sends one event with a key. Changes come back as
 * events: MARK_BUTTON alters a round button found by its key, and the gates reveal buildings and
 * the lucky draw. Controls are looked up by their names, so a renamed control is lost to whoever
 * searches for it.
 */
#include "modules/scene/SceneView.h"

#include "core/FilterManager.h"
#include "core/GameConfig.h"
#include "core/LayerManager.h"
#include "core/ModuleManager.h"
#include "core/UpdateManager.h"
#include "data/CityKeys.h"
#include "data/DataManager.h"
#include "data/FeatureLevels.h"
#include "data/ModuleEvents.h"
#include "data/records/Chat.h"
#include "engine/lists/LinearLayout.h"
#include "modules/scene/SceneNavitionItemRenderer.h"
#include "platform/PlatformManager.h"
#include "server/SocketManager.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/windows/Panel.h"

namespace game {

namespace {

constexpr double margin = 8;
/// From one round button to the next.
constexpr double columnStep = 84;
constexpr double rowStep = 92;
// Leaves room for the clock, which starts at 5 and is 38 high and so ends at 43.
constexpr double topRow = 48;

}

// The order matters twice. Later children lie over earlier ones, and later steps use what earlier
// ones made: addBuildings() needs _origin from addGround(), addWarMarks() needs _btnWar from
// addNavigationBar(), and followLevel() needs the buildings and the lucky draw button.
void SceneView::initialize() {
    setSize(GameConfig::gameWidth, GameConfig::gameHeight);
    addGround();
    addBuildings();
    addNavigationBar();
    addSideButtons();
    addPlayerPanel();
    addWarMarks();
    addChat();
    addClock();
    addTopButtons();
    addLogButton();
    owner()->addEventListener(ModuleEvents::MARK_BUTTON, this,
                              [this](Event&, const Value& change) { onUpdateButton(change); });
    followLevel();
}

// The screen

Ref<SceneButton> SceneView::addButton(const char* key, const char* picture, double x, double y) {
    auto button = make<SceneButton>(key, picture);
    button->setPosition(x, y);
    // The handler keeps the pointer and not a copy of the text, so a key must outlive the button;
    // the constants of CityKeys do.
    button->addEventListener("triggered", this, [this, key] { sendKey(key); });
    addChild(button);
    return button;
}

void SceneView::addGround() {
    const Ref<Image> city = putPicture(*this, "scene", "scene");
    // The picture is centred on the screen, so its corner moves with the screen's size; building
    // places are meaningless until this is known.
    _origin = {centered(width(), city->width()), centered(height(), city->height())};
    city->setPosition(_origin.x, _origin.y);
    for (const char* name : {"navition_background", "navtion_chain"}) {
        const Ref<Image> strip = putPicture(*this, name, "scene");
        strip->setPosition(centered(width(), strip->width()), height() - strip->height());
    }
}

void SceneView::addBuildings() {
    const int level = DataManager::userData->level;
    for (const Ref<SceneBuildData>& data : SceneModel::buildings()) {
        // The data objects were made for this call alone, so they can be moved in place. With an
        // origin of (20, 10) the dungeons go from (457, 213) to (477, 223); their plate needs no
        // change because its offset counts from the building.
        data->x += _origin.x;
        data->y += _origin.y;
        const auto build = make<SceneBuild>();
        build->setName(data->name);
        build->setData(data);
        build->setPosition(data->x, data->y);
        build->addEventListener("TapBuild", this, [this](Event&, const Value& key) { sendKey(key.toText()); });
        // A building above the player's level is still created and listed, so that the "Opened"
        // event can find it by name and show it.
        if (level < data->openLV)
            build->hide();
        addChild(build);
        _builds.push_back(build);
    }
    // Mere scenery: it sends no key and is not in _builds, so getBuildByName() does not find it.
    putPicture(*this, "tongtianta_disable", "", _origin.x + 808, _origin.y + 114);
}

void SceneView::addNavigationBar() {
    const Ref<Image> shopGround = putPicture(*this, "shop-navition-bg", "scene");
    shopGround->setY(height() - shopGround->height());
    const Ref<Image> warGround = putPicture(*this, "war-navition-bg", "scene");
    warGround->setPosition(width() - warGround->width(), height() - warGround->height());
    addButton(CityKeys::shop, "shop_navition", margin, height() - 120 - margin / 2);
    _btnWar = addButton(CityKeys::campaign, "war_navition", width() - 120 - margin, height() - 120 - margin / 2);

    const Ref<Collection>& entries = model()->navitionListCollection();
    // The bar may use only what the two corner grounds leave free between them.
    const double room = width() - shopGround->width() - warGround->width();
    _listNavition = make<List>();
    _listNavition->setName("navition");
    _listNavition->setLayout(make<HorizontalLayout>());
    _listNavition->setScrollBarDisplay(ScrollBarDisplay::None);
    _listNavition->setCellFactory([] { return make<SceneNavitionItemRenderer>(); });
    _listNavition->setDataProvider(entries);
    // Whole entries only: half a picture at the edge looks broken.
    const double shown = std::min<double>(entries->length(), std::floor(room / SceneNavitionItemRenderer::WIDTH));
    // With ten entries and a room of 700, floor(700 / 102) gives 6 entries and a width of 612; the
    // other four are reached by scrolling. With fewer entries than would fit, the bar shrinks to
    // them and stays centred.
    _listNavition->setSize(shown * SceneNavitionItemRenderer::WIDTH, SceneNavitionItemRenderer::HEIGHT);
    _listNavition->setPosition(centered(width(), _listNavition->width()), height() - _listNavition->height());
    // An entry acts as a button and sends its key on every tap; it does not stay chosen in the
    // list.
    _listNavition->setSelectable(false);
    _listNavition->addEventListener("itemTapped", this,
                                    [this](const Ref<NavitionData>& entry) { sendKey(entry->name); });
    addChild(_listNavition);
    // When all entries fit there is nothing to scroll, so neither the arrows nor the opening pull
    // is wanted.
    if (_listNavition->maxHorizontalScrollPosition() == 0)
        return;
    addScrollArrow("arrow-left", shopGround->width() - 32, -1);
    addScrollArrow("arrow-right", width() - warGround->width(), 1);
    // A pull beyond the edge, from which the bar returns, tells that there is more.
    _listNavition->scrollToPosition(-200, 0, 0.2);
}

void SceneView::addScrollArrow(const char* picture, double x, int direction) {
    auto arrow = make<CustomButton>();
    arrow->setName(picture);
    arrow->setSkin(getTexture(picture, "scene"));
    arrow->setPosition(x, height() - 72);
    arrow->addEventListener("triggered", this, [this, direction] {
        // One tap turns a whole page, and the clamp stops it at the ends. With a bar 612 wide and
        // a last position of 408, a tap to the right from 0 aims at 612 and lands on 408; one to
        // the left from there aims at -204 and lands on 0.
        const double target = _listNavition->horizontalScrollPosition() + direction * _listNavition->width();
        _listNavition->scrollToPosition(std::clamp(target, 0.0, _listNavition->maxHorizontalScrollPosition()), 0, 0.3);
    });
    addChild(arrow);
}

void SceneView::addSideButtons() {
    const double right = width() - 84 - margin;
    // Counted from the bottom, so the side buttons keep their distance to the bar on any height:
    // at 640 the lower row is at 402 and the upper at 310.
    const double lower = height() - 150 - 88;
    addButton(CityKeys::adventures, "maoxian-icon", right, lower);
    addButton(CityKeys::activities, "activity-button-up-skin", right, lower - rowStep);
    addButton(CityKeys::silverMine, "collect-button-up-skin", margin, lower);
    // Created even when the level is too low, because the "LevelReached" handler uses this button
    // without a check for null.
    addButton(CityKeys::luckyDraw, "lottery-button-up-skin", margin, lower - rowStep)
        ->setVisible(DataManager::userData->level >= FeatureLevels::luckyDraw);
    // These three use their buttons without a check, so they may run only after the buttons above
    // have been added.
    changeMcCollect();
    changeActivity();
    changeAdventure();
}

void SceneView::addPlayerPanel() {
    _userPanel = make<SceneUserInfoPanel>();
    _userPanel->setName("userPanel");
    for (const char* event : {"TapUserInfo", "TapPay"})
        _userPanel->addEventListener(event, this, [this](Event&, const Value& key) { sendKey(key.toText()); });
    owner()->addEventListener(ModuleEvents::SETTINGS_CHANGED, _userPanel.get(), &SceneUserInfoPanel::onSettingChange);
    addChild(_userPanel);
    // Placed by the panel's width, so the panel has to exist first.
    const Ref<SceneButton> notice =
        addButton(CityKeys::noticeBoard, "notice-navition", _userPanel->width() + margin, margin);
    FilterManager::higtLight(notice.get(), 5);

    // Starts hidden and lets touches through to the city beneath. Its top is 48 + 92 plus half of
    // the height beyond 640: 140 on a screen 640 high, 180 on one of 720.
    _centerBroadCastPanel = make<SceneCenterBroadCastPanel>();
    _centerBroadCastPanel->setName("broadcast");
    _centerBroadCastPanel->setTouchable(false);
    _centerBroadCastPanel->setVisible(false);
    addChild(_centerBroadCastPanel);
    // It runs between the plates of the castle and the dungeons, which lie lower on a higher screen.
    _centerBroadCastPanel->setPosition(centered(width(), _centerBroadCastPanel->width()),
                                       topRow + rowStep + (height() - 640) / 2);
}

void SceneView::addWarMarks() {
    _warLight = make<FrameClip>(ResourceManager::instance().getTextures("ball-flicker", "effect"));
    // Centres a square of 150 on the campaign button; for a button 120 wide the offset is -15, so
    // the light reaches beyond it on both sides. It takes no touches, or it would catch the taps
    // meant for the button.
    _warLight->setPosition(_btnWar->x() + (_btnWar->width() - 150) / 2, _btnWar->y() + (_btnWar->height() - 150) / 2);
    _warLight->setName("warLight");
    _warLight->setTouchable(false);
    _warLight->setVisible(false);
    addChild(_warLight);
    // Aslant, or it would lie on the button above.
    _warArrow = put(*this, make<NewGuideArrowOne>(), _btnWar->x() + 26, 0);
    _warArrow->setRotation(-std::numbers::pi / 4);
    _warArrow->setName("warArrow");
    _warArrow->setVisible(false);
}

void SceneView::addChat() {
    _chatPanel = make<SceneChatPanel>();
    _chatPanel->setName(CityKeys::chat);
    addChild(_chatPanel);
    _chatPanel->setPosition(centered(width(), _chatPanel->width()), height() - 96 - _chatPanel->height() - margin);
    // Only the end of a touch counts, and only while the finger is still over the strip; dragging
    // away from it before letting go cancels the tap.
    _chatPanel->addEventListener(TouchEvent::type, this, [this](TouchEvent& event) {
        const Touch& touch = event.touch;
        if (touch.phase == TouchPhase::Ended && _chatPanel->isUnder(touch))
            sendKey(CityKeys::chat);
    });
    // The chat module has to exist by now, since it is looked up only once. Without it the strip
    // is still there and can be tapped, but gets no lines.
    Model* const chat = ModuleManager::getModelByName("chat");
    if (!chat)
        return;
    chat->addEventListener("updateChatText", this, [this](Event&, const Value& line) {
        const Ref<ChatContentData> message = line.as<ChatContentData>();
        // The system's lines run past at the top instead.
        if (message && message->channelId != ChatContentData::SYSTEM)
            _chatPanel->setData(message);
    });
}

void SceneView::addClock() {
    _clock = make<Panel>();
    _clock->setName("clock");
    _clock->setSize(135, 38);
    _clock->setPosition(width() - _clock->width() - margin, 5);
    _clock->setTouchable(false);
    addChild(_clock);
    const Ref<Image> icon = putPicture(*_clock, "time-icon", "scene", 10);
    icon->setY(centered(_clock->height(), icon->height()));
    _clockText = make<CustomLabel>(CustomLabel::FONT20_BOLD);
    _clock->addChild(_clockText);
    // Until the server has told the time.
    updateTimeHandler("--:--");
    // An empty time is ignored by the handler, so the dashes stay until UPDATE_TIME brings a real
    // one.
    updateTimeHandler(SocketManager::serverTime());
    owner()->addEventListener(ModuleEvents::UPDATE_TIME, this,
                              [this](Event&, const Value& time) { updateTimeHandler(time.toText()); });
}

void SceneView::updateTimeHandler(const std::string& time) {
    if (time.empty())
        return;
    _clockText->setText(time);
    // The label must be measured anew before its width is used, or the text would be centred by
    // its former size. The 15 makes room for the icon: in the clock of 135 a text 75 wide starts
    // at 45 instead of 30.
    _clockText->validate();
    _clockText->setPosition(15 + centered(_clock->width(), _clockText->width()),
                            centered(_clock->height(), _clockText->height()));
}

void SceneView::addTopButtons() {
    const UserData& user = *DataManager::userData;
    // Columns count leftwards from here: on a screen 960 wide they start at 868, 784, 700 and 616.
    const double right = width() - 84 - margin;
    addButton(CityKeys::loginRewards, "login-reward-icon", right, topRow)->setGlowing(user.login_award_flag == 0);
    addButton(CityKeys::sharing, "Facebook/FBLOGOIocn", right, topRow + rowStep);
    addButton(CityKeys::achievements, "achievement-icon", right - columnStep, topRow + rowStep);
    // Hidden as well when the platform has supplied no channel data.
    addButton(CityKeys::vip, "vip-icon", right - columnStep, topRow)
        ->setVisible(PlatformManager::channelData && PlatformManager::channelData->isVip != 0);

    constexpr int isTaken = 2;
    const Ref<UserFirstPayRewardData>& firstPay = user.first_pay_flag;
    const Ref<SceneButton> btnFirstPay =
        addButton(CityKeys::rechargeGift, "first-pay-icon", right - 2 * columnStep, topRow);
    // Without a record the gift is shown but does not glow; with one it does both until the flag
    // says that it is taken.
    btnFirstPay->setVisible(!firstPay || firstPay->flag != isTaken);
    btnFirstPay->setGlowing(firstPay && firstPay->flag != isTaken);

    const bool isWar = user.glisten_flag == 1;
    // The war button moves up into the gift's column when the gift is hidden. This is settled only
    // here: if the gift disappears later, the war button stays where it is.
    const double warColumn = btnFirstPay->isVisible() ? 3 : 2;
    const Ref<SceneButton> btnGuildWar =
        addButton(CityKeys::legionWar, "armyGroupWar-icon", right - warColumn * columnStep, topRow);
    btnGuildWar->setVisible(isWar);
    btnGuildWar->setGlowing(isWar);
}

void SceneView::addLogButton() {
    if (!GameConfig::isSocketLogger)
        return;
    const auto button = make<CustomButton>(CustomButton::BLUE40);
    button->setLabel("日志");
    // On the modal layer and not in the city, so the button can be reached while windows are open.
    LayerManager::modal()->addChild(button);
    centerAcross(*button, width());
    button->addEventListener("triggered", this, [this] {
        // Looked up at each tap, so the logger may be created after the city; until then a tap
        // does nothing.
        View* const log = ModuleManager::getViewByName("Logger");
        if (!log)
            return;
        LayerManager::modal()->addChild(log);
        centerIn(*log, {0, 0, width(), height()});
    });
}

// The pointer is borrowed from _builds and must not be kept beyond the view's life.
SceneBuild* SceneView::getBuildByName(const std::string& name) const {
    const auto build = std::ranges::find(_builds, name, [](const Ref<SceneBuild>& one) { return one->name(); });
    return build == _builds.end() ? nullptr : build->get();
}

SceneButton* SceneView::buttonByKey(const std::string& key) const {
    // Buildings and the chat strip are children named by keys too; the cast turns those into null,
    // so only round buttons come back.
    return dynamic_cast<SceneButton*>(childByName(key));
}

// Marks

void SceneView::changeMcCollect() {
    buttonByKey(CityKeys::silverMine)->setBadge(DataManager::userData->collection_type != 0 ? "!" : "");
}

void SceneView::changeActivity() {
    const int count = DataManager::userData->activity_flag;
    buttonByKey(CityKeys::activities)->setBadge(count > 0 ? std::to_string(count) : "");
}

void SceneView::changeAdventure() {
    // The record may have no flags yet, which counts as none. Only entries equal to 1 are counted:
    // 1, 0, 1 gives the badge "2".
    const Ref<Array>& flags = DataManager::userData->adventure_flag;
    const auto count =
        flags ? std::ranges::count_if(flags->items, [](const Value& flag) { return flag.toInt() == 1; }) : 0;
    buttonByKey(CityKeys::adventures)->setBadge(count > 0 ? std::to_string(count) : "");
}

// Only the fields that the change contains are applied: one with a name and a badge leaves glow
// and visibility as they were. The name is the button's navigation key; an unknown one is logged
// and otherwise ignored.
void SceneView::onUpdateButton(const Value& change) {
    const std::string key = change["name"].toText();
    SceneButton* const button = buttonByKey(key);
    if (!button)
        return log("Missing city button " + key);
    if (!change["badge"].isAbsent())
        button->setBadge(change["badge"].toText());
    if (!change["isGlowing"].isAbsent())
        button->setGlowing(change["isGlowing"].toBool());
    if (!change["isVisible"].isAbsent())
        button->setVisible(change["isVisible"].toBool());
}

void SceneView::showWarLight() {
    _warLight->setVisible(true);
    // The light is driven only while it is shown; every path that hides it should go through
    // hideWarLight(), which takes it off the updates again.
    UpdateManager::instance().ornaments().add(_warLight);
}

void SceneView::hideWarLight() {
    _warLight->setVisible(false);
    UpdateManager::instance().ornaments().remove(_warLight);
}

void SceneView::showWarArrow() {
    // A second call while the arrow is falling or playing must not start another fall from the
    // top.
    if (_warArrow->isVisible())
        return;
    _warArrow->setY(0);
    _warArrow->setVisible(true);
    _arrowFall = make<Tween>(_warArrow, 0.8, transition::easeIn);
    // The arrow drops from the top edge to the button in 0.8 seconds, and only then begins its own
    // movement.
    _arrowFall->animate(property::y, _btnWar->y() + 26)->onComplete({_warArrow.get(), &NewGuideArrowOne::play});
    UpdateManager::instance().add(_arrowFall);
}

void SceneView::hideWarArrow() {
    // Stopping the fall comes first; a fall that went on would reach its end and start the hidden
    // arrow playing.
    UpdateManager::instance().remove(_arrowFall);
    _warArrow->setVisible(false);
    _warArrow->stop();
}

// What a new level opens

void SceneView::followLevel() {
    _gates = make<SceneGates>(owner(), DataManager::userData->level);
    _gates->addEventListener("Opened", this, [this](Event&, const Value& gate) {
        // Not every gate need be a building, so a key without one is passed over.
        if (SceneBuild* const build = getBuildByName(gate.toText()))
            build->show();
    });
    _gates->addEventListener("LevelReached", this, [this](Event&, const Value& level) {
        SceneButton* const lottery = buttonByKey(CityKeys::luckyDraw);
        // A button that is already visible is left alone, so later levels do not put the "!" back
        // on it.
        if (lottery->isVisible() || level.toInt() < FeatureLevels::luckyDraw)
            return;
        lottery->setVisible(true);
        lottery->setBadge("!");
    });
    if (DataManager::userData->level < SceneGates::LAST_LEVEL)
        _ratingPrompt = make<RatingPrompt>();
}

}
