/*
 * Packs and unpacks texts and archives and compares what comes back. Texts go through zq_Compress,
 * while archives are made and read by both ZipHelper and ZipCompion, which differ in how they
 * treat folders and empty entries. Folder gives an archive test a place of its own on disk and
 * deletes it at the end. NamesIn opens a finished archive, with names read as gbk, and expects
 * each file in it to hold the word "text", so tests that use it must write just that.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "boot/files/ZipCompion.h"
#include "boot/files/ZipHelper.h"
#include "boot/files/zq_Compress.h"
#include "core/Debugger.h"
#include "engine/system/codec.h"
#include "engine/system/files.h"
#include "engine/testing.h"

namespace game {
using ::testing::ElementsAre;
using ::testing::IsEmpty;

namespace {

Bytes BytesOf(std::string_view text) { return {text.begin(), text.end()}; }

std::vector<std::string> NamesIn(const std::string& file, const std::string& password = "") {
  std::vector<std::string> names;
  const ZipArchive archive = ZipArchive::Open(file, password, "gbk");
  for (std::size_t i = 0; i < archive.entries().size(); ++i) {
    names.push_back(archive.entries()[i].name);
    // Entries for folders carry no content, so only files are read.
    if (!archive.entries()[i].isFolder()) EXPECT_EQ(BytesOf("text"), archive.Read(i));
  }
  return names;
}

struct Folder {
  const std::string path = Files::NewTemporaryFolder();
  ~Folder() { Files::Delete(path); }
};

TEST(PackedTexts, ComeBackOrAreEmpty) {
  Debugger::useLog = true;
  EXPECT_EQ("鱼 fish", zq_Compress::Decompress(zq_Compress::CompressStrToByte("鱼 fish")));
  EXPECT_EQ("", zq_Compress::Decompress(zq_Compress::CompressIt({})));
  const std::string packed = Codec::ToBase64(zq_Compress::CompressIt(BytesOf("{}")));
  EXPECT_EQ("{}", zq_Compress::Decompress(packed));
  // Packed nothing also comes back as an empty text, so the result alone does not tell success
  // from failure. The logged exception does.
  EXPECT_FALSE(drive::Logged("Exception : "));
  // The three inputs fail at different stages: in Base64, at the start of unpacking, and in the
  // middle. Sixteen characters of Base64 are 12 bytes, so the last one is a good beginning cut
  // short.
  for (const std::string& bad : {std::string("no Base64!"), Codec::ToBase64("no gzip"), packed.substr(0, 16)}) {
    EXPECT_EQ("", zq_Compress::Decompress(bad)) << bad;
    EXPECT_TRUE(drive::Logged("Exception : "));
    // Without this the next round would find the exception logged by the one before.
    drive::ForgetLines();
  }
}

TEST(Archives, NeverWriteOutsideTheirFolder) {
  const Folder folder;
  ZipWriter writer({.password = ""});
  // Three of the names lead out of the target. They are skipped, and the call still succeeds with
  // the others.
  for (const char* name : {"../x", "/x", "made/", "made/a", "b", "c/../../x"}) {
    writer.Add(name, name[std::string_view(name).size() - 1] == '/' ? Bytes() : BytesOf("text"));
  }
  writer.Add("empty");
  const Bytes archive = writer.Pack();
  Files::Write(folder.path + "/a.zip", archive);

  std::vector<std::string> written;
  // The target lies one folder deeper than needed: from one/in, both "../x" and "c/../../x" would
  // end up as one/x, where the listing of "one" below would show it.
  EXPECT_TRUE(ZipHelper::UnZip(folder.path + "/a.zip", folder.path + "/one/in", written));
  EXPECT_THAT(written, ElementsAre("made/a", "b"));
  EXPECT_THAT(Files::List(folder.path + "/one/in"), ElementsAre("b", "made"));
  Files::MakeFolder(folder.path + "/two/in");
  EXPECT_TRUE(ZipCompion::SaveZipNew(folder.path + "/two/in", archive));
  // SaveZipNew writes the entry without content as a file, whereas UnZip above left it out.
  EXPECT_THAT(Files::List(folder.path + "/two/in"), ElementsAre("b", "empty", "made"));
  EXPECT_THAT(Files::List(folder.path), ElementsAre("a.zip", "one", "two"));
  EXPECT_THAT(Files::List(folder.path + "/one"), ElementsAre("in"));

  // Only one of them makes the folders that no entry has named.
  ZipWriter deep;
  deep.Add("d/e", BytesOf("text"));
  Files::Write(folder.path + "/a.zip", deep.Pack());
  EXPECT_TRUE(ZipHelper::UnZip(folder.path + "/a.zip", folder.path + "/one/", written));
  // The list still held the names of the first call, so each call has to start it anew. A failed
  // call leaves it empty as well.
  EXPECT_THAT(written, ElementsAre("d/e"));
  EXPECT_FALSE(ZipCompion::SaveZipNew(folder.path + "/two", deep.Pack()));

  Files::Write(folder.path + "/a.zip", "no zip");
  EXPECT_FALSE(ZipHelper::UnZip(folder.path + "/a.zip", folder.path, written));
  EXPECT_THAT(written, IsEmpty());
}

TEST(Archives, TakeFilesAndFolders) {
  const Folder folder;
  const std::string from = folder.path + "/鱼", zip = folder.path + "/a.zip";
  Files::Write(from + "/in/b", "text");
  Files::Write(from + "/a", "text");
  Files::MakeFolder(from + "/none");

  EXPECT_TRUE(ZipHelper::Zip(from, zip, "secret"));
  // Zip keeps the packed folder itself as the root and adds an entry for each folder, so even the
  // empty one survives. A single file is stored without its path.
  EXPECT_THAT(NamesIn(zip, "secret"), ElementsAre("鱼/", "鱼/a", "鱼/in/", "鱼/in/b", "鱼/none/"));
  EXPECT_TRUE(ZipHelper::Zip(from + "/a", zip));
  EXPECT_THAT(NamesIn(zip), ElementsAre("a"));
  EXPECT_FALSE(ZipHelper::Zip(folder.path + "/missing", zip));

  EXPECT_TRUE(ZipCompion::CompressionZip(from, zip, 9, 4096));
  // CompressionZip stores files only, so the empty folder "none" is lost.
  EXPECT_THAT(NamesIn(zip), ElementsAre("鱼/a", "鱼/in/b"));
  EXPECT_TRUE(ZipCompion::CompressionZip(from + "/a", zip, 0, 4096));
  EXPECT_THAT(NamesIn(zip), ElementsAre("a"));
  EXPECT_FALSE(ZipCompion::CompressionZip(from, zip, 9, 0));
  EXPECT_FALSE(ZipCompion::CompressionZip(folder.path + "/missing", zip, 9, 4096));
  EXPECT_NE("", ZipCompion::ErrorMsg);
}

}  // namespace
}  // namespace game
