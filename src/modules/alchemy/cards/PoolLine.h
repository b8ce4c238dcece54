#pragma once

#include "core/ResourceManager.h"
#include "core/Translators.h"

namespace game {

/// "Current EXP: 1200", for a label with markup.
inline std::string poolLine(int pool) {
    return text("smelt_dangqianjignyan") + HtmlTranslator::toFormat(std::to_string(pool), 0x63B8FF);
}

}
