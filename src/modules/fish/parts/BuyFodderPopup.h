#pragma once

#include "ui/text/AddImageLabel.h"
#include "ui/windows/Popup.h"

namespace game {

/// Asks whether garnets are to be spent on feed, for one fish or for all.
///
/// Events, bubbling: "FishSpeedUpRequest" with {pid}, or "OneRipeRequest".
class BuyFodderPopup : public Popup {
public:
    BuyFodderPopup();
    void offer(std::int32_t pid, std::int32_t price);
    void offerAll(std::int32_t price);

protected:
    void initialize() override;

private:
    void setDescription(const char* key, std::int32_t price);
    void buy();

    /// 0 for all.
    std::int32_t _pid = 0;
    Ref<AddImageLabel> _description;
};

}
