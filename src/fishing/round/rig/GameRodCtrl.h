// The rod: it bends under the pull, throws the lure and turns after the fish.
#pragma once

#include <array>
#include <vector>

#include "engine/clip.h"
#include "fishing/round/CtrlManager.h"

namespace game {

class GameRodCtrl : public Only<GameRodCtrl, CtrlManager> {
 public:
  // Parts of the model: the rod, and the line along it, whose bent vertices are the guides.
  static constexpr const char *YUGAN = "yugan", *YUXIAN = "yuxian";

  void Initialize();                        // builds the rig from the model's parts
  void SetBeginPos(const Ref<Node>& reel);  // where the line leaves the reel; the seat when none
  Ref<Node> GetReelGuide() const { return tmDummy001; }
  Ref<Node> GetGuideToEnd() const { return tmGuide.back(); }  // the tip
  void RodMainCtrl(bool isShow);
  void RodRest();
  void SetRodCurve(float value);  // 0 to 100
  void FishRodRotating();         // toward the lure
  void RodRotAndPos(float fReelRotAng, float fT);
  void SetBoneOrgRot();
  void Pause();
  void Resume();

  std::array<Ref<Node>, 8> tmGuide;  // from the reel to the tip
  float fAddTime = 0;                // in this state; the manager adds the frame's time after stepping the rod
  float fNewAddTime = 0, fAmplitude = 2;
  float fPullCurrT = 0;  // how far it is pulled, 0 to 1
  float fReleaseSpeed = 0, fReadyToCastSpeed = 0.3F;
  Quat qInitRot{1, 0, 0, 0}, qCastStartRot{1, 0, 0, 0}, qCastEndRot{1, 0, 0, 0}, qRodObjectRot{1, 0, 0, 0};

 protected:
  void MakeFSM() override;
  void Tick() override;
  void OnShown() override;
  void OnHidden() override;

 private:
  Ref<Node> tmDummy001;
};

}  // namespace game
