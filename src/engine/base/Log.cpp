/*
 * Sends log lines to a replaceable sink and contains exceptions at the edges of the program.
 * guarded() and attempt() both catch everything the action throws and log it; only guarded() goes
 * on through report() to the error handler.
 */
#include "engine/base/Log.h"

#include <cstdio>
#include <exception>
#include <string>

namespace engine {

namespace {

std::function<void(std::string_view)> logSink;
std::function<void(std::string_view)> errorHandler;

void report(const std::string& message) {
    log("Uncaught error: " + message);
    // The handler shows something to the player, which can fail in the same way.
    static bool isReporting = false;
    // If the handler itself runs something guarded that fails, that second error is logged but
    // does not call the handler again.
    if (!errorHandler || isReporting)
        return;
    isReporting = true;
    try {
        errorHandler(message);
    } catch (const std::exception& error) {
        log(std::string("The error handler failed: ") + error.what());
    }
    isReporting = false;
}

}

void log(std::string_view line) {
    if (logSink)
        return logSink(line);
    // The length is passed along because a string_view need not end in a zero.
    std::fprintf(stderr, "%.*s\n", static_cast<int>(line.size()), line.data());
}

void setLogSink(std::function<void(std::string_view)> sink) {
    logSink = std::move(sink);
}

void setErrorHandler(std::function<void(std::string_view message)> handler) {
    errorHandler = std::move(handler);
}

bool attempt(const std::function<void()>& action) {
    try {
        action();
        return true;
    } catch (const std::exception& error) {
        log(std::string("Given up: ") + error.what());
    } catch (...) {
        log("Given up: unknown exception");
    }
    return false;
}

void guarded(const std::function<void()>& action) {
    try {
        action();
    } catch (const std::exception& error) {
        report(error.what());
    } catch (...) {
        report("unknown exception");
    }
}

}
