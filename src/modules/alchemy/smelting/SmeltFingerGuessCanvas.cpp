/*
 * Shows the rules and three hand buttons, and reports the player's choice along with the offer's
 * place and the scroll tick. setData() starts a round by marking the data invalid; draw() then
 * resets the tick and shows the content, which choose() hides again. Without a new setData() the
 * content therefore stays hidden after a choice.
 */
#include "modules/alchemy/smelting/SmeltFingerGuessCanvas.h"

#include "core/Translators.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

/// "Win: Pay half cost", the price highlighted.
std::string rule(const char* outcome, const char* price) {
    return text(outcome) + HtmlTranslator::toFormat(text(price), 0xFFCC00) + text("smletGuess_text_3") + '\n';
}

}

void SmeltFingerGuessCanvas::initialize() {
    Popup::initialize();
    addChild(_content);
    const auto seller = putPicture(*_content, "misteriousSeller", "windows", 18, 24);
    seller->setScale(0.8);
    const auto title = put(*_content, make<CustomLabel>(CustomLabel::FONT24_BOLD), 262, 44);
    title->setText(text("smletGuess_guy") + '\n' + text("smletGuess_intro"));
    addRules();
    addHands();
}

void SmeltFingerGuessCanvas::addRules() {
    const auto panel = put(*_content, make<Panel>(Panel::PANEL_TWO), {250, 124, 286, 146});
    const auto rules = put(*panel, make<CustomLabel>(CustomLabel::FONT20), 16, 0);
    rules->setMarkup(true);
    rules->setWordWrap(true);
    rules->setWidth(panel->width() - 32);
    rules->setText(rule("smletGuess_text_1", "smletGuess_text_2") + rule("smletGuess_text_4", "smletGuess_text_5") +
                   text("smletGuess_text_6"));
    // Laid out at once, since the wrapped height is needed on the next line to centre the text.
    rules->validate();
    rules->setY(centered(panel->height(), rules->height()));
}

void SmeltFingerGuessCanvas::addHands() {
    const auto panel = put(*_content, make<Panel>(Panel::PANEL_TWO), {24, 282, 512, 196});
    const auto title = putLabel(*panel, {20, 0xFFE4AB}, text("smletGuess_chooseCard"), 0, 10);
    centerAcross(*title, panel->width());
    double x = 76;
    for (const GuessHand hand : {GuessHand::Scissors, GuessHand::Rock, GuessHand::Paper}) {
        // The enum's number names both the button and its skins: Rock is 1, giving "fingerGuess_1"
        // and "caiquan/1-button-up-skin". The buttons stand at 76, 206 and 336.
        const std::string index = std::to_string(static_cast<int>(hand));
        const auto button = putButton(*panel, "", {}, {this, [this, hand] { choose(hand); }});
        const auto skin = [&](const char* state) {
            return getTexture("caiquan/" + index + "-button-" + state + "-skin", "modulesUI3");
        };
        button->setSkin(skin("up"));
        button->setSkin(skin("down"), ButtonState::Down);
        button->setName("fingerGuess_" + index);
        button->setPosition(x, 42);
        x += 130;
    }
    _useItem = put(*panel, make<CheckBox>(text("smletGuess_useItem")), 0, 156);
    centerAcross(*_useItem, panel->width());
}

void SmeltFingerGuessCanvas::setData(int position, int scrolls) {
    _position = position;
    _scrolls = scrolls;
    invalidate(Invalid::Data);
}

void SmeltFingerGuessCanvas::draw() {
    Popup::draw();
    if (!isInvalid(Invalid::Data))
        return;
    // A tick from the last round must not carry over into this one, and without scrolls the box
    // cannot be ticked.
    _useItem->setSelected(false);
    _useItem->setEnabled(_scrolls != 0);
    _content->setVisible(true);
}

void SmeltFingerGuessCanvas::choose(GuessHand hand) {
    _content->setVisible(false);
    // Stored before the event, so that a listener can already read myChoose(). With the content
    // hidden, the player cannot choose twice.
    _myChoose = hand;
    dispatchEventWith("meltingCardSmeltWin",
                      Value::dictionary({{"position", _position}, {"is_full", _useItem->isSelected() ? 1 : 0}}));
}

}
