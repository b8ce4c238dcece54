#pragma once

#include "engine/controls/TextInput.h"

namespace game {

/// A field of a form, with its name in grey while nothing is typed. Style it after it has come on screen.
class PromptInput : public engine::TextInput {
public:
    static constexpr std::uint32_t PROMPT_COLOR = 0x4F4F4F;

    /// The key of the field's name in the language files; the object goes by it as well.
    explicit PromptInput(std::string promptKey, bool isPassword = false);

    /// False for an empty field, and for its own name: an account called "Account name" is a mistake.
    bool isFilled() const;

    /// A text that is only suggested looks like the field's name.
    void setSuggestion(bool isSuggestion);
    bool isSuggestion() const { return _isSuggestion; }

protected:
    void initialize() override;
    void draw() override;

private:
    std::string _promptKey;
    const Ref<Quad> _promptGround;
    bool _isSuggestion = false;
};

}
