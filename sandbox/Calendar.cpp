/*
 * Answers questions about local time for the sandbox: dates as numbers, whether a day or week has
 * turned, and when a given hour comes next. The questions about turns also write to the State, so
 * asking twice gives a different answer the second time. Calendar steps go through momentOf, which
 * lets mktime put overflowing days right.
 */
#include "sandbox/Calendar.h"

#include <algorithm>
#include <ctime>
#include <iomanip>
#include <sstream>

namespace sandbox {

namespace {

/// Also turns a day 0 or 32 into a date. Whether it lies in summer time is the system's to know.
std::time_t momentOf(std::tm& date) {
    date.tm_isdst = -1;
    return std::mktime(&date);
}

}

int now() {
    return static_cast<int>(std::time(nullptr));
}

int secondsUntil(int moment, int longest) {
    const int left = moment - now();
    return left > longest ? 0 : std::max(0, left);
}

int today(int begin) {
    const std::time_t time = std::time(nullptr);
    std::tm date = *std::localtime(&time);
    // At 2 o'clock on 1 March with begin 5, the day becomes 0 and momentOf makes it the last of
    // February.
    if (date.tm_hour < begin) {
        --date.tm_mday;
        momentOf(date);
    }
    return (date.tm_year + 1900) * 10000 + (date.tm_mon + 1) * 100 + date.tm_mday;
}

bool isNewDay(State& state, std::string_view place, int begin) {
    if (state.number(place) == today(begin))
        return false;
    state.set(place, today(begin));
    return true;
}

bool isNextDay(State& state, std::string_view place) {
    const bool isFirst = state.number(place) == 0;
    return isNewDay(state, place) && !isFirst;
}

bool isNextWeek(State& state, std::string_view place, int begin) {
    constexpr int monday = 1;
    // The next Monday is at most a week away, plus an hour when summer time ends. A stored end
    // beyond eight days therefore counts as over.
    constexpr int longest = 8 * 24 * 60 * 60;
    const int end = state.number(place);
    if (secondsUntil(end, longest) > 0)
        return false;
    state.set(place, next(begin, monday));
    return end != 0;
}

int next(int hour, int weekday, int monthday) {
    const std::time_t time = std::time(nullptr);
    std::tm date = *std::localtime(&time);
    date.tm_min = date.tm_sec = 0;
    const auto isRight = [&] {
        return momentOf(date) > time && (weekday < 0 || date.tm_wday == weekday) &&
               (monthday < 0 || date.tm_mday == monthday);
    };
    // Tries day after day until the moment is ahead and the wanted days match. The hour is set
    // anew each time, since momentOf may have shifted it where clocks change.
    for (date.tm_hour = hour; !isRight(); date.tm_hour = hour)
        ++date.tm_mday;
    return static_cast<int>(momentOf(date));
}

int sunday() {
    constexpr int monday = 1;
    constexpr int halfADay = 12 * 60 * 60;
    // On a Monday, midnight has passed already, so next gives the Monday after and the result
    // stays in this week.
    return next(0, monday) - halfADay;
}

std::string textOf(int moment, const char* format) {
    const std::time_t time = moment;
    std::ostringstream text;
    text << std::put_time(std::localtime(&time), format);
    return text.str();
}

}
