/*
 * Creates the tabs' models together with their owner and holds each in a constant reference, so
 * none is swapped for another later.
 */
#pragma once

#include "modules/alchemy/akReduction/AkReductionModel.h"
#include "modules/alchemy/assignSmelting/AssignSmeltingModel.h"
#include "modules/alchemy/awaken/AwakenModel.h"
#include "modules/alchemy/evolution/EvolutionModel.h"
#include "modules/alchemy/smelting/SmeltingModel.h"

namespace game {

/// The models of the tabs, which live as long as the module.
class AlchemyModel : public Model {
public:
    void initialize() override;

    const Ref<DecomposeModel> decomposeModel = make<DecomposeModel>();
    // Takes the decompose model in its constructor, so that member must stay declared above this
    // one: members are built in order of declaration.
    const Ref<EvolutionModel> evolutionModel = make<EvolutionModel>(decomposeModel);
    const Ref<AwakenModel> awakenModel = make<AwakenModel>();
    const Ref<AkReductionModel> akReductionModel = make<AkReductionModel>();
    const Ref<SmeltingModel> smeltingModel = make<SmeltingModel>();
    const Ref<AssignSmeltingModel> assignSmeltingModel = make<AssignSmeltingModel>();
};

}
