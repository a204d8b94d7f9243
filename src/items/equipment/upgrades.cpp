/*
 * Sends upgrades of rods and reels, writes their results into the player's data and makes the
 * fishing scene load what is worn now. An upgrade goes out as a request and comes back through the
 * caller's action; RefreshEquipInfo then stores it and refreshes the bag. The scene is renewed by
 * separate calls that reload models and then set the rules of rod, lure and line to ready. These
 * do nothing outside the scene, whose objects they reach through FSMManager. The change in values
 * is kept in the user data until PlayAttributeChangeAnim shows it.
 */
#include "items/equipment/upgrades.h"

#include <algorithm>

#include "core/Debugger.h"
#include "core/U.h"
#include "data/constants/zq_CommonValue.h"
#include "data/tables/EquipmentTables.h"
#include "data/zq_GameData.h"
#include "data/zq_PropCommon.h"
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
#include "items/equipment/ChangeEquipAttribute.h"
#include "items/equipment/ViewTiny_ChangeEquipAttribute.h"
#include "net/session/AskSurely.h"
#include "net/transport/messages/Messages.h"
#include "net/transport/records/EquipmentRecords.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "quests/quests.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "ui/window/UISceneManager.h"
#include "web/GoUtilS.h"

namespace game {

namespace {

// The type of the request alone decides which message goes out; the body is the same for rod and
// reel.
template <class Request>
void Send(const SyntheticType& upgrade, const ActionGeneric<std::vector<Any>>& act) {
  SendSurely(Ptr<Request>::New(Arguments{{"main", U::convert(upgrade)}}), act);
}

// --- The fishing scene

void LoadModels(std::initializer_list<void (InGameCoreCtrlV2::*)()> loads) {
  // Loads in the order of the list. The scene is used unchecked, so callers must have asked
  // IsInGame first.
  const Ref<InGameCoreCtrlV2> scene = FSMManager::GetGameCoreCtrl();
  for (const auto load : loads) ((*scene).*load)();
}
void RodReady() { FSMManager::Instance->gameRodCtrl->ChangeRule(FSMRule::RodReady_R); }
void LureAndLineReady() {
  FSMManager::Instance->gameLureCtrl->ChangeRule(FSMRule::LureReady_R);
  FSMManager::Instance->gameLineCtrl->ChangeRule(FSMRule::LineReady_R);
}

}  // namespace

void ZqUtil::UpgradeEquip(ActionGeneric<std::vector<Any>> act, int state, const Ptr<zq_PropData>& m_Data,
                          BagViewItemType m_viewItemType) {
  if (UISceneManager::IsInGame()) {
    // Noted before the request goes out, thus from the debris held before this upgrade. The event
    // is sent only if there is something to upgrade.
    const zq_GameData::BestUpgrade best = zq_GameData::GetDebrisMaxPow();
    UI_InGame::changeEquip_Rod = best.rod;
    UI_InGame::changeEquip_Reel = best.reel;
    if (best) GoUtilS::Evt("EquipUpdateGo", "");
  }
  // The row must name debris that exists, since the result is read unchecked.
  const Ptr<zq_DebrisData> debris = zq_GameData::GetDebrisDataById(m_Data->NeedDebriName);
  // The type in the body comes from the debris ID, "2" for one that begins with D_Sr and "1"
  // otherwise, while the message is picked by `m_viewItemType`. The caller must pass a kind that
  // agrees with the row.
  const bool isReel = debris->m_strDebrisId.starts_with("D_Sr");
  const SyntheticType upgrade{isReel ? "2" : "1", debris->m_strEqpId, debris->m_strDebrisId, state};
  if (m_viewItemType == BagViewItemType::Reel) {
    Send<proto::ReqUpgradeReel>(upgrade, act);
  } else if (m_viewItemType == BagViewItemType::Rod) {
    Send<proto::ReqUpgradeRod>(upgrade, act);
  } else {
    // Nothing is sent here, so `act` never runs; a caller that waits for it would wait for good.
    Debugger::Log("请问阁下你强化的是什么玩意。。。" + EnumName(m_viewItemType));
  }
}

void ZqUtil::RefreshEquipInfo(const Ptr<ResUpgradeEquip>& res) {
  if (!res) return;
  VoiceCtrl_UIS::Play(zq_UI_SOUND::Fish_Ashore);
  // Gold is wrapped as an item under its own ID, so that it takes the same way into the player's
  // data as the equipment.
  const auto gold = Ptr<Equip>::New();
  gold->ID = zq_CommonValue::GOLD_ID;
  gold->Count = res->Gold;
  zq_UserInfo::Instance().AddItem_Enhance(gold, true, "Upgrade", "");
  if (res->Equip) zq_UserInfo::Instance().AddItem_Enhance(res->Equip, true, "Upgrade", res->Equip->ID);
  // Only after the item is stored, so that values worked out from now on use the new level. The
  // bag comes last for the same reason.
  zq_EquipInfo::ResetEquipAttrSet();
  RefreshADMCtrl(res->ResADM, res->State == 1);
  if (const Ref<ViewTiny_NewBag> bag = SingleView<ViewTiny_NewBag>::Living()) bag->RefreshEquipOn();
}

void ZqUtil::UpdateEquipInGame(zq_PropType equipType) {
  using Scene = InGameCoreCtrlV2;
  if (!UISceneManager::IsInGame()) return;
  switch (equipType) {
    case zq_PropType::PT_Rod:
      // Each case reloads the item and what hangs on it: a rod takes all four, a reel itself, lure
      // and line, and lure or line just those two.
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
  // Reached from each case, the default too: in the scene, lure and line are made ready even for a
  // type that loads nothing.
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
      // Loads the reel alone, where UpdateEquipInGame would load lure and line as well.
      LoadModels({&Scene::LoadReel});
      return RodReady();
    case zq_PropType::PT_Lure:
      LoadModels({&Scene::LoadLure, &Scene::LoadLine});
      return LureAndLineReady();
    case zq_PropType::PT_Line:
      LoadModels({&Scene::LoadLine, &Scene::LoadLure});
      return LureAndLineReady();
    default:
      // Unlike in UpdateEquipInGame, other types leave the scene untouched.
      return;
  }
}

std::string ZqUtil::GetEquipGroup() {
  const Ref<ViewTiny_NewBag> bag = SingleView<ViewTiny_NewBag>::Living();
  // Without a living bag the group is ocean, and so is each group that is neither lake nor river.
  const BagEquipGroup group = bag ? bag->m_EquipGroup : BagEquipGroup::OceanEquip;
  return group == BagEquipGroup::LakeEquip ? "lake" : group == BagEquipGroup::RiverEquip ? "river" : "ocean";
}

void ZqUtil::PlayAttributeChangeAnim() { PlayAttributeChangeAnim(ChangeEquipType::Upgrade); }

void ZqUtil::PlayAttributeChangeAnim(ChangeEquipType type) {
  const Ptr<ChangeEquipAttribute> change = zq_UserInfo::UserData()->changeEquipAttribute;
  // For a skin or effect the change is worked out here, before AttributeNum is read. After an
  // upgrade neither call runs, so the numbers must be there already.
  if (type == ChangeEquipType::ChangeSkin) change->ChangeSkin();
  if (type == ChangeEquipType::ChangeEffect) change->ChangeEffect();
  if (change->AttributeNum.empty()) return;
  if (const Ref<ViewTiny_ChangeEquipAttribute> popup = ViewTiny_ChangeEquipAttribute::Instance()) {
    popup->Show(change->AttributeNum, type);
  }
  // Runs even if there was no popup to show the numbers, but not when there were none.
  change->ChangeEquip();
}

// The limit is the player's own level: at level 12 it is 12.
int zq_PropCommon::_GetMaxUpgradeNum() { return zq_UserInfo::UserData()->m_nLevel(); }

}  // namespace game
