#pragma once

#include "ui/text/AddImageLabel.h"
#include "ui/windows/Popup.h"

namespace game {

/// Asks whether all battles of a mastered force are to be settled at once.
///
/// Event: "raidsRequest".
class RaidsPopup : public Popup {
public:
    RaidsPopup();
    void setGold(std::int32_t price);

protected:
    void initialize() override;
    void draw() override;

private:
    std::int32_t _price = 0;
    Ref<AddImageLabel> _question;
};

}
