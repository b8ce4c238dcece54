/*
 * Lays out a title, a centred message and a row of equally wide buttons, one for each choice. A
 * button does no more than raise the event named in its choice, so closing the panel is left to
 * the listener.
 */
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
constexpr double margin = 42;

}

void LoginNoticePanel::initialize() {
    setSize(panelWidth, panelHeight);
    const auto title = make<CustomLabel>(CustomLabel::FONT32_BOLD);
    title->setText(text("youqingtishi"));
    addChild(title);
    centerAcross(*title, panelWidth);
    title->setY(36);

    putLabel(*this, {24, 0xFFFFFF, {.align = TextAlign::Center}}, text(_textKey), (panelWidth - textWidth) / 2, 100,
             textWidth);

    const double count = static_cast<double>(_choices.size());
    // The row is centred as a whole: two buttons take 440 of the 750 and start at 155 and 395, a
    // single one starts at 275.
    double x = (panelWidth - count * buttonWidth - (count - 1) * buttonGap) / 2;
    for (const Choice& choice : _choices) {
        // The handler copies the pointer to the event name and not its characters, so that text
        // must outlive the panel, as a literal does.
        const Ref<CustomButton> button = putButton(*this, choice.style, text(choice.captionKey),
                                                   {this, [this, event = choice.event] { dispatchEventWith(event); }});
        button->setWidth(buttonWidth);
        button->setPosition(x, panelHeight - button->height() - margin);
        x += buttonWidth + buttonGap;
    }
}

}
