/*
 * Draws what surrounds a participant's figure: wings, a heart with the health, a name on a dark
 * plate, the countdown, a badge and a speech bubble. The constructor builds wings, heart and name,
 * while `initialize` finishes the countdown and reads the user data once for the badge. Name and
 * countdown sit in containers of their own, so `showNameIn` can hang them in another layer while
 * the figure still updates them. That is why `remove` takes both away by itself.
 */
#include "modules/battle/field/BattleUserAnimation.h"

#include "core/LayerManager.h"
#include "data/DataManager.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

constexpr double cellWidth = 80;
/// Two lines of small letters.
constexpr double nameHeight = 34;
constexpr double feet = 22;
// 112, wider than the cell: a full line of a wrapped name is later scaled by 80 / 112, about 0.71.
constexpr double widestLine = 1.4 * cellWidth;
constexpr double heartSize = 38;

}

BattleUserAnimation::BattleUserAnimation(const std::string& resID, int wingID, KeyFrame defaultFrame, double fps,
                                         int dir)
    : BattleRoleAnimation(resID, std::move(defaultFrame), fps, dir),
      _imgHp(make<Image>(getTexture("small-hp-icon", "cardParts"))) {
    addWings(resID, wingID);
    _imgHp->setSize(heartSize, heartSize);
    // The heart spans x from -40 to -2 for a positive direction and from 2 to 40 otherwise, so it
    // ends at the edge of the cell either way.
    _imgHp->setPosition(dir > 0 ? -cellWidth / 2 : cellWidth / 2 - heartSize, -15);
    _plate->setAlpha(0.7);
    _nameplate->addChild(_plate);
    _nameplate->addChild(_label);
    _nameplate->setTouchable(false);
    put(*this, _nameplate, 0, feet);
    setNameColor(0xFFFFFF);
}

void BattleUserAnimation::addWings(const std::string& resID, int wingID) {
    const std::string wing = std::to_string(wingID);
    const Ref<AssetConfig> place = DataManager::tables.battleAssetConfig.find(resID + "-wing-" + wing);
    // Without a wing id or a table entry `_mcWing` stays null, which `dispose` has to expect.
    if (!wingID || !place)
        return;
    _mcWing = make<FrameClip>(ResourceManager::instance().getTextures("wing/" + wing + "/wing", "hero"), 4);
    _mcWing->setScaleX(dir());
    // The offset is mirrored along with the picture: 10 with direction -1 puts the wings 10 to the
    // left of the body's origin.
    _mcWing->setPosition(mc().x() + place->offsetX * dir(), mc().y() + place->offsetY);
    addChildAt(_mcWing, 0);
    UpdateManager::instance().add(_mcWing);
}

void BattleUserAnimation::initialize() {
    BattleRoleAnimation::initialize();
    addChild(_imgHp);
    _lblHp = labelFactory();

    _lblTime->setFormat(ResourceManager::instance().createBitmapFontTextFormat(38, 0xFFA200));
    _lblTime->setY(-95);
    _lblTime->setVisible(false);
    _countdown->addChild(_lblTime);

    if (_userData && _userData->blue_point > 0)
        addBadge(_userData->blue_point);
}

void BattleUserAnimation::addBadge(int points) {
    const auto badge = make<Container>();
    badge->setTouchable(false);
    const auto icon = make<Image>(getTexture("blue-diamond", "scene"));
    const auto number = make<CustomLabel>();
    number->setTextFormat(24);
    number->setText(std::to_string(points));
    // The number's width is needed for the ground below, so it is laid out now.
    number->validate();
    constexpr double height = 30;
    constexpr double margin = 8;
    // An icon of 30 and a number of 20 give 66 with both margins; anything under 50 is widened to
    // 50.
    const double width = std::max(50.0, icon->width() + number->width() + 2 * margin);
    const auto ground = make<Quad>(width, height, 0x000000);
    ground->setAlpha(0.5);
    badge->addChild(ground);
    put(*badge, icon, margin, (height - icon->height()) / 2);
    put(*badge, number, width - margin - number->width(), (height - number->height()) / 2);
    put(*this, badge, -width / 2, -110);
}

void BattleUserAnimation::createLabel() {}

void BattleUserAnimation::commitData() {
    // Data may be committed before `initialize` has made the label.
    if (!_lblHp)
        return;
    _lblHp->setText(std::to_string(std::max(0, data()->hp)));
    shrinkToFit(*_lblHp, heartSize);
    centerIn(*_lblHp, {_imgHp->x(), _imgHp->y(), heartSize, heartSize});
}

void BattleUserAnimation::setUserName(const std::string& name) {
    // One word is made smaller, not broken.
    _label->setWrapWidth(name.find(' ') == name.npos ? 0 : widestLine);
    _label->setText(name);
    placeName();
}

void BattleUserAnimation::setNameColor(std::uint32_t color) {
    _label->setFormat(textFormat(18, color, {.bold = true, .align = TextAlign::Center}));
}

void BattleUserAnimation::placeName() {
    const TextLayout& lines = _label->layout();
    // Lines of 100 by 40 give min(1, 0.8, 0.85) = 0.8, so the plate becomes 86 by 32. Short names
    // are never enlarged.
    const double scale = std::min({1.0, cellWidth / lines.width(), nameHeight / lines.height()});
    _label->setScale(scale);
    _label->setPosition(-_label->measure().x * scale / 2, 0);
    const double width = lines.width() * scale;
    _plate->setSize(width + 6, lines.height() * scale);
    _plate->setPosition(-width / 2 - 3, 0);
}

void BattleUserAnimation::setTime(int seconds) {
    _lblTime->setVisible(seconds > 0);
    _lblTime->setText(std::to_string(seconds));
    centerAcross(*_lblTime, 0);
}

void BattleUserAnimation::talk(const std::string& message) {
    if (!_talkPanel)
        _talkPanel = make<BattleTalkPanel>(dir());
    LayerManager::battle()->addChild(_talkPanel);
    _talkPanel->setData(message);
    // The bubble's size depends on its message and is used twice below.
    _talkPanel->validate();
    // Facing left, a bubble 200 wide starts at -230 and so ends 30 before the figure, as it starts
    // 30 after it on the other side.
    const double x = dir() > 0 ? 30 : -_talkPanel->width() - 30;
    const Point corner = LayerManager::battle()->globalToLocal(localToGlobal({x, -_talkPanel->height() - 35}));
    _talkPanel->setPosition(corner.x, corner.y);
}

void BattleUserAnimation::showNameIn(Container& layer, Point place, Neighbours allies) {
    // The name must be set first, for the plate's height counts here. With a plate of 34 and an
    // ally below, the top moves from 22 to -12 and the heart to -44.
    double top = feet;
    if (allies.below) {
        top -= _plate->height();
        // Only its tip is covered, not the number.
        _imgHp->setY(top - heartSize + 6);
    }
    _nameplate->setPosition(place.x, place.y + top);
    // Whoever joins later, his plate stays below all countdowns.
    layer.addChildAt(_nameplate, 0);
    _countdown->setTouchable(false);
    put(layer, _countdown, place.x, place.y + (allies.above ? 15 : 0));
}

void BattleUserAnimation::remove() {
    _nameplate->removeFromParent(true);
    _countdown->removeFromParent(true);
    BattleRoleAnimation::remove();
}

void BattleUserAnimation::dispose() {
    if (_mcWing)
        UpdateManager::instance().remove(_mcWing);
    // The bubble hangs in the battle layer and would outlive the figure there.
    if (_talkPanel)
        std::exchange(_talkPanel, nullptr)->removeFromParent(true);
    _userData = nullptr;
    BattleRoleAnimation::dispose();
}

}
