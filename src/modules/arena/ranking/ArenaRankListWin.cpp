/*
 * Shows one ranking list at a time with the player's own numbers above it, and asks for another
 * list when the player picks a different type. The rows are bound to the model's collection and
 * change by themselves, while the labels are written in draw from the list kept at opening. The
 * type last asked for is remembered, which keeps the picker, the requests and the rows in step,
 * also after a failure.
 */
#include "modules/arena/ranking/ArenaRankListWin.h"

#include "engine/lists/LinearLayout.h"
#include "modules/arena/ranking/RankItemRenderers.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

constexpr Rectangle rows{45, 172, RankItemRenderers::WIDTH, 380};

}

ArenaRankListWin::ArenaRankListWin(const Ref<ArenaRankModel>& ranking) : _ranking(ranking) {
    // Heard from construction on, so a failure may arrive before initialize has made the picker.
    _ranking->addEventListener(ArenaRankModel::REQUEST_FAILED, this, &ArenaRankListWin::onRequestFailed);
}

void ArenaRankListWin::initialize() {
    FullWindow::initialize();
    _content = put(*this, make<Container>(), centered(width(), 960), centered(height(), 640));
    const auto title = putPicture(*_content, "title/arena-rank", "modulesUI", 0, 13);
    title->setX(centered(960, title->width()));
    _ownRank = put(*_content, make<CustomLabel>(CustomLabel::FONT24_BOLD), rows.x + 10, 86);
    _ownPoints = put(*_content, make<CustomLabel>(CustomLabel::FONT24_BOLD), rows.x + 190, 86);
    addPickers();
    addRows();
    addFooter();
}

void ArenaRankListWin::addPickers() {
    // Each entry holds its label and one named number; pickedType reads it back under "rank".
    const auto choice = [](const std::string& label, const char* field, int value) {
        return Value::dictionary({{"text", label}, {field, value}});
    };
    _pickType = addPicker(580, {choice("1V1", "rank", ArenaRankModel::OneAgainstOne),
                                choice("2V2", "rank", ArenaRankModel::TwoAgainstTwo)});
    // Listened to only after addPicker has chosen the first entry, so that this choice is not
    // taken for the player's.
    _pickType->addEventListener("change", this, &ArenaRankListWin::onTypePicked);
    // There is no ranking over several servers yet.
    addPicker(750, {choice(text("arena_benfu"), "server", 0), choice(text("arena_kuafu"), "server", 1)});
}

Ref<PickerList> ArenaRankListWin::addPicker(double x, std::vector<Value> entries) {
    const auto picker = put(*_content, make<PickerList>(), x, 80);
    picker->setWidth(160);
    picker->setDataProvider(make<Collection>(std::move(entries)));
    picker->setSelectedIndex(0);
    return picker;
}

void ArenaRankListWin::addRows() {
    put(*_content, make<Panel>(), {rows.x - 10, rows.y - 42, rows.width + 20, rows.height + 52});
    // The heading is a row like those below it, which keeps its columns in line with theirs.
    const auto head = put(*_content, make<RankItemRenderers>(), rows.x, rows.y - 38);
    head->setTouchable(false);
    head->showTexts({text("arena_paiming"), text("arena_wanjiaxingming"), text("arena_zhiye"), text("jifen"),
                     text("shenglv"), text("arena_zhanli")},
                    0xD8CFF8);

    const auto list = putList<RankItemRenderers>(*_content, make<VerticalLayout>(), rows);
    list->setHorizontalScrollPolicy(ScrollPolicy::Off);
    list->setDataProvider(_ranking->rankListCollection());
}

void ArenaRankListWin::addFooter() {
    constexpr double y = 571;
    _updated = put(*_content, make<CustomLabel>(CustomLabel::FONT20), rows.x, y + 12);
    const auto addButton = [this](const char* caption, double x, double width) {
        // Both buttons turn the same canvas on and off, so either one closes what the other
        // opened.
        const auto button = putButton(*_content, CustomButton::BLUE48, text(caption),
                                      {this, [this] { _rewards->setVisible(!_rewards->isVisible()); }});
        button->setWidth(width);
        button->setPosition(x, y);
    };
    addButton("benfujiang", 380, 240);
    addButton("kuafujiang", 630, 285);
    // Its right edge meets that of the panel, and being added last it lies over the rows.
    put(*_content, _rewards, rows.x + rows.width + 10 - _rewards->width(), rows.y - 42);
    _rewards->setVisible(false);
}

void ArenaRankListWin::onAddedToStage() {
    FullWindow::onAddedToStage();
    _opened = _ranking->rankListData();
    invalidate(Invalid::Data);
    // Meanwhile the room may have fetched another list than the one that is chosen here.
    if (_askedType == 0 || _ranking->shownType() != pickedType())
        ask(pickedType());
}

void ArenaRankListWin::ask(std::int32_t type) {
    // Noted before the event goes out, so that a failure reported during the dispatch is not
    // overwritten afterwards.
    _askedType = type;
    dispatchEventWith("rankListRequest", true, Value::dictionary({{"type", type}}));
}

void ArenaRankListWin::onTypePicked() {
    // Picking the type already asked for sends nothing, which also stops the picker's reset after
    // a failure from causing a new request.
    if (pickedType() != _askedType)
        ask(pickedType());
}

// If 1V1 is shown and the request for 2V2 fails, the asked type returns to 1V1 first and the
// picker then to index 0; the change this causes finds both equal and ends there.
void ArenaRankListWin::onRequestFailed() {
    // The choice goes back to what the rows tell.
    _askedType = _ranking->shownType();
    // Zero means that no list has been shown: the picker stays, and the next opening asks again.
    // The subtraction relies on the entries standing in the order of the types, beginning with
    // OneAgainstOne.
    if (_pickType && _askedType != 0)
        _pickType->setSelectedIndex(_askedType - ArenaRankModel::OneAgainstOne);
}

void ArenaRankListWin::draw() {
    if (!isInvalid(Invalid::Data))
        return;
    // Without a list at opening the three labels are hidden rather than filled with zeros.
    for (const Ref<CustomLabel>& label : {_ownRank, _ownPoints, _updated})
        label->setVisible(_opened != nullptr);
    if (!_opened)
        return;
    _ownRank->setText(text("wodepaiming") + ' ' + std::to_string(_opened->myRank));
    _ownPoints->setText(text("jifen") + "：" + std::to_string(_opened->myScore));
    _updated->setText(text("zuihoushijian") + std::to_string(_opened->updateTime));
}

}
