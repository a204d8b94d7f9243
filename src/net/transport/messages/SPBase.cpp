#include "net/transport/messages/SPBase.h"

#include "boot/BuildManagerS.h"
#include "core/Debugger.h"
#include "core/ToolTime.h"
#include "core/util/WithoutSecrets.h"
#include "engine/json.h"
#include "net/transport/wire/Envelopes.h"
#include "web/GoUtilS.h"

namespace game::proto {

namespace {

constexpr const char* keyRepack = "repack";

// Whole seconds, rounded to the nearest.
std::int64_t UnixNow() { return DateTime::UtcNow().AddSeconds(0.5).unix(); }
// The server compares it with the times of its own answers, and the device's clock may be hours away from those.
std::int64_t ServersUnixNow() { return ToolTime::SerTimeNewest.unix() - ToolTime::SerZoneOffset(); }

RequestM Envelope(SPBase& request, DATA_TYPE type) {
  request.Type = type;
  RequestM envelope;
  envelope.Code = +type;
  envelope.BaseInfo =
      Ptr<RequestOne>::New(GoUtilS::UID(), BuildManagerS::GetChannelId(), BuildManagerS::GetInnerVersion());
  return envelope;
}

}  // namespace

std::string SPBase::CreateReqM(DATA_TYPE type, const Arguments& dic, const Any& main, int i) {
  RequestM envelope = Envelope(*this, type);
  envelope.SubArg = dic.values();
  envelope.MainArg = main;
  if (const Arguments* named = main.get<Arguments>()) {
    envelope.MainArg = named->values() ? Any(*named->values()) : nullptr;
  }
  envelope.I = i;
  envelope.TS = UnixNow();
  return ToJson(envelope);
}

std::string SPBase::CreateReqM(DATA_TYPE type, int i) {
  RequestM envelope = Envelope(*this, type);
  envelope.I = i;
  return ToJson(envelope);
}

std::string SPBase::CreateReqM(DATA_TYPE type, const std::vector<int>& list) {
  RequestM envelope = Envelope(*this, type);
  envelope.LI = list;
  return ToJson(envelope);
}

std::string SPBase::CreateReqM(DATA_TYPE type) { return ToJson(Envelope(*this, type)); }

void SPBase::Leaves() {
  if (!HasLeft()) m_left = ServersUnixNow();
}

// The server reckons from this time back to the first sending. So it is the one at which the wait was over: the game
// may notice that much later, when the device has slept.
bool SPBase::RePack() {
  if (Type == DATA_TYPE::Coming) return true;  // its text is its own, and no envelope
  const Ptr<RequestM> envelope = FromJson<RequestM>(Data());
  if (!envelope->SubArg) envelope->SubArg.emplace();
  if (envelope->SubArg->contains(keyRepack)) {
    Debugger::Log("!!! RePack RePack : " + WithoutSecrets(Data()));
    return true;
  }
  const std::int64_t time = HasLeft() ? m_left + static_cast<std::int64_t>(_Wait2Time) : UnixNow();
  envelope->SubArg->Set(keyRepack, std::to_string(time));
  Data(ToJson(*envelope));
  Debugger::Log("!!! RePack : " + WithoutSecrets(Data()));
  return true;
}

std::string SPBase::Wish() const {
  if (Type == DATA_TYPE::Coming) return Data();
  const Ptr<RequestM> envelope = FromJson<RequestM>(Data());
  envelope->TS = 0;
  if (!envelope->SubArg) envelope->SubArg.emplace();
  envelope->SubArg->erase(keyRepack);
  return ToJson(*envelope);
}

}  // namespace game::proto
