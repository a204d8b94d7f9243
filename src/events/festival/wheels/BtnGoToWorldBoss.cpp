// The way from the Kun's wheel to the world boss, which leaves the pearls that turn it.
#include "core/Callbacks.h"
#include "data/constants/zq_CommonValue.h"
#include "data/zq_GameData.h"
#include "engine/object.h"
#include "events/competitive/Contests.h"
#include "hub/topbar/leaving.h"
#include "shop/store.h"

namespace game {

class BtnGoToWorldBoss : public Component {
 protected:
  // While the day's windows come up one after the other, none leads away.
  void OnCreated() override {
    node()->active(ZqUtil::RewardEvtEnterName != "UserLoad" &&
                   zq_GameData::CanOpenFun(zq_CommonValue::FUNOPENWORLDBOSS));
  }

 private:
  void GoToWorldBoss() {
    Contests::Visit(Contest::Boss,
                    [](const ActionDefault& next) { ZqUtil::LeaveFor("ViewTiny_RewardMainUImanager", next); });
  }
  OPERATIONS(BtnGoToWorldBoss, GoToWorldBoss)
};
REGISTER(BtnGoToWorldBoss, Component)

}  // namespace game
