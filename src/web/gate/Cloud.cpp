/*
 * Packs game requests into HTTP posts and passes the answers on. Cloud's functions build a
 * CloudTask, and CloudCtrlS::Connect starts Post as a routine that waits frame by frame for the
 * answer or the time limit. Take then reads the answer by the task's "code" header, and replies to
 * "m" go on to DataStream. Account, M and LoadConfigData do nothing until the CloudCtrlS component
 * exists.
 */
#include "web/gate/Cloud.h"

#include "boot/BuildManagerS.h"
#include "boot/files/zq_Compress.h"
#include "core/Debugger.h"
#include "core/U.h"
#include "engine/resources.h"
#include "engine/system/files.h"
#include "engine/text.h"
#include "engine/time.h"
#include "engine/web.h"
#include "net/session/AccountX.h"
#include "net/session/RegistOl.h"
#include "net/transport/records/AccountRecords.h"
#include "net/transport/wire/Envelopes.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "web/GoUtilS.h"
#include "web/gate/DataStream.h"

namespace game {

Ref<CloudCtrlS> CloudCtrlS::Instance;
REGISTER(CloudCtrlS, Component)

namespace {

using Protocol = ApiType::Protocol;

// The "code" header goes out with the post and is also what Take looks at when the answer comes,
// so both must use the same words.
void Send(DATA_TYPE type, const char* code, const RequestM& request) {
  CloudCtrlS::Instance->Connect({Protocol::M, type, {{"code", code}}, U::convert(request), {}, {}});
}

// The number is a parameter because LoadConfigData sends 0 instead of the player's.
Ptr<RequestOne> Sender(int uid) {
  return Ptr<RequestOne>::New(uid, BuildManagerS::GetChannelId(), BuildManagerS::GetInnerVersion());
}

}  // namespace

void Cloud::MGate(DATA_TYPE type, ActionGeneric<std::vector<Any>> act, const Arguments& dicSub, const Any& oMain) {
  // The listener goes in under the type's name before the post starts, so that it is there when
  // the answer comes.
  U::ListenerAtOnce(EnumName(type), std::move(act));
  M(type, dicSub, oMain);
}

void Cloud::M(DATA_TYPE type, const Arguments& dicSub, const Any& o) {
  if (!CloudCtrlS::Instance) return;
  RequestM request;
  request.Code = +type;
  request.BaseInfo = Sender(GoUtilS::UID());
  request.MainArg = o;
  request.SubArg = dicSub.values();
  Send(type, "m", request);
}

// `act` runs only after a success. A failure opens the network notice, whose action calls Account
// again with the same `act`, so the chain lasts as long as the player retries.
void Cloud::Account(ActionDefault act) {
  if (!CloudCtrlS::Instance) return;
  const ReqAccount account{AccountX::UID(), BuildManagerS::GetChannelId(), RegistOl::Get_RegInfo()};
  CloudCtrlS::Instance->Connect(
      {Protocol::One,
       DATA_TYPE::Coming,
       {{"code", "acct"}},
       U::convert(account),
       [act](ResultCode) { act(); },
       [act](ResultCode) { ViewTiny_CommonPrompt::ShowNetError([act] { Account(act); }, 0); }});
}

void Cloud::LoadConfigData(const std::string& content) {
  if (!CloudCtrlS::Instance) return;
  RequestM request;
  request.BaseInfo = Sender(0);
  // Empty content travels as "-1", so the main argument is not left blank.
  request.MainArg = content.empty() ? "-1" : content;
  Send(DATA_TYPE::Coming, "load", request);
}

void CloudCtrlS::OnCreated() {
  Instance = this;
  // CloudArgS builds addresses from this static, so it has to be set before a task asks for its
  // Url.
  CloudURLS::Local = Local;
}

Routine CloudCtrlS::Post(CloudTask task) {
  const std::optional<std::string> address = task.Url();
  // A type that the gate does not carry ends here, and neither ActSuccess nor ActFailure runs.
  if (!address) co_return;
  // Real time, so that game speed does not stretch the limit: a post begun at 100.0 is given up at
  // the first frame from 110.0 on.
  const double begin = Time::real();
  task.Header.Set("Connection", "close");
  WebOptions options{.seconds = 0};
  for (const auto& [name, value] : task.Header) options.headers.push_back(name + ": " + value);
  Ptr<WebRequest> request = WebRequest::Post(*address, task.Body, options);
  while (!request->done() && Time::real() < begin + TimeOut) co_await NextFrame();

  // Asks the request, not the clock, so an answer that is complete when the limit passes still
  // counts.
  const bool isLate = !request->done();
  if (!isLate && request->error().empty()) {
    Take(task, request->bytes());
    co_return;
  }
  (isLate ? IsTimeOut : IsError) = true;
  if (!isLate) Debugger::LogError(request->error());
  // Lets go of the request before the failure action runs, so a late one is not held during the
  // handling.
  request = nullptr;
  const std::string name = EnumName(task.type);
  Debugger::Log(Text::Format("cloud task : {0}  www {1} , time escape : {2}",
                             {name, isLate ? "TimeOut" : "ERROR", Time::real() - begin}));
  U::D(name);
  task.ActFailure(isLate ? ResultCode::TimeOut : ResultCode::Err);
}

void CloudCtrlS::Take(const CloudTask& task, const Bytes& answer) {
  // "testzip" answers are a raw archive: they are written to the data folder and return before
  // ActSuccess.
  const std::string code = task.Header.value("code");
  if (code == "testzip") {
    Debugger::Log("strText : " + zq_Compress::Decompress(answer));
    Files::Write(Resources::dataFolder() + "/datatable.zip", answer);
    return;
  }
  const std::string text = CloudTask::ResponseText(answer);
  if (code == "m" && !text.empty()) DataStream::ParseM(text);
  // Success means that the post came through. It is also told when the text came out empty and
  // ParseM was skipped.
  task.ActSuccess(ResultCode::Success);
}

}  // namespace game
