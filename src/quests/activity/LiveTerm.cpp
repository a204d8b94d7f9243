/*
 * Fills a row for one way to earn points and leads the player to it. The table kKinds ties the
 * type number of a row to its counter, words, icon and destination, and IsKnown, IsDone, Init and
 * Go all find their entry through KindOf. Go first checks whether the feature is open, then tries
 * a contest, then a function, then a window.
 */
#include "quests/activity/LiveTerm.h"

#include <algorithm>
#include <optional>

#include "data/tables/EventTables.h"
#include "data/zq_GameData.h"
#include "engine/text.h"
#include "engine/widgets.h"
#include "events/competitive/Contests.h"
#include "hub/house/UI_HouseMenu.h"
#include "player/zq_UserInfo.h"
#include "quests/QuestSave.h"
#include "scene/place/ScenePlace.h"
#include "scene/place/places.h"
#include "shop/store.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/toast/CommUIRem.h"
#include "ui/window/OpenWindows.h"
#include "ui/window/UISceneManager.h"
#include "web/GoUtilS.h"

namespace game {

REGISTER(LiveTerm, Component)

namespace {

void ToTheWater() {
  // At least place 1, even if the record says 0. Someone already fishing at the furthest place
  // stays there.
  const int furthest = std::max(1, zq_UserInfo::UserData()->MaxPlaceIdx);
  const bool isThere = UISceneManager::IsInGame() && furthest == ScenePlace::LastEnterStageIdx;
  if (!isThere) ZqUtil::GoFishing(furthest, false, true, "");
}

void Visit() {
  ZqUtil::RewardEvtEnterName = "Liveness";
  GoUtilS::RewardEvt("RandomStore", "10-Show");
}

struct Kind {
  int type;  // as the table numbers it
  // A pointer to member: the entry names the counter, and the Liveness to read it from comes with
  // the call.
  int Liveness::* count;
  const char *title, *icon;
  const char* window = nullptr;
  const char* feature = nullptr;  // that a level opens
  // An address, so the table can be constexpr while the level is still read when it's needed. Each
  // entry with a feature has one, as Go relies on.
  const int* level = nullptr;
  void (*go)() = nullptr;
  std::optional<Contest> contest = std::nullopt;
};
using G = zq_GameData;
// An entry without go and window, such as 48, gets no button. Where both are given, go wins.
constexpr Kind kKinds[] = {
    {9, &Liveness::Aqua, "live_FishCulture", "icon/aquarium", nullptr, nullptr, nullptr, &ToTheWater},
    {48, &Liveness::Load, "live_Load", "icon/calendar"},
    {49, &Liveness::ActHero, "ActHero", "icon/crown", "ViewTiny_ActHero", "acthero", &G::ActHeroLv, nullptr,
     Contest::Hero},
    {50, &Liveness::Race, "_RaceFishing", "icon/trophy", "ViewTiny_RaceInfos", "competitive", &G::RaceOpenLv, nullptr,
     Contest::Race},
    {51, &Liveness::Eqpcha, "EquipChallenge", "icon/float", "ViewTiny_EquipChallenge", "equipchallenge",
     &G::EqpChallengeLv, nullptr, Contest::Gear},
    {52, &Liveness::Kun, "live_WorldBoss_Kun", "icon/monster_whale", "ViewTiny_WorldBoss", "Boss", &G::WorldBossLv,
     nullptr, Contest::Boss},
    {53, &Liveness::Daily, "_Btn_DailyQuest", "icon/quest", "ViewTiny_QuestStatus", "daily", &G::DailyOpenLv},
    {54, &Liveness::Box, "_Treasure", "icon/chest_gold", "ViewTiny_RandomStore", "gacha", &G::GachaOpenLv,
     [] { ZqUtil::Zarn_BoxMark(&Visit); }},
    {55, &Liveness::BuyEnergy, "_Energy_Buy", "icon/energy", "ViewTiny_RandomStore", nullptr, nullptr,
     [] {
       Visit();
       ZqUtil::Zarn_EnergyMark();
     }},
    {56, &Liveness::BuyGold, "_BtnGetMoreGold", "icon/gold", "ViewTiny_RandomStore", nullptr, nullptr, [] {
       Visit();
       ZqUtil::Zarn_GoldMark();
     }}};

const Kind* KindOf(int type) {
  const auto* const kind = std::ranges::find(kKinds, type, &Kind::type);
  return kind == std::end(kKinds) ? nullptr : kind;
}

}  // namespace

bool LiveTerm::IsKnown(const LivenessData& row) { return KindOf(row.LiveType); }

bool LiveTerm::IsDone(const LivenessData& row, const Liveness& today) {
  const Kind* const kind = KindOf(row.LiveType);
  return kind && today.*kind->count >= row.TypeNum;
}

void LiveTerm::Init(const LivenessData& row, const Liveness& today) {
  // The row must have passed IsKnown, since an unknown type would give null here.
  const Kind& kind = *KindOf(row.LiveType);
  const int count = today.*kind.count;
  const bool isDone = IsDone(row, today);
  m_title->text(LocalizationFishS::Get(kind.title));
  m_icon->sprite = kind.icon;
  // With OnceAdd at 5, 3 of 4 times give 15 and 20 points.
  m_points->text(LocalizationFishS::Get("live_completeness", {count * row.OnceAdd, row.TypeNum * row.OnceAdd}));
  m_count->text(Text::Format("{0}/{1}", {count, row.TypeNum}));
  m_bar->value(static_cast<float>(count) / static_cast<float>(std::max(1, row.TypeNum)));
  m_background->color(isDone ? Color{203 / 255.0F, 203 / 255.0F, 203 / 255.0F, 200 / 255.0F} : White);
  m_done->active(isDone);
  m_btnGo->node()->active(!isDone && (kind.go || kind.window));
  // The row is only a reference here, so the handler keeps the number by value.
  m_btnGo->onClick = {this, [this, type = row.LiveType] { Go(type); }};
}

// The window makes room for where it leads.
void LiveTerm::Go(int type) {
  const Kind& kind = *KindOf(type);
  const Ref<IView_Tiny> list = node()->Above<IView_Tiny>();
  if (kind.feature && !G::CanOpenFun(kind.feature)) {
    CommUIRem::ShowCommonMark("_Level_Open", "", {}, 1.3F, {*kind.level});
    // Compares addresses, not levels, so another feature with the same level isn't mistaken for
    // the boss. The list stays open for the boss only.
    return kind.level == &G::WorldBossLv ? void() : list->Close();
  }
  if (kind.contest) {
    // Here the list closes only when the function handed to Contests::Visit is called.
    const bool isOpen = Contests::Visit(*kind.contest, [list](const ActionDefault& next) { list->Close(next); });
    if (isOpen && kind.contest == Contest::Race) GoUtilS::Evt("RaceLiveTerm");
    return;
  }
  // The entry lies in kKinds, which lives as long as the program, so the reference may outlast
  // this call.
  list->Close([&kind] {
    if (kind.go) return kind.go();
    OpenWindows::Visit(kind.window);
  });
}

}  // namespace game
