#pragma once

#include "sandbox/World.h"

namespace sandbox {

/// Whether anybody goes by this name.
bool isPlayer(World& world, const std::string& name);
/// The name of one of those who are about, each in turn; empty when all are away.
std::string somebodysName(World& world);

/// Called every few seconds: now and then somebody says something, and whoever was spoken to answers.
void letPeopleTalk(World& world);

/// Tells something in the chat's channel for news.
void spreadNews(World& world, const std::string& text);

}
