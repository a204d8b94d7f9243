/*
 * Makes the reply for one cast. DrawBite gathers what bends the odds (the worn lure, the quest's
 * wish with its casts in vain, the first catches), takes a sure fish or lets Choose draw one, then
 * settles grade, size, worth and drop. The casts in vain are kept in the player's notes, read
 * before the draw and written after it. Shoal uses the same table rows and the same Kind::Grown,
 * but no lure, quest or event odds.
 */
#include "server/features/fishing/Bite.h"

#include <algorithm>

#include "data/tables/EventTables.h"
#include "engine/text.h"
#include "server/features/events/Festivals.h"

namespace game::server {

namespace {

// --- What the tables say to the server only

struct Bite {
  std::string place, fish;
  float chance = 0;
  int hitPoints = 0, retryJewels = 0;
  static constexpr const char* Row = "t2 t3 chance hp t7";
  FIELDS(Bite, place, fish, chance, hitPoints, retryJewels)
};

struct Species {
  std::string id;
  float longest = 0, heaviest = 0;
  int rarity = 0, gold = 0, exp = 0, score = 0, group = 0;
  static constexpr const char* Row = "t2 t3 kg t6 gold exp score TypeGroup";
  FIELDS(Species, id, longest, heaviest, rarity, gold, exp, score, group)
};

// How many per cent more rare and big fish take it.
struct Lure {
  std::string id;
  float rare = 0, big = 0;
  static constexpr const char* Row = "t2 t17 t18";
  FIELDS(Lure, id, rare, big)
};

// The first catches are the same for everybody, as long as their place has them.
struct FirstCatch {
  int caughtBefore = 0;
  std::string fish;
  int grade = 0;
  static constexpr const char* Row = "id fish_id grade";
  FIELDS(FirstCatch, caughtBefore, fish, grade)
};

// One of the items hangs on the line with the fish, or with any fish of the place.
struct Drop {
  std::string place, fish, items;
  int least = 0, most = 0;
  float chance = 0;  // of 1000
  static constexpr const char* Row = "place fish items least most chance";
  FIELDS(Drop, place, fish, items, least, most, chance)
};

// Grades count from 0, so 3 is A: the lure's bonus for big fish reaches A, S, SS and SSS.
constexpr int RareFrom = 3, BigFrom = 3;
// How often a fish is of grade D, C, B, A, S, SS, SSS.
constexpr float Grades[] = {34, 26, 18, 12, 6, 3, 1};

// --- The fish that the main quest waits for

enum Counted { OfRarity = 11, OfGrade = 12, OfSpeciesAndGrade = 13, OfSpecies = 24 };

// It grows likelier with each cast for the quest, so that nobody waits for more than fifty.
constexpr float LuckOfACast = 0.02F;

struct QuestCasts {
  std::string quest;
  int inVain = 0;
  FIELDS(QuestCasts, quest, inVain)
};

// A catch fits when both Has agree, one for the species and one for the grade. An empty Wish has
// kind 0 and lets everything through.
struct Wish {
  std::string quest;
  int kind = 0;  // 0 when any fish will do
  int least = 0;
  std::string species;

  bool Has(const Species& fish) const {
    if (kind == OfRarity) return fish.rarity >= least;
    return species.empty() || species == fish.id;
  }
  bool Has(int grade) const { return (kind != OfGrade && kind != OfSpeciesAndGrade) || grade >= least; }
};

// Without a running quest that asks for a fish the wish stays empty. A quest for rarity counts at
// its own map alone; those for a grade or a species count anywhere.
Wish WishAt(const Request& request, const zq_MapData& place) {
  const Ptr<QuestInfo>& current = request.save.Quest;
  if (!current || current->Progress < 0) return {};
  const Ptr<zq_QuestData> quest = request.tables.Find("MainQuestData", &zq_QuestData::m_strID, current->ID);
  if (!quest) return {};
  const int kind = quest->m_iCategory, least = static_cast<int>(quest->m_iPerformTarget);
  if ((kind == OfRarity && quest->m_iMap == place.m_iNO) || kind == OfGrade) {
    return {current->ID, kind, least, ""};
  }
  if (kind == OfSpecies || kind == OfSpeciesAndGrade) {
    return {current->ID, kind, least, quest->m_strPerformCondition};
  }
  return {};
}

// With this one.
int CastsFor(const Request& request, const Wish& wish) {
  if (!wish.kind) return 0;
  const auto casts = request.player.Note<QuestCasts>();
  // With 3 in vain for this quest it gives 4, and so a luck of 0.08; a new quest starts again at
  // 1.
  return casts.quest == wish.quest ? casts.inVain + 1 : 1;
}

// --- The draws

Ptr<Bite> BiteOf(const Request& request, const zq_MapData& place, const std::string& fish) {
  for (const Ptr<Bite>& bite : request.tables.Rows<Bite>("MapFishData")) {
    if (bite->place == place.m_strID && bite->fish == fish) return bite;
  }
  return nullptr;
}

// What belongs to an event is worth as much as the place's first fish.
const Species& WorthOf(const Request& request, const zq_MapData& place, const Species& species) {
  if (species.group == Ordinary || species.group == Bottles) return species;
  const Ptr<Bite> first = request.tables.Find("MapFishData", &Bite::place, place.m_strID);
  return *request.tables.Find("FishData", &Species::id, first->fish);
}

// The three lists run in step, so an index drawn from either list of chances names a bite.
Ptr<Bite> Choose(Request& request, const zq_MapData& place, const Lure& lure, const Wish* granted, bool isPlainCast) {
  std::vector<Ptr<Bite>> bites;
  std::vector<float> chances, wished;
  for (const Ptr<Bite>& bite : request.tables.Rows<Bite>("MapFishData")) {
    if (bite->place != place.m_strID) continue;
    const Ptr<Species> species = request.tables.Find("FishData", &Species::id, bite->fish);
    const float often = species ? BitesNow(request, species->group, isPlainCast) : 0;
    if (often <= 0) continue;
    bites.push_back(bite);
    // With a lure of rare 50 and often at 1, a chance of 10 becomes 15 for a fish of rarity 3 and
    // stays 10 for one of rarity 2.
    chances.push_back(bite->chance * often * (species->rarity >= RareFrom ? 1 + lure.rare / 100 : 1));
    wished.push_back(granted && granted->Has(*species) ? chances.back() : 0);
  }
  // Fish that fit the wish keep their shares among themselves. When luck isn't granted or none of
  // them bites here, all of these are 0, Pick gives a negative index and the ordinary draw
  // follows.
  int chosen = request.chance.Pick(wished);
  if (chosen < 0) chosen = request.chance.Pick(chances);
  if (chosen < 0) throw Refused{StateUnit::ErrArg};
  return bites[static_cast<std::size_t>(chosen)];
}

int ChooseGrade(Request& request, const Lure& lure, const Wish* granted) {
  std::vector<float> chances(std::begin(Grades), std::end(Grades));
  for (std::size_t grade = 0; grade < chances.size(); ++grade) {
    // With big 50 the upper four weigh 33 instead of 22, against 78 for the rest, so they come
    // about 30 times in 100 instead of 22. The weights needn't add up to 100.
    if (grade >= BigFrom) chances[grade] *= 1 + lure.big / 100;
    if (granted && !granted->Has(static_cast<int>(grade))) chances[grade] = 0;
  }
  return request.chance.Pick(chances);
}

Shoal::Kind KindOf(const Species& species, const Bite& bite) {
  return {species.id, species.longest, species.heaviest, bite.hitPoints};
}

// Rows for this very fish stand in for those of the place.
std::vector<Ptr<Equip>> ChooseDrop(Request& request, const Bite& bite) {
  std::vector<Ptr<Drop>> drops;
  std::vector<float> chances;
  // What the rows leave of 1000 is the chance of no drop: rows of 50 and 30 leave 920.
  float none = 1000;
  for (const char* fish : {bite.fish.c_str(), "Empty"}) {
    for (const Ptr<Drop>& drop : request.tables.Rows<Drop>("DropData")) {
      if (drop->place != bite.place || drop->fish != fish) continue;
      drops.push_back(drop);
      chances.push_back(drop->chance);
      none -= drop->chance;
    }
    if (!drops.empty()) break;
  }
  chances.push_back(none);
  const auto chosen = static_cast<std::size_t>(request.chance.Pick(chances));
  // The last entry, for nothing, lies just past the drops. A negative result of Pick becomes a
  // huge index by the cast and ends here too.
  if (chosen >= drops.size()) return {};
  const Drop& drop = *drops[chosen];
  const std::vector<std::string> items = Text::Split(drop.items, ",");
  const auto item = Ptr<Equip>::New();
  item->ID = items[static_cast<std::size_t>(request.chance.Range(0, static_cast<int>(items.size()) - 1))];
  item->Count = request.chance.Range(drop.least, drop.most);
  return {item};
}

}  // namespace

// From half the length that the species can reach up to all of it; the weight grows with all three measures.
Specimen Shoal::Kind::Grown(int grade, Chance& chance) const {
  // Each grade has a seventh of the range for itself. Grade 3 with a draw of 0.5 gives a size of
  // 0.5: 0.75 of the greatest length, about 0.42 of the greatest weight and 1.2 times the hit
  // points.
  const float size = (static_cast<float>(grade) + chance.Range(0.0F, 1.0F)) / std::size(Grades);
  const float length = 0.5F + size / 2;
  return {id, grade, longest * length, heaviest * length * length * length,
          static_cast<float>(hitPoints) * (1 + 0.4F * size)};
}

Shoal::Shoal(const Tables& tables, const zq_MapData& place) {
  for (const Ptr<Bite>& bite : tables.Rows<Bite>("MapFishData")) {
    if (bite->place != place.m_strID) continue;
    const Ptr<Species> species = tables.Find("FishData", &Species::id, bite->fish);
    if (!species || species->group != Ordinary) continue;
    m_kinds.push_back(KindOf(*species, *bite));
    m_chances.push_back(bite->chance);
  }
}

Specimen Shoal::Draw(Chance& chance) const {
  const int chosen = chance.Pick(m_chances);
  if (chosen < 0) return {};
  static const std::vector<float> grades(std::begin(Grades), std::end(Grades));
  // The grade is drawn before Grown draws the size; another order would give other fish from the
  // same chance.
  return m_kinds[static_cast<std::size_t>(chosen)].Grown(chance.Pick(grades), chance);
}

std::optional<Specimen> Shoal::Draw(Chance& chance, std::string_view species, int grade) const {
  const auto kind = std::ranges::find(m_kinds, species, &Kind::id);
  return kind == m_kinds.end() ? std::nullopt : std::optional(kind->Grown(grade, chance));
}

ResFishing DrawBite(Request& request, const zq_MapData& place, const WantedFish& wanted, bool isPlainCast) {
  const Ptr<Lure> worn = request.tables.Find("ItemBaitData", &Lure::id, request.save.EquipOn.LureID);
  const Lure lure = worn ? *worn : Lure();
  const Wish wish = WishAt(request, place);
  const int casts = CastsFor(request, wish);
  const bool granted = request.chance.Range(0.0F, 1.0F) < LuckOfACast * static_cast<float>(casts);
  // Land raises CatchCnt, so a first catch that gets away is due again at the next cast.
  const Ptr<FirstCatch> first =
      request.tables.Find("TutFishData", &FirstCatch::caughtBefore, request.save.PlayData.CatchCnt);
  const WantedFish sure = wanted.id.empty() && first ? WantedFish{first->fish, first->grade} : wanted;
  const Ptr<Bite> fixed = BiteOf(request, place, sure.id);
  // A sure fish with no row at this place is given up, and chance decides.
  const Ptr<Bite> bite = fixed ? fixed : Choose(request, place, lure, granted ? &wish : nullptr, isPlainCast);
  const Species& species = *request.tables.Find("FishData", &Species::id, bite->fish);

  ResFishing fish;
  fish.ID = species.id;
  fish.Grade = fixed ? sure.grade : ChooseGrade(request, lure, granted ? &wish : nullptr);
  // A fitting fish sets the count back to 0 as it bites, landed or not, and also when it came
  // without the granted luck. Otherwise CastsFor goes on from the count: 3 stored now make 4 next
  // time.
  fish.QuestCatchFish = wish.Has(species) && wish.Has(fish.Grade) ? 0 : casts;
  if (wish.kind) request.player.Note(QuestCasts{wish.quest, fish.QuestCatchFish});
  const Specimen grown = KindOf(species, *bite).Grown(fish.Grade, request.chance);
  fish.Len = grown.length;
  fish.Weight = grown.weight;
  fish.HP = grown.hitPoints;
  const Species& worth = WorthOf(request, place, species);
  // Grade 0 pays the plain worth and grade 5 twice as much, so 100 gold become 200; fractions are
  // cut off.
  const float more = 1 + 0.2F * static_cast<float>(fish.Grade);
  fish.RewardGold = static_cast<int>(static_cast<float>(worth.gold) * more);
  fish.RewardExp = static_cast<int>(static_cast<float>(worth.exp) * more);
  fish.RewardScore = static_cast<int>(static_cast<float>(worth.score) * more);
  fish.RetryJewel = bite->retryJewels;
  fish.DropEquip = ChooseDrop(request, *bite);
  return fish;
}

}  // namespace game::server
