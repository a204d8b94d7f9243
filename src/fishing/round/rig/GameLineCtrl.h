// The fishing line, drawn over what its camera has drawn: along the rod's guides, and from the tip to the lure or fish.
// It is one straight segment, or a chain of 15 light bodies.
#pragma once

#include <array>
#include <vector>

#include "fishing/round/CtrlManager.h"

namespace game {

ENUM(SuccessLightType, Null, LowLight, HigtLight)
ENUM(RibbonType, Null, Have)

// What shines when a fish is lifted out, by its grade, and a row for each rarity.
struct SuccessTX {
  SuccessLightType M_Light = SuccessLightType::Null;
  RibbonType M_Ribbon = RibbonType::Null;
  FIELDS(SuccessTX, M_Light, M_Ribbon)
};
struct SuccessTXArr {
  std::vector<SuccessTX> m_SuccessTX;
  FIELDS(SuccessTXArr, m_SuccessTX)
};

class GameLineCtrl : public Only<GameLineCtrl, CtrlManager> {
 public:
  static constexpr int kPoints = 15;

  void Initialize();
  void Reset();           // from the rod's tip to the lure
  void ChangeFishLine();  // after another line or lure has been put on
  void SetLineColor();
  void ChangeLineColor(bool bChange, Color cl);  // or the equipped line's own again
  void RenderLine(bool bRender) { bRenderLine = bRender; }
  void RenderGuideLine(bool bRender) { bRenderGuideLine = bRender; }
  void SetEndPoint(const Ref<Node>& tmEndPt) { tmEndPoint = tmEndPt; }
  void SetEndPointPosition(Vec3 vPos);
  Vec3 GetIntersectPt() const { return vIntersectPt; }  // with the water; zero when it doesn't reach it
  Vec3 GetIntersection(Vec3 vPos) const;                // the drawn line at that depth
  Vec3 GetEndLinePos() const;
  void EnableEffect(bool bEnable);  // ripples at the lure
  void PlaySuccessTX();
  void HideSuccessTX();

  // --- For its states
  void Straighten();           // one segment
  void UpdateCurveCalc();      // as the chain lies
  void UpdateBroken();         // the same without the last part
  Vec3 OnTheWay(int k) const;  // where point k lies on a straight line
  void Loosen(int k, bool loose);
  std::array<Ref<Node>, kPoints> tmLinePoint;
  Ref<Node> tmStartPoint, tmEndPoint;
  std::vector<Vec3> posLine;  // pairs of points; the first iDrawLineNum are drawn
  int iDrawLineNum = 2;
  Ref<Node> m_facula;  // a patch of light on the water; scenes may have one

 protected:
  void MakeFSM() override;
  void LateTick() override;
  void OnImageRendered() override;

 private:
  void MakePoint(int k);
  void Float();
  void Smooth();
  void Renew();
  void Tie(int k) const;
  void UpdateEffect();
  void UpdateIntersectPt();
  Routine ShowSuccess();

  Ptr<Material> matFishLine;
  Vec3 vIntersectPt{0};
  bool bRenderLine = false, bRenderGuideLine = false, bEnableEffect = false;
  std::vector<SuccessTXArr> m_SuccessTXArr;
  Ref<Particles> M_caidai;
  Ref<Node> m_flicker, m_flicker2;
  FIELDS(GameLineCtrl, m_facula, m_SuccessTXArr, M_caidai, m_flicker, m_flicker2)
};

}  // namespace game
