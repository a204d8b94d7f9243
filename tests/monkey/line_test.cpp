// What a player does at the worst moment of the line, and what it must not cost him.
#include "monkey/Script.h"

namespace game {
namespace {

using Line = Scripted;

// The next fish completes his quest and brings level 3.
constexpr const char* kBeforeALevel =
    R"({"Base": {"Exp": 119, "Level": 2, "Energy": 30}, "PlayData": {"CastingCnt": 4, "CatchCnt": 3, "TutRace": "2024-01-01", "IsSkipTut": 1, "MaxPlaceIdx": 1},
        "Quest": {"ID": "Q01004"}, "SettingInfo": {"CameraShoot": 0}})";

// The test cuts the steps at "; ". C++ joins neighbouring literals with nothing between them, so a
// piece that goes on in the next source line has to bring its own space or separator: "play " and
// "3" become "play 3". An order must come before the tap or cast that sends the request it names.
// ASaleWithoutAnAnswer silences ReqRewardFishingWin, taps m_btnSell, plays 25 seconds, lifts the
// order and sells again.
const Script kMishaps[] = {
    {"ASaleWithoutAnAnswer", kAngler,
     "enter 1; land; play 4; order silent ReqRewardFishingWin; tap m_btnSell; play 25; order normal; tap m_btnSell; "
     "play 8"},
    {"ASaleWhoseAnswerComesAtTheSecondAttempt", kAngler,
     "enter 1; land; play 4; order once silent ReqRewardFishingWin; tap m_btnSell; play 16"},
    {"NoServerFromTheBiteToTheSale", kAngler,
     "enter 1; bite; stop; land; play 4; tap m_btnSell; play 15; start; play 8"},
    {"CastsWithoutAnAnswer", kAngler,
     "enter 1; order silent ReqFishing; cast; play 15; cast; play 15; order normal; play 5"},
    {"ACastRefusedWhileTheRodStillShakes", kAngler,
     "enter 1; play 2; frames 5; order state -2 ReqFishing; cast; play 14; order normal; play 2"},
    {"HookedAgainWhileTheServerRestarts", kAngler,
     "enter 1; lose; play 8; order silent ReqFishingRetry; tap m_btnAgain; play 3; stop; start; play 12"},
    {"HookedAgainWithoutAnAnswerAndRefusedTheSecondTime", kAngler,
     "enter 1; lose; play 8; order once silent ReqFishingRetry; order state -104 ReqFishingRetry; tap m_btnAgain; "
     "play 10"},
    {"APurchaseWithoutAnAnswer", kAngler,
     "tap Gold/m_btnToEvt; play 4; order silent; tap btn_Buy; play 1; tap btn_Buy; play 20; order normal; play 3"},
    {"APurchaseThatTheServerForgets", kAngler,
     "tap Gold/m_btnToEvt; play 8; tap btn_Buy; play 1; tap btn_Buy; kill; start; play 10"},
    {"ALateAnswerBeforeTheNextOne", kAngler,
     "tap Gold/m_btnToEvt; play 4; order once slow 500 ReqBuyLimitProduct; tap btn_Buy; play 1; tap btn_Buy; play 20"},
    {"ATurnOfTheWheelThatTheServerForgetsAfterALateOne", kAngler,
     "tap hub_events/btn_FirstPay; play 4; order once slow 14000 ReqWheel; tap bt_roll_ten; play 5; "
     "order silent ReqWheel; play 25; order normal; at 0 -500; play 1; tap bt_roll_ten; play 0.2; kill; start; "
     "play 20; at 0 -500; play 4"},
    {"ABagBetweenTwoPrompts", kAngler,
     "enter 1; play 2; stop; play 4; cast; play 13; cast; play 13; cast; play 17; start; tap m_btnAquaB; play 6; "
     "order silent; tap rod/m_btn; play 7"},
    {"AFishGivenUpAsItIsLost", kAngler,
     "enter 1; bite; tap corner/m_btnPause; play 1; lose; tap frame/m_btnStop; play 1; tap frame/m_btnAquaA; play 1; "
     "back; tap Jewel/m_btnToEvt; back; play 7"},
    {"ACastAfterAFishGivenUpWithoutALine", kAngler,
     "enter 1; bite; tap corner/m_btnPause; play 1; tap frame/m_btnStop; play 1; stop; tap frame/m_btnAquaA; play 2; "
     "cast; play 1; start; land; play 4; tap m_btnSell; play 8"},
    {"AnAnswerWhileHeIsAskedWhetherToWait", kAngler,
     "enter 1; play 3; stop; cast; play 13; tap frame/m_btnAquaA; play 1; cast; play 8; start; play 1"},
    {"ABottleThatTheServerRefuses", kAngler,
     "enter 1; species Fish_10_01_01; order state -10 ReqFishingResult; land; play 6; back; play 1; tap frame/m_btnA; "
     "order once state -10 ReqRewardFishingWin; tap m_btnSell; play 4; species"},
    {"ABottleAsTheSaveIsToldAgain", kAngler,
     "enter 1; species Fish_10_01_01; land; play 1; doubt; play 8; back; play 1; tap m_btnSell; play 4; species"},
    {"ABossWhoseDefeatIsNotHeardOf", kAngler,
     "tap m_btnChallenge; play 2; tap BtnAncientMonster; play 2; tap node/level_1; play 1; tap goSceneBtn; play 5; "
     "bite; "
     "order silent ReqFishingResult; beaten; play 12"},
    {"ABossLeftAsTheServerLetsHimIn", kAngler,
     "tap m_btnChallenge; tap BtnWorldBoss; play 3; order once slow 3000 ReqEntryWBScene; tap node/Go; play 0.5; back; "
     "play 6"},
    {"TheShopAsALostFishIsGivenUp", kAngler, "enter 1; lose; play 4; tap m_btnQuit; tap Jewel/m_btnToEvt; play 4"},
    {"AQuestThatTheServerForgets",
     R"({"Base": {"Exp": 70, "Level": 2}, "PlayData": {"CastingCnt": 4, "CatchCnt": 3, "TutRace": "2024-01-01", "IsSkipTut": 1, "MaxPlaceIdx": 1},
         "Quest": {"ID": "Q01001"}, "SettingInfo": {"CameraShoot": 0}})",
     "enter 1; land; kill; start; play 8; tap m_btnSell; play 20"},
    {"ALessonWhoseAnswerStaysAway",
     R"({"Base": {"Exp": 3700, "Level": 10}, "PlayData": {"CastingCnt": 30, "CatchCnt": 26, "CatchCntSTwo": 0, "TutRace": "2024-01-01", "IsSkipTut": 1, "MaxPlaceIdx": 2},
         "Quest": {"ID": "Q05005"}, "SettingInfo": {"CameraShoot": 0}, "Record": [{"ID": "Fish_01_01_08"}],
         "DailyQuest": {"ResetDate": "2024-03-07 08:00:00", "DailyItem": [{"ID": "EvdQ0021", "MapIdx": 1, "Prog": 2}]}})",
     "enter 2; land; play 6; tap m_btnSell; play 6; tap Panel/anyPlace; play 3; tap m_btnDailyIn; play 4; "
     "order silent; tap btnReward; play 7"},
    {"ANameThatTheGameDoesNotHearOf", kBeforeALevel,
     "enter 1; land; play 4; tap m_btnSell; play 8; tap m_btnYes; play 5; tap m_SkipBtn; play 10; at 0 0; play 2; "
     "tap m_btnDice; order silent; tap m_btnOK; play 28; tap m_btnOK; play 28; order normal; play 3; tap m_btnOK; play "
     "3"},
    {"ALevelThatCompletesAQuest", kBeforeALevel, "enter 1; land; play 4; tap m_btnSell; play 8"},
    {"ALevelWhoseTotalIsRefused", kBeforeALevel,
     "enter 1; land; play 4; tap m_btnSell; play 4; later 1; play 9; order state -999 ReqTimeEnergy; tap m_btnYes; "
     "play 4"},
};

TEST_P(Line, TakesNothingFromThePlayer) {
  for (const std::string& step : Text::Split(GetParam().steps, "; ")) {
    // EXPECT rather than ASSERT: after a failed step the others still run, and the message shows
    // the step, the screen and the way there.
    EXPECT_TRUE(Do(step)) << step << "\n" << Situation() << "\n" << Story();
  }
  // Some scripts end with an order still standing, such as ABossWhoseDefeatIsNotHeardOf, so this
  // check may begin on a line that is still bad.
  AllIsWell();
}

// The rows' names become the ends of the test names, as in
// Bad/Line.TakesNothingFromThePlayer/ACastRefusedWhileTheRodStillShakes, so each must be unique
// and made of letters, digits and underscores.
INSTANTIATE_TEST_SUITE_P(Bad, Line, ::testing::ValuesIn(kMishaps), &Line::Name);

// He has been told that the line is lost, and fights a fish when the answer comes after all.
using LateAnswer = Scripted;

// Each row slows down one request, sends it with the next tap and plays on without the answer. The
// last "play" differs because it has to outlast the game's patience with that request, yet end
// well before the answer is due.
const Script kGivenUp[] = {
    {"ToAHero", kAngler,
     "tap m_btnChallenge; tap BtnAncientMonster; tap node/level_1; order slow 40000 ReqVerifyActHeroTime; "
     "tap goSceneBtn; play 7"},
    {"ToTheGearChallenge", kAngler,
     "tap m_btnChallenge; tap BtnTrialFishing; order slow 40000 ReqVerifyEqpCha; tap m_BtnGoChallenge; play 7"},
    {"ToAChest", kAngler,
     "tap m_btnChest; tap btn_Box; order slow 40000 ReqBuyBoxKing; tap BuyBox_MakeSure(Clone)/Panel/frame/btn_Buy; "
     "play 21"},
    {"ToTheSeason", kAngler,
     "tap hub_season/btn_FirstPay; play 3; order slow 40000 ReqSeasonTheoryNormalReward; tap btnRewardStandard; "
     "play 14"},
};

// LateAnswer and Line are two names for one fixture; the names give gtest two suites, each with
// its own table and body.
TEST_P(LateAnswer, LeavesAFightAlone) {
  for (const std::string& step : Text::Split(GetParam().steps, "; ")) EXPECT_TRUE(Do(step)) << step << Situation();
  // Taken before he goes home, so the way to the water and the wait for a bite count too. The
  // answer comes 40 seconds after the tap: for ToAHero, which has played 7 of them, about 33
  // seconds from here, for ToAChest about 19. Both lie within the 45.
  const double end = seconds() + 45;
  ASSERT_TRUE(Do("home") && Do("enter 1") && Do("bite"));
  const auto isFree = [] { return TopWindow().empty() || TopWindow() == "ViewTiny_InGameFighting"; };
  // The time goes by in tenths of a second, and the loop ends as soon as a window other than that
  // of the fight lies on top, so that the checks below still see it.
  while (seconds() < end && isFree() && Do("play 0.1")) {
    // Set again after each tenth of a second, or the fight could be won or lost before the answer
    // arrives.
    TargetFishing::m_fCurHP = TargetFishing::m_fHP;  // a strong fish, neither near nor far
    TargetFishing::m_fVirDist = TargetFishing::m_fMaxDist / 2;
  }
  // These two catch different faults: a fight that ended without any window fails here, a strange
  // window over a fight that goes on fails in the next line.
  EXPECT_TRUE(IsFighting()) << Situation();
  EXPECT_EQ("ViewTiny_InGameFighting", TopWindow());
  AllIsWell();
}

// With an empty prefix the names have nothing before the suite, as in
// LateAnswer.LeavesAFightAlone/ToAHero.
INSTANTIATE_TEST_SUITE_P(, LateAnswer, ::testing::ValuesIn(kGivenUp), &LateAnswer::Name);

}  // namespace
}  // namespace game
