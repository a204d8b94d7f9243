/*
 * Talks to a RunningServer through PlainClient, as the game would, and checks what comes back over
 * the line: logins, account binding, reconnection, repeated requests, wrong bytes and faults made
 * on order. What a server has to remember lies in the fixture's folder, so a test of memory ends
 * one server and starts a second on the same folder. Most requests are answered only after a login
 * or a reconnection on the same connection. The last two tests run the built program in a shell
 * instead and judge it by its output and exit status.
 */
#include <gmock/gmock.h>

#include <cstdio>

#include "engine/clock.h"
#include "engine/text.h"
#include "net/transport/records/EquipmentRecords.h"
#include "server/client.h"

namespace game::server {
namespace {

using ::testing::HasSubstr;
using ::testing::StartsWith;

// Each test gets a folder of its own. A server is a local of the test body and so is gone before
// this destructor deletes the folder it works in.
class LocalServer : public ::testing::Test {
 protected:
  ~LocalServer() override { Files::Delete(folder); }

  const std::string folder = Files::NewTemporaryFolder();
};

// Arg1 is itself JSON text, so a string in it still has its quotes. at() throws when the reply has
// no result, which fails the test instead of reading past the end.
std::string ResultOf(const ResponseM& reply) { return reply.Result.at(0).Arg1; }

TEST_F(LocalServer, TellsWhereTheGameServerIs) {
  RunningServer server(folder);
  // Asked at route() and not at the port, since the port is what the answer has to tell.
  const auto address =
      FromJson<ResAddr>(PlainClient(server.route()).Ask(requests::ReqServerAddr, R"({"CID":1,"Ver":2})"));
  EXPECT_EQ(1, address->State);
  EXPECT_EQ("127.0.0.1", address->IP);
  EXPECT_EQ(server.port(), address->Port);
}

TEST_F(LocalServer, KnowsItsPlayersAgain) {
  const auto device = Ptr<RegInfo>::New();
  device->IMEI = "device";
  // Outlives the first server, so that the second can be asked for the same number.
  int uid = 0;
  {
    // The block ends this server before the next one opens the folder. What the second one knows
    // can then only come from there.
    RunningServer server(folder);
    PlainClient client(server.port());
    // Number 0 asks for a new player, bound to the device named here.
    const ResAccount first = client.LogIn({0, 1, device});
    uid = first.UID;
    EXPECT_EQ(+StateUnit::OK, first.Msg->State);
    EXPECT_EQ("Rod_0001_01", first.Data->EquipOn.RodID);
    EXPECT_GT(FromJson<MainTain>(first.Netres->MainTain)->EnergyMax, 0);
    EXPECT_LT(10100, uid);
    EXPECT_EQ("Angler" + std::to_string(uid), first.Data->SettingInfo->Name);
    EXPECT_NE(uid, PlainClient(server.port()).LogIn().UID);
    // One setting is changed and the others are not, so that the second server shows both a saved
    // value, Music 0, and an untouched one, SoundEffect 1.
    client.Call(requests::ReqSetting, {{"music", "0"}});
  }
  RunningServer server(folder);
  const ResAccount byNumber = PlainClient(server.port()).LogIn({uid, 1, device});
  EXPECT_EQ(+StateUnit::OldPlayer, byNumber.Msg->State);
  EXPECT_EQ(uid, byNumber.Data->UID);
  EXPECT_EQ(0, byNumber.Data->SettingInfo->Music);
  EXPECT_EQ(1, byNumber.Data->SettingInfo->SoundEffect);
  // The device alone finds the player again, without his number.
  EXPECT_EQ(uid, PlainClient(server.port()).LogIn({0, 1, device}).UID);
  EXPECT_NE(uid, PlainClient(server.port()).LogIn({uid, 1, {}}).UID) << "a number from another server";
}

TEST_F(LocalServer, BindsPlayersToAccounts) {
  // Builds a login. The test uses type 0 for a guest who names a number, 1 for a guest with a
  // device, and 2 for somebody with an account.
  const auto as = [](int uid, int type, const char* account = "me", const char* from = "") {
    const auto info = Ptr<RegInfo>::New();
    info->RegistType = type;
    info->Account = account;
    info->IMEI = from;
    return ReqAccount{uid, 1, info};
  };
  RunningServer server(folder);
  PlainClient client(server.port());
  const auto device = Ptr<RegInfo>::New();
  device->IMEI = "device";
  const int uid = client.LogIn({0, 1, device}).UID;
  // The result is a JSON string, hence the inner quotes: "1" when the account is bound, "2" when
  // it belongs to another player already.
  EXPECT_EQ("\"1\"", ResultOf(client.Call(requests::ReqBindAccount, {{"Account", "me"}})));
  PlainClient other(server.port());
  // He logs in first, so that the refusal is about the account and not about a missing login.
  other.LogIn();
  EXPECT_EQ("\"2\"", ResultOf(other.Call(requests::ReqBindAccount, {{"Account", "me"}})));
  // Before the login, from the player's own device only.
  const auto bind = [&](const char* from) {
    // Written by hand on a fresh connection: BaseInfo names the player and SubArg the device, and
    // the server has nothing else to judge by.
    RequestM asked;
    asked.Code = +DATA_TYPE::BindAccount;
    asked.BaseInfo = Ptr<RequestOne>::New(uid, 0, 0);
    asked.SubArg = Map<std::string, Any>{{"Account", "me"}, {"IMEI", from}};
    // Ask returns the raw reply, which has to be unwrapped before it can be read as JSON.
    const std::string reply = PlainClient(server.port()).Ask(requests::ReqBindAccount, ToJson(asked));
    return FromJson<ResponseM>(ReplyText::Unwrap(reply))->Msg->State;
  };
  // Binding the same account to the same player once more is no error.
  EXPECT_EQ(+StateUnit::OK, bind("device"));
  EXPECT_EQ(+StateUnit::ErrException_UID, bind("stolen"));
  EXPECT_EQ(uid, PlainClient(server.port()).LogIn(as(0, 2)).UID);
  // Whoever comes as a guest has to use his account, and gets nothing before.
  const ResAccount asGuest = PlainClient(server.port()).LogIn(as(uid, 0));
  EXPECT_EQ(+StateUnit::ChannelAccount, asGuest.Msg->State);
  // Data stays null, so that a bare number reveals nothing of a player who has an account.
  EXPECT_FALSE(asGuest.Data);
  EXPECT_FALSE(PlainClient(server.port()).LogIn({uid, 1, {}}).Data);
  // A guest stays who he is when he first comes by one. Whoever names his number from elsewhere, or comes after him by
  // another account, is somebody else.
  const int guest = PlainClient(server.port()).LogIn(as(0, 1, "", "phone")).UID;
  // The order of these three counts. The guest has no account yet, and still the wrong device
  // makes a new player. The next line binds "new" to him, and after that even his own device does
  // not let "another" in.
  EXPECT_NE(guest, PlainClient(server.port()).LogIn(as(guest, 2, "stranger", "elsewhere")).UID);
  EXPECT_EQ(guest, PlainClient(server.port()).LogIn(as(guest, 2, "new", "phone")).UID);
  EXPECT_NE(guest, PlainClient(server.port()).LogIn(as(guest, 2, "another", "phone")).UID);
}

TEST_F(LocalServer, AnswersEveryRequestOfPlayersOnly) {
  RunningServer server(folder);
  PlainClient client(server.port());
  // A heartbeat needs no login, and its answer is empty text.
  EXPECT_EQ("", client.Ask(requests::ReqHeartBeat, ""));
  // Before the login one request is refused and the next is answered, so the rule goes by the kind
  // of request.
  EXPECT_EQ(+StateUnit::ErrException_UID, client.Call(requests::ReqSign).Msg->State);
  EXPECT_EQ(+StateUnit::OK, client.Call(requests::ReqTut).Msg->State);
  client.LogIn();
  // The answer is the bare time and not a ResponseM, so it is read with Ask and not with Call.
  EXPECT_TRUE(DateTime::Parse(client.Ask(requests::ReqGetServerTime, R"({"Code":905})")));
  const ResponseM neutral = client.Call(requests::ReqDownLoad);
  EXPECT_EQ(+StateUnit::OK, neutral.Msg->State);
  EXPECT_THAT(ResultOf(neutral), HasSubstr(R"("State":1)"));
  // Another request's code, no JSON, and arguments that make no sense.
  for (const char* text : {R"({"Code":1})", "music", ""}) {
    // The same client sends all three, so a bad text must be answered without ending the
    // connection.
    EXPECT_THAT(ReplyText::Unwrap(client.Ask(requests::ReqSetting, text)), HasSubstr("-204")) << text;
  }
  EXPECT_EQ(+StateUnit::ErrArg, client.Call(requests::ReqCurrMapIdx, {{"mapidx", "12"}}).Msg->State);
}

TEST_F(LocalServer, EndsConnectionsWithWrongBytes) {
  RunningServer server(folder);
  Bytes unknown, broken, outOfTurn;
  // An unknown message number, a heartbeat whose body cannot be read, and a first packet that
  // carries 2 where the others begin with 1.
  WritePacket(unknown, 1, 12345, {});
  WritePacket(broken, 1, Catalogue::MessageId("ReqHeartBeat"), Bytes{0xFF});
  WritePacket(outOfTurn, 2, Catalogue::MessageId("ReqHeartBeat"), {});
  for (const Bytes& bytes : {unknown, broken, outOfTurn, Bytes(20, 0xFF)}) {
    // A new connection for each, since the server closes it over the wrong bytes.
    PlainClient client(server.port());
    client.SendBytes(bytes);
    EXPECT_FALSE(client.Receive("ResHeartBeat"));
  }
  // Only those connections end. The server goes on answering others.
  EXPECT_EQ("", PlainClient(server.port()).Ask(requests::ReqHeartBeat, ""));
}

TEST_F(LocalServer, TakesPlayersBackAfterACutLine) {
  RunningServer server(folder);
  const int uid = PlainClient(server.port()).LogIn().UID;
  PlainClient again(server.port());
  // The number as plain text takes the player back without a login. The answer comes as a
  // ResCommon, and from then on requests count as his.
  again.Send(requests::ReqConnection, std::to_string(uid));
  EXPECT_THAT(again.Receive("ResCommon").value(), HasSubstr("PlayerSave"));
  EXPECT_EQ(+StateUnit::OK, again.Call(requests::ReqSetting, {{"music", "0"}}).Msg->State);
  // A second login elsewhere ends the first, and a line that comes back ends the second.
  PlainClient elsewhere(server.port());
  elsewhere.LogIn({uid, 1, {}});
  EXPECT_THAT(again.Receive("ResCommon").value(), HasSubstr("LogoutAccount"));
  // The connection stays open after the logout. It has only lost its player, so a request is
  // answered with an error.
  EXPECT_EQ(+StateUnit::ErrException_UID, again.Call(requests::ReqSetting).Msg->State);
  again.Send(requests::ReqConnection, std::to_string(uid));
  EXPECT_THAT(elsewhere.Receive("ResCommon").value(), HasSubstr("LogoutAccount"));
}

TEST_F(LocalServer, KnowsItsEventsBeforeAnybodyLogsIn) {
  int uid = 0;
  {
    // The player is made before there are any events. The file written below is for the next
    // server.
    RunningServer server(folder);
    uid = PlainClient(server.port()).LogIn().UID;
    const std::string_view events =
        R"({"activities":[{"kind":101,"status":1101,"start":"2024-01-01 00:00:00","days":36500}]})";
    Files::MakeFolder(server.board);
    Files::Write(server.board + "/activities.json", Bytes(events.begin(), events.end()));
  }
  RunningServer server(folder);
  PlainClient back(server.port());
  // Comes back by ReqConnection on purpose: nobody has logged in to this server, so it must have
  // read the events by itself.
  back.Send(requests::ReqConnection, std::to_string(uid));
  back.Receive("ResCommon");
  EXPECT_THAT(ResultOf(back.Call(requests::ReqActivityInfo)), HasSubstr("1101"));
}

TEST_F(LocalServer, AnswersARepeatedRequestOnce) {
  // With the clock held, no time passes but the 120 seconds added below, and the offsets of repack
  // are exact.
  Clock::Hold(DateTime::UtcNow());
  RunningServer server(folder);
  PlainClient client(server.port());
  client.LogIn();
  // Times counts the renamings done. A repeat returns the first answer with its old count, while a
  // request carried out again would count one more.
  const auto rename = [&](const char* name, Map<std::string, Any> arguments, int time) {
    arguments.Set("name", name);
    return FromJson<ResNameSure>(ResultOf(client.Call(requests::ReqNameModify, arguments, time)))->Times;
  };
  EXPECT_EQ(1, rename("Angler", {}, 10));
  // Time 10 has been answered before, so this is a repeat and the count stays 1.
  EXPECT_EQ(1, rename("Angler", {{"repack", "12"}}, 10));
  Clock::Advance(120);  // without a line
  // It says it is a repeat, but nothing with time 13 ever arrived. So it is carried out, and the
  // count becomes 2.
  EXPECT_EQ(2, rename("Fisher", {{"repack", "14"}}, 13));
  EXPECT_EQ(1, rename("Angler", {{"repack", "15"}}, 10));  // both were under way when the line broke
  // Two within one second, and the line loses the second.
  const auto music = [&](const char* on, Map<std::string, Any> arguments) {
    arguments.Set("music", on);
    return FromJson<SettingInfo>(ResultOf(client.Call(requests::ReqSetting, arguments, 20)))->Music;
  };
  EXPECT_EQ(0, music("0", {}));
  // Time 20 is the same as above but the argument differs, so it must not get the answer of the
  // first: Music becomes 1.
  EXPECT_EQ(1, music("1", {{"repack", "26"}}));
  // Many requests don't tell when they were made. Then the answer's own time decides.
  const auto again = [](int seconds) { return std::to_string(DateTime::UtcNow().unix() + seconds); };
  EXPECT_EQ(3, rename("Angler", {}, 0));
  // Six seconds after the answer, the same name without a time passes for a repeat, and the count
  // stays 3.
  EXPECT_EQ(3, rename("Angler", {{"repack", again(6)}}, 0));
  // Another one, and that name would cost more than the player has left.
  const ResponseM later = client.Call(requests::ReqNameModify, {{"name", "Fisher"}, {"repack", again(60)}}, 0);
  EXPECT_EQ(+StateUnit::NoJewel, FromJson<ResNameSure>(ResultOf(later))->State);
}

TEST_F(LocalServer, MakesTroubleWhenAsked) {
  RunningServer server(folder);
  PlainClient client(server.port());
  Order(server, "state -909 ReqRegist");
  const ResAccount banned = client.LogIn();
  EXPECT_EQ(-909, banned.Msg->State);
  EXPECT_EQ(2U, banned.Msg->ArgO->size());
  // Orders stay in force until "normal", except those that begin with "once".
  Order(server, "normal");
  Order(server, "split");
  EXPECT_EQ(+StateUnit::OK, client.LogIn().Msg->State);
  Order(server, "normal");
  Order(server, "once silent ReqHeartBeat");
  // Sent without waiting, here and below, since neither heartbeat is answered in time. The later
  // requests on this line must get through all the same.
  client.Send(requests::ReqHeartBeat, "");
  Order(server, "once slow 3600000 ReqHeartBeat");
  client.Send(requests::ReqHeartBeat, "");
  Order(server, "slow 20 ReqSetting");
  EXPECT_EQ(+StateUnit::OK, client.Call(requests::ReqSetting).Msg->State);
  // The first word after "push" becomes the class, and the rest, spaces included, the content.
  Order(server, "push zq_SystemChatPush Hello there");
  EXPECT_EQ(R"({"ClassName":"zq_SystemChatPush","ResContent":"Hello there"})", client.Receive("ResCommon"));
  Order(server, "normal");
  Order(server, "once tag");
  EXPECT_ANY_THROW(client.Ask(requests::ReqHeartBeat, ""));
  Order(server, "close");
  // Connects after the order, and gets no answer either.
  PlainClient other(server.port());
  other.Send(requests::ReqHeartBeat, "");
  EXPECT_FALSE(other.Receive("ResHeartBeat"));
  // "slow" without its number is refused with an exception.
  EXPECT_ANY_THROW(Order(server, "slow"));
}

TEST(ServerProgram, StartsTheGameAndEndsWithIt) {
  // The words after "--" are run as the game. Its output comes through the pipe: the server's
  // address, its data folder and what lies in there.
  std::FILE* out = ::popen("'" BINARY_DIR
                           "'/fishing-server --throw-away -- "
                           "sh -c 'echo $FISHING_SERVER; echo $XDG_DATA_HOME; ls $XDG_DATA_HOME/fishing; exit 7'",
                           "r");
  std::vector<std::string> lines;
  for (char line[500]; std::fgets(line, sizeof line, out);) lines.emplace_back(Text::Trim(line));
  // pclose waits until the program has ended, so the folder is looked for only after it had its
  // chance to delete it. The game's status 7 is handed on.
  EXPECT_EQ(7, WEXITSTATUS(::pclose(out)));
  ASSERT_EQ(4U, lines.size());
  EXPECT_THAT(lines[0], StartsWith("127.0.0.1:"));
  EXPECT_EQ("players", lines[2]);
  EXPECT_EQ("server.log", lines[3]);
  EXPECT_FALSE(Files::Exists(lines[1]));
}

TEST(ServerProgram, TellsOfAGameThatCrashed) {
  // The single quotes keep $$ for the inner shell, which thus kills itself. popen reads standard
  // output only, so errors are sent there too.
  std::FILE* out = ::popen("'" BINARY_DIR "'/fishing-server --throw-away -- sh -c 'kill -SEGV $$' 2>&1", "r");
  // Starts empty, so that the comparison below has a proper string even when nothing was read.
  char line[500] = "";
  EXPECT_TRUE(std::fgets(line, sizeof line, out));
  EXPECT_THAT(line, HasSubstr("The game was ended: Segmentation fault"));
  // Like a shell, the program reports death by a signal as 128 plus its number.
  EXPECT_EQ(128 + SIGSEGV, WEXITSTATUS(::pclose(out)));
}

}  // namespace
}  // namespace game::server
