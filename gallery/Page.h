#pragma once

#include "engine/controls/Label.h"
#include "engine/display/Image.h"
#include "engine/time/Clock.h"
#include "gallery/GalleryTheme.h"

namespace gallery {

/// A sheet to put things on, 776 wide and 696 high. Its clock moves them while they are seen.
class Page : public Container {
public:
    explicit Page(const GalleryTheme& theme) : theme(theme), clock(make<Clock>()) {}

    /// Adds an object at a place, and hands it back. The page holds it, so what happens on the page may refer to it.
    template <class T>
    T* put(double x, double y, const Ref<T>& object) {
        object->setPosition(x, y);
        return addChild(object);
    }
    /// Holds what the page needs without showing it.
    template <class T>
    T* keep(const Ref<T>& object) {
        _kept.push_back(object);
        return object.get();
    }
    /// A heading or an explanation.
    Label* note(double x, double y, std::string text);
    /// One of the game's cards, in any height.
    Image* putCard(double x, double y, double height, int number = foxCard);
    static Ref<Texture> card(int number);

    static constexpr int foxCard = 8068;
    static constexpr std::array cards = {8068, 2009, 5030, 3150, 1373, 1303, 1603, 4022, 2004, 9101, 6088, 7130};

    const GalleryTheme& theme;
    const Ref<Clock> clock;
    /// What happens before a picture of the page is taken, when the page alone does not show what it is about.
    std::function<void()> pose;

protected:
    void onAddedToStage() override { Clock::main().add(clock); }
    void onRemovedFromStage() override { Clock::main().remove(clock); }

private:
    std::vector<Ref<RefCounted>> _kept;
};

}
