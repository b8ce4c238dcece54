/*
 * Fills a small card with a player's name and up to five rows of caption and value. show() puts
 * the card on the screen if it is not there yet and then writes the labels, so a second call while
 * it is open just replaces the contents. Watching for taps begins when the card is added and ends
 * when it leaves the stage, by whatever way it was removed.
 */
#include "modules/armyGroupWar/details/ArmyGroupWarPeopleDetailCanvas.h"

#include "core/CustomPopUpManager.h"
#include "data/DataManager.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

ArmyGroupWarPeopleDetailCanvas::ArmyGroupWarPeopleDetailCanvas(const DisplayObject& opener)
    : _tapBeside(make<StageTap>(Callback<>(this, [this] { removeFromParent(); }), &opener)) {
    setSize(300, 240);
}

void ArmyGroupWarPeopleDetailCanvas::initialize() {
    const Ref<Texture> ground = getTexture("fish/bg", "modulesUI4");
    put(*this, make<SlicedImage>(SlicedTexture::grid(ground, {20, 10, 20, 10})), 0, 0)->setSize(width(), height());
    _lblName = putLabel(*this, {24, 0xFFFFFF, {.bold = true}}, {}, 0, 14);
    // The order must match `values` in show(), which pairs both by index. The guild has to stay
    // first, because row 0 is the one hidden for members.
    for (const auto& [captionKey, size] : {std::pair("family_juntuan", 24),
                                           {"family_zhiye", 24},
                                           {"family_shengming", 24},
                                           {"family_shoupaishu", 24},
                                           {"family_shengyucishu", 20}})
        _rows.push_back({putLabel(*this, {size}, text(captionKey) + "：", 16, 0), putLabel(*this, {size}, {}, 0, 0)});
}

void ArmyGroupWarPeopleDetailCanvas::show(const FamilyBattleUserInfoVO& user, Style style, Container& screen) {
    // An open card is neither added again nor given a second start of the tap watcher. The watcher
    // needs the stage, so it starts after the card has been added.
    if (!parent()) {
        CustomPopUpManager::addPopUp(this, &screen);
        _tapBeside->start(stage());
    }
    const auto share = [](std::int32_t count, std::int32_t full) {
        return std::to_string(count) + "/" + std::to_string(full);
    };
    const auto career = DataManager::getProfessionDataById(user.careerName);
    // A player without a deck gets an empty record, so the shares below can be built without
    // further tests.
    const auto deck = user.orgCard ? user.orgCard : make<FamilyCardListInfoVO>();
    const std::string values[] = {user.familyName, career ? career->name : "", share(deck->curHp, deck->maxHp),
                                  share(deck->curCard, deck->maxCard), share(user.attemptsLeft(), user.maxLife)};
    _lblName->setText(user.nikeName);
    fitIn(*_lblName, {10, 10, width() - 20, 34});
    double y = 54;
    for (std::size_t i = 0; i < _rows.size(); ++i) {
        const bool isShown = i > 0 || style == Style::Soldier;
        const auto& [caption, value] = _rows[i];
        caption->setVisible(isShown);
        value->setVisible(isShown);
        // A hidden row does not advance `y`. For a soldier the rows stand at 54, 88, 122, 156 and
        // 190; for a member the remaining four begin at 54.
        if (!isShown)
            continue;
        caption->setY(y);
        // The caption's width is needed in the next lines, so its layout is brought up to date
        // first.
        caption->validate();
        value->setText(values[i]);
        // Values end 14 before the right edge. Keeping 20 free here leaves at least 6 between
        // caption and value.
        shrinkToFit(*value, width() - caption->x() - caption->width() - 20);
        // Shrinking works through the scale, so the width that is really seen is width times
        // scale.
        value->setPosition(width() - 14 - value->width() * value->scaleX(), y);
        y += 34;
    }
}

}
