/*
 * Checks unpacking of zip archives and zlib data, and the MD5 text form. Archives are built in
 * memory by `archiveOf`, then opened and read, cut or altered to see that damage and excess size
 * end in a `FormatError`.
 */
#include "engine/formats/FormatError.h"
#include "engine/formats/Md5.h"
#include "engine/formats/Zip.h"
#include "engine/formats/Zlib.h"
#include "support/Archive.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

// Bytes that hardly compress but are the same in each run. The unsigned product wraps around, and
// bits 16 to 23 are taken: the first step gives 0x41C67EA6, hence the byte 0xC6.
const std::string noise = [] {
    std::string text;
    for (unsigned i = 0, x = 1; i < 5000; ++i)
        text += static_cast<char>((x = x * 1103515245 + 12345) >> 16);
    return text;
}();

TEST(Zip, ReadsStoredAndDeflatedEntriesInOrder) {
    for (const int method : {ZIP_CM_STORE, ZIP_CM_DEFLATE}) {
        const std::string data = archiveOf({{"z.xml", "<a/>"}, {"../牌.atf", noise}, {"empty", ""}}, method);
        const ZipArchive archive = ZipArchive::fromMemory(data);
        ASSERT_EQ(archive.entries().size(), 3u);
        // Names come back as stored, `..` included; judging them is left to `isSafeRelativePath`.
        EXPECT_EQ(archive.entries()[1].name, "../牌.atf");
        EXPECT_EQ(archive.entries()[1].size, noise.size());
        EXPECT_EQ(archive.read(0), "<a/>");
        EXPECT_EQ(archive.read(1), noise);
        EXPECT_EQ(archive.read(2), "");
    }
}

TEST(Zip, DamageIsAnError) {
    std::string data = archiveOf({{"a", noise}}, ZIP_CM_STORE);
    // The directory of a zip stands at its end, so half an archive has lost it.
    EXPECT_THROW(ZipArchive::fromMemory(data.substr(0, data.size() / 2)), FormatError);
    EXPECT_THROW(ZipArchive::fromMemory("<html>404</html>"), FormatError);
    EXPECT_THROW(ZipArchive::fromMemory(""), FormatError);
    EXPECT_THROW(ZipArchive::fromFile("/none.zip"), FormatError);
    // The entry is stored unpacked, so byte 1000 lies within its 5000 bytes of content. The
    // directory stays intact and only the checksum shows the change.
    data[1000] ^= 1;
    EXPECT_THROW(ZipArchive::fromMemory(data).read(0), FormatError);
}

TEST(Zip, RefusesToUnpackMoreThanAllowed) {
    const std::string data = archiveOf({{"a", std::string(6000, 'x')}, {"b", std::string(6000, 'x')}}, ZIP_CM_DEFLATE);
    // The first limit is for one entry, the second for all together, both in unpacked bytes and
    // inclusive. Opening alone already throws; nothing has to be read.
    EXPECT_NO_THROW(ZipArchive::fromMemory(data, {6000, 12000}));
    EXPECT_THROW(ZipArchive::fromMemory(data, {5999, 12000}), FormatError);
    EXPECT_THROW(ZipArchive::fromMemory(data, {6000, 11999}), FormatError);
}

TEST(Zip, TellsPathsThatLeaveTheirDirectory) {
    for (const char* path : {"a.atf", "a/b..c/..d", "牌 1.xml", "a/"})
        EXPECT_TRUE(isSafeRelativePath(path)) << path;
    // `a/..` is refused although it leads no further than the start, and so are backslashes and
    // drive letters, which matter on Windows.
    for (const char* path : {"", "/a", "..", "../a", "a/../../b", "a/..", "a\\..\\b", "C:a"})
        EXPECT_FALSE(isSafeRelativePath(path)) << path;
}

TEST(Zlib, InflatesWhatWasDeflatedUpToTheLimit) {
    const std::string large(1'000'000, 'x');
    // The limit is just the size of the text, so reaching it is allowed.
    for (const std::string& text : {std::string(), noise, large})
        EXPECT_EQ(ByteView(zlib::inflate(zlib::deflate(text), text.size())).asText(), text);
    EXPECT_THROW(zlib::inflate(zlib::deflate(large), large.size() - 1), FormatError);

    auto data = zlib::deflate(noise);
    // Only the last byte of the closing checksum is gone here.
    EXPECT_THROW(zlib::inflate(ByteView(data).first(data.size() - 1)), FormatError);
    data[100] ^= 1;
    EXPECT_THROW(zlib::inflate(data), FormatError);
    EXPECT_THROW(zlib::inflate("no zlib"), FormatError);
    EXPECT_THROW(zlib::inflate(ByteView()), FormatError);
}

TEST(Md5, IsLowerCaseHex) {
    EXPECT_EQ(md5(""), "d41d8cd98f00b204e9800998ecf8427e");
    EXPECT_EQ(md5("message digest"), "f96b697d7cb7938d525a2f31aaf161d0");
}

}
}
