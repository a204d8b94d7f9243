// What somebody says to the first catches of a player, and the end of the first lessons.
#include "boot/PreStart.h"
#include "engine/widgets.h"
#include "fishing/results/IViewInGame_Success.h"
#include "net/transport/records/FishingRecords.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "tutorial/Tut_Switch.h"
#include "tutorial/ViewTiny_HandMask.h"
#include "tutorial/ViewTiny_StoryMode.h"
#include "tutorial/skipping.h"
#include "ui/button/ClickDad.h"
#include "ui/popup/ViewQueue.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

namespace {

enum class Way { None, Sell, Keep };

// Without a text PlayConversation points at once. Without a speaker the story window keeps the one
// it has.
struct Line {
  const char *text = nullptr, *speaker = nullptr;
  Way hand = Way::None;  // where it points then
};

// The first match wins, so the order matters: a new fish to keep goes before the lessons that hang
// on the count. A third catch without the fury lesson falls through to the end and gives neither
// text nor hand.
Line LineFor(bool isNewToKeep, const std::string& fish) {
  const SaveData_User& player = *zq_UserInfo::UserData();
  const bool teachesFury = !zq_UserInfo::BoolAorBSuccessUI() || zq_UserInfo::BoolAOrBNewPlayerAngerTeach();
  if (isNewToKeep && fish == "Fish_01_01_08") return {"guide_fishRare_02", "NPC01", Way::Keep};
  if (player.CatchCnt_EqualCtrl(3) && teachesFury) return {"_Start_Dialogue_10", nullptr, Way::Sell};
  if (player.CatchCnt_EqualCtrl(7)) return {"_Start_Dialogue_11"};
  const bool isFirst = player.CatchCnt_EqualCtrl(1) || player.CatchCnt_EqualCtrl(2);
  return {.hand = isFirst ? Way::Sell : Way::None};
}

}  // namespace

void IViewInGame_Success::PlayConversation() {
  const Line line = LineFor(_IsNewfish && m_canKeep, m_fish->ID);
  // The way is copied, since the line is gone when a tap ends the talk. Whether the fish can be
  // sold is looked up at that moment, not when the talk begins.
  const ActionDefault point = {this, [this, way = line.hand] {
                                 if (way == Way::Sell && m_canSell) Tut_Switch::TutSellFish();
                                 if (way == Way::Keep) PointToAquarium();
                               }};
  if (!line.text) return point();
  const Ref<ViewTiny_StoryMode> story = SingleView<ViewTiny_StoryMode>::Instance();
  story->mainBg->localPosition({0, -363, 0});
  const auto said = [story, point] {
    // A copy on the stack outlives this lambda, should closing the story drop it together with
    // what it has captured.
    const ActionDefault then = point;
    story->StoryClose(true);
    then();
  };
  story->StoryShow(LocalizationFishS::Get(line.text), said, 2, true);
  if (line.speaker) story->NPCCtrl(line.speaker);
}

void IViewInGame_Success::TutSellAndAquaCtrl(bool isLevelUp) {
  const SaveData_User& player = *zq_UserInfo::UserData();
  // Reaching level 4 counts just with the catch that brought it, while catches 12 and 13 count at
  // any level. A story that is already open goes first, as it may do its own pointing.
  const bool isTime = (isLevelUp && player.m_nLevel() == 4) || player.m_nCatchCnt == 12 || player.m_nCatchCnt == 13;
  if (isTime && !SingleView<ViewTiny_StoryMode>::IsLifeOn(true)) PointToAquarium();
}

// Does nothing for a fish that can't be kept. Otherwise the hand lies over the button of the
// aquarium until it is dismissed.
void IViewInGame_Success::PointToAquarium() {
  if (!m_canKeep) return;
  const Ref<ViewTiny_HandMask> hand = SingleView<ViewTiny_HandMask>::Instance();
  PreStart::Instance->commonMask = hand;
  const Ref<Node> button = m_card->m_btnPutInAqua->node();
  hand->Open(button->Get<Widget>(), button, Vec3(0));
  m_card->m_btnSell->isEnabled2(false);  // nothing else can be tapped meanwhile, and it shows
  // Goes back to what the fish allows, not simply to enabled: a fish that can't be sold must not
  // become so by the lesson.
  hand->SetOnceAct_DisMissAfter({this, [this] { m_card->m_btnSell->isEnabled2(m_canSell); }});
}

// Takes the screen as a reference, because the screen may go during the banner. It is therefore
// checked again after the wait.
Routine IViewInGame_Success::TutFinishAni(Ref<IViewInGame_Success> screen) {
  if (screen) {
    screen->node()->active(true);
    screen->m_card->node()->active(false);
    co_await screen->ShowBanner("_LessonsDone");
  }
  if (screen) {
    screen->m_card->node()->active(true);
    screen->node()->active(false);
  }
  // Outside the checks, since the queue entry made by _ResetTheWorld must end even when the screen
  // is gone. The rank comes afterwards because it queues an entry of its own.
  ViewQueue::End_ChangeExecute();
  if (screen) screen->TellRank();
  KeepLessons();
}

}  // namespace game
