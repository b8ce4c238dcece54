/*
 * Gives a button its style name and plays the click sound whenever it is triggered.
 */
#include "ui/controls/CustomButton.h"

#include "core/SoundManager.h"

namespace game {

CustomButton::CustomButton(std::string style) : _style(std::move(style)) {
    addStyleName(_style);
    addEventListener("triggered", EventCallback([] { SoundManager::playEffect("click"); }));
}

}
