/*
 * Makes the captions and the card pictures of the pages and adds both through put().
 */
#include "gallery/Page.h"

#include "engine/app/Pictures.h"

namespace gallery {

Label* Page::note(double x, double y, std::string text) {
    const auto label = make<Label>(std::move(text));
    label->addStyleName(GalleryTheme::note);
    return put(x, y, label);
}

Image* Page::putCard(double x, double y, double height, int number) {
    Image* const image = put(x, y, make<Image>(card(number)));
    // A picture without height keeps its scale, as dividing by 0 gives none; a picture 340 high
    // wanted at 170 gets 0.5.
    if (image->height() > 0)
        image->setScale(height / image->height());
    return image;
}

Ref<Texture> Page::card(int number) {
    return loadPicture("assets/resources/card/" + std::to_string(number) + ".jpg");
}

}
