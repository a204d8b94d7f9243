/*
 * Fills a reward cell and ties it to the popup that explains it. A tap hands this cell to the
 * popup and starts the stars; when the popup goes out, it calls StopFramani on the cell to end
 * them.
 */
#include "events/competitive/hero/BaseActRewardItem.h"

#include "data/tables/EquipmentTables.h"
#include "data/zq_PropCommon.h"
#include "engine/widgets.h"
#include "events/competitive/hero/ViewTiny_ActHeroEquip.h"
#include "items/StoreInfoS.h"
#include "ui/animator/FlipBooks.h"
#include "ui/button/ClickDad.h"
#include "ui/icon/IconItem.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(BaseActRewardItem, Component)

void BaseActRewardItem::OnCreated() {
  StopFramani();
  btnMain->onClick = {this, &BaseActRewardItem::Click};
}

// Parts look like what they make.
void BaseActRewardItem::Init(const std::string& id) {
  m_id = id;
  const zq_PropType kind = zq_PropCommon::TryType(id);
  const bool isPart = kind == zq_PropType::PT_DebrisRod || kind == zq_PropType::PT_DebrisReel;
  // Without a row the icon falls back to the id itself; the grade behind it comes from the part's
  // own id either way.
  const Ptr<zq_PropData> made = isPart ? zq_PropCommon::GetPropItem(kind, id) : nullptr;
  icon->spriteName(made ? made->m_strID : id);
  starBG->sprite = StoreInfoS::GradeSprite(id);
  m_RewardCount->text("");
}

void BaseActRewardItem::Init(const std::string& id, int rewardCount) {
  // Goes first, since it empties the label that the next line fills.
  Init(id);
  m_RewardCount->text("x" + std::to_string(rewardCount));
}

void BaseActRewardItem::Click() {
  SingleView<ViewTiny_ActHeroEquip>::Instance()->Open(m_id, this);
  // StopFramani has switched this node off, so it is woken before it plays.
  m_SpriteScript->node()->active(true);
  m_SpriteScript->Play();
}

// The tap that has closed the popup shall not open it again.
void BaseActRewardItem::StopFramani() {
  constexpr float moment = 0.05F;
  m_SpriteScript->Stop();
  m_SpriteScript->node()->active(false);
  btnMain->isEnabled(false);
  After(moment, {this, [this] { btnMain->isEnabled(true); }});
}

}  // namespace game
