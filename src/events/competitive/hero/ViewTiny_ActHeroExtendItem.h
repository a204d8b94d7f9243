// Takes the rewards of the level below the highest one without a round, for a token.
#pragma once

#include <vector>

#include "ui/window/IView.h"

namespace game {

class ClickDad;
struct zq_ActHeroData;

class ViewTiny_ActHeroExtendItem : public IView_Tiny {
 public:
  void Open(const std::vector<Ptr<zq_ActHeroData>>& rows);  // today's hero, by level

 protected:
  void OnCreated() override;

 private:
  void Renew();  // how often he still can
  void BuyExtItem();

  Ref<ClickDad> YesBtn;
  Ref<Label> m_lblTokens, m_lblHero, m_lblExp, m_lblGold, m_lblTimes;
  FIELDS(ViewTiny_ActHeroExtendItem, YesBtn, m_lblTokens, m_lblHero, m_lblExp, m_lblGold, m_lblTimes)
  OPERATIONS(ViewTiny_ActHeroExtendItem, Renew)
};

}  // namespace game
