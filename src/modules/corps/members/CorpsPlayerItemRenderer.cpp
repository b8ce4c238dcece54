/*
 * Lays out one guild member as a row of text columns, in either of two tables. columnsOf holds one
 * static description per table: caption, place, width and a function that reads the text from a
 * record. The constructor, the captions and the rows all draw on it, so a change to a column moves
 * its caption and its cells together. initialize makes one label per column, commitData fills them
 * in the same order, and commitSelection colours them.
 */
#include "modules/corps/members/CorpsPlayerItemRenderer.h"

#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

// x counts from the row's left edge. textOf is a plain function pointer, so the lambdas given to
// it must capture nothing.
struct CorpsPlayerItemRenderer::Column {
    const char* captionKey;
    double x;
    double width;
    std::string (*textOf)(const CorpsMemberVO& member);
};

std::span<const CorpsPlayerItemRenderer::Column> CorpsPlayerItemRenderer::columnsOf(Style style) {
    const auto name = [](const CorpsMemberVO& member) { return member.nickname; };
    const auto level = [](const CorpsMemberVO& member) { return std::to_string(member.level); };
    const auto place = [](const CorpsMemberVO& member) { return member.place_name; };
    const auto contribution = [](const CorpsMemberVO& member) { return std::to_string(member.contribute); };
    const auto valor = [](const CorpsMemberVO& member) { return std::to_string(member.family_score); };
    // The tables are static because the returned spans point into them. Each column starts 4 or
    // more after the end of the one before: 4 + 176 = 180, and the next begins at 184.
    static const Column members[] = {{"corps_chengyuan", 4, 176, name},
                                     {"corps_dengji", 184, 50, level},
                                     {"corps_zhiwei", 238, 104, place},
                                     {"corps_leijigongxian", 346, 94, contribution},
                                     {"corps_zhangong", 444, 90, valor}};
    static const Column depot[] = {{"corps_zhiwei", 4, 90, place},
                                   {"corps_chengyuan", 98, 138, name},
                                   {"corps_leijigongxian", 240, 78, contribution}};
    return style == Style::Members ? std::span<const Column>(members) : std::span<const Column>(depot);
}

// The row ends 4 past its last column: 444 + 90 + 4 = 538 for Members, 240 + 78 + 4 = 322 for
// Depot.
CorpsPlayerItemRenderer::CorpsPlayerItemRenderer(Style style) : _style(style) {
    const Column& last = columnsOf(style).back();
    setSize(last.x + last.width + 4, 40);
}

void CorpsPlayerItemRenderer::putCaptions(Container& parent, Style style, double x, double y) {
    for (const Column& column : columnsOf(style))
        putLabel(parent, {18, 0xFF9900, {.align = TextAlign::Center}}, text(column.captionKey), x + column.x, y,
                 column.width);
}

void CorpsPlayerItemRenderer::initialize() {
    StripedItemRenderer::initialize();
    for (std::size_t i = 0; i < columnsOf(_style).size(); ++i) {
        _labels.push_back(make<CustomLabel>(CustomLabel::FONT18));
        addChild(_labels.back());
    }
}

void CorpsPlayerItemRenderer::commitData() {
    StripedItemRenderer::commitData();
    const auto member = data().as<CorpsMemberVO>();
    if (!member)
        return;
    const std::span<const Column> columns = columnsOf(_style);
    // Label i belongs to column i, which holds because _style is const. The text is set before
    // fitIn, which has to place the new text.
    for (std::size_t i = 0; i < columns.size(); ++i) {
        _labels[i]->setText(columns[i].textOf(*member));
        fitIn(*_labels[i], {columns[i].x, 0, columns[i].width, height()});
    }
}

void CorpsPlayerItemRenderer::commitSelection() {
    const auto member = data().as<CorpsMemberVO>();
    // Selection wins over the player's own colour. The member may be null here, and the row then
    // counts as somebody else's.
    const std::uint32_t color = isSelected() ? 0xFF0000 : member && member->isUser() ? 0x0099FF : 0xFFFFFF;
    for (const Ref<CustomLabel>& label : _labels)
        label->setTextFormat(18, color);
}

}
