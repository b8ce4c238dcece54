#include "ui/controls/PromptInput.h"

#include "core/ResourceManager.h"

namespace game {

namespace {

constexpr std::uint32_t promptColor = 0x4F4F4F;
constexpr std::uint32_t typedColor = 0xFFFFFF;
/// The dark name is read on it, and so is a light cursor.
constexpr std::uint32_t emptyColor = 0xB0AAC4;
constexpr double rim = 4;

}

PromptInput::PromptInput(std::string promptKey, bool isPassword)
    : _promptKey(std::move(promptKey)), _emptyGround(make<Quad>(1, 1, emptyColor)) {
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
    _emptyGround->setPosition(rim, rim);
    addChildAt(_emptyGround, 0);
}

void PromptInput::draw() {
    TextInput::draw();
    _emptyGround->setVisible(text().empty());
    _emptyGround->setSize(width() - 2 * rim, height() - 2 * rim);
}

}
