// The menu's bar: it slides away whenever the player leaves for another screen.
#include "boot/PreStart.h"
#include "core/timers/NewDate.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "engine/world.h"
#include "events/calendar/JewelSignActivity.h"
#include "events/competitive/RaceIConCtr.h"
#include "events/framework/ActivityDataManager.h"
#include "hub/house/GofishingAniCtr.h"
#include "hub/house/UI_HouseMenu.h"
#include "hub/icons/OpenFuncTip.h"
#include "items/BagDataTool.h"
#include "items/cells/ClockDial.h"
#include "quests/quests.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"

namespace game {

Ref<UI_HouseMenu> UI_HouseMenu::Instance;
REGISTER(UI_HouseMenu, Component)

namespace {

constexpr float kBarHeight = 200;

}  // namespace

void UI_HouseMenu::OnCreated() {
  Instance = this;
  // The place set in the scene is where the open bar stands; the other end of the slide lies 200
  // lower. Play() sends it there, PlayBack() brings it back.
  m_MenuBar->from = m_MenuBar->node()->localPosition();
  m_MenuBar->to = m_MenuBar->from - Vec3(0, kBarHeight, 0);
  backGroundWidth(m_btnAchv->node());
  m_BtnChat->node()->active(PreStart::Instance->isOpenChat);
  m_GofishignAniObj->active(false);
  PreStart::Instance->giftAct += {this, &UI_HouseMenu::FollowFreeGift};
  // Called once by hand, so that the gift is right before giftAct first fires.
  FollowFreeGift();
  SceneShow(false);
  // SceneShow(false) has just switched off all three groups, the house among them, so this has to
  // come after it.
  m_tfHousePar->active(true);
  BindAds();
  IsShowBagNew(BagDataTool::GetCanLvUpItem());
  FillTank();
  if (PreStart::Instance->isOpenChat) Greet();
  ActivityDataManager::RedDotCtr += {this, &UI_HouseMenu::ShowEventButtons};
  NewDate::Begins() += {this, &UI_HouseMenu::ChallengeOpenFactor};
}

void UI_HouseMenu::OnShown() {
  // A showing that finds bFirst set just clears it; the later ones call AllowRedSign().
  if (!std::exchange(bFirst, false)) JewelSignActivity::AllowRedSign();
  IsShowFristPay();
  ChallengeOpenFactor();
}

void UI_HouseMenu::Tick() {
  _playGiftAnim();
  StepGlow();
}

void UI_HouseMenu::SceneShow(bool show) {
  for (const Ref<Node>& group : {m_tfHousePar, m_tfAqua, m_tfGofishing}) group->active(show);
  ExecuteToStart();
}

void UI_HouseMenu::ExecuteToStart() {
  LoadMailTips();
  LoadMailBtn();
  LoadRod(false);
  OpenFunc();
  _bCanClick = !Tut_Switch::sm_bTutLimitTheShop;
}

void UI_HouseMenu::OpenFunc() {
  // A call while the bar is already open plays no tween, but it still reaches the tutorial checks
  // below, which run each time.
  if (!std::exchange(m_isBarOpen, true)) {
    m_MenuBar->PlayBack();
    m_twAlNew->PlayBack();
    CheckLock();
    ZqUtil::MainQuestCtr();
    BtnClickCtrl();
  }
  constexpr float wait = 0.4F;
  constexpr int raceStep = 6;
  if (Tut_Switch::sm_bTutLimitTheShop) {
    PreStart::GoCoroutine(Tut_Switch::WaitToTut(&Tut_Switch::TutLimitTheShop, wait));
  }
  if (Tut_Switch::sm_bTutRaceOpen && Tut_Switch::tutIndex == raceStep) {
    PreStart::GoCoroutine(Tut_Switch::WaitToTut(&Tut_Switch::TutOpenRace, wait));
  }
}

void UI_HouseMenu::CloseFunc() {
  // A bar that is already away is not sent off again, so GoScene(), _Bag() and _Chest() can call
  // this without asking first.
  if (!std::exchange(m_isBarOpen, false)) return;
  m_MenuBar->Play();
  m_twAlNew->Play();
  ZqUtil::MainQuestCloseCtr();
}

// Brings back the gift that _GoFishing(), Depart() and _Bag() switch off; OpenFunc() calls it when
// the bar returns.
void UI_HouseMenu::CheckLock() { m_giftObj->active(true); }

}  // namespace game
