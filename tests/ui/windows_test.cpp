// Every window, opened with sample data and left as a player would. A new window is a row in the table.
//   PICTURES=/tmp/pictures ./test EveryWindow     saves what each looks like
#include "boot/PreStart.h"
#include "boot/update/ViewTiny_Updates.h"
#include "core/ToolTime.h"
#include "data/Equip.h"
#include "data/tables/EventTables.h"
#include "data/tables/ShopTables.h"
#include "data/zq_GameData.h"
#include "debug/ViewTiny_TestFishInfo.h"
#include "engine/json.h"
#include "events/EventSave.h"
#include "events/calendar/ViewTiny_SignJewels.h"
#include "events/competitive/ViewTiny_RaceTime.h"
#include "events/competitive/worldboss/infos.h"
#include "events/festival/ViewTiny_DoubleGolds.h"
#include "events/festival/spring/ViewTiny_ChineseKnotAct.h"
#include "events/festival/spring/ViewTiny_FireWorkAct.h"
#include "events/festival/spring/ViewTiny_RedpackAct.h"
#include "events/framework/ViewTiny_ImageShow.h"
#include "events/season/ViewTiny_SeasonTheory.h"
#include "hub/house/UI_House.h"
#include "hub/settings/ViewTiny_Set.h"
#include "hub/settings/zq_SettingData.h"
#include "net/session/login/ViewTiny_BangDingTiShi.h"
#include "net/session/login/ViewTiny_BindPhoneNumber.h"
#include "net/session/login/ViewTiny_CommonNonage.h"
#include "net/session/login/ViewTiny_LoginFail.h"
#include "net/session/login/ViewTiny_LoginTips.h"
#include "net/session/login/ViewTiny_MainLoginTip.h"
#include "net/session/login/ViewTiny_SyncPrompt.h"
#include "net/session/login/ViewTiny_TouristLogin.h"
#include "net/session/login/ViewTiny_WXQQLoad.h"
#include "payment/GiftSave.h"
#include "payment/house/ViewTiny_GiftFour01.h"
#include "payment/orders/ViewTiny_WxAliPay.h"
#include "payment/places/ViewTiny_MapGift.h"
#include "platform/ViewInner_GoodPing.h"
#include "platform/device/ViewTiny_StoreRating.h"
#include "player/name/ViewTiny_ModifyName.h"
#include "player/name/ViewTiny_NameSure.h"
#include "player/region/ViewTiny_RegionSelection.h"
#include "player/region/ViewTiny_RegionSelection_MakeSure.h"
#include "player/titles/ViewTiny_Title.h"
#include "player/topbar/ViewTiny_LevelUPError.h"
#include "player/zq_UserInfo.h"
#include "social/chat/ViewTiny_ChatSystem.h"
#include "social/friends/ViewTiny_Friends.h"
#include "ui/language.h"
#include "ui/popup/ViewTiny_DialogWait.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "ui/reward/ViewTiny_MainQuestReward.h"
#include "ui/reward/ViewTiny_RewardCommon.h"
#include "ui/stage.h"
#include "ui/window/TinyPanelMgr.h"
#include "web/ViewTiny_GetCDK.h"

namespace game {
namespace {

// One row of the table: how to bring a window up and how to leave it. Plain pointers are enough
// because the texts are literals and the openers are lambdas without captures, which convert to
// function pointers. An opener that needs a value must therefore make it inside its own body.
struct Window {
  // Compared with the class names of the living views, so it must match the class exactly. Rows
  // may share a name, as the test's index tells them apart.
  const char* name;
  void (*open)();
  const char* exit;  // the button that closes it; empty where there is no way on
};

// GoogleTest finds this function by the argument's type and uses it when it prints the parameter;
// without it a row would show up as raw bytes.
void PrintTo(const Window& window, std::ostream* out) { *out << window.name; }

// Gives the single instance of a view and makes it if there is none. An opener can therefore call
// it twice in a row, say for Init and then Open, and reach the same window.
template <class T>
Ref<T> The() {
  return SingleView<T>::Instance();
}

// Sample rewards in a fixed order. There are seven to choose from; a larger count would append
// default-made pointers with no item behind them.
std::vector<Ptr<Equip>> Items(std::size_t count) {
  std::vector<Ptr<Equip>> items;
  for (const auto& [id, amount] : std::initializer_list<std::pair<const char*, int>>{{"Ie_gold_01", 2500},
                                                                                     {"Ie_jewel_01", 120},
                                                                                     {"Bait_0003_01", 20},
                                                                                     {"Rod_0011_01", 5},
                                                                                     {"Sr_0005_01", 1},
                                                                                     {"D_Rod_0002_01", 12},
                                                                                     {"Coupons_1:80", 1}}) {
    items.push_back(Ptr<Equip>::New());
    items.back()->ID = id;
    items.back()->Count = amount;
  }
  // Cuts the list from its end: 2 keeps the gold and the jewels, 4 keeps the bait and the rod as
  // well.
  items.resize(count);
  return items;
}

// Each row becomes three tests, one for each language. An opener runs when the language is set and
// the player is loaded, so it may overwrite that player's fields, but it has to supply whatever
// else its window needs.
const Window windows[] = {
    {"ViewTiny_MainQuestReward", [] { ViewTiny_MainQuestReward::Instance()->Show(Items(7), 1, false, true, true); },
     "m_Receive"},
    {"ViewTiny_MainQuestReward", [] { ViewTiny_MainQuestReward::Instance()->Show(Items(2), 0, true, false, true); },
     "bgCollider"},
    {"ViewTiny_RewardCommon",
     [] {
       The<ViewTiny_RewardCommon>()->Init("_RenWuReward", Items(4), "");
       The<ViewTiny_RewardCommon>()->Open();
     },
     "btnSure"},
    {"ViewTiny_GetCDK", [] { The<ViewTiny_GetCDK>()->Show(); }, "m_btnClose"},
    {"ViewTiny_RaceTime", [] { The<ViewTiny_RaceTime>()->Show(false); }, "m_btnOK"},
    {"ViewTiny_BoxKun", [] { The<ViewTiny_BoxKun>()->Open(); }, ""},
    {"ViewTiny_CommonPrompt", [] { ViewTiny_CommonPrompt::InstantiateSimple("Sell three fish?"); }, "m_btnA"},
    {"ViewTiny_LoginFail", [] { The<ViewTiny_LoginFail>()->Open(0); }, "btn"},
    {"ViewTiny_CommonNonage", [] { ViewTiny_CommonNonage::NonageTip("请完成实名认证"); }, ""},
    {"ViewTiny_LoginTips", [] { The<ViewTiny_LoginTips>()->Show(1, ""); }, "m_btnOK"},
    {"ViewTiny_LoginTips", [] { The<ViewTiny_LoginTips>()->Show(10, ""); }, "m_btnOK"},
    {"ViewTiny_MainLoginTip", [] { The<ViewTiny_MainLoginTip>()->Open(); }, "btn_NoBind"},
    {"ViewTiny_BindPhoneNumber", [] { The<ViewTiny_BindPhoneNumber>()->Show(AcctAction::Login, {}); }, "m_btnClose"},
    {"ViewTiny_BangDingTiShi", [] { The<ViewTiny_BangDingTiShi>()->Open(); }, "m_quXiao"},
    {"ViewTiny_TouristLogin", [] { The<ViewTiny_TouristLogin>()->Open({}); }, "btn_Tourist"},
    {"ViewTiny_WxAliPay", [] { The<ViewTiny_WxAliPay>()->Show(600, {}); }, "Exit"},
    {"ViewTiny_WXQQLoad", [] { The<ViewTiny_WXQQLoad>()->Show({}); }, "BtnQQ"},
    {"ViewInner_GoodPing", [] { The<ViewInner_GoodPing>()->In(); }, "m_BtnClose"},
    {"ViewTiny_StoreRating", [] { The<ViewTiny_StoreRating>()->Open(); }, "later"},
    {"ViewTiny_SyncPrompt", [] { The<ViewTiny_SyncPrompt>()->Show("客户端版本过旧，请更新至最新版", {}); },
     "m_btnSync"},
    {"ViewTiny_DialogWait",
     [] {
       const Ref<ViewTiny_DialogWait> wait = The<ViewTiny_DialogWait>();
       // The callback is the window's own Out, bound before In shows the window, so whatever calls
       // ActJudge closes it.
       wait->ActJudge = {wait, &ViewTiny_DialogWait::Out};
       wait->In();
     },
     "m_btnYes"},
    {"ViewTiny_Updates", [] { ViewTiny_Updates::Instance()->Show({}, UpdateMode::Non_Wlan, 12000, false); },
     "m_btnCancelUpdate"},
    {"UI_House", [] { The<UI_House>()->In(); }, ""},
    {"ViewTiny_LevelUPError", [] { The<ViewTiny_LevelUPError>()->QueueIn(7, 8, {}); }, "m_btnYes"},
    {"ViewTiny_ModifyName",
     [] {
       // A fresh settings object replaces the shared one, so nothing that another test left there
       // shows up in the window. The name has to be set after this and before Show.
       zq_UserInfo::SetData = Ptr<zq_SettingData>::New();
       zq_UserInfo::SetData->m_strName("大鱼");
       The<ViewTiny_ModifyName>()->Show();
     },
     "m_btnClose"},
    {"ViewTiny_Set",
     [] {
       zq_UserInfo::SetData = Ptr<zq_SettingData>::New();
       zq_UserInfo::SetData->m_strName("大鱼");
       The<ViewTiny_Set>()->Show();
     },
     "m_btnClose"},
    {"ViewTiny_Friends",
     [] {
       zq_UserInfo::SetData = Ptr<zq_SettingData>::New();
       The<ViewTiny_Friends>()->Show();
     },
     "m_btnClose"},
    {"ViewTiny_NameSure", [] { The<ViewTiny_NameSure>()->Show("twelveletter", "100", {}); }, "m_btnCancel"},
    {"ViewTiny_RegionSelection", [] { The<ViewTiny_RegionSelection>()->Init(); }, ""},
    {"ViewTiny_RegionSelection",
     [] {
       The<ViewTiny_RegionSelection>()->Init();
       // Works the button from code instead of through a tap on the screen. This row differs from
       // the one above only by this click, so its picture shows the window as it stands
       // afterwards.
       The<ViewTiny_RegionSelection>()->node()->FindDeep("btn_CurrentCity")->Get<ClickDad>()->CallClick();
     },
     ""},
    {"ViewTiny_RegionSelection_MakeSure", [] { The<ViewTiny_RegionSelection_MakeSure>()->ChoosedCity(1, "深圳市"); },
     ""},
    {"ViewTiny_TestFishInfo", [] { The<ViewTiny_TestFishInfo>()->Show(); }, "btnClose"},
    {"ViewTiny_Title", [] { The<ViewTiny_Title>()->Open(); }, ""},
    {"ViewTiny_SignJewels", [] { The<ViewTiny_SignJewels>()->Open(); }, "close"},
    {"ViewTiny_ImageShow", [] { The<ViewTiny_ImageShow>()->Show(20, "_MainView_Event", "_GoTo", "board_shop"); },
     "close"},
    {"ViewTiny_DoubleGolds",
     [] {
       // Both ends are reckoned from the server's time, from the start of its day to three days
       // ahead, so the present lies within the period whenever the test runs.
       ViewTiny_DoubleGolds::startTime = ToolTime::SerTimeNewest.date();
       ViewTiny_DoubleGolds::endTime = ToolTime::SerTimeNewest.AddDays(3);
       The<ViewTiny_DoubleGolds>()->Open();
     },
     "m_btnback"},
    {"ViewTiny_Introduce", [] { UI_ViewPool::GiveTinyUI("ViewTiny_Introduce")->Open(); }, "close"},
    {"ViewTiny_RedpackAct",
     [] {
       // A fixed day, two days after the date put in RrdT below, so the distance between the two
       // is the same in every run.
       ToolTime::SerTimeNewest = DateTime(2027, 2, 8, 12);
       zq_UserInfo::UserData()->m_SpeData->SpItmCnt01 = 10;
       zq_UserInfo::UserData()->m_SpeData->RrdT = {"2027/02/06"};
       The<ViewTiny_RedpackAct>()->Open();
       The<ViewTiny_RedpackAct>()->RefreshKnotCount();
     },
     "close"},
    {"ViewTiny_RedpackDet", [] { The<ViewTiny_RedpackDet>()->Show(*zq_GameData::m_ListRedPack.at(0)); }, "close"},
    {"ViewTiny_RedpackRew", [] { The<ViewTiny_RedpackRew>()->Show(*zq_GameData::m_ListRedPack.at(1)); }, "close"},
    {"ViewTiny_ChineseKnotAct",
     [] {
       zq_UserInfo::UserData()->m_SpeData->SpeCdn = {4, 4, 1, 0, 0, 1, 0};
       zq_UserInfo::UserData()->m_SpeData->SpeRrd = {1, 0, 0, 0, 0, 0, 0};
       The<ViewTiny_ChineseKnotAct>()->Open();
     },
     "close"},
    {"ViewTiny_Rewards", [] { The<ViewTiny_Rewards>()->Show(3); }, "sure"},
    {"ViewTiny_FireWorkAct", [] { The<ViewTiny_FireWorkAct>()->Open(); }, "close"},
    {"ViewTiny_BuyFireWorkeven", [] { The<ViewTiny_BuyFireWorkeven>()->Open(); }, "close"},
    {"ViewTiny_SpringFestivalAct", [] { The<ViewTiny_SpringFestivalAct>()->Open(); }, "close"},
    {"ViewTiny_ChatSystem", [] { The<ViewTiny_ChatSystem>()->Show(); }, "m_BtnClose"},
    {"ViewTiny_MapGift",
     [] {
       // Reckoned from the server's time rather than written out, so the gift still has two days
       // left at every run. The save takes it as text in this format.
       const std::string end = ToolTime::SerTimeNewest.AddDays(2).Text("yyyy-MM-dd HH:mm:ss");
       zq_UserInfo::m_dicMapSpaGift.Set("7", Ptr<MapGifts>::New(0, end));
       // The card is an object of its own behind a pointer, so it must exist before its Amount can
       // be set.
       zq_UserInfo::UserData()->MoneyCard = Ptr<MoneycardSave>::New();
       zq_UserInfo::UserData()->MoneyCard->Amount = 500;
       The<ViewTiny_MapGift>()->Show(zq_GameData::GetRewardsDataByID("mapgift_7"));
     },
     "m_btnClose"},
    {"ViewTiny_GiftFour01", [] { The<ViewTiny_GiftFour01>()->Init(zq_GameData::m_dicGiftData1.at("gift_lake_4")); },
     "m_btnClose"},
    {"ViewTiny_SeasonTheory",
     [] {
       // Builds the nested record from one JSON text, its Quest list included, and replaces the
       // player's whole seasonTheory rather than single fields.
       zq_UserInfo::UserData()->seasonTheory = FromJson<SeasonTheory>(
           R"({"Lv": 14, "Exp": 930, "Style": 1, "NReward": 9, "HReward": 8, "Quest": [{"ID": "STQ_1_1", "Prog": 4}]})");
       The<ViewTiny_SeasonTheory>()->In();
     },
     ""},
};

// Runs one row of the table in one language. The two helpers are static, since they work on the
// living views and the running test rather than on anything the fixture holds.
class EveryWindow : public UiScene, public ::testing::WithParamInterface<std::tuple<Window, Language>> {
 protected:
  // Searches the views that already exist instead of asking SingleView, whose Instance would make
  // a missing window and so hide that the opener failed. Gives the first match, or null when there
  // is none, which the caller has to check.
  static Ref<IView> Find(std::string_view name) {
    for (const Ref<IView>& view : Node::FindTypes<IView>()) {
      if (ClassNameOf(*view) == name) return view;
    }
    return nullptr;
  }
  static void SavePicture() {
    const std::string test = ::testing::UnitTest::GetInstance()->current_test_info()->name();
    // The test's full name is like OpensAndCloses/ViewTiny_GetCDK_Chinese_9, and only the part
    // behind the slash names the picture. Without a slash, find gives npos, adding one wraps it to
    // 0, and the whole name is kept.
    drive::Picture(test.substr(test.find('/') + 1));
  }
};

TEST_P(EveryWindow, OpensAndCloses) {
  const auto& [window, language] = GetParam();
  Speak(language);
  // Must come before the opener, which writes its sample data into the player loaded here.
  LoadPlayer();
  window.open();
  // Time for the window to finish opening, also when it comes up through a queue, before it is
  // looked for and pictured.
  drive::Run(2);
  const Ref<IView> opened = Find(window.name);
  // Ends the test on failure, because everything below reaches through this handle.
  ASSERT_TRUE(opened && opened->Running());
  SavePicture();
  if (const Ref<Node> frame = opened->node()->Find("Panel/frame")) {
    // Aims 14 units inside the frame's lower corner on both axes, where no button is expected.
    // With the frame at (0, 0) and a box starting at (-200, -300), the tap goes to (-186, -286).
    // Windows without a Panel/frame skip this step.
    drive::Tap(Vec2(frame->position()) + frame->Get<Widget>()->boxMin() + Vec2(14));
    drive::Run(0.5F);
    // The handle is tested again before it is used, since it turns false if the tap has destroyed
    // the window.
    ASSERT_TRUE(opened && opened->Running()) << "a tap beside its buttons doesn't close it";
  }
  if (const Ref<Node>& around = opened->mBgCollider; around && around->active()) {
    // Three times as wide as high, while the usual screen is upright. A collider sized for the
    // upright screen would leave strips at both sides where a tap gets past it. Each change of
    // size is followed by a frame so that the layout can adapt.
    drive::ScreenSize(1500, 500);
    drive::Frames();
    EXPECT_GE(around->Get<Widget>()->size().x, Screen::width()) << "in a wide window too";
    // Back to the upright screen before the exit is tapped, so the button is tapped in the usual
    // layout and not in the wide one.
    drive::ScreenSize(640, 1136);
    drive::Frames();
  }
  // Rows without an exit end here, so the checks of closing, of the queue and of the error log
  // apply only to rows that name a button.
  if (!*window.exit) return;
  EXPECT_TRUE(drive::Tap(opened->node()->FindDeep(window.exit)));
  drive::Run(1);
  // Holds in both cases: a destroyed window turns the handle false, and one that is kept for later
  // use is no longer running.
  EXPECT_FALSE(opened && opened->Running());
  // A window can stop running and still leave an entry in the queue, so this is checked apart from
  // the window itself.
  EXPECT_EQ(0, TinyPanelMgr::QueueSize());
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

INSTANTIATE_TEST_SUITE_P(, EveryWindow,
                         ::testing::Combine(::testing::ValuesIn(windows),
                                            ::testing::Values(Language::Lan_Chinese, Language::Lan_English,
                                                              Language::Lan_Indonesia)),
                         [](const auto& info) {
                           // GoogleTest demands unique names, and some rows share theirs, so the
                           // index is added at the end. The language varies fastest: the fourth
                           // row, ViewTiny_GetCDK, has the indexes 9 to 11. Cutting four
                           // characters drops the "Lan_", so Lan_Chinese becomes Chinese.
                           return std::string(std::get<0>(info.param).name) + "_" +
                                  EnumName(std::get<1>(info.param)).substr(4) + "_" + std::to_string(info.index);
                         });

}  // namespace
}  // namespace game
