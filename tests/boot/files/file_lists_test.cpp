/*
 * Checks the text form of file lists and the choice of files to fetch that is made from two such
 * lists. A list is written, read back, and read from disk both plain and encrypted. The second
 * test sets a full list against the local one, first with zq_CheckListFiles and then with
 * zq_CompareListFile, which pick different files from the same input.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "boot/TSinglePath.h"
#include "boot/files/zq_CommonHelpler.h"
#include "boot/files/zq_FileOperation.h"
#include "boot/files/zq_FilePath.h"
#include "boot/update/zq_CompareListFile.h"
#include "engine/system/files.h"
#include "player/save/DataProtectS.h"

namespace game {
using ::testing::ElementsAre;

namespace {

using F = zq_FileOperation;

std::string TextOf(const Bytes& bytes) { return {bytes.begin(), bytes.end()}; }

TEST(FileLists, ReadWhatTheyWrite) {
  const F::FileList list{{"a.txt", {"0af", true, zq_FileType::FileList, true, false, false}},
                         {"b", {"1", false, zq_FileType::APK, false, true, true}}};
  // Each record starts with "&" and has seven fields parted by spaces. Flags are written as 1 or 0
  // and the kind as its number, here 2 for FileList and 5 for APK.
  const std::string text = "&a.txt 0af 1 2 1 0 0&b 1 0 5 0 1 1";
  EXPECT_EQ(text, TextOf(F::DictionaryToBytes(list)));
  EXPECT_EQ(list, F::StringToDictionary(text));
  // Reading is lenient: the digest is put in small letters, a flag that is not 0 counts as set,
  // extra fields are ignored and a record with too few is skipped.
  EXPECT_EQ(list, F::StringToDictionary("&a.txt 0AF yes 2 x 0 0 more&b 1 0 5 0 1 1&too few fields"));
  EXPECT_EQ(F::FileList(), F::StringToDictionary(""));
  // A name that occurs twice or a kind that is no number spoils the whole list. That gives no list
  // at all, unlike the empty text above, which gives an empty one.
  for (const char* bad : {"&a 1 0 0 0 0 0&a 1 0 0 0 0 0", "&a 1 0 kind 0 0 0"}) {
    EXPECT_FALSE(F::StringToDictionary(bad)) << bad;
  }
  EXPECT_FALSE(F::BytesToDictionary({}));

  const std::string file = TSinglePath::PERSISTENTPATH() + "/list";
  EXPECT_FALSE(F::FileToDictionary(file, false));
  Files::Write(file, text);
  EXPECT_EQ(list, F::FileToDictionary(file, false));
  EXPECT_EQ(zq_CommonHelpler::GetMD5String(text), zq_CommonHelpler::GetMD5FromFile(file));
  Files::Write(file, DataProtectS::EncryptTextStr(text));
  EXPECT_EQ(list, F::FileToDictionary(file, true));
  EXPECT_EQ("", zq_CommonHelpler::GetMD5FromFile(file + "s"));
}

TEST(FileLists, TellWhatHasToBeFetched) {
  Files::Write(zq_FilePath::GetFileURL(zqEFileVersion::Local, zq_FileType::FishPatches, "same", true), "x");
  Files::Write(zq_FilePath::GetFileURL(zqEFileVersion::Local, zq_FileType::FishPatches, "changed", true), "x");
  // All three are listed locally, but only "same" and "changed" were put on disk, so "lost" has to
  // be fetched although its digest agrees.
  const std::string local = "&same 1 0 0 1 0 0&changed 1 0 0 1 0 0&lost 1 0 0 1 0 0";
  const std::string all =
      "&same 1 0 0 1 0 0&changed 2 0 0 1 0 0&lost 1 0 0 1 0 0&new 1 0 1 1 0 0&foreign 1 0 0 0 0 0&../x 1 0 0 1 0 0";
  const auto namesOf = [](const std::vector<PS0002DownFile>& files) {
    std::vector<std::string> names;
    for (const PS0002DownFile& file : files) names.push_back(file.name);
    return names;
  };
  const auto packed = zq_CheckListFiles::CreateFileList_FromPacket(all, local);
  // "foreign" is left out because its flag after the kind is 0, and "../x" because its name leads
  // out of the folder.
  EXPECT_THAT(namesOf(packed), ElementsAre("changed", "lost", "new"));
  EXPECT_EQ(TSinglePath::STEAMPATH() + "/FishTexture/new", packed.at(2).url);
  // Without a local list even "same" is fetched, though its file is there.
  EXPECT_THAT(namesOf(zq_CheckListFiles::CreateFileList_FromPacket(all, "")),
              ElementsAre("same", "changed", "lost", "new"));

  zq_AssetBundleConfig::StrWebUrl = "https://files.example/";
  zq_CompareListFile comparer;
  // The caller's function decides which files this comparer may fetch. Only "foreign" passes it,
  // so "changed", "lost" and "new" do not appear.
  comparer.FuncCompare = [](const zq_stFileName& file) { return !file.bLocal; };
  comparer.Compare(all, local, false);
  EXPECT_THAT(comparer.GetExistFileList(), ElementsAre("same"));
  EXPECT_THAT(namesOf(comparer.GetDownFileList()), ElementsAre("foreign"));
  EXPECT_EQ("https://files.example/foreign", comparer.GetDownFileList().at(0).url);
}

}  // namespace
}  // namespace game
