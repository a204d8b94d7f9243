// The pipeline of requests: waits for the connection, sends, waits for the reply, and tells the feature how it ended.
#include <algorithm>
#include <array>

#include "core/DebugSwitches.h"
#include "core/Debugger.h"
#include "core/Singletons.h"
#include "core/util/WithoutSecrets.h"
#include "engine/json.h"
#include "engine/log.h"
#include "engine/text.h"
#include "engine/time.h"
#include "net/session/Inquiry.h"
#include "net/session/NetLogin.h"
#include "net/session/ProtocolCtrl.h"
#include "net/session/ToCome.h"
#include "net/transport/NetworkPeer.h"
#include "net/transport/messages/Messages.h"
#include "net/transport/wire/Envelopes.h"
#include "quests/MainQuestSystem.h"
#include "ui/mask/View_Masks.h"
#include "ui/popup/MayOpen.h"
#include "ui/popup/ViewQueue.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "ui/text/builtIn.h"
#include "ui/toast/CommUIRem.h"
#include "web/GoUtilS.h"

namespace game {

using proto::Repeat;
using proto::ReqState;
using proto::SPBase;

namespace {

using Prompt = ViewTiny_CommonPrompt;

std::string NameOf(const Ptr<SPBase>& message) {
  const SPBase& object = *message;
  return FullTypeName(typeid(object));
}

void LogText(const std::string& what, const std::string& json) {
  if (Debugger::useLog && zq_Log::Socket) Debugger::Log(what + " : " + WithoutSecrets(json));
}

// --- What the player sees

int visible = 0;  // requests on their way that the player waits for

void ShowWaiting(const SPBase& request, double since) {
  if (request.IsSilent_b()) return;
  View_Masks::IsAddCollider(true);  // a lost request of others has taken it away
  if (Time::real() - since >= request.Wait1Time) View_Masks::IsShowWait(true);
}

void Begin(SPBase& request) {
  request.EReqState = ReqState::Ing;
  ProtocolCtrl::SafeAdd(request.Type);
  if (!request.IsSilent_b()) ++visible;
}

void End(SPBase& request) {
  if (request.EReqState == ReqState::No) return;
  request.EReqState = ReqState::No;
  request.ResetTOT();
  ProtocolCtrl::SafeRemove(request.Type);
  if (request.IsSilent_b() || --visible > 0) return;
  const bool maskWillTell = NetLogin::IsTimeOut && View_Masks::IsShowWait();
  if (!maskWillTell) View_Masks::WaitExit();
}

// --- Refusals that are the same for all requests

void Tell(std::string_view text) {
  const Prompt::Self prompt = Prompt::InstantiateSimpleDelay(text);
  if (!prompt) return;
  prompt->SetPanelDepth(View_Masks::GetPanelDepth() + 1);
  prompt->Show();
}

// Who links his number at the login hears it before there are any texts.
void TellOfAccount(std::string_view text) {
  Prompt::RepeatLoginTips(LocalizationFishS::PreFont(
      text, BuiltIn("账号异常，请重新登录", "Something is wrong with your account. Please sign in again.",
                    "Ada masalah dengan akunmu. Silakan masuk lagi.")));
}

struct Refusal {
  StateUnit state;
  const char* report;  // to the data collection, if any
  void (*show)(std::string_view text);
  const char* text;
};
constexpr Refusal kRefusals[] = {
    {StateUnit::ErrArg, "parameter exception  ： ", &Tell, "_ExcetionParameter"},
    {StateUnit::Err_Rewarded, nullptr, &Tell, "_IsGetRewarded"},
    {StateUnit::ErrException_Save, "save exception", &Prompt::RepeatLoginTips, "_ExcetionSave"},
    {StateUnit::ErrException_UID, "uid exception", &TellOfAccount, "_ExcetionUID"},
    {StateUnit::ErrRepeatLogin, "Account Other Device", &Prompt::RepeatLoginTips, "Account_Other_Device"},
};

void ShowRefusal(const ResMsg& answer, const Ptr<SPBase>& request, const Ptr<SPBase>& reply) {
  const auto state = static_cast<StateUnit>(answer.State);
  if (state == StateUnit::BLACK_PLAYER) return Prompt::ShowForbidGame(answer.Texts());
  const auto refusal = std::ranges::find(kRefusals, state, &Refusal::state);
  if (refusal == std::end(kRefusals)) {
    if (zq_Log::Socket) Tell("Protocol :  " + NameOf(reply) + "  , State : " + std::to_string(answer.State));
    return;
  }
  if (refusal->report) {
    const bool withRequest = state == StateUnit::ErrArg;
    GoUtilS::ExEvent(refusal->report + (withRequest ? NameOf(request) + WithoutSecrets(request->Data()) : ""));
  }
  refusal->show(refusal->text);
}

}  // namespace

// --- One request
//
// Each attempt waits for the line, and then for an answer, as long as the request's row says. The first answer counts,
// whichever attempt it is to; mostly also when the feature has been told already that there is none. An attempt without
// one and a late answer leave what the player has in doubt, unless the request only asks how things stand or is
// repeated until there is one.

struct NetLogin::Exchange {
  Ptr<SPBase> request, reply;
  bool told = false;                           // the feature knows how it ended
  bool answered = false;                       // the attempt is over; further answers are those to its repetitions
  const bool isOfRound = ZqUtil::IsCasting();  // sent after the flick
  const bool isInquiry = Inquiry::IsUnderWay();

  void Doubt() const {
    if (!isInquiry && request->repeat != Repeat::UntilAnswered) NetLogin::Doubt();
  }
  void Fail(int state = +StateUnit::NONE) {
    if (!std::exchange(told, true)) reply->ActFail(state);
  }
};

void NetLogin::Req(const Ptr<SPBase>& request, const Ptr<SPBase>& reply) {
  auto exchange = Ptr<Exchange>::New(request, reply);
  if (!Instance || !Instance->peer) {
    Debugger::LogError("no session for " + NameOf(request));
    return exchange->Fail();
  }
  // Who does again what he has read to be lost pays once: until his save shows how it went it stays the same request.
  std::vector<Ptr<Exchange>>& lost = Instance->m_lost;
  const auto same =
      std::ranges::find_if(lost, [&](const Ptr<Exchange>& one) { return one->request->Wish() == request->Wish(); });
  if (same != lost.end()) {
    exchange = *same;
    lost.erase(same);
    exchange->reply = reply;
    exchange->told = false;
    exchange->request->repeat = Repeat::Once;
  }
  Instance->m_open.push_back(exchange);
  Instance->start(Instance->Carry(exchange));
}

Routine NetLogin::Carry(Ptr<Exchange> exchange) {
  constexpr float pause = 10;
  const Ptr<SPBase> request = exchange->request;
  // Those that have waited for the line go first.
  if (m_greetedIn == Time::frame()) co_await EndOfFrame();
  co_await Attempt(exchange);
  if (request->repeat == Repeat::Once && !exchange->told) {
    request->repeat = Repeat::No;
    co_await Attempt(exchange);
    if (!exchange->told && !request->IsSilent_b()) m_lost.push_back(exchange);
  }
  while (request->repeat == Repeat::UntilAnswered && !exchange->told) {
    // At once when the line is back, before anything that the player does then.
    const double since = Time::real();
    while (request->IsSilent_b() && IsKnown() && Time::real() - since < pause) co_await NextFrame();
    while (!IsKnown()) co_await NextFrame();
    request->WaitUnseen();
    if (!exchange->told) co_await Attempt(exchange);
  }
  exchange->Fail();
}

// Waits for the line, sends it and waits for the answer, which may also be that to an earlier attempt.
Routine NetLogin::Attempt(Ptr<Exchange> exchange) {
  const Ptr<SPBase> request = exchange->request;
  const bool insists = request->ENetWait() == NetWait::All;
  double since = Time::real();
  const auto overdue = [&] { return Time::real() - since > request->Wait2Time(); };

  exchange->answered = false;  // what has come was of no use
  Begin(*request);
  if (!peer->Valid()) peer->ErrDeal();
  ShowWaiting(*request, since);
  // All wait for the ends of frames, where the older one has its turn first: what the player has done since must not
  // reach the server before it.
  while (!IsKnown() && (insists || !overdue())) {
    co_await EndOfFrame();
    if (exchange->answered) co_return;  // by what had come before the line was cut
    ShowWaiting(*request, since);
  }

  if ((IsKnown() || request->IsSilent_b()) && !IsTimeOut) {
    const SPBase& reply = *exchange->reply;
    const std::string kind = NameOf(exchange->reply);
    const auto send = [&] {
      // The server may have done it already. What is only asked gets a new answer.
      const bool isQuestion = exchange->isInquiry && request->repeat == Repeat::UntilAnswered;
      if (request->HasLeft() && !isQuestion) request->RePack();
      LogText(NameOf(request), request->Data());
      m_sent[kind].push_back({peer->NextTag(), exchange});
      peer->RegisterMessage(typeid(reply), {this, [this, kind](const Ptr<SprotoTypeBase>& msg) {
                                              const auto message = msg.As<TextMessage>();
                                              OnReplyTo(kind, message->Data(), Text::Int(message->DA()));
                                            }});
      request->Leaves();
      Log::Guard("request", [&] { peer->SendMessage(request); });
    };
    // On the next three lines at once, but no more: if it is what ends them, nothing else would get through. Questions,
    // which the game puts by itself again and again, leave the third one to what the player does. Without an envelope
    // nothing marks it as sent again, and a line of the chat would come twice.
    const bool mayHurry = request->repeat != Repeat::No || request->Type != DATA_TYPE::Coming;
    int hurries = !mayHurry ? 0 : exchange->isInquiry ? 2 : 3;
    send();
    since = Time::real();
    while (insists || !overdue()) {
      co_await EndOfFrame();
      if (exchange->answered) co_return;
      ShowWaiting(*request, since);
      const auto& sent = m_sent[kind];  // over the present line
      const bool isGone = IsKnown() && std::ranges::find(sent, exchange, &Sending::exchange) == sent.end();
      if (isGone && hurries > 0) {
        --hurries;
        send();
      }
      if (!insists || !overdue()) continue;
      while (overdue()) request->AddTOT();
      send();
      exchange->Doubt();  // what the first one has changed may be refused now
    }
    exchange->Doubt();
  }
  if (!request->IsSilent_b() && request->repeat != Repeat::Once) IsTimeOut = true;

  Debugger::Log("req " + NameOf(request) + " timeout");
  co_await NextFrame();  // the caller may not have returned yet, and the player is told first
  End(*request);         // not before, or a touch could slip in between two attempts
}

void NetLogin::OnReplyTo(const std::string& kind, const std::string& data, int tag) {
  std::vector<Sending>& sent = m_sent[kind];
  const auto own = tag == 0 ? sent.begin() : std::ranges::find(sent, tag, &Sending::tag);
  if (own == sent.end()) {
    const Ptr<Exchange> lasting = tag == 0 ? m_lasting.value(kind) : nullptr;
    return lasting ? OnReply(lasting, data) : Debugger::Log("nobody waits for " + kind);
  }
  const Ptr<Exchange> exchange = own->exchange;
  sent.erase(own);
  if (std::exchange(exchange->answered, true)) return;
  if (exchange->told) exchange->Doubt();  // as failed
  // He has been told that it is lost, and has cast since: what it opens would hide the bite, or take him from his fish.
  // The save tells what it brings. A silent one may always come while he fishes, and often brings what no save tells.
  const bool disturbs = !exchange->request->IsSilent_b() && !exchange->isOfRound && ZqUtil::IsCasting();
  const bool isUnwanted = disturbs || exchange->request->ENetWait() == NetWait::While_NotSilent_Un;
  if (!exchange->told || !isUnwanted) OnReply(exchange, data);
}

void NetLogin::OnReply(const Ptr<Exchange>& exchange, const std::string& data) {
  const Ptr<SPBase> request = exchange->request, reply = exchange->reply;
  End(*request);

  std::string text;
  Log::Guard("reply", [&] { text = ReplyText::Unwrap(data); });
  LogText(NameOf(reply), text);
  const Ptr<ResponseM> answer = FromJson<ResponseM>(text);
  if (!answer || !answer->Msg) {
    Debugger::LogError("unreadable " + NameOf(reply));
    return CommUIRem::ShowCommonMark("_Network_Lost");
  }
  if (answer->Msg->State != +StateUnit::OK) {
    ShowRefusal(*answer->Msg, request, reply);
    return exchange->Fail(answer->Msg->State);
  }

  if (request->ENetWait() == NetWait::While_Silent) m_lasting.Set(NameOf(reply), exchange);
  if (answer->Result.empty()) return Debugger::LogError("resM result count < 0 ... type : " + NameOf(reply));
  exchange->told = true;
  std::erase(m_lost, exchange);
  if (!reply->Act) return Debugger::Log(NameOf(reply) + " res Act == null");
  const DataType& result = answer->Result.front();
  reply->Act({result.Arg1, result.Arg2});
}

// --- What may have got lost

void NetLogin::Doubt() {
  if (Instance) Instance->m_isInDoubt = true;
}

bool NetLogin::IsCalm() const {
  const bool isWaiting = std::ranges::any_of(m_open, [](const Ptr<Exchange>& one) {
    const SPBase& request = *one->request;
    const bool isPaused =
        request.repeat == Repeat::UntilAnswered && request.IsSilent_b() && request.EReqState == ReqState::No;
    return !one->told && !isPaused;
  });
  const bool isRewarded = ViewQueue::IsHeld() || MainQuestSystem::IsQuestTalkMode();
  return IsKnown() && EConnStage == NetConnStage::Game && !isWaiting && !isRewarded && !ToCome::Is();
}

void NetLogin::SettleDoubt() {
  std::erase_if(m_open, [](const Ptr<Exchange>& one) { return one->told; });
  if (!m_isInDoubt || !IsCalm()) return;
  m_isInDoubt = false;
  peer->SendMessage(Ptr<proto::ReqConnection>::New());
}

void NetLogin::WaitAndUnRegist(float seconds, const Ptr<SPBase>& reply) {
  if (Instance) Instance->start(Instance->GiveUp(seconds, reply));
}

Routine NetLogin::GiveUp(float seconds, Ptr<SPBase> reply) {
  co_await Seconds(seconds);
  if (!reply->Data().empty()) co_return;
  View_Masks::Lock(false);
  const SPBase& object = *reply;
  if (peer) peer->UnRegisterMessage(typeid(object));
  CommUIRem::ShowCommonMark("_Network_Lost");
}

}  // namespace game
