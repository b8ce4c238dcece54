#pragma once

#include "engine/controls/CheckBox.h"
#include "ui/controls/CustomLabel.h"
#include "ui/windows/Panel.h"

namespace game {

/// How likely it is that the smith succeeds, in percent: by what lies on the bench, by what is paid besides, and in
/// all.
class SmithyRatePanel : public Panel {
public:
    SmithyRatePanel();
    void setRates(double base, double bonus);
    /// Shows 0% everywhere.
    void clear();

protected:
    void initialize() override;

private:
    void show(const std::array<std::string, 3>& texts);

    std::array<Ref<CustomLabel>, 3> _values;
};

/// Something that the player may buy along with the smith's work.
///
/// Event: "change" when it is switched on or off, also by code.
class SmithyPaidOption : public Control {
public:
    explicit SmithyPaidOption(const std::string& label);

    bool isSelected() const { return _box->isSelected(); }
    /// False when it was off already. Otherwise "change" has been told before this returns.
    bool switchOff();
    void setPrice(std::int32_t garnets);
    void setEnabled(bool enabled) override;

protected:
    void initialize() override;

private:
    const Ref<CheckBox> _box;
    const Ref<CustomLabel> _price = make<CustomLabel>(CustomLabel::FONT24);
};

}
