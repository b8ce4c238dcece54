#pragma once

#include <optional>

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
    /// Why no service is asked how things stand.
    enum class Unasked {
        ChangesNothing,
        /// Who asks for it once more comes to no harm.
        SafeToRepeat,
        /// Money, cards and the beginning of a fight are told by themselves.
        ComesAsNews,
        /// Whoever listens to `ServerModel::REQUEST_FAILED` asks, because a refusal, too, makes the screen old, or
        /// another model knows.
        ListenerAsks,
        /// No screen, and no message, tells what was changed.
        ToldNowhere
    };
    /// A service of the same model, or why there is none.
    struct State {
        constexpr State(const char* service) : service(service) {}
        constexpr State(Unasked) {}
        const char* service = nullptr;
    };

    Success success = Success::One;
    Refusal refusal = Refusal::Shown;
    Waiting waiting = Waiting::Shown;
    /// While a request is open, further ones are dropped. If no answer comes over a line that still stands, this tells
    /// how things stand: the service is asked for the same as last time.
    std::optional<State> once;
    /// The same for things that are marked at the tap, one of many: only the same request is dropped.
    std::optional<State> onceEach;
};

}
