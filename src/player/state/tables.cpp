// What the tables say about this player: what is open, what can be upgraded, which gear is best here.
#include <algorithm>
#include <cmath>

#include "core/Debugger.h"
#include "core/U.h"
#include "data/tables/EquipmentTables.h"
#include "data/tables/EventTables.h"
#include "data/tables/FishTables.h"
#include "data/tables/ShopTables.h"
#include "data/tables/WorldTables.h"
#include "data/zq_GameData.h"
#include "data/zq_MailData.h"
#include "data/zq_PropCommon.h"
#include "engine/device.h"
#include "engine/script/hook.h"
#include "engine/text.h"
#include "fishing/fight/zq_EquipInfo.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "items/BagDataTool.h"
#include "items/ViewTiny_NewBag.h"
#include "items/equipment/page/wearing.h"
#include "items/equipment/upgrades.h"
#include "net/session/AskSurely.h"
#include "net/session/NetLogin.h"
#include "net/transport/messages/Messages.h"
#include "net/transport/records/EquipmentRecords.h"
#include "player/save/ProfileSave.h"
#include "player/zq_UserInfo.h"
#include "quests/quests.h"
#include "scene/place/MapSInfo.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

namespace {

using G = zq_GameData;

int PlayerLevel() { return zq_UserInfo::UserData()->m_nLevel(); }

}  // namespace

// --- Levels

// A full level shows as empty, because the next one begins; only the last one stays full.
float G::GetExpPercent(int level, int currExp) {
  SCRIPT_HOOK(zq_GameData, GetExpPercent, level, currExp);
  constexpr int lastLevel = 45;
  const int from = GetMinExp(level), to = GetMaxExp(level);
  // With limits 100 and 200, an experience of 150 gives 0.5. Missing or equal limits count as
  // full, which also avoids dividing by zero.
  const double ratio = to < 1 || to == from ? 1 : static_cast<double>(currExp - from) / (to - from);
  const float part = std::min(static_cast<float>(ratio), 1.0F);
  if (part != 1) return part;
  // Here the player's own level decides, not the level passed in.
  return PlayerLevel() == lastLevel ? 1 : 0;
}

bool G::CanOpenFun(std::string_view funName) {
  SCRIPT_HOOK(zq_GameData, CanOpenFun, funName);
  // A function without an entry stays closed.
  const int* level = UnlockLevel(funName);
  return level && PlayerLevel() >= *level;
}

Ptr<zq_TutFishData> G::CurrFishData() {
  SCRIPT_HOOK(zq_GameData, CurrFishData);
  return m_dicTutFishData.value(zq_UserInfo::UserData()->m_nCatchCnt);
}

// --- Upgrades

bool G::CanUpg(const Ptr<Equip>& equip) {
  SCRIPT_HOOK(zq_GameData, CanUpg, equip);
  // No row for the next level means the item is at its top. The player's level caps the item's:
  // from 3 to 4 he must be at least level 4 and hold the debris that row 4 asks for.
  const Ptr<zq_PropData> next = GetLevelRow(equip->ID, equip->UpgLv + 1);
  return next && PlayerLevel() >= equip->UpgLv + 1 && equip->Count >= next->NeedDebrisCnt;
}

Ptr<zq_PropData> G::CanUpgData(const Ptr<Equip>& equip) {
  SCRIPT_HOOK(zq_GameData, CanUpgData, equip);
  // Starts from the present row, so an item that can't go further comes back as it is. At level 0
  // there is no such row, and the result may be null.
  Ptr<zq_PropData> best = equip->UpgLv == 0 ? nullptr : GetLevelRow(equip->ID, equip->UpgLv);
  int debris = equip->Count;
  for (int level = equip->UpgLv + 1; level <= PlayerLevel(); ++level) {
    const Ptr<zq_PropData> next = GetLevelRow(equip->ID, level);
    // The cost is taken off step by step. With 30 debris and costs of 10, 15 and 20, what remains
    // is 20, 5 and then -15, so the second step is the highest within reach.
    if (!next || (debris -= next->NeedDebrisCnt) < 0) break;
    best = next;
  }
  return best;
}

int G::GetAllDebris(std::string_view RodAndReelId) {
  SCRIPT_HOOK(zq_GameData, GetAllDebris, RodAndReelId);
  const Ptr<Equip> equip = zq_UserInfo::Instance().GetProp(RodAndReelId);
  if (!equip) return 0;
  // Adds what was spent on past levels to what is left: 5 in the bag at level 2, with costs of 10
  // and 15, makes 30.
  int debris = equip->Count;
  for (int level = 1; level <= equip->UpgLv; ++level) {
    if (const Ptr<zq_PropData> row = GetLevelRow(RodAndReelId, level)) debris += row->NeedDebrisCnt;
  }
  return debris;
}

std::string G::GetOption_Name(std::string_view ID, bool isRod, const zq_EquipAbilityInfo& currEquip) {
  SCRIPT_HOOK(zq_GameData, GetOption_Name, ID, isRod, currEquip);
  // The value is the end of a field name, completed by Rod or Reel: "DB" for a rod reads
  // RodDmgBonus. A new entry therefore needs both fields in zq_EquipAbilityInfo, under exactly
  // these names.
  static const Map<std::string, std::string> values{{"DB", "DmgBonus"},
                                                    {"OD", "OceanDmg"},
                                                    {"LD", "LakeDmg"},
                                                    {"RD", "RiverDmg"},
                                                    {"NDD", "NightDmg"},
                                                    {"FDD", "NightFallDmg"},
                                                    {"LDD", "LightDmg"},
                                                    {"LID", "LittleDmg"},
                                                    {"BID", "BigDmg"},
                                                    {"DD", "DragDmg"},
                                                    {"SD", "StunDmg"},
                                                    {"SS", "StunSpeed"},
                                                    {"ROFI", "RofiAdd"},
                                                    {"CRL", "CrlAdd"},
                                                    {"TUS", "TakeUpspeed"},
                                                    {"CM", "CrlMulAdd"},
                                                    {"TUR", "AddTakeUpSpeedRatio"},
                                                    {"DTS", "DragTensionSpeed"},
                                                    {"LINE", "Line"},
                                                    {"APS", "AngerPostion"}};
  // An unknown id keeps 0, and its text is still looked up.
  float value = 0;
  if (const std::string* name = values.get(ID)) {
    const Field* field = ClassOf<zq_EquipAbilityInfo>().field((isRod ? "Rod" : "Reel") + *name);
    // The pointer is untyped, so each field named in the table has to be a float.
    field->Read(&currEquip, [&value](const void* found) { value = *static_cast<const float*>(found); });
  }
  return LocalizationFishS::Get(ID, {value});
}

// --- The best gear

namespace {

// How rods and reels are compared. What is made for other water counts less, and must win by a margin.
struct Contest {
  // Picks the figure that is compared: damage for rods, rofi for reels. The three margins below
  // are in the same unit, so they differ between the two.
  float (*power)(const zq_PropData& row);
  float close;    // up to this difference the stars decide
  float abroad;   // by which an owned item for other water must win
  float upgrade;  // by which an upgrade must win when only one of the two suits the water
};
constexpr float kOtherWater = 0.6F;
constexpr Contest kRods{[](const zq_PropData& row) { return row.m_fDMG; }, 50, 300, 300};
constexpr Contest kReels{[](const zq_PropData& row) { return row.rofi; }, 10, 50, 10};

using Rows = std::vector<Ptr<zq_PropData>>;

bool IsFor(const zq_PropData& row) { return row.m_strWaterType == MapSInfo::CurPlace()->m_strWaterType; }

// Of the two strongest the one with more stars, if they are close.
Ptr<zq_PropData> Strongest(const Contest& contest, Rows rows) {
  if (rows.empty()) return nullptr;
  // Rows of equal power keep the order they came in, so the choice doesn't jump about between
  // calls.
  std::ranges::stable_sort(rows, std::greater(), [&](const Ptr<zq_PropData>& row) { return contest.power(*row); });
  // Only the top two are looked at. Rods of 1000 and 960 are within 50, so the weaker one wins if
  // it has more stars; at 1000 and 940 the stars don't matter.
  if (rows.size() == 1 || contest.power(*rows[0]) - contest.power(*rows[1]) > contest.close) return rows[0];
  return rows[1]->m_nStar > rows[0]->m_nStar ? rows[1] : rows[0];
}

Ptr<zq_PropData> Best(const Contest& contest, const Rows& owned) {
  Rows here, elsewhere;
  for (const Ptr<zq_PropData>& row : owned) (IsFor(*row) ? here : elsewhere).push_back(row);
  const Ptr<zq_PropData> best = Strongest(contest, here);
  // With nothing made for this water, the others compete among themselves, unweighted.
  if (!best) return Strongest(contest, elsewhere);
  // Among gear for other water the highest power alone counts, without regard to stars.
  const auto other =
      std::ranges::max_element(elsewhere, {}, [&](const Ptr<zq_PropData>& row) { return contest.power(*row); });
  // With a best rod of 500 here, one of 1400 for other water counts as 840, is 340 ahead and wins;
  // one of 1300 counts as 780 and falls short of the 300 needed.
  const bool wins =
      other != elsewhere.end() && kOtherWater * contest.power(**other) - contest.power(*best) > contest.abroad;
  return wins ? *other : best;
}

// The id of the best one and what it has more, if it isn't worn already.
void Compare(const Contest& contest, const Rows& owned, const std::string& worn, std::string& id, float& more) {
  const Ptr<zq_PropData> best = Best(contest, owned);
  const auto now = std::ranges::find(owned, worn, [](const Ptr<zq_PropData>& row) { return row->m_strID; });
  // Without a worn row there is nothing to measure against, and both results keep their defaults.
  if (!best || now == owned.end()) return;
  // The id stays empty when the best is already worn, which OneKeyToChangeEquip takes as leaving
  // that item alone.
  if (best->m_strID != worn) id = best->m_strID;
  // Each power is rounded down before the subtraction: 120.2 against 100.9 gives 20, not 19. The
  // figures are unweighted, so if stars decided, 960 against a worn 1000 gives -40.
  more = std::floor(contest.power(*best)) - std::floor(contest.power(**now));
}

bool Beats(const Contest& contest, const zq_PropData& row, const zq_PropData& worn) {
  const float power = contest.power(row), now = contest.power(worn);
  // In the same kind of case, a rod of 1030 replaces one of 1000 only with at least as many stars;
  // from above 1050 the stars no longer matter.
  if (IsFor(row) == IsFor(worn)) return power > now && (power - now > contest.close || row.m_nStar >= worn.m_nStar);
  // Only the item for other water is scaled down. A rod of 800 for this water against a worn 700
  // for another is 800 - 420 = 380, enough to pass 300.
  return IsFor(row) ? power - kOtherWater * now > contest.upgrade : kOtherWater * power - now > contest.upgrade;
}

bool GoesFirst(const Contest& contest, const zq_PropData& a, const zq_PropData& b) {
  const float x = contest.power(a), y = contest.power(b);
  if (IsFor(a) != IsFor(b)) {
    // The same rule seen from either side: 500 for this water goes before 1300 for another, since
    // 780 - 300 = 480. On an exact tie neither goes first, so Upgrade keeps the earlier row.
    return IsFor(a) ? kOtherWater * y - contest.abroad < x : kOtherWater * x - contest.abroad > y;
  }
  // This can run in a circle: of 1000 with one star, 960 with two and 920 with three, each later
  // one goes before its neighbour, yet 1000 goes before 920. A standard sort must not be given
  // such an order.
  return std::abs(x - y) > contest.close ? x > y : a.m_nStar > b.m_nStar;
}

// The upgrade to propose among the rows that can be reached now. The order is no consistent one, so the first is sought
// and nothing is sorted.
Ptr<zq_PropData> Upgrade(const Contest& contest, const Rows& reachable, const Ptr<zq_PropData>& worn) {
  Ptr<zq_PropData> best;
  if (!worn) return nullptr;
  for (const Ptr<zq_PropData>& row : reachable) {
    if (Beats(contest, *row, *worn) && (!best || GoesFirst(contest, *row, *best))) best = row;
  }
  if (!best) return nullptr;
  const auto& bag = zq_UserInfo::UserData()->m_listProp;
  const auto item = std::ranges::find(bag, best->m_strID, [](const Ptr<Equip>& equip) { return equip->ID; });
  // CanUpgData also yields the present row of items that can't go further, so a winner may need no
  // upgrade at all. It is then dropped, and the runner-up isn't proposed in its place.
  return item != bag.end() && G::CanUpg(*item) ? best : nullptr;
}

// The owned rods or reels, each as the row that is asked for.
Rows Owned(zq_PropType kind, Ptr<zq_PropData> (*row)(const Ptr<Equip>& equip)) {
  Rows rows;
  for (const Ptr<Equip>& equip : zq_UserInfo::UserData()->m_listProp) {
    if (zq_PropCommon::TryType(equip->ID) != kind) continue;
    // Items for which the given function finds no row, such as those still at level 0, drop out
    // here, so the comparisons never meet a null.
    if (const Ptr<zq_PropData> found = row(equip)) rows.push_back(found);
  }
  return rows;
}

// At the level that counts in a fight: that of the trial, if it is lent gear that the player wears.
Ptr<zq_PropData> Present(const Ptr<Equip>& equip) {
  const EquipOn& worn = zq_UserInfo::UserData()->m_EquipOn;
  const bool isWorn = equip->ID == worn.RodID || equip->ID == worn.ReelID;
  // Only a worn item is looked up with the trial included: owned at level 3 but lent at level 10,
  // it is compared by row 10.
  const int level = isWorn ? zq_UserInfo::Instance().GetProp(equip->ID, true)->UpgLv : equip->UpgLv;
  return level < 1 ? nullptr : G::GetLevelRow(equip->ID, level);
}

}  // namespace

G::BestEquip G::GetMaxPowRod() {
  SCRIPT_HOOK(zq_GameData, GetMaxPowRod);
  const EquipOn& worn = zq_UserInfo::UserData()->m_EquipOn;
  BestEquip best;
  Compare(kRods, Owned(zq_PropType::PT_Rod, &Present), worn.RodID, best.RodID, best.RodDMG);
  Compare(kReels, Owned(zq_PropType::PT_Reel, &Present), worn.ReelID, best.ReelID, best.ReelDMG);
  return best;
}

G::BestUpgrade G::GetDebrisMaxPow() {
  SCRIPT_HOOK(zq_GameData, GetDebrisMaxPow);
  const EquipOn& worn = zq_UserInfo::UserData()->m_EquipOn;
  // The worn item is measured as it is now, the candidates at the highest level their debris
  // allows. The worn item may also be a candidate itself, proposed at a higher level.
  const auto find = [](const Contest& contest, zq_PropType kind, const std::string& id) {
    Ptr<zq_PropData> now;
    for (const Ptr<zq_PropData>& row : Owned(kind, &Present)) {
      if (row->m_strID == id) now = row;
    }
    return Upgrade(contest, Owned(kind, &CanUpgData), now);
  };
  return {find(kRods, zq_PropType::PT_Rod, worn.RodID).As<zq_PropData_Rod>(),
          find(kReels, zq_PropType::PT_Reel, worn.ReelID).As<zq_PropData_Reel>()};
}

// --- Gear with one press

namespace {

void OnEquipped(const std::vector<std::string>& ids, const ResEquipItem& res) {
  // On this answer nothing is changed; the player keeps what he wears.
  if (res.State == 0) return Debugger::LogError("装备失败");
  // The new ids must be stored before the refreshes below and before EndIndexGuideChange, which
  // reads them to judge the water.
  if (res.EquipOn) zq_UserInfo::UserData()->m_EquipOn = *res.EquipOn;
  // Lent gear that gave way isn't in use any more.
  for (const Ptr<Equip>& item : res.equips) {
    zq_UserInfo::Instance().AddItem_Enhance(item, true, "ChangeEquip", item->ID);
  }
  zq_EquipInfo::ResetEquipAttrSet();
  ZqUtil::RefreshADMCtrl(res.ResADM, true);
  for (const std::string& id : ids) ZqUtil::OneKeyUpdateEquipInGame(zq_PropCommon::TryType(id));
  if (const Ref<ViewInner_InGame>& panel = ViewInner_InGame::Instance) {
    panel->OneKeyAnimCtrl();
    panel->OneKeyCtrl();  // its button came back if something was taken in before
  }
  G::EndIndexGuideChange();
}

template <class Request>
void Wear(const std::vector<std::string>& ids, const Arguments& main) {
  // The ids and arguments are held by value, because the answer may come after the caller's own
  // are gone.
  const auto answered = [ids, main](const ResEquipItem& res) {
    if (res.State != Wearing::LookIsOver) return OnEquipped(ids, res);
    // That has only come off now.
    const Ptr<Equip> item = res.equip ? zq_UserInfo::Instance().GetProp(res.equip->ID) : nullptr;
    // The request is sent again only if the answer really changes the skin. Otherwise the same
    // answer could come back over and over.
    if (!item || item->Skin == res.equip->Skin) return;
    zq_UserInfo::Instance().AddItem_Enhance(res.equip, true, "ChangeSkin", res.equip->ID);
    // The first attempt ended with the look being taken off, so the same change is now asked for
    // again.
    Wear<Request>(ids, main);
  };
  AskSurely<Request, ResEquipItem>(main, answered, [](int) {
    if (ViewInner_InGame::Instance) ViewInner_InGame::Instance->OneKeyCtrl();  // he may try again
  });
}

}  // namespace

// An empty id leaves that item as it is.
void G::OneKeyToChangeEquip(std::string_view RodID, std::string_view ReelID) {
  SCRIPT_HOOK(zq_GameData, OneKeyToChangeEquip, RodID, ReelID);
  const std::string rod(RodID), reel(ReelID);
  // Both empty means there is nothing to change, and no request goes out.
  if (rod.empty() && reel.empty()) return Debugger::LogError("异常的装备类型");
  if (rod.empty() || reel.empty()) {
    const std::string& id = rod.empty() ? reel : rod;
    return Wear<proto::ReqEquipItem>({id}, {{"EquipID", id}});
  }
  // Rod and reel travel in one request, so a single answer settles both. Line and lure are sent as
  // the word "Empty", not as empty text.
  Wear<proto::ReqEquipRodReel>({rod, reel},
                               {{"RodID", rod}, {"ReelID", reel}, {"LineID", "Empty"}, {"LureID", "Empty"}});
}

// The lesson on changing gear with the water is over once both suit it.
void G::EndIndexGuideChange() {
  SCRIPT_HOOK(zq_GameData, EndIndexGuideChange);
  constexpr const char* step = "Index_GuideChange";
  constexpr int changing = 4, over = -1;
  const EquipOn& worn = zq_UserInfo::UserData()->m_EquipOn;
  // OnEquipped calls this after each successful change, so it must do nothing outside this step of
  // the lesson.
  if (Preferences::Int(step) != changing) return;
  if (!BagDataTool::IsEquipAdaptWater(worn.RodID) || !BagDataTool::IsEquipAdaptWater(worn.ReelID)) return;
  // Stored before the windows are told, so a further call stops at the check of the step.
  Preferences::Set(step, over);
  if (const Ref<ViewTiny_NewBag> bag = SingleView<ViewTiny_NewBag>::Living()) bag->EndTheWaterGuide();
  if (ViewInner_InGame::Instance) ViewInner_InGame::Instance->DestroyHandGuide();
}

// --- Offers, quests, mails

std::optional<G::List<zq_GiftData1>> G::GetSceneGift(int sceneIndex) {
  SCRIPT_HOOK(zq_GameData, GetSceneGift, sceneIndex);
  const Ptr<zq_ShowGiftData> shelf = GetShowGiftData(sceneIndex);
  // No result means that this scene has no shelf; an empty list means that it has one, but nothing
  // on it suits the player.
  if (!shelf || shelf->GroupQueue.empty()) return std::nullopt;
  List<zq_GiftData1> shown;
  // A queue of "3_7" offers group 3 and then group 7, so early groups take the places first when
  // GiftMax is small.
  for (const std::string& group : Text::Split(shelf->GroupQueue, "_")) {
    for (const Ptr<zq_GiftData1>& gift : GetGiftGroup(Text::Int(group))) {
      const Ptr<GiftInfo> state = zq_UserInfo::m_dicGiftInfo.value(gift->GiftId);
      const bool fits = gift->LvMin <= PlayerLevel() && PlayerLevel() <= gift->LvMax;
      // A gift without a state is left out, as is one already bought. Both ends of the level range
      // are included.
      if (fits && state && state->Buy == 0 && static_cast<int>(shown.size()) < shelf->GiftMax) shown.push_back(gift);
    }
  }
  return shown;
}

namespace {

template <class T>
T OfPresentQuest(T zq_QuestData::* field) {
  // Without a present quest the field's zero value is returned, so callers need no null check.
  const Ptr<zq_QuestData> quest = G::GetMainQuestByID(zq_UserInfo::UserData()->CurrQuestID);
  return quest ? (*quest).*field : T();
}

}  // namespace

int G::GetMainQuestType() {
  SCRIPT_HOOK(zq_GameData, GetMainQuestType);
  return OfPresentQuest(&zq_QuestData::m_iCategory);
}
int G::GetMainQuestType_ToCast() {
  SCRIPT_HOOK(zq_GameData, GetMainQuestType_ToCast);
  return OfPresentQuest(&zq_QuestData::m_iStyle);
}
int G::GetMainQuestScene() {
  SCRIPT_HOOK(zq_GameData, GetMainQuestScene);
  return OfPresentQuest(&zq_QuestData::m_iMap);
}

// A player's first mail of each race and boss is remembered; only that one shows. The lesson's results always do.
bool G::GetIsRewardWorldBoosOrRaceMail(const Ptr<zq_MailData>& data) {
  SCRIPT_HOOK(zq_GameData, GetIsRewardWorldBoosOrRaceMail, data);
  constexpr int lesson = 1;
  const bool boss = data->WorldBossID >= 1;
  // Neither a boss nor a race mail, so the rule doesn't apply. True means that the mail is to be
  // hidden, false that it shows.
  if (!boss && data->m_iRaceID < 1) return false;
  // The player's id keeps several players on one device apart: player 42 and boss 3 give
  // "42worldboss3".
  const std::string key =
      std::to_string(zq_UserInfo::UserData()->m_iUID) +
      (boss ? "worldboss" + std::to_string(data->WorldBossID) : "race" + std::to_string(data->m_iRaceID));
  // The first mail stores its own id and so passes the comparison below. It still does on later
  // calls, while another mail of the same race or boss doesn't.
  if (!Preferences::Has(key)) Preferences::Set(key, data->MailID);
  if (Preferences::Text(key) == data->MailID) return false;
  const Ptr<MailInfo> state = zq_UserInfo::m_dicMailInfo.value(data->MailID);
  // A race mail without a state still shows. A boss mail is hidden even then; it just can't be
  // marked.
  if (!boss && (!state || data->m_iRaceID == lesson)) return false;
  // Changes the shared state in m_dicMailInfo, so the hidden mail also counts as read and deleted
  // elsewhere.
  if (state) state->Read = state->Delete = 1;
  return true;
}

}  // namespace game
