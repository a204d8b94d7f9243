/*
 * Moves one cell of a ring of chest contents. Init fills the cell and stands it in its slot.
 * PlayAnima slides it and waits, PlayAn steps its index down by one, and the two start each other
 * in turn until StopAllIe. m_iNomalIdx is the place in the ring; SlotOf turns it into a position,
 * and several places can share one.
 */
#include "shop/chests/BoxItem.h"

#include <cmath>

#include "data/tables/ShopTables.h"
#include "data/zq_PropCommon.h"
#include "engine/particles.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "items/StoreItem.h"
#include "ui/icon/IconItem.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/builtIn.h"
#include "ui/text/labels.h"

namespace game {

REGISTER(BoxItem, Component)

namespace {

constexpr int kLarge = 1;  // the slot in front
// The rest counts from the start of the slide, which is not awaited: a cell moves for 0.5 seconds
// and then stands for about 4.
constexpr float kMove = 0.5F, kRest = 4.5F;

void Outline(const Ref<Label>& label) {
  ZqUtil::SetLblEffect(label, LabelEffect::Outline8, 1, {0, 25 / 255.0F, 53 / 255.0F, 0.8F});
  ZqUtil::SetLblShadow(label, {7 / 255.0F, 28 / 255.0F, 53 / 255.0F, 1}, 1, {0, -3, 0});
}

}  // namespace

void BoxItem::Init(const zq_GachaItemData& data, int idx, const std::vector<Vec3>& poslist, int maxCnt) {
  m_iNomalIdx = idx;
  _MaxCnt = maxCnt;
  _Pos = poslist;
  const std::string& id = data.m_strItemID;
  const Ptr<StoreItem> item = StoreItem::CreateStoreItemData(id);
  // An unknown item gets 1, because the grade less one is the index into lightColors.
  m_Grid = item ? item->m_nGrade : 1;
  mIcon->spriteName(item ? item->m_strTuBiao : id);
  m_lblName->text(LocalizationFishS::Get(id));
  node()->localPosition(_Pos.at(static_cast<std::size_t>(SlotOf(idx, maxCnt))));
  UpdateStar(item ? item->m_strPropID : id);
  Outline(m_lblCnt);
  Outline(m_lblName);
}

int BoxItem::SlotOf(int idx, int maxCnt) {
  // With 8 cells, 0 to 3 have their own slots, 4 to 6 share slot 3 and 7 takes slot 4, so `_Pos`
  // needs five entries then.
  if (idx <= 3) return idx;
  return idx + 1 == maxCnt ? 4 : 3;
}

// What damage a rod or reel does.
void BoxItem::UpdateStar(std::string_view id) {
  bool isGear = false;
  for (const zq_PropType kind : {zq_PropType::PT_Rod, zq_PropType::PT_Reel}) {
    if (isGear || !zq_PropCommon::IsExistProp(kind, id)) continue;
    isGear = true;
    // A value of 1234 shows as 123.
    const float damage = std::nearbyint(static_cast<float>(zq_PropCommon::GetPropCompareValue(kind, id)) * 0.1F);
    m_lblCnt->text(LocalizationFishS::Get("*B1_Info_ReelHarm") + (IsChinese() ? "" : " ") +
                   std::to_string(static_cast<int>(damage)));
  }
  m_lblCnt->node()->parent()->active(isGear);
  mGrid->Reposition();
}

Routine BoxItem::PlayAnima(int _NextIdx) {
  const Vec3 target = _Pos.at(static_cast<std::size_t>(SlotOf(_NextIdx, _MaxCnt)));
  // With 8 cells this is the step from 7 to 6: the cell jumps from slot 4 to slot 3 instead of
  // sliding there.
  if (_MaxCnt == _NextIdx + 2) node()->localPosition(target);
  Tween::Move(node(), target, kMove);
  Tween::Scale(node(), _NextIdx == kLarge ? 1.3F : 1, kMove);
  co_await Seconds(kRest);
  m_turning = start(PlayAn());
}

Routine BoxItem::PlayAn() {
  co_await NextFrame();
  // Wraps round at 0: of 8 cells, the one at 0 goes on to 7.
  m_iNomalIdx = (m_iNomalIdx == 0 ? _MaxCnt : m_iNomalIdx) - 1;
  if (m_iNomalIdx == kLarge) {
    m_light_1->startColor = m_light_2->startColor = lightColors.at(static_cast<std::size_t>(m_Grid - 1));
  }
  m_turning = start(PlayAnima(m_iNomalIdx));
}

void BoxItem::StopAllIe() { m_turning.Stop(); }

}  // namespace game
