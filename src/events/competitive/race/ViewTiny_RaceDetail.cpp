/*
 * Shows one race in full and takes the player into it. ShowNew keeps a copy of the race and fills
 * the window from it, and Tick goes on comparing its times with the clock to choose between the
 * two buttons. A press on the open one goes through Contests::LeaveRaceFor, which is given Enter
 * as the step to follow. Enter begins the race and closes the windows around it.
 */
#include "events/competitive/race/ViewTiny_RaceDetail.h"

#include "boot/PreStart.h"
#include "data/places/zq_AllPlaceSubData.h"
#include "data/tables/FishTables.h"
#include "data/tables/WorldTables.h"
#include "data/zq_GameData.h"
#include "engine/log.h"
#include "engine/text.h"
#include "engine/widgets.h"
#include "events/competitive/Contests.h"
#include "events/competitive/ViewTiny_RaceInfos.h"
#include "events/competitive/race/RaceInfoItem.h"
#include "events/competitive/race/RaceRewardItem.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/toast/CommUIRem.h"
#include "ui/widgets/fishGrades.h"
#include "ui/window/OpenWindows.h"
#include "ui/window/UISceneManager.h"
#include "web/GoUtilS.h"

namespace game {

REGISTER(ViewTiny_RaceDetail, IView_Tiny)

void ViewTiny_RaceDetail::OnCreated() {
  IView_Tiny::OnCreated();
  // This row is only the pattern that ShowRewards copies, so it stays hidden and the copies are
  // switched on.
  m_goRewardItem->node()->active(false);
  m_btnGo->onClick = {this, [this] { Contests::LeaveRaceFor({this, &ViewTiny_RaceDetail::Enter}); }};
  m_btnNotGo->onClick = [] { CommUIRem::ShowCommonMark("_Racenoopen"); };
}

void ViewTiny_RaceDetail::ShowNew(const RaceInfoDetail& race) {
  // Stored before anything else, because ShowAim, Tick, ShowRewards and the later Enter read the
  // member and not the parameter.
  _raceDetail = race;
  Open();
  ShowAim();
  m_lblRaceTime->text(race.TimeRange);
  m_lblLvLimit2->text(Text::Format("{0}-{1}", {race.StartLv, race.EndLv}));
  // The lesson's race is there whenever the player wants it.
  for (const Ref<Label>& line : {m_lblLvLimit, m_lblLvLimit2, m_lblRaceTimeTitle}) line->node()->active(!race.IsGuide);
  // Called at once so that the right button is there from the start.
  Tick();
  ShowRewards();
  if (Tut_Switch::sm_bTutRaceOpen) PreStart::GoCoroutine(Tut_Switch::WaitToTut(&Tut_Switch::TutOpenRace, 0.4F));
}

// It may begin or end while the player looks.
void ViewTiny_RaceDetail::Tick() {
  const DateTime now = Race::DateTimeCur;
  // The lesson leads through this window, however long the player takes.
  const bool isTaught = Tut_Switch::sm_bTutRaceOpen || Race::GuideState() == Race::GUIDESTATE::ING;
  // Both ends count. Unlike the list entry, which goes by the day first, this compares the full
  // moments alone.
  const bool runs = _raceDetail.IsGuide ? isTaught : _raceDetail.TimeStart <= now && now <= _raceDetail.TimeEnd;
  // CanRace was worked out when the list entry was filled, so a level gained since then doesn't
  // change it here.
  m_btnGo->node()->active(_raceDetail.CanRace && runs);
  m_btnNotGo->node()->active(!m_btnGo->node()->activeSelf());
}

void ViewTiny_RaceDetail::ShowAim() {
  const RaceType type = _raceDetail.Type;
  const std::string& fish = _raceDetail.FishID;
  // Both general kinds share the trophy, but the one by weight has a goal text of its own.
  const bool isWeight = type == RaceType::AllWeight, isAny = isWeight || type == RaceType::INTEGRATION;
  m_lblRaceName->key(zq_AllPlaceSubData::GetRaceName(_raceDetail.Place));
  m_lblRaceType->key(RaceInfoItem::NameOf(type));
  m_lblFishName->key(isWeight ? "_RaceAllWeight2" : isAny ? "_RaceAllGoal" : fish);
  m_FishIcon->sprite = isAny ? "icon/trophy" : fish;
  // Without a single fish there is nothing to look up. The empty pointer then hides the grade, as
  // it also does for a fish that isn't found.
  const Ptr<zq_FishData> species = isAny ? nullptr : zq_GameData::GetFish(fish);
  m_spFishGrade->node()->active(static_cast<bool>(species));
  if (species) m_spFishGrade->sprite = ZqUtil::RarityPicture(species->m_iRareRate);
  const Ptr<zq_MapData> place = zq_GameData::GetPlace(zq_AllPlaceSubData::GetMapName(_raceDetail.Place));
  m_sprWater->sprite = place->m_strWaterType + "Corner";
  m_lblWater->key("_" + place->m_strWaterType);
}

// Old rows go first, or a second opening would add to them. That loop takes child 0 until none is
// left, so it relies on Destroy removing the child from the grid at once.
void ViewTiny_RaceDetail::ShowRewards() {
  while (m_grid->node()->childCount() > 0) Destroy(m_grid->node()->Child(0));
  int tier = 0;
  for (const std::string& reward : _raceDetail.Reward) {
    const Ref<Node> row = m_goRewardItem->node()->CopyInto(m_grid->node());
    row->active(true);
    // The order of the rewards is the order of the tiers: the first entry is tier 0, the first
    // place.
    row->Get<RaceRewardItem>()->Init(tier++, reward);
  }
  // Laid out before the scroll view is reset, so that it starts from the new rows.
  m_grid->Reposition();
  m_grid->node()->Above<ScrollView>()->Reset();
}

// What lies around the way closes with it.
void ViewTiny_RaceDetail::Enter() {
  // During maintenance the window stays open and nothing has been changed yet.
  if (Race::IsMaintain) return CommUIRem::ShowCommonMark("_RaceMainten");
  PreStart::Instance->CommonMarkDestroy(false);
  Race::Begin(_raceDetail);
  GoUtilS::Evt("Race_GoRace");
  if (UISceneManager::IsInGame() && ViewInner_InGame::Instance) ViewInner_InGame::Instance->Active(false);
  for (const char* window : {"ViewTiny_RaceInfos", "ViewTiny_RewardMainUImanager"}) {
    // Looked up in the pool and not through their instances, so a window that isn't there is
    // simply passed over.
    if (const Ref<IView> living = UI_ViewPool::Find(window)) living->Out();
  }
  Close();
}

}  // namespace game
