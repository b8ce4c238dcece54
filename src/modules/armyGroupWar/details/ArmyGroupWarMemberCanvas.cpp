/*
 * Draws captions above a vertical list whose rows take their texts from the columns' `cellOf`
 * functions. initialize() rescales the column widths once, and captions and cells both use the
 * result, which keeps them aligned. The rows refer to the table's own `_columns` instead of
 * copying it, so the vector must not be changed or outlived while there are rows.
 */
#include "modules/armyGroupWar/details/ArmyGroupWarMemberCanvas.h"

#include "engine/lists/LinearLayout.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/text/TextCut.h"

namespace game {

namespace {

constexpr double captionHeight = 28;

}

ArmyGroupWarMemberCanvas::ArmyGroupWarMemberCanvas(std::vector<ArmyGroupWarColumn> columns,
                                                   const ArmyGroupWarTableLook& look)
    : _columns(std::move(columns)), _look(look) {}

void ArmyGroupWarMemberCanvas::initialize() {
    // The sum has to be complete before the next loop starts to overwrite the widths. Columns of
    // 100 and 50 in a table 300 wide become 200 and 100.
    double sum = 0;
    for (const ArmyGroupWarColumn& column : _columns)
        sum += column.width;
    double x = 0;
    for (ArmyGroupWarColumn& column : _columns) {
        column.width *= width() / sum;
        const Ref<CustomLabel> caption =
            putLabel(*this, {_look.captionSize, 0xFFFF00, {.bold = true}}, text(column.captionKey), 0, 0);
        fitIn(*caption, {x, 0, column.width, captionHeight});
        x += column.width;
    }
    _lstMember->setLayout(make<VerticalLayout>(2));
    _lstMember->setCellFactory([this] { return make<ArmyGroupWarMemberItemRenderer>(_columns, width(), _look); });
    put(*this, _lstMember, 0, captionHeight)->setSize(width(), height() - captionHeight);
}

ArmyGroupWarMemberItemRenderer::ArmyGroupWarMemberItemRenderer(const std::vector<ArmyGroupWarColumn>& columns,
                                                               double width, const ArmyGroupWarTableLook& look)
    : _columns(columns), _textSize(look.textSize), _isStriped(look.isStriped) {
    setSize(width, look.rowHeight);
}

void ArmyGroupWarMemberItemRenderer::initialize() {
    StripedItemRenderer::initialize();
    // One label for each column, in the same order; commitData() pairs them by index.
    for (std::size_t i = 0; i < _columns.size(); ++i)
        _labels.push_back(putLabel(*this, {16}, {}, 0, 0, 1));
}

void ArmyGroupWarMemberItemRenderer::commitData() {
    StripedItemRenderer::commitData();
    if (data().isNull())
        return;
    double x = 0;
    for (std::size_t i = 0; i < _columns.size(); ++i) {
        const ArmyGroupWarColumn::Cell cell = _columns[i].cellOf(data());
        CustomLabel& label = *_labels[i];
        // The format is set with every record, since the colour belongs to the cell and the same
        // row can receive another record.
        label.setTextFormat(_textSize, cell.color, {.bold = true, .align = TextAlign::Center});
        // Four less than the column and shifted by two below, which leaves a gap of two on either
        // side. The height is read after the text has been fitted.
        label.setWidth(_columns[i].width - 4);
        setTextWithin(label, cell.text, 1);
        label.setPosition(x + 2, centered(height(), label.height()));
        x += _columns[i].width;
    }
}

}
