/*
 * Checks where the game's configuration texts come from: the packaged file, the player's copy on
 * disk, or a download. The copy is held against a stored digest and replaced by the packaged text
 * when it does not fit. A download is taken only when it matches the digest named by the server,
 * and then it replaces the copy. The digests are kept in shared settings and static fields, so the
 * tests set them right before the call that reads them.
 */
#include "boot/files/LoadConfig.h"

#include <gtest/gtest.h>

#include "boot/files/zq_Compress.h"
#include "engine/device.h"
#include "engine/json.h"
#include "engine/resources.h"
#include "engine/system/codec.h"
#include "engine/system/files.h"
#include "engine/testing.h"
#include "player/name/zq_NickNameData.h"
#include "player/zq_UserInfo.h"

namespace game {
using namespace engine;
namespace {

struct ConfigTexts : testing::Test {
  ConfigTexts() {
    node = Node::New("start");
    config = node->Add<LoadConfig>();
    drive::Frames(1);
    packaged = Resources::Load<TextFile>(LoadConfig::DataPath_In)->text;
  }
  // Goes through a start of the game: the digest is read first, then the text is chosen with its
  // help.
  std::string Start() {
    config->ReadDFMD5();
    config->ConfigData_Hot();
    return config->Config().Data;
  }
  // Makes a download as the server would send it: JSON, then compressed, then Base64.
  static std::string Packed(const LoadConfig::TConf& texts) {
    return Codec::ToBase64(zq_Compress::CompressStrToByte(ToJson(texts)));
  }
  static LoadConfig::TConf Texts(const std::string& data, const std::string& font) {
    LoadConfig::TConf texts;
    texts.Data = data;
    texts.Font = font;
    return texts;
  }
  Ref<Node> node;
  Ref<LoadConfig> config;
  std::string packaged;
  const std::string copy = LoadConfig::DataPath_Out();
};

TEST_F(ConfigTexts, ThePlayersCopyHoldsThePackagedText) {
  EXPECT_EQ(LoadConfig::Instance, config);
  EXPECT_EQ(packaged, Start());
  EXPECT_EQ(packaged, Files::ReadText(copy));
  EXPECT_EQ(Codec::Md5(packaged), Preferences::Text("DataMD5_In"));

  // Neither a valid but different text nor an empty file fits the digest. Both are overwritten
  // with the packaged text.
  for (const char* broken : {"{}", ""}) {
    ASSERT_TRUE(Files::Write(copy, std::string_view(broken)));
    EXPECT_EQ(packaged, Start());
    EXPECT_EQ(packaged, Files::ReadText(copy));
  }
}

TEST_F(ConfigTexts, AnEmptyCopyNeverWins) {
  ASSERT_TRUE(Files::Write(copy, std::string_view()));
  // ReadDFMD5 is left out on purpose here and the stored digest is cleared, so the copy has to
  // lose by being empty.
  Preferences::Set("DataMD5_In", "");
  config->ConfigData_Hot();
  EXPECT_EQ(packaged, config->Config().Data);
}

TEST_F(ConfigTexts, TheServerSaysWhatIsMissing) {
  EXPECT_EQ(ConfigDown::Data, config->ConfigData());  // it has said nothing yet
  zq_UserInfo::DataMD5 = Codec::Md5(packaged);
  // The packaged text already has the digest that the server names, so nothing is requested, and
  // the copy is written all the same.
  EXPECT_EQ(ConfigDown::None, config->ConfigData());
  EXPECT_EQ(packaged, Files::ReadText(copy));
  using enum ConfigDown;
  EXPECT_EQ(None, LoadConfig::IsReqConfig(None, None));
  EXPECT_EQ(Font, LoadConfig::IsReqConfig(None, Font));
  EXPECT_EQ(Data, LoadConfig::IsReqConfig(Data, None));
  EXPECT_EQ(All, LoadConfig::IsReqConfig(Data, Font));
  // The answer is also kept in a static field, which still holds the result of the last call.
  EXPECT_EQ(All, LoadConfig::MConfigDown);
}

TEST_F(ConfigTexts, ADownloadCountsWhenItIsWhatTheServerMeant) {
  EXPECT_FALSE(config->BC_Data_Single("garbage", true));  // not even while the server's digest is unknown
  const std::string one = Packed(Texts("{\"a\":[]}", ""));
  // This digest is taken of the plain text, whereas AllMD5 below is taken of the packed one.
  zq_UserInfo::DataMD5 = Codec::Md5("{\"a\":[]}");
  EXPECT_TRUE(config->BC_Data_Single(one, true));
  EXPECT_EQ("{\"a\":[]}", Files::ReadText(copy));

  // The full download is packed twice: each part is a packed set of texts of its own and sits in a
  // field of the outer set.
  LoadConfig::TConf both;
  both.ZipData = Packed(Texts("{\"b\":[]}", ""));
  const std::string half = Packed(both);
  zq_UserInfo::AllMD5 = Codec::Md5(half);
  // The digest fits, but the font part is missing. The whole is refused and the copy keeps its
  // text, so no half of a download is stored.
  EXPECT_FALSE(config->BC(half));
  EXPECT_EQ("{\"a\":[]}", Files::ReadText(copy));

  both.ZipFont = Packed(Texts("", "{}"));
  const std::string whole = Packed(both);
  // Now both parts are there, but the server's digest is still that of the half one.
  EXPECT_FALSE(config->BC(whole));
  zq_UserInfo::AllMD5 = Codec::Md5(whole);
  EXPECT_TRUE(config->BC(whole));
  EXPECT_EQ("{\"b\":[]}", config->Config().Data);
  EXPECT_EQ("{}", Files::ReadText(LoadConfig::FontPath_Out()));
}

TEST(NickNames, HavePartsOfBothKinds) {
  const zq_NickNameData names = zq_NickNameData::Instance();
  for (const auto* parts :
       {&names.strFirstName, &names.strLastName, &names.strFirstName1, &names.strMidName1, &names.strLastName1}) {
    EXPECT_FALSE(parts->empty());
  }
}

}  // namespace
}  // namespace game
