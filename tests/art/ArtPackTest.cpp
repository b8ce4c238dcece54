/*
 * Checks the art packer from single expressions up to whole builds. The Expression and Atlas tests
 * call the library directly with values and images made in memory. The ArtPackTest ones write
 * tables, templates and data into a temporary folder, run the build through pack() and read the
 * files that come out. The output folder lives as long as one test, so a second pack() builds on
 * what the first one left, which the tests of repeated runs rely on.
 */
#include "ArtBuild.h"
#include "Atlas.h"
#include "Expression.h"
#include "Files.h"

#include <csignal>

#include <gtest/gtest.h>

#define ASTCENC_DYNAMIC_LIBRARY
#include <astcenc.h>
#include <sys/resource.h>
#include <unistd.h>

namespace {

namespace fs = std::filesystem;
using art::Image;

// Alpha sits in the highest byte and red in the lowest, so this is opaque red.
constexpr std::uint32_t red = 0xff0000ff, clear = 0;

/** A small art folder of its own, packed into an output folder beside it. */
class ArtPackTest : public testing::Test {
protected:
    // The process id keeps test programs that run side by side out of each other's folders.
    fs::path home = fs::temp_directory_path() / ("artpack-test-" + std::to_string(getpid()));
    fs::path output = home / "out";

    void SetUp() override {
        // A run that never came to TearDown may have left files here, which the build would take
        // for its own earlier output.
        fs::remove_all(home);
        // The square fills the middle half of its picture: at 8x8 it is 4x4 and starts at 2,2,
        // which leaves a clear rim for the packer to cut.
        write("templates/box.svg", "%default color '#ff0000'\n<rect x=\"{w / 4}\" y=\"{h / 4}\" width=\"{w / 2}\" "
                                   "height=\"{h / 2}\" fill=\"{color}\"/>");
        write("tables/common.table", "%set leaf '#00ff00'");
        write("icons.json", R"({"icons": {"dot": {"body": "<circle fill=\"currentColor\" r=\"9\"/>"}}})");
        write("data/card.xml", R"(<Data><card id="1" res="a1"/><card id="2" res="b2"/></Data>)");
    }

    void TearDown() override { fs::remove_all(home); }

    void write(const fs::path& file, const std::string& text) { art::writeFile(home / file, text); }

    void pack(const std::string& table) {
        write("tables/test.table", table);
        art::IconSet icons;
        icons.load(home / "icons.json");
        art::DataFiles data(home / "data");
        art::ArtBuild(output, "tool", 2).run(art::ArtPlan(home, icons, data), "sources");
    }

    // Gives an empty text when packing succeeds, so that a table which should have failed does not
    // match its expected message.
    std::string failureOf(const std::string& table) {
        try {
            pack(table);
        } catch (const art::ArtError& error) {
            return error.what();
        }
        return "";
    }

    std::string description(const std::string& atlas) {
        return art::readFile(output / "assets/atlasXML" / (atlas + ".xml"));
    }
};

art::Sheet sheetOf(std::initializer_list<std::pair<const char*, bool>> pictures) {
    art::Sheet sheet;
    sheet.path = "preload/test";
    for (const auto& [name, keepsRim] : pictures)
        sheet.pictures.push_back({name, 0, 0, keepsRim, ""});
    return sheet;
}

Image filled(int width, int height, std::uint32_t colour) {
    Image image(width, height);
    std::fill(image.pixels.begin(), image.pixels.end(), colour);
    return image;
}

}

TEST(Expression, WorksOutWhatTablesWrite) {
    art::Scope scope;
    scope.set("w", 40.0);
    scope.set("race", "3");
    const art::IconSet icons;
    // With w = 40 the first case is 40 / 2 - 1 = 19 and 40 * .5 = 20. The third argument of find
    // stands in where no key matches, and pick takes -1 for the last entry. Halfway from 0 to 255
    // is 127.5, which has to come out as 128, or 80 in hexadecimal. Equal arguments must give
    // equal chances, so that pictures come out the same in each build.
    const std::pair<const char*, const char*> cases[] = {
        {"{w / 2 - 1}x{w * .5}", "19x20"},
        {"{w > 30 ? 'wide' : 'slim'}", "wide"},
        {"{unknown ?? 'none'}", "none"},
        {"{find(race, '1=elf 3=orc')}{find(9, '1=elf', '!')}", "orc!"},
        {"{pick(-1, 'a b c')}{pad(7, 3)}", "c007"},
        {"{mix('#000000', '#ffffff', 0.5)}", "#808080"},
        {"{text('a<b&c')}", "a&lt;b&amp;c"},
        {"{chance('x') == chance('x') && chance('x') != chance('y')}", "1"},
    };
    for (const auto& [source, result] : cases)
        EXPECT_EQ(art::interpolate(source, scope, icons), result) << source;
    // An unknown name, a missing operand, a call of a plain value and an unclosed brace must each
    // throw instead of yielding some text.
    for (const char* wrong : {"{unknown}", "{w +}", "{race('x')}", "{w"})
        EXPECT_THROW(art::interpolate(wrong, scope, icons), art::ArtError) << wrong;
}

TEST(Atlas, CutsRimsUnlessKeptAndRepeatsEdges) {
    Image framed(20, 20);
    // The red area is 4 wide and 7 high, from 6,5 to 9,11.
    for (int y = 5; y < 12; ++y)
        for (int x = 6; x < 10; ++x)
            framed.at(x, y) = red;
    const auto atlases = art::packAtlases(sheetOf({{"cut", false}, {"kept", true}, {"solid", false}}),
                                          {framed, framed, filled(9, 5, red)});
    ASSERT_EQ(atlases.size(), 1u);
    const Image& image = atlases.front().image;
    const std::vector<art::Region>& regions = atlases.front().regions;
    ASSERT_EQ(regions.size(), 3u);

    const art::Region &cut = regions[0], &kept = regions[1], &solid = regions[2];
    const auto measures = [](const art::Region& region) {
        return std::array{region.width,          region.height,     double(region.frameX),
                          double(region.frameY), region.frameWidth, region.frameHeight};
    };
    // One clear pixel stays around the 4x7 area, which gives 6x9 starting at 5,4. The frame holds
    // that start negated, along with the full size of 20x20.
    EXPECT_EQ(measures(cut), (std::array{6., 9., -5., -4., 20., 20.}));
    EXPECT_EQ(measures(kept), (std::array{20., 20., 0., 0., 20., 20.}));
    EXPECT_EQ(image.at(cut.x, cut.y), clear);
    EXPECT_EQ(image.at(cut.x + 1, cut.y + 1), red);
    // A picture that is coloured up to its edge has its outermost pixels repeated at least twice
    // beyond the region, at the corner as well as at the side.
    for (int step : {1, 2}) {
        EXPECT_EQ(image.at(solid.x - step, solid.y - step), red);
        EXPECT_EQ(image.at(solid.x + int(solid.width) - 1 + step, solid.y + 2), red);
    }
}

TEST(Atlas, RefusesMoreThanFitsUnlessItMaySpill) {
    art::Sheet sheet = sheetOf({{"a", true}, {"b", true}, {"c", true}});
    // Too large to share an atlas: without leave to spill the sheet must be refused, with it each
    // picture gets an atlas of its own.
    const std::vector<Image> images(3, filled(2100, 2900, red));
    EXPECT_THROW(art::packAtlases(sheet, images), art::ArtError);
    sheet.spills = true;
    EXPECT_EQ(art::packAtlases(sheet, images).size(), 3u);
}

TEST_F(ArtPackTest, WritesCompressedAtlasWithPremultipliedColours) {
    // At w=64 the template's square spans 16 to 48; moved by -16 it spans 0 to 32 and so covers
    // the whole 16x16 picture at half alpha.
    pack("%atlas preload/one\nhalf 16x16 keep : box x=-16 y=-16 w=64 h=64 alpha=.5");
    const std::string file = art::readFile(output / "assets/atlasATF/preload/one.atf");
    ASSERT_GT(file.size(), 16u);
    EXPECT_EQ(file.substr(0, 7), std::string("\x13\xab\xa1\x5c\x04\x04\x01", 7));
    // Only the lowest byte of each size is read, which is enough for an atlas below 256 pixels a
    // side.
    const unsigned width = (unsigned char)file[7], height = (unsigned char)file[10];
    // A header of 16 bytes is followed by 16 bytes for each block of 4x4 pixels.
    EXPECT_EQ(file.size(), 16 + width / 4 * (height / 4) * 16);
    EXPECT_NE(description("preload/one").find("imagePath=\"one.png\""), std::string::npos);

    astcenc_config config;
    astcenc_context* context = nullptr;
    ASSERT_EQ(astcenc_config_init(ASTCENC_PRF_LDR, 4, 4, 1, 0, ASTCENC_FLG_DECOMPRESS_ONLY, &config), ASTCENC_SUCCESS);
    ASSERT_EQ(astcenc_context_alloc(&config, 1, &context), ASTCENC_SUCCESS);
    Image decoded = filled(int(width), int(height), clear);
    void* slice = decoded.pixels.data();
    astcenc_image target{width, height, 1, ASTCENC_TYPE_U8, &slice};
    const astcenc_swizzle channels{ASTCENC_SWZ_R, ASTCENC_SWZ_G, ASTCENC_SWZ_B, ASTCENC_SWZ_A};
    const auto* blocks = reinterpret_cast<const std::uint8_t*>(file.data()) + 16;
    EXPECT_EQ(astcenc_decompress_image(context, blocks, file.size() - 16, &target, &channels, 0), ASTCENC_SUCCESS);
    astcenc_context_free(context);
    // Half alpha is 0.5 * 255, about 128. Red has to be 128 as well and not 255, since it is
    // multiplied by alpha; the margin of 3 allows for lossy compression.
    EXPECT_NEAR(decoded.at(10, 10) & 0xff, 128, 3);
    EXPECT_NEAR(Image::alpha(decoded.at(10, 10)), 128, 3);
}

TEST_F(ArtPackTest, DrawsFamiliesFromDataAndLetsSingleLinesWin) {
    // The loop over card.xml yields ca1 and cb2 at 10x10, but ca1 also has a line of its own at
    // 40x40, and that one must win.
    pack("%atlas preload/cards\nca1 40x40 keep : box\n%for card in card.xml/card\nc{card.res} 10x10 keep : box\n%end");
    const std::string cards = description("preload/cards");
    EXPECT_NE(cards.find("name=\"ca1\" x=\"2\" y=\"2\" width=\"40\""), std::string::npos) << cards;
    EXPECT_NE(cards.find("name=\"cb2\""), std::string::npos);
    // Searches on from just behind the first ca1, as the family must not add a second.
    EXPECT_EQ(cards.find("name=\"ca1\"", cards.find("name=\"ca1\"") + 1), std::string::npos);
}

TEST_F(ArtPackTest, PutsFiguresTogetherFromPartsThatTheirLineNames) {
    // Figure 1 has long 4 and tall 6, so its arm is 4 wide and 6 + 3 = 9 high. Figure 12 gives
    // only long 8 and takes tall 2 from the template: 8x5. Figure 2 has no row and falls back to
    // the defaults: 1x5. The keys 1, 12 and 2 also show that a key has to match as a whole.
    write("tables/common-cast.table", "%map cast\n1 long=4 tall=6\n12 long=8\n%end");
    write("templates/figure.svg", "%default tall 2\n%take row(id, cast, '')\n%part limbs/arm thick=3\n");
    write("templates/limbs/arm.svg", "%default long 1\n<rect x='9' y='9' width='{long}' height='{tall + thick}'/>");
    pack("%atlas preload/cast\na 20x20 : figure id=1\nb 20x20 : figure id=12\nc 20x20 : figure id=2");
    const std::string cast = description("preload/cast");
    // Each with the transparent pixel that stays around it.
    for (const char* size : {"width=\"6\" height=\"11\"", "width=\"10\" height=\"7\"", "width=\"3\" height=\"7\""})
        EXPECT_NE(cast.find(size), std::string::npos) << size << cast;
}

TEST_F(ArtPackTest, DrawsFinerThanTheLayoutAndSaysSo) {
    write("tables/common.table", "%set sharpness 1.5");
    pack("%atlas preload/fine\nodd 9x20 keep : box");
    const std::string fine = description("preload/fine");
    // The closing quote is left out, so that further digits after 1.5 do not matter.
    EXPECT_NE(fine.find("scale=\"1.5"), std::string::npos) << fine;
    // The line asks for 9x20, and 9 * 1.5 = 13.5 while 20 * 1.5 = 30; the fraction must survive in
    // the description.
    EXPECT_NE(fine.find("width=\"13.5000\" height=\"30\"/>"), std::string::npos) << fine;
}

TEST_F(ArtPackTest, RemakesOnlyWhatChangedAndRemovesWhatWasDropped) {
    const std::string first = "%atlas preload/one\na 8x8 : box\n%files loose\nb.png 8x8 : box\n%atlas dyload/two\n";
    pack(first + "a 8x8 : box");
    const auto one = output / "assets/atlasATF/preload/one.atf", two = output / "assets/atlasATF/dyload/two.atf";
    // A stamp that no fresh write would leave, so that it shows which files the next run has
    // touched.
    const fs::file_time_type old{};
    fs::last_write_time(one, old);
    fs::last_write_time(two, old);
    // Only the picture in the second atlas changes its colour, so the first atlas must keep the
    // old stamp.
    pack(first + "a 8x8 : box color={leaf}");
    EXPECT_EQ(fs::last_write_time(one), old);
    EXPECT_NE(fs::last_write_time(two), old);
    EXPECT_TRUE(exists(output / "loose/b.png"));

    pack("%atlas preload/one\na 8x8 : box");
    EXPECT_FALSE(exists(output / "loose/b.png"));
    EXPECT_FALSE(exists(two));
    EXPECT_TRUE(exists(one));
}

TEST_F(ArtPackTest, DrawsTheOldPicturesAgainAfterARunForNewOnesWasKilled) {
    const std::string old = "%atlas preload/one\na 8x8 : box\n", large = "%atlas preload/two\nb 400x400 : box";
    pack(old + large);
    const auto one = output / "assets/atlasATF/preload/one.atf";
    const std::string before = art::readFile(one);
    const auto packUntilKilled = [&] {
        // The small atlas fits into 10,000 bytes. The large one does not: its 200x200 square alone
        // takes 50 * 50 blocks of 16 bytes, which is 40,000.
        const rlimit tooSmallForTwo{10'000, 10'000};
        setrlimit(RLIMIT_FSIZE, &tooSmallForTwo);
        pack("%atlas preload/one\na 8x8 : box color={leaf}\n" + large + " color={leaf}");
    };
    // The statement runs in a child process, so neither the limit nor the signal reaches the test
    // itself.
    EXPECT_EXIT(packUntilKilled(), testing::KilledBySignal(SIGXFSZ), "");
    // Proves that the killed run had already replaced the first atlas; otherwise the last check
    // would show nothing.
    EXPECT_NE(art::readFile(one), before);
    // The table equals that of the last finished run, yet the file on disk is from the killed one,
    // so it has to be drawn again.
    pack(old + large);
    EXPECT_EQ(art::readFile(one), before);
}

TEST_F(ArtPackTest, TellsWhichLineIsWrong) {
    const std::pair<const char*, const char*> cases[] = {
        {"%atlas preload/one\n\na 8x8 : nothing", "test.table:3: there is no template or recipe 'nothing'"},
        {"a 8x8 : box", "test.table:1: a picture needs an atlas"},
        {"%atlas preload/one\na 8 : box", "test.table:2: '8' is no size"},
        {"%atlas preload/one\n%if 1\na 8x8 : box", "test.table:2: this block has no %end"},
        {"%atlas preload/one\na 8x8 : box color={light('nut', 1)}", "test.table:2: 'nut' is no colour"},
    };
    for (const auto& [table, message] : cases)
        EXPECT_EQ(failureOf(table).substr(0, std::string(message).size()), message);
}
