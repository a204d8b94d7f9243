// The fishing rod: it winds up and throws, bends under the fish's pull and turns after it.
#pragma once

#include <array>
#include <vector>

#include "engine/clip.h"
#include "fishing/round/CtrlManager.h"

namespace game {

class GameRodCtrl : public Only<GameRodCtrl, CtrlManager> {
 public:
  static constexpr const char *YUGAN = "yugan", *YUXIAN = "yuxian";  // the rod and the line along it, in its model

  // Makes the model's parts ready. Once, after it has been put in place.
  void Initialize();
  void SetBeginPos(const Ref<Node>& go);                      // where the line leaves the reel
  Ref<Node> GetReelGuide() const { return tmDummy001; }       // the reel sits there
  Ref<Node> GetGuideToEnd() const { return tmGuide.back(); }  // the tip
  void RodMainCtrl(bool isShow);
  void RodRest();
  bool isAtRest() const { return State() <= FSMEvent::RodIdle_E; }  // ready for a cast
  void SetRodCurve(float value);                                    // 0 to 100
  void FishRodRotating();                                           // toward the lure
  void RodRotAndPos(float fReelRotAng, float fT);
  void SetBoneOrgRot() { vBoneOrgRot = node()->localEuler(); }
  void Pause();
  void Resume() { ChangeRule(oldRodState); }

  std::array<Ref<Node>, 8> tmGuide;  // from the reel to the tip

  // --- For its states
  static constexpr float fReadyToCastSpeed = 0.3F;
  static constexpr float fRestAmplitude = 2;
  Quat qInitRot{1, 0, 0, 0}, qCastStartRot{1, 0, 0, 0}, qCastEndRot{1, 0, 0, 0}, qRodObjectRot{1, 0, 0, 0};
  float fAddTime = 0;     // since a state has set it back; FSMManager counts it
  float fNewAddTime = 0;  // the same, while the rod shakes
  float fAmplitude = fRestAmplitude;
  float fPullCurrT = 0;  // how far it is pulled back: 0 to 1
  float fReleaseSpeed = 15;
  Vec3 vBoneOrgRot{0};

 protected:
  void OnShown() override { ShowGuides(true); }
  void OnHidden() override { ShowGuides(false); }
  void Tick() override { UpdateRodPos(); }
  void MakeFSM() override;

 private:
  void FindMeshes();
  void MakeGuides();
  void ShowGuides(bool isShow);
  void UpdateRodPos();
  float Bend();

  Ref<Node> tmDummy001;
  std::vector<Ref<SkinnedRenderer>> objSkinnedRenders;  // the rod, the line along it, and what else bends with them
  Ptr<Mesh> m_mesha;                                    // the line as it is bent now
  ClipTrack m_Cure;
  float RodCurveValue = 0;  // 0 to 100
  float fRoll = 0;          // how far it leans to the left, in degrees
  FSMRule oldRodState = FSMRule::NullRule;
};

}  // namespace game
