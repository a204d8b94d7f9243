// The settings window and what it opens, from the tap to what the server keeps.
#include "engine/atlas.h"
#include "engine/device.h"
#include "engine/system/files.h"
#include "engine/texture.h"
#include "engine/widgets.h"
#include "engine/window.h"
#include "hub/settings/ViewTiny_FeedBackItem.h"
#include "hub/settings/ViewTiny_Set.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "platform/InvokeCamera.h"
#include "player/avatar/LoadHeadImage.h"
#include "server/played.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"

namespace game {
namespace {

// Opens the window as a player does, by the picture in the top bar. The ASSERTs in both helpers
// only leave the helper, so a test goes on after they fail.
struct SettingsWindow : PlayedWindows {
  void Open() {
    // The bar has to be in, in the mode with the head, before its picture can be tapped.
    ViewInner_CommTops::Instance()->TryIn(1, TopInMode::With_Head);
    ViewInner_CommTops::Instance()->SwitchTopBar_AtOnce(true);
    drive::Run(1);
    EXPECT_TRUE(drive::Tap(ViewInner_CommTops::Instance()->node()->FindDeep("m_btnAvatar")));
    drive::Run(1);
    ASSERT_TRUE(IsOpen<ViewTiny_Set>());
  }
  static void Tap(const char* part, const char* window = "ViewTiny_Set") {
    // The window is looked up by name at each tap, so a part can be tapped in whichever window has
    // just opened. The 0.6 seconds afterwards let windows come and go before the next tap.
    const Ref<IView> opened = UI_ViewPool::Find(window);
    ASSERT_TRUE(opened) << window;
    EXPECT_TRUE(drive::Tap(opened->node()->FindDeep(part))) << part;
    drive::Run(0.6F);
  }
};

TEST_F(SettingsWindow, SwitchesWhatTheServerAndTheDeviceKeep) {
  Open();
  for (const char* button : {"m_btnMusicOn", "m_btnEffectVoiceOn", "m_btnVibrationOn", "m_btnCameraShootOn"})
    Tap(button);
  // A reference into the server's save, so later taps show in it without fetching it again.
  const SettingInfo& kept = *save().SettingInfo;
  // Both sides are checked: the sum is what the server keeps, the line below what the client
  // holds.
  EXPECT_EQ(0, kept.Music + kept.SoundEffect + kept.Vibration + kept.CameraShoot);
  EXPECT_FALSE(Settings().m_bBgMusic || Settings().m_bEffect || Settings().m_bVIB || Settings().m_bCameraShoot);
  // The button named Off is the one that turns the music on again, as those named On turned things
  // off above.
  Tap("m_btnMusicOff");
  EXPECT_EQ(1, kept.Music);

  Tap("SetFPS");
  EXPECT_EQ(30, Window::rate);
  EXPECT_EQ(2, Preferences::Int("SetFPS"));
  Tap("SetDragAnger");
  EXPECT_FALSE(zq_UserInfo::BoolAorBDragAnger());
  Tap("m_btnClose");
  // The window is opened anew between the two taps. The second tap leads back to 60 and to the old
  // way of dragging, so the state has outlived the window.
  Open();
  Tap("SetFPS");
  Tap("SetDragAnger");
  EXPECT_EQ(60, Window::rate);
  EXPECT_TRUE(zq_UserInfo::BoolAorBDragAnger());
  Tap("m_btnClose");
  EXPECT_FALSE(IsOpen<ViewTiny_Set>());
}

TEST_F(SettingsWindow, ChangesThePlayersPicture) {
  const Ref<LoadHeadImage> own = Node::New("LoadHeadImage")->Add<LoadHeadImage>();
  Open();
  Tap("m_btnChangeAvatar");
  drive::Picture("heads");
  // Sure without a choice keeps the picture he has, number 1.
  Tap("m_btnSure", "HeadChoiceField");
  EXPECT_EQ(1, save().SettingInfo->Head);
  Tap("m_btnChangeAvatar");
  Tap("007", "HeadChoiceField");
  Tap("m_btnSure", "HeadChoiceField");
  EXPECT_EQ(7, save().SettingInfo->Head);
  // The server keeps the number 7, the client the text 007 with its zeros.
  EXPECT_EQ("007", Settings().m_strAvatar());

  // Each photo has a number of its own; one that was not taken counts for nothing.
  for (const auto& [isTaken, number] : {std::pair{true, 100}, {false, 100}, {true, 101}}) {
    // The first photo gets 100, the failed one leaves 100 in place, and the next gets 101, so a
    // failure uses up no number. The real host is put back after each round.
    const auto camera = std::exchange(InvokeCamera::host, isTaken ? InvokeCamera::host : [](bool) { return ""; });
    Tap("m_btnChangeAvatar");
    Tap("m_btnxiangji", "HeadChoiceField");
    Tap("m_btnSure", "HeadChoiceField");
    // The number is captured by a copy of its own because C++17 lambdas can't capture a structured
    // binding directly.
    EXPECT_TRUE(drive::Until([&, number = number] { return save().SettingInfo->Head == number; })) << number;
    InvokeCamera::host = camera;
  }

  // Nor does one that was not chosen in the end.
  const Ref<Picture> shown = SingleView<ViewTiny_Set>::Living()->m_texAvatar;
  // The pictures are compared by their PNG bytes, since the number alone wouldn't tell whether the
  // right one is shown.
  const Bytes chosen = shown->texture->ToPng();
  const std::string photo = Files::NewTemporaryFolder() + "/gift.png";  // the stand-in might take the same fish again
  ASSERT_TRUE(Files::Write(photo, Atlas::Find("icon", "gift")->ToPng()));
  // This host returns the same photo each time and also serves the last photo of this test.
  InvokeCamera::host = [photo](bool) { return photo; };
  const auto forOthers = [this] { return peer().player.Notes.value("CustomHead").text; };
  const std::string before = forOthers();
  Tap("m_btnChangeAvatar");
  Tap("007", "HeadChoiceField");
  Tap("m_btnxiangji", "HeadChoiceField");
  // The photo is already shown before Sure is tapped, and the mark on 007 goes, as only one choice
  // can hold.
  EXPECT_TRUE(drive::Until([&] { return shown->texture->ToPng() != chosen; }));
  EXPECT_FALSE(UI_ViewPool::Find("HeadChoiceField")->node()->FindDeep("007")->FindDeep("Press")->active());
  drive::Run(1);
  // The photo has reached the server by now, so closing without Sure has to undo three things: the
  // number, the picture in the window and the note under CustomHead.
  EXPECT_NE(before, forOthers());
  Tap("m_btnClose", "HeadChoiceField");
  EXPECT_EQ(101, save().SettingInfo->Head);
  drive::Run(1);
  EXPECT_EQ("101", Settings().m_strAvatar());
  EXPECT_EQ(chosen, shown->texture->ToPng());
  EXPECT_EQ(before, forOthers());

  // After a built-in one the next photo isn't taken for the first, which is still kept in a file.
  for (const char* picture : {"007", "m_btnxiangji"}) {
    Tap("m_btnChangeAvatar");
    Tap(picture, "HeadChoiceField");
    Tap("m_btnSure", "HeadChoiceField");
  }
  // The number goes on from 101 to 102 although 7 was chosen in between, so it doesn't follow from
  // the picture worn last. Starting again at 100 would hit the file of the first photo.
  EXPECT_TRUE(drive::Until([&] { return save().SettingInfo->Head == 102; }));
  Tap("m_btnClose");
}

TEST_F(SettingsWindow, TakesWhatThePlayerWrites) {
  Open();
  Tap("m_btnFeedback");
  drive::Picture("feedback");
  // Nothing has been written yet, so this tap must leave the window open; with text, the same
  // button sends it and the window closes.
  Tap("m_btnrefer", "ViewTiny_FeedBackItem");
  ASSERT_TRUE(IsOpen<ViewTiny_FeedBackItem>());
  SingleView<ViewTiny_FeedBackItem>::Living()->node()->FindDeep("m_reqFeedBackText")->Get<InputField>()->value("Hello");
  Tap("m_btnrefer", "ViewTiny_FeedBackItem");
  EXPECT_THAT(server->last, ::testing::HasSubstr("Hello"));
  drive::Run(1);
  EXPECT_FALSE(IsOpen<ViewTiny_FeedBackItem>());
  Tap("m_btnClose");
}

TEST_F(SettingsWindow, TheLanguageHoldsFromTheNextStart) {
  Open();
  Tap("btnSelectLanguage");
  Tap("togIndonesia", "ViewTiny_Language");
  drive::Picture("language");
  Tap("btnOk", "ViewTiny_Language");
  drive::Picture("language_sure");
  // Agreeing to the prompt ends the game, because the chosen language is only taken up at a start.
  EXPECT_TRUE(drive::Tap(ViewTiny_CommonPrompt::Instance->m_btnAquaB->node()));
  EXPECT_THAT(drive::Left(), ::testing::Contains("quit"));
  // The choice is stored as text, and each of the three texts must lead back to its own language.
  for (const auto& [chosen, language] : {std::pair{"Indonesian", Language::Lan_Indonesia},
                                         {LangS::strChinese, Language::Lan_Chinese},
                                         {LangS::strEnglish, Language::Lan_English}}) {
    EXPECT_EQ(language, LangS::ReturnLang(chosen));
  }
  EXPECT_EQ("Indonesian", Preferences::Text(LangS::kChosen));
  // Copying this layout plays the next start, after which the stored choice is the language in
  // use.
  Layouts::ReadTemplate(SOURCE_DIR "/tests/hub/assets/NextStart.xml")->Copy();
  EXPECT_EQ(Language::Lan_Indonesia, LangS::eLan());
}

}  // namespace
}  // namespace game
