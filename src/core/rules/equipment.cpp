// Upgrades of rods and reels, their looks, and how the fishing scene follows what is worn.
#include <algorithm>

#include "core/Debugger.h"
#include "core/ToolTime.h"
#include "core/U.h"
#include "core/ZqUtil.h"
#include "data/constants/zq_CommonValue.h"
#include "data/tables/EquipmentTables.h"
#include "data/zq_GameData.h"
#include "engine/widgets.h"
#include "fishing/fight/zq_EquipInfo.h"
#include "fishing/hud/UI_InGame.h"
#include "fishing/round/FSMManager.h"
#include "fishing/round/rig/GameLineCtrl.h"
#include "fishing/round/rig/GameLureCtrl.h"
#include "fishing/round/rig/GameRodCtrl.h"
#include "fishing/round/scene/InGameCoreCtrlV2.h"
#include "items/StoreInfoS.h"
#include "items/StoreItem.h"
#include "items/ViewTiny_NewBag.h"
#include "items/zq_PropCommon.h"
#include "net/session/NetLogin.h"
#include "net/transport/messages/Messages.h"
#include "net/transport/records/EquipmentRecords.h"
#include "player/zq_UserInfo.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "ui/icon/IconItem.h"
#include "ui/window/UISceneManager.h"
#include "web/GoUtilS.h"

namespace game {

namespace {

// Packs the upgrade under "main" and leaves act in the reply object, which goes to NetLogin::Req
// together with the request. Request and Reply have to be the pair for the same kind of equipment.
template <class Request, class Reply>
void Send(const SyntheticType& upgrade, ActionGeneric<std::vector<Any>> act) {
  const auto reply = Ptr<Reply>::New();
  reply->Act = std::move(act);
  NetLogin::Req(Ptr<Request>::New(Arguments{{"main", U::convert(upgrade)}}, nullptr), reply);
}

// --- The fishing scene

void LoadModels(std::initializer_list<void (InGameCoreCtrlV2::*)()> loads) {
  const Ref<InGameCoreCtrlV2> scene = FSMManager::GetGameCoreCtrl();
  // The loads run in the order in which the caller lists them.
  for (const auto load : loads) ((*scene).*load)();
}
void RodReady() { FSMManager::Instance->gameRodCtrl->ChangeRule(FSMRule::RodReady_R); }
void LureAndLineReady() {
  FSMManager::Instance->gameLureCtrl->ChangeRule(FSMRule::LureReady_R);
  FSMManager::Instance->gameLineCtrl->ChangeRule(FSMRule::LineReady_R);
}

// --- Looks: skins and effects

const std::string& IdOf(const EquipSkins& look) { return look.Skin; }
const std::string& IdOf(const EquipEffects& look) { return look.Effect; }

template <class Look>
using Looks = Map<std::string, std::vector<Ptr<Look>>>;  // by equipment

// Filters a copy, so looks that have run out stay in the owned map. A look that ends exactly at
// SerTimeNewest is already dropped.
template <class Look>
std::vector<Ptr<Look>> Lasting(const Looks<Look>& owned, std::string_view equip, bool someForEver) {
  std::vector<Ptr<Look>> lasting = owned.value(equip);
  std::erase_if(lasting, [someForEver](const Ptr<Look>& look) {
    // Where looks can last for ever, an end of "0" marks such a one; it is tested first so that
    // "0" is never read as a date in that case.
    const bool isForEver = someForEver && look->EndT == "0";
    return !isForEver && ToolTime::StringToDate(look->EndT) <= ToolTime::SerTimeNewest;
  });
  return lasting;
}

// "S_Rod_0005_02" is the second skin of "Rod_0005_01".
template <class Look>
bool IsOver(const Looks<Look>& owned, const Ptr<Equip>& equip, std::string_view kind, int Equip::*worn) {
  // The last character of the ID is replaced below, so there has to be one.
  if (!equip || equip->ID.empty()) return false;
  // With "S_", "Rod_0005_01" and a worn number of 2, the final 1 is cut off and the 2 put in its
  // place, which gives "S_Rod_0005_02".
  const std::string id = std::string(kind) + equip->ID.substr(0, equip->ID.size() - 1) + std::to_string((*equip).*worn);
  for (const Ptr<Look>& look : owned.value(equip->ID)) {
    // The first look with this id decides. One that ends exactly at SerTimeNewest isn't over yet,
    // and a look that isn't owned counts as not over.
    if (IdOf(*look) == id) return ToolTime::StringToDate(look->EndT) < ToolTime::SerTimeNewest;
  }
  return false;
}

// The test may be given a null item when nothing is found for a slot; IsOver answers false to
// that. The reel is looked at only if the rod gave false.
bool IsWorn(bool (*isSo)(const Ptr<Equip>&)) {
  zq_UserInfo& player = zq_UserInfo::Instance();
  const EquipOn& worn = zq_UserInfo::UserData()->m_EquipOn;
  return isSo(player.GetProp(worn.RodID)) || isSo(player.GetProp(worn.ReelID));
}

// Finds the row of a look by its full id or by the id without the prefix: for "S_", both
// "Rod_0005_02" and "S_Rod_0005_02" lead to the row "S_Rod_0005_02". Ids that end in 1, such as
// "Rod_0005_01", and ids of other things than rods and reels give null.
template <class Row>
Ptr<Row> LookRow(const Map<std::string, Ptr<Row>>& rows, std::string_view kind, std::string_view id) {
  const bool isGear = id.find("Rod_") != id.npos || id.find("Sr_") != id.npos;
  if (!isGear || id.ends_with('1')) return nullptr;
  return rows.value(id.starts_with(kind) ? std::string(id) : std::string(kind) + std::string(id));
}

constexpr const char *kSkin = "S_", *kEffect = "T_";

}  // namespace

void ZqUtil::UpgradeEquip(ActionGeneric<std::vector<Any>> act, int state, const Ptr<zq_PropData>& m_Data,
                          BagViewItemType m_viewItemType) {
  if (UISceneManager::IsInGame()) {
    // Both flags are set before the event goes out, so that its listeners find them up to date.
    const zq_GameData::BestUpgrade best = zq_GameData::GetDebrisMaxPow();
    UI_InGame::changeEquip_Rod = best.rod;
    UI_InGame::changeEquip_Reel = best.reel;
    if (best) GoUtilS::Evt("EquipUpdateGo", "");
  }
  const Ptr<zq_DebrisData> debris = zq_GameData::GetDebrisDataById(m_Data->NeedDebriName);
  // The debris id decides the type number inside the request, while the item type of the bag
  // decides which message carries it.
  const bool isReel = debris->m_strDebrisId.starts_with("D_Sr");
  const SyntheticType upgrade{isReel ? "2" : "1", debris->m_strEqpId, debris->m_strDebrisId, state};
  if (m_viewItemType == BagViewItemType::Reel) {
    Send<proto::ReqUpgradeReel, proto::ResUpgradeReel>(upgrade, std::move(act));
  } else if (m_viewItemType == BagViewItemType::Rod) {
    Send<proto::ReqUpgradeRod, proto::ResUpgradeRod>(upgrade, std::move(act));
  } else {
    Debugger::Log("请问阁下你强化的是什么玩意。。。" + EnumName(m_viewItemType));
  }
}

void ZqUtil::RefreshEquipInfo(const Ptr<ResUpgradeEquip>& res) {
  if (!res) return;
  VoiceCtrl_UIS::Play(zq_UI_SOUND::Fish_Ashore);
  // Gold takes the same way as equipment, so it is wrapped as an item with the amount as its
  // Count.
  const auto gold = Ptr<Equip>::New();
  gold->ID = zq_CommonValue::GOLD_ID;
  gold->Count = res->Gold;
  zq_UserInfo::Instance().AddItem_Enhance(gold, true, "Upgrade", "");
  if (res->Equip) zq_UserInfo::Instance().AddItem_Enhance(res->Equip, true, "Upgrade", res->Equip->ID);
  // Comes after the new equipment has been handed to the player's data.
  zq_EquipInfo::ResetEquipAttrSet();
  // Quests and achievements follow only for state 1; RefreshADMCtrl ignores any other state and a
  // missing ResADM.
  RefreshADMCtrl(res->ResADM, res->State == 1);
  if (const Ref<ViewTiny_NewBag> bag = SingleView<ViewTiny_NewBag>::Living()) bag->RefreshEquipOn();
}

// Loads the changed piece again with those that hang on it: a rod brings reel, lure and line, a
// reel brings lure and line, and lure and line come together. The rod's rule is set again for rod
// and reel only, the rules of lure and line for every type, even one that loads nothing.
void ZqUtil::UpdateEquipInGame(zq_PropType equipType) {
  using Scene = InGameCoreCtrlV2;
  if (!UISceneManager::IsInGame()) return;
  switch (equipType) {
    case zq_PropType::PT_Rod:
      LoadModels({&Scene::LoadRod, &Scene::LoadReel, &Scene::LoadLure, &Scene::LoadLine});
      RodReady();
      break;
    case zq_PropType::PT_Reel:
      LoadModels({&Scene::LoadReel, &Scene::LoadLure, &Scene::LoadLine});
      RodReady();
      break;
    case zq_PropType::PT_Lure:
    case zq_PropType::PT_Line:
      LoadModels({&Scene::LoadLure, &Scene::LoadLine});
      break;
    default:
      break;
  }
  LureAndLineReady();
}

// A new reel leaves lure and line as they are.
void ZqUtil::OneKeyUpdateEquipInGame(zq_PropType equipType) {
  using Scene = InGameCoreCtrlV2;
  if (!UISceneManager::IsInGame()) return;
  switch (equipType) {
    case zq_PropType::PT_Rod:
      LoadModels({&Scene::LoadRod, &Scene::LoadReel, &Scene::LoadLine, &Scene::LoadLure});
      RodReady();
      return LureAndLineReady();
    case zq_PropType::PT_Reel:
      LoadModels({&Scene::LoadReel});
      return RodReady();
    case zq_PropType::PT_Lure:
      LoadModels({&Scene::LoadLure, &Scene::LoadLine});
      return LureAndLineReady();
    case zq_PropType::PT_Line:
      LoadModels({&Scene::LoadLine, &Scene::LoadLure});
      return LureAndLineReady();
    // Other types leave the scene alone here, unlike in UpdateEquipInGame.
    default:
      return;
  }
}

std::string ZqUtil::GetEquipGroup() {
  const Ref<ViewTiny_NewBag> bag = SingleView<ViewTiny_NewBag>::Living();
  // Without a living bag the group is the ocean.
  const BagEquipGroup group = bag ? bag->m_EquipGroup : BagEquipGroup::OceanEquip;
  return group == BagEquipGroup::LakeEquip ? "lake" : group == BagEquipGroup::RiverEquip ? "river" : "ocean";
}

std::vector<Ptr<EquipSkins>> ZqUtil::GetEquipSkinData(std::string_view EquipID) {
  return Lasting(zq_UserInfo::m_dicEquipSkin, EquipID, true);
}
std::vector<Ptr<EquipEffects>> ZqUtil::GetEquipEffectData(std::string_view EquipID) {
  // Effects have no mark for lasting for ever, so their end is always read as a date.
  return Lasting(zq_UserInfo::m_dicEquipEffect, EquipID, false);
}

bool ZqUtil::GetEquipSkinTime(const Ptr<Equip>& equip) {
  return IsOver(zq_UserInfo::m_dicEquipSkin, equip, kSkin, &Equip::Skin);
}
bool ZqUtil::GetEquipEffectTime(const Ptr<Equip>& equip) {
  return IsOver(zq_UserInfo::m_dicEquipEffect, equip, kEffect, &Equip::Effect);
}
// True only if the skin on the worn rod or reel has run out; one that still lasts gives false, as
// does wearing none.
bool ZqUtil::IsUsrSkin() { return IsWorn(&GetEquipSkinTime); }
bool ZqUtil::IsUsrEffect() { return IsWorn(&GetEquipEffectTime); }

Ptr<EquipSkinData> ZqUtil::IdIsSkin(std::string_view id) { return LookRow(zq_PropCommon::m_dicPropSkin, kSkin, id); }
Ptr<EquipEffectData> ZqUtil::IdIsEffect(std::string_view id) {
  return LookRow(zq_PropCommon::m_dicPropEffect, kEffect, id);
}

void ZqUtil::SetIcomItem(std::string_view Id, int num, const Ref<IconItem>& icon, const Ref<Label>& lblNum,
                         const Ref<Sprite>& iconBg) {
  iconBg->sprite = StoreInfoS::GradeSprite(Id);
  const bool isGold = Id == zq_CommonValue::GOLD_ID;
  // These three are named by their own id and need no store item; their number stands without the
  // "x".
  if (isGold || Id == zq_CommonValue::EXP_ID || Id == zq_CommonValue::JEWEL_ID) {
    icon->spriteName(std::string(Id));
    return lblNum->text(isGold ? StoreFontChangeFomat(num) : std::to_string(num));
  }
  const Ptr<StoreItem> item = StoreItem::CreateStoreItemData(Id);
  // An id without a store item serves as its own sprite name.
  icon->spriteName(item ? item->m_strTuBiao : std::string(Id));
  lblNum->text("x" + std::to_string(num));
  const bool isLong =
      item && (item->m_viewItemType == BagViewItemType::Rod || item->m_viewItemType == BagViewItemType::DebrisRod);
  // Zero is written too, so an icon that showed a rod before loses its tilt.
  icon->node()->localEuler({0, 0, isLong ? 10.0F : 0.0F});
}

}  // namespace game
