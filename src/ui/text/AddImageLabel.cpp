/*
 * Cuts a marked text into pieces and turns each into a picture, a row break or wrapped runs of
 * text. The pieces become children and are also recorded row by row, because placing them needs
 * the height of the whole row and alignment needs its right end. A new text only sets a flag; the
 * next draw builds the rows, places them and then measures the label.
 */
#include "ui/text/AddImageLabel.h"

#include "core/ResourceManager.h"
#include "data/DataManager.h"
#include "engine/controls/ImageLoader.h"
#include "ui/controls/CustomLabel.h"
#include "ui/text/TextCut.h"

#include <limits>

namespace game {

namespace {

/// As good as endless for a text that is not wrapped.
constexpr double unwrappedRowWidth = 2048;

}

AddImageLabel::AddImageLabel(const std::string& style, bool isCardText)
    : _isOverlapping(style == IMAGE_OVERLAP_AND_TEXT_HORIZONTAL || style == IMAGE_OVERLAP_AND_TEXT_CENTER),
      _isCentered(style == IMAGE_TILED_AND_TEXT_CENTER || style == IMAGE_OVERLAP_AND_TEXT_CENTER),
      _isCardText(isCardText) {}

void AddImageLabel::setText(std::string text) {
    if (_text == text)
        return;
    _text = std::move(text);
    _isTextChanged = true;
    invalidate(Invalid::Data);
}

void AddImageLabel::setWidth(double width) {
    // Not-a-number stands for a width that is not set, so commitText then wraps at
    // unwrappedRowWidth and placeRows skips the alignment.
    Control::setWidth(width == 0 ? std::numeric_limits<double>::quiet_NaN() : width);
}

void AddImageLabel::draw() {
    // The flag is cleared as it is read, so a draw for another reason keeps the children and only
    // measures again.
    if (std::exchange(_isTextChanged, false))
        commitText();
    measure();
}

void AddImageLabel::commitText() {
    // The rows hold references to the children, so both are emptied together. An empty text ends
    // here and leaves a label without children.
    removeChildren(true);
    _rowArr.clear();
    if (_text.empty())
        return;
    const double rowWidth = hasExplicitWidth() ? width() : unwrappedRowWidth;
    for (const std::string& piece : splitAtMarks(_text)) {
        // Pictures are looked up first, so one named "br" would win over the row break. A piece
        // that is neither goes on as text.
        if (const Ref<Control> icon = createIcon(piece))
            add({icon, true}, rowWidth);
        else if (piece == "br")
            breakRow();
        else
            addText(piece, rowWidth);
    }
    placeRows();
}

void AddImageLabel::addText(const std::string& text, double rowWidth) {
    // The first row gets only what the current one has left, later rows the full width. With a row
    // width of 200 and 60 used, that is 140 and then 200.
    const std::vector<std::string> rows = wrapMarkup(text, _textFormat, rowWidth - usedWidth(), rowWidth);
    for (const std::string& row : rows) {
        if (&row != &rows.front())
            breakRow();
        // An empty row adds no run, and breakRow opens no second empty row, so blank lines take up
        // no height.
        if (!row.empty())
            add({createRun(row), false}, rowWidth);
    }
}

void AddImageLabel::add(Element element, double rowWidth) {
    addChild(element.object);
    // The width is needed at once, here and in usedWidth, so the object is laid out before it is
    // placed.
    element.object->validate();
    if (_rowArr.empty())
        _rowArr.emplace_back();
    // A picture that will lie on the one before it needs no room of its own and therefore never
    // starts a row.
    const bool isOnTop = _isOverlapping && !_rowArr.back().empty() && _rowArr.back().back().isIcon;
    // Texts come cut to what their row has room for.
    if (element.isIcon && !isOnTop && usedWidth() + element.object->width() >= rowWidth)
        breakRow();
    _rowArr.back().push_back(std::move(element));
}

double AddImageLabel::usedWidth() const {
    double used = 0;
    if (!_rowArr.empty())
        for (const Element& element : _rowArr.back())
            used += element.object->width();
    return used;
}

// Does nothing while the last row is empty or there is none, so breaks that follow each other
// count as one.
void AddImageLabel::breakRow() {
    if (!_rowArr.empty() && !_rowArr.back().empty())
        _rowArr.emplace_back();
}

Ref<Control> AddImageLabel::createIcon(const std::string& type) const {
    ResourceManager& assets = ResourceManager::instance();
    Ref<Texture> texture;
    // A null result tells commitText that the piece is no picture.
    if (_isCardText) {
        texture = assets.findTexture(type, "cardParts");
        if (!texture)
            return nullptr;
    } else {
        // Every piece of text is looked up, so one that is no icon is nothing to log.
        const auto icon = DataManager::tables.addImageLabelMap.find(type);
        if (!icon)
            return nullptr;
        texture = assets.getTexture(icon->res);
    }
    return make<ImageLoader>(texture);
}

Ref<Control> AddImageLabel::createRun(const std::string& text) const {
    auto run = make<CustomLabel>();
    run->setMarkup(true);
    // Must be the format that addText wrapped with, or the run's width would not match the room
    // reckoned for it.
    run->setFormat(_textFormat);
    run->setText(text);
    return run;
}

bool AddImageLabel::overlaps(const Row& row, std::size_t index) const {
    return _isOverlapping && index > 0 && row[index].isIcon && row[index - 1].isIcon;
}

// Works from the left first and shifts whole rows afterwards. Each row is as high as its tallest
// element, cut to a whole number.
void AddImageLabel::placeRows() {
    double top = 0;
    for (const Row& row : _rowArr) {
        int height = 0;
        for (const Element& element : row)
            height = std::max(height, static_cast<int>(element.object->height()));
        double x = 0;
        for (std::size_t i = 0; i < row.size(); ++i) {
            DisplayObject& object = *row[i].object;
            // In a row 30 high, an element 20 high is put 5 below the row's top when centred,
            // otherwise 10.
            const double free = height - object.height();
            object.setY(top + (_isCentered ? free / 2 : free));
            // Replaces the height set above: the picture is centred on the one below it. One 30
            // wide on one 40 wide at 100 stands at 105.
            if (overlaps(row, i)) {
                const DisplayObject& below = *row[i - 1].object;
                object.setPosition(below.x() + (below.width() - object.width()) / 2,
                                   below.y() + (below.height() - object.height()) / 2);
            } else {
                object.setX(x);
            }
            x = object.x() + object.width();
        }
        top += height;
    }
    const TextAlign align = _textFormat ? _textFormat->align.value_or(TextAlign::Left) : TextAlign::Left;
    // Without a set width there is no free room to share out.
    if (!hasExplicitWidth() || align == TextAlign::Left)
        return;
    for (const Row& row : _rowArr)
        shiftRow(row, align == TextAlign::Center ? 0.5 : 1);
}

void AddImageLabel::shiftRow(const Row& row, double share) const {
    if (row.empty())
        return;
    const DisplayObject& last = *row.back().object;
    // The free room is what lies right of the last element. In a width of 200, a row that ends at
    // 145 moves by 27 for the centre and by 55 for the right; whole numbers keep the elements off
    // fractions of a pixel.
    const double shift = std::trunc((width() - last.x() - last.width()) * share);
    for (const Element& element : row)
        element.object->setX(element.object->x() + shift);
}

void AddImageLabel::measure() {
    double right = 0;
    double bottom = 0;
    for (const auto& child : children()) {
        if (auto* control = dynamic_cast<Control*>(child.get()))
            control->validate();
        right = child->x() + child->width();
        bottom = std::max(bottom, child->y() + child->height());
    }
    // Owners place the label anew after each validation, whether its size has changed or not.
    if (!setMeasuredSize(right, bottom))
        dispatchEventWith("resize");
}

}
