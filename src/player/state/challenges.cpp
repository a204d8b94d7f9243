// The ten stages of the challenge, kept in a list of the profile.
#include "boot/BetaModes.h"
#include "core/ToolTime.h"
#include "player/zq_UserInfo.h"
#include "ui/marks/MarkSMgr.h"

namespace game {

namespace {

using Pass = zq_FiveFishState;
using Reset = zq_ResetPassState;

// These keys are what the save holds and are compared exactly, odd capitals as in "TenPass"
// included. A changed spelling would lose the stored state.
constexpr const char* OpenKey = "openChallenge";
constexpr const char* FirstKey = "inFirst";
constexpr const char* AllKey = "allPass";
constexpr const char* ResetTimeKey = "resettime";
constexpr const char* PassKeys[] = {"onePass", "twoPass",   "threePass", "fourPass", "fivePass",
                                    "sixPass", "sevenPass", "eightPass", "ninePass", "TenPass"};
constexpr const char* ResetKeys[] = {"oneReset", "twoReset",   "threeReset", "fourReset", "fiveReset",
                                     "sixReset", "sevenReset", "eightReset", "nineReset", "TenReset"};
// "0" to "6"
constexpr Pass PassCodes[] = {Pass::Complete, Pass::FishOne,  Pass::FishTwo, Pass::FishThree,
                              Pass::FishFour, Pass::FishFive, Pass::Reset};

// A missing key reads like an empty value, and the loaders below then fall back to their defaults.
std::string Stored(std::string_view key) {
  for (const Ptr<GeneralKVS>& entry : zq_UserInfo::UserData()->m_listChallengeCtrl) {
    if (entry->ID == key) return entry->Value;
  }
  return "";
}

bool IsStage(int idx) { return idx >= 0 && idx < 10; }

}  // namespace

// Here idx counts from 1 and picks a flag, not a stage: 1 open, 2 first entered, 3 all passed. It
// can only set a flag; false is ignored.
void zq_UserInfo::ChallengeOpenSave(int idx, bool eState) {
  if (!eState || idx < 1 || idx > 3) return;
  bool* const flags[] = {&IsOpenChallenge, &InFirstChallenge, &AllPassChallenge};
  // Must stay in the order of the flags above, since both are picked with idx - 1.
  constexpr const char* keys[] = {OpenKey, FirstKey, AllKey};
  *flags[idx - 1] = true;
  AppendChallengeEnter(keys[idx - 1], "1");
}

void zq_UserInfo::StateSaveChanllenge(int idx, zq_FiveFishState eState) {
  if (!IsStage(idx)) return;
  m_listChallengeState[static_cast<std::size_t>(idx)] = eState;
  // The place in PassCodes is what gets stored, so FishTwo is saved as "2". A state without a
  // code, such as NullFish, changes only the list in memory.
  for (std::size_t code = 0; code < std::size(PassCodes); ++code) {
    if (PassCodes[code] == eState) AppendChallengeEnter(PassKeys[idx], std::to_string(code));
  }
}

void zq_UserInfo::ResetSaveChanllenge(int idx, zq_ResetPassState eState) {
  if (!IsStage(idx)) return;
  m_listResetState[static_cast<std::size_t>(idx)] = eState;
  // Only CanInto is written, as the "0" that LoadPassReset looks for. Other states stay in memory.
  if (eState == Reset::CanInto) AppendChallengeEnter(ResetKeys[idx], "0");
}

// Any idx but 0 is ignored. The codes are those that LoadAllResetTime reads: "0" for OneTime, "1"
// for NotTime.
void zq_UserInfo::SaveAllResetTime(int idx, zq_AllResetTime eState) {
  if (idx != 0) return;
  ResetTimeAll = eState;
  if (eState == zq_AllResetTime::OneTime) AppendChallengeEnter(ResetTimeKey, "0");
  if (eState == zq_AllResetTime::NotTime) AppendChallengeEnter(ResetTimeKey, "1");
}

void zq_UserInfo::LoadChallengState() {
  const bool isBeta = BetaModes::IsBeta;  // has everything open
  IsOpenChallenge = isBeta || Stored(OpenKey) == "1";
  InFirstChallenge = isBeta || Stored(FirstKey) == "1";
  AllPassChallenge = isBeta || Stored(AllKey) == "1";
}

void zq_UserInfo::LoadFishState() {
  for (std::size_t i = 0; i < m_listChallengeState.size(); ++i) {
    // The default comes first and a valid stored code then replaces it, in a beta as well. Without
    // a code the first stage starts at FishOne and the others stay closed.
    m_listChallengeState[i] = i == 0 || BetaModes::IsBeta ? Pass::FishOne : Pass::NullFish;
    const std::string code = Stored(PassKeys[i]);
    // The check for one digit from 0 to 6 keeps the index within the seven PassCodes; "3" gives
    // FishThree.
    if (code.size() == 1 && code[0] >= '0' && code[0] <= '6') m_listChallengeState[i] = PassCodes[code[0] - '0'];
  }
}

void zq_UserInfo::LoadPassReset() {
  for (std::size_t i = 0; i < m_listResetState.size(); ++i) {
    m_listResetState[i] = BetaModes::IsBeta || Stored(ResetKeys[i]) == "0" ? Reset::CanInto : Reset::FirstCant;
  }
}

void zq_UserInfo::LoadAllResetTime() {
  const std::string code = Stored(ResetTimeKey);
  ResetTimeAll = code == "0"   ? zq_AllResetTime::OneTime
                 : code == "1" ? zq_AllResetTime::NotTime
                               : zq_AllResetTime::Null;
}

// Needs the flags, stages and resets to be loaded already, since it decides by them and saves what
// it opens. The challenge opens from level 7. The sixth stage, index 5, opens when the reset state
// of the fifth is no longer FirstCant.
void zq_UserInfo::LoadLevelOpenChallenge() {
  if (_FishingUserInfo->m_nLevel() > 6 && !IsOpenChallenge) ChallengeOpenSave(1, true);
  if (m_listResetState[4] != Reset::FirstCant && m_listChallengeState[5] == Pass::NullFish) {
    StateSaveChanllenge(5, Pass::FishOne);
  }
}

// Returns how many stages are complete and, on the way, renews the reset and its mark.
int zq_UserInfo::ChallengeResetData() {
  const auto count = std::count(m_listChallengeState.begin(), m_listChallengeState.end(), Pass::Complete);
  const bool isTimeKnown = !m_strNowTime.empty();
  if (isTimeKnown) {
    const DateTime reset = ToolTime::StringToDate(_FishingUserInfo->m_strChallengeResetDate());
    // Compares with the start of the current day: a reset yesterday at 23:00 allows a new one
    // today at 01:00, a reset today at 00:00 does not.
    if (reset < ToolTime::StringToDate(m_strNowTime).date()) SaveAllResetTime(0, zq_AllResetTime::OneTime);
  }
  // While the time isn't known the mark is shown too, whatever the stages say.
  const bool isOffered = !isTimeKnown || count > 0 || ResetTimeAll == zq_AllResetTime::OneTime;
  if (isOffered && MarkSMgr::Instance) MarkSMgr::Instance->ShowMarkNew_Yes(NumMarkType::Challenge);
  return static_cast<int>(count);
}

}  // namespace game
