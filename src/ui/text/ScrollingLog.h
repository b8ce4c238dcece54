#pragma once

#include "core/Engine.h"
#include "engine/lists/ScrollText.h"

#include <deque>

namespace game {

/// The server's log, whose lines come in one by one, a second each, the newest on top. Each reply brings the whole log
/// anew, newest first; what has been shown already is not shown again. The lines may carry colour tags.
class ScrollingLog : public ScrollText {
public:
    struct Rules {
        /// How many lines stand there at once.
        std::size_t atOnce = 0;
        /// How many are kept. Older ones make room.
        std::size_t kept = 10;
        /// A log of at least so many lines loses old ones at the server: it goes on after the newest line shown.
        std::size_t fullLog = 10;
        int lineBreaks = 1;
    };
    explicit ScrollingLog(const Rules& rules);

    void setLines(std::vector<std::string> newestFirst);
    /// Lines that are still to come wait for the next reply.
    void stop() { _timer->stop(); }
    void dispose() override;

private:
    /// How many lines of the log have been shown; 0 for one that has begun anew.
    std::size_t countShown() const;
    void tick();
    void showNext();
    void write();

    const Rules _rules;
    /// Oldest first.
    std::vector<std::string> _log;
    std::size_t _next = 0;
    std::deque<std::string> _shown;
    const Ref<Timer> _timer = make<Timer>(Callback<>(this, &ScrollingLog::tick), 1000);
};

}
