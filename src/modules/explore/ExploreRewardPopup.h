/*
 * Declares a popup whose collection exists from construction on, so setData may run before
 * initialize has built the list.
 */
#pragma once

#include "engine/lists/List.h"

namespace game {

/// What several hunts have brought.
class ExploreRewardPopup : public Control {
public:
    ExploreRewardPopup();
    /// `BaseAwardData`.
    void setData(std::vector<Value> found) { _found->setItems(std::move(found)); }

protected:
    void initialize() override;

private:
    const Ref<Collection> _found = make<Collection>();
};

}
