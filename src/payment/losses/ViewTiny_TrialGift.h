// Lends a beginner who has lost a big fish a stronger rod and reel for a day, and leads him into the lesson on them.
#pragma once

#include "ui/window/IView.h"

namespace game {

class ClickDad;
struct zq_RewardsData;

class ViewTiny_TrialGift : public IView_Tiny {
 public:
  void In() override;
  void Out() override;
  void PanelAlphaCtrl(bool isShow);  // brings it back, whatever it is told

 protected:
  void OnCreated() override;
  void Tick() override;

 private:
  void Fill();
  void ReceiveRewards();

  Ptr<zq_RewardsData> m_giftInfo;
  Ref<ClickDad> m_ReceiveGift, m_CloseGift;
  Ref<Grid> m_grid;
  FIELDS(ViewTiny_TrialGift, m_ReceiveGift, m_CloseGift, m_grid)
};

}  // namespace game
