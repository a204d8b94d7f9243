/*
 * Fills a small cell with icon, frame and amount, in one way for experience, gold and jewels and
 * in another for items of the store.
 */
#include "quests/cells/MainQuestItem.h"

#include <algorithm>

#include "data/constants/zq_CommonValue.h"
#include "data/zq_PropCommon.h"
#include "engine/widgets.h"
#include "items/StoreInfoS.h"
#include "items/StoreItem.h"
#include "ui/icon/IconItem.h"

namespace game {

REGISTER(MainQuestItem, Component)

void MainQuestItem::Init(std::string_view id, int num) {
  using V = zq_CommonValue;
  if (id == V::EXP_ID || id == V::GOLD_ID || id == V::JEWEL_ID) {
    // These ids are sprite names as well.
    Icon->spriteName(std::string(id));
    ColorIcon->sprite = "equipOrange";
  } else if (const Ptr<StoreItem> item = StoreItem::CreateStoreItemData(id)) {
    using enum zq_PropType;
    const auto kinds = {PT_DebrisRod, PT_DebrisReel, PT_Lure, PT_Line};
    // Only the four kinds above keep the amount given; another item shows "x1".
    if (std::ranges::none_of(kinds, [id](zq_PropType kind) { return zq_PropCommon::IsExistProp(kind, id); })) num = 1;
    Icon->spriteName(item->m_strTuBiao);
    // A grade outside 1 to 5 leaves the frame as it was.
    if (item->m_nGrade >= 1 && item->m_nGrade <= 5) ColorIcon->sprite = StoreInfoS::GradeSprite(item->m_nGrade);
  }
  Num->text("x" + std::to_string(num));
}

}  // namespace game
