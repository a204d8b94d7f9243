// What the game asks of the device, by whichever plugin the package has.
#include "engine/device.h"
#include "core/JSONObject.h"
#include "engine/system/files.h"
#include "engine/texture.h"
#include "fishing/results/after.h"
#include "net/session/Netres.h"
#include "platform/AdTransfer.h"
#include "platform/AndroidPlugom.h"
#include "platform/BuglyPlugin.h"
#include "platform/InvokeCamera.h"
#include "platform/SingleAndroidPSdk.h"
#include "platform/UsePackage.h"
#include "platform/VibratorCtrl.h"
#include "platform/ViewInner_GoodPing.h"
#include "platform/ios/AppleLang.h"
#include "platform/ios/IosParts.h"
#include "platform/ios/IosUISPlugin.h"
#include "platform/ios/SingleIOSPluginS.h"
#include "ui/popup/ViewQueue.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"

namespace game {
using ::testing::ElementsAre;
using ::testing::IsEmpty;

namespace {

// --- Android

class CommonPlugin : public UiScene {
 protected:
  CommonPlugin() { UsePackage(PayType_Online::demo); }
};

TEST_F(CommonPlugin, DoesWhatItHears) {
  // Quotes, a backslash, characters beyond ASCII and the empty text have to arrive unchanged.
  for (const char* text : {"大鱼 \"1\"", "", "a\\b"}) {
    SingleAndroidPSdk::copy(text);
    EXPECT_EQ(text, Device::clipboard());
  }
  drive::ForgetLeft();
  AndroidPlugom::vibrateNew(200);
  AndroidPlugom::vibratePatternNew({0, 100, 50}, -1);
  AndroidPlugom::vibrateCancel();
  // A pattern is noted by its times without the repeat argument, and cancelling shows as a
  // vibration of 0.
  EXPECT_THAT(drive::Left(), ElementsAre("vibrate 200", "vibrate 0 100 50", "vibrate 0"));
  AndroidPlugom::alert("Storm!");
  EXPECT_TRUE(ViewTiny_CommonPrompt::Instance);
  AndroidPlugom::showToast();
  AndroidPlugom::getPhoneModel();
  SingleAndroidPSdk::showCopiedToast();
  // These calls are only required to log no error.
  EXPECT_THAT(drive::Lines(LogKind::Error), IsEmpty());

  int state = 0;
  JSONObject message;
  // The message is itself JSON, escaped within the outer text, and is parsed a second time. State
  // 3 and id 7 are checked together as 10.
  AndroidPlugom::decodeProtocol(R"({"state":3,"message":"{\"id\":7}"})", state, message);
  EXPECT_EQ(10, state + message["id"].i());
}

// Each limit belongs to the longer time: 0.49 still gives 200, 0.5 already 800.
TEST(Vibrations, FollowTheFishsLength) {
  for (const auto& [length, milliseconds] :
       {std::pair(0.1F, 20), {0.15F, 200}, {0.49F, 200}, {0.5F, 800}, {0.79F, 800}, {0.8F, 1500}}) {
    EXPECT_EQ(milliseconds, zq_ViberatorArgs::FromFishLength(length)) << length;
  }
}

// Receives the photo's path. `OPERATIONS` makes `Taken` callable by its name, which is all that
// the camera is given besides the node.
class Photographer : public Component {
 public:
  std::string path;
  void Taken(std::string at) { path = std::move(at); }
  OPERATIONS(Photographer, Taken)
};
REGISTER(Photographer, Component)

TEST(Photos, AreCropped) {
  const std::string photo = Files::NewTemporaryFolder() + "/photo.png";
  Files::Write(photo, Texture::New(40, 20)->ToPng());
  InvokeCamera::host = [&photo](bool) { return photo; };
  const Ref<Photographer> asking = Node::New("Photographer")->Add<Photographer>();
  InvokeCamera::TakeCircleClipPhoto(asking->node(), "Taken");
  drive::Frames(2);
  const Ptr<Texture> round = Texture::FromBytes(*Files::Read(asking->path));
  // In a picture 40 by 20 the circle around (20, 10) has a radius of 10 at most. The pixel at x =
  // 5 is 15 away and must be transparent; the middle stays opaque.
  EXPECT_EQ(0, round->pixel(5, 10).a);
  EXPECT_EQ(1, round->pixel(20, 10).a);

  // The other form is a square that isn't too large for others.
  const Ptr<Texture> wide = Texture::New(1500, 1100);
  // The middle square of 1500 by 1100 starts at x = (1500 - 1100) / 2 = 200, so the red line is
  // its first column.
  for (int y = 0; y < 1100; ++y) wide->pixel(200, y, Color(1, 0, 0, 1));
  Files::Write(photo, wide->ToPng());
  InvokeCamera::TakeRectClipPhoto(asking->node(), "Taken");
  drive::Frames(2);
  const Ptr<Texture> square = Texture::FromBytes(*Files::Read(asking->path));
  EXPECT_EQ(128, square->width());
  EXPECT_EQ(128, square->height());
  EXPECT_EQ(Color(1, 1, 1, 1), square->pixel(1, 0));
  // Shrinking 1100 to 128 puts about 8.6 columns into one pixel. One red column among them lowers
  // green to about 0.88, while a crop starting further right would lose the line and leave 1.
  EXPECT_LT(square->pixel(0, 0).g, 0.9F);  // the line at its left edge

  InvokeCamera::host = [](bool) { return ""; };
  // Cleared first, or the path of the last photo would hide that none has come.
  asking->path.clear();
  InvokeCamera::TakeCircleClipPotolFromAlbum(asking->node(), "Taken");
  drive::Frames(2);
  EXPECT_EQ("", asking->path);
}

TEST(CrashReports, NeedTheirNumber) {
  std::vector<std::string> heard;
  BuglyPlugin::host = [&heard](const std::string& operation, const std::vector<std::string>& values) {
    // Only the first value is noted, which is enough to tell the calls apart.
    heard.push_back(operation + (values.empty() ? "" : " " + values.front()));
  };
  BuglyPlugin::InitBugly();
  EXPECT_THAT(heard, IsEmpty());
  const Ref<Node> node = Node::New("Start");
  // The node sleeps while the component is added, so that the number is in place before it wakes.
  node->active(false);
  const Ref<BuglyPlugin> agent = node->Add<BuglyPlugin>();
  ClassType::Find("BuglyPlugin")->field("BUGLY_APP_ID_ANDROID")->Change(&*agent, [](void* id) {
    *static_cast<std::string*>(id) = "0123456789";
  });
  node->active(true);
  BuglyPlugin::InitBugly();
  BuglyPlugin::SetUserId("42");
  // The list must match exactly: waking the node and calling `InitBugly` together set things up
  // once, and the user's number comes after that.
  EXPECT_THAT(heard, ElementsAre("ConfigDebugMode false", "ConfigAutoQuitApplication false", "ConfigDefault 100",
                                 "InitWithAppId 0123456789", "EnableExceptionHandler", "SetUserId 42"));
}

// --- IOS

TEST_F(IosParts, TheLanguageIsTheDevices) {
  Node::New("Language")->Add<LangS>();
  const Ref<AppleLang> language = PreStart::Instance->m_goEvt()->Add<AppleLang>();
  // Adding the component is what asks the device; reading the list here also empties it.
  EXPECT_THAT(Asked(), ElementsAre("GetIosNativeLanguageNew"));
  using enum Language;
  // Only "zh-Hans" means the simplified script, other "zh" tags the traditional one. Whatever is
  // neither Chinese nor English falls back to `Lan_Chinese`, even texts shorter than two letters.
  // The first entry names `std::pair` to fix the type for the braces after it.
  for (const auto& [tag, expected] : {std::pair("zh-Hans-CN", Lan_Chinese),
                                      {"zh-Hant-TW", Lan_ChineseTrandition},
                                      {"zh-HK", Lan_ChineseTrandition},
                                      {"zh", Lan_ChineseTrandition},
                                      {"en-GB", Lan_English},
                                      {"fr-FR", Lan_Chinese},
                                      {"e", Lan_Chinese},
                                      {"", Lan_Chinese}}) {
    // No case expects Indonesian, so a tag that changed nothing would be noticed.
    LangS::eLan(Language::Lan_Indonesia);
    Tell("GetIosNativeLanguageNew", tag);
    EXPECT_EQ(expected, LangS::eLan()) << tag;
  }
}

TEST_F(IosParts, VibratesInItsOwnWay) {
  Settings().m_bVIB = true;
  VibratorCtrl::Vibe(200);
  Settings().m_bVIB = false;
  VibratorCtrl::Vibe(200);
  // One request for two calls: the setting silences the second, and the 200 isn't passed on.
  EXPECT_THAT(Asked(), ElementsAre("Vibrate"));
}

TEST_F(IosParts, WhoHasCaughtEnoughIsAskedHowHeLikesTheGame) {
  Node::New("Queue")->Add<ViewQueue>();
  zq_UserInfo::m_MainTen = Ptr<MainTain>::New();
  zq_UserInfo::m_MainTen->MemoryNum = 1;
  zq_UserInfo::Instance().m_iMapIdx = 2;
  // One catch and one chance to ask, with the queue moved on and time for the window to open.
  const auto isAsked = [] {
    CountCatchHere();
    AskForRating();
    ViewQueue::UpdateIt();
    drive::Run(0.5F);
    return IsOpen<ViewInner_GoodPing>();
  };
  // Four catches bring nothing; the fifth opens the window.
  for (int i = 0; i < 4; ++i) EXPECT_FALSE(isAsked());
  ASSERT_TRUE(isAsked());
  Asked();
  const auto tap = [](const char* window, const char* button) {
    EXPECT_TRUE(drive::Tap(UI_ViewPool::Find(window)->node()->FindDeep(button))) << button;
    drive::Run(0.5F);
  };
  tap("ViewInner_GoodPing", "m_twoButton");
  // The window stays open beneath the feedback and closes only when the player comes back from
  // there.
  EXPECT_TRUE(IsOpen<ViewInner_GoodPing>());
  tap("ViewTiny_FeedBackItem", "m_btnback");
  EXPECT_FALSE(IsOpen<ViewInner_GoodPing>());
  ViewQueue::UpdateIt();
  // The closed window must have given up its turn, or nothing after it in the queue would show.
  EXPECT_FALSE(ViewQueue::IsQueue());
  EXPECT_FALSE(isAsked());  // once at each place

  // Opened directly, since catches at this place no longer bring it.
  SingleView<ViewInner_GoodPing>::Instance()->In();
  drive::Run(0.5F);
  tap("ViewInner_GoodPing", "m_sButton");
  EXPECT_FALSE(IsOpen<ViewInner_GoodPing>());
  // The list was last emptied before the first button, so this also shows that the way through the
  // feedback asks nothing of the device.
  EXPECT_THAT(Asked(), ElementsAre("EvaluateNew"));
}

TEST_F(IosParts, TheMenuHasAdverts) {
  IosUISPlugin& plugin = *IosUISPlugin::Instance;
  // Only the main menu brings the menu object; another kind of place leaves it empty.
  plugin.AddIosUIPrefab(IosUIType::FailChest);
  EXPECT_FALSE(plugin._iosMenu);
  plugin.AddIosUIPrefab(IosUIType::MainMenu);
  ASSERT_TRUE(plugin._iosMenu);
  const Ref<Node> button = plugin._iosMenu->node()->FindDeep("m_btnIosAd");
  // The button starts hidden and has to be switched on before it can be tapped.
  EXPECT_FALSE(button->active());
  plugin._iosMenu->SetAdBtnAct(true);
  std::vector<std::string> watched;
  // Notes the place and leaves the action uncalled, so no advert counts as watched to its end.
  AdTransfer::provider = [&watched](std::string_view place, const ActionDefault&) { watched.emplace_back(place); };
  drive::Run(0.5F);
  EXPECT_TRUE(drive::Tap(button));
  EXPECT_THAT(watched, ElementsAre("mainui"));
}

}  // namespace
}  // namespace game
