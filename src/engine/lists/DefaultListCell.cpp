#include "engine/lists/DefaultListCell.h"

#include "engine/base/Record.h"

namespace engine {

DefaultListCell::DefaultListCell() : _face(make<Button>()) {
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

void DefaultListCell::commitData() {
    if (_label)
        return _face->setLabel(data().isNull() ? std::string() : _label(data()));
    if (const Ref<Record> record = data().as<Record>())
        return _face->setLabel(record->get(_labelField).toText());
    _face->setLabel(data().asDictionary() ? data()[_labelField].toText() : data().toText());
}

void DefaultListCell::draw() {
    ListCell::draw();
    _face->setWidth(explicitWidth());
    _face->setHeight(explicitHeight());
    _face->validate();
    setMeasuredSize(_face->width(), _face->height());
}

}
