#pragma once

namespace game {

/// How a model's service asks, and what the player hears of its replies. What is not said is the first of each list.
struct ServiceRules {
    /// What tells that the server agreed.
    enum class Success {
        /// The head says 1.
        One,
        /// The head says anything but 0.
        AnyResult,
        /// There is no head: any value will do.
        AnyValue
    };
    enum class Refusal {
        Shown,
        Logged,
        /// As `ServerModel::explainFight` does: for requests that begin a fight.
        OfFight
    };
    enum class Waiting { Shown, Hidden };

    Success success = Success::One;
    Refusal refusal = Refusal::Shown;
    Waiting waiting = Waiting::Shown;
    /// While a request is open, further ones are dropped. If no answer comes over a line that still stands, the service
    /// named here is asked, for the same as last time.
    const char* once = nullptr;
    /// The same for things that are marked at the tap, one of many: only the same request is dropped.
    const char* onceEach = nullptr;
};

}
