#pragma once

#include <functional>
#include <string_view>

namespace engine {

/// Writes one line to the developers' console. Players never see it; secrets never go into it.
void log(std::string_view line);

/// Sends the lines somewhere else, such as a test's list; null goes back to the console.
void setLogSink(std::function<void(std::string_view)> sink);

/// Runs something that must not stop the program: an exception is logged and given to the error handler.
void guarded(const std::function<void()>& action);
/// The same for something that the program can do without, such as what one touch or one message leads to: the error
/// handler is not told. False when there was an exception.
bool attempt(const std::function<void()>& action);
void setErrorHandler(std::function<void(std::string_view message)> handler);

}
