#pragma once

#include "engine/lists/List.h"
#include "modules/arena/rewards/ArenaRewardModel.h"
#include "ui/controls/CustomLabel.h"

namespace game {

/// What the player's points earn for the day, the week and the month, beside what a few more would. No screen shows it
/// yet, only its test does; it waits for the model's "GET_RANK_AWARD".
class ArenaPersonalGoals : public Control {
public:
    explicit ArenaPersonalGoals(Ref<ArenaRewardModel> model);

protected:
    void initialize() override;

private:
    struct Row {
        Ref<List> awards;
        /// Seen where the player is close to more.
        Ref<Container> light;
    };
    struct Column {
        Ref<Container> all;
        Ref<CustomLabel> heading;
        std::array<Row, 3> rows;
    };
    Column addColumn(double x);
    void showGoals(const Ref<ArenaGoalsVO>& goals);
    void showNothing();

    const Ref<ArenaRewardModel> _model;
    Column _now;
    Column _next;
    /// Instead of the next rewards, for who has the best.
    Ref<CustomLabel> _best;
};

}
