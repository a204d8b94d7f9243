/*
 * Tests the hot update, which fetches an archive of scripts that the server names by its MD5,
 * keeps it on disk and runs its Lua files at the start. A test names an archive with Start, hands
 * over the bytes with Answer and gets back the scripts that ran, which are read from their "ran"
 * lines in the log. The counter "ends" shows whether the start was allowed to go on. Further tests
 * check what scripts can replace, read and set in the game, and what happens when an archive is
 * unusable or does not come.
 */
#include "boot/update/HotUpdate.h"

#include "boot/PreStart.h"
#include "core/Debugger.h"
#include "data/constants/zq_CommonValue.h"
#include "data/tables/FishTables.h"
#include "data/zq_GameData.h"
#include "engine/script/script.h"
#include "engine/system/codec.h"
#include "engine/system/files.h"
#include "engine/system/zip.h"
#include "net/session/ManageNetUI.h"
#include "net/session/Netres.h"
#include "net/session/ScriptedPeer.h"
#include "player/save/SaveData.h"
#include "player/zq_UserInfo.h"
#include "ui/stage.h"

namespace game {
using ::testing::ElementsAre;
using ::testing::IsEmpty;

namespace {

class HotUpdates : public UiScene {
 protected:
  HotUpdates() : server(ScriptedPeer::New()) {
    Debugger::useLog = true;
    // This is the stage that ManageNetUI::ErrorPos must show once the update gives up.
    NetLogin::EConnStage = NetConnStage::Config;
    zq_UserInfo::m_MainTen = Ptr<MainTain>::New();
  }

  using Entries = std::vector<std::pair<std::string, std::string>>;
  static Bytes Pack(const Entries& entries) {
    ZipWriter archive;
    for (const auto& [name, text] : entries) archive.Add(name, Bytes(text.begin(), text.end()));
    return archive.Pack();
  }

  // The server names an archive, or none, and the game starts. Tells which scripts have run at once.
  std::vector<std::string> Start(const Bytes& named) {
    zq_UserInfo::m_MainTen->HotMD5 = named.empty() ? "" : Codec::Md5(named);
    // The component of the last start is destroyed and gets a frame to go, so only the new one
    // answers. The counter and the log are emptied for the same reason.
    if (HotUpdate::Instance) Destroy(HotUpdate::Instance->node());
    drive::Frames();
    ends = 0;
    drive::ForgetLines();
    Node::New("start")->Add<HotUpdate>()->Check([this] { ++ends; });
    return Ran();
  }
  std::vector<std::string> Answer(const Bytes& archive) {
    server->Answer<proto::ResDownLoad>(1, R"({"Zip":")" + Codec::ToBase64(archive) + "\"}");
    drive::Frames(3);
    return Ran();
  }
  // Cuts the four characters of "ran " off each matching line. It then empties the log, so each
  // call reports only what ran since the last one.
  static std::vector<std::string> Ran() {
    std::vector<std::string> scripts;
    for (const std::string& line : drive::Lines(LogKind::Info)) {
      if (line.starts_with("ran ")) scripts.push_back(line.substr(4));
    }
    drive::ForgetLines();
    return scripts;
  }

  const Ref<ScriptedPeer> server;
  int ends = 0;  // of the hot update
  // Only b, half and a are expected from this archive. The script that fails has printed before
  // its error and must not keep the next from running; the entry that points out of the folder and
  // the text file are not run.
  const Bytes good = Pack({{"b.lua", "print('ran b')"},
                           {"broken.lua", "print('ran half') error('on purpose')"},
                           {"deep/a.lua", "print('ran a')"},
                           {"../out.lua", "print('ran out')"},
                           {"notes.txt", "print('ran notes')"}});
  const Bytes other = Pack({{"c.lua", "print('ran c')"}});
};

TEST_F(HotUpdates, FetchOnceWhatTheServerNames) {
  EXPECT_THAT(Start({}), IsEmpty());
  EXPECT_EQ(1, ends);
  EXPECT_THAT(server->Taken(), IsEmpty());

  EXPECT_THAT(Start(good), IsEmpty());
  EXPECT_THAT(server->Taken(), ElementsAre("DownLoad 0"));
  // The start has to wait here, since the named archive is not on the disk yet.
  EXPECT_EQ(0, ends);
  EXPECT_THAT(Answer(good), ElementsAre("b", "half", "a"));
  EXPECT_EQ(1, ends);
  EXPECT_FALSE(NetLogin::NetErrAct);
  EXPECT_EQ("print('ran notes')", Files::ReadText(HotUpdate::Path() + "/notes.txt"));

  // Whether the server names the same archive again or none at all, the stored one is run without
  // another download.
  for (const Bytes& named : {good, Bytes()}) {
    EXPECT_THAT(Start(named), ElementsAre("b", "half", "a"));
    EXPECT_EQ(1, ends);
  }
  EXPECT_THAT(server->Taken(), IsEmpty());

  // The stored archive no longer is the one that was fetched. Neither its script nor the earlier
  // ones may run, yet the start must go on.
  Files::Write(HotUpdate::Path_Hot(), Pack({{"x.lua", "print('ran x')"}}));  // by somebody else
  EXPECT_THAT(Start({}), IsEmpty());
  EXPECT_EQ(1, ends);

  Start(other);
  EXPECT_THAT(Answer(other), ElementsAre("c"));
  // A new archive replaces the whole folder, so nothing of the old one is left beside it.
  EXPECT_FALSE(Files::Exists(HotUpdate::Path() + "/notes.txt"));
}

TEST_F(HotUpdates, ReplaceOperationsOfTheGame) {
  const Bytes archive = Pack({{"mend.lua", R"(
    hook('zq_GameData', 'IsGold', function(id) return id == 'nugget' end)
    hook('zq_GameData', '_LoadFixData', function() zq_GameData.ActHeroLv = 12 print('ran fix') end)
    hook('zq_GameData', '_LoadFishData', function() print('ran fish') end)
    hook('LocalizationInEditorMode', 'AddScriptKey', function()
      LocalizationInEditorMode.AddScriptKey2('_Mended', 'mended {0}')
    end)
    print('ran ' .. tostring(zq_GameData.IsFish('none')))
    print('ran ' .. LocalizationInEditorMode.FormatNew({_Two = 'two'}, '{0:00} and {_Two}', {1})))"}});
  Start(archive);
  // The script formats the number 1 with {0:00}, which gives 01, and fills {_Two} from the table
  // of names.
  EXPECT_THAT(Answer(archive), ElementsAre("false", "01 and two"));
  EXPECT_TRUE(zq_GameData::IsGold("nugget"));
  EXPECT_FALSE(zq_GameData::IsGold(zq_CommonValue::GOLD_ID));
  zq_GameData::LoadData("{}");
  // The fix runs after the fish data is loaded, so a script can correct values there without
  // having them overwritten by that step.
  EXPECT_THAT(Ran(), ElementsAre("fish", "fix"));
  EXPECT_EQ(12, zq_GameData::ActHeroLv);
  LocalizationFishS::LoadFont(R"({"StringData":[]})");
  EXPECT_EQ("mended 3", LocalizationFishS::Get("_Mended", {3}));
}

TEST_F(HotUpdates, ReadAndSetValuesOfTheGame) {
  zq_UserInfo::Instance().LoadWithNet(SaveData());
  Script script;
  // Each row is a script and the error it must end with, where no text means success. The rows
  // share one state, so later checks see what earlier rows have set.
  for (const auto& [text, failure] : std::vector<std::pair<std::string, std::string>>{
           {"zq_GameData.ActHeroLv = 19 zq_GameData.ActHeroLv = zq_GameData.ActHeroLv + 1", ""},
           {"zq_GameData.dicPAndC_EToC = {[5] = 'west'} assert(zq_GameData.dicPAndC_EToC[5] == 'west')", ""},
           {"zq_GameData.ListFish = {{m_strID = 'a'}, {m_strID = 'b'}} zq_GameData.ListFish[2].m_strID = 'c'", ""},
           {"zq_GameData.ListFish = {{m_strID = 'd'}, {m_strName = 'no member'}}",
            "zq_FishData has no member m_strName"},
           {"PreStart.FirstInGame = zq_UserInfo.UserData.m_nLevel > 0", ""},
           {"zq_UserInfo.UserData = nil", "Scripts cannot set zq_UserInfo.UserData"},
           {"zq_GameData.NoLv = 5", "Scripts cannot set zq_GameData.NoLv"},
           {"print(PreStart.LastInGame)", "Scripts cannot reach PreStart.LastInGame"}}) {
    std::string told;
    try {
      script.Run(text, "fix");
    } catch (const ScriptFailure& fault) {
      told = fault.what();
    }
    EXPECT_EQ(failure.empty() ? "" : "fix:1: " + failure, told) << text;
  }
  EXPECT_EQ(20, zq_GameData::ActHeroLv);
  // Lua counts from 1, so ListFish[2] is at(1) here. The later row that fails on its second fish
  // must leave this list as it was.
  EXPECT_EQ("c", zq_GameData::ListFish.at(1)->m_strID);
  EXPECT_TRUE(PreStart::FirstInGame);
}

TEST_F(HotUpdates, KeepNothingOfWhatCannotBeUsed) {
  Start(good);
  Answer(good);
  const Bytes clash = Pack({{"d.lua", "print('ran d')"}, {"d.lua/e.lua", "print('ran e')"}});
  const Bytes damaged(good.begin(), good.begin() + 100);
  // Start names the MD5 of the bad archive itself, so the sum fits and the refusal has to come
  // from unpacking. One archive uses d.lua both as a file and as a folder, the other is cut off
  // after 100 bytes.
  for (const Bytes& bad : {clash, damaged}) {
    Start(bad);
    EXPECT_THAT(Answer(bad), IsEmpty());
    EXPECT_EQ(0, ends);
    EXPECT_EQ(good, Files::Read(HotUpdate::Path_Hot()));
    // The folder above may hold the update's own folder and nothing else, so a failed attempt must
    // clear away whatever it made there.
    EXPECT_THAT(Files::List(HotUpdate::Path() + "/.."),
                ElementsAre(HotUpdate::Path().substr(HotUpdate::Path().rfind('/') + 1)));
  }
  EXPECT_THAT(Start(good), ElementsAre("b", "half", "a"));
}

TEST_F(HotUpdates, AskAgainAndThenThePlayer) {
  Start(good);
  // The archive is intact, but its MD5 is not the named one, so it is not run and another request
  // follows.
  EXPECT_THAT(Answer(other), IsEmpty());  // not the one that was named
  drive::Run(3);
  EXPECT_THAT(server->Taken(), ElementsAre("DownLoad 0", "DownLoad 2"));
  server->Answer<proto::ResDownLoad>(-1);
  drive::Run(5);
  EXPECT_THAT(server->Taken(), ElementsAre("DownLoad 4"));
  EXPECT_EQ(0, ManageNetUI::ErrorPos);
  // The third request stays unanswered. After it no more are sent, and the error is reported for
  // the player to decide.
  drive::Run(20);
  EXPECT_THAT(server->Taken(), IsEmpty());
  EXPECT_EQ(+NetConnStage::Config, ManageNetUI::ErrorPos);

  // While the connection is down, a retry must reconnect first; once it is valid, the retry asks
  // for the archive again.
  server->valid = false;
  NetLogin::Retry();
  EXPECT_THAT(server->Taken(), ElementsAre("reconnect 0"));
  server->valid = true;
  NetLogin::Retry();
  EXPECT_THAT(server->Taken(), ElementsAre("DownLoad 0"));
  EXPECT_THAT(Answer(good), ElementsAre("b", "half", "a"));
  EXPECT_EQ(1, ends);
  // Waits long enough for a leftover retry to show itself, as the start must not be continued
  // twice.
  drive::Run(20);
  EXPECT_EQ(1, ends);
}

}  // namespace
}  // namespace game
