#pragma once

#include "core/Engine.h"

namespace game {

/// The value with passwords, tickets, receipts and session keys blotted out, for log lines and dumps.
Value withoutSecrets(const Value& value);

}
