// The bag, the worn set, and the marks of first visits and new items.
#include "core/Debugger.h"
#include "data/constants/zq_CommonValue.h"
#include "data/zq_PropCommon.h"
#include "engine/text.h"
#include "items/StoreItem.h"
#include "player/zq_UserInfo.h"

namespace game {

namespace {

// Compares the ID behind each pointer, so it serves the items of the bag as well as the key-value
// lists. No entry may be null. The iterator holds only until the list is changed.
template <class List>
auto FindKey(List& list, std::string_view key) {
  return std::find_if(list.begin(), list.end(), [key](const auto& entry) { return entry->ID == key; });
}

// An empty optional means that the key is missing, which callers can tell from a key stored with
// an empty value.
std::optional<std::string> ValueOf(const std::vector<Ptr<GeneralKVS>>& list, std::string_view key) {
  const auto found = FindKey(list, key);
  return found == list.end() ? std::nullopt : std::optional((*found)->Value);
}

// Whether the bag holds an item of a kind beyond the starter one.
bool HasMoreThan(std::string_view first, zq_PropType kind) {
  for (const Ptr<Equip>& item : zq_UserInfo::UserData()->m_listProp) {
    // The ids are compared as text in lower case, so an item ending in _02 counts beyond a starter
    // that ends in _01. Only then is it asked whether the item is of the kind.
    if (Text::Lower(item->ID) > Text::Lower(first) && zq_PropCommon::IsExistProp(kind, item->ID)) return true;
  }
  return false;
}

}  // namespace

// Gives the bag's own item, not a copy, with Skin and Effect as they are stored. What a caller
// changes in it is changed in the bag.
Ptr<Equip> zq_UserInfo::GetStoredProp(std::string_view PropID) const {
  const auto found = FindKey(_FishingUserInfo->m_listProp, PropID);
  return found == _FishingUserInfo->m_listProp.end() ? nullptr : *found;
}

// A Skin or Effect of 0 becomes 1 in the bag's own item, so even this lookup can change the
// profile. Use GetStoredProp to look without changing.
Ptr<Equip> zq_UserInfo::GetProp(std::string_view PropID) {
  const Ptr<Equip> item = GetStoredProp(PropID);
  if (item && item->Skin == 0) item->Skin = 1;
  if (item && item->Effect == 0) item->Effect = 1;
  return item;
}

Ptr<Equip> zq_UserInfo::GetProp(std::string_view PropID, bool isNeedTrialLv) {
  const Ptr<Equip> stored = GetStoredProp(PropID);
  if (!stored) return nullptr;
  // The copy keeps the default look and the trial level out of the bag. Changes that a caller
  // makes to it are not kept either.
  const auto copy = Ptr<Equip>::New(*stored);
  if (copy->Skin == 0) copy->Skin = 1;
  if (copy->Effect == 0) copy->Effect = 1;
  return isNeedTrialLv ? TrialUpgLV(copy) : copy;
}

bool zq_UserInfo::IsExistsProp(std::string_view nItemID) const { return !nItemID.empty() && GetStoredProp(nItemID); }

int zq_UserInfo::GetDebrisNum(std::string_view nEquipID) const {
  const Ptr<Equip> item = GetStoredProp(nEquipID);
  return item ? item->Count : 0;
}

// Puts the given object in place of the stored one. Whoever still holds the old pointer no longer
// sees what happens to the item. With false nothing was added.
bool zq_UserInfo::SetProp(const Ptr<Equip>& e) {
  const auto found = FindKey(_FishingUserInfo->m_listProp, e->ID);
  if (found == _FishingUserInfo->m_listProp.end()) return false;
  *found = e;
  return true;
}

bool zq_UserInfo::HaveMoreUserLure() const {
  return HasMoreThan(zq_CommonValue::DEFAULT_LURE_ID, zq_PropType::PT_Lure);
}
bool zq_UserInfo::HaveMoreUserLine() const {
  return HasMoreThan(zq_CommonValue::DEFAULT_LINE_ID, zq_PropType::PT_Line);
}

// False means either that the tables don't know the id as this kind or that the bag has it
// already, so calling it again adds no second one.
bool zq_UserInfo::InitDefaultProp(int pt, std::string_view strPropID) {
  if (!zq_PropCommon::IsExistProp(static_cast<zq_PropType>(pt), strPropID) || IsExistsProp(strPropID)) return false;
  const auto item = Ptr<Equip>::New();
  item->ID = strPropID;
  _FishingUserInfo->m_listProp.push_back(item);
  return true;
}

// Despite its name the argument is matched against the ID, and the whole entry goes, whatever its
// Count. An unknown id changes nothing.
void zq_UserInfo::DeleteItem(std::string_view nItemUID) {
  std::vector<Ptr<Equip>>& bag = _FishingUserInfo->m_listProp;
  const auto found = FindKey(bag, nItemUID);
  if (found != bag.end()) bag.erase(found);
}

// Gives the id worn until now in that slot, as a list of one. The list is empty when the bag lacks
// the item or no slot takes it; the mark of a new item is gone even then.
std::vector<std::string> zq_UserInfo::EquipItem(const std::string& nItemUID) {
  RemoveFirstEnter(nItemUID);  // what is put on is no longer new
  if (!GetProp(nItemUID)) return {};
  // Each kind is paired with the member of EquipOn that holds it, so one loop serves all four
  // slots. Another kind of gear needs only another row.
  constexpr std::pair<zq_PropType, std::string EquipOn::*> slots[] = {{zq_PropType::PT_Rod, &EquipOn::RodID},
                                                                      {zq_PropType::PT_Reel, &EquipOn::ReelID},
                                                                      {zq_PropType::PT_Lure, &EquipOn::LureID},
                                                                      {zq_PropType::PT_Line, &EquipOn::LineID}};
  for (const auto& [kind, slot] : slots) {
    // The exchange writes the new id and hands back the old one in a single step, before it is
    // lost.
    if (zq_PropCommon::IsExistProp(kind, nItemUID)) return {std::exchange(_FishingUserInfo->m_EquipOn.*slot, nItemUID)};
  }
  return {};
}

// Takes over the whole worn set of the answer and returns IDLast as it came. An empty list tells
// the caller that nothing was put on.
std::vector<std::string> zq_UserInfo::EquipItem_Net(const Ptr<Equip>& equip, const Ptr<EquipOn>& on,
                                                    const std::vector<std::string>& IDLast) {
  if (!equip) return {};
  RemoveFirstEnter(equip->ID);
  if (!on) return {};  // the old set stays on
  _FishingUserInfo->m_EquipOn = *on;
  return IDLast;
}

zq_UserInfo::CastingFaults zq_UserInfo::CheckCastingEquip() {
  const EquipOn& worn = _FishingUserInfo->m_EquipOn;
  // True marks what is lacking, first the line, then the lure. Gear that isn't in the bag counts
  // as 0 and so is lacking too.
  return {GetDebrisNum(worn.LineID) < 1, GetDebrisNum(worn.LureID) < 1};
}

zq_UserInfo::EquipPlace zq_UserInfo::ConvertEquipItemType(BagViewItemType eItemType) {
  return {eItemType == BagViewItemType::Rod, eItemType == BagViewItemType::Reel, eItemType == BagViewItemType::Lure,
          eItemType == BagViewItemType::Line};
}

bool zq_UserInfo::IsEquipOn(BagViewItemType eItemType, std::string_view nItemID) {
  if (nItemID.empty()) return false;
  const EquipPlace place = ConvertEquipItemType(eItemType);
  const EquipOn& worn = UserData()->m_EquipOn;
  return (place.isRod && worn.RodID == nItemID) || (place.isReel && worn.ReelID == nItemID) ||
         (place.isLure && worn.LureID == nItemID) || (place.isLine && worn.LineID == nItemID);
}

// A first visit goes before a completed event of the same key; the events are asked only when the
// first list lacks it.
std::optional<std::string> zq_UserInfo::GetFirstEnter(std::string_view strKey) {
  const auto first = ValueOf(UserData()->m_listFirstEnter, strKey);
  return first ? first : GetEventComplete(strKey);
}

bool zq_UserInfo::IsAlreadyEnter(std::string_view strKey) {
  return ValueOf(UserData()->m_listFirstEnter, strKey).has_value();
}

std::optional<std::string> zq_UserInfo::GetEventComplete(std::string_view key) {
  return ValueOf(UserData()->m_listEventComplete, key);
}

namespace {

// True when the key was there with another value.
bool Store(std::vector<Ptr<GeneralKVS>>& list, const std::string& key, const std::string& value) {
  const auto found = FindKey(list, key);
  if (found == list.end()) {
    list.push_back(Ptr<GeneralKVS>::New(GeneralKVS{key, value}));
    return false;
  }
  // The exchange returns the old value, which is then compared with the new one: "1" over "1"
  // gives false, "2" over "1" gives true.
  return std::exchange((*found)->Value, value) != value;
}

}  // namespace

// Saves only when a stored value has changed. For a new key Store returns false, so a caller that
// wants it saved at once calls Save itself, as GiveNewItem does.
void zq_UserInfo::AppendFirstEnter(const std::string& strName, const std::string& strValue) {
  if (Store(_FishingUserInfo->m_listFirstEnter, strName, strValue)) Save();
}

void zq_UserInfo::AppendChallengeEnter(const std::string& strName, const std::string& strValue) {
  if (Store(_FishingUserInfo->m_listChallengeCtrl, strName, strValue)) Save();
}

// Unlike the two above it leaves saving to the caller.
void zq_UserInfo::AppendEvent(const std::string& strID, const std::string& strValue) {
  Store(_FishingUserInfo->m_listEventComplete, strID, strValue);
}

// Tells whether there was a mark. It doesn't save, which DeleteNewItem does after it.
bool zq_UserInfo::RemoveFirstEnter(std::string_view strName) {
  std::vector<Ptr<GeneralKVS>>& list = _FishingUserInfo->m_listFirstEnter;
  const auto found = FindKey(list, strName);
  if (found == list.end()) return false;
  list.erase(found);
  return true;
}

void zq_UserInfo::DeleteNewItem(std::string_view nItemUID) {
  RemoveFirstEnter(nItemUID);
  Save();
}

}  // namespace game
