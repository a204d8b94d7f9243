/*
 * Keeps the kinds of request whose reply is awaited, and at most one request that can be sent
 * again. CacheIt stores its kind, arguments and callbacks; FreeIt checks the awaited kinds, then
 * SendIt finds the kind in kReplays and builds a new request and reply for NetLogin::Req. Sending
 * doesn't forget the request: it stays until ClearDic or the next CacheIt.
 */
#include "net/session/ProtocolCtrl.h"

#include <algorithm>
#include <set>

#include "core/Debugger.h"
#include "net/session/NetLogin.h"
#include "net/transport/messages/Messages.h"

namespace game {

namespace {

struct ProtocolCache {
  DATA_TYPE Protocol;
  ActionGeneric<std::vector<Any>> ActG;
  Arguments Dic;
  ActionDefault ActFail;
};

// A set, not a count: two requests of one kind are one entry, and the first SafeRemove takes it
// out.
std::set<DATA_TYPE> inFlight;
std::optional<ProtocolCache> cached;

// Each pair of message types makes a function of the same signature, so that the table can hold
// plain pointers.
template <class Request, class Reply>
void Send(const ProtocolCache& cache) {
  const auto reply = Ptr<Reply>::New();
  reply->Act = cache.ActG;
  reply->ActFail = cache.ActFail;
  NetLogin::Req(Ptr<Request>::New(cache.Dic, nullptr), reply);
}

struct Replay {
  DATA_TYPE code;
  void (*send)(const ProtocolCache& cache);
  bool holdsBack = true;  // while one of these is awaited nothing is sent again
};
constexpr Replay kReplays[] = {
    {DATA_TYPE::Fishing, &Send<proto::ReqFishing, proto::ResFishing>},
    {DATA_TYPE::FishingRetry, &Send<proto::ReqFishingRetry, proto::ResFishingRetry>},
    {DATA_TYPE::AdvertFishRetry, &Send<proto::ReqAdvertFishRetry, proto::ResAdvertFishRetry>},
    {DATA_TYPE::RaceFishing, &Send<proto::ReqRaceFishing, proto::ResRaceFishing>},
    {DATA_TYPE::RaceFishingTest, &Send<proto::ReqRaceFishingTest, proto::ResRaceFishingTest>, false},
    {DATA_TYPE::testfishing, &Send<proto::ReqTestFishing, proto::ResTestFishing>},
    {DATA_TYPE::actHerofishing, &Send<proto::ReqActHerofishing, proto::ResActHerofishing>},
    {DATA_TYPE::actChallengefishing, &Send<proto::ReqActChallengefishing, proto::ResActChallengefishing>},
    {DATA_TYPE::WorldBossFishing, &Send<proto::ReqWBfishing, proto::ResWBfishing>},
};

}  // namespace

void ProtocolCtrl::SafeAdd(DATA_TYPE code) { inFlight.insert(code); }
void ProtocolCtrl::SafeRemove(DATA_TYPE code) { inFlight.erase(code); }

void ProtocolCtrl::CacheIt(DATA_TYPE code, const ActionGeneric<std::vector<Any>>& act, const Arguments& dic,
                           const ActionDefault& failed) {
  cached = {code, act, dic, failed};
}
void ProtocolCtrl::ClearDic() { cached.reset(); }

void ProtocolCtrl::SendIt() {
  if (!cached) return;
  const ProtocolCache cache = *cached;  // its answer may come at once
  const auto replay = std::ranges::find_if(kReplays, [&](const Replay& one) { return one.code == cache.Protocol; });
  // A kind without a row in the table is not sent, yet stays kept.
  if (replay != std::end(kReplays)) replay->send(cache);
}

void ProtocolCtrl::FreeIt() {
  // Looks at the whole table, not just at the kept kind: an awaited Fishing also holds back a kept
  // WorldBossFishing.
  for (const Replay& replay : kReplays) {
    if (!replay.holdsBack || !inFlight.contains(replay.code)) continue;
    if (cached) Debugger::LogError("协议还在等待 协议号：" + std::to_string(+replay.code));
    return;
  }
  SendIt();
}

}  // namespace game
