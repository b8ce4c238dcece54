/*
 * Checks textures by painting them onto the Canvas fixture and comparing the colours that come
 * out. A painting test makes its textures first, hands draw a function that places them, and then
 * asks shows about areas of the finished frame. Frames therefore matter: some tests paint twice to
 * see what a second frame reads again, or dispose of a texture between or within frames. The tests
 * for damaged files and for atlas names need no canvas and look at return values and log lines.
 */
#include "engine/base/Log.h"
#include "engine/render/AstcFile.h"
#include "engine/render/TextureAtlas.h"
#include "support/Canvas.h"

namespace engine {

namespace {

using FileData = std::vector<std::uint8_t>;

/// A compressed picture whose blocks have one colour each, 0xAARRGGBB.
FileData compressed(int width, int height, const std::vector<std::uint32_t>& blocks) {
    // The header is 16 bytes: seven fixed ones, then width, height and depth with three bytes
    // each, lowest byte first. Width thus lies at 7 to 9 and depth at 13 to 15, which the offsets
    // in the damage test rely on.
    FileData file{0x13, 0xAB, 0xA1, 0x5C, 4, 4, 1};
    for (const int length : {width, height, 1})
        for (const int shift : {0, 8, 16})
            file.push_back(std::uint8_t(length >> shift));
    for (const std::uint32_t color : blocks) {
        // Each block takes 16 bytes: eight fixed ones, then red, green, blue and alpha with two
        // bytes each. Writing the same byte twice scales 8 bits to 16 exactly, since 0xFF becomes
        // 0xFFFF.
        file.insert(file.end(), {0xFC, 0xFD, 0xFF, 0xFF, 0xFF, 0xFF, 0xFF, 0xFF});
        for (const int shift : {16, 8, 0, 24})
            file.insert(file.end(), 2, std::uint8_t(color >> shift));
    }
    return file;
}

}

TEST_F(Canvas, DrawsCompressedPictures) {
    // Seven pixels need two blocks of four, so the last column of the second block lies outside
    // the picture.
    const FileData file = compressed(7, 4, {0xFFFF0000, 0x80004000});
    EXPECT_TRUE(Texture::isCompressed(file));
    const auto texture = Texture::fromCompressed(file, 0.5);
    ASSERT_TRUE(texture);
    // The scale divides the size in pixels: 7 / 0.5 = 14.
    EXPECT_EQ(texture->width(), 14);
    draw([&](Painter& target) { target.draw(*texture, {0, 0, 7, 4}); }, 0x0000FF);
    EXPECT_TRUE(shows(0xFF0000, {0, 0, 4, 4}));
    // The colours count as already multiplied by alpha. Green 0x40 is added as it is, and the blue
    // ground keeps 255 - 128 = 127, which is 0x7F.
    EXPECT_TRUE(shows(0x00407F, {4, 0, 3, 4}));

    int reads = 0;
    // The header alone is enough to know the size. The function supplies the whole picture when a
    // draw first needs it, and the second frame must not call it again.
    const auto later = Texture::fromHeader(std::span(file).first(Texture::headerSize), [&] {
        ++reads;
        return Texture::fromCompressed(file);
    });
    ASSERT_TRUE(later);
    EXPECT_EQ(later->width(), 7);
    EXPECT_EQ(reads, 0) << "only what is drawn is read";
    for (int frame = 0; frame < 2; ++frame)
        draw([&](Painter& target) { target.draw(*later, {0, 0, 7, 4}); }, 0x0000FF);
    EXPECT_TRUE(shows(0xFF0000, {0, 0, 4, 4}));
    EXPECT_EQ(reads, 1);

    // What devices get that cannot read the blocks.
    const auto decoded = AstcFile::open(file)->decode();
    ASSERT_TRUE(decoded);
    EXPECT_EQ(FileData(decoded->at(6, 3), decoded->at(6, 3) + 4), (FileData{0, 0x40, 0, 0x80}));
}

TEST(CompressedTexture, RefusesDamagedFilesWithOneLine) {
    const FileData good = compressed(8, 8, {1, 2, 3, 4});
    const auto changed = [&](std::size_t at, std::uint8_t value) {
        FileData file = good;
        file[at] = value;
        return file;
    };
    // In order: nothing at all, less than a header, one byte short, a wrong first byte, a block
    // width that is not 4, a width of zero, a width of 0xFF0008 with far too little data, and a
    // depth of two.
    const FileData cases[]{
        {},
        FileData(good.begin(), good.begin() + 10),
        FileData(good.begin(), good.end() - 1),
        changed(0, 0),
        changed(4, 8),
        changed(7, 0),
        changed(9, 0xFF),
        changed(13, 2),
    };
    int lines = 0;
    setLogSink([&](std::string_view) { ++lines; });
    for (const FileData& file : cases)
        EXPECT_FALSE(Texture::fromCompressed(file));
    // The sink refers to a local counter, so it is taken out before the test ends.
    setLogSink(nullptr);
    EXPECT_EQ(lines, int(std::size(cases)));
}

TEST_F(Canvas, MissingDisposedAndOversizedTexturesDrawNothing) {
    const auto whole = plain(0xFF0000);
    const auto region = Texture::fromRegion(whole, {0, 0, 4, 4});
    // This region begins beyond the picture. It still yields an object that can be passed to draw,
    // as does the bitmap that is too wide, and neither leaves a mark.
    const auto outside = Texture::fromRegion(whole, {20, 20, 4, 4});
    const auto tooWide = Texture::fromBitmap(Bitmap(100'000, 1));
    const auto drawAll = [&](Painter& target) {
        target.draw(*outside, {0, 0, 5, 5});
        target.draw(*tooWide, {0, 0, 5, 5});
        target.draw(*region, {10, 0, 5, 5});
        target.draw(*whole, {20, 0, 5, 5});
    };
    draw(drawAll);
    EXPECT_TRUE(shows(0, {0, 0, 10, 10}));
    EXPECT_TRUE(shows(0xFF0000, {10, 0, 5, 5}));
    region->dispose();
    draw(drawAll);
    EXPECT_TRUE(shows(0, {10, 0, 5, 5}));
    EXPECT_TRUE(shows(0xFF0000, {20, 0, 5, 5})) << "a region gives up only itself";
    // The texture is disposed of after it was drawn but before the frame is finished, and even
    // then nothing of it may appear.
    draw([&](Painter& target) {
        drawAll(target);
        whole->dispose();
    });
    EXPECT_TRUE(shows(0, {0, 0, width, height}));
    EXPECT_FALSE(Texture::fromRegion(nullptr, {0, 0, 1, 1}));
}

TEST_F(Canvas, PicturesComeBackAfterTheContextWasLost) {
    const auto kept = plain(0xFF0000);
    const auto read = plain(0x00FF00);
    const auto unreadable = plain(0x0000FF);
    int readings = 0;
    // Only this texture and the next get a restore function; kept has none and must come back by
    // itself.
    read->setRestore([&] {
        ++readings;
        return plain(0x00FF00);
    });
    unreadable->setRestore([] { return Ref<Texture>(); });
    const auto drawAll = [&](Painter& target) {
        target.draw(*kept, {0, 0, 5, 5});
        // The region is made anew in each frame, yet its parent holds the restore function. One
        // reading has to serve it.
        target.draw(*Texture::fromRegion(read, {1, 1, 2, 2}), {10, 0, 5, 5});
        target.draw(*unreadable, {20, 0, 5, 5});
    };
    draw(drawAll);
    EXPECT_TRUE(shows(0x0000FF, 22, 2));
    EXPECT_EQ(readings, 0);

    std::vector<ContextChange> changes;
    window.onContextChange([&](ContextChange change) { changes.push_back(change); });
    window.renewContext();
    // Both changes are reported in this order before renewContext returns.
    EXPECT_EQ(changes, (std::vector{ContextChange::Lost, ContextChange::Restored}));
    draw(drawAll);
    EXPECT_TRUE(shows(0xFF0000, 2, 2));
    EXPECT_TRUE(shows(0x00FF00, 12, 2));
    EXPECT_TRUE(shows(0, 22, 2));
    EXPECT_EQ(readings, 1);
}

TEST_F(Canvas, ChangesPartOfATexture) {
    const auto texture = plain(0xFF0000);
    // Two pixels in a row of width 2, so the dot is 2 wide and 1 high.
    const Bitmap dot = pixels(2, {0xFF00FF00, 0xFF00FF00});
    const auto show = [&] { draw([&](Painter& target) { target.draw(*texture, {0, 0, 8, 8}); }); };
    texture->update(dot, 1, 0);
    show();
    EXPECT_TRUE(shows(0x00FF00, {1, 0, 2, 1}));
    texture->update(dot, 6, 7);
    // At x = 7 the dot would cover columns 7 and 8, one past the right edge. What the update
    // before it wrote must stay as it was.
    texture->update(dot, 7, 7);
    show();
    EXPECT_TRUE(shows(0x00FF00, {6, 7, 2, 1}));
    EXPECT_TRUE(shows(0xFF0000, {0, 1, 8, 6}));
}

TEST(TextureAtlas, FindsPicturesByNameAndPrefix) {
    const auto sheet = Texture::fromBitmap(Bitmap(16, 16));
    // "Walk_x" shows that a prefix is matched by case, while the order of the names ignores case:
    // by bytes, "walk_B" would come before "walk_a". The third entry has a frame of 5 by 5 around
    // a region of 3 by 3, and the texture reports the width of the frame.
    const TextureAtlas atlas(sheet, {{"walk_B", {0, 0, 1, 1}},
                                     {"Walk_x", {0, 0, 2, 2}},
                                     {"walk_a", {4, 0, 3, 3}, Rectangle{-1, -1, 5, 5}},
                                     {"walk_C", {0, 0, 4, 4}},
                                     {"stand", {0, 0, 5, 5}}});
    EXPECT_EQ(atlas.names("walk"), (std::vector<std::string>{"walk_a", "walk_B", "walk_C"}));
    EXPECT_EQ(atlas.names().size(), 5u);
    ASSERT_EQ(atlas.textures("walk").size(), 3u);
    EXPECT_EQ(atlas.textures("walk")[0], atlas.texture("walk_a"));
    EXPECT_EQ(atlas.texture("walk_a")->width(), 5);
    EXPECT_EQ(atlas.texture("walk_a")->region(), (Rectangle{4, 0, 3, 3}));
    EXPECT_FALSE(atlas.texture("WALK_A"));
    EXPECT_FALSE(atlas.texture("none"));
}

}
