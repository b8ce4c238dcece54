/*
 * Shows for a moment what a new level has brought: an animation over a panel with the old and new
 * level and the gains. setData() only stores the values, and draw() lays the lines out when they
 * are next needed. Being put on the stage starts the animation, and its end takes the panel off
 * again, so the same panel can be shown repeatedly.
 */
#include "modules/scene/hud/LevelUpPanel.h"

#include "core/UpdateManager.h"

namespace game {

namespace {

constexpr double textMargin = 15;

// A line without a gain is hidden; draw() leaves no room for it in the background.
void showGain(CustomLabel& line, const char* key, int gain) {
    line.setVisible(gain > 0);
    line.setText(text(key) + "：+ " + std::to_string(gain));
}

}

LevelUpPanel::LevelUpPanel() {
    setSize(241, 185);
    setName("levelUpPanel");
}

void LevelUpPanel::initialize() {
    ResourceManager& assets = ResourceManager::instance();
    _animation = make<FrameClip>(assets.getTextures("level-up", "effect"), 8);
    _animation->setScale(ResourceManager::TEXTURE_SCALE);
    _animation->setLoop(false);
    _animation->setPosition((width() - _animation->width()) / 2, -70);
    // The last picture stays until the text has been read.
    if (_animation->frameCount() > 0)
        _animation->setFrameDuration(_animation->frameCount() - 1, 2);
    // Removal leads to onRemovedFromStage(), which also takes the animation off the updates.
    _animation->addEventListener("complete", this, [this] { removeFromParent(); });
    addChild(_animation);
    _background =
        make<SlicedImage>(SlicedTexture::grid(assets.getTexture("level-up-panel", "scene"), {10, 12, 161, 101}));
    _background->setPosition((width() - _background->width()) / 2, 60);
    addChild(_background);
    _level = addLine();
    _hp = addLine();
    _cards = addLine();
}

Ref<CustomLabel> LevelUpPanel::addLine() {
    const auto line = make<CustomLabel>();
    line->setTextFormat(20, 0xDD8855, {.bold = true});
    line->setX(_background->x() + textMargin);
    addChild(line);
    return line;
}

void LevelUpPanel::setData(const LevelUpData& data) {
    _data = data;
    invalidate(Invalid::Data);
}

void LevelUpPanel::draw() {
    if (!isInvalid(Invalid::Data))
        return;
    // Each comparison counts as 0 or 1: no gain gives a height of 55, one gives 90 and two give
    // 125. The cards line is placed from the bottom edge, so it moves up when the health line is
    // missing.
    const int gains = (_data.hpPlus > 0) + (_data.cardPlus > 0);
    _background->setHeight(55 + 35 * gains);
    _level->setText(text("dengji") + "：" + std::to_string(_data.oriLevel) + " → " + std::to_string(_data.level));
    _level->setY(_background->y() + textMargin);
    showGain(*_hp, "shengmingshangxian", _data.hpPlus);
    _hp->setY(_background->y() + 50);
    showGain(*_cards, "kapaishangxian", _data.cardPlus);
    // Its height is used next and is only right once the new text has been measured.
    _cards->validate();
    _cards->setY(_background->y() + _background->height() - 10 - _cards->height());
}

void LevelUpPanel::onAddedToStage() {
    Control::onAddedToStage();
    // Stopping first makes the animation begin from the start when the panel is shown again.
    _animation->stop();
    _animation->play();
    UpdateManager::instance().add(_animation);
    _tapBeside->start(stage());
}

void LevelUpPanel::onRemovedFromStage() {
    UpdateManager::instance().remove(_animation);
    _tapBeside->stop();
    Control::onRemovedFromStage();
}

}
