#include "modules/login/LoginNoticePanel.h"

#include "ui/controls/Centering.h"
#include "ui/controls/CustomButton.h"
#include "ui/controls/CustomLabel.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

constexpr double panelWidth = 750;
constexpr double panelHeight = 300;
constexpr double textWidth = 600;
constexpr double buttonWidth = 200;
constexpr double buttonGap = 40;

}

void LoginNoticePanel::initialize() {
    setSize(panelWidth, panelHeight);
    const auto title = make<CustomLabel>(CustomLabel::FONT32_BOLD);
    title->setText(ResourceManager::getLanguage("youqingtishi"));
    addChild(title);
    centerAcross(*title, panelWidth);
    title->setY(36);

    const auto text = make<CustomLabel>();
    text->setTextFormat(24, 0xFFFFFF, {.align = TextAlign::Center});
    text->setWidth(textWidth);
    text->setWordWrap(true);
    text->setText(ResourceManager::getLanguage(_textKey));
    text->setPosition((panelWidth - textWidth) / 2, 100);
    addChild(text);

    const double count = static_cast<double>(_choices.size());
    double x = (panelWidth - count * buttonWidth - (count - 1) * buttonGap) / 2;
    for (const Choice& choice : _choices) {
        const Ref<CustomButton> button = putButton(*this, choice.style, ResourceManager::getLanguage(choice.captionKey),
                                                   {this, [this, event = choice.event] { dispatchEventWith(event); }});
        button->setWidth(buttonWidth);
        button->setPosition(x, 210);
        x += buttonWidth + buttonGap;
    }
}

}
