/*
 * Shows an item with its name and icon, and fades in a panel about it while the icon is held.
 * OnCreated makes the panel transparent, and the press handler that Init adds changes its alpha.
 */
#include "payment/house/ViewTiny_GiftPackItem.h"

#include "data/Equip.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "items/StoreInfoS.h"
#include "items/StoreItem.h"
#include "items/cells/AttrShow.h"
#include "ui/button/ClickDad.h"
#include "ui/icon/IconItem.h"

namespace game {

REGISTER(ViewTiny_GiftPackItem, IViewItem)

void ViewTiny_GiftPackItem::OnCreated() {
  IViewItem::OnCreated();
  m_Debris->node()->active(false);
  m_goAttrInfo->Get<Widget>()->alpha(0);
}

void ViewTiny_GiftPackItem::Init(const StoreItem& item, const Equip& equip) {
  m_lblName->key(item.m_strPropID);
  m_texIcon->spriteName(item.m_strTuBiao);
  m_btnIconBg->GetSprite()->sprite = StoreInfoS::GradeSprite(item.m_strPropID);
  if (item.m_strTuBiao.find("Ie") != std::string::npos) m_texIcon->Get<Widget>()->size({62, 62});
  // `item` and `equip` are references that may end after Init, so the handler keeps copies for
  // later presses.
  m_btnIconBg->onPress += {this, [this, item, equip](const Ref<Node>&, bool isHeld) {
                             constexpr float seconds = 0.6F;
                             Tween::Alpha(m_goAttrInfo->Get<Widget>(), isHeld ? 1.0F : 0.0F, seconds);
                             if (isHeld) m_goAttrInfo->InitInfo(equip, item);
                           }};
  const bool isGear = item.m_viewItemType == BagViewItemType::Rod || item.m_viewItemType == BagViewItemType::Reel;
  // A rod or reel shows no amount; for the rest, an m_nBuyAmount of 3 reads "X3".
  m_lblCount->node()->active(!isGear);
  m_lblCount->text("X" + std::to_string(item.m_nBuyAmount));
}

}  // namespace game
