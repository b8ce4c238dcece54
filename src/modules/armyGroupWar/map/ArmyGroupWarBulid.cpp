/*
 * Draws one city of the war map with its owner's flag, the signs of the fight, the player's army
 * and the news that rises from it. The role is fixed at construction; together with
 * `_isFoughtOver`, which setOpen() changes, it decides whether mood, arrow and entry button may
 * appear. Changes to the animated signs end in updateMotion(), which runs them just while they can
 * be seen. The selected flag and the countdown follow setSelected() and startWaiting(), and
 * messages wait in a queue of their own.
 */
#include "modules/armyGroupWar/map/ArmyGroupWarBulid.h"

#include "core/FilterManager.h"
#include "core/UpdateManager.h"
#include "data/DataManager.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

constexpr const char* atlas = "modulesUI5";
constexpr double cityWidth = 190;
constexpr double cityHeight = 150;
constexpr double badgeSide = 40;
constexpr int waitSeconds = 60;

Ref<Texture> warPicture(const std::string& name) {
    return getTexture("ArmyGroup/" + name, atlas);
}

// `middle` is the x on which the clip is centred. It starts hidden; setMood() brings it out.
Ref<FrameClip> putClip(Container& parent, const char* name, double fps, double middle, double top) {
    const auto clip =
        make<FrameClip>(ResourceManager::instance().getTextures(std::string("ArmyGroup/") + name, atlas), fps);
    clip->setName(name);
    clip->setScale(0.8);
    clip->setTouchable(false);
    clip->setVisible(false);
    return put(parent, clip, middle - clip->width() / 2, top);
}

}

ArmyGroupWarBulid::ArmyGroupWarBulid(std::int32_t city, Role role)
    : _id(city), _role(role), _city(DataManager::getFamilyCityDataById(city)), _isFoughtOver(role == Role::Fought) {
    // A city without data still gets a record, with empty name and picture, and the offsets used
    // further down count as 0.
    const auto data = make<SceneBuildData>();
    if (_city) {
        data->name = _city->name;
        data->res = _city->res;
    }
    setData(data);
    setSize(cityWidth, cityHeight);
}

void ArmyGroupWarBulid::initialize() {
    // The picture goes in before the base class adds its parts, so it lies beneath them.
    _imgCity = put(*this, make<Image>(warPicture(_data->res)), 0, 0);
    _imgCity->setTouchable(false);
    SceneBuild::initialize();
    addArmy();
    addFlag();
    addSigns();
    // Touches parts made by both addFlag() and addSigns(), so it has to follow them. With null the
    // city starts as nobody's.
    updateCityFlag(nullptr);
    setTouchable(_role != Role::Hidden);
    updateMotion();
}

void ArmyGroupWarBulid::addArmy() {
    _imgSelectedFlagLight = putPicture(*this, "ArmyGroup/selectFlag_light", atlas, -16, cityHeight - 86);
    _imgSelectedFlag = putPicture(*this, "ArmyGroup/selectFlag", atlas, -6, cityHeight - 84);
    // It stands behind the city, and only its light is seen before it.
    setChildIndex(_imgSelectedFlag.get(), 0);
    showArmy(false);
}

void ArmyGroupWarBulid::addFlag() {
    // The offsets move the flag to suit the city's picture. Without them the middle is 95, and the
    // badge, 40 wide, starts at 75.
    const double middle = cityWidth / 2 + (_city ? _city->offsetX : 0);
    const double top = (_city ? _city->offsetY : 0) - 46;
    _imgWing = putPicture(*this, _id == FamilyAreaInfoVO::CAPITAL ? "ArmyGroup/redWing" : "ArmyGroup/blueWing", atlas);
    _imgWing->setScale(0.6);
    _imgWing->setPosition(middle - _imgWing->width() / 2, top - 15);
    _badge = put(*this, make<CorpsBadgeItem>(), middle - badgeSide / 2, top);
    _badge->setSize(badgeSide, badgeSide);
    _badge->setTouchable(false);
    _imgOwner = putPicture(*this, "ArmyGroup/owner", atlas, middle - cityWidth / 2, top + badgeSide - 2);
    _lblOwner = putLabel(*this, {16, 0xFFFFFF, {.bold = true}}, {}, 0, 0);
    _lblOwner->setTouchable(false);
}

void ArmyGroupWarBulid::addSigns() {
    const double middle = cityWidth / 2 + (_city ? _city->offsetX : 0);
    _mcSwords = putClip(*this, "fightFlag", 4, cityWidth / 2, 50);
    _mcDrum = putClip(*this, "zhangu", 8, cityWidth / 2, 50);
    _people = put(*this, make<Container>(), 0, cityHeight - 2);
    _people->setTouchable(false);
    _people->setVisible(_role == Role::Fought);
    putPicture(*_people, "ArmyGroup/owner", atlas)->setHeight(20);
    _lblPeople = putLabel(*_people, {15, 0xFFFFFF, {.bold = true}}, {}, 0, 0);

    // The tween moves the picture inside this container, so updateCityFlag() can set the
    // container's height without disturbing the bobbing.
    _arrow = put(*this, make<Container>(), middle - 25, 0);
    _imgArrow = putPicture(*_arrow, "ArmyGroup/arrow", atlas);
    _imgArrow->setVisible(false);
    _bobbing = make<Tween>(_imgArrow, 0.5);
    _bobbing->animate(property::y, -20)->setRepeatCount(0)->setReverse(true);

    // updateMotion() takes this button as the sign that the clips and the tween exist, so it must
    // be made after them.
    _btnEntry = put(*this, make<CustomButton>(), 0, 0);
    _btnEntry->setName("entry" + std::to_string(_id));
    _btnEntry->setSkin(warPicture("entry"));
    _btnEntry->setPosition(cityWidth / 2 - 55 + (_city ? _city->offEntryX : 0), 56);
    _btnEntry->addEventListener("triggered", this, [this] { dispatchEventWith("EntryCity"); });
    _btnEntry->setVisible(false);

    _waitBar = put(*this, make<Container>(), cityWidth / 2 - 51, 102);
    _waitBar->setTouchable(false);
    _waitBar->setVisible(false);
    putPicture(*_waitBar, "ArmyGroup/progress_bg", atlas);
    _imgWaitFill = putPicture(*_waitBar, "ArmyGroup/progress", atlas);
    _lblWait = putLabel(*_waitBar, {16, 0xFFFFFF, {.bold = true}}, {}, 0, 0);

    // Added last, so that the smog covers the other parts of the city.
    _imgSmog = putPicture(*this, "ArmyGroup/nongwu", atlas, -10, 0);
    _imgSmog->setVisible(_role == Role::Hidden);
    // The label is not a child of the city; showNextMessage() puts it on the map.
    _lblMessage = make<RisingLabel>(24, 0x00FF00);
}

void ArmyGroupWarBulid::commitData() {
    // The touch image keeps the plain picture, while showPicture() may choose the grey one for the
    // eye.
    _imgTouch->setSource(warPicture(_data->res));
    _imgTouch->setName(_data->name);
    showPicture();
}

void ArmyGroupWarBulid::onTouch(const Touch& touch) {
    // A tap counts on release, and just if the finger is still over the picture.
    if (touch.phase == TouchPhase::Ended && _imgTouch->isUnder(touch))
        dispatchEventWith("TapBuild");
}

// Grey is for a city that belongs to the fight but is closed. It needs a second picture with the
// suffix "_disable".
void ArmyGroupWarBulid::showPicture() {
    const bool isGrey = _role == Role::Fought && !_isFoughtOver;
    _imgCity->setTexture(warPicture(_data->res + (isGrey ? "_disable" : "")));
}

// Who holds it

void ArmyGroupWarBulid::updateCityFlag(const Ref<FamilyAreaInfoVO>& owner) {
    // A null owner and one without a name hide the flag alike. The head count is still written, as
    // 0 for null.
    _owner = owner ? owner->fname : "";
    for (DisplayObject* const part :
         std::initializer_list<DisplayObject*>{_imgWing.get(), _badge.get(), _imgOwner.get(), _lblOwner.get()})
        part->setVisible(!_owner.empty());
    _lblPeople->setText(std::to_string(owner ? owner->peopleNum : 0) + text("family_ren"));
    fitIn(*_lblPeople, {0, 0, cityWidth, 20});
    // It hangs over the emblem, or over the roofs.
    _arrow->setY((_city ? _city->offsetY : 0) - (_owner.empty() ? 34 : 90));
    // A null owner has left `_owner` empty, so from here on `owner` can be used.
    if (_owner.empty())
        return;
    _badge->setData(owner->idArm);
    _lblOwner->setText(_owner);
    fitIn(*_lblOwner, {_imgOwner->x() + 8, _imgOwner->y(), cityWidth - 16, _imgOwner->height()});
}

// The war

void ArmyGroupWarBulid::setOpen(bool isOpen) {
    if (_role != Role::Fought)
        return;
    // This has to change first, because showPicture() and the calls below read it.
    _isFoughtOver = isOpen;
    setTouchable(isOpen);
    showPicture();
    // Opening leaves the signs hidden until setMood(), setArrow() and showButtonEntry() are
    // called; closing clears them at once.
    if (isOpen)
        return;
    setMood(Mood::None);
    setArrow(false);
    hideButtonEntry();
}

void ArmyGroupWarBulid::setMood(Mood mood) {
    // While the city is closed or has another role, every mood looks like none and even the head
    // count disappears.
    const bool isPart = _role == Role::Fought && _isFoughtOver;
    _mcDrum->setVisible(isPart && mood == Mood::Drum);
    _mcSwords->setVisible(isPart && mood == Mood::Swords);
    // The drum replaces the head count, whereas the swords appear together with it.
    _people->setVisible(isPart && mood != Mood::Drum);
    updateMotion();
}

void ArmyGroupWarBulid::setArrow(bool isShown) {
    _imgArrow->setVisible(isShown && _role == Role::Fought && _isFoughtOver);
    updateMotion();
}

void ArmyGroupWarBulid::updateMotion() {
    // It may be called before initialize() has made the parts.
    if (!_btnEntry)
        return;
    const auto update = [this](Animatable* motion, const DisplayObject& part) {
        OrnamentClock& ornaments = UpdateManager::instance().ornaments();
        // A motion stays on the shared clock just while its part is visible on the stage. Code
        // that changes the visibility of a clip or the arrow must therefore call updateMotion()
        // afterwards.
        if (isOnStage() && part.isVisible())
            ornaments.add(motion);
        else
            ornaments.remove(motion);
    };
    update(_mcDrum.get(), *_mcDrum);
    update(_mcSwords.get(), *_mcSwords);
    update(_bobbing.get(), *_imgArrow);
}

void ArmyGroupWarBulid::showButtonEntry() {
    // While the countdown runs the army can't enter, so the button stays away.
    if (_role != Role::Fought || !_isFoughtOver || _waiting->isRunning())
        return;
    _btnEntry->setVisible(true);
    FilterManager::higtLight(_btnEntry.get(), 5);
}

void ArmyGroupWarBulid::setSelected(bool isSelected) {
    _isSelected = isSelected;
    showArmy(isSelected);
    // To enter the city where the army is already means to stay.
    _btnEntry->setSkin(warPicture(isSelected ? "stop" : "entry"));
    // The countdown belongs to the army's stay here and ends when it moves on.
    if (!isSelected)
        stopWaiting();
}

void ArmyGroupWarBulid::showArmy(bool isShown) {
    _imgSelectedFlag->setVisible(isShown);
    _imgSelectedFlagLight->setVisible(isShown);
}

void ArmyGroupWarBulid::startWaiting() {
    _secondsToWait = waitSeconds;
    // Brings back the flag that hideArmy() may have taken away, but just if the army is still in
    // this city.
    showArmy(_isSelected);
    hideButtonEntry();
    // The bar itself appears with the first tick, in onWaiting().
    _waiting->restart();
}

void ArmyGroupWarBulid::stopWaiting() {
    _waiting->stop();
    _waitBar->setVisible(false);
}

// `_isSelected` is left alone, so startWaiting() can show the flag again.
void ArmyGroupWarBulid::hideArmy() {
    stopWaiting();
    showArmy(false);
}

void ArmyGroupWarBulid::onWaiting() {
    _secondsToWait -= Timer::tickCount();
    // At zero the bar goes and the timer stops, but the army's flag stays.
    if (_secondsToWait <= 0)
        return stopWaiting();
    _waitBar->setVisible(true);
    // The fill is cut to the share that is left: 30 of 60 seconds show 51 of its 102 pixels.
    _imgWaitFill->setClip({0, 0, 102.0 * _secondsToWait / waitSeconds, 20});
    _lblWait->setText(std::to_string(_secondsToWait));
    centerAcross(*_lblWait, 102);
}

// News

void ArmyGroupWarBulid::addCoreMsg(const std::string& text) {
    _allMsgArray.push_back(text);
    // A message stays at the front of the queue while it rises. A size of 1 therefore means that
    // none was under way; otherwise the delayed call below goes on to the new one.
    if (_allMsgArray.size() == 1)
        showNextMessage();
}

void ArmyGroupWarBulid::showNextMessage() {
    constexpr double seconds = 1.5;
    // In the map's coordinates the text rises from 120 below the city's top to 10 above it.
    const double from = y() + cityHeight - 30;
    // Long news needs the whole map, and lies over its other cities.
    Container& map = *parent();
    map.addChild(_lblMessage);
    _lblMessage->rise(_allMsgArray.front(), cityWidth, {.from = from, .to = from - 130, .seconds = seconds});
    // A label wider than the map would give a negative limit, and std::clamp needs its bounds in
    // order.
    const double last = std::max(0.0, map.width() - _lblMessage->width());
    // The label's x is relative to the city, so the city's own x is added. On a map 800 wide a
    // label of 300 that wants to be at 620 is held at 500.
    _lblMessage->setX(std::clamp(x() + _lblMessage->x(), 0.0, last));
    UpdateManager::instance().delayCall({this,
                                         [this] {
                                             // The message leaves the queue after its rise, and
                                             // the next one follows in the same label.
                                             _allMsgArray.pop_front();
                                             if (!_allMsgArray.empty())
                                                 showNextMessage();
                                         }},
                                        seconds);
}

}
