#pragma once

#include <string>

namespace game {

/// The links of tasks to the screens where they are done.
class TaskGoto {
public:
    /// The link is a feature, and after "|" what to show there: "map|160002". An unknown one leads nowhere.
    static void go(const std::string& link);
};

}
