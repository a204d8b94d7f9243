/*
 * Checks the messages themselves, without a connection: their ids, the JSON text of each kind of
 * request, their waiting times, the mark on a repeated one and the fishing flag. Requests build
 * their text when constructed, from the arguments and the static account, and PeerManager's set
 * maps ids, names and types to one another. The account and the clocks are shared state, so a test
 * sets those it compares.
 */
#include "net/transport/messages/Messages.h"

#include <gtest/gtest.h>

#include "core/ToolTime.h"
#include "engine/json.h"
#include "engine/testing.h"
#include "net/session/AccountX.h"
#include "net/session/NetLogin.h"
#include "net/transport/messages/MessageMetaSet.h"
#include "net/transport/records/RequestRecords.h"
#include "net/transport/wire/Envelopes.h"

namespace game {
namespace {

const MessageMetaSet& Metas() { return PeerManager::Instance().MsgMeta; }

// The text of a request, without the part that tells who asks.
std::string Content(const proto::SPBase& request) {
  // Reads the envelope, writes its BaseInfo again and cuts that piece out. This needs the same
  // spelling in both texts; if they differed, find would return npos and erase would throw.
  const Ptr<RequestM> envelope = FromJson<RequestM>(request.Data());
  const std::string base = "\"BaseInfo\":" + ToJson(*envelope->BaseInfo) + ",";
  std::string text = request.Data();
  return text.erase(text.find(base), base.size());
}

TEST(Messages, HaveTheServersIds) {
  for (const RequestRow& row : Catalogue::Requests()) {
    for (const std::string name : {row.name, row.reply}) {
      // Some requests have no reply, and their empty name is skipped.
      if (!name.empty()) EXPECT_EQ("proto." + name, Metas().GetByID(Catalogue::MessageId(name)).name);
    }
  }
  // Written as numbers, because the loop above compares ids with the catalogue only and would not
  // notice if both changed together.
  EXPECT_EQ("proto.ResHeartBeat", Metas().GetByID(0xA645A750).name);
  EXPECT_EQ(0x168A08FBU, Metas().GetByType<proto::ResCommon>().id);
  EXPECT_EQ(0x81E8C33DU, Metas().GetByName("proto.ReqConnection").id);
  // Unknown ids and types that are no messages share one null entry, which is compared by address.
  EXPECT_EQ(&MessageMetaSet::NullMeta(), &Metas().GetByID(1));
  EXPECT_EQ(&MessageMetaSet::NullMeta(), &Metas().GetByType<RequestM>());
  MessageMetaSet mine;
  mine.Scan("proto");
  // The scan has already entered this class, and entering it a second time must throw.
  EXPECT_THROW(mine.RegisterMessage(mine.GetByType<proto::SPBase>()), std::runtime_error);
}

TEST(Messages, HaveTheTextOfTheirKind) {
  drive::Frames();
  AccountX::UID(42);
  const Arguments dic{{"id", "5"}, {"n", 3}};
  const std::string now = std::to_string(DateTime::UtcNow().unix());
  // Shared by the next two requests: they take their arguments in opposite order but fill the same
  // fields. The text "5" keeps its quotes and the number 3 has none.
  const std::string both = R"("MainArg":"7","I":0,"TS":)" + now + R"(,"SubArg":{"id":"5","n":3},"LI":null})";
  EXPECT_EQ(R"({"Code":50,)" + both, Content(proto::ReqBuyEquip(dic, "7")));
  EXPECT_EQ(R"({"Code":200,)" + both, Content(proto::ReqEquipItem("7", dic)));
  // An empty map is written as {}, while a request without one has null.
  EXPECT_EQ(R"({"Code":12,"MainArg":null,"I":0,"TS":)" + now + R"(,"SubArg":{},"LI":null})",
            Content(proto::ReqCurrMapIdx(Map<std::string, Any>())));
  EXPECT_EQ(R"({"Code":92,"MainArg":"7","I":0,"TS":)" + now + R"(,"SubArg":null,"LI":null})",
            Content(proto::ReqMyRankAround("7")));
  EXPECT_EQ(R"({"Code":1502,"MainArg":null,"I":0,"TS":)" + now + R"(,"SubArg":null,"LI":null})",
            Content(proto::ReqAdvertEnergy()));
  EXPECT_EQ(R"({"Code":119,"MainArg":null,"I":5,"TS":0,"SubArg":null,"LI":null})", Content(proto::ReqHook(5)));
  EXPECT_EQ(R"({"Code":318,"MainArg":null,"I":0,"TS":0,"SubArg":null,"LI":[1,2]})",
            Content(proto::ReqFriendDelete({1, 2})));
  EXPECT_EQ(R"({"Code":550,"MainArg":null,"I":0,"TS":0,"SubArg":null,"LI":null})", Content(proto::ReqSign()));

  const proto::ReqConfigB config(3);
  EXPECT_EQ(R"({"Code":700,"MainArg":null,"I":3,"TS":0,"SubArg":null,"LI":null})", Content(config));
  // The type of this request follows from its number, here 3.
  EXPECT_EQ(DATA_TYPE::Coming, config.Type);
  EXPECT_EQ(DATA_TYPE::Sign, proto::ReqSign().Type);
  EXPECT_EQ("42", proto::ReqConnection().Data());
  EXPECT_EQ(8U, proto::ReqHeartBeat().encode().size());  // an empty text, which is not the same as none
  EXPECT_EQ(R"({"UID":42,"Message":"好"})", proto::ReqChatLobby("好").Data());
  EXPECT_EQ(R"({"UID":42,"Datas":[{"ItemID":"a","ItemCount":2}]})", proto::ReqCDKReward({{"a", 2}}).Data());
}

TEST(Messages, WaitAsListed) {
  proto::ReqPayResultIos slow(nullptr, nullptr);
  EXPECT_EQ(60, slow.Wait1Time);
  EXPECT_TRUE(slow.IsSilent_b());
  // Each AddTOT lengthens the second wait by 5 seconds, 120, 125, 130, and ResetTOT takes it back
  // to the start.
  for (float wait : {120, 125, 130}) {
    EXPECT_EQ(wait, slow.Wait2Time());
    slow.AddTOT();
  }
  slow.ResetTOT();
  EXPECT_EQ(120, slow.Wait2Time());
  EXPECT_TRUE(proto::ReqOwnFishRankUp(nullptr, true).IsSilent_b());
  EXPECT_FALSE(proto::ReqOwnFishRankUp(nullptr, false).IsSilent_b());
}

TEST(Messages, AreMarkedOnceWhenSentAgain) {
  drive::Frames();
  const std::string mark = "\"repack\":\"" + std::to_string(DateTime::UtcNow().unix()) + "\"";
  proto::ReqFishingRetry with({{"fid", std::int64_t{5'000'000'000}}}, nullptr);
  proto::ReqMainQuestRead without;
  std::string expected = with.Data();
  // Puts the mark right behind the ten digits of the id, inside SubArg. The id doesn't fit into 32
  // bits, so packing again must not shorten or reformat it.
  expected.insert(expected.find("5000000000") + 10, "," + mark);
  EXPECT_TRUE(with.RePack());
  EXPECT_EQ(expected, with.Data());
  without.RePack();
  // Without arguments SubArg is null, and the mark has to turn it into an object first.
  EXPECT_NE(std::string::npos, without.Data().find("\"SubArg\":{" + mark + "}"));
  // Lets time pass, so a second RePack that wrote the mark again would show another time.
  drive::Frames(120);
  with.RePack();
  EXPECT_EQ(expected, with.Data());

  // What has left tells that by the server's clock.
  ToolTime::SetSerTime("2024-03-07 15:00:00");
  // 15:00 on the server with an offset of 3600 seconds is 14:00 in UTC, the hour expected below.
  ToolTime::SerZoneOffset(3600);
  proto::ReqWheel turns(10);
  turns.Leaves();
  turns.RePack();
  EXPECT_NE(std::string::npos, turns.Data().find(std::to_string(DateTime(2024, 3, 7, 14, 0, 10).unix())));
}

TEST(Messages, TellWhetherACastIsOnItsWay) {
  // Constructing the objects is what matters here. The retry leaves the flag alone and
  // ReqWBfishing sets it; a reply made by hand doesn't clear it, but one made from received bytes
  // through the meta does.
  proto::ReqFishingRetry(nullptr, nullptr);
  EXPECT_FALSE(NetLogin::IsReqFishing);
  proto::ReqWBfishing(nullptr, nullptr);
  EXPECT_TRUE(NetLogin::IsReqFishing);
  proto::ResWBfishing();
  EXPECT_TRUE(NetLogin::IsReqFishing);
  const Ptr<SprotoTypeBase> reply = Metas().GetByType<proto::ResFishing>().make(TextMessage("x").encode());
  EXPECT_FALSE(NetLogin::IsReqFishing);
  EXPECT_EQ("x", reply.As<proto::ResFishing>()->Data());
}

}  // namespace
}  // namespace game
