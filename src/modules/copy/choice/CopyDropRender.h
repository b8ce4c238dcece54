#pragma once

#include "engine/lists/Collection.h"
#include "ui/rewards/BaseAwardItemRenderer.h"

namespace game {

/// One thing that a dungeon gives, as its table has it: "845|c" is a card, "i" stands for an item, "S" for silver,
/// "G" for garnets and "img" for a picture. Without it the card stays turned over.
class CopyDropItemRender : public BaseAwardItemRenderer {
protected:
    void commitData() override;
};

/// The four things that a dungeon gives.
class CopyDropRender : public Control {
public:
    static constexpr double WIDTH = 433;
    static constexpr double HEIGHT = 210;

    /// Null keeps them secret.
    void setItemData(const Ref<Dictionary>& rewards);

protected:
    void initialize() override;

private:
    const Ref<Collection> _rewards = make<Collection>();
};

}
