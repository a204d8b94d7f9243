/*
 * Shows the price of one more level of damage or of all that are left, and buys on confirmation.
 * WorldBossActivity::CurrActivity has to be set before Show is called.
 */
#include "events/competitive/worldboss/ViewTiny_DamageLvUp.h"

#include "engine/widgets.h"
#include "events/competitive/worldboss/BossPrice.h"
#include "ui/button/ClickDad.h"

namespace game {

REGISTER(ViewTiny_DamageLvUp, IView_Tiny)

void ViewTiny_DamageLvUp::Show(WBossUpDamabeType type) {
  const int level = WorldBossActivity::CurrActivity->DamageUpLv;
  // At level 3 one more costs 30, and the rest cost 30 + 50 = 80.
  const int price = type == WBossUpDamabeType::Once ? BossPrice::OfBoost(level, 1) : BossPrice::OfAllBoosts(level);
  if (price > 0) Num->text(std::to_string(price));
  True->onClick = {this, [this, type] {
                     WorldBossActivity::BuyBoost(type);
                     // Kept only on confirmation, so closing the window otherwise leaves the
                     // choice as it was.
                     WorldBossActivity::CurrActivity->IsSkipDamageLvUp = Mtog->value();
                     Close();
                   }};
  Open();
}

}  // namespace game
