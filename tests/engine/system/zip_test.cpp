/*
 * Packs archives in memory, reads them back and unpacks them, with good and with damaged data.
 * ZipWriter collects entries and Pack() gives the bytes that a ZipArchive is built from, so both
 * ends must agree on password and code page. Failures arrive as exceptions, and their texts are
 * compared as part of the contract.
 */
#include "engine/system/zip.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/system/files.h"

namespace game {
using namespace engine;
using ::testing::ElementsAre;

namespace {

Bytes Of(std::string_view text) { return {text.begin(), text.end()}; }

// Runs the action and gives the text of the std::exception it threw, or an empty text if it went
// through. Other kinds of exceptions are not caught.
template <class F>
std::string FailureOf(F action) {
  try {
    action();
  } catch (const std::exception& failure) {
    return failure.what();
  }
  return "";
}

TEST(Zip, ReadsBackWhatItWrote) {
  const std::string large(100000, 'x');
  for (const ZipWriter::Options& options :
       {ZipWriter::Options{}, {.password = "s3cret"}, {.codePage = "gbk"}, {.level = 0}}) {
    ZipWriter writer(options);
    writer.Add("联通/");  // its bytes in GBK look like UTF-8
    writer.Add("鱼/大.lua", Of(large));
    writer.Add("empty");
    const ZipArchive archive(writer.Pack(), options.password, options.codePage);
    ASSERT_EQ(3U, archive.entries().size());
    EXPECT_EQ("联通/", archive.entries()[0].name);
    EXPECT_TRUE(archive.entries()[0].isFolder());
    EXPECT_EQ("鱼/大.lua", archive.entries()[1].name);
    EXPECT_EQ(large.size(), archive.entries()[1].size);
    // Level 0 stores the bytes as they are, so only then do both sizes match; at the other
    // settings 100000 equal letters shrink.
    EXPECT_EQ(options.level == 0, archive.entries()[1].packedSize == large.size());
    EXPECT_EQ(Of(large), archive.Read(1));
    EXPECT_EQ(Bytes(), archive.Read(2));
  }
  EXPECT_TRUE(ZipArchive(ZipWriter().Pack()).entries().empty());
}

TEST(Zip, NoEntryLeavesTheFolder) {
  const std::string folder = Files::NewTemporaryFolder();
  ZipWriter writer;
  for (const char* name : {"../up", "/root", "a/../../up", "..", "a/../in.txt", "deep/er/file", "sub/", "back\\slash",
                           "..\\up", "../" /* a folder */}) {
    writer.Add(name, Of("x"));
  }
  const ZipArchive archive(writer.Pack());
  // The result holds the names as they are stored, without folders such as "sub/" and without the
  // refused names. On disk "a/../in.txt" becomes "in.txt" with no folder "a", and the backslash
  // separates folders.
  EXPECT_THAT(archive.Unpack(folder + "/target"), ElementsAre("a/../in.txt", "deep/er/file", "back\\slash"));
  EXPECT_THAT(Files::List(folder), ElementsAre("target"));
  EXPECT_THAT(Files::List(folder + "/target"), ElementsAre("back", "deep", "in.txt", "sub"));
  Files::Delete(folder);
}

TEST(Zip, DamagedArchivesSayWhatIsWrong) {
  ZipWriter writer({.password = "s3cret"});
  writer.Add("name", Of("content content content"));
  const Bytes good = writer.Pack();
  EXPECT_EQ("zip: name: No password provided", FailureOf([&] { ZipArchive(good).Read(0); }));
  EXPECT_THAT(FailureOf([&] { ZipArchive(good, "wrong").Read(0); }), testing::StartsWith("zip: name: "));
  // The content has 23 bytes, more than the 5 that this call allows.
  EXPECT_EQ("zip: name: larger than is allowed", FailureOf([&] { ZipArchive(good, "s3cret").Read(0, 5); }));
  EXPECT_EQ("zip: /no/file: there is no such file", FailureOf([] { ZipArchive::Open("/no/file"); }));
  EXPECT_EQ("zip: Not a zip archive", FailureOf([] { ZipArchive(Of("no archive, but long enough to be one")); }));
  // Each shorter piece, from one byte up to all but the last, has to fail.
  for (std::size_t length = 1; length < good.size(); ++length) {
    const Bytes cut(good.begin(), good.begin() + static_cast<long>(length));
    EXPECT_NE("", FailureOf([&] { ZipArchive(cut, "s3cret").Read(0); })) << length;
  }
  // Whatever byte is wrong, it is a failure or does not matter.
  for (std::size_t i = 0; i < good.size(); ++i) {
    Bytes changed = good;
    changed[i] ^= 0x41;
    // The text of a failure is ignored here. If Read() does return, the check inside the action
    // demands the unchanged content.
    FailureOf([&] { EXPECT_EQ(Of("content content content"), ZipArchive(changed, "s3cret").Read(0)) << i; });
  }
}

}  // namespace
}  // namespace game
