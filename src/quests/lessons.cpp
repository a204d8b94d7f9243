/*
 * Begins the lesson that belongs to the current main quest, as a step of the popup queue.
 * TeachForQuest picks it by the quest's id, the place and what the player has done. QueueLesson
 * looks again when the turn comes, and a lesson that is no longer needed ends its step with
 * End_ChangeExecute. `taught` keeps a lesson from being given twice, until MianQuestIsReadCtrl
 * clears it.
 */
#include "quests/lessons.h"

#include <algorithm>

#include "boot/PreStart.h"
#include "core/MessageCenter.h"
#include "data/Equip.h"
#include "data/tables/EventTables.h"
#include "data/zq_GameData.h"
#include "engine/device.h"
#include "events/competitive/Race.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "hub/settings/zq_SettingData.h"
#include "items/BagDataTool.h"
#include "payment/gifts.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "quests/MainQuestSystem.h"
#include "quests/NewMainQuest.h"
#include "quests/talk/ViewTiny_MainQuestTalk.h"
#include "tutorial/Tut_Switch.h"
#include "tutorial/skipping.h"
#include "ui/popup/ViewQueue.h"
#include "ui/reward/ViewTiny_MainQuestReward.h"
#include "ui/window/OpenWindows.h"
#include "ui/window/UISceneManager.h"

namespace game {

namespace {

void OpenPanel() { PreStart::Instance->MainQuestUICtr(MainQuest::ConditionOpen, false); }

void TeachRod() { ZqUtil::TeachUpgrade(zq_PropType::PT_Rod); }
void TeachReel() { ZqUtil::TeachUpgrade(zq_PropType::PT_Reel); }

// With what a new player has.
void ShowStartingGear() {
  std::vector<Ptr<zq_QuestItem>> gear;
  for (const auto& [id, count] :
       {std::pair("Rod_0001_01", 1), {"Sr_0001_01", 1}, {"Bait_0001_01", 20}, {"Line_0001_01", 20}}) {
    gear.push_back(Ptr<zq_QuestItem>::New(zq_QuestItem{id, count, 0}));
  }
  constexpr int received = 1;
  if (GameReelUICtrl::Instance)
    GameReelUICtrl::Instance->canCast = false;  // until the question that follows is answered
  ViewTiny_MainQuestReward::Instance()->Show(gear, received, true, false, false, &OfferLessons);
}

// The first link of a chain: the talk's act leads to the gear, and the gear's window is given
// OfferLessons to go on with.
void Welcome() {
  const Ref<ViewTiny_MainQuestTalk> talk = SingleView<ViewTiny_MainQuestTalk>::Instance();
  zq_SettingData::SetBullet(false);
  talk->RefreshTalkSContent(zq_GameData::GetMainQuestByID("Q01001"), false);
  talk->act = &ShowStartingGear;
}

constexpr const char* kFirstPay = "first_pay";

// The step is tied to the window through EndsWith, so nothing here ends it directly.
void OfferFirstPay() {
  const Ref<IView_Tiny> window = UI_ViewPool::GiveTinyUI("ViewTiny_FirstPay");
  OpenWindows::Open(window);
  ViewQueue::EndsWith(window);
}

// Follows the offer. The rod's lesson comes just when the gift can still be shown.
void AfterFirstPay() {
  if (ZqUtil::IsBoolDisPlayGift(kFirstPay)) ViewQueue::Begin_Add(QueueType::Tutorial, &TeachRod);
}

void TeachShop() {
  if (zq_UserInfo::UserData()->m_nTutLimitShop != 0) return ViewQueue::End_ChangeExecute();  // bought meanwhile
  Tut_Switch::sm_bTutLimitTheShop = true;
  Tut_Switch::tutIndex = 0;
  Tut_Switch::TutLimitTheShop();
}

// How gear and water go together, for who wears what is made for another one.
void GuideToGear() {
  const EquipOn& worn = zq_UserInfo::UserData()->m_EquipOn;
  // One fitting piece is enough to do without the guide, be it the rod or the reel.
  const bool isFit = BagDataTool::IsEquipAdaptWater(worn.RodID) || BagDataTool::IsEquipAdaptWater(worn.ReelID);
  if (isFit) return ViewQueue::End_ChangeExecute();
  MessageCenter::SendMessage(MsgType::OpenUI, {"ViewTiny_GameGuide"});
}

std::string taught;  // the quest whose lesson has begun

// When its turn comes, the quest may be done.
void QueueLesson(QueueType kind, void (*lesson)(), void (*then)() = nullptr) {
  // The id is copied when the lesson is queued and compared when it begins. If it was queued for
  // Q01007 and the player has moved on by then, the step ends and `taught` stays as it was.
  const auto begin = [lesson, quest = zq_UserInfo::UserData()->CurrQuestID] {
    const bool isDue = quest == zq_UserInfo::UserData()->CurrQuestID && !MainQuestSystem::MainQuestIsComplete();
    if (!isDue) return ViewQueue::End_ChangeExecute();
    taught = quest;
    lesson();
  };
  ViewQueue::Begin_Add(kind, begin, then ? ActionDefault(then) : ActionDefault());
}

bool IsTimeForLessons() { return !MainQuestSystem::MainQuestIsComplete() && Race::Type == RaceType::Null; }

}  // namespace

void MainQuestSystem::MianQuestIsReadCtrl() {
  if (!IsTimeForLessons() || !UISceneManager::IsInGame()) return;
  if (Tut_Switch::sm_bFirstInGame) Welcome();
  // Lets this call give a lesson again that had begun before, as long as its quest is open.
  // TeachForQuest alone would pass it over.
  taught.clear();
  TeachForQuest();
}

void MainQuestSystem::TeachForQuest() {
  // No lesson for a quest that is done, still unread or already taught, and none during a race.
  if (!IsTimeForLessons() || MainQuestDontRead() || taught == zq_UserInfo::UserData()->CurrQuestID) return;
  const SaveData_User& player = *zq_UserInfo::UserData();
  const std::string& quest = player.CurrQuestID;
  // Stands before the test for being in a game, because this lesson can begin in the main scene as
  // well.
  if (quest == "Q02009" && player.m_nTutLimitShop == 0) {
    if (!UISceneManager::IsInMain() && !UISceneManager::IsInGame()) return;
    OpenPanel();
    return QueueLesson(QueueType::Tutorial, &TeachShop);
  }
  if (!UISceneManager::IsInGame()) return;  // the others begin there
  if (quest == "Q01007") {
    constexpr int bought = 1;  // with a rod that is better than what the lesson makes
    // Three cases. With no box opened and the gift on show, the offer comes first. With a box
    // opened, or the gift not bought, the rod's lesson comes at once. With no box opened and the
    // gift bought, there is neither.
    if (player.m_nTutLowBoxOpened == 0 && ZqUtil::IsBoolDisPlayGift(kFirstPay)) {
      QueueLesson(QueueType::FristPayGift, &OfferFirstPay, &AfterFirstPay);
    } else if (player.m_nTutLowBoxOpened != 0 || ZqUtil::GetGiftState(kFirstPay) != bought) {
      QueueLesson(QueueType::Tutorial, &TeachRod);
    }
  } else if (quest == "Q01015") {
    QueueLesson(QueueType::Tutorial, &TeachReel);
  } else if (const int step = Preferences::Int("Index_GuideChange"); quest == "Q03001" && step >= 0 && step <= 3) {
    OpenPanel();
    QueueLesson(QueueType::Tutorial, &GuideToGear);
  }
}

void ZqUtil::TeachUpgrade(zq_PropType kind) {
  const bool isRod = kind == zq_PropType::PT_Rod;
  const std::string prefix = isRod ? "Rod_" : "Sr_";
  // The highest level that still counts, and the number of parts that must be exceeded. A rod of
  // level 3 with 11 parts is ready; one of level 4, or with 10 parts, isn't. For reels the limits
  // are level 4 and more than 13 parts.
  const int highest = isRod ? 3 : 4, debris = isRod ? 10 : 13;
  const auto isReady = [&](const std::string& id) {
    const Ptr<Equip> owned = zq_UserInfo::Instance().GetProp(id);
    return owned && owned->UpgLv >= 1 && owned->UpgLv <= highest && zq_GameData::GetAllDebris(id) > debris;
  };
  // The fallback, taken without a check when none of the better ones is ready.
  Tut_Switch::equipID = prefix + "0002_01";
  for (const char* number : {"0003_01", "0004_01", "0005_01"}) {  // the best one last
    // A later match replaces an earlier one: if 0003_01 and 0005_01 are both ready, 0005_01 is
    // taught.
    if (isReady(prefix + number)) Tut_Switch::equipID = prefix + number;
  }
  // The lesson gets no arguments, so its choice is left in Tut_Switch before the coroutine starts.
  Tut_Switch::equipType = kind;
  Tut_Switch::sm_bTutUpgrade = true;
  OpenPanel();
  PreStart::GoCoroutine(Tut_Switch::WaitToTut(&Tut_Switch::TutUpgrade, 0.6F));
}

}  // namespace game
