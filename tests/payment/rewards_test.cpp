// Money that comes while the game shows what else the player has won: each window that does so, and each step of a
// payment going wrong. Game and server agree afterwards, and what has been paid for never vanishes from the bar.
#include "monkey/Script.h"
#include "payment/orders/HttpPayCtrl.h"
#include "payment/zq_TPayMsg.h"

namespace game {
namespace {

struct Mishap {
  const char *name, *before, *after;  // the player has paid
};

constexpr Mishap kMishaps[] = {{"AllIsWell", "", ""},
                               {"HeardOfLate", "order pay late 3", ""},
                               {"AnswerLost", "order once silent ReqPayResult", ""},
                               {"AnswerTwice", "order once slow 9000 ReqPayResult", ""},
                               {"LineCut", "order once close ReqPayResult", ""},
                               {"ServerKilled", "order silent ReqPayResult", "kill; start"},
                               {"GameClosed", "order silent ReqPayResult", "again"}};

// The way there, and the tap that brings it. The player sees it before he holds it.
struct Reward {
  const char *name, *save, *way, *tap;
  int price = 0;
  std::vector<Mishap> mishaps = {std::begin(kMishaps), std::end(kMishaps)};  // one after the other
  friend void PrintTo(const Reward& reward, std::ostream* out) { *out << reward.name; }
};

// Long past all lessons, with all heroes beaten and tokens for more.
constexpr const char* kVeteran =
    R"({"Base": {"Exp": 69000, "Level": 35, "Energy": 900, "Gold": 5000, "Jewel": 9000},
        "PlayData": {"CastingCnt": 300, "CatchCnt": 260, "TutRace": "2024-01-01", "IsSkipTut": 1, "MaxPlaceIdx": 8},
        "AHTime": {"AHExtItem": 9, "AHLockLevel": 55, "AHLevel": 1},
        "SettingInfo": {"CameraShoot": 0}, "Record": [{"ID": "Fish_01_01_08"}]})";

// The next fish completes a quest and brings a new level.
constexpr const char* kBeginner =
    R"({"Base": {"Exp": 119, "Level": 2, "Energy": 30}, "Quest": {"ID": "Q01004"},
        "PlayData": {"CastingCnt": 4, "CatchCnt": 3, "TutRace": "2024-01-01", "IsSkipTut": 1, "MaxPlaceIdx": 1},
        "SettingInfo": {"CameraShoot": 0}})";

std::vector<Reward> Rewards() {
  std::vector<Reward> all = {
      {"Wheel", kVeteran,
       "tap hub_events/btn_FirstPay; play 2; drag -200 370 200 370; play 1; tap FortuneWheelIconCtr(Clone)/m_Btn; "
       "play 2",
       "tap bt_roll_ten", 90},
      {"Sweep", kVeteran, "tap m_btnChallenge; play 2; tap BtnAncientMonster; play 2; tap goBuyExtItem", "tap YesBtn"},
      {"Gift", kVeteran, "tap m_freeGift; play 2", "tap m_ReceiveGift"},
      {"Hero", kVeteran,
       "tap m_btnChallenge; play 2; tap BtnAncientMonster; play 2; tap node/level_1; play 1; tap goSceneBtn; play 5; "
       "bite; beaten; play 12",
       "tap m_btnActHeroGetReward"}};
  for (const Mishap& mishap : kMishaps) {
    all.push_back({mishap.name, kBeginner, "enter 1; land; play 4", "tap m_btnSell", 0, {mishap}});
  }
  return all;
}

class PaidMeanwhile : public Monkey, public ::testing::WithParamInterface<Reward> {
 protected:
  PaidMeanwhile() : Monkey(1) {}
  void SetUp() override {
    const std::string save = Resources::dataFolder() + "/save.json";
    ASSERT_TRUE(Files::Write(save, std::string_view(GetParam().save)));
    Begin(save);
  }
  void All(const char* steps) {
    for (const std::string& step : Text::Split(steps, "; ")) {
      if (step == "again") {
        Close();
        Open();
      } else if (!step.empty()) {
        ASSERT_TRUE(Do(step)) << step << "\n" << Situation() << "\n" << Story();
      }
    }
  }
  static int Paid() { return zq_UserInfo::UserData()->RechargeNum(); }
  static int Jewels() { return zq_UserInfo::UserData()->m_nCash(); }
};

TEST_P(PaidMeanwhile, ItStays) {
  for (const Mishap& mishap : GetParam().mishaps) {
    SCOPED_TRACE(mishap.name);
    const int paid = Paid();
    All(GetParam().way);
    const int least = Jewels() + 60 - GetParam().price;
    All(mishap.before);
    HttpPayCtrl::Instance->Pay(zq_TPayMsg::For("Jewel_01_Android", 600, "Jewel"));
    All("tap frame/m_btnAquaB");
    All(GetParam().tap);
    All(mishap.after);
    // Until it is there, and all windows have closed.
    constexpr double longest = 90, settling = 12;
    bool isThere = false;
    for (double end = seconds() + longest; seconds() < end;) {
      if (Do("play 0.1") && Paid() == paid) continue;
      if (!std::exchange(isThere, true)) end = seconds() + settling;
      EXPECT_GE(Jewels(), least) << Situation() << "\n" << Story();
    }
    EXPECT_EQ(paid + 6, Paid()) << Situation();
    All("order normal; home; agree");
    if (HasFailure()) return;
  }
}

INSTANTIATE_TEST_SUITE_P(, PaidMeanwhile, ::testing::ValuesIn(Rewards()),
                         [](const auto& test) { return std::string(test.param.name); });

}  // namespace
}  // namespace game
