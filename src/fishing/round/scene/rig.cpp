// Rod, reel, lure and line, from what the player wears.
#include "boot/GlobeBundle.h"
#include "boot/files/OtherBundle.h"
#include "core/Debugger.h"
#include "data/tables/EquipmentTables.h"
#include "engine/resources.h"
#include "engine/text.h"
#include "fishing/fight/zq_EquipInfo.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "fishing/round/FSMManager.h"
#include "fishing/round/camera/GameCameraCtrl.h"
#include "fishing/round/rig/GameLineCtrl.h"
#include "fishing/round/rig/GameLureCtrl.h"
#include "fishing/round/rig/GameReelCtrl.h"
#include "fishing/round/rig/GameRodCtrl.h"
#include "fishing/round/scene/InGameCoreCtrlV2.h"
#include "fishing/round/zq_SpecialData.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "scene/SceneObject.h"

namespace game {

namespace {

// Rod and reel are put on this layer with everything below them; LoadLure leaves the lure on its
// own.
constexpr int kRigLayer = 9;

// Of the look that it wears, or its own.
std::string ModelOf(const std::string& worn, const std::string& otherwise) {
  // An id without a skin entry serves as the model name itself. The result is in lower case, as
  // the lookups below expect.
  const std::string id = worn.empty() ? otherwise : worn;
  const Ptr<EquipSkinData> skin = zq_EquipInfo::GetCurEquipSkin(id);
  return Text::Lower(skin ? skin->m_strModel : id);
}

Ref<Node> CopyOfItem(const std::string& model, const std::string& otherwise, const Ref<Node>& parent) {
  // Tries the wanted model, then the default one, and at last makes an empty node with the model's
  // name, so callers can go on without a check.
  Ptr<Template> item = OtherBundle::LoadItem(model);
  if (!item) item = OtherBundle::LoadItem(Text::Lower(otherwise));
  return item ? item->root->Copy(parent) : Node::New(model, parent);
}

void Replace(Ref<Node>& slot, const Ref<Node>& by) {
  // The old part is destroyed here, so its slot must be the only one that still needs it.
  if (slot) Destroy(slot);
  slot = by;
}

}  // namespace

void InGameCoreCtrlV2::LoadRod() {
  const std::string model = ModelOf(zq_UserInfo::UserData()->m_EquipOn.RodID, GlobeBundle::RodID);
  const Ref<Node> hand = m_tmParentForInGame->Child(0);
  const std::string path = "RodPref/" + model;
  const Ref<Node> rod =
      Resources::Make(Resources::Exists(path) ? path : "RodPref/" + Text::Lower(GlobeBundle::RodID), hand);
  // Returns before Replace, so the old rod stays in place if no new one can be made.
  if (!rod) return Debugger::LogError("No model of a rod");
  Replace(m_SceneObject->m_goRod, rod);
  // The place depends on the camera style, and it is the hand that moves there; the rod itself
  // sits at zero within it.
  zq_SpecialData::vRodInitPos = GameCameraCtrl::IsClose() ? Vec3(-0.1F, 0.601F, 0.57F) : Vec3(-0.14F, 2.951F, 0.538F);
  hand->position(zq_SpecialData::vRodInitPos);
  rod->localPosition(Vec3(0));
  rod->localScale(1);
  rod->localEuler(zq_SpecialData::vRodInitRot);
  rod->LayerBelow(kRigLayer);
  const Ref<GameRodCtrl> ctrl = rod->Add<GameRodCtrl>();
  // Published before Initialize; LoadReel takes the rod from here.
  FSMManager::Instance->gameRodCtrl = ctrl;
  ctrl->Initialize();
}

void InGameCoreCtrlV2::LoadReel() {
  const std::string model = ModelOf(zq_UserInfo::UserData()->m_EquipOn.ReelID, GlobeBundle::ReelID);
  // Needs the controller that LoadRod has set, so a change of both starts with the rod.
  const Ref<GameRodCtrl>& rod = FSMManager::Instance->gameRodCtrl;
  const Ref<Node> reel = CopyOfItem(model, GlobeBundle::ReelID, rod->GetReelGuide());
  Replace(m_SceneObject->m_goReel, reel);
  reel->localPosition(Vec3(0));
  reel->localScale(1);
  reel->localRotation(Quat(1, 0, 0, 0));
  reel->LayerBelow(kRigLayer);
  FSMManager::Instance->gameReelUICtrl = GameReelUICtrl::Instance;
  FSMManager::Instance->gameReelCtrl = reel->Add<GameReelCtrl>();
  // The line's start is looked up in the new reel, so it has to be set again with each change of
  // reel.
  rod->SetBeginPos(reel->FindDeep(GameRodCtrl::YUXIAN));
}

void InGameCoreCtrlV2::LoadLure() {
  const Ptr<zq_PropData> worn = zq_EquipInfo::GetCurProp(zq_PropType::PT_Lure);
  // The model comes from the worn lure's own data and not from a skin; no lure, or one without a
  // model, gives the default.
  const std::string model = Text::Lower(worn && !worn->m_strModel.empty() ? worn->m_strModel : GlobeBundle::LureID);
  const Ref<Node> lure = CopyOfItem(model, GlobeBundle::LureID, m_tmParentForInGame);
  Replace(m_SceneObject->m_goLure, lure);
  lure->localPosition(Vec3(0));
  lure->localScale(1);
  FSMManager::Instance->gameLureCtrl = lure->Add<GameLureCtrl>();
}

// The line is not made here: its controller has to be in FSMManager already.
void InGameCoreCtrlV2::LoadLine() { FSMManager::Instance->gameLineCtrl->Initialize(); }

}  // namespace game
