/*
 * Shows a field's translated name as its prompt, over a lighter ground inside the rim. That ground
 * is visible while the field is empty or holds a suggestion, so dark letters stay readable.
 */
#include "ui/controls/PromptInput.h"

#include "core/ResourceManager.h"

namespace game {

namespace {

constexpr std::uint32_t typedColor = 0xFFFFFF;
/// The dark name is read on it, and so is a light cursor.
constexpr std::uint32_t groundColor = 0xB0AAC4;
constexpr double rim = 4;

}

PromptInput::PromptInput(std::string promptKey, bool isPassword)
    : _promptKey(std::move(promptKey)), _promptGround(make<Quad>(1, 1, groundColor)) {
    setName(_promptKey);
    setPassword(isPassword);
}

bool PromptInput::isFilled() const {
    // Compares with the translated name, not with the key.
    return !text().empty() && text() != game::text(_promptKey);
}

void PromptInput::setSuggestion(bool isSuggestion) {
    if (_isSuggestion == isSuggestion)
        return;
    _isSuggestion = isSuggestion;
    // Changes a copy, since the current format may be shared with other texts. Call this after
    // `initialize`, which sets the format anew.
    const auto changed = make<TextFormat>(*format());
    changed->color = isSuggestion ? PROMPT_COLOR : typedColor;
    setFormat(changed);
}

void PromptInput::initialize() {
    TextInput::initialize();
    setFormat(textFormat(24, typedColor));
    setPromptFormat(textFormat(24, PROMPT_COLOR));
    setPrompt(game::text(_promptKey));
    _promptGround->setPosition(rim, rim);
    // Index 0 puts the ground behind the field's other children.
    addChildAt(_promptGround, 0);
}

void PromptInput::draw() {
    TextInput::draw();
    _promptGround->setVisible(text().empty() || _isSuggestion);
    // Leaves the rim free on both sides: a field 200 wide gets a ground of 192.
    _promptGround->setSize(width() - 2 * rim, height() - 2 * rim);
}

}
