/*
 * Tries the file functions on a real temporary folder. Writing and removing return an error code,
 * so a false result there means success, while a false result from read means that there is no
 * content. Failures are produced with the real file system: a directory in place of a file, a file
 * in place of a directory, and a process limit on file sizes.
 */
#include "engine/storage/Files.h"

#include "support/TemporaryDirectory.h"

#include <csignal>

#include <gtest/gtest.h>
#include <sys/resource.h>

namespace engine {
namespace {

TEST(Files, WritesWithParentsReadsAndDeletes) {
    const TemporaryDirectory folder;
    const auto file = folder.path() / "a/b/data.bin";
    // The length is given because the content starts with a zero byte. The line ending and the
    // 0xFF must come back unchanged too.
    const std::string content("\0\r\n\xFF", 4);
    EXPECT_FALSE(files::read(file));
    ASSERT_FALSE(files::write(file, content));
    EXPECT_EQ(files::read(file), content);
    ASSERT_FALSE(files::write(file, ""));
    // An empty file reads as an empty string, which differs from the missing result of a file that
    // does not exist.
    EXPECT_EQ(files::read(file), "");
    EXPECT_FALSE(files::remove(folder.path() / "a"));
    EXPECT_FALSE(files::exists(file));
    // Removing what is already gone is no error.
    EXPECT_FALSE(files::remove(file));
}

TEST(Files, ErrorsSayWhy) {
    const TemporaryDirectory folder;
    std::error_code error;
    EXPECT_FALSE(files::read(folder.path() / "none", &error));
    EXPECT_EQ(error, std::errc::no_such_file_or_directory);
    EXPECT_FALSE(files::read(folder.path(), &error));
    EXPECT_EQ(error, std::errc::is_a_directory);
    ASSERT_FALSE(files::write(folder.path() / "file", "x"));
    // A regular file stands where a parent directory is needed, so the write has to report an
    // error.
    EXPECT_TRUE(files::write(folder.path() / "file/below", "x"));
    EXPECT_TRUE(files::write(folder.path(), "x"));
}

TEST(Files, AFullDiskLeavesTheOldFile) {
    const TemporaryDirectory folder;
    const auto file = folder.path() / "pack.atf";
    ASSERT_FALSE(files::write(file, "old"));

    // A limit on file sizes fails in the middle of a write, as a full disk does.
    rlimit before{};
    getrlimit(RLIMIT_FSIZE, &before);
    // By default SIGXFSZ ends the process. Ignored, it lets the write fail with an error code
    // instead, so it stays ignored until the old limit is back.
    const auto handler = std::signal(SIGXFSZ, SIG_IGN);
    // Just the soft limit drops to 100,000 bytes. The hard one is kept, as an ordinary process
    // could not raise it again.
    const rlimit small{100'000, before.rlim_max};
    setrlimit(RLIMIT_FSIZE, &small);
    const std::error_code error = files::write(file, std::string(1'000'000, 'x'));
    setrlimit(RLIMIT_FSIZE, &before);
    std::signal(SIGXFSZ, handler);

    EXPECT_EQ(error, std::errc::file_too_large);
    EXPECT_EQ(files::read(file), "old");
    // No half-written second file shows up in the list.
    EXPECT_EQ(files::list(folder.path()).size(), 1u);
}

TEST(Files, ListsByNameWithoutHiddenOnes) {
    const TemporaryDirectory folder;
    // Written out of order, with one hidden file and one file inside a hidden directory; both must
    // be missing from the list.
    for (const char* name : {"b.xml", "a/z.xml", "a/.hidden", ".git/x.xml", "c d.xml"})
        ASSERT_FALSE(files::write(folder.path() / name, "x"));
    std::vector<std::string> names;
    for (const auto& path : files::list(folder.path()))
        names.push_back(path.lexically_relative(folder.path()).generic_string());
    EXPECT_EQ(names, (std::vector<std::string>{"a/z.xml", "b.xml", "c d.xml"}));
    EXPECT_TRUE(files::list(folder.path() / "none").empty());
    EXPECT_TRUE(files::exists(folder.path() / files::fromUrl("c%20d.xml")));
}

}
}
