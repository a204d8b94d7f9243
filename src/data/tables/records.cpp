// What the records of the tables work out from their cells.
#include <cmath>

#include "data/tables/EquipmentTables.h"
#include "data/tables/EventTables.h"
#include "data/tables/FishTables.h"
#include "data/tables/ShopTables.h"
#include "engine/log.h"
#include "engine/text.h"

namespace game {

namespace {

// What a cell holds when it names nothing. An empty string is not the same and passes the tests
// below as a value.
constexpr std::string_view kNothing = "Empty";

// Only the id decides whether an entry is added: a count of 0 still goes in, and an id given twice
// makes two entries. It appends, so each Finish built on it expects a freshly read record.
void AddItem(std::vector<zq_QuestItem>& list, const std::string& id, int count, int time = 0) {
  if (id != kNothing) list.push_back({id, count, time});
}

// Six numbers of two digits each behind the first character.
std::vector<int> Rates(const std::string& text) {
  std::vector<int> rates;
  // The pairs start at 1, 3, 5, 7, 9 and 11, so the text needs at least 13 characters:
  // "x101520252505" gives 10, 15, 20, 25, 25, 5. Anything behind them is ignored.
  for (std::size_t at = 1; at <= 11; at += 2) {
    // The length is tested first, because substr would quietly hand back a single digit at the end
    // of a short text.
    const auto rate = at + 2 <= text.size() ? Text::ToInt(std::string_view(text).substr(at, 2)) : std::nullopt;
    if (!rate) throw std::invalid_argument("\"" + text + "\" holds no six rates");
    rates.push_back(static_cast<int>(*rate));
  }
  return rates;
}

std::vector<std::string> Conditions(const std::string& text, std::string_view separator) {
  return text == kNothing ? std::vector<std::string>() : Text::Split(text, separator);
}

}  // namespace

void EquipLookData::Finish() {
  // Cuts the fractions off towards zero, 12.9 to 12 and -1.5 to -1; the list holds pointers so
  // that the members themselves change.
  for (float* value : {&m_fDMG, &circlespeed, &rofi, &crl, &angerspeed, &angerdamage, &dragdamage, &CrlMultiple}) {
    *value = std::trunc(*value);
  }
}

void zq_FishData::Finish() {
  // Entry n of both lists belongs together, so scales and positions must stay in the same order.
  m_arrLandScale = {m_fScale0, m_fScale1, m_fScale2, m_fScale3, m_fScale4, m_fScale5, m_fScale6};
  m_arrLandPosition = {m_sPosition0, m_sPosition1, m_sPosition2, m_sPosition3,
                       m_sPosition4, m_sPosition5, m_sPosition6};
}

void PsionicFishData::Finish(DataRow row) {
  for (int star = 0; star < 6; ++star) {
    // Six cells per star from t8 on: star 0 reads t8 to t13, star 5 reads t38 to t43.
    const auto cell = [row, star](int place) { return Cell(row, "t", 8 + 6 * star + place).asInt(); };
    PSFishEveryStar one{cell(0), cell(1), cell(2), cell(3), cell(4), cell(5), 0};
    // The effect over the whole time: 3 per 10 with a maximum time of 60 gives 3 * (60 / 10) = 18.
    // A StarTime of 0 is passed over, as it would divide by zero.
    if (Type == 1 && one.StarTime != 0) one.StarMaxEffect = one.StarEffect * (one.StarMaxTime / one.StarTime);
    FishStar.push_back(one);
  }
}

void zq_HandBookSubData::Finish(DataRow row) {
  for (int grade = 0; grade < 7; ++grade) {
    // Grade 0 takes t2 and t3, grade 6 takes t14 and t15. All seven are kept, so the grade is the
    // index for the two getters below.
    rewards.push_back({Cell(row, "t", 2 + 2 * grade).asText(), Cell(row, "t", 3 + 2 * grade).asInt()});
  }
}

std::string zq_HandBookSubData::GetRewardId(int fishGrade) const {
  return fishGrade >= 0 && fishGrade < static_cast<int>(rewards.size())
             ? rewards[static_cast<std::size_t>(fishGrade)].id
             : "";
}
int zq_HandBookSubData::GetRewardCount(int fishGrade) const {
  return fishGrade >= 0 && fishGrade < static_cast<int>(rewards.size())
             ? rewards[static_cast<std::size_t>(fishGrade)].count
             : 0;
}

void zq_GachaData::Finish() {
  // One "Empty" is enough to leave both lists without rates; a malformed text throws from Rates
  // instead.
  if (str_SimpleRate == kNothing || str_TenRate == kNothing) return;
  list_SimpleRate = Rates(str_SimpleRate);
  list_TenRate = Rates(str_TenRate);
}

void ActShopData::Finish() {
  AddItem(m_arrMoneyItem, MType1, MCout1);
  AddItem(m_arrMoneyItem, MType2, MCout2);
  AddItem(m_arrMoneyItem, MType3, MCout3);
  AddItem(m_arrMoneyItem, MType4, MCout4);
  AddItem(m_arrRewardItem, RItem1, RCout1, RTm1);
  AddItem(m_arrRewardItem, RItem2, RCout2, RTm2);
  AddItem(m_arrRewardItem, RItem3, RCout3, RTm3);
  AddItem(m_arrRewardItem, RItem4, RCout4, RTm4);
}

void zq_GetRoadData::Finish() {
  for (int road : {Road01, Road02, Road03, Road04, Road05, Road06, Road07, Road08, Road09}) {
    if (road != 0) ListRoad.push_back(road);
  }
}

void zq_GiftData1::Finish(DataRow row) {
  for (int n = 1; n <= GIFT_ITEM_MAX; ++n) {
    // Pack item 1 reads t12 to t14 and t36, item 8 reads t33 to t35 and t43. Nothing is filtered,
    // so there are eight entries even when some name no item.
    items.push_back({Cell(row, "t", 9 + 3 * n).asText(), Cell(row, "t", 10 + 3 * n).asInt(),
                     Cell(row, "t", 11 + 3 * n).asInt(), Cell(row, "t", 35 + n).asInt()});
  }
}

void zq_RewardsData::Finish() {
  AddItem(m_arrItem, m_Item1, m_ItemNum1, m_IT1);
  AddItem(m_arrItem, m_Item2, m_ItemNum2, m_IT2);
  AddItem(m_arrItem, m_Item3, m_ItemNum3);
  AddItem(m_arrItem, m_Item4, m_ItemNum4);
  // The display conditions are parted by a dash, the three other cells by commas.
  m_DisplayCons = Conditions(m_DisplayCon, "-");
  m_ReceiveCons = Conditions(m_ReceiveCon, ",");
  m_CloseCons = Conditions(m_CloseCon, ",");
  m_CloseConTars = Conditions(m_CloseConTar, ",");
}

void zq_QuestData::Finish() {
  const auto add = [this](const char* id, int count) {
    // These ids are fixed and never "Empty", so the count has to tell whether there is such a
    // reward.
    if (count > 0) AddItem(m_arrQuestItem, id, count);
  };
  add("Ie_exp_01", m_iRewardExp);
  add("Ie_gold_01", m_iRewardGold);
  add("Ie_jewel_01", m_iRewardJewel);
  AddItem(m_arrQuestItem, m_strRewardItem1, m_strRewardItemCont1, m_Item1Time);
  AddItem(m_arrQuestItem, m_strRewardItem2, m_strRewardItemCont2, m_Item2Time);
}

void LivenessRewardsData::Finish() {
  AddItem(ItemList, Item1ID, Item1Num);
  AddItem(ItemList, Item2ID, Item2Num);
  AddItem(ItemList, Item3ID, Item3Num);
}

void zq_SignData::Finish() {
  // The day is whatever follows the first four characters: "abcd12" gives 12. A text of four or
  // fewer has no day.
  const auto day = date.size() > 4 ? Text::ToInt(std::string_view(date).substr(4)) : std::nullopt;
  // A day outside 16 bits counts as unreadable too; m_iDay then keeps its value and the load goes
  // on with a warning.
  if (day && *day >= INT16_MIN && *day <= INT16_MAX) {
    m_iDay = static_cast<int>(*day);
  } else {
    Log::Warning("sign-in day \"" + date + "\" is no number");
  }
}

}  // namespace game
