// One psionic fish: its stars, what it gives, and whether it is in the tank.
#pragma once

#include "aquarium/screens/IAquaUI.h"
#include "engine/tween.h"

namespace game {

// Declares the screen for one psionic fish, with its star progress and the buttons to raise a star
// or move the fish. The fish is chosen through a static setter, so a caller can pick it before the
// screen is shown. Refill runs Init again to draw from that shared pointer. The handlers for both
// server replies are static as well, so they need no screen instance.
class AquaPsFishAniManager;
struct PsionicFishInfo;
struct ResPFishCData;

class AquaPsFishInfoUI : public IAquaUI {
 public:
  static constexpr AquaUIInterface Kind = AquaUIInterface::PsionicFishInfoUI;
  AquaUIInterface AquaUiType() const override { return Kind; }
  bool IsNextUIClose() const override { return false; }
  void Show() override;
  void Exit() override;
  void Refill() override { Init(); }

  // Hands out a reference to the shared pointer itself, which is null until a fish is chosen. A
  // held reference sees later changes.
  static const Ptr<PsionicFishInfo>& PsFishInfo() { return s_fish; }
  static void PsFishInfo(const Ptr<PsionicFishInfo>& fish);  // before it is shown, or while it is
  void Refresh();

 protected:
  void OnCreated() override;
  void OnDestroyed() override;

 private:
  void Init();
  void SetUpStarBtn();
  static void OnStarUp(const ResPFishCData& reply);
  void PutInOrOut();
  static void OnMoved(const std::string& tank, const ResPFishCData& reply);
  void PlayEXPAni(bool isNewStar);
  void ShowExp(float share);
  static void PsFishModel();  // back to what it did before

  static inline Ptr<PsionicFishInfo> s_fish;
  Ref<Label> m_LblName, m_LblEffect, m_LblCurNum, m_LblNextNum, m_CurStarNum, m_NextStarNum, m_LblExpPro,
      m_LblNeedDebris, m_LblStarUpDesc, m_UserLvTip;
  std::vector<Ref<Sprite>> m_SprStar;
  Ref<Sprite> m_AssistIcon;
  Ref<Node> m_Next, m_Max, m_LblComsume;
  Ref<Slider> m_SprExpPro;
  Ref<ClickDad> m_StarUp, m_PutInOrOut;
  FIELDS(AquaPsFishInfoUI, m_LblName, m_LblEffect, m_LblCurNum, m_LblNextNum, m_CurStarNum, m_NextStarNum, m_LblExpPro,
         m_LblNeedDebris, m_LblStarUpDesc, m_UserLvTip, m_SprStar, m_AssistIcon, m_Next, m_Max, m_LblComsume,
         m_SprExpPro, m_StarUp, m_PutInOrOut)
};

}  // namespace game
