/*
 * Takes a package through one course, from the loading scene over a purchase to leaving the game,
 * and compares what the Java side was asked with what the package's row expects. A row registers
 * itself as a test when it is built, so declaring one in any test file is enough. Calls() reads
 * the log and empties it, and so its place in the course decides which stage a call is counted to.
 * What changes from run to run, such as order numbers and times, is replaced by fixed words before
 * the comparison.
 */
#include <cstdlib>
#include <regex>

#include "engine/layout.h"
#include "hub/settings/zq_SettingData.h"
#include "payment/BuyJewels.h"
#include "payment/paying.h"
#include "platform/Activity.h"
#include "platform/Packages.h"
#include "platform/SinglPay.h"
#include "platform/StoreChannel.h"
#include "platform/Till.h"

namespace game {
using ::testing::Contains;
using ::testing::Not;

// Whole keeps its own copy of the row, as it runs long after registration. The factory returns
// Packages* because GoogleTest takes the fixture's type from it, and a suite that also has
// TEST_F(Packages, ...) must have the same one throughout.
PackageTest::PackageTest(const Package& package) {
  struct Whole : Packages {
    explicit Whole(const Package& package) : package(package) {}
    void TestBody() override { FromTheStartToTheEnd(package); }
    const Package package;
  };
  ::testing::RegisterTest("Packages", package.name, nullptr, nullptr, __FILE__, __LINE__,
                          [package]() -> Packages* { return new Whole(package); });
}

bool Packages::Begin(const Package& package) {
  m_java = package.java;
  ::setenv("FISHING_PACKAGE", package.name, 1);
  Till::Use(server.payments());
  server::Order(server, "player " SOURCE_DIR "/tests/server/customer.json");
  Resources::assets(SOURCE_DIR "/assets");
  URL::Use(ServerMode::Local, "127.0.0.1:" + std::to_string(server.port()));
  Scene::Load("Start");
  // A store with a choice of accounts has it answered before UIMain is waited for. If that fails
  // there is no use in waiting.
  if (package.choosing && !package.choosing()) return false;
  const bool isThere = drive::Until([] { return Scene::active() == "UIMain"; });
  // Some windows open by themselves a little after the main scene, and they are given time so that
  // PutAwayWhatOpens() finds them.
  drive::Run(4);
  return isThere && PutAwayWhatOpens();
}

std::vector<std::string> Packages::Calls() const {
  // Two forms of log line match, "invokeAsync(name,[...])" and "invoke->method: name, parameters:
  // [...]". The second gets "sync " in front, so a row also fixes which way a method is called.
  static const std::regex call(R"(invoke(Async\(|->method: )([^,]*)(,|, parameters: )(\[.*\])\)?$)");
  // The last three patterns take the quotation marks with them, so rows have a bare TIME, ADDRESS
  // and NONCE. The order number leaves them, and so it is also found within a longer text such as
  // "transaction ORDER".
  static const std::pair<std::regex, const char*> changing[] = {
      {std::regex(R"re(\d+T\d{14,})re"), "ORDER"},
      {std::regex(R"re("[A-Z0-9]{32}")re"), "NONCE"},
      {std::regex(R"re("(\d+\.){3}\d+")re"), "ADDRESS"},
      {std::regex(R"re("(\d{10}|[-\d]{10} [:\d]{8})")re"), "TIME"},
  };
  const std::string player = std::to_string(zq_UserInfo::SetData->IPlayerID());
  std::vector<std::string> calls;
  for (const std::string& line : drive::Lines(LogKind::Info)) {
    std::smatch parts;
    if (!std::regex_search(line, parts, call)) continue;
    std::string arguments = parts[4].str();
    for (const auto& [what, name] : changing) arguments = std::regex_replace(arguments, what, name);
    // The player's number goes last. Replaced earlier, it could break up an order number with the
    // same digits, which would then no longer fit its pattern.
    arguments = Text::Replace(Text::Replace(arguments, Till::Url(""), "URL"), player, "PLAYER");
    calls.push_back((parts[1] == "Async(" ? "" : "sync ") + Text::Replace(parts[2].str(), m_java + ".", "") +
                    arguments);
  }
  drive::ForgetLines();
  return calls;
}

// The question is the store's or the game's own; both have the same buttons.
bool Packages::Leave(bool really) {
  drive::Back();
  drive::Run(1);
  drive::Picture("leaving " + EnumName(SinglPay::OnlinePayType));
  return paying::Answer(really);
}

int Packages::Jewels() { return zq_UserInfo::UserData()->m_nCash(); }

void Packages::FromTheStartToTheEnd(const Package& package) {
  ASSERT_TRUE(Begin(package));
  EXPECT_EQ(package.start, Calls());
  // Where an SDK logs the player in by itself he still starts as a guest.
  const bool isMember = !package.start.empty() || package.logsInElsewhere;
  EXPECT_EQ(isMember ? StoreChannel::Account : "", zq_UserInfo::ACCOUNT);
  EXPECT_TRUE(!package.logsInElsewhere || !StoreChannel::Account.empty());

  const int before = Jewels();
  // The demo has no SDK to call, so its purchase list is empty although it sells. Its kind of
  // payment tells it from stores that really sell nothing, where Answer(true) must find nothing to
  // answer.
  const bool sells = !package.purchase.empty() || SinglPay::OnlinePayType == PayType_Online::demo;
  ASSERT_TRUE(paying::BuyJewels());
  // Some stores need a further step before their SDK hears of the purchase, so it is done before
  // Calls() looks.
  ASSERT_TRUE(!package.paying || package.paying());
  drive::Picture(std::string("buying at ") + package.name);
  EXPECT_EQ(package.purchase, Calls());
  EXPECT_EQ(sells, paying::Answer(true));
  EXPECT_TRUE(!sells || drive::Until([before] { return Jewels() == before + 120; }));
  drive::Run(3);
  // Store windows may follow a purchase and would catch the Back meant for leaving. Five tries are
  // the limit, so that a window that won't close can't hold up the test for ever.
  for (int i = 0; i < 5 && SingleView<ViewTiny_RandomStore>::IsLifeOn(true); ++i) {
    drive::Back();
    drive::Run(1.5F);
  }

  if (SinglPay::IsOnlyDanjiPayNew()) {  // a carrier has no game to leave
    EXPECT_FALSE(Leave(true));
    return;
  }
  ASSERT_TRUE(Leave(false));
  EXPECT_THAT(drive::Left(), Not(Contains("quit")));
  // What was asked while the player stayed is thrown away, so that the leaving list is compared
  // only with the calls of the real departure.
  Calls();
  ASSERT_TRUE(Leave(true));
  drive::Run(1);
  EXPECT_EQ(package.leaving, Calls());
  EXPECT_THAT(drive::Left(), Contains("quit"));
}

namespace {

const PackageTest demo({.name = "demo"});  // no store

TEST(PackageName, IsToldWhenNothingHasIt) {
  // Names joined by a semicolon are judged one by one: "cm;lenovo" is known, but "cm;lenov" gives
  // a warning for its second part. An empty name gives none.
  for (const auto& [name, isKnown] :
       {std::pair{"", true}, {"oppo", true}, {"cm", true}, {"opo", false}, {"cm;lenovo", true}, {"cm;lenov", false}}) {
    ::setenv("FISHING_PACKAGE", name, 1);
    drive::ForgetLines();
    Layouts::ReadTemplate(SOURCE_DIR "/tests/platform/assets/Package.xml")->Copy();
    EXPECT_EQ(isKnown, drive::Lines(LogKind::Warning).empty()) << name;
  }
}

}  // namespace

}  // namespace game
