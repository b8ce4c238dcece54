#include "data/ActionResult.h"

namespace game {

Ref<ActionResult> ActionResult::headOf(const Value& reply) {
    // The server spells the head in three ways; other replies are the head themselves.
    for (const char* name : {"actionResult", "actionresult", "actiontresult"})
        if (!reply[name].isNull())
            return toRecord<ActionResult>(reply[name]);
    const Ref<ActionResult> whole = toRecord<ActionResult>(reply);
    return whole ? whole : make<ActionResult>();
}

}
