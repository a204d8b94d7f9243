// The race lesson: its time, its robots and its reward. What they have reached is kept in the preferences.
#include <algorithm>

#include "core/Debugger.h"
#include "core/ToolTime.h"
#include "core/util/dates.h"
#include "engine/device.h"
#include "engine/math.h"
#include "engine/text.h"
#include "events/competitive/Race.h"
#include "hub/settings/zq_SettingData.h"
#include "net/session/AskSurely.h"
#include "net/transport/records/RaceRecords.h"
#include "player/zq_UserInfo.h"
#include "ui/text/builtIn.h"

namespace game {

namespace {

// Scores and names are two lists in the same order, without the player, whose rank and score have
// keys of their own. Race::Mark is applied to each key on reading and on writing, and both sides
// must keep to it.
constexpr const char *kMyRank = "race1rank", *kMyScore = "race1score", *kScores = "racescores", *kNames = "racenames";
// Also the rank assumed for a player with none saved.
constexpr int kLast = 9;  // of ten places, from 0
constexpr int kRobotLevel = 7, kFirstRobot = 500000;

// Each part has a star before it.
std::vector<std::string> Parts(const char* key, const std::string& otherwise) {
  const std::string text = Preferences::Text(Race::Mark(key));
  std::vector<std::string> parts = Text::Split(text.empty() ? otherwise : text, "*");
  // "*120*80" splits into an empty part, "120" and "80"; the empty one goes. A text without the
  // leading star would lose its first real part.
  parts.erase(parts.begin());
  return parts;
}

// Nine names for the nine zeros that _CreateGuideRobot starts with. They serve until names have
// been saved, so a later change of language keeps the saved ones.
std::string Names() {
  return IsChinese() ? "*小渔*阿海*老张头*珊珊*船长*浪花*大力*阿鲤*晚风"
                     : "*Finn*Marina*Old Bob*Coral*Skipper*Wade*Pearl*Brooke*Gil";
}

// Gives the end of the list if the player is not in it, so check before use.
auto Me() {
  return std::ranges::find(Race::ListGuideRobots, zq_UserInfo::SetData->IPlayerID(),
                           [](const Ptr<UserRace>& racer) { return racer->UID; });
}

// What has been found last, and of whom: once it is over it stays so.
struct {
  int player = 0;
  Race::GUIDESTATE state = Race::GUIDESTATE::NULL_;
} known;

}  // namespace

// --- Its time

Race::GUIDESTATE Race::GuideState() {
  constexpr double lasts = RaceRules::Minutes * 60, isShown = 24 * 3600;
  const int player = zq_UserInfo::SetData->IPlayerID();
  // Another player on the same device must not inherit what was found for the last one.
  if (known.player != player) known = {player, GUIDESTATE::NULL_};
  if (known.state == GUIDESTATE::OVER) return known.state;
  const SaveData_User& save = *zq_UserInfo::UserData();
  if (!save.m_nTutRace.empty()) {
    const double gone = (ToolTime::SerTimeNewest - ToolTime::StringToDate(save.m_nTutRace)).totalSeconds();
    // Both limits count from the start of the lesson, so the result can be seen until a day after
    // the start, not after the end.
    known.state = gone < lasts ? GUIDESTATE::ING : gone < isShown ? GUIDESTATE::RESULT : GUIDESTATE::OVER;
  } else if (save.DicRaceRecord.empty()) {
    known.state = GUIDESTATE::ING;
  }
  return known.state;
}

// The server tells when it has begun, and the same again to who asks twice.
void Race::TutRace() {
  const auto begin = [](DateTime start) { DateTimeRaceEnd = DateTimeMyEnd = start.AddMinutes(RaceRules::Minutes); };
  // The clock starts at once from the newest server time, so the race need not wait for the reply,
  // which then puts the true start in its place.
  begin(ToolTime::SerTimeNewest);
  AskSurely<proto::ReqTutRace, ResTutRace>({}, [begin](const ResTutRace& reply) {
    if (reply.StartTime.empty()) return;
    zq_UserInfo::UserData()->m_nTutRace = reply.StartTime;
    // The reply may come after the lesson has been left, and these end times belong to whichever
    // race is on.
    if (IsGuide()) begin(ToolTime::StringToDate(reply.StartTime));
  });
}

DateTime Race::GetRaceTime() {
  const std::string& start = zq_UserInfo::UserData()->m_nTutRace;
  // Without a start the present time stands in, so the time gone is 0 and CalcRobotsWeight leaves
  // the robots at rest.
  return start.empty() ? ToolTime::SerTimeNewest : ToolTime::StringToDate(start);
}

// --- Its reward, which comes as a letter

const std::vector<std::string>& Race::GuideRewards() { return RaceRules::LessonPrizes(); }

void Race::ResultGuideRace() {
  const int place = Preferences::Int(Mark(kMyRank), kLast);
  const std::vector<std::string>& rewards = GuideRewards();
  const auto tier = static_cast<std::size_t>(RaceRules::TierOf(place));
  const DateTime start = GetRaceTime();
  // Places are kept from 0 but sent from 1: a saved 9 goes out as 10. A tier beyond the list of
  // rewards sends an empty reward.
  AskSurely<proto::ReqGuideRace, GuideRace>({{"rank", std::to_string(place + 1)},
                                             {"start", ZqUtil::DateToStr(start)},
                                             {"end", ZqUtil::DateToStr(start.AddMinutes(RaceRules::Minutes))},
                                             {"reward", tier < rewards.size() ? rewards[tier] : ""}},
                                            {});
}

// --- Its robots

std::vector<Ptr<UserRace>> Race::GetGuideRacer() {
  _CreateGuideRobot();
  return ListGuideRobots;
}

void Race::_CreateGuideRobot() {
  zq_SettingData& player = *zq_UserInfo::SetData;
  const auto score = static_cast<float>(Preferences::Int(Race::Mark(kMyScore)));
  ListGuideRobots = {Ptr<UserRace>::New(UserRace{player.IPlayerID(), zq_UserInfo::UserData()->m_nLevel(),
                                                 Preferences::Int(Race::Mark(kMyRank), kLast),
                                                 Text::Int(player.m_strAvatar()), player.m_strName(), score})};
  const std::vector<std::string> scores = Parts(kScores, "*0*0*0*0*0*0*0*0*0"), names = Parts(kNames, Names());
  for (std::size_t i = 0; i < scores.size(); ++i) {
    // Weights are saved as decimals, so the part from the point on is cut off: "350.5" gives 350.
    // Without a point the whole text is read.
    const std::optional<std::int64_t> points = Text::ToInt(scores[i].substr(0, scores[i].find('.')));
    if (!points || i >= names.size()) {
      Debugger::LogError("race parse err :  weight : " + scores[i]);
      continue;
    }
    const int place = static_cast<int>(i) + 1;
    // UIDs follow the saved order, not the name: the first robot read gets 500001. The rank given
    // here is provisional, as the sort below sets it anew.
    ListGuideRobots.push_back(Ptr<UserRace>::New(
        UserRace{kFirstRobot + place, kRobotLevel, place, place + 1, names[i], static_cast<float>(*points)}));
  }
  GuideRobotsSort();
}

void Race::AddMyWeight(float weight) {
  const auto me = Me();
  if (me == ListGuideRobots.end()) return;
  (*me)->Weight += weight;
  // Saved as a whole number, so a fraction is lost when the list is built again. The order is not
  // touched until the next sort.
  Preferences::Set(Race::Mark(kMyScore), static_cast<int>((*me)->Weight));
}

// They take their time at first.
void Race::CalcRobotsWeight() {
  constexpr double start = 30;
  if ((ToolTime::SerTimeNewest - GetRaceTime()).totalSeconds() <= start) return;
  for (const Ptr<UserRace>& racer : ListGuideRobots) {
    // The draw lets a robot gain in some rounds and rest in others. The player is skipped, as his
    // weight comes from AddMyWeight.
    if (racer->UID != zq_UserInfo::SetData->IPlayerID() && Random::Range(0, 10) <= 4) {
      racer->Weight += static_cast<float>(Random::Range(100, 500));
    }
  }
  GuideRobotsSort();
}

// Sorts from the heaviest down, gives out the ranks from 0 and saves everything, so that
// _CreateGuideRobot can rebuild the list. Returns the player's rank, or kLast if he is not in the
// list.
int Race::GuideRobotsSort() {
  // The UID breaks ties, so equal weights have a fixed order: at the same weight 500009 stands
  // before 500001.
  std::ranges::sort(ListGuideRobots, std::greater(),
                    [](const Ptr<UserRace>& racer) { return std::pair(racer->Weight, racer->UID); });
  std::string scores, names;
  int mine = kLast;
  for (int rank = 0; rank < std::ssize(ListGuideRobots); ++rank) {
    UserRace& racer = *ListGuideRobots[static_cast<std::size_t>(rank)];
    racer.Rank = rank;
    if (racer.UID == zq_UserInfo::SetData->IPlayerID()) {
      mine = rank;
      continue;
    }
    scores += "*" + Text::Of(racer.Weight);
    names += "*" + racer.Name;
  }
  Preferences::Set(Race::Mark(kMyRank), mine);
  Preferences::Set(Race::Mark(kScores), scores);
  Preferences::Set(Race::Mark(kNames), names);
  return mine;
}

std::vector<Ptr<UserRace>> Race::Select5Robot() {
  constexpr int shown = RaceRules::Shown;
  const int all = static_cast<int>(std::ssize(ListGuideRobots));
  // Puts the player in the middle where possible. If 5 of 10 are shown, rank 6 starts at 6 - 2 =
  // 4, rank 1 is held at 0 and rank 9 at 5, so that the view stays full at both ends.
  const int first = std::clamp(GuideRobotsSort() - shown / 2, 0, std::max(all - shown, 0));
  return {ListGuideRobots.begin() + first, ListGuideRobots.begin() + std::min(first + shown, all)};
}

}  // namespace game
