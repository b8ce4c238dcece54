/*
 * Extends the material card box by a title strip, fixing the total height in the constructor and
 * keeping the title until initialize() makes its label.
 */
#pragma once

#include "modules/alchemy/cards/EvolutionMaterialItemRenderer.h"

namespace game {

/// A card box with a title above it.
class EvolutionItemRenderer : public EvolutionMaterialItemRenderer {
public:
    static constexpr double titleHeight = 30;

    explicit EvolutionItemRenderer(std::string title) : _title(std::move(title)) {
        setSize(slotWidth, titleHeight + BaseCardItemRenderer::faceHeight);
    }

protected:
    void initialize() override;

private:
    const std::string _title;
};

}
