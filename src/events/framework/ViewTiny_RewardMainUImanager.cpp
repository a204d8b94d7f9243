#include "events/framework/ViewTiny_RewardMainUImanager.h"

#include <algorithm>

#include "engine/text.h"
#include "engine/widgets.h"
#include "events/framework/ActivityDataManager.h"
#include "events/framework/EventKinds.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "net/session/Ask.h"
#include "net/session/Netres.h"
#include "net/transport/records/EventRecords.h"
#include "player/zq_UserInfo.h"

namespace game {

REGISTER(ViewTiny_RewardMainUImanager, EventHub)

ViewTiny_RewardMainUImanager::ViewTiny_RewardMainUImanager() : EventHub(MainUIType::REWARD) {}

// By itself it tells what the server wants to be told, which counts from 1. By a tap all tabs take turns.
EventHub::Turns ViewTiny_RewardMainUImanager::Wanted(bool comesByItself) const {
  std::vector<int> places;
  if (comesByItself) {
    for (const std::string& number : Text::Split(zq_UserInfo::m_MainTen->ActivityUIPop, ",")) {
      places.push_back(Text::Int(number) - 1);
    }
    return {"RewardIndex", places};
  }
  for (const EventKind& kind : eventKinds::all) {
    if (kind.hub == MainUIType::REWARD) places.push_back(kind.place);
  }
  return {"RewardIndex2", places};
}

// What runs may have changed since the login. Without an answer the list stays as it is.
void ViewTiny_RewardMainUImanager::Prepare(ActionDefault ready) {
  Ask<proto::ReqActivityInfo, ResActivity>(
      {},
      [ready](const ResActivity& running) {
        ActivityDataManager::Take(running);
        ready();
      },
      [ready](int) { ready(); });
}

}  // namespace game
