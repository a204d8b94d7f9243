// The harbour's things: the rod that the player wears, the fish of his main tank, and what glows to draw his eye.
#include <algorithm>

#include "aquarium/sim/UAquaData.h"
#include "boot/GlobeBundle.h"
#include "boot/PreStart.h"
#include "boot/files/OtherBundle.h"
#include "core/util/objects.h"
#include "data/tables/EquipmentTables.h"
#include "data/tables/FishTables.h"
#include "data/zq_GameData.h"
#include "engine/animator.h"
#include "engine/resources.h"
#include "engine/text.h"
#include "engine/time.h"
#include "engine/tween.h"
#include "engine/world.h"
#include "fishing/fight/zq_EquipInfo.h"
#include "fishing/round/scene/CreateFishing.h"
#include "hub/house/GofishingAniCtr.h"
#include "hub/house/UI_HouseMenu.h"
#include "player/zq_UserInfo.h"
#include "quests/AchieveInfo.h"
#include "ui/widgets/zq_TCommonFunc.h"

namespace game {

namespace {

constexpr float kBetweenGlows = 3;
constexpr const char* kGlowClip = "RodFlowLight";

// The model of an item in the look that the player has chosen.
std::string ModelOf(const std::string& worn, const char* otherwise) {
  // One branch is a C string, so the choice yields a temporary std::string, and the reference
  // keeps it alive to the end of the function.
  const std::string& id = worn.empty() ? otherwise : worn;
  const Ptr<EquipSkinData> skin = zq_EquipInfo::GetCurEquipSkin(id);
  // A chosen skin decides the model; without one the id itself names it, in lower case. With
  // nothing worn and no skin, "Rod_0001_01" becomes "rod_0001_01".
  return Text::Lower(skin ? skin->m_strModel : id);
}

void Put(const Ref<Node>& node, const Ref<Node>& parent, Vec3 turn = Vec3(0)) {
  node->parent(parent);
  // The local values are set after the change of parent, so the node sits exactly on its new
  // parent, whatever offset, turn or size it had before.
  node->localPosition(Vec3(0));
  node->localEuler(turn);
  node->localScale(1);
}

}  // namespace

// --- The rod

void UI_HouseMenu::LoadRod(bool isLoading) {
  // The rod worn so far goes first, so that a reload after a change of equipment does not leave
  // two of them in the scene.
  if (_goRod) {
    Destroy(_goRod);
    Resources::DropUnused();
  }
  const EquipOn& worn = zq_UserInfo::UserData()->m_EquipOn;
  // While loading, the ready templates of GlobeBundle stand in; otherwise the worn rod and reel
  // are looked up by their model names.
  const Ptr<Template> rod =
      isLoading ? GlobeBundle::GoRod : Resources::Load<Template>("RodPref/" + ModelOf(worn.RodID, "Rod_0001_01"));
  const Ptr<Template> reel =
      isLoading ? GlobeBundle::GoReel : OtherBundle::LoadItem(ModelOf(worn.ReelID, "Sr_0001_01"));
  // Without a rod nothing is built. A missing reel, or a model without the node "Dummy001", merely
  // leaves the rod bare.
  if (!rod) return;
  _goRod = rod->root->Copy();
  Put(_goRod, m_goRodModel, {-78, 180, 0});
  const Ref<Node> light = m_goRodFlowLight->Copy();
  Put(light, _goRod);
  // The light hangs below the rod, and its player is kept here for RodFlowAnimCtrl(), so each new
  // rod brings its own.
  _aRodFlowLightAnim = light->Get<ClipPlayer>();
  const Ref<Node> seat = zq_TCommonFunc::FindChildInObject(_goRod, "Dummy001");
  if (reel && seat) Put(reel->root->Copy(), seat);
}

// --- One thing after the other glows: the rod, then the book and the trophies, if a reward waits there

void UI_HouseMenu::StepGlow() {
  // Empty while Shine() is at work: no other thing starts to glow then, and the timer stands
  // still.
  if (!m_glow) return;
  m_glowTimer -= Time::delta();
  if (m_glowTimer >= 0) return;
  m_glowTimer = kBetweenGlows;
  switch (*m_glow) {
    case Glow::Rod:
      return RodFlowAnimCtrl();
    case Glow::Book:
      PreStart::GoCoroutine(Shine(m_mBook, zq_UserInfo::BookHaveNew(), Glow::Trophies));
      return;
    case Glow::Trophies:
      PreStart::GoCoroutine(Shine(m_mAchv, AchieveInfo::IsShowPoint(), Glow::Rod));
      return;
  }
}

void UI_HouseMenu::RodFlowAnimCtrl() {
  if (!_aRodFlowLightAnim) return;
  // A clip that is still running is left alone, and no second PlayGoFishingAni() is started for
  // it.
  if (!_aRodFlowLightAnim->isPlaying()) {
    _aRodFlowLightAnim->Start(kGlowClip);
    start(PlayGoFishingAni(_aRodFlowLightAnim->Length(kGlowClip)));
  }
  // Until the book is open to the player, the turn stays with the rod, which then glows alone
  // every three seconds.
  if (zq_GameData::CanOpenFun("book")) m_glow = Glow::Book;
}

Routine UI_HouseMenu::PlayGoFishingAni(float seconds) {
  // Waits for the length of the clip, so the fishing animation appears once the light has run
  // along the rod.
  co_await Seconds(seconds);
  m_GofishignAniObj->active(true);
  m_GofishingAni->GofishingAniTrue();
}

Routine UI_HouseMenu::Shine(Ref<Renderer> thing, bool isWanted, Glow next) {
  constexpr const char* color = "_FlowColor";
  constexpr float stays = 0.5F, fades = 0.56F;
  // Takes the turn away from StepGlow() until the last line hands it on. A glow lasts 0.5 + 0.56 =
  // 1.06 seconds, and the timer of 3 seconds counts only after that, so the next thing's turn
  // comes about 4.06 seconds after this one's.
  m_glow = std::nullopt;
  if (isWanted) {
    const Ptr<Material> material = thing->material();
    material->color(White, color);
    material->shader = "Custom/Flow";
    co_await Seconds(stays);
    // The colour of the flow fades from white to black before the shader is changed, so the light
    // goes out softly.
    co_await Tween::To(
        thing, [material] { return material->color("_FlowColor"); },
        [material](Color flow) { material->color(flow, "_FlowColor"); }, Black, fades);
    material->shader = "Custom/FlowToNormal";
  } else {
    // Nothing to show: the turn passes on a frame later, and the next thing still waits its three
    // seconds.
    co_await NextFrame();
  }
  m_glow = next;
}

// --- The tank

// Each fish swims at a depth of its own, as long as there are enough.
std::vector<int> UI_HouseMenu::_GetRandomPlacePosY(std::size_t count) const {
  constexpr int first = 1, last = 9;
  std::vector<int> places;
  while (places.size() < count) {
    const int place = Random::Range(first, last + 1);
    // Up to nine places a depth that is taken is drawn again. From then on repeats are let in, or
    // the loop would not end: eleven fish get nine different depths and two repeated ones.
    if (places.size() >= last || std::ranges::find(places, place) == places.end()) places.push_back(place);
  }
  return places;
}

void UI_HouseMenu::FillTank() {
  const AquaFishes fishes = *zq_UserInfo::AquaData()->GetLatestFishInfoList();
  const std::vector<int> places = _GetRandomPlacePosY(fishes.size());
  for (std::size_t i = 0; i < fishes.size(); ++i) {
    // Depths count from 1 and children from 0, so depth 9 is child 8.
    const Ref<Node> lane = m_tfFishPar->Child(static_cast<std::size_t>(places[i] - 1));
    // The lane is captured by copy, since a fish may arrive when the loop has long moved on. A
    // fish that fails to load, or a lane that is not there, is passed over.
    PreStart::GoCoroutine(CreateFishing::Instance->LoadFish(fishes[i]->m_strFishID, FishShaderMode::normal,
                                                            [lane](const Ref<Node>& fish) {
                                                              if (fish && lane) Put(fish, lane);
                                                            }));
  }
}

}  // namespace game
