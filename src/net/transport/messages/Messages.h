// The message classes. Each request of net/transport/wire/requests.inc is a class here, and so is its reply:
//
//   const auto res = Ptr<proto::ResFishing>::New();
//   res->Act = {this, &GameMainCtrl::OnFish};
//   NetLogin::Req(Ptr<proto::ReqFishing>::New(Arguments{{"placeName", place}}), res);
//
// net/session/Ask.h does the same for a reply that is a record.
#pragma once

#include "net/transport/messages/SPBase.h"

namespace game {
struct CDKRequest;
struct CDKRewardData;
struct zq_AutoRobotEquipData;
}  // namespace game

namespace game::proto {

// --- What the constructors of requests take

template <const RequestRow& row>
struct DicMain : SPBase {
  explicit DicMain(const Arguments& dic, const Any& main = nullptr) : SPBase(row) {
    Data(CreateReqM(row.code, dic, main, 0));
  }
};
template <const RequestRow& row>
struct MainDic : SPBase {
  explicit MainDic(const Any& main, const Arguments& dic = nullptr) : SPBase(row) {
    Data(CreateReqM(row.code, dic, main, 0));
  }
};
template <const RequestRow& row>
struct Dic : SPBase {
  explicit Dic(const Arguments& dic) : SPBase(row) { Data(CreateReqM(row.code, dic, nullptr, 0)); }
};
template <const RequestRow& row>
struct Main : SPBase {
  explicit Main(const Any& main) : SPBase(row) { Data(CreateReqM(row.code, nullptr, main, 0)); }
};
// Nothing, but the server learns when.
template <const RequestRow& row>
struct Stamped : SPBase {
  Stamped() : SPBase(row) { Data(CreateReqM(row.code, nullptr, nullptr, 0)); }
};
template <const RequestRow& row>
struct Bare : SPBase {
  Bare() : SPBase(row) { Data(CreateReqM(row.code)); }
};
template <const RequestRow& row>
struct Number : SPBase {
  explicit Number(int i) : SPBase(row) { Data(CreateReqM(row.code, i)); }
};
template <const RequestRow& row>
struct Numbers : SPBase {
  explicit Numbers(const std::vector<int>& list) : SPBase(row) { Data(CreateReqM(row.code, list)); }
};

// Casts. From building one until a reply of this kind has come, a fishing request counts as on its way.
struct CastReply : SPBase {
  CastReply() = default;
  explicit CastReply(std::span<const std::uint8_t> body);
};
void CastBegins();
template <const RequestRow& row>
struct Cast : DicMain<row> {
  using Reply = CastReply;
  explicit Cast(const Arguments& dic, const Any& main = nullptr) : DicMain<row>(dic, main) { CastBegins(); }
};

// --- Requests whose text is their own

struct ReqServerAddr : SPBase {
  ReqServerAddr();
};
struct ReqRouteConnect : SPBase {
  ReqRouteConnect();
};
struct ReqLogin : SPBase {
  ReqLogin();
};
struct ReqRegist : SPBase {
  ReqRegist();
};
// Tells the server who has come back. It has no reply.
struct ReqConnection : SPBase {
  ReqConnection();
};
struct ReqHeartBeat : SPBase {
  ReqHeartBeat();
};
struct ReqConfigB : SPBase {
  explicit ReqConfigB(int i);  // 1: data tables, 2: texts, 3: both
};
struct ReqFeedBack : SPBase {
  ReqFeedBack(const std::string& strfb, const std::string& email);
};
struct ReqCDKReward : SPBase {
  explicit ReqCDKReward(const std::vector<CDKRewardData>& data);
};
struct NewReqCDKReward : SPBase {
  explicit NewReqCDKReward(const CDKRequest& data);
};
struct ReqBoardImage : SPBase {
  ReqBoardImage();
};
struct ReqAutoRobotEquip : SPBase {
  explicit ReqAutoRobotEquip(const zq_AutoRobotEquipData& data);
};
struct ReqAutoRobotUpgradeEquip : SPBase {
  explicit ReqAutoRobotUpgradeEquip(int i);
};
struct ReqOwnFishRankUp : SPBase {
  ReqOwnFishRankUp(const Any& main, bool bSilent);
};
struct ReqChatLobby : SPBase {
  explicit ReqChatLobby(const std::string& msg);
};
struct ReqXinChunAct : SPBase {
  ReqXinChunAct(int index, int isComplete, int rewardCount, const std::string& addDate);
};

// --- All others, and all replies

// The class of a request's reply: ReplyTo<ReqSign>::Type.
template <class Request>
struct ReplyTo;

#define REPLY(reply, Base)                                       \
  struct reply : Base {                                          \
    reply() = default;                                           \
    explicit reply(std::span<const std::uint8_t> b) : Base(b) {} \
  };
#define REPLY_TO(request, reply, Base) \
  REPLY(reply, Base)                   \
  template <>                          \
  struct ReplyTo<request> {            \
    using Type = reply;                \
  };
#define REPLY_IF_ANY(request, ...) __VA_OPT__(REPLY_TO(request, __VA_ARGS__, SPBase))
#define REQUEST(request, reply, code, form, wait, wait1, wait2) \
  struct request : form<requests::request> {                    \
    using form::form;                                           \
  };                                                            \
  REPLY_TO(request, reply, request::Reply)
#define OWN_REQUEST(request, reply, code, wait, wait1, wait2) REPLY_IF_ANY(request, reply)
#include "net/transport/wire/requests.inc"

REPLY(ResCommon, SPBase)  // what the server sends unasked

#undef REPLY_IF_ANY
#undef REPLY_TO
#undef REPLY

// --- Events of a connection. They never travel: the peers deliver them, without an object, under their ids.

struct PeerConnected : SprotoTypeBase {};
struct PeerDisconnected : SprotoTypeBase {};
struct PeerConnectError : SprotoTypeBase {};
struct PeerSendError : SprotoTypeBase {};
struct PeerRecvError : SprotoTypeBase {};
struct RouteConnected : SprotoTypeBase {};
struct RouteDisconnected : SprotoTypeBase {};
struct RouteConnectError : SprotoTypeBase {};
struct RouteSendError : SprotoTypeBase {};
struct RouteRecvError : SprotoTypeBase {};

// --- Part of the vocabulary, though nobody sends them

struct LoginREQ : SprotoTypeBase {
  std::optional<std::string> PlatformToken;

 protected:
  void WriteFields(SprotoTypeSerialize& writer) const override;
  void ReadField(int tag, SprotoTypeDeserialize& reader) override;
};
struct LoginACK : SprotoTypeBase {
  std::optional<int> Result;
  std::optional<std::string> Token, Data;

 protected:
  void WriteFields(SprotoTypeSerialize& writer) const override;
  void ReadField(int tag, SprotoTypeDeserialize& reader) override;
};
struct RegisterEntry : SprotoTypeBase {};

}  // namespace game::proto
