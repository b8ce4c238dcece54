#include "modules/createCharacter/CreateCharacterView.h"

#include "core/GameConfig.h"
#include "core/ResourceManager.h"
#include "engine/text/Utf.h"
#include "modules/createCharacter/CreateCharacterModel.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/controls/Centering.h"
#include "ui/controls/CustomButton.h"
#include "ui/controls/CustomCheck.h"

namespace game {

namespace {

constexpr double panelWidth = 560;
constexpr double panelHeight = 470;
constexpr double figureWidth = 330;
/// How far the figures stand behind the panel.
constexpr double figureOverlap = 60;
constexpr std::size_t shortestName = 3;
constexpr std::size_t longestName = 20;

Ref<Texture> picture(const std::string& name) {
    return ResourceManager::instance().getTexture(name, "createCharacter");
}

}

void CreateCharacterView::initialize() {
    setSize(GameConfig::gameWidth, GameConfig::gameHeight);
    const auto veil = make<Quad>(width(), height(), 0x000000);
    veil->setAlpha(0.7);
    addChild(veil);
    _panel = {centered(width(), panelWidth), centered(height(), panelHeight)};
    addFigures();
    addPicture("create-panel", _panel.x, _panel.y);
    addSexes();
    addName();
    addButtons();
    showSex();
    suggestName();
}

Ref<Image> CreateCharacterView::addPicture(const char* name, double x, double y) {
    auto image = make<Image>(picture(name));
    image->setPosition(x, y);
    addChild(image);
    return image;
}

void CreateCharacterView::addFigures() {
    _male = addPicture("male", _panel.x - figureWidth + figureOverlap, _panel.y + 40);
    _female = addPicture("female", _panel.x + panelWidth - figureOverlap, _panel.y + 40);
}

void CreateCharacterView::addSexes() {
    _sex = make<ToggleGroup>();
    // By number, female first; on the screen the man stands on the left.
    for (const double x : {340.0, 172.0}) {
        const auto check = make<CustomCheck>();
        check->setIcon(picture("check-skin"));
        check->setIcon(picture("check-selected-skin"), ButtonState::SelectedUp);
        check->setPosition(_panel.x + x, _panel.y + 120);
        addChild(check);
        _sex->add(check);
    }
    _sex->at(CreateCharacterModel::Male)->setName("male");
    _sex->at(CreateCharacterModel::Female)->setName("female");
    _sex->setSelectedIndex(CreateCharacterModel::Male);
    _sex->addEventListener("change", this, &CreateCharacterView::showSex);
}

void CreateCharacterView::addName() {
    _name = make<TextInput>();
    _name->setName("name");
    _name->setSize(360, 62);
    _name->setPosition(_panel.x + 62, _panel.y + 220);
    _name->setReturnKey(Keyboard::ReturnKey::Done);
    _name->addEventListener("focusIn", this, &CreateCharacterView::onFocusIn);
    _name->addEventListener("focusOut", this, &CreateCharacterView::onFocusOut);
    _name->addEventListener("enter", this, &CreateCharacterView::join);
    addChild(_name);
    setSuggestion(true);
}

void CreateCharacterView::addButtons() {
    const auto random = make<CustomButton>();
    random->setName("random");
    random->setSkin(picture("random-button-up-skin"));
    random->setPosition(_panel.x + 436, _panel.y + 219);
    random->addEventListener("triggered", this, &CreateCharacterView::suggestName);
    addChild(random);

    const auto joining = make<CustomButton>();
    joining->setName("join");
    joining->setSkin(picture("join-button-up-skin"));
    joining->setSkin(picture("join-button-down-skin"), ButtonState::Down);
    joining->addEventListener("triggered", this, &CreateCharacterView::join);
    addChild(joining);
    centerAcross(*joining, width());
    joining->setY(_panel.y + 340);
}

void CreateCharacterView::showSex() {
    const bool isMale = _sex->selectedIndex() == CreateCharacterModel::Male;
    _male->setTexture(picture(isMale ? "male" : "male-disabled"));
    _female->setTexture(picture(isMale ? "female-disabled" : "female"));
}

void CreateCharacterView::suggestName() {
    _name->setText(static_cast<CreateCharacterModel*>(model())->randomName(_sex->selectedIndex()));
}

void CreateCharacterView::setSuggestion(bool isSuggestion) {
    _isSuggestion = isSuggestion;
    _name->setFormat(ResourceManager::instance().createTextFormat(34, isSuggestion ? 0xA0A0B4 : 0xFFFFFF, {.bold = true}));
}

void CreateCharacterView::onFocusIn() {
    if (!_isSuggestion)
        return;
    setSuggestion(false);
    _name->setText({});
}

void CreateCharacterView::onFocusOut() {
    if (!_name->text().empty())
        return;
    setSuggestion(true);
    _name->setText(ResourceManager::getLanguage("createCharacter_name"));
}

void CreateCharacterView::join() {
    const std::string& name = _name->text();
    const std::size_t length = utf::length16(name);
    if (length < shortestName || length > longestName)
        CustomAlert::show(ResourceManager::getLanguage("chaoshangxian"));
    else if (name == ResourceManager::getLanguage("createCharacter_name"))
        CustomAlert::show(ResourceManager::getLanguage("create_noPlayerName"));
    else
        dispatchEventWith("CreateCharacter", false, CreateCharacterModel::makeRequest(name, _sex->selectedIndex()));
}

}
