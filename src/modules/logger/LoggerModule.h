#pragma once

#include "core/Module.h"
#include "modules/logger/LoggerView.h"

namespace game {

/// The developers' window onto the line to the server.
class LoggerModule : public ModuleOf<void, LoggerView> {
public:
    static constexpr const char* NAME = "Logger";
};

}
