/*
 * Shows the price for ending the wait and asks for that on confirmation. The price is fixed, so
 * the label and the button are set up once, when the window is created.
 */
#include "events/competitive/worldboss/ViewTiny_RemoveTime.h"

#include "engine/widgets.h"
#include "events/competitive/worldboss/BossPrice.h"
#include "events/competitive/worldboss/WorldBossActivity.h"
#include "ui/button/ClickDad.h"

namespace game {

REGISTER(ViewTiny_RemoveTime, IView_Tiny)

void ViewTiny_RemoveTime::OnCreated() {
  IView_Tiny::OnCreated();
  Num->text(std::to_string(BossPrice::OfRest));
  True->onClick = {this, [this] {
                     WorldBossActivity::RefreshTime();
                     // Stored together with the purchase, so ticking the box without confirming
                     // changes nothing.
                     WorldBossActivity::CurrActivity->IsSkipTimeRemove = Mtog->value();
                     Close();
                   }};
}

}  // namespace game
