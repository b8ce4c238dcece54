#pragma once

#include "engine/lists/List.h"
#include "modules/activities/ActivityPage.h"

namespace game {

/// The notices, a page each.
class ActMiscellaneousView : public ActivityPage {
public:
    /// A list of `ActMiscellaneousData`.
    void setSelectedData(const Value& notices) override;

protected:
    void initialize() override;

private:
    const Ref<List> _notices = make<List>();
};

}
