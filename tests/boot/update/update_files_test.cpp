/*
 * Runs the file downloads and the update prompt against web answers scripted in the test, so no
 * real server is needed. The downloads report through callbacks, which write into one shared
 * string that is compared after a few driven frames. The prompt is shown once per mode and its
 * buttons are tapped; each answer is appended to a string, so the final comparison covers both the
 * order and the number of answers.
 */
#include <gmock/gmock.h>

#include "boot/update/ViewTiny_Updates.h"
#include "boot/update/WWWDownFile.h"
#include "engine/system/codec.h"
#include "engine/system/files.h"
#include "engine/web.h"
#include "ui/stage.h"

namespace game {
using ::testing::HasSubstr;

namespace {

TEST(UpdateFiles, AreCheckedAndTheCallerAlwaysHears) {
  drive::AnswerWeb([](const drive::WebCall& call) -> std::optional<HttpAnswer> {
    if (call.address.ends_with("FileList.kelb3d")) return HttpAnswer{"gone", 404, {}};
    return HttpAnswer{"", 200, {'o', 'k'}};
  });
  const Ref<WWWDownFile> files = Node::New("files")->Add<WWWDownFile>();
  std::string heard;
  // The file list gets a 404 while the digest file answers "ok". The callback must still come,
  // with an empty optional for the part that failed. Because the text is appended, a second call
  // would show up too.
  zq_DownMD5FileList{zqEFileVersion::Packet}.StartDown(
      [&](const std::optional<std::string>& digests, const std::optional<std::string>& list) {
        heard += digests.value_or("none") + " " + list.value_or("none");
      });
  drive::Frames(9);
  EXPECT_EQ("ok none", heard);

  const std::string path = Resources::dataFolder() + "/fetched";
  const auto fetch = [&](const std::string& md5) {
    // Tells a callback that never came ("nothing") from one that came without a path ("none").
    heard = "nothing";
    files->HttpDownloadFile("https://files.example/a", path, md5,
                            [&](const std::optional<std::string>& file) { heard = file.value_or("none"); });
    drive::Frames(4);
    return heard;
  };
  // The body is "ok", so the digest of "other" cannot match: no path is reported and no file may
  // remain. This has to run before the matching download, which leaves a file at the same path.
  EXPECT_EQ("none", fetch(Codec::Md5("other")));
  EXPECT_FALSE(Files::Exists(path));
  EXPECT_EQ(path, fetch(Codec::Md5("ok")));
  EXPECT_EQ("ok", Files::ReadText(path));

  EXPECT_FALSE(zq_DownAllWebRes::GetFileDownFinishFlag());
  zq_DownAllWebRes::SetFileDownFinishFlag();
  EXPECT_TRUE(zq_DownAllWebRes::GetFileDownFinishFlag());
  // The file now exists with other content than the setter left, so its mere existence must not
  // count as finished.
  Files::Write(zq_DownAllWebRes::GetFileDownFinish(), "1\n");
  EXPECT_FALSE(zq_DownAllWebRes::GetFileDownFinishFlag());
}

using UpdatePrompt = UiScene;

TEST_F(UpdatePrompt, OffersWhatTheModeAllows) {
  const auto seen = [](std::string_view name) {
    const Ref<Node> part = ViewTiny_Updates::Instance()->node()->FindDeep(name);
    return part && part->active();
  };
  std::string answers;
  const auto show = [&](UpdateMode mode) {
    // The size is given in kilobytes: 1536 / 1024 is shown as 1.50MB.
    ViewTiny_Updates::Instance()->Show([&](bool yes) { answers += yes ? "yes " : "no "; }, mode, 1536, false);
    drive::Run(0.5F);
    drive::Picture("update_" + EnumName(mode));
  };
  show(UpdateMode::Non_Wlan);
  EXPECT_THAT(TextOf(ViewTiny_Updates::Instance()->node(), "m_lblTitle"), HasSubstr("1.50MB"));
  drive::Tap(ViewTiny_Updates::Instance()->node()->FindDeep("m_btnCancelUpdate"));
  EXPECT_FALSE(seen("m_tmBgBig"));
  // A forced update has no way to decline, so the cancel button must be hidden and only the sure
  // button is tapped.
  show(UpdateMode::Non_Wlan_Force);
  EXPECT_FALSE(seen("m_btnCancelUpdate"));
  drive::Tap(ViewTiny_Updates::Instance()->node()->FindDeep("m_btnSure"));
  show(UpdateMode::Non_Wlan_Break);
  EXPECT_NE("", TextOf(ViewTiny_Updates::Instance()->node(), "m_lblTitle_Small"));
  drive::Tap(ViewTiny_Updates::Instance()->node()->FindDeep("m_btnRetry"));
  // One answer per tap: cancel gives no, sure and retry give yes.
  EXPECT_EQ("no yes yes ", answers);
}

}  // namespace
}  // namespace game
