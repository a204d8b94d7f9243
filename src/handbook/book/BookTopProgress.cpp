/*
 * Shows the stars reached on a page, counts the progress up, opens the chest at the goal and asks
 * the server for the reward on a tap. ShowTopInfo begins each round: it stops what runs, reads the
 * numbers of the page and hands them to ShowInfo, whose Count goes on into StartAni when the goal
 * is met. A granted star plays Celebrate, which comes back to ShowTopInfo for the next one. A
 * reply is compared with m_level, because the page may have turned meanwhile.
 */
#include "handbook/book/BookTopProgress.h"

#include <algorithm>
#include <cmath>

#include "boot/PreStart.h"
#include "core/zq_EventManager.h"
#include "data/Equip.h"
#include "data/zq_GameData.h"
#include "engine/text.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "handbook/HandBookSInfo.h"
#include "hub/topbar/screens.h"
#include "net/session/AskSurely.h"
#include "net/transport/records/QuestRecords.h"
#include "player/topbar/RoleValueCtrlS.h"
#include "player/zq_UserInfo.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"
#include "ui/mask/View_Masks.h"
#include "ui/reward/BoxReward.h"
#include "ui/reward/ViewTiny_MainQuestReward.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/widgets/fishGrades.h"

namespace game {

REGISTER(BookTopProgress, Component)

namespace {

// By the star that it comes with.
constexpr const char* kChests[] = {"Ie_Chest_Silver", "Ie_Chest_King", "Ie_Chest_King", "Ie_Chest_Platina",
                                   "Ie_Chest_Platina"};

void GetReward(const std::vector<Ptr<Equip>>& items) {
  RoleValueCtrlS::PlayFireWork(true, true);
  ViewTiny_MainQuestReward::Instance()->Show(items, 2);
}

// Takes the list by value, since the routine goes on when the reply that it came from may be gone.
Routine RewardLater(std::vector<Ptr<Equip>> items) {
  co_await Seconds(1.5F);
  GetReward(items);
}

}  // namespace

void BookTopProgress::OnCreated() {
  m_btnGift->onClick = {this, &BookTopProgress::BtnGiftOnClick};
  m_btnGiftDisable->onClick = {this, [this] { m_goItems->Show(); }};
  m_goBgBlack->alpha(0);
}

void BookTopProgress::ShowTopInfo(int level) {
  StopAll();
  if (Tut_Switch::sm_bTutGetAllBook) PreStart::GoCoroutine(Tut_Switch::WaitToTut(&Tut_Switch::TutGetAllBook, 1));
  m_level = level;
  // Also when the player has turned the page while a star was on its way. Softly: the reward is dark around itself too.
  Tween::Alpha(m_goBgBlack, 0, 0.2F);
  // The result lies in shared statics that the cells of the catalogue ask for too, so it is read
  // straight after the call.
  HandBookSInfo::Instance().GetLevelFishGrade(level);
  ShowInfo(HandBookSInfo::StarCurrent, HandBookSInfo::CompleteNum, HandBookSInfo::TotalNum);
}

void BookTopProgress::Renew() {
  HandBookSInfo::Instance().GetLevelFishGrade(m_level);
  // Starting over would cut off a running count or the shaking chest, so it is done only when the
  // next star has changed.
  if (HandBookSInfo::StarCurrent != m_next) ShowTopInfo(m_level);
}

void BookTopProgress::ShowInfo(int starCurrent, int completeNum, int totalNum) {
  m_next = starCurrent;
  // starCurrent is the star being worked for, one above those reached. At 3, ShowStars gets 2, the
  // chest is kChests[2] and the text is Handbook_Star_Gift_3. Above the maximum the page is
  // complete, and the clamp still gives a star to look up.
  const bool isComplete = starCurrent > HandBookSInfo::FISH_GRADE_MAX;
  const int next = std::clamp(starCurrent, 1, HandBookSInfo::FISH_GRADE_MAX);
  ZqUtil::ShowStars(m_sprStars, starCurrent - 1);
  for (const Ref<ClickDad>& chest : {m_btnGift, m_btnGiftDisable}) {
    chest->GetSprite()->sprite = kChests[next - 1];
  }
  // The closed chest comes first; StartAni swaps the two after the count. A complete page returns
  // below without a count, so no chest opens there.
  m_btnGift->node()->active(false);
  m_btnGiftDisable->node()->active(true);
  m_btnGiftDisable->isEnabled(!isComplete);
  m_goFlash->node()->active(false);
  m_lblGiftName->text(isComplete ? "" : LocalizationFishS::Get("Handbook_Star_Gift_" + std::to_string(next)));
  if (isComplete) {
    m_sprForeground->value(1);
    m_lblProgressNum->text(Text::Format("{0}/{1}", {completeNum, totalNum}));
    return;
  }
  std::vector<zq_QuestItem> inside;
  for (const Ptr<Equip>& item : zq_GameData::GetHandbookStarReward(m_level, next)) {
    inside.push_back({item->ID, item->Count});
  }
  m_goItems->Init(inside);
  start(Count(completeNum, totalNum));
}

// Counts up one after the other, with a tick for each.
Routine BookTopProgress::Count(int completeNum, int totalNum) {
  constexpr float step = 0.018F;  // a frame
  constexpr float much = 0.3F, large = 3;
  const Ref<Node> number = m_lblProgressNum->node();
  const float all = std::max(1.0F, static_cast<float>(totalNum));
  const float end = Math::Clamp01(static_cast<float>(completeNum) / all);
  int told = -1;
  Tween::KillAll(number);
  // A count that was stopped on its way didn't get to the shrinking at its end and can leave the
  // number large.
  number->localScale(1);
  if (end >= much) Tween::Scale(number, large, 0.3F);
  for (float value = 0;; value += step) {
    value = std::min(value, end);
    m_sprForeground->value(value);
    // The last step takes completeNum itself, as the float product may fall just short of it. With
    // 20 of 40 the bar ends at 0.5; at 0.036 on the way the number is int(1.44) = 1.
    const int count = value >= end ? completeNum : static_cast<int>(value * all);
    if (count != told) {
      m_lblProgressNum->text(Text::Format("{0}/{1}", {count, totalNum}));
      if (count > 0) VoiceCtrl_UIS::Play(zq_UI_SOUND::GoUI);
      told = count;
    }
    if (value >= end) break;
    co_await NextFrame();
  }
  if (end >= much) Tween::Scale(number, 1, 0.3F);
  if (completeNum >= totalNum) co_await StartAni();
}

// The chest can be opened.
Routine BookTopProgress::StartAni() {
  m_goFlash->node()->active(true);
  co_await Seconds(0.5F);
  m_btnGiftDisable->node()->active(false);
  m_btnGift->node()->active(true);
  while (true) {
    Tween::PunchRotation(m_btnGift->node(), {0, 0, 12}, 0.8F, 5);
    co_await Seconds(2);
  }
}

// --- The next star

void BookTopProgress::BtnGiftOnClick() {
  const int level = m_level;
  // Ends the endless shaking in StartAni. The open chest is hidden before the request goes out, so
  // a second tap cannot ask again; if the request fails, ShowTopInfo builds the head anew.
  StopAll();
  if (Tut_Switch::sm_bTutGetAllBook) PreStart::Instance->CommonMarkDestroy(false);
  m_btnGift->node()->active(false);
  m_btnGiftDisable->node()->active(true);
  m_btnGiftDisable->isEnabled(false);
  // The fade to 0 from ShowTopInfo may still run and would overwrite the new value.
  Tween::KillAll(m_goBgBlack);
  m_goBgBlack->alpha(0.5F);
  const Ref<BookTopProgress> head = this;
  AskSurely<proto::ReqGetHandbookStarReward, ResHandbookStarReward>(
      {{"Level", std::to_string(level)}},
      [head](const ResHandbookStarReward& reply) {
        // The player has it at once, whatever becomes of the page.
        if (reply.Info) zq_UserInfo::m_dicHandbookInfo.Set(std::to_string(reply.Level), reply.Info);
        for (const Ptr<Equip>& item : reply.TotalEquips) {
          zq_UserInfo::Instance().AddItem_Enhance(item, true, "BookStarGift", "");
        }
        const bool isShown = head && head->node()->active() && head->m_level == reply.Level;
        isShown ? head->OnStar(reply) : GetReward(reply.GiveEquips);
        if (!head) zq_EventManager::Notify("bookclose");  // that was before this
        if (!isShown) OpenScreen::Renew();                // another page, or the list of all
      },
      {this, [this](int) { ShowTopInfo(m_level); }});
}

void BookTopProgress::OnStar(const ResHandbookStarReward& reply) {
  // Celebrate belongs to the head and ends with StopAll, while the reward runs on PreStart and is
  // not stopped by it. Both take 1.5 seconds, 0.6 + 0.9 there and one wait here, so the reward
  // comes as the head moves on to the next star.
  start(Celebrate(reply.Info ? reply.Info->Star : 0));
  PreStart::GoCoroutine(RewardLater(reply.GiveEquips));
}

// The new star lands in its place.
Routine BookTopProgress::Celebrate(int star) {
  const InputLock lock;
  if (star >= 1 && star <= std::ssize(m_sprStars)) {
    const Ref<Sprite>& landing = m_sprStars[static_cast<std::size_t>(star - 1)];
    landing->sprite = "icon/star_gold";
    landing->node()->localScale(4);
    Tween::Scale(landing->node(), 1, 0.5F).Ease(Ease::InCubic);
  }
  co_await Seconds(0.6F);
  VoiceCtrl_UIS::Play(zq_UI_SOUND::ChestUp);
  Tween::PunchScale(m_btnGiftDisable->node(), Vec3(0.4F), 0.7F, 4);
  co_await Seconds(0.9F);
  ShowTopInfo(m_level);
}

}  // namespace game
