/*
 * Shows the day's hero and leads into a round with it. When the stored date is past, the server's
 * counters are fetched first; then ActHeroShowCtrl takes the day's rows, settles the level and,
 * for a new hero, fills in name, skills, water and model. ChooseLevel sets levelIndex, the
 * player's level, the rewards and the price together. The challenge button goes through
 * Contests::LeaveRaceFor to VerifyActHero, and the round begins once the reply grants it. Replies
 * may outlast the window, so they store the counters before they look at it.
 */
#include "events/competitive/hero/ViewTiny_ActHero.h"

#include <algorithm>
#include <utility>

#include "boot/PreStart.h"
#include "core/ToolTime.h"
#include "data/constants/zq_CommonValue.h"
#include "data/tables/WorldTables.h"
#include "data/zq_GameData.h"
#include "engine/showcase.h"
#include "engine/tween.h"
#include "events/EventSave.h"
#include "events/competitive/Contests.h"
#include "events/competitive/hero/BaseActHeroLevel.h"
#include "events/competitive/hero/HeroFacts.h"
#include "events/competitive/hero/ViewTiny_ActHeroActForecast.h"
#include "events/competitive/hero/ViewTiny_ActHeroEquip.h"
#include "events/competitive/hero/ViewTiny_ActHeroExtendItem.h"
#include "events/competitive/hero/ViewTiny_ActHeroSkill.h"
#include "events/competitive/tries.h"
#include "events/framework/activities.h"
#include "net/session/AskQuietly.h"
#include "net/transport/records/RaceRecords.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "scene/place/MapSInfo.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "shop/store.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(ViewTiny_ActHero, ContestWindow)

namespace {

using Words = LocalizationFishS;

// OpenLevel can give 5 when the last level is won, but the levels to choose from end here.
constexpr int kHighest = 4;
constexpr Color kTooDear{1, 0, 0, 1};

void OnRefreshed(const ResRefreshActHero& today) {
  // A reply without a hero leaves the saved counters as they were.
  if (!today.ActHero) return;
  SaveData_User& player = *zq_UserInfo::UserData();
  const ActHero& hero = *today.ActHero;
  player.m_nAHTimeFree = hero.AHTimeFree;
  player.m_strAHData = hero.Date;
  player.m_nAHTimes = hero.AHTimes;
  player.m_nAHExtItem = hero.AHExtItem;
  player.m_nAHTimeLimit = hero.TimeLimit;
  player.m_nAHLevel = hero.AHLevel;
  player.m_nAHName = hero.AHName;
  player.m_nAHLockLevel = hero.AHLockLevel;
  player.m_nActHeroType = today.ActHeroType;
}

void GoToSecene(int hero) {
  // Either window may be closed already, so each is looked up by name and sent out only if found,
  // before the contest begins.
  for (const char* window : {"ViewTiny_ActHero", "ViewTiny_ListChallenge"}) {
    if (const Ref<IView> open = UI_ViewPool::Find(window)) open->Out();
  }
  const HeroFacts& facts = HeroFacts::Of(hero);
  Contests::Begin(facts.SceneID, {}, facts.SceneName);
}

}  // namespace

// --- In

void ViewTiny_ActHero::OnCreated() {
  ContestWindow::OnCreated();
  const auto explain = [](const char* item) {
    // No cell is passed, as these buttons have no stars that the popup would have to stop.
    return [item] { SingleView<ViewTiny_ActHeroEquip>::Instance()->Open(item, nullptr); };
  };
  AHTimeNotEnoughTips->active(false);
  btn_ExpReward->onClick = explain(zq_CommonValue::EXP_ID);
  btn_GoldReward->onClick = explain(zq_CommonValue::GOLD_ID);
  goAHActivityDes->onClick = [] { SingleView<ViewTiny_ActHeroActivity_Des>::Instance()->Open(); };
  // The rows are read at the tap, not now: the list is still empty here and is replaced when the
  // day changes.
  goBuyExtItem->onClick = {this, [this] { SingleView<ViewTiny_ActHeroExtendItem>::Instance()->Open(list_ActHero); }};
  goOrcInfo->onClick = {this, [this] {
                          if (HeroFacts::IsBeginner()) return AHNotEnoughTime(Words::Get("_LvStart"));
                          SingleView<ViewTiny_ActHeroActForecast>::Instance()->Open();
                        }};
  goSceneBtn->onClick = {this, [this] { Contests::LeaveRaceFor({this, &ViewTiny_ActHero::VerifyActHero}); }};
  for (const Ref<BaseActHeroLevel>& level : m_levels) {
    // The number is read from the node's name once and kept by value, so a later tap doesn't
    // depend on the loop.
    level->Get<ClickDad>()->onClick = {this, [this, i = level->i()] { TryLevel(i); }};
  }
}

void ViewTiny_ActHero::In() {
  ContestWindow::In();
  VoiceCtrl_UIS::Play(zq_UI_SOUND::PublicIn);
  ActHeroToCheckDataCtrl();
}

// On a new day it waits for the server's counters.
void ViewTiny_ActHero::ActHeroToCheckDataCtrl() {
  if (!IsYesterday(zq_UserInfo::UserData()->m_strAHData)) return ActHeroShowCtrl();
  // Puts the flag up and returns if it was up already, so that calling Renew or In again while a
  // request is out sends no second one.
  if (std::exchange(m_isAsking, true)) return;
  const Ref<ViewTiny_ActHero> window = this;
  AskPatiently<proto::ReqRefreshChallenge, ResRefreshActHero>([window](const ResRefreshActHero& today) {
    // Comes before the test of the window: the counters belong to the player and are kept even if
    // he has closed it.
    OnRefreshed(today);
    if (!window) return;
    window->m_isAsking = false;
    window->ActHeroShowCtrl();
  });
  RefreshLivenessSoon();
}

// The level that the player has chosen stays as long as the hero does.
void ViewTiny_ActHero::ActHeroShowCtrl() {
  constexpr int free = 1;
  // Puts in the day's rows and hands back the former ones. At the first call those are empty, so
  // they differ from the new ones and the hero gets filled in.
  const auto before =
      std::exchange(list_ActHero, HeroFacts::Rows(ToolTime::SerTimeNewest.dayOfWeek(), HeroFacts::IsBeginner()));
  const int open = HeroFacts::OpenLevel();
  ShowTries(m_lblTimes, m_lblFree, zq_UserInfo::UserData()->m_nAHTimeFree, free);
  m_lock->active(HeroFacts::IsBeginner());
  for (const Ref<BaseActHeroLevel>& level : m_levels) level->Init(open);
  // With the same rows the chosen level is set again, which renews the price too. With new rows it
  // is the highest one open: 5 becomes 4, 2 stays 2.
  ChooseLevel(before == list_ActHero ? levelIndex : std::min(open, kHighest));
  if (before != list_ActHero) SetMonsterInfo(list_ActHero.at(0)->MonsterIndex);
}

void ViewTiny_ActHero::SetMonsterInfo(int hero) {
  const HeroFacts& facts = HeroFacts::Of(hero);
  m_lblName->text(Words::Get(HeroFacts::Key(hero, "name")));
  m_lblDes->text(Words::Get(HeroFacts::Key(hero, "des")));
  // Buttons beyond the hero's skills are hidden. With four buttons, the first hero's three skills
  // leave the last one off, and the second hero's four bring it back.
  for (std::size_t i = 0; i < m_skills.size(); ++i) {
    const bool isThere = i < facts.MonsterSkills.size();
    m_skills[i]->node()->active(isThere);
    if (!isThere) continue;
    const std::string id = facts.MonsterSkills[i];
    m_skills[i]->node()->Find("icon")->Get<Sprite>()->sprite = id;
    m_skills[i]->onClick = [id] { SingleView<ViewTiny_ActHeroSkill>::Instance()->Open(id); };
  }
  const std::string place = facts.WaterKey();
  m_lblWater->text(MapSInfo::GetPlaceDataByID(place));
  // When the table has no row for the place, the picture stays as it was.
  if (const Ptr<zq_MapData> row = zq_GameData::GetPlace(place)) m_water->sprite = row->m_strWaterType + "Corner2";
  m_model->turn(facts.turn);
  m_model->path(std::string("ActFishModle/") + facts.model);
}

// --- Its levels

void ViewTiny_ActHero::TryLevel(int level) {
  // OpenLevel is at least 1, so level 1 gets through and a refused level has one below it to name.
  // With 2 open, a tap on 4 names level 3, the one to win first.
  if (level <= HeroFacts::OpenLevel()) return ChooseLevel(level);
  AHNotEnoughTime(Words::Get("AHLevel_Tip", {Words::Get(HeroFacts::LevelKey(level - 1))}));
}

void ViewTiny_ActHero::ChooseLevel(int index) {
  // Set before ShowPrice, which reads it. The index counts from 1 and must have a row: at() throws
  // for one outside today's list.
  levelIndex = index;
  zq_UserInfo::UserData()->m_nAHLevel = index;
  for (const Ref<BaseActHeroLevel>& level : m_levels) {
    level->ShowChosen(index);
    if (level->i() != index) continue;
    // The marker moves sideways only; its own y and z are kept.
    const Vec3 place = m_chosen->localPosition();
    m_chosen->localPosition({level->node()->localPosition().x, place.y, place.z});
  }
  const zq_ActHeroData& row = *list_ActHero.at(static_cast<std::size_t>(index - 1));
  m_lblExp->text(std::to_string(row.Exp_Reward));
  m_lblGold->text(std::to_string(row.Gold_Reward));
  ShowPrice();
}

void ViewTiny_ActHero::ShowPrice() {
  // Above zero the price is shown, in red if the player's cash falls short of it. At zero the
  // label is hidden and the button invites as usual. Below zero the label is hidden as well, and
  // the button says that no tries are left.
  const int price = ZqUtil::GetActHeroPrice(levelIndex);
  m_lblPrice->node()->active(price > 0);
  m_lblPrice->text(std::to_string(price));
  m_lblPrice->color(zq_UserInfo::UserData()->m_nCash() < price ? kTooDear : White);
  m_lblChallenge->text(Words::Get(price < 0 ? "EquipChallenge_NumNotEnough" : "GoAHChallenge"));
}

void ViewTiny_ActHero::AHNotEnoughTime(const std::string& text) {
  constexpr float shown = 3;
  // The tip is a copy of a template that stays inactive. Calls in quick succession thus give a tip
  // each, with its own text and its own three seconds.
  const Ref<Node> tip = AHTimeNotEnoughTips->CopyInto(AHTimeNotEnoughTips->parent());
  tip->localPosition(AHTimeNotEnoughTips->localPosition());
  // The copy is still off, hence the search among inactive nodes; the text is in before it shows.
  tip->Below<Label>(Node::Inactive)->text(text);
  tip->active(true);
  Tween::Delay(shown).OnEnd([tip] { Destroy(tip); });
}

// --- Into the round

void ViewTiny_ActHero::VerifyActHero() {
  PreStart::Instance->CommonMarkDestroy(false);
  zq_UserInfo::UserData()->m_nAHName = "ActHero_01";
  const Ref<ViewTiny_ActHero> window = this;
  Ask<proto::ReqVerifyActHeroTime, ResActHero>(
      {{"id", std::to_string(levelIndex)}}, [window, hero = list_ActHero.at(0)->MonsterIndex](const ResActHero& reply) {
        enum { NoneLeft, Granted, TooFewJewels = 3 };
        SaveData_User& player = *zq_UserInfo::UserData();
        player.m_nAHTimeFree = reply.AHTimeFree;
        player.m_nAHLevel = reply.AHLevel;
        // Tested after the counters are stored and before anything opens, so a late reply can't
        // pull the player out of another place.
        if (!window || !window->Running()) return;  // it came so late that he is somewhere else
        if (reply.State == Granted) return GoToSecene(hero);
        if (reply.State == NoneLeft) window->AHNotEnoughTime(Words::Get("AHEnoughTimes"));
        if (reply.State == TooFewJewels) ZqUtil::Zarn_JewelMark(true);
      });
}

}  // namespace game
