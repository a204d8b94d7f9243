/*
 * Fills a gift window from a list of items in two separate passes. ShowModels puts what has a
 * model or a line's picture into the place of its kind, and ShowCells builds a grid cell for each
 * item. Both skip empty slots and handle each item under Log::Guard by itself. A pack is first
 * turned into the same list, so it takes the same path.
 */
#include "payment/GiftOnShow.h"

#include "boot/files/OtherBundle.h"
#include "core/Debugger.h"
#include "data/Equip.h"
#include "data/tables/EquipmentTables.h"
#include "data/tables/ShopTables.h"
#include "data/zq_PropCommon.h"
#include "engine/log.h"
#include "engine/resources.h"
#include "engine/text.h"
#include "items/cells/ItemPrefab.h"
#include "ui/icon/IconItem.h"

namespace game {

REGISTER(GiftOnShow, Component)

namespace {

constexpr const char* kNone = "Empty";

// A slot without an item has either no id or the word "Empty".
bool IsThere(const std::string& id) { return !id.empty() && id != kNone; }

// Parts and loans stand for what they are of.
std::string Whole(const std::string& id) {
  // The table of loans is asked first, and its ItemID is returned as it stands. Otherwise a
  // leading "D_" is cut off: "D_abc" becomes "abc".
  if (const Ptr<EquipTrialData> loan = zq_PropCommon::m_dicPropTrial.value(id)) return loan->ItemID;
  return id.starts_with("D_") ? id.substr(2) : id;
}

}  // namespace

void GiftOnShow::Show(const std::vector<zq_QuestItem>& items) {
  ShowModels(items);
  ShowCells(items);
}

void GiftOnShow::Show(const zq_GiftData1& pack) {
  std::vector<zq_QuestItem> items;
  for (const zq_GiftData1::Item& item : pack.items) items.push_back({item.Id, item.Count, 0});
  Show(items);
}

void GiftOnShow::ShowCells(const std::vector<zq_QuestItem>& items) {
  // Cells of an earlier call go first, so that showing another list replaces the old one.
  for (const Ref<Node>& cell : m_gridItem->node()->children()) Destroy(cell);
  for (const zq_QuestItem& item : items) {
    if (!IsThere(item.ID)) continue;
    const Ref<Node> cell = Resources::Make("View/Collaborative/ItemPrefab", m_gridItem->node());
    const bool isShown = Log::Guard("Item " + item.ID, [&] {
      cell->Get<ItemPrefab>()->Init(item.ID, item.Cont, ItemShow::Bag, true, true, item.Time);
    });
    // The cell is in the grid before it is filled, so one that failed has to be taken out again or
    // it would keep a place.
    if (!isShown) Destroy(cell);
    if (isShown && hasRoomBelow) cell->Get<ItemPrefab>()->NameInTwoLines();
  }
  m_gridItem->Reposition();
}

void GiftOnShow::ShowModels(const std::vector<zq_QuestItem>& items) {
  // Everything is hidden first, because ShowModel only switches places on; a kind that the new
  // list lacks would otherwise keep its old model.
  for (const Ref<Showcase>& place : {rod, reel, lure}) place->node()->active(false);
  for (const Ref<IconItem>& picture : {line, onlyLure}) picture->node()->active(false);
  for (const zq_QuestItem& item : items) {
    if (IsThere(item.ID)) Log::Guard("Model of " + item.ID, [&] { ShowModel(Whole(item.ID)); });
  }
  // Without rod and reel it has the room for a large picture.
  if (!lure->node()->activeSelf() || rod->node()->activeSelf() || reel->node()->activeSelf()) return;
  lure->node()->active(false);
  // ShowModel has already given this picture its icon, so swapping the two nodes is enough.
  onlyLure->node()->active(true);
}

void GiftOnShow::ShowModel(const std::string& id) {
  const Ptr<zq_PropData> row = zq_PropCommon::TryData(id);
  if (!row) return Debugger::Log("Item no model! Id:" + id);
  // A line needs only its icon and is done before any model is loaded.
  if (row->m_ePropType == zq_PropType::PT_Line) {
    line->node()->active(true);
    return line->spriteName(row->m_strIcon);
  }
  const std::string model = Text::Lower(row->m_strModel);
  const bool isRod = row->m_ePropType == zq_PropType::PT_Rod;
  const Ptr<Template> made = isRod ? Resources::Load<Template>("RodPref/" + model) : OtherBundle::LoadItem(model);
  if (!made) return Debugger::LogError("Failed to load AssetBundle!");
  if (row->m_ePropType == zq_PropType::PT_Lure) onlyLure->spriteName(row->m_strIcon);
  // Rod and reel have places of their own; any other kind that gets this far stands in the lure's.
  const Ref<Showcase>& place = isRod ? rod : row->m_ePropType == zq_PropType::PT_Reel ? reel : lure;
  place->node()->active(true);
  // The thread is hidden on a copy, so the loaded template stays unchanged.
  const Ref<Node> shown = made->root->Copy(nullptr);
  if (const Ref<Node> thread = shown->Find("yuxian")) thread->active(false);  // it hangs from the rod in the hand
  place->Show(shown);
}

}  // namespace game
