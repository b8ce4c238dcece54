#include "ui/controls/PromptInput.h"

#include "core/ResourceManager.h"

namespace game {

namespace {

constexpr std::uint32_t promptColor = 0x8A8A9A;
constexpr std::uint32_t typedColor = 0xFFFFFF;

}

PromptInput::PromptInput(std::string promptKey, bool isPassword) : _promptKey(std::move(promptKey)) {
    setName(_promptKey);
    setPassword(isPassword);
}

bool PromptInput::isFilled() const {
    return !text().empty() && text() != game::text(_promptKey);
}

void PromptInput::initialize() {
    TextInput::initialize();
    setFormat(textFormat(24, typedColor));
    setPromptFormat(textFormat(24, promptColor));
    setPrompt(game::text(_promptKey));
}

}
