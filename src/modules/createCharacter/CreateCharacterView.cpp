/*
 * Builds the screen on which the player chooses a sex and a name, and sends the finished request
 * as an event. The toggle group holds the chosen sex: a touch on a figure and a tick in a box both
 * change it, and its change event redraws the figures. The name field begins with a drawn
 * suggestion, which gives way when the player enters the field. Both the enter key and the join
 * button lead to join, which checks the name before anything is sent.
 */
#include "modules/createCharacter/CreateCharacterView.h"

#include "core/FilterManager.h"
#include "core/GameConfig.h"
#include "core/ResourceManager.h"
#include "engine/text/Utf.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/controls/Centering.h"
#include "ui/controls/CustomButton.h"
#include "ui/controls/CustomCheck.h"

namespace game {

namespace {

constexpr double panelWidth = 560;
constexpr double panelHeight = 470;
// Both limits are allowed lengths: 3 and 20 pass, 2 and 21 are refused.
constexpr std::size_t shortestName = 3;
constexpr std::size_t longestName = 20;

Ref<Texture> picture(const std::string& name) {
    return getTexture(name, "createCharacter");
}

}

// The order matters. The veil must lie above the plain background and below the panel, _panel must
// be set before anything is placed by it, and showSex and suggestName need the figures, the toggle
// group and the name field to exist.
void CreateCharacterView::initialize() {
    setSize(GameConfig::gameWidth, GameConfig::gameHeight);
    // The picture beneath has a title and figures of its own.
    addChild(make<Quad>(width(), height(), 0x3A2A78));
    const auto veil = make<Quad>(width(), height(), 0x000000);
    veil->setAlpha(0.7);
    addChild(veil);
    _panel = {centered(width(), panelWidth), centered(height(), panelHeight)};
    const auto panel = make<Image>(picture("create-panel"));
    panel->setPosition(_panel.x, _panel.y);
    addChild(panel);
    // The man gets the strip from the screen's left edge to the panel, the woman the strip from
    // the panel's right edge to the screen's.
    _male = addFigure(CreateCharacterModel::Male, "male", 0, _panel.x);
    _female = addFigure(CreateCharacterModel::Female, "female", _panel.x + panelWidth, width());
    addSexes();
    addName();
    addButtons();
    // Called by hand, because the first selection was made before the change listener was
    // attached.
    showSex();
    suggestName();
}

// The figure's foot is level with the panel's lower edge, whatever the height of its picture.
Ref<Image> CreateCharacterView::addFigure(int sex, const char* name, double left, double right) {
    auto figure = make<Image>(picture(name));
    figure->setPosition(left + centered(right - left, figure->width()), _panel.y + panelHeight - figure->height());
    // The choice is made when the finger lifts while still over the figure, so sliding off cancels
    // it. The listener holds a plain pointer, since a Ref to the figure kept in its own listener
    // would keep the figure alive for good.
    figure->addEventListener(TouchEvent::type, this, [this, sex, touched = figure.get()](TouchEvent& event) {
        if (event.getTouch(touched, TouchPhase::Ended) && event.touch.isOver(touched))
            _sex->setSelectedIndex(sex);
    });
    addChild(figure);
    return figure;
}

// The place in the group is the value of the sex, so the boxes must be added in the order of the
// enum: female gets 0, male gets 1. A changed order would send the wrong sex_id.
void CreateCharacterView::addSexes() {
    _sex = make<ToggleGroup>();
    const auto format = textFormat(24, 0xFFFFFF, {.bold = true});
    // By number, female first; on the screen the man stands on the left.
    for (const auto& [name, x] : {std::pair("female", 310.0), std::pair("male", 120.0)}) {
        const auto check = make<CustomCheck>();
        check->setIcon(picture("check-skin"));
        check->setIcon(picture("check-selected-skin"), ButtonState::SelectedUp);
        check->setLabel(text("createCharacter_" + std::string(name)));
        check->setFormat(format);
        check->setGap(12);
        check->setPosition(_panel.x + x, _panel.y + 120);
        addChild(check);
        _sex->add(check);
    }
    // Selected before the listener is attached, so showSex does not run from here.
    _sex->setSelectedIndex(CreateCharacterModel::Male);
    _sex->addEventListener("change", this, &CreateCharacterView::showSex);
}

void CreateCharacterView::addName() {
    _name = make<PromptInput>("createCharacter_name");
    _name->setName("name");
    _name->setSize(360, 62);
    _name->setPosition(_panel.x + 62, _panel.y + 220);
    _name->setReturnKey(Keyboard::ReturnKey::Done);
    _name->addEventListener("focusIn", this, &CreateCharacterView::onFocusIn);
    _name->addEventListener("focusOut", this, &CreateCharacterView::onFocusOut);
    // Focus is given up first, so that the field has left its editing state before join reads the
    // text or shows an alert.
    _name->addEventListener("enter", this, [this] {
        _name->clearFocus();
        join();
    });
    addChild(_name);
    _name->setFormat(textFormat(34, 0xFFFFFF, {.bold = true}));
    _name->setPromptFormat(textFormat(34, PromptInput::PROMPT_COLOR, {.bold = true}));
    // Marks the text to come as a suggestion, so that the first focus clears it.
    _name->setSuggestion(true);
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
    // Centred after the skins are set, because the button's width comes from them.
    centerAcross(*joining, width());
    joining->setY(_panel.y + 340);
}

// The figure that is not chosen gets the disabled filter, and the chosen one loses it.
void CreateCharacterView::showSex() {
    const bool isMale = _sex->selectedIndex() == CreateCharacterModel::Male;
    _male->setFilter(isMale ? nullptr : FilterManager::disabledFilter());
    _female->setFilter(isMale ? FilterManager::disabledFilter() : nullptr);
}

// Draws from the list of the sex chosen at this moment. A later change of sex leaves the name as
// it is.
void CreateCharacterView::suggestName() {
    _name->setText(model()->randomName(_sex->selectedIndex()));
}

// Text that the player has typed is not marked as a suggestion and survives a new focus.
void CreateCharacterView::onFocusIn() {
    if (!_name->isSuggestion())
        return;
    _name->setSuggestion(false);
    _name->setText({});
}

// A field left empty goes back to the suggestion state, while typed text stays the player's own.
void CreateCharacterView::onFocusOut() {
    if (_name->text().empty())
        _name->setSuggestion(true);
}

// An unfilled field is tested before the length, so that it gets its own message and not the one
// about length. A refused name stays in the field to be corrected.
void CreateCharacterView::join() {
    const std::string& name = _name->text();
    const std::size_t length = utf::length16(name);
    if (!_name->isFilled())
        CustomAlert::show(text("create_noPlayerName"));
    else if (length < shortestName || length > longestName)
        CustomAlert::show(text("chaoshangxian"));
    else
        dispatchEventWith("CreateCharacter", CreateCharacterModel::makeRequest(name, _sex->selectedIndex()));
}

}
