#pragma once

#include "sandbox/World.h"

#include <vector>

namespace sandbox {

/// What stands at a path of the web services. A "*" stands for any text, slashes included; the first match answers.
struct WebService {
    const char* path;
    WebReply (*handler)(World& world, const WebRequest& request);
};

extern const std::vector<WebService> accountServices;
extern const std::vector<WebService> storeServices;
extern const std::vector<WebService> resourceServices;
extern const std::vector<WebService> pages;

inline std::vector<WebService> webServices() {
    std::vector<WebService> all;
    for (const auto* group : {&accountServices, &storeServices, &resourceServices, &pages})
        all.insert(all.end(), group->begin(), group->end());
    return all;
}

}
