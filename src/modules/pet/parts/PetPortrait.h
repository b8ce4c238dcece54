#pragma once

#include "core/Engine.h"

namespace game {

/// The large picture of a pet in a frame, with a caption above it.
class PetPortrait : public Control {
public:
    /// The caption is the key of its text.
    PetPortrait(const char* caption, double width, double height);

    /// 0 leaves the frame empty.
    void setPet(std::int32_t pid);
    /// Stays what it was when the frame is emptied, for pictures that fly away from it.
    const Ref<Image>& picture() const { return _picture; }

protected:
    void initialize() override;

private:
    const char* const _caption;
    const Ref<Image> _picture = make<Image>();
};

}
