/*
 * Draws one guild as a card in the ranking: badge, name, figures, declaration, state and rank.
 * initialize builds the fixed parts and puts each value behind its measured caption; commitData
 * then fills in a record and fits the longer texts to the room between their neighbours. The
 * selection is a frame above the card that is merely shown or hidden.
 */
#include "modules/corps/rank/CorpsRankListItemRenderer.h"

#include "engine/render/OutlineFilter.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/text/TextCut.h"
#include "ui/windows/Panel.h"

namespace game {

namespace {

constexpr std::uint32_t captionColor = 0xFF9900;
constexpr double textLeft = 130;
constexpr double declarationLeft = 232;
constexpr Rectangle rankArea{765, 10, 122, 106};
// Colours for ranks 1 to 5, in that order; adding an entry extends the range by itself.
constexpr std::uint32_t rankColors[] = {0xFF0000, 0xFFA800, 0xFF00D2, 0x00C6FF, 0x8AFF00};

}

void CorpsRankListItemRenderer::initialize() {
    put(*this, make<Panel>(Panel::PANEL_TWO), {0, 0, width(), height()});
    put(*this, _badge, 10, 8)->setSize(110, 110);

    _lblName = put(*this, make<CustomLabel>(CustomLabel::FONT24_BOLD), textLeft, 8);
    const auto putValue = [this](const std::string& caption, double x, double y) {
        const Ref<CustomLabel> label = putLabel(*this, {16, captionColor}, caption, x, y + 3);
        // The caption's width is needed at once to place the value 4 behind it. The caption is
        // also set 3 lower, as its type is smaller.
        label->validate();
        return put(*this, make<CustomLabel>(CustomLabel::FONT20), x + label->width() + 4, y);
    };
    _lblLevel = putValue(text("corps_juntuanLv") + "：", 430, 10);
    _lblMembers = putValue(text("corps_juntuanrenshu"), 590, 10);
    _lblOwner = putValue(text("corps_juntuanzhang"), textLeft, 42);
    putLabel(*this, {16, captionColor}, text("corps_juntuanxuanyan") + "：", textLeft, 76);
    _lblDeclaration = putLabel(*this, {17, 0xFFFFFF, {.leading = 2}}, {}, declarationLeft, 74, 500);
    _lblState = put(*this, make<CustomLabel>(CustomLabel::FONT20_BOLD), 590, 42);

    const auto box = put(*this, make<Panel>(Panel::PANEL_THREE), rankArea);
    _rankBox = box;
    _lblRank = make<CustomLabel>();
    // The colours are light, and so is the box.
    _lblRank->setFilter(make<OutlineFilter>());
    box->addChild(_lblRank);

    // The frame of a card, whose rim keeps its width along the whole row.
    const Ref<Texture> frame = getTexture("arenaRank/selected", "modulesUI3");
    _imgSelected = put(*this, make<SlicedImage>(SlicedTexture::grid(frame, {20, 20, 64, 102})), 0, 0);
    // The frame covers the whole card and must let taps through to it.
    _imgSelected->setTouchable(false);
    _imgSelected->setSize(width(), height());
}

void CorpsRankListItemRenderer::commitData() {
    const auto family = data().as<CorpsFamilyVO>();
    if (!family)
        return;
    _badge->setData(family->huid);
    _lblName->setText(family->family_name);
    // The level's x lies behind its caption, so 110 is taken off to keep the name clear of the
    // caption too. With a caption 60 wide the level stands at 494, and the name gets 494 - 130 -
    // 110 = 254 and ends by 384, before the caption at 430.
    shrinkToFit(*_lblName, _lblLevel->x() - textLeft - 110);
    _lblLevel->setText(std::to_string(family->level));
    _lblMembers->setText(family->members());
    _lblOwner->setText(family->owner_name);
    shrinkToFit(*_lblOwner, _lblState->x() - _lblOwner->x() - 10);
    setTextWithin(*_lblDeclaration, family->outside_desc, 2);
    showRank(family->rank);
    // The player's own guild is marked as such, whatever have_apply says. An empty text clears the
    // state left by a guild shown here earlier.
    if (family->family_id == DataManager::userData->family_id)
        _lblState->setText(text("corps_wodejuntuan"));
    else
        _lblState->setText(family->have_apply == 1 ? text("corps_yishenqing") : "");
}

void CorpsRankListItemRenderer::showRank(std::int32_t rank) {
    constexpr int lowestRank = 99;
    _rankBox->setVisible(rank <= lowestRank);
    // Rank 3 takes rankColors[2]; rank 7 is white. The lower bound keeps rank 0 from reading
    // before the array. Ranks above 99 hide the whole box.
    const bool hasColor = rank >= 1 && rank <= static_cast<int>(std::size(rankColors));
    _lblRank->setTextFormat(65, hasColor ? rankColors[rank - 1] : 0xFFFFFF, {.bold = true});
    _lblRank->setText(std::to_string(rank));
    // Fitted last, since size and text decide how much room the number needs.
    fitIn(*_lblRank, {0, 0, rankArea.width, rankArea.height});
}

void CorpsRankListItemRenderer::commitSelection() {
    _imgSelected->setVisible(isSelected());
}

}
