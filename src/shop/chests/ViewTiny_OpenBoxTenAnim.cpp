/*
 * Opens a pack and lays out what was won, the highest grades first and the bonus last. Reveal
 * plays the chest, has WonOrder sort the items, makes a hidden cell for each and lets ShowCell
 * bring them in one by one. Items and grades run in parallel, so a change to one has to be made to
 * the other.
 */
#include "shop/chests/ViewTiny_OpenBoxTenAnim.h"

#include <algorithm>

#include "core/Debugger.h"
#include "data/Equip.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "items/StoreInfoS.h"
#include "items/StoreItem.h"
#include "items/cells/ItemPrefab.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "shop/chests/OpeningChest.h"
#include "ui/button/ClickDad.h"

namespace game {

REGISTER(ViewTiny_OpenBoxTenAnim, ChestOpening)

namespace {

int GradeOf(const Equip& item) {
  const Ptr<StoreItem> record = StoreItem::CreateStoreItemData(item.ID);
  return record ? record->m_nGrade : StoreInfoS::GradeNormal;
}

int BonusGradeOf(ChestType type) {
  // Gives 5 for gold, 4 for purple and 3 for silver, the same as 6 - kind in
  // ChestOffer::bonusGrade, and relies on the order of the enum.
  if (type >= ChestType::GoldBox_Store && type <= ChestType::SilverBox_Store) return 8 - +type;
  Debugger::LogError("错误的10连宝箱类型");
  return 0;
}

}  // namespace

WonOrder::WonOrder(const std::vector<Ptr<Equip>>& won, int bonusGrade) {
  Ptr<Equip> bonus;
  for (const Ptr<Equip>& item : won) {
    const int grade = GradeOf(*item);
    // The first item of the bonus grade is held back; later ones of that grade are sorted with the
    // rest.
    if (!bonus && grade == bonusGrade) {
      bonus = item;
      continue;
    }
    items.push_back(item);
    grades.push_back(grade);
  }
  // Items of one grade change places too, as players know it.
  for (std::size_t i = 0; i < items.size(); ++i) {
    // j starts at 0, not at i + 1: grades 3a, 3b, 5 end as 5, 3b, 3a. A stable sort would keep 3a
    // before 3b.
    for (std::size_t j = 0; j < items.size(); ++j) {
      if (grades[i] <= grades[j]) continue;
      std::swap(items[i], items[j]);
      std::swap(grades[i], grades[j]);
    }
  }
  hasBonus = static_cast<bool>(bonus);
  if (!hasBonus) return;
  items.push_back(bonus);
  grades.push_back(bonusGrade);
}

Routine ViewTiny_OpenBoxTenAnim::Reveal() {
  const Ending ending{this};
  co_await NextFrame();
  co_await Seconds(chest->Open(chestType));
  particle_OpenBox->active(true);
  headline->active(true);
  const WonOrder order(list_Item, BonusGradeOf(chestType));
  std::vector<Ref<ItemPrefab>> cells;
  for (const Ptr<Equip>& item : order.items) {
    const Ref<Node> made = cell->root->Copy(grid_Item_1->node());
    cells.push_back(made->Get<ItemPrefab>());
    cells.back()->Init(item->ID, item->Count, ItemShow::Bag, false, true, 0);
    // It starts three times as large, and ShowCell shrinks it to 1.
    made->localScale(3);
    made->active(false);
  }
  grid_Item_1->Reposition();
  co_await NextFrame();
  for (std::size_t i = 0; i < cells.size(); ++i) {
    co_await ShowCell(cells[i], order.grades[i]);
    if (order.hasBonus && i + 1 == cells.size()) co_await cells[i]->WaitToPresent();
  }
}

// What is rare bounces, and the next one waits for it.
Routine ViewTiny_OpenBoxTenAnim::ShowCell(Ref<ItemPrefab> shown, int grade) {
  const Ref<Node> node = shown->node();
  node->active(true);
  const bool isRare = grade >= StoreInfoS::GradeLegend;
  VoiceCtrl_UIS::Play(isRare ? zq_UI_SOUND::ChestFlyOut : zq_UI_SOUND::GetChestItem);
  if (isRare) {
    Sequence()
        .Append(Tween::Scale(node, 0.8F, 0.1F))
        .Append(Tween::Scale(node, 1.2F, 0.1F))
        .Append(Tween::Scale(node, 1, 0.1F))
        .Owner(node);
  } else {
    Tween::Scale(node, 1, 0.2F);
  }
  // Shorter than the 0.3 and 0.2 seconds of the scaling, so the next cell comes while this one
  // still moves.
  co_await Seconds(isRare ? 0.25F : 0.1F);
}

}  // namespace game
