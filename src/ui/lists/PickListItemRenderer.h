#pragma once

#include "core/Engine.h"
#include "engine/lists/DefaultListCell.h"

namespace game {

/// A row of the picker lists that choose a card quality: its text has the colour of the entry's `quality`.
class PickListItemRenderer : public DefaultListCell {
protected:
    void commitData() override;
};

}
