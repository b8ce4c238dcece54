/*
 * Tests the two controls that show pictures. For ImageLoader, the download function is replaced by
 * one that only stores the callbacks, so a test decides when and in which order answers arrive.
 * Local files are written as real PNGs into a temporary directory. ProgressBar is checked through
 * the bounds of its fill after each frame.
 */
#include "Screen.h"
#include "engine/controls/ImageLoader.h"
#include "engine/controls/ProgressBar.h"
#include "engine/time/Timer.h"
#include "support/TemporaryDirectory.h"

#include <fstream>

namespace engine {

class ImageLoaderTest : public Screen {
protected:
    using Bytes = std::vector<std::uint8_t>;
    // Unanswered downloads by address. A callback stays here after its call, and even after its
    // loader is gone.
    std::map<std::string, Callback<std::span<const std::uint8_t>>> downloads;
    Ref<ImageLoader> loader = make<ImageLoader>();
    TemporaryDirectory directory;

    void SetUp() override {
        ImageLoader::setDownload([this](const std::string& address, auto done) {
            downloads[address] = std::move(done);
            return Ref<RefCounted>();
        });
        record(loader.get(), "complete");
        show(loader);
    }
    // The download function captures this fixture and is set for the whole class, so it must not
    // outlive the test.
    void TearDown() override { ImageLoader::setDownload(nullptr); }

    std::string file(int width, int height) {
        // The name holds only the width, so two pictures of equal width share one file and the
        // later one overwrites the earlier.
        const std::string path = directory.path() / (std::to_string(width) + ".png");
        Bitmap(width, height).writePng(path);
        return path;
    }
    Bytes bytes(int width, int height) {
        std::ifstream stream(file(width, height), std::ios::binary);
        return Bytes(std::istreambuf_iterator<char>(stream), {});
    }
    static Ref<Texture> picture(int width, int height) { return Texture::fromBitmap(Bitmap(width, height)); }
};

TEST_F(ImageLoaderTest, ReadsFilesAndStaysEmptyWhenThereIsNone) {
    loader->setSource(file(80, 40));
    Timer::advanceTo(Timer::now() + 1);
    frame();
    EXPECT_EQ(loader->width(), 80);
    EXPECT_EQ(heard(), "complete");
    loader->setSource(directory.path() / "missing.png");
    Timer::advanceTo(Timer::now() + 1);
    frame();
    EXPECT_EQ(loader->texture(), nullptr);
    // A missing file also clears the picture shown before, and no "complete" follows.
    EXPECT_EQ(loader->width(), 0);
    EXPECT_EQ(heard(), "");
}

TEST_F(ImageLoaderTest, ShowsTheLatestOfSeveralDownloads) {
    loader->setSource("https://pictures/first");
    loader->setSource("https://pictures/second");
    // The answers come in reverse order. The late one for the first address must not replace the
    // picture of the second.
    downloads["https://pictures/second"](bytes(80, 40));
    downloads["https://pictures/first"](bytes(10, 10));
    frame();
    EXPECT_EQ(loader->width(), 80);
    EXPECT_EQ(heard(), "complete");
    loader->setSource("https://pictures/broken");
    // Three bytes are no picture, so the loader ends up empty.
    downloads["https://pictures/broken"](Bytes{1, 2, 3});
    EXPECT_EQ(loader->texture(), nullptr);

    loader->setSource("https://pictures/late");
    loader->removeFromParent();
    // Drops the fixture's reference after the stage's. The callback called below then answers a
    // loader nobody holds, and must announce nothing.
    loader = nullptr;
    frame();
    downloads["https://pictures/late"](bytes(10, 10));
    EXPECT_EQ(heard(), "");
}

TEST_F(ImageLoaderTest, FitsThePictureIntoAGivenSize) {
    // NAN leaves a side free. The picture is 80 by 40: a width of 160 doubles it to 160 by 80, or
    // leaves the height at 40 without the aspect. In a square of 100 the scale is the smaller of
    // 1.25 and 2.5, which gives 100 by 50, set (100 - 50) / 2 = 25 down.
    const struct {
        double width, height;
        bool keepAspect;
        Rectangle control, image;
    } cases[] = {
        {NAN, NAN, true, {0, 0, 80, 40}, {0, 0, 80, 40}},     {160, NAN, true, {0, 0, 160, 80}, {0, 0, 160, 80}},
        {100, 100, true, {0, 0, 100, 100}, {0, 25, 100, 50}}, {100, 100, false, {0, 0, 100, 100}, {0, 0, 100, 100}},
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
    } cases[] = {{0, 0}, {0.01, 15}, {0.5, 120}, {1, 240}, {7, 240}, {-3, 0}, {NAN, 0}};
    for (const auto& [value, width] : cases) {
        bar->setValue(value);
        frame();
        // An empty bar hides its fill, whose width then says nothing, so hidden counts as 0.
        EXPECT_EQ(fill->isVisible() ? fill->width() : 0, width) << value;
    }
    bar->setDirection(ProgressBar::Direction::Vertical);
    bar->setSize(30, 200);
    bar->setValue(0.25);
    frame();
    // A quarter of 200 is 50, so the fill starts at 200 - 50 = 150.
    EXPECT_EQ(fill->bounds(), (Rectangle{0, 150, 30, 50})) << "it grows upwards";
}

}
