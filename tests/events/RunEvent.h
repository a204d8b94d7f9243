// An event that runs from yesterday to tomorrow, on the server and, as after a login, in the game.
#pragma once

#include "events/framework/ActivityDataManager.h"
#include "events/framework/Commondata_Act.h"
#include "hub/notices/NetRec.h"
#include "server/played.h"
#include "web/service/ActivityRecords.h"

namespace game {

inline Ptr<server::Activity> RunEvent(ServedPeer& peer, CallBoardCSProtocal kind, std::vector<int> discounts = {}) {
  const auto event = Ptr<server::Activity>::New();
  event->kind = kind;
  event->status = 1000 + +kind;
  event->start = ToolTime::SerTimeNewest.AddDays(-1).Text();
  event->days = 2;
  event->discounts = std::move(discounts);
  peer.realm.activities.Add(event);
  ReqAccount account;
  account.UID = peer.player.UID;
  F2_SaveDataS::ParseAccount(peer.replies.LogIn(account, ToolTime::SerTimeNewest));
  zq_UserInfo::Instance().LoadWithNet(*F2_SaveDataS::saveData);
  NetRec::Refresh_ActivityList("", FromJson<com::qx::networking::ActivityRes>(zq_UserInfo::ActivityRes),
                               NetRec::Silently);
  return event;
}

}  // namespace game
