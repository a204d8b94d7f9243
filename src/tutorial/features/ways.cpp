// Lessons that lead to a part of the game: the next place, the name, the daily quests, the shop, the fish book.
#include "boot/PreStart.h"
#include "engine/device.h"
#include "engine/widgets.h"
#include "events/calendar/SignLandManager.h"
#include "events/framework/EventHub.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "hub/house/UI_HouseMenu.h"
#include "hub/settings/zq_SettingData.h"
#include "player/name/NameRules.h"
#include "player/name/ViewTiny_ModifyName.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "scene/CameraSubst.h"
#include "shop/store.h"
#include "tutorial/Tut_Switch.h"
#include "tutorial/ViewTiny_HandMask.h"
#include "tutorial/ViewTiny_StoryMode.h"
#include "tutorial/features/Lesson.h"
#include "tutorial/features/naming.h"
#include "ui/mask/View_Masks.h"
#include "ui/popup/ViewQueue.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/window/OpenWindows.h"
#include "ui/window/UISceneManager.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

namespace {

using Words = LocalizationFishS;

constexpr const char* kNameIsDue = "NameIsDue";  // for the player with this number

void RemoveHelp() {
  if (UISceneManager::IsInGame() && ViewInner_InGame::Instance) ViewInner_InGame::Instance->CommonHelpDestroy();
}

}  // namespace

void Tut_Switch::TutToNextScene() {
  if (!sm_bTutToNextScene) return;
  RemoveHelp();
  const Lesson lesson{sm_bTutToNextScene};
  Lesson::Report(tutIndex + 61);
  switch (tutIndex) {
    case 0:
      tutIndex = 1;
      Lesson::Say(Words::Get("_dialogue_01_01"), [] { Lesson::Say(Words::Get("_dialogue_01_02"), &TutToNextScene); });
      return;
    case 1:  // on the way lies a calendar to sign in to, if there is one
      return lesson.PointBack(SignLandManager::OpenSigns.empty() ? 2 : 1);
    case 2:
      tutIndex = 3;
      return EventHub::Open(WelfareRewardUIType::THRITY_DAY_SIGN, "lv6Tut");  // its end comes back here
    case 3:
      if (!Lesson::IsHandFree()) return;
      Lesson::Say(Words::Get("_Start_Dialogue_09"),
                  [lesson] { lesson.PointAt(Lesson::In("UI_House", "m_btnGoFishing1")); });
      return;
    case 4:  // a stroke turns the globe; the place itself ends the lesson
      if (!Lesson::IsHandFree()) return;
      Lesson::ShowStroke();
      ViewQueue::End_ChangeExecute();
      tutIndex = 0;
      return;
    default:
      return;
  }
}

void NamingLesson::Promise() { Preferences::Set(kNameIsDue, zq_UserInfo::SetData->IPlayerID()); }

void NamingLesson::KeepPromise() {
  if (!Preferences::Has(kNameIsDue) || Preferences::Int(kNameIsDue) != zq_UserInfo::SetData->IPlayerID()) return;
  // It tells no price.
  if (zq_UserInfo::SetData->m_iNameTimes >= NameRules::Free) return Preferences::Delete(kNameIsDue);
  ViewQueue::Begin_Add(QueueType::Tutorial, [] {
    Tut_Switch::sm_bTutToName = true;
    Tut_Switch::TutToName();
  });
}

void Tut_Switch::TutToName() {
  if (!sm_bTutToName) return;
  RemoveHelp();
  const Lesson lesson{sm_bTutToName};
  Lesson::Report(tutIndex + 61);
  switch (tutIndex++) {
    case 0:
      Lesson::Say(Words::Get("TutNameNpcTalk01"), &TutToName);
      return;
    case 1:
      return SingleView<ViewTiny_ModifyName>::Instance()->Show();
    default:
      Preferences::Delete(kNameIsDue);
      Lesson::Say(Words::Get("TutNameNpcTalk02", {strNameToTut}), [lesson] { lesson.End(); });
  }
}

namespace {

// Its button stands there only once the bar has come in.
Routine LeadToDaily() {
  co_await Seconds(0.35F);
  Lesson{Tut_Switch::sm_bTutDaily}.PointAt(Lesson::AtWater("m_btnDailyIn"), 0);
}

}  // namespace

void Tut_Switch::TutDaily() {
  if (!sm_bTutDaily) return;
  const Lesson lesson{sm_bTutDaily};
  Lesson::Report(tutIndex + 61);
  switch (tutIndex) {
    case 0:
      tutIndex = 1;
      Lesson::Say(Words::Get("_TutDailyDesc1"));  // its end comes back here
      return;
    case 1:
      tutIndex = 2;
      View_Masks::LockSecond(0.45F);  // nothing else may open until the hand is there
      PreStart::GoCoroutine(LeadToDaily());
      return;
    case 2: {
      if (!Lesson::IsHandFree()) return;
      const Ref<Node> card = Lesson::In("ViewTiny_QuestStatus", "m_listDailyItem");
      lesson.PointAt(Lesson::Inside(card, "btnReward"), 0, card);
      tutIndex = 0;
      ViewQueue::End_ChangeExecute();
      return;
    }
    default:
      return;
  }
}

void Tut_Switch::EndDaily() {
  if (!std::exchange(sm_bTutDaily, false)) return;
  PreStart::Instance->CommonMarkDestroy(false);
  Lesson::Report(70);
  tutIndex = 0;
}

void Tut_Switch::TutLimitTheShop() {
  if (!sm_bTutLimitTheShop) return;
  const Lesson lesson{sm_bTutLimitTheShop};
  if (tutIndex <= 1) tutIndex = UISceneManager::IsInGame() ? 0 : 1;  // whoever starts it
  switch (tutIndex) {
    case 0:
      return lesson.PointBack();
    case 1:
      if (UI_HouseMenu::Instance) UI_HouseMenu::Instance->BCanClick(true);
      return lesson.PointAt(Lesson::Inside(Lesson::In("UI_House", "btn_LimitStore"), "m_btn"));
    case 2: {
      const Ref<Node> product = Lesson::FirstOf("ViewTiny_RandomStore", "grid_HotProduct");
      return lesson.PointAt(Lesson::Inside(product, "btn_Buy"), 1, product);
    }
    case 3:
      return lesson.PointAt(Lesson::In("ViewTiny_BuyLimit_MakeSure", "btn_Buy"));
    default:
      return;  // the store ends it
  }
}

// --- The fish book

void Tut_Switch::TutBook() {
  if (!sm_bTutBook) return;
  const Lesson lesson{sm_bTutBook};
  Lesson::Report(tutIndex + 61);
  switch (tutIndex) {
    case 0:
      return lesson.PointAt(Lesson::AtWater("m_btnShowFunctionList"));
    case 1:
      return lesson.PointAt(Lesson::AtWater("m_btnHandBook"));
    case 2:
      if (!Lesson::IsHandFree()) return;
      tutIndex = 3;
      Lesson::Say(Words::Get("Book_raised"));
      return;
    case 3:
      if (!Lesson::IsHandFree()) return;
      lesson.PointBack(0);
      tutIndex = 0;
      return;
    default:
      return;
  }
}

// All fish of the first place are known, and a star waits in the book.
void Tut_Switch::TutGetAllBook() {
  if (!sm_bTutGetAllBook) return;
  const Lesson lesson{sm_bTutGetAllBook};
  switch (tutIndex) {
    case 0:
      if (OpenWindows::IsBook()) return lesson.End();  // he has found it himself
      CameraSubst::SetFailedBlur(true);
      Lesson::Say(Words::Get("guid_talk_book_01"), [] {
        CameraSubst::SetFailedBlur(false);
        tutIndex = 1;
        TutGetAllBook();
      });
      return;
    case 1:
      return lesson.PointAt(Lesson::AtWater("m_btnHandBookTop"));
    case 2:
      if (!Lesson::IsHandFree()) return;
      tutIndex = 3;
      Lesson::Say(Words::Get("guid_talk_book_02"), &TutGetAllBook);
      return;
    case 3:
      return lesson.PointAt(Lesson::In("ViewTiny_FishBook", "m_btnGift"));
    default:
      return;  // the book ends it
  }
}

// --- What a catch is good for

void Tut_Switch::TutSellFish() {
  const char* screen = zq_UserInfo::BoolAorBSuccessUI() ? "ViewInGame_Success" : "ViewInGame_SuccessB";
  const Ref<Node> button = Lesson::In(screen, "m_btnSell");
  if (!button) return;
  const Ref<ViewTiny_HandMask> hand = SingleView<ViewTiny_HandMask>::Instance();
  PreStart::Instance->commonMask = hand;
  hand->Open(button->Get<Widget>(), button, Vec3(0));
}

}  // namespace game
