// The lessons of features. Their states stand among the first visits, in codes of their own.
#include <vector>

#include "player/zq_UserInfo.h"

namespace game {

namespace {

using Life = zq_LessonLifeCycle;
using Lesson = zq_UserInfo::Lesson;

// The place of a lesson in the list is its number for callers, counted from 1, so reordering would
// move saved progress to other lessons. The codes are read forwards by Load and backwards by Save,
// which keeps both directions in step.
struct Family {
  std::vector<Lesson*> lessons;
  Map<std::string, Life> codes;
};

const Family& Kbk() {
  using U = zq_UserInfo;
  static const Family family{
      {&U::Zarn_BronzeKey, &U::Zarn_Boots, &U::Zarn_Kiosk, &U::Zarn_BaseTut, &U::Zarn_AngerTut, &U::Zarn_TutComplete},
      {{"0", Life::Begin}, {"1", Life::Owarida}}};
  return family;
}

const Family& Aqua() {
  using U = zq_UserInfo;
  static const Family family{{&U::Zarn_AquaTut, &U::Zarn_AquaTutBuy, &U::Zarn_BronzeChest},
                             {{"0", Life::Begin}, {"1", Life::Ready}, {"2", Life::Ready2}, {"3", Life::Owarida}}};
  return family;
}

// States without a code last for this run only.
void Save(const Family& family, int index, Life state) {
  // For Aqua, 1 is Zarn_AquaTut and 3 is Zarn_BronzeChest; 0 and 4 change nothing.
  if (index < 1 || index > static_cast<int>(family.lessons.size())) return;
  Lesson& lesson = *family.lessons[static_cast<std::size_t>(index - 1)];
  lesson.state = state;
  // The map is searched by value: SaveTutorialKBK(2, Owarida) stores "1" under the key of
  // Zarn_Boots.
  for (const auto& [code, coded] : family.codes) {
    if (coded == state) zq_UserInfo::Instance().AppendFirstEnter(lesson.key, code);
  }
}

void Load(const Family& family) {
  for (Lesson* lesson : family.lessons) {
    // Reset first, so a lesson without an entry, or with an unknown code, ends as Nil.
    lesson->state = Life::Nil;
    // There is no early exit: if a key occurs twice, the later entry counts.
    for (const Ptr<GeneralKVS>& entry : zq_UserInfo::UserData()->m_listFirstEnter) {
      if (entry->ID == lesson->key) lesson->state = family.codes.value(entry->Value, Life::Nil);
    }
  }
}

}  // namespace

void zq_UserInfo::SaveTutorialKBK(int idx, zq_LessonLifeCycle eState) { game::Save(Kbk(), idx, eState); }
void zq_UserInfo::SaveTutorialAqua(int idx, zq_LessonLifeCycle eStateAqua) { game::Save(Aqua(), idx, eStateAqua); }
void zq_UserInfo::LoadTutorialKBK() { Load(Kbk()); }
void zq_UserInfo::LoadTutorialAqua() {
  // The flag is derived from the lesson states, so they must be loaded before it is refreshed.
  Load(Aqua());
  Zarn_RefreshAquaTutorialLife();
}
void zq_UserInfo::Zarn_RefreshAquaTutorialLife() {
  // Zarn_BronzeChest belongs to the family but has no say here.
  Zarn_Aqua_Owarida = Zarn_AquaTut.owarida() && Zarn_AquaTutBuy.owarida();
}

}  // namespace game
