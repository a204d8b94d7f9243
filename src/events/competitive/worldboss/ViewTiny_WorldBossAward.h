// What the places in the fight against the world boss bring.
#pragma once

#include "ui/window/IView.h"

namespace game {

class IconItem;
struct WBossRewardData;

class WorldBossAwardItem : public Component {
 public:
  static inline int Index = 0;  // places of the rows before this one
  void Init(const WBossRewardData& rewardData);

 private:
  Ref<Label> Rank, UILablePar, Item1Num, Item2Num;
  Ref<Sprite> TopThree, UiSpritegb;
  Ref<IconItem> IconItem1, IconItem2;
  FIELDS(WorldBossAwardItem, Rank, UILablePar, Item1Num, Item2Num, TopThree, UiSpritegb, IconItem1, IconItem2)
};

class ViewTiny_WorldBossAward : public IView_Tiny {
 public:
  void In() override;

 private:
  Ref<Label> MRank, m_lblKunActExplain;
  Ref<engine::ScrollView> ScrollView;
  Ref<Grid> MGrid;
  Ref<WorldBossAwardItem> RawardItem;  // a template
  FIELDS(ViewTiny_WorldBossAward, MRank, m_lblKunActExplain, ScrollView, MGrid, RawardItem)
};

}  // namespace game
