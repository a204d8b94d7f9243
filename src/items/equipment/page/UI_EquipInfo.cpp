#include "items/equipment/page/UI_EquipInfo.h"

#include "core/Debugger.h"
#include "core/MessageCenter.h"
#include "engine/widgets.h"
#include "items/StoreItem.h"
#include "items/equipment/ChangeEquipAttribute.h"
#include "items/equipment/card/AttributeBars.h"
#include "items/equipment/card/BaseItemInfo.h"
#include "items/equipment/page/wearing.h"
#include "items/equipment/upgrades.h"
#include "net/session/Ask.h"
#include "net/transport/records/EquipmentRecords.h"
#include "player/zq_UserInfo.h"
#include "ui/button/ClickDad.h"
#include "ui/toast/CommUIRem.h"
#include "ui/widgets/Carousel.h"
#include "ui/widgets/SkinScaleCtr.h"

namespace game {

REGISTER(UI_EquipInfo, UI_RodReelInfo)

void UI_EquipInfo::OnStarted() {
  UI_RodReelInfo::OnStarted();
  m_BtnGetItemMethod->onClick = {this, [this] { ShowWays(RoadOut); }};
}

void UI_EquipInfo::EquipItem() {
  Ask<proto::ReqEquipItem, ResEquipItem>({{"EquipID", m_ItemData->m_strPropID}},
                                         {this, [this](const ResEquipItem& reply) { PutOn(reply); }});
}

void UI_EquipInfo::PutOn(const ResEquipItem& reply) {
  constexpr int kFailed = 0, kLookIsOver = -1;
  if (reply.State == kFailed) return Debugger::LogError("装备失败");
  if (reply.State == kLookIsOver) {
    CommUIRem::ShowCommonMark("_LookIsOver");
    if (reply.equip) zq_UserInfo::Instance().AddItem_Enhance(reply.equip, true, "ChangeSkin", reply.equip->ID);
    return Reopen();
  }
  Wearing::PutOn(reply);
  ZqUtil::PlayAttributeChangeAnim(ChangeEquipType::ChangeEquip);
  MessageCenter::SendMessage(MsgType::BtnClick, {KeyType::Btn_DoBagEquip, true});
  ActOut.RunLast();
}

}  // namespace game
