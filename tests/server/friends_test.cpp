// What the server makes of friendship: both players' saves, what each is told, and what it refuses.
#include <gmock/gmock.h>

#include "core/ToolTime.h"
#include "engine/system/files.h"
#include "net/transport/records/QuestRecords.h"
#include "net/transport/records/SocialRecords.h"
#include "server/Replies.h"
#include "server/players/Rules.h"

namespace game::server {
namespace {

using ::testing::ElementsAre;
using ::testing::IsEmpty;
using ::testing::SizeIs;
using State = FriendState;

// Sends requests of two players straight to the server's Replies, with no game and no network
// between. The fixture itself plays the lines to the players: what the server pushes to Ann or Ben
// lands in a list that Told hands out. Tests change `now` to let days pass, and check the returned
// state, both saves and the messages, since a friendship always has two sides to keep in step.
class FriendsOnTheServer : public ::testing::Test, private Lines {
 protected:
  FriendsOnTheServer() {
    realm.lines = this;
    for (Player* one : {&ann, &ben}) {
      one->Data = NewSave(tables, now);
      // NewSave isn't told whose save it makes, so the number is set here; friends find each other
      // by it.
      one->Data.UID = one->UID;
      one->Data.Base.Level = 9;
      one->Data.Base.Energy = 10;
      one->Data.PlayData.LandTime = now.Text(TimeForm);
    }
  }

  // Fills in the request's code, so tests give only the content. Pushes go out with Deliver,
  // before the answer is read, and so Told knows them right after each Ask. The record itself is
  // JSON text inside the first result of the unwrapped response.
  template <class Record = ResFriend>
  Record Ask(Player& who, const RequestRow& request, RequestM asked = {}) {
    asked.Code = +request.code;
    const std::string text = replies.For(who, request, ToJson(asked), now);
    realm.Deliver();
    return *FromJson<Record>(FromJson<ResponseM>(ReplyText::Unwrap(text))->Result.at(0).Arg1);
  }
  int Ask(Player& who, const RequestRow& request, int number) {
    RequestM asked;
    asked.I = number;
    return Ask(who, request, asked).State;
  }
  // A gift is named by its sender and the day on which it ends, not by the day it was sent.
  ResRevEnergy Take(Player& who, int sender, DateTime end) {
    RequestM asked;
    asked.SubArg = {{"date", end.Text("yyyyMMdd")}, {"uid", std::to_string(sender)}};
    return Ask<ResRevEnergy>(who, requests::ReqFriendRevEnergy, asked);
  }
  // Writes friends into one save only, both ends included: 10001 to 10020 makes twenty.
  void Befriend(Player& one, int first, int last) {
    for (int uid = first; uid <= last; ++uid) {
      one.Data.FriendShip.Set(std::to_string(uid), Ptr<FriendShip>::New(FriendShip{uid, now.Text(TimeForm), 1}));
    }
  }
  // Empties the list as well, so each check sees only the messages since the last one.
  std::vector<std::string> Told() { return std::exchange(told, {}); }

  DateTime now{2024, 3, 7, 12};
  const Tables tables = Tables::Load(SOURCE_DIR "/assets/Config/dataIn.json");
  Players players{""};
  Chance chance{1};
  // Members are built in the order they are declared, so the realm has to come after the players,
  // tables and chance it is given, and the replies after the realm.
  Realm realm{players, tables, chance};
  Replies replies{realm};
  Player &ann = players.Add(), &ben = players.Add();

 private:
  // Both count as present, so pushes to either one are told.
  std::vector<int> Here() const override { return {ann.UID, ben.UID}; }
  void Tell(int uid, const std::string& handler, const std::string&) override {
    told.push_back((uid == ann.UID ? "Ann " : "Ben ") + handler);
  }
  std::vector<std::string> told;
};

TEST_F(FriendsOnTheServer, AskAgreeAndPart) {
  constexpr int nobody = 77777;
  EXPECT_EQ(State::Nobody, Ask(ann, requests::ReqAddFriend, nobody));
  EXPECT_EQ(State::Nobody, Ask(ann, requests::ReqAddFriend, ann.UID));
  EXPECT_EQ(State::Nobody, Ask(ben, requests::ReqFriendAgree, ann.UID)) << "she hasn't asked";
  EXPECT_EQ(State::Done, Ask(ann, requests::ReqSearchFriend, ben.UID));
  // Asking again is no error, but Ben must hear of it only once.
  EXPECT_EQ(State::Done, Ask(ann, requests::ReqAddFriend, ben.UID)) << "the first answer may have been lost";
  EXPECT_THAT(Told(), ElementsAre("Ben PushFriendWait"));

  EXPECT_EQ(State::Done, Ask(ben, requests::ReqFriendReject, ann.UID));
  EXPECT_THAT(ann.Data.FriendApply, IsEmpty());
  Ask(ann, requests::ReqAddFriend, ben.UID);
  EXPECT_EQ(State::Done, Ask(ann, requests::ReqFriendApplyCancel, ben.UID));
  EXPECT_THAT(ben.Data.FriendWait, IsEmpty());
  Ask(ann, requests::ReqAddFriend, ben.UID);
  // Now each has asked the other. One agreement has to clear all four entries, or an old request
  // would stay between friends.
  Ask(ben, requests::ReqAddFriend, ann.UID);  // he can't wait
  Told();

  EXPECT_EQ(State::Done, Ask(ben, requests::ReqFriendAgree, ann.UID));
  EXPECT_THAT(Told(), ElementsAre("Ann PushFriendAgree"));
  for (const Player* one : {&ann, &ben}) {
    EXPECT_THAT(one->Data.FriendShip, SizeIs(1));
    EXPECT_TRUE(one->Data.FriendApply.empty() && one->Data.FriendWait.empty());
  }
  EXPECT_EQ(State::IsFriend, Ask(ann, requests::ReqSearchFriend, ben.UID));

  RequestM asked;
  // The unknown number in the list must not keep Ben from being removed.
  asked.LI = {{nobody, ben.UID}};
  EXPECT_EQ(State::Done, Ask(ann, requests::ReqFriendDelete, asked).State);
  EXPECT_THAT(Told(), ElementsAre("Ben PushFriendDelete"));
  EXPECT_TRUE(ann.Data.FriendShip.empty() && ben.Data.FriendShip.empty());
}

// The list of players doesn't show that one's file has been damaged since.
TEST_F(FriendsOnTheServer, MayHaveABrokenFile) {
  const std::string folder = Files::NewTemporaryFolder();
  Players kept(folder);
  kept.Add();  // has Ann's number
  const int uid = kept.Add().UID;
  kept.Save();
  const std::string file = folder + "/" + std::to_string(uid) + ".json", json = *Files::ReadText(file);
  // Ann has this request waiting, so agreeing gets as far as the other player's file.
  ann.Data.FriendWait.Set(std::to_string(uid), Ptr<FriendWA>::New());
  for (const RequestRow& row : {requests::ReqFriendAgree, requests::ReqAddFriend}) {
    Players later(folder);
    Realm other{later, tables, chance};
    // The file is emptied only after the players have been set up from the folder, which still
    // knew it whole. Neither request may then leave half a friendship in Ann's save.
    Files::Write(file, "");
    RequestM asked;
    asked.Code = +row.code;
    asked.I = uid;
    Replies(other).For(ann, row, ToJson(asked), now);
    EXPECT_TRUE(ann.Data.FriendApply.empty() && ann.Data.FriendShip.empty()) << row.name;
    // Made whole again, so the second request starts out like the first.
    Files::Write(file, json);
  }
  Files::Delete(folder);
}

TEST_F(FriendsOnTheServer, AreTwentyAtMost) {
  Ask(ann, requests::ReqAddFriend, ben.UID);
  // Ann's list fills up after she has asked, so the limit has to be checked again at the
  // agreement, for both sides. With one friend fewer she has room, and then Ben is the one who is
  // full.
  Befriend(ann, 10001, 10020);
  EXPECT_EQ(State::OtherIsFull, Ask(ben, requests::ReqFriendAgree, ann.UID));
  ann.Data.FriendShip.erase("10020");
  Befriend(ben, 10001, 10020);
  EXPECT_EQ(State::IsFull, Ask(ben, requests::ReqFriendAgree, ann.UID));
  EXPECT_EQ(State::IsFull, Ask<ResAllApply>(ben, requests::ReqFriendAgreeP).State);
  // A refusal for want of room keeps the request, so it can be accepted later.
  EXPECT_THAT(ben.Data.FriendWait, SizeIs(1));
  ben.Data.FriendShip.erase("10020");
  EXPECT_THAT(*Ask<ResAllApply>(ben, requests::ReqFriendAgreeP).AddUIDs, ElementsAre(ann.UID));
}

TEST_F(FriendsOnTheServer, SendEnergyTenTimesADay) {
  // Nine friends, and Ben will be the tenth. After his gift the request for all reaches the other
  // nine, and a further one finds nobody left.
  Befriend(ann, 10001, 10009);
  EXPECT_EQ(State::NoFriend, Ask(ann, requests::ReqFriendEnergy, ben.UID));
  Befriend(ann, ben.UID, ben.UID);
  EXPECT_EQ(State::Done, Ask(ann, requests::ReqFriendEnergy, ben.UID));
  EXPECT_EQ(State::HadOneToday, Ask(ann, requests::ReqFriendEnergy, ben.UID));
  EXPECT_THAT(Told(), ElementsAre("Ben PushFriendEnergy"));
  EXPECT_THAT(Ask<ResGiveEnergyP>(ann, requests::ReqFriendEnergyP).UIDs, SizeIs(9));
  EXPECT_EQ(State::GaveAllToday, Ask<ResGiveEnergyP>(ann, requests::ReqFriendEnergyP).State);

  // Gifts end seven days after they are sent. A wrong date finds nothing, and the right one turns
  // Ben's 10 energy into 13, but only once.
  const DateTime end = now.AddDays(7);
  EXPECT_EQ(State::NoGift, Take(ann, ben.UID, end).State) << "that is his";
  EXPECT_EQ(State::NoGift, Take(ben, ann.UID, now).State);
  EXPECT_EQ(13, Take(ben, ann.UID, end).Energy);
  EXPECT_EQ(State::NoGift, Take(ben, ann.UID, end).State);

  // The next day she can send again, and he lets it go by.
  now = now.AddDays(1);
  EXPECT_EQ(State::Done, Ask(ann, requests::ReqFriendEnergy, ben.UID));
  // Exactly seven days after the second gift it is already over. The login then has to clear the
  // old sendings, and Ben's save must not keep the gift.
  now = now.AddDays(7);
  EXPECT_EQ(State::NoGift, Ask<ResRevEnergy>(ben, requests::ReqFriendRevEnergyP).State);
  for (const Player* one : {&ann, &ben}) {
    const ResAccount back = replies.LogIn({one->UID, 1, {}}, now);
    EXPECT_TRUE(back.Data->EnergySend.empty()) << "the game would take it for today's";
  }
  EXPECT_THAT(ben.Data.FriendEnergy, IsEmpty());
}

TEST_F(FriendsOnTheServer, AreRecommendedByLevelAndPlayersFirst) {
  const auto first = Ask<ResGetFriendInfo2>(ann, requests::ReqGetFriendInfo2);
  // The checks below follow these pointers, so the test has to stop here if one is missing.
  ASSERT_TRUE(first.Friend && first.Energy && first.Wait && first.Apply && first.Rec);
  EXPECT_THAT(*first.Wait, SizeIs(2)) << "two stand-ins want to know her";
  ASSERT_THAT(*first.Rec, SizeIs(9));
  EXPECT_EQ(ben.UID, first.Rec->front()->UID);
  // Asking for others must bring nine new ones, none of them from the list before.
  const auto others = Ask<ResRec>(ann, requests::ReqFriendRec);
  ASSERT_THAT(*others.Friend, SizeIs(9));
  for (const Ptr<FriendRec>& one : *others.Friend) {
    EXPECT_FALSE(std::ranges::any_of(*first.Rec, [&](const Ptr<FriendRec>& old) { return old->UID == one->UID; }));
  }
  Ask(ann, requests::ReqRead, +ReadNtype::FriendWait);
  EXPECT_EQ(1, Ask<ResGetFriendInfo2>(ann, requests::ReqGetFriendInfo2).Wait->front()->IsRead);
}

}  // namespace
}  // namespace game::server
