#pragma once

#include <filesystem>

/// The application directory that the build has filled: pictures, data, texts, sounds and fonts.
std::filesystem::path builtApplication();
