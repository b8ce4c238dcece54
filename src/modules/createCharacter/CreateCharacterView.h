#pragma once

#include "core/View.h"
#include "engine/controls/ToggleGroup.h"
#include "modules/createCharacter/CreateCharacterModel.h"
#include "ui/controls/PromptInput.h"

namespace game {

/// The choice of sex and name. Event: "CreateCharacter" with the whole request.
class CreateCharacterView : public ViewOf<View, CreateCharacterModel> {
protected:
    void initialize() override;

private:
    /// Stands in the middle of what is free beside the panel, and can be chosen there.
    Ref<Image> addFigure(int sex, const char* name, double left, double right);
    void addSexes();
    void addName();
    void addButtons();

    void showSex();
    void suggestName();
    /// A suggestion is gone as soon as the player wants to type.
    void onFocusIn();
    void onFocusOut();
    void join();

    Point _panel;
    Ref<Image> _male;
    Ref<Image> _female;
    Ref<ToggleGroup> _sex;
    Ref<PromptInput> _name;
};

}
