#include "items/equipment/page/UI_EquipInfo.h"

#include "core/MessageCenter.h"
#include "engine/widgets.h"
#include "items/StoreItem.h"
#include "items/equipment/ChangeEquipAttribute.h"
#include "items/equipment/card/AttributeBars.h"
#include "items/equipment/card/BaseItemInfo.h"
#include "items/equipment/page/wearing.h"
#include "items/equipment/upgrades.h"
#include "net/session/AskSurely.h"
#include "net/transport/records/EquipmentRecords.h"
#include "ui/button/ClickDad.h"
#include "ui/widgets/Carousel.h"
#include "ui/widgets/SkinScaleCtr.h"

namespace game {

REGISTER(UI_EquipInfo, UI_RodReelInfo)

void UI_EquipInfo::OnStarted() {
  UI_RodReelInfo::OnStarted();
  m_BtnGetItemMethod->onClick = {this, [this] { ShowWays(RoadOut); }};
}

void UI_EquipInfo::EquipItem() {
  AskSurely<proto::ReqEquipItem, ResEquipItem>({{"EquipID", m_ItemData->m_strPropID}},
                                               [page = Ref<UI_EquipInfo>(this)](const ResEquipItem& reply) {
                                                 Wearing::PutOn(reply);
                                                 if (page) page->PutOn(reply);
                                               });
}

void UI_EquipInfo::PutOn(const ResEquipItem& reply) {
  if (reply.State == Wearing::Failed) return;
  if (reply.State == Wearing::LookIsOver) return Reopen();
  ZqUtil::PlayAttributeChangeAnim(ChangeEquipType::ChangeEquip);
  MessageCenter::SendMessage(MsgType::BtnClick, {KeyType::Btn_DoBagEquip, true});
  ActOut.RunLast();
}

}  // namespace game
