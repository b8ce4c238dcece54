#pragma once

#include "engine/formats/Json.h"
#include "sandbox/Home.h"
#include "sandbox/World.h"
#include "support/PrintedTypes.h"

#include <gtest/gtest.h>

/// The sample world without its servers: messages are answered at once.
struct AskedWorld : testing::Test {
    engine::Value ask(sandbox::MessageType type, const std::string& request = "{}") {
        const engine::Value reply = world.answer(type, engine::json::parse(request));
        pushes = world.takePushes();
        return reply;
    }

    sandbox::World world{{.application = sandbox::home().parent_path()}};
    /// What came with the last reply.
    std::vector<sandbox::Message> pushes;
};
