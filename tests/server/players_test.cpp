// The players' files, and the list that spares the server from reading them all.
#include "server/players/Players.h"

#include <gtest/gtest.h>

#include "engine/system/files.h"
#include "engine/testing.h"

namespace game::server {
namespace {

// Saves seventy players to a folder of their own for each test, then lets a new Players object
// read that folder, as a restarted server would. ExpectAll looks the same players up by number,
// name, account and device, whatever was done to the list before. The other tests put broken files
// or folders where the server wants to read or write, and check that nothing old is lost and that
// numbers aren't given twice. The folder goes when the fixture does.
struct PlayerFiles : ::testing::Test {
  ~PlayerFiles() override { Files::Delete(folder); }

  // The player with this number, as a server finds him that starts now.
  void ExpectAll(const std::string& when) const {
    Players players(folder);
    EXPECT_EQ(kCount, players.All().size()) << when;
    // Numbers start at 10101, so 1 is player 10101 and 70 is 10170. The odd one was given a device
    // and the even one an account, so both ways in are tried.
    for (const int number : {1, 70}) {
      const std::string text = std::to_string(number);
      const Player* const player = players.Find(10100 + number);
      ASSERT_TRUE(player) << when;
      EXPECT_EQ(number, player->Data.Base.Gold) << when;
      // The name was saved as "Angler1": upper and lower case don't matter.
      EXPECT_EQ(player, players.Named("aNGLER" + text)) << when;
      EXPECT_EQ(player, number % 2 == 0 ? players.OfAccount("account" + text) : players.OfDevice("device" + text));
    }
    // The beginning of a name isn't enough to find anyone.
    EXPECT_FALSE(players.Named("Angler")) << when;
  }

  static constexpr std::size_t kCount = 70;
  const std::string folder = Files::NewTemporaryFolder();
  const std::string list = folder + "/list.json";
};

TEST_F(PlayerFiles, AreFoundWhateverHasBecomeOfTheList) {
  {
    // The block ends this object before others read the folder.
    Players players(folder);
    for (std::size_t i = 1; i <= kCount; ++i) {
      Player& player = players.Add();
      player.Device = "device" + std::to_string(i);
      if (i % 2 == 0) player.Account = "account" + std::to_string(i);
      player.Data.Base.Gold = static_cast<int>(i);
      player.Data.SettingInfo = Ptr<SettingInfo>::New();
      player.Data.SettingInfo->Name = "Angler" + std::to_string(i);
    }
    players.Save();
  }
  ExpectAll("from the list");
  const std::string text = Files::ReadText(list).value();
  Files::Write(list, text.substr(0, text.size() / 2));
  ExpectAll("half a list");
  Files::Delete(list);
  ExpectAll("no list");

  // The server was killed before it wrote the list.
  Files::Write(list, text);
  {
    // Only the player's own file gets the new name. The list still says "Angler1", so the next
    // start has to notice that the file knows better.
    Players players(folder);
    players.Find(10101)->Data.SettingInfo->Name = "Renamed";
    players.Changed(*players.Find(10101));
    players.Save();
    EXPECT_EQ(text, Files::ReadText(list)) << "one change isn't worth a new list";
  }
  Players players(folder);
  EXPECT_TRUE(players.Named("renamed"));
  EXPECT_FALSE(players.Named("Angler1"));
}

TEST_F(PlayerFiles, ThatAreBrokenStayAndKeepTheirNumbers) {
  Files::Write(folder + "/10105.json", "{");
  Players players(folder);
  EXPECT_FALSE(players.Find(10105));
  // The number of the unreadable file counts as taken: after 10105 comes 10106, and the file keeps
  // its text.
  EXPECT_EQ(10106, players.Add().UID);
  EXPECT_EQ("{", Files::ReadText(folder + "/10105.json"));
}

TEST_F(PlayerFiles, AreTriedAgainQuietlyUntilTheyCanBeWritten) {
  Players players(folder);
  const std::string file = folder + "/" + std::to_string(players.Add().UID) + ".json";
  const std::string common = folder + "/common.json";
  players.ChangeCommon().Set("Note", {"1"});
  // A folder where the file should go makes the write fail.
  Files::MakeFolder(file);
  Files::MakeFolder(common);
  players.Save();
  EXPECT_TRUE(drive::Logged("Player 10101 could not be saved"));
  EXPECT_TRUE(drive::Logged("What belongs to no player could not be saved"));
  // The second Save fails as well, but must not log it again.
  drive::ForgetLines();
  players.Save();
  EXPECT_FALSE(drive::Logged("could not be saved"));
  Files::Delete(file);
  Files::Delete(common);
  // Nothing has changed since, so this writes only because the failed saves were remembered.
  players.Save();
  EXPECT_TRUE(Files::Read(file));
  EXPECT_TRUE(Files::Read(common));
}

// Nobody else may read it, or there is a folder in its place.
TEST_F(PlayerFiles, BeginAnewBesideACommonFileThatCannotBeRead) {
  // Writing a file below common.json makes common.json itself a folder.
  Files::Write(folder + "/common.json/inside", std::string_view("kept"));
  Players players(folder);
  players.ChangeCommon().Set("Note", {"1"});
  players.Save();
  EXPECT_EQ("1", Players(folder).common().at("Note").text);
  // What stood in the way was moved aside with its content, not deleted.
  EXPECT_EQ("kept", Files::ReadText(folder + "/common.broken/inside"));
}

}  // namespace
}  // namespace game::server
