#include "engine/lists/DefaultListCell.h"

#include "engine/base/Record.h"

namespace engine {

namespace {

/// A kind of its own, so that the theme's look for plain buttons does not cover its look for rows.
class RowFace : public Button {};

}

DefaultListCell::DefaultListCell() : _face(make<RowFace>()) {
    // The face has to hear touches to look pressed.
    setQuickHitArea(false);
    _face->setAlign(TextAlign::Left);
    addChild(_face);
}

void DefaultListCell::setLabelField(std::string field) {
    if (_labelField == field)
        return;
    _labelField = std::move(field);
    invalidate(Invalid::Data);
}

void DefaultListCell::setLabelFunction(std::function<std::string(const Value& item)> label) {
    _label = std::move(label);
    invalidate(Invalid::Data);
}

void DefaultListCell::setEnabled(bool enabled) {
    ListCell::setEnabled(enabled);
    _face->setEnabled(enabled);
}

std::string DefaultListCell::textOf(const Value& item, const std::string& field) {
    if (const Ref<Record> record = item.as<Record>())
        return record->get(field).toText();
    return item.asDictionary() ? item[field].toText() : item.toText();
}

void DefaultListCell::commitData() {
    _face->setLabel(_label && !data().isNull() ? _label(data()) : textOf(data(), _labelField));
}

void DefaultListCell::draw() {
    ListCell::draw();
    _face->setWidth(explicitWidth());
    _face->setHeight(explicitHeight());
    _face->validate();
    setMeasuredSize(_face->width(), _face->height());
}

}
