// What is offered after a lost fish: one button on the screen, and a while later perhaps a window. Somebody says first
// what it would be good for.
#include <algorithm>

#include "core/MessageCenter.h"
#include "core/ToolTime.h"
#include "data/tables/ShopTables.h"
#include "data/tables/WorldTables.h"
#include "data/zq_GameData.h"
#include "engine/text.h"
#include "engine/widgets.h"
#include "events/competitive/Race.h"
#include "events/framework/ActivityDataManager.h"
#include "events/framework/EventHub.h"
#include "fishing/hud/UI_InGame.h"
#include "fishing/results/ViewInGame_FailV2.h"
#include "fishing/round/TargetFishing.h"
#include "fishing/round/main/GameMainCtrl.h"
#include "items/BagDataTool.h"
#include "net/session/Ask.h"
#include "net/transport/records/AccountRecords.h"
#include "payment/GiftSave.h"
#include "payment/gifts.h"
#include "payment/places/ViewTiny_MapGift.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "scene/place/MapSInfo.h"
#include "shop/store.h"
#include "tutorial/Tut_Switch.h"
#include "tutorial/ViewTiny_StoryMode.h"
#include "ui/button/ClickDad.h"
#include "ui/popup/MayOpen.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/labels.h"
#include "ui/window/UISceneManager.h"

namespace game {

using Fish = TargetFishing;

namespace {

// Until when the place's gift can be bought, or nothing.
std::optional<DateTime> MapGiftEnd() {
  // The gifts are kept under the number of the place, written as text. Nothing comes back if the
  // place has no gift, none was offered, its state isn't 0 or its time is up. An end equal to the
  // server's time counts as up.
  const Ptr<MapGifts> offered = zq_UserInfo::m_dicMapSpaGift.value(std::to_string(MapSInfo::CurPlace()->m_iNO));
  if (!ZqUtil::MapGiftByMapIdx() || !offered || offered->State != 0) return std::nullopt;
  const DateTime end = ToolTime::StringToDate(offered->OutTime);
  return end > ToolTime::SerTimeNewest ? std::optional(end) : std::nullopt;
}

void OpenMapGift() {
  if (!MapGiftEnd()) return;  // bought meanwhile, or too late
  ZqUtil::RewardEvtEnterName = "FishingFail";
  SingleView<ViewTiny_MapGift>::Instance()->Show(ZqUtil::MapGiftByMapIdx());
}

// The reel gives no hints meanwhile.
void Tell(bool isOffering) { MessageCenter::SendMessage(MsgType::Fail_PopupGift, {"IsPopup", isOffering ? 1 : 0}); }

// The player is still here, and not in a new cast.
bool IsTheTime() {
  // Asked again after each wait or talk, since the player may have left or cast meanwhile. Scenes
  // other than the two named below get no window, and a race gets one just when Bool_RaceLineBreak
  // is set.
  const Ref<UISceneManager>& scenes = UISceneManager::Instance;
  if (!GameMainCtrl::Instance || !scenes || UISceneManager::IsInMain()) return false;
  if (!ZqUtil::MayOpenByItself(SingleView<ViewInGame_FailV2>::Living())) return false;
  const bool isOrdinary =
      scenes->sceneType == InGameSceneType::Ordinary || scenes->sceneType == InGameSceneType::EquipChallenge;
  return isOrdinary && (Race::Type == RaceType::Null || Fish::Bool_RaceLineBreak);
}

// Somebody says it, and a tap goes on.
void Say(const char* text, ActionDefault then) {
  // Callers send Tell(true) before this. Tell(false) answers it after the tap even when the time
  // has passed and nothing is opened, or the hints would stay off.
  const Ref<ViewTiny_StoryMode> story = SingleView<ViewTiny_StoryMode>::Instance();
  story->mainBg->localPosition({0, -363, 0});
  story->StoryShow(
      LocalizationFishS::Get(text),
      [story, then = std::move(then)] {
        story->StoryClose(true);
        if (IsTheTime()) then();
        Tell(false);
      },
      2, true);
}

}  // namespace

// --- The button

void ViewInGame_FailV2::Offer(const std::string& id, ActionDefault open) {
  // The id is both the name of the picture and the key of the text. The countdown shows if
  // _nMapTime is set, so that has to be set or cleared before this is called.
  m_sprOffer->sprite = id;
  ZqUtil::SetText(m_lblOffer, id);
  m_MapGifttime->node()->active(_nMapTime.has_value());
  m_btnOffer->onClick = std::move(open);
  m_btnOffer->node()->active(true);
}

// Tries the offers in order: the first payment, the gift of the place, the bundle, the box. The
// button is hidden and the time cleared first, so nothing of an earlier failure remains if none of
// them fits.
void ViewInGame_FailV2::ShowGiftBottom() {
  m_btnOffer->node()->active(false);
  _nMapTime.reset();
  const bool isSea = MapSInfo::IsOceanWater();
  if (isSea && ActivityDataManager::HasTab(WelfareRewardUIType::FRIST_PAY) && ZqUtil::IsBoolDisPlayGift("first_pay")) {
    return Offer("icon_gift_first_pay", [] { EventHub::Open(WelfareRewardUIType::FRIST_PAY, "FirstPayIcon"); });
  }
  if (!ShowMapGift()) ShowCheapOrBox();
}

bool ViewInGame_FailV2::ShowMapGift() {
  _nMapTime = MapGiftEnd();
  // MapGiftEnd gives a time just when the place has a gift, so the gift can be read here without a
  // check.
  if (_nMapTime) Offer(ZqUtil::MapGiftByMapIdx()->m_ID, &OpenMapGift);
  return _nMapTime.has_value();
}

// The bundle has gear for the sea.
void ViewInGame_FailV2::ShowCheapOrBox() {
  const bool isOffered = MapSInfo::IsOceanWater() && ActivityDataManager::HasTab(WelfareRewardUIType::SUPREMACYGIFT);
  const Ptr<zq_GiftData1> pack = isOffered ? ZqUtil::GetCheap01() : nullptr;
  if (!pack) return OpenBoxCtrl();
  Offer("chaoji_01", [] { EventHub::Open(WelfareRewardUIType::SUPREMACYGIFT, "FishingFailUI"); });
}

// Also reached while the gift of the place is still on the button, hence the hiding first. Below
// the level for the box it stays hidden.
void ViewInGame_FailV2::OpenBoxCtrl() {
  m_btnOffer->node()->active(false);
  if (zq_UserInfo::UserData()->m_nLevel() < zq_GameData::GachaOpenLv) return;
  Offer("_Treasure", [] { UI_InGame::Instance()->JudgeInGameAction(InGameActionEntry::EntryBox); });
}

// Clearing the time stops Tick and keeps the countdown off the next offer. Unlike a gift that runs
// out, this goes straight to the box and passes over the bundle.
void ViewInGame_FailV2::BuyGiftToCtrl() {
  _nMapTime.reset();
  OpenBoxCtrl();
}

void ViewInGame_FailV2::Tick() {
  if (!_nMapTime) return;
  const TimeSpan left = *_nMapTime - ToolTime::SerTimeNewest;
  if (left.totalSeconds() <= 0) {
    // Cleared before the next offer, which would otherwise show the countdown.
    _nMapTime.reset();
    return ShowCheapOrBox();
  }
  // Days are folded into the hours: 1 day, 2 hours, 5 minutes and 9 seconds read 26:05:09.
  m_MapGifttime->text(
      Text::Format("{0:00}:{1:00}:{2:00}", {left.hours() + 24 * left.days(), left.minutes(), left.seconds()}));
}

// --- The window

namespace {

struct Window {
  int kind;  // as the server calls it
  const char *name, *says;
};
constexpr int kFirstPay = 1, kCheap = 2, kMapGift = 3, kBox = 9, kRecharge = 10;
// A kind needs a row here to be offered at all. The last one has no words because OfferWindow
// opens it through the hub before anything is said.
constexpr Window kWindows[] = {{kFirstPay, "ViewTiny_FirstPay", "fail_Payinterface_2"},
                               {kCheap, "ViewTiny_Cheap01", "fail_Payinterface_2"},
                               {kMapGift, "ViewTiny_MapGift", "fail_Payinterface_3"},
                               {kBox, "ViewTiny_FailBoxAnim", "fail_Payinterface_1"},
                               {kRecharge, "ViewTiny_RewardMainUImanager", nullptr}};

// Tells whether there was such a window, so that ShowGift can go on to another offer if not.
bool OpenNow(const char* name) {
  const Ref<IView_Tiny> window = UI_ViewPool::GiveTinyUI(name);
  if (!window) return false;
  ZqUtil::RewardEvtEnterName = "FishingFail";
  window->Open();
  return true;
}

// Gear that is made for other waters, or that could be stronger.
bool AdviseGear() {
  const EquipOn& on = zq_UserInfo::UserData()->m_EquipOn;
  // Makes an action for later. The entry is captured by value because the talk outlasts this
  // function.
  const auto open = [](InGameActionEntry entry) {
    return [entry] { UI_InGame::Instance()->JudgeInGameAction(entry); };
  };
  if (!BagDataTool::IsEquipAdaptWater(on.RodID) || !BagDataTool::IsEquipAdaptWater(on.ReelID)) {
    Tell(true);
    Say("NPC_help_the_window_2", open(InGameActionEntry::EntryBag));
    return true;
  }
  // The rod goes first if both could be stronger. The reel is then not mentioned.
  const bool isRod = BagDataTool::EquipCanUpgrade(on.RodID);
  if (!isRod && !BagDataTool::EquipCanUpgrade(on.ReelID)) return false;
  Tell(true);
  Say("NPC_help_the_window_1", [isRod, open] {
    Tut_Switch::sm_ShowCanLevelUp = true;
    open(isRod ? InGameActionEntry::OpenByRod : InGameActionEntry::OpenReel)();
  });
  return true;
}

// Up to level 12 the server's choice holds: asked 2 stays 2. From level 13 on it is the gift of
// the place while that can be bought, otherwise the box.
int ChooseWindow(int asked) {
  constexpr int beginner = 12;
  if (zq_UserInfo::UserData()->m_nLevel() <= beginner) return asked;
  return MapGiftEnd() ? kMapGift : kBox;
}

void OfferWindow(int kind) {
  const auto window = std::ranges::find(kWindows, kind, &Window::kind);
  // A number without a row, such as the 0 that stands before the server answers, opens nothing.
  // The bundle and the recharge need something to show, and the box comes with each fourth
  // failure.
  if (window == std::end(kWindows) || (kind == kCheap && !ZqUtil::GetCheap01()) ||
      (kind == kRecharge && !ActivityDataManager::Of(WelfareRewardUIType::SINGLE_CHARGE)) ||
      (kind == kBox && Fish::Index_Fail % 4 != 0)) {
    return;
  }
  if (kind == kRecharge) {
    return EventHub::Open(WelfareRewardUIType::SINGLE_CHARGE, "FishingFail");
  }
  const auto open = [name = window->name] { OpenNow(name); };
  Tell(true);
  // OpenMapGift looks at the time again, as the gift may run out during the talk.
  if (kind == kMapGift) return Say(window->says, &OpenMapGift);
  Say(window->says, open);
}

}  // namespace

Routine ViewInGame_FailV2::ShowGift() {
  // What the server would offer.
  const auto asked = Ptr<int>::New(0);
  // Nobody waits for the answer. The shared number lives as long as either side needs it, and if
  // the answer takes longer than the pause below, it is still 0 when read.
  Ask<proto::ReqPopupGift, ResPopup>({{"failTime", std::to_string(Fish::Index_Fail)}},
                                     [asked](const ResPopup& reply) { *asked = reply.PopupIndex; });
  if (IsTheTime() && ZqUtil::IsPopTrialGift(ZqUtil::TrialGiftData()) && !zq_UserInfo::BoolAorBTutTrial()) {
    // Set before the window opens, as the lesson starts in it, and taken back if there is no
    // window.
    Tut_Switch::sm_bTutEquipTrial = true;  // its lesson begins in the window
    Tut_Switch::tutIndex = 0;
    if (OpenNow("ViewTiny_TrialGift")) co_return;
    Tut_Switch::sm_bTutEquipTrial = false;
  }
  co_await Seconds(3);
  if (!IsTheTime()) co_return;
  constexpr int disappointments = 3;
  if (Fish::Index_FishGradeSFail >= disappointments && ZqUtil::IsPopupSmallGift() && OpenNow("ViewTiny_SmallGift")) {
    co_return;
  }
  // Advice on gear can come after any failure, as it is asked first. The windows below come after
  // even ones: with the box chosen, failure 2 brings nothing and failure 4 opens it.
  if (AdviseGear() || Fish::Index_Fail % 2 != 0) co_return;
  OfferWindow(ChooseWindow(*asked));
}

}  // namespace game
