/*
 * Lays out one leaderboard: a title picture, four column titles, the rows, and a strip with the
 * player's own values. setData() only stores the records and marks them as changed; draw() later
 * fills the parts that initialize() has built. The item_id of the leaderboard chooses column
 * places, the height of the list and whether the strip is seen. The column places here have
 * counterparts in RankDetailItemRenderer, so the two have to change together.
 */
#include "modules/rank/RankCanvas.h"

#include "core/Translators.h"
#include "engine/lists/LinearLayout.h"
#include "modules/rank/RankDetailItemRenderer.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

constexpr std::uint32_t titleColor = 0xEAC45C;
constexpr std::uint32_t ownColor = 0x00B4FF;
constexpr double rowsTop = 96;
// Rows end at 96 + 300 = 396, the player's strip runs from 416 to 472, and the note stands at 514.
constexpr double rowsHeight = 300;
/// Without the player's own place.
constexpr double allRowsHeight = 390;

}

void RankCanvas::initialize() {
    _title = putCenteredPicture(*this, "rank/title_1", "modulesUI3", 4);
    const auto heads = put(*this, make<Panel>(), {0, 50, width(), 40});
    for (Ref<CustomLabel>& column : _columns) {
        column = putLabel(*heads, {20, titleColor}, {}, 0, 8);
    }

    constexpr double rowWidth = RankDetailItemRenderer::rowWidth;
    _rows = putList<RankDetailItemRenderer>(*this, make<VerticalLayout>(),
                                            {centered(width(), rowWidth), rowsTop, rowWidth, rowsHeight});
    _rows->setHorizontalScrollPolicy(ScrollPolicy::Off);
    addOwnPlace();

    const auto note = put(*this, make<CustomLabel>(CustomLabel::FONT20), 0, 514);
    note->setText(text("rankNoctice"));
    centerAcross(*note, width());
}

void RankCanvas::addOwnPlace() {
    _ownPlace = put(*this, make<Panel>(), {0, rowsTop + rowsHeight + 20, width(), 56});
    const auto addLabel = [this](double x) {
        const auto label = put(*_ownPlace, make<CustomLabel>(CustomLabel::FONT20), x, 16);
        label->setMarkup(true);
        return label;
    };
    _myRank = addLabel(16);
    _thirdTitle = addLabel(0);
    _third = put(*_ownPlace, make<SlidingLabel>(ownColor), 0, 16);
    _fourth = addLabel(0);
}

// Both records have to come together: draw() tests only the ranking for null, while the rows and
// the strip read the data.
void RankCanvas::setData(const Ref<WorldRankingVO>& ranking, const Ref<RankingDataVO>& data) {
    // Compares the record itself and not its item_id, so choosing the shown entry again costs
    // nothing, while a new record is drawn.
    if (_ranking == ranking)
        return;
    _ranking = ranking;
    _data = data;
    invalidate(Invalid::Data);
}

void RankCanvas::draw() {
    if (!isInvalid(Invalid::Data) || !_ranking)
        return;
    showTitles();
    showRows();
    showOwnPlace();
}

std::string RankCanvas::columnTitle(std::size_t column) const {
    // The server may send fewer than four titles; the columns left over get an empty one.
    return column < _ranking->item_type.size() ? _ranking->item_type[column] : "";
}

void RankCanvas::showTitles() {
    _title->setTexture(
        ResourceManager::instance().findTexture("rank/title_" + std::to_string(_ranking->item_id), "modulesUI3"));
    const bool isRecords = _ranking->item_id == WorldRankingVO::Records;
    const bool isLong = _ranking->item_id == WorldRankingVO::LongTexts;
    struct Place {
        double left;
        double width;
    };
    // Left edge and width of each title. For Records the second runs from 150 to 550; for
    // LongTexts the third runs from 290 to 550. The last matches the 100 at 555 in which the cells
    // centre their value.
    const Place places[] = {{20, isRecords ? 120.0 : 60.0},
                            isRecords ? Place{150, 400} : Place{136, 130},
                            isLong ? Place{290, 260} : Place{388, 180},
                            {555, 100}};
    for (std::size_t i = 0; i < _columns.size(); ++i) {
        _columns[i]->setText(columnTitle(i));
        shrinkToFit(*_columns[i], places[i].width);
        centerAcross(*_columns[i], places[i].width, places[i].left);
    }
}

void RankCanvas::showRows() {
    std::vector<Ref<RankRowVO>> rows;
    for (const Value& values : _data->world_data) {
        const auto row = make<RankRowVO>();
        row->values = values;
        // A cell sees only its own row, yet needs the leaderboard's id for its layout and for the
        // percent sign.
        row->item_id = _data->item_id;
        rows.push_back(row);
    }
    // Records hides the player's strip, so its list may reach down to 96 + 390 = 486, still above
    // the note.
    _rows->setHeight(_ranking->item_id == WorldRankingVO::Records ? allRowsHeight : rowsHeight);
    _rows->setDataProvider(make<Collection>(rows));
}

void RankCanvas::showOwnPlace() {
    _ownPlace->setVisible(_ranking->item_id != WorldRankingVO::Records);
    const auto coloured = [](const std::string& text) {
        // These labels read markup, so the text is escaped first; otherwise a "<" in it would be
        // taken for a tag.
        return HtmlTranslator::toFormat(HtmlTranslator::escape(text), ownColor);
    };
    const Value& own = _data->user_data;
    // Place 0 and a missing place both mean unranked and show "100+"; a place of 37 shows "37".
    const bool isRanked = own[0].toNumber() != 0 && !own[0].isNull();
    _myRank->setText(text("myRank") + coloured(isRanked ? own[0].toText() : "100+"));
    // Validated before its width is read, because the next label is placed by the measure of the
    // new text.
    _myRank->validate();
    _thirdTitle->setText(columnTitle(2) + "：");
    _thirdTitle->validate();
    _thirdTitle->setX(_myRank->x() + _myRank->width() + 30);
    _third->setX(_thirdTitle->x() + _thirdTitle->width());
    _third->setText(own[1].toText(), 200);

    // An empty value also drops the colon, so that only the column's title remains.
    const std::string fourth = RankRowVO::formatLast(own[2], _data->item_id);
    _fourth->setText(columnTitle(3) + (fourth.empty() ? "" : "：" + coloured(fourth)));
    _fourth->validate();
    // Kept 16 from the right edge: a label 100 wide begins at 680 - 16 - 100 = 564.
    _fourth->setX(width() - 16 - _fourth->width());
}

}
