/*
 * Draws one achievement in two states. commitData throws the former content away and builds both a
 * folded and an unfolded part; draw shows the one that _isUnfold asks for and fits the background
 * to the height. setUnfold changes the flag and the height and rebuilds nothing. In an open row,
 * touches on the rewards or the claim button are kept from the row, and the button sends
 * "getAward" with the entry.
 */
#include "modules/achievement/parts/AchUnfoldListItemRenderer.h"

#include "core/Translators.h"
#include "data/DataManager.h"
#include "engine/base/Strings.h"
#include "engine/lists/TiledLayout.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/rewards/BaseAwardItemRenderer.h"
#include "ui/windows/Panel.h"

namespace game {

namespace {

constexpr const char* atlas = "modulesUI4";
constexpr int highestTier = 903;
constexpr std::uint32_t goalColor = 0x66FF00;

/// The goal with the player's progress, or with the part that matters, in green.
std::string goalOf(const AchieveInfoVO& entry, const AchievementData* known) {
    constexpr int withProgress = 1;
    if (!known)
        return {};
    // In mode 1 the text takes one value, the progress, such as 3/10. In other modes it takes two,
    // the opening and closing tag around the part to be coloured. Both results hold markup, so a
    // label that shows them needs setMarkup(true).
    if (known->ach_type_mode_id == withProgress) {
        const std::string progress = std::to_string(entry.ach_my_data) + "/" + std::to_string(entry.ach_st_data);
        return fillPlaceholders(known->ach_target, {HtmlTranslator::toFormat(progress, goalColor)});
    }
    return fillPlaceholders(known->ach_target, {"<font color='#66ff00'>", "</font>"});
}

}

AchUnfoldListItemRenderer::AchUnfoldListItemRenderer() {
    setSize(WIDTH, FOLDED_HEIGHT);
    setQuickHitArea(false);
}

void AchUnfoldListItemRenderer::initialize() {
    const Ref<Texture> ground = getTexture("Achievement/infoBg", atlas);
    _background = put(*this, make<SlicedImage>(SlicedTexture::grid(ground, {30, 15, 10, 59})), 0, 0);
}

void AchUnfoldListItemRenderer::setUnfold(bool isUnfold) {
    if (_isUnfold == isUnfold)
        return;
    _isUnfold = isUnfold;
    setHeight(isUnfold ? UNFOLDED_HEIGHT : FOLDED_HEIGHT);
}

void AchUnfoldListItemRenderer::draw() {
    BaseListItemRenderer::draw();
    _background->setSize(width(), height());
    // An empty place has neither part. The two are set and cleared together, so testing one is
    // enough.
    if (!_foldedPart)
        return;
    _foldedPart->setVisible(!_isUnfold);
    _unfoldedPart->setVisible(_isUnfold);
}

void AchUnfoldListItemRenderer::commitData() {
    if (_content)
        _content->removeFromParent(true);
    _content = put(*this, make<Container>(), 0, 0);
    // Both parts belonged to the content just removed. Without this an empty place would still
    // point to them, and draw would work on parts that are no longer shown.
    _foldedPart = _unfoldedPart = nullptr;
    const auto entry = data().as<AchieveInfoVO>();
    // Without an entry the tier is 900, so an empty place gets the picture bar_900.
    const std::string tier = entry ? std::to_string(entry->ach_quality) : "900";
    const Ref<Image> bar = putPicture(*_content, "Achievement/bar_" + tier, atlas, 0, 8);
    bar->setX(centered(width(), bar->width()));
    if (!entry) {
        const Ref<Image> mark = putPicture(*_content, "Achievement/questionMark", atlas);
        return centerIn(*mark, {0, 0, width(), height()});
    }
    // Claimed is 3, the highest flag, so the names of Reached (1) and Open (2) stay white.
    const std::uint32_t nameColor = entry->award_flag >= AchieveInfoVO::Claimed ? 0xFFD800 : 0xFFFFFF;
    const auto name = putLabel(*_content, {24, nameColor, {.bold = true}}, entry->ach_type_name, 0, 0);
    // The bar must have its final x by now, because its bounds decide where the name goes.
    fitIn(*name, bar->bounds());

    const Ref<AchievementData> known = DataManager::getAchievementDataByID(entry->ach_id);
    const std::string goal = goalOf(*entry, known.get());
    addFoldedPart(*entry, goal);
    addUnfoldedPart(*entry, goal);
}

void AchUnfoldListItemRenderer::addFoldedPart(const AchieveInfoVO& entry, const std::string& goal) {
    _foldedPart = put(*_content, make<Container>(), 0, 0);
    putPicture(*_foldedPart, "Achievement/medal_" + std::to_string(entry.ach_quality), atlas, 20, 17);
    const auto line = putLabel(*_foldedPart, {20}, {}, 0, 60);
    line->setMarkup(true);
    line->setText(goal);
    // Shrunk before it is centred, as centring needs the final width. The line gets at most 638 -
    // 200 = 438.
    shrinkToFit(*line, width() - 200);
    centerAcross(*line, width());
}

void AchUnfoldListItemRenderer::addUnfoldedPart(const AchieveInfoVO& entry, const std::string& goal) {
    constexpr double margin = 18;
    constexpr double textWidth = 311;
    _unfoldedPart = put(*_content, make<Container>(), 0, 0);
    // The top of the next label. Each block moves it down by its heading, its body and a gap of 8:
    // with a heading 26 high and a body 50 high it goes from 62 to 88 and then to 146.
    double y = 62;
    const auto addText = [&](const char* heading, const std::string& words) {
        const auto title = putLabel(*_unfoldedPart, {22, 0xFFD65C, {.bold = true}}, text(heading), margin, y);
        // Lays the label out now, so that the height read next is that of the text. The body below
        // needs the same, or the blocks would overlap or drift apart.
        title->validate();
        y += title->height();
        const auto body = putLabel(*_unfoldedPart, {22, 0xFFFFFF, {.bold = true}}, {}, margin, y, textWidth);
        body->setMarkup(true);
        body->setText(words);
        body->validate();
        y += body->height() + 8;
    };
    const Ref<AchievementData> known = DataManager::getAchievementDataByID(entry.ach_id);
    addText("achievement_target", goal);
    addText("achievement_achieve", known ? known->ach_info : "");
    // The highest tier gets a third block, for its title; the other tiers end after two.
    if (entry.ach_quality == highestTier)
        addText("achievement_title", known ? known->ach_title : "");
    addRewards(entry);
}

void AchUnfoldListItemRenderer::addRewards(const AchieveInfoVO& entry) {
    // The texts end at 18 + 311 = 329, so the panel at 344 stays clear of them, and it ends at 621
    // within the row's 638.
    const auto panel = put(*_unfoldedPart, make<Panel>(), {344, 62, 277, 200});
    _rewards = panel;
    const auto title = putLabel(*panel, {22, 0xFFD65C, {.bold = true}}, text("achievement_award"), 0, 5);
    centerAcross(*title, panel->width());
    const auto awards =
        putList<BaseAwardItemRenderer>(*panel, make<TiledColumnsLayout>(5), {10, 10, panel->width() - 20, 194});
    awards->setScrollBarDisplay(ScrollBarDisplay::None);
    awards->setDataProvider(make<Collection>(entry.awards()));

    // Reads data() when the button is pressed. The event has to bubble, because the controller
    // listens at the view and not at the rows.
    const auto claim = [this] { dispatchEventWith("getAward", true, data()); };
    // The caption follows the flag: 1 looks up achievement_getAward1, 3 looks up
    // achievement_getAward3. A new flag value needs a text of its own.
    _btnClaim = putButton(*_unfoldedPart, CustomButton::BLUE40,
                          text("achievement_getAward" + std::to_string(entry.award_flag)), {this, claim});
    _btnClaim->setSize(140, 44);
    // The panel ends at 62 + 200 = 262. The button starts 12 below that and ends at 274 + 44 =
    // 318, inside the unfolded height of 333.
    _btnClaim->setPosition(panel->x() + centered(panel->width(), 140), 274);
    _btnClaim->setEnabled(entry.award_flag == AchieveInfoVO::Reached);
}

void AchUnfoldListItemRenderer::onTouch(const Touch& touch) {
    // What can be used within the row does not fold it.
    const auto covers = [&](const Ref<Control>& part) {
        // Bounds and touch are compared in stage coordinates, so the test holds wherever the list
        // is scrolled to.
        return part && part->boundsIn(stage()).contains(touch.position);
    };
    // The rewards and the button also exist while the row is folded, just hidden. Without the test
    // of _isUnfold they would swallow taps that are meant to open the row.
    if (_isUnfold && (covers(_rewards) || covers(_btnClaim)))
        return forgetTouch();
    BaseListItemRenderer::onTouch(touch);
}

}
