#pragma once

#include "engine/lists/List.h"
#include "modules/pet/PetRecords.h"
#include "ui/windows/Popup.h"

namespace game {

/// Lets the player compare what the pet knows with what it might know instead.
///
/// Events: "replace", "cancel", or "again" for still other skills.
class PetSkillReplaceWin : public Popup {
public:
    PetSkillReplaceWin();
    void setData(const std::vector<Ref<PetSkillData>>& before, const std::vector<Ref<PetSkillData>>& after);

protected:
    void initialize() override;

private:
    void createRow(const Ref<List>& skills, const char* caption, double y);
    void addChoice(const char* style, const char* label, const char* event, double center);

    const Ref<List> _before = make<List>();
    const Ref<List> _after = make<List>();
};

}
