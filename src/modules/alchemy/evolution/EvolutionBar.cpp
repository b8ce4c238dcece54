/*
 * Draws progress as two joined parts, what is held and what would be added, with a percentage and
 * the plain numbers. Widths are rounded down to whole hundredths of the bar, while `percent` works
 * out the text apart from them. `show` needs the parts and labels made in `initialize`.
 */
#include "modules/alchemy/evolution/EvolutionBar.h"

#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

constexpr double shortestPart = 6;

/// Of the whole bar, to two decimal places.
double partOf(int exp, int maxExp) {
    // 1 of 3 gives floor(33.3) / 100 * 198 = 65.34.
    return maxExp > 0 ? std::floor(100.0 * exp / maxExp) / 100 * EvolutionBar::barWidth : 0;
}

void setPart(Image& part, double x, double width) {
    part.setVisible(width >= shortestPart);
    part.setX(x);
    part.setWidth(width);
}

}

std::string percent(double part, double whole) {
    // `whole` must not be 0. 99999 of 100000 rounds to 10000 and is held at 9999, which reads
    // "99.99%".
    const int rounded = static_cast<int>(std::round(10000 * part / whole));
    const int hundredths = part < whole ? std::min(rounded, 9999) : rounded;
    // Adding 100 keeps a leading zero: 5 becomes 105, then "05".
    const std::string decimals = std::to_string(100 + hundredths % 100).substr(1);
    return std::to_string(hundredths / 100) + '.' + decimals + '%';
}

void EvolutionBar::initialize() {
    putPicture(*this, "jinhua/bar-bg", "scene", -4, -3);
    _held = putPicture(*this, "jinhua/bar-green", "scene");
    _added = putPicture(*this, "jinhua/bar-blue", "scene");
    _blink = make<Blink>(_added, 0.5);
    _blink->setOn(true);
    _lblShare = put(*this, make<CustomLabel>(CustomLabel::FONT18), 0, 0);
    _lblExp = put(*this, make<CustomLabel>(CustomLabel::FONT18), 0, 32);
}

void EvolutionBar::show(int exp, int added, int maxExp) {
    // When full, the second part takes the rest of the bar, as rounding down would leave a gap: 1
    // held and 2 added of 3 give 65.34 + 130.68 = 196.02, short of 198.
    const bool isFull = exp + added >= maxExp;
    const double held = std::min(partOf(exp, maxExp), barWidth);
    setPart(*_held, 0, held);
    // A card that needs nothing has no way to show.
    setPart(*_added, held, maxExp <= 0 ? 0 : isFull ? barWidth - held : partOf(added, maxExp));
    _lblShare->setText(isFull ? "100.00%" : percent(exp + added, maxExp));
    _lblExp->setText(std::to_string(exp + added) + " / " + std::to_string(maxExp));
    for (const Ref<CustomLabel>& label : {_lblShare, _lblExp})
        centerAcross(*label, barWidth);
}

}
