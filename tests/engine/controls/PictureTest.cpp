#include "Screen.h"

#include "engine/controls/ImageLoader.h"
#include "engine/controls/ProgressBar.h"

namespace engine {

class ImageLoaderTest : public Screen {
protected:
    using Done = Callback<const Ref<Texture>&>;
    std::map<std::string, Done> requests;
    Ref<ImageLoader> loader = make<ImageLoader>();

    void SetUp() override {
        ImageLoader::setFetch([this](const std::string& source, Done done) {
            requests[source] = std::move(done);
            return Ref<RefCounted>();
        });
        record(loader.get(), "complete");
    }
    void TearDown() override { ImageLoader::setFetch(nullptr); }
    static Ref<Texture> picture(int width, int height) { return Texture::fromBitmap(Bitmap(width, height)); }
};

TEST_F(ImageLoaderTest, ShowsTheLatestSourceAndStaysEmptyWhenThatFails) {
    show(loader);
    loader->setSource("first.png");
    loader->setSource("second.png");
    requests["first.png"](picture(10, 10));
    EXPECT_EQ(loader->texture(), nullptr) << "too late";
    requests["second.png"](picture(80, 40));
    frame();
    EXPECT_EQ(loader->width(), 80);
    EXPECT_EQ(heard(), "complete");
    loader->setSource("missing.png");
    requests["missing.png"](nullptr);
    frame();
    EXPECT_EQ(loader->texture(), nullptr);
    EXPECT_EQ(loader->width(), 0);
    EXPECT_EQ(heard(), "");

    loader->setSource("late.png");
    loader->removeFromParent();
    loader = nullptr;
    requests["late.png"](picture(10, 10));
}

TEST_F(ImageLoaderTest, FitsThePictureIntoAGivenSize) {
    const struct {
        double width, height;
        bool keepAspect;
        Rectangle control, image;
    } cases[] = {
        {NAN, NAN, true, {0, 0, 80, 40}, {0, 0, 80, 40}},
        {160, NAN, true, {0, 0, 160, 80}, {0, 0, 160, 80}},
        {100, 100, true, {0, 0, 100, 100}, {0, 25, 100, 50}},
        {100, 100, false, {0, 0, 100, 100}, {0, 0, 100, 100}},
        {160, NAN, false, {0, 0, 160, 40}, {0, 0, 160, 40}},
    };
    for (const auto& [width, height, keepAspect, control, image] : cases) {
        const auto sized = make<ImageLoader>(picture(80, 40));
        sized->setKeepAspect(keepAspect);
        sized->setSize(width, height);
        show(sized);
        EXPECT_EQ(sized->bounds(), control);
        EXPECT_EQ(sized->childAt(0)->bounds(), image);
    }
}

using ProgressBarTest = Screen;

TEST_F(ProgressBarTest, KeepsValueAndFillWithinBounds) {
    const auto bar = make<ProgressBar>();
    const auto fill = box(15, 30);
    bar->setBackground(box(240, 30));
    bar->setFill(fill);
    show(bar);
    const struct {
        double value, width;
    } cases[] = {{0, 15}, {0.5, 120}, {1, 240}, {7, 240}, {-3, 15}, {NAN, 15}};
    for (const auto& [value, width] : cases) {
        bar->setValue(value);
        frame();
        EXPECT_EQ(fill->width(), width) << value;
    }
    bar->setDirection(ProgressBar::Direction::Vertical);
    bar->setSize(30, 200);
    bar->setValue(0.25);
    frame();
    EXPECT_EQ(fill->bounds(), (Rectangle{0, 150, 30, 50})) << "it grows upwards";
}

}
