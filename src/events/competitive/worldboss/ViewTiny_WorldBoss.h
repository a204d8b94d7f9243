// The window of the world boss: what is left of it, who has done how much, and the way to the fight.
#pragma once

#include <string_view>
#include <vector>

#include "events/competitive/worldboss/WorldBossActivity.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

class ClickDad;

class WorldBossRankItem : public Component {
 public:
  void Init(const RankInfo& fighter);

 private:
  Ref<Label> Num, Name, Damage;
  Ref<Sprite> Sp_Num;      // the medal
  Ref<Node> m_NotJionObj;  // in place of the damage of who hasn't fought; others do without
  FIELDS(WorldBossRankItem, Num, Name, Damage, Sp_Num, m_NotJionObj)
};

class ViewTiny_WorldBoss : public IView_Tiny {
 public:
  static Ref<ViewTiny_WorldBoss> Instance() { return SingleView<ViewTiny_WorldBoss>::Instance(); }
  void In() override;
  void Out() override;
  void OnTinyEscape() override;

  void UpdateUi();            // asks the server
  void UpdateActivityInfo();  // shows what it has said
  void BtnKunWheelCtrl();

 protected:
  void OnCreated() override;
  void OnFocusChanged(bool hasFocus) override;

 private:
  void Show() { In(); }
  void UpdateRank(const std::vector<RankInfo>& rankArr, const RankInfo& mInfo);
  void UpdateUIGO(ActivityState state);
  void ShowBoost(int level);
  static bool HasToWait();  // since his last fight
  static void GoFishing();
  Routine TimeUpdate(DateTime end, Ref<Label> time, bool isRest);
  Routine Watch();

  std::vector<Ptr<WorldBossActivity>> _activities;
  int CurrActivitiyIndexes = -1;  // of the one that is open or still to come, or none

  Ref<Label> m_lblWorldBossKun, UILabel_ActivityState, BossHp, Time_Wait, EndTime, Time_Activiting, CurrDamageUpLv,
      m_lblDamageUpJewel, m_lblDamageUpMaxJewel;
  Ref<Slider> _bossHpSlider;
  Ref<Widget> IsDead, UIWidget_AddRward;
  Ref<Node> ActivitingGo, WaitActivityGo, CloseActivityGo, AccountsGo, OpeningActivity, m_FireMaxObj, m_AddFireObj;
  Ref<ClickDad> Go, BtnGetDamageUp, BtnGetDamageUpMax, BtnAward, BtnStore, BtnExplain, BtnKunWheel;
  Ref<ScrollView> UIScrollView_Ranks;
  Ref<Grid> MGrid;
  Ref<WorldBossRankItem> MRankItem, m_myRank;
  FIELDS(ViewTiny_WorldBoss, m_lblWorldBossKun, UILabel_ActivityState, BossHp, Time_Wait, EndTime, Time_Activiting,
         CurrDamageUpLv, m_lblDamageUpJewel, m_lblDamageUpMaxJewel, _bossHpSlider, IsDead, UIWidget_AddRward,
         ActivitingGo, WaitActivityGo, CloseActivityGo, AccountsGo, OpeningActivity, m_FireMaxObj, m_AddFireObj, Go,
         BtnGetDamageUp, BtnGetDamageUpMax, BtnAward, BtnStore, BtnExplain, BtnKunWheel, UIScrollView_Ranks, MGrid,
         MRankItem, m_myRank)
  OPERATIONS(ViewTiny_WorldBoss, Show)
};

}  // namespace game
