/*
 * Decides when a hint about better lures is due, from runs and times kept in the device's
 * preferences. Catches and losses are counted through Count; the questions read those counts, and
 * the Shown calls note that a hint has been seen. Reset clears old counts on a new day. The
 * questions are not mere reads: IsDue can empty a run, and QuestLureTip notes a change of quest.
 */
#include "fishing/hud/BaitWindowCtr.h"

#include "core/ToolTime.h"
#include "data/tables/EventTables.h"
#include "data/tables/FishTables.h"
#include "data/zq_GameData.h"
#include "data/zq_PropCommon.h"
#include "engine/device.h"
#include "player/zq_UserInfo.h"
#include "quests/QuestType.h"

namespace game {

namespace {

constexpr const char *kLevelHint = "LureTip_UserLv", *kLastReset = "LureTip_ResetTime", *kQuest = "QuestId";
// The stored value goes from 0 (not yet reached) to kDue at a catch on level 10, then to kShown,
// after which nothing here makes it due again.
constexpr int kDue = -1, kShown = 1;  // of the level's hint
constexpr int kLevel = 10;
constexpr int kGoodLure = 3;  // stars

// A hint that comes after a run of catches or losses, a few times a day.
struct Hint {
  const char *run, *timesToday, *last;
  // Showings after the first on one day. With 1, counts of 0 and 1 let the hint through and 2
  // stops it, so it comes twice; with 2, three times.
  int mostRepeats;
};
constexpr Hint kLosses{"LureTip_Failed", "LureTip_FailOpenNum", "LureTip_FailRefreshTime", 1},
    kCatches{"LureTip_Success", "LureTip_SucOpenNum", "LureTip_SucRefreshTime", 2};
constexpr int kRun = 3, kPauseInMinutes = 30;

DateTime Now() { return ToolTime::SerTimeNewest; }
bool IsToday(const std::string& moment) { return ToolTime::StringToDate(moment).date() == Now().date(); }

int LureStars() { return zq_PropCommon::GetPropStar(zq_UserInfo::UserData()->m_EquipOn.LureID); }

bool IsDue(const Hint& hint) {
  const std::string last = Preferences::Text(hint.last);
  if (!last.empty() && IsToday(last)) {
    const bool isTooSoon = (Now() - ToolTime::StringToDate(last)).totalMinutes() < kPauseInMinutes;
    if (isTooSoon || Preferences::Int(hint.timesToday) > hint.mostRepeats) {
      // A run gathered during the pause is thrown away, not saved up: asked 10 minutes after the
      // last showing, the hint needs three more in a row from then on.
      Preferences::Set(hint.run, 0);
      return false;
    }
  }
  return Preferences::Int(hint.run) >= kRun;
}

void Shown(const Hint& hint) {
  Preferences::Set(hint.run, 0);
  Preferences::Set(hint.timesToday, Preferences::Int(hint.timesToday) + 1);
  Preferences::Set(hint.last, Now().Text());
}

// One miss empties the run: 2 becomes 3 and is due at kRun, or falls back to 0.
void Count(const Hint& hint, bool goesOn) { Preferences::Set(hint.run, goesOn ? Preferences::Int(hint.run) + 1 : 0); }

// How rare the fish is that the main quest wants.
int WantedRarity(const zq_QuestData& quest) {
  using enum QuestType;
  const auto kind = static_cast<QuestType>(quest.m_iCategory);
  if (kind == fishstar) return static_cast<int>(quest.m_iPerformTarget);
  // Other kinds of quest name no fish to judge by. Their 0, like that of an unknown fish, is below
  // every rarity that calls for the hint.
  if (kind != fishid && kind != fishidgrade && kind != fishmeet) return 0;
  const Ptr<zq_FishData> fish = zq_GameData::m_dicFish.value(quest.m_strPerformCondition);
  return fish ? fish->m_iRareRate : 0;
}

}  // namespace

void BaitWindowCtr::Reset() {
  const std::string last = Preferences::Text(kLastReset);
  if (!last.empty() && IsToday(last)) return;
  Preferences::Set(kLastReset, Now().Text());
  for (const Hint& hint : {kLosses, kCatches}) {
    const std::string shown = Preferences::Text(hint.last);
    // A hint shown after midnight, on a screen opened the day before, keeps its counts.
    if (shown.empty() || IsToday(shown)) continue;
    Preferences::Set(hint.run, 0);
    Preferences::Set(hint.timesToday, 0);
  }
}

bool BaitWindowCtr::UserLv() {
  return zq_UserInfo::UserData()->m_nLevel() == kLevel && LureStars() < kGoodLure &&
         Preferences::Int(kLevelHint) == kDue;
}
void BaitWindowCtr::UserLvShown() { Preferences::Set(kLevelHint, kShown); }

bool BaitWindowCtr::FailedNum() { return IsDue(kLosses); }
void BaitWindowCtr::FailedNumShown() { Shown(kLosses); }
void BaitWindowCtr::RemumberFailedNum() { Count(kLosses, LureStars() > kGoodLure); }

bool BaitWindowCtr::QuestLureTip() {
  const std::string& id = zq_UserInfo::UserData()->CurrQuestID;
  const Ptr<zq_QuestData> quest = zq_GameData::GetMainQuestByID(id);
  constexpr int common = 3;
  // Rarity 4 is the lowest that counts; no main quest means no hint.
  if (!quest || WantedRarity(*quest) <= common) return false;
  // Catches made for an earlier quest do not count towards this one's hint.
  if (id != Preferences::Text(kQuest)) {
    Preferences::Set(kQuest, id);
    Preferences::Set(kCatches.run, 0);
  }
  // IsDue stands first, so its clearing of the run happens even when the lure is already good.
  return IsDue(kCatches) && LureStars() < kGoodLure;
}
void BaitWindowCtr::QuestLureTipShown() { Shown(kCatches); }

void BaitWindowCtr::RemumberSuccessNum() {
  Count(kCatches, LureStars() < kGoodLure);
  const bool isFirstAtLevel = zq_UserInfo::UserData()->m_nLevel() == kLevel && Preferences::Int(kLevelHint) == 0;
  if (isFirstAtLevel) Preferences::Set(kLevelHint, kDue);
}

}  // namespace game
