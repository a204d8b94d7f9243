/*
 * Fills the list of rewards by place from what the server's last answer left in
 * WorldBossActivity's static fields; nothing is asked here. In copies the hidden template once for
 * each row and has the copy fill itself. The rows must come in order of place, since each starts
 * counting where the one before it stopped, through the shared Index.
 */
#include "events/competitive/worldboss/ViewTiny_WorldBossAward.h"

#include <algorithm>
#include <array>

#include "data/tables/WorldTables.h"
#include "engine/text.h"
#include "engine/widgets.h"
#include "events/competitive/worldboss/WorldBossActivity.h"
#include "ui/icon/IconItem.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

REGISTER(ViewTiny_WorldBossAward, IView_Tiny)
REGISTER(WorldBossAwardItem, Component)

using Boss = WorldBossActivity;

void ViewTiny_WorldBossAward::In() {
  IView_Tiny::In();
  MRank->text(Boss::MRankInfo.Num > 0 ? std::to_string(Boss::MRankInfo.Num) : "-");
  m_lblKunActExplain->text(LocalizationFishS::Get(Boss::IsAddAward ? "m_lblKunActExplain_1" : "m_lblKunActExplain_2"));
  ScrollView->panel()->depth(mPanel->depth() + 1);
  RawardItem->node()->active(false);
  WorldBossAwardItem::Index = 0;
  for (const Ptr<WBossRewardData>& row : Boss::data) {
    const Ref<Node> cell = RawardItem->node()->CopyInto(MGrid->node());
    cell->active(true);
    cell->Get<WorldBossAwardItem>()->Init(*row);
  }
  MGrid->Reposition();
  ScrollView->Reset();
}

// The counts are those of a boss that gets away; who beats it gets twice as much.
void WorldBossAwardItem::Init(const WBossRewardData& rewardData) {
  constexpr int medals = 3;
  // Rounds up: a count of 5 in the table shows as 3, and 4 as 2.
  const auto half = [](int count) { return std::to_string((count + 1) / 2); };
  const int band = rewardData.RewardGear, places = rewardData.PeopleNum;
  constexpr std::array backgrounds{"BG_First", "BG_Second", "BG_Third", "BG_Normal"};
  UiSpritegb->sprite = backgrounds.at(static_cast<std::size_t>(std::clamp(band, 1, 4) - 1));
  IconItem1->spriteName(rewardData.Item2 == "WB_01_01" ? "Ie_Chest_Platina" : rewardData.Item2);
  Item1Num->text(half(rewardData.Count2));
  IconItem2->spriteName(rewardData.Item1);
  Item2Num->text(half(rewardData.Count1));
  UILablePar->node()->active(places == 0);
  TopThree->node()->active(band <= medals);
  if (band <= medals) TopThree->sprite = "icon/medal_" + std::to_string(band);
  Rank->node()->active(band > medals && places >= 1);
  // With 3 places before it, a row of 7 reads 4~10 and leaves Index at 10. Rows with a medal move
  // Index on too, though they show no numbers.
  Rank->text(Text::Format("{0}~{1}", {Index + 1, Index + places}));
  Index += places;
}

}  // namespace game
