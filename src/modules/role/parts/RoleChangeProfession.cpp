/*
 * Builds a popup with a toggle button for each of four classes and shows icon, description and
 * figure of the selected one. The button group holds the choice: its index is also the index into
 * the table of classes, and a change of selection redraws the rest through showSelected. Disabling
 * the player's own class is a separate step that can be repeated. Confirming sends an event and
 * leaves the player's record as it is.
 */
#include "modules/role/parts/RoleChangeProfession.h"

#include "core/ResourceManager.h"
#include "data/DataManager.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/cards/CardPictures.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/windows/Panel.h"

namespace game {

namespace {

// The button at index i of the group stands for entry i here; selectedClass and checkProfession
// rely on that order.
constexpr std::array classes = {51, 52, 53, 54};
constexpr double classStep = 130;

std::string describe(int career) {
    const Ref<CareerData> data = DataManager::getProfessionDataById(career);
    if (!data)
        return {};
    std::string text = data->desc;
    // Each mark is three characters long and is replaced once, at its first place; a mark that the
    // description lacks is skipped. The tags need a label with markup switched on.
    for (const auto& [mark, tag] : {std::pair("{0}", "<font color='#FF3030'>"), std::pair("{1}", "</font>"),
                                    std::pair("{2}", "<font color='#FF3030'>"), std::pair("{3}", "</font>")})
        if (const auto place = text.find(mark); place != text.npos)
            text.replace(place, 3, tag);
    return text;
}

}

void RoleChangeProfession::initialize() {
    Popup::initialize();
    _imgIcon = put(*this, make<Image>(), 34, 34);
    put(*this, make<Panel>(Panel::PANEL_TWO), {124, 26, 370, 110});
    _lblDesc = putLabel(*this, {20, 0xFFFFFF, {.bold = true}}, {}, 134, 34, 350);
    _lblDesc->setMarkup(true);
    createClasses();
    const Ref<CustomButton> confirm = putButton(*this, CustomButton::BLUE48, text("role_comfirmChangeCareer"),
                                                {this, &RoleChangeProfession::onConfirm});
    confirm->setPosition(centered(width(), confirm->width()), 436);
    _classes->addEventListener("change", this, &RoleChangeProfession::showSelected);
    // Has to follow createClasses, which makes the figure and the selection frame that this call
    // fills and moves.
    showSelected();
    checkProfession();
}

void RoleChangeProfession::createClasses() {
    const auto panel = put(*this, make<Panel>(Panel::PANEL_TWO), {26, 146, 508, 282});
    const Ref<Image> ground = putPicture(*panel, "role/role-mc-bg", "modulesUI");
    ground->setSize(230, 70);
    ground->setPosition(270, 200);
    _hero = put(*panel, make<HeroFigure>(HeroFigure::Size::Large), 385, 246);
    _hero->setScale(0.8);
    _imgSelected = putPicture(*panel, "role/button-selected-skin", "modulesUI");
    for (std::size_t i = 0; i < classes.size(); ++i) {
        const auto picture = [name = "role/" + std::to_string(classes[i])](const char* state) {
            return getTexture(name + "-button-" + state + "-skin", "modulesUI");
        };
        const auto button = make<CustomButton>();
        button->setToggle(true);
        button->setSkin(picture("default"));
        button->setSkin(picture("disabled"), ButtonState::Disabled);
        button->setName(DataManager::getProfessionDataById(classes[i])->name);
        // Two buttons to a row: index 3 has column 1 and row 1, so it stands at x 14 + 130 = 144
        // and y 8 + 130 = 138.
        put(*panel, button, 14 + classStep * static_cast<double>(i % 2), 8 + classStep * static_cast<double>(i / 2));
        _classes->add(button);
    }
}

// Without a selection the index is negative and counts as 0, which gives class 51.
int RoleChangeProfession::selectedClass() const {
    return classes.at(static_cast<std::size_t>(std::max(_classes->selectedIndex(), 0)));
}

void RoleChangeProfession::showSelected() {
    const int career = selectedClass();
    showPicture(*_imgIcon, getTexture("role/" + std::to_string(career) + "-icon", "modulesUI"));
    _lblDesc->setText(describe(career));
    _hero->setHero(career, DataManager::userData->sex);
    Button& button = *_classes->selectedItem();
    // The button's size is read next, so its layout must be up to date for the frame to be centred
    // on it.
    button.validate();
    centerIn(*_imgSelected, {button.x(), button.y(), button.width(), button.height()});
}

void RoleChangeProfession::checkProfession() {
    for (std::size_t i = 0; i < _classes->size(); ++i)
        _classes->at(i)->setEnabled(classes[i] != DataManager::userData->career_id);
    _classes->skipDisabled();
}

void RoleChangeProfession::onConfirm() {
    // Compared again here because selectedClass falls back to the first class, which may be the
    // player's own.
    if (selectedClass() == DataManager::userData->career_id)
        CustomAlert::show(text("role_alertShow"));
    else
        dispatchEventWith("PreChangeProfession", true, selectedClass());
}

}
