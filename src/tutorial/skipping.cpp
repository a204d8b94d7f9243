/*
 * Asks a new player whether to take the lessons and sends the choice to the server. OfferLessons
 * opens the first question; a yes goes to KeepLessons, a no opens the second question, where a yes
 * leads back to the first and a no sends the skip. Both choices end in GoOn, which stores the
 * server's answer. While a question stands, casting is off and the blur is on.
 */
#include "tutorial/skipping.h"

#include "boot/PreStart.h"
#include "data/Equip.h"
#include "engine/widgets.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "fishing/reel/pressToCast.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "net/session/AskSurely.h"
#include "net/transport/records/AccountRecords.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "quests/quests.h"
#include "scene/CameraSubst.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"
#include "ui/reward/ViewTiny_MainQuestReward.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/window/UI_ViewPool.h"
#include "web/EVT.h"

namespace game {

REGISTER(ViewTiny_SkipNewTut, IView_Tiny)
REGISTER(ViewTiny_SkipNewTut_MakeSure, IView_Tiny)

namespace {

void AllowCasts(bool allowed) {
  if (GameReelUICtrl::Instance) GameReelUICtrl::Instance->canCast = allowed;
}
void Report(const char* step) { EVT::Tut("GoFishing", step); }

// The stored value is what OfferLessons tests, so a value other than 0 keeps the question from
// coming again.
void GoOn(const ResSkipTut& reply) {
  zq_UserInfo::UserData()->m_nIsSkipTut = reply.IsSkipTut;
  PreStart::Instance->OpenMainQuest();
  if (const Ref<ViewInner_InGame> panel = InGameUICtrlS::InGameActionNew()) panel->node()->active(true);
}

}  // namespace

void KeepLessons() {
  AskSurely<proto::ReqIsSkipTut, ResSkipTut>({{"IsSkip", "0"}}, [](const ResSkipTut& reply) {
    GoOn(reply);
    if (!reply.Equip) return;
    constexpr int gained = 2;  // the title
    zq_UserInfo::Instance().AddItem_Enhance(reply.Equip, false, "", "");
    ViewTiny_MainQuestReward::Instance()->Show(std::vector{reply.Equip}, gained, false, false, false, {});
  });
}

void OfferLessons() {
  if (zq_UserInfo::UserData()->m_nIsSkipTut != 0) return AllowCasts(true);
  SingleView<ViewTiny_SkipNewTut>::Instance()->Open();
}

// --- Both questions

void LessonQuestion::OnCreated() {
  IView_Tiny::OnCreated();
  m_yes->onClick = {this, [this](const Ref<Node>&) { Answer(true); }};
  m_no->onClick = {this, [this](const Ref<Node>&) { Answer(false); }};
}

void LessonQuestion::In() {
  IView_Tiny::In();
  AllowCasts(false);
  ZqUtil::PressToCastCtrl(false);
  ZqUtil::MainQuestCloseCtr();
  CameraSubst::SetFailedBlur(true);
  Report(Step());
}

// Undoes what In did, switch by switch; a change to one belongs in the other too.
void LessonQuestion::Out() {
  IView_Tiny::Out();
  AllowCasts(true);
  ZqUtil::PressToCastCtrl(true);
  CameraSubst::SetFailedBlur(false);
  ZqUtil::MainQuestCtr();
}

// --- The offer

void ViewTiny_SkipNewTut::Answer(bool wantsLessons) {
  Report(wantsLessons ? "51" : "52");
  // The next step waits for Close, because Out of this question and In of the next set the same
  // switches: if Out came last, casting would be allowed under the second question.
  Close([wantsLessons] {
    if (wantsLessons) return KeepLessons();
    SingleView<ViewTiny_SkipNewTut_MakeSure>::Instance()->Open();
  });
}

// --- Really?

void ViewTiny_SkipNewTut_MakeSure::OnCreated() {
  LessonQuestion::OnCreated();
  constexpr int lures = 30;  // the reward of who takes the lessons
  lbl_Desc->text(LocalizationFishS::Get("SkipTut_MakeSure", {lures}));
}

void ViewTiny_SkipNewTut_MakeSure::Answer(bool wantsLessons) {
  if (wantsLessons) {
    Report("55");
    return Close([] { SingleView<ViewTiny_SkipNewTut>::Instance()->Open(); });
  }
  Report("54");
  Tut_Switch::sm_bNovice = false;
  ZqUtil::m_TopBackBtnCtrl(true, false);
  // The window stays open until the reply and may be gone by then, hence the test before Close.
  const Ref<ViewTiny_SkipNewTut_MakeSure> question = this;
  AskSurely<proto::ReqIsSkipTut, ResSkipTut>({{"IsSkip", "1"}}, [question](const ResSkipTut& reply) {
    GoOn(reply);
    if (question) question->Close();
  });
}

}  // namespace game
