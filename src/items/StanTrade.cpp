#include "items/StanTrade.h"

#include <algorithm>

#include "core/Debugger.h"
#include "data/Equip.h"
#include "data/tables/EquipmentTables.h"
#include "data/zq_PropCommon.h"
#include "items/ViewTiny_DropItemShow.h"
#include "net/transport/records/ProgressRecords.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"

namespace game {

void StanTrade::ConsumeN(const Ptr<ResConsume>& res, bool consumeEnergy, std::string_view reason) {
  if (!res) return;
  for (const Ptr<Equip>& left : res->ListEquip) {
    for (Ptr<Equip>& owned : zq_UserInfo::UserData()->m_listProp) {
      if (left && owned->ID == left->ID) owned = left;
    }
  }
  if (consumeEnergy) EnergyConsume(res->Energy, res->EnergyTime, reason);
}

void StanTrade::EnergyConsume(int energy, std::string_view energyTime, std::string_view reason) {
  zq_UserInfo::UserData()->m_strEnergyTime(std::string(energyTime));
  const auto change = Ptr<Equip>::New();
  change->ID = "Ie_vit_01";
  change->Count = energy;
  zq_UserInfo::Instance().AddItem_Enhance(change, false, reason, "");
}

void StanTrade::CouponGetDropItem(const CouponDrop& coupon) {
  const auto& rows = zq_PropCommon::m_listPropEtc;
  const auto row = std::ranges::find_if(rows, [&coupon](const auto& item) { return item->id == coupon.ID; });
  if (row == rows.end()) return Debugger::LogError("strid  == null");
  const Ref<ViewTiny_DropItemShow> popup = ViewTiny_DropItemShow::Instance();
  popup->Init((*row)->m_strID, coupon.Off, ItemShow::Coupon);
  popup->Open();
}

void StanTrade::JudgeGetDropItem(const Ptr<Equip>& item) {
  if (!item) return;
  zq_UserInfo::Instance().AddItem_Enhance(item, false, "Drop", "");
  const Ref<ViewTiny_DropItemShow> popup = ViewTiny_DropItemShow::Instance();
  if (item->ID.find("Ie_act_150") != std::string::npos) {
    popup->InitCNGreen(item->ID, item->Count);
  } else {
    popup->Init(item->ID, item->Count);
  }
  popup->Open();
}

}  // namespace game
