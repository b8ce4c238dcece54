#pragma once

#include "engine/lists/List.h"
#include "modules/activities/ActivityPage.h"
#include "modules/activities/PeriodLabel.h"
#include "modules/loveLetter/LoveLetterRecords.h"
#include "ui/text/AddImageLabel.h"

namespace game {

/// What letters can hold, what they take, and a button for one and for five of them.
///
/// Event: "giveLoveLetterGirlRequest" with {num}.
class LoveLetterView : public ActivityPage {
public:
    void setSelectedData(const Value& event) override;
    void setData(const Ref<LoveLetterInfo>& letters);

protected:
    void initialize() override;
    void draw() override;

private:
    void addPrizes();
    void addLetterBox();
    void addButtons();
    void open(std::int32_t count);

    Ref<LoveLetterInfo> _letters;
    const Ref<PeriodLabel> _period = make<PeriodLabel>(PeriodLabel::Caption::Words, 0x446EEA);
    Ref<List> _prizes;
    Ref<AddImageLabel> _lblPrice;
    Ref<CustomLabel> _lblLetters;
};

}
