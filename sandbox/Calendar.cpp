#include "sandbox/Calendar.h"

#include <ctime>

namespace sandbox {

int now() {
    return static_cast<int>(std::time(nullptr));
}

int today() {
    const std::time_t time = std::time(nullptr);
    const std::tm date = *std::localtime(&time);
    return (date.tm_year + 1900) * 10000 + (date.tm_mon + 1) * 100 + date.tm_mday;
}

bool isNewDay(State& state, std::string_view place) {
    if (state.number(place) == today())
        return false;
    state.set(place, today());
    return true;
}

int next(int hour, int weekday, int monthday) {
    const std::time_t time = std::time(nullptr);
    std::tm date = *std::localtime(&time);
    date.tm_min = date.tm_sec = 0;
    const auto isRight = [&] {
        return std::mktime(&date) > time && (weekday < 0 || date.tm_wday == weekday) &&
               (monthday < 0 || date.tm_mday == monthday);
    };
    for (date.tm_hour = hour; !isRight(); date.tm_hour = hour)
        ++date.tm_mday;
    return static_cast<int>(std::mktime(&date));
}

}
