/*
 * Builds a static page of rules: a picture as heading, a panel, and five wrapped paragraphs
 * stacked from top to bottom.
 */
#include "modules/rankArena/ladder/RankArenaPopup.h"

#include "ui/controls/CustomLabel.h"
#include "ui/controls/Parts.h"
#include "ui/windows/Panel.h"

namespace game {

void RankArenaPopup::initialize() {
    Popup::initialize();
    putCenteredPicture(*this, "arenaRank/txt-desc", "modulesUI3", 18);
    constexpr double margin = 30;
    put(*this, make<Panel>(), {margin, 66, width() - 2 * margin, height() - 66 - margin});
    double y = 82;
    for (const char* rule : {"rankArena_helpDesc0", "rankArena_helpDesc1", "rankArena_helpDesc2", "rankArena_helpDesc3",
                             "rankArena_helpDesc4"}) {
        const auto label = make<CustomLabel>(CustomLabel::FONT20);
        label->setWordWrap(true);
        // Leaves 20 between the text and the panel's edge on both sides.
        label->setWidth(width() - 2 * margin - 40);
        label->setText(text(rule));
        // Without `validate()` the height of the wrapped text would not be known yet, and the next
        // paragraph would get a wrong `y`.
        put(*this, label, margin + 20, y)->validate();
        y += label->height() + 10;
    }
}

}
