// What somebody says to the first catches of a player, and the end of the first lessons.
#include "boot/PreStart.h"
#include "data/Equip.h"
#include "fishing/results/IViewInGame_Success.h"
#include "net/session/Ask.h"
#include "net/transport/records/AccountRecords.h"
#include "net/transport/records/FishingRecords.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "tutorial/ViewTiny_StoryMode.h"
#include "ui/popup/ViewQueue.h"
#include "ui/reward/ViewTiny_MainQuestReward.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

namespace {

struct Line {
  const char *text = nullptr, *speaker = nullptr;
};

Line LineFor(bool isNew, const std::string& fish) {
  const SaveData_User& player = *zq_UserInfo::UserData();
  const bool teachesFury = !zq_UserInfo::BoolAorBSuccessUI() || zq_UserInfo::BoolAOrBNewPlayerAngerTeach();
  if (isNew && fish == "Fish_01_01_08") return {"guide_fishRare_02", "NPC01"};
  if (player.CatchCnt_EqualCtrl(3) && teachesFury) return {"_Start_Dialogue_10"};
  if (player.CatchCnt_EqualCtrl(7)) return {"_Start_Dialogue_11"};
  return {};
}

}  // namespace

void IViewInGame_Success::PlayConversation() {
  const Line line = LineFor(_IsNewfish, m_fish->ID);
  if (!line.text) return;
  const Ref<ViewTiny_StoryMode> story = SingleView<ViewTiny_StoryMode>::Instance();
  story->mainBg->localPosition({0, -363, 0});
  story->StoryShow(LocalizationFishS::Get(line.text), [story] { story->StoryClose(true); }, 2, true);
  if (line.speaker) story->NPCCtrl(line.speaker);
}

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
  ViewQueue::End_ChangeExecute();
  if (screen) screen->TellRank();
  TutFinishReward();
}

void IViewInGame_Success::TutFinishReward() {
  Ask<proto::ReqIsSkipTut, ResSkipTut>({{"IsSkip", "0"}}, [](const ResSkipTut& reply) {
    zq_UserInfo::UserData()->m_nIsSkipTut = reply.IsSkipTut;
    if (!reply.Equip) return;
    ViewTiny_MainQuestReward::Instance()->Show(std::vector{reply.Equip}, 2, false, false, false, [item = reply.Equip] {
      zq_UserInfo::Instance().AddItem_Enhance(item, false, "", "");
    });
  });
}

}  // namespace game
