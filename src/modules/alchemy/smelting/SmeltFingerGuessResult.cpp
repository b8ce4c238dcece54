/*
 * Shows how the haggle ended: the seller's words, a header picture, the amount and, unless the
 * game was lost, the card. setData() stores the ending and the offer and marks the data invalid;
 * draw() fills the controls that initialize() has built. The flag picks the row of texts and
 * pictures, and decides the amount and the layout.
 */
#include "modules/alchemy/smelting/SmeltFingerGuessResult.h"

#include "core/Translators.h"
#include "data/DataManager.h"
#include "engine/base/Strings.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/tips/CardTip.h"

namespace game {

namespace {

constexpr std::uint32_t highlight = 0xFFCC00;

struct Outcome {
    const char* header;
    const char* greeting;
    const char* verdict;
};
// Indexed by the flag, so the rows must stay in the order Won, Drawn, Lost.
constexpr Outcome outcomes[] = {
    {"caiquan/FingerGuessVictory", "smletGuess_win_text_1", "smletGuess_win_text_2"},
    {"caiquan/FingerGuessPing", "smletGuess_ping_text_1", "smletGuess_ping_text_2"},
    {"caiquan/FingerGuessFail", "smletGuess_fail_text_1", "smletGuess_fail_text_2"},
};

std::string amountLine(int flag, const MeltingVO& offer) {
    // A draw shows the full price, a win or a loss half of it, rounded up: 25 gives (25 + 1) / 2 =
    // 13, and 24 gives 12.
    const int paid = flag == FingerGuessVO::Drawn ? offer.price : (offer.price + 1) / 2;
    const std::string amount = std::to_string(paid) + offer.currencyMark();
    if (flag != FingerGuessVO::Lost)
        return joinWords({text("smletGuess_cost"), amount}) + text("smletGuess_get");
    return HtmlTranslator::toFormat(text("smletGuess_fail_text_3"), highlight) + "#!br#" +
           HtmlTranslator::toFormat(text("smletGuess_fail_text_4"), highlight) + ' ' + amount;
}

}

void SmeltFingerGuessResult::initialize() {
    Popup::initialize();
    putPicture(*this, "misteriousSeller", "windows", 20, 20)->setScale(0.62);
    const auto words = put(*this, make<Panel>(Panel::PANEL_TWO), {200, 34, 336, 130});
    _lblWords = put(*words, make<CustomLabel>(CustomLabel::FONT20), 16, 0);
    _lblWords->setWordWrap(true);
    _lblWords->setWidth(words->width() - 32);

    _panel = put(*this, make<Panel>(Panel::PANEL_TWO), {24, 200, 512, 228});
    _lblAmount = put(*_panel, make<AddImageLabel>(AddImageLabel::IMAGE_TILED_AND_TEXT_CENTER), 0, 0);
    _lblAmount->setTextFormat(textFormat(20, 0xFFFFFF, {.align = TextAlign::Center}));
    _lblAmount->setWidth(_panel->width());
    _card = put(*_panel, make<TapCardItemRenderer>(), centered(_panel->width(), BaseCardItemRenderer::faceWidth), 78);
    // Reads the card at the time of the tap, so it follows whatever draw() has set last.
    _card->addEventListener(ControlsEvent::TAP, this, [this] { CardTip::show(_card->data()); });
    _header = putPicture(*this, outcomes[0].header, "modulesUI3", 0, 166);
    const auto ok = putButton(*this, CustomButton::BLUE48, text("smletGuess_comfirm"),
                              {this, [this] { dispatchEventWith("closeGuessResult", true); }});
    ok->setWidth(160);
    ok->setPosition(centered(width(), 160), 434);
}

void SmeltFingerGuessResult::setData(int flag, const Ref<MeltingVO>& offer) {
    // Keeps the index within outcomes: a flag of 5 becomes Lost, -1 becomes Won.
    _flag = std::clamp<int>(flag, FingerGuessVO::Won, FingerGuessVO::Lost);
    _offer = offer;
    invalidate(Invalid::Data);
}

void SmeltFingerGuessResult::draw() {
    Popup::draw();
    if (!isInvalid(Invalid::Data) || !_offer)
        return;
    const Outcome& outcome = outcomes[_flag];
    _lblWords->setText(text(outcome.greeting) + '\n' + text(outcome.verdict) + '\n' + text("smletGuess_win_text_3"));
    // Validated before its height is used; 130 below is the height of the panel around the words.
    _lblWords->validate();
    _lblWords->setY(centered(130, _lblWords->height()));
    _header->setTexture(getTexture(outcome.header, "modulesUI3"));
    // Centred anew because the pictures may differ in width.
    _header->setX(centered(width(), _header->width()));

    const bool hasCard = _flag != FingerGuessVO::Lost;
    _card->setVisible(hasCard);
    _card->setData(DataManager::getCardByID(_offer->cid));
    _lblAmount->setText(amountLine(_flag, *_offer));
    _lblAmount->validate();
    // With a card the amount sits above it, at 46 against 78; after a loss it has the panel to
    // itself and is centred.
    _lblAmount->setY(hasCard ? 46 : centered(_panel->height(), _lblAmount->height()));
}

}
