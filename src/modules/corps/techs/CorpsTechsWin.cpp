/*
 * Runs the guild's tech page: a card of the guild on top, the techs below it on the left and the
 * chosen one in detail on the right. The model's "familyGetTechsResult" reaches setData(), which
 * fills the card and the list; the list's "change" then leads through showTech() to the detail
 * panel. That panel's events open the donation pop-up or the preview, which get their data just
 * before.
 */
#include "modules/corps/techs/CorpsTechsWin.h"

#include "engine/lists/TiledLayout.h"
#include "modules/corps/techs/CorpsTechsItemRenderer.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

constexpr double cardHeight = 180;
constexpr double lowerTop = cardHeight + 8;
// The detail panel, 440 by 372, starts at 460 and 188, and so ends at 900 and 560.
constexpr double techsWidth = 452;

}

void CorpsTechsWin::initialize() {
    addFamilyCard();
    addTechs();
    put(*this, _item, techsWidth + 8, lowerTop);
    _item->addEventListener("onClickDonate", this, [this](std::int32_t tech) {
        // _data is set by then: the panel gets its first tech from a list that is filled after it.
        _donatePopup->setData(_data->spend_list, tech);
        openPopUp(_donatePopup);
    });
    _item->addEventListener("onClickCheck", this, [this] {
        _preview->setData(_item->unlocks());
        openPopUp(_preview);
    });
    _donatePopup->settle(*model());
    model()->addEventListener("familyGetTechsResult", this, &CorpsTechsWin::setData);
}

void CorpsTechsWin::addFamilyCard() {
    const auto panel = put(*this, make<Panel>(Panel::PANEL_TWO), {0, 0, width(), cardHeight});
    put(*panel, _badge, 30, 20)->setSize(140, 140);
    _lblName = putLabel(*panel, {24, 0xFFFFFF, {.bold = true}}, "loading...", 200, 14);
    const std::array<std::string, 4> captions = {text("corps_juntuanzhang"), text("corps_juntuanLv") + "：",
                                                 text("corps_juntuanrenshu"), text("corps_gongxianLv") + "："};
    for (std::size_t i = 0; i < _lines.size(); ++i) {
        const double y = 54 + 28 * static_cast<double>(i);
        const Ref<CustomLabel> caption = putLabel(*panel, {18, 0xFF9900}, captions[i], 200, y);
        // The value starts right behind its caption, whose width must be known for that.
        caption->validate();
        _lines[i] = putLabel(*panel, {18}, "loading...", 200 + caption->width() + 4, y);
    }
}

void CorpsTechsWin::addTechs() {
    const auto panel = put(*this, make<Panel>(Panel::PANEL_TWO), {0, lowerTop, techsWidth, height() - lowerTop});
    _lstTechs->setName("techs");
    _lstTechs->setLayout(make<TiledRowsLayout>(Point{26, 30}));
    _lstTechs->setCellFactory([] { return make<CorpsTechsItemRenderer>(); });
    _lstTechs->addEventListener("change", this, &CorpsTechsWin::showTech);
    // Three columns of 110 with gaps of 26 fill the 382 exactly; two rows of 135 with a gap of 30
    // take 300 of the 310.
    put(*panel, _lstTechs, 35, 34)->setSize(382, 310);
}

void CorpsTechsWin::setData(const Ref<CorpsTechsReply>& data) {
    // A reply without a guild changes nothing, and the page keeps what it showed.
    if (!data->familyVO)
        return;
    _data = data;
    showFamily();
    // Showing other records forgets what was chosen.
    const int chosen = _index;
    _lstTechs->setDataProvider(make<Collection>(data->techList));
    // Selecting again also brings the new record, with its changed progress, into the detail
    // panel.
    _lstTechs->setSelectedIndex(chosen);
}

void CorpsTechsWin::showFamily() {
    const CorpsFamilyVO& family = *_data->familyVO;
    _badge->setData(family.huid);
    _lblName->setText(family.family_name);
    _lines[0]->setText(family.owner_name);
    _lines[1]->setText(std::to_string(family.level));
    _lines[2]->setText(family.members());
    // The limit comes from the reply and not from the guild's record: 120 of 500 shows as
    // "120/500".
    _lines[3]->setText(std::to_string(family.allscore) + "/" + std::to_string(_data->max_exp));
}

void CorpsTechsWin::showTech() {
    const auto tech = _lstTechs->selectedItem().as<CorpsTechVO>();
    // Without a selection the index is kept, so that setData() can restore the last choice.
    if (!tech)
        return;
    _index = _lstTechs->selectedIndex();
    _item->setData(tech);
}

}
