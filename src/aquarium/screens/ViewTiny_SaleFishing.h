// Asks before fish are sold: one, or all of a tank that the player doesn't keep.
#pragma once

#include <vector>

#include "ui/window/IView.h"

namespace game {

class ClickDad;
class FeedFish;

ENUM(AquaSaleKind, One, Tank, Grown)

// What is sold, as it was when the player said yes.
struct AquaSale {
  AquaSaleKind kind = AquaSaleKind::One;
  std::string tank;
  std::vector<Ptr<FeedFish>> fishes;

  // `sold` runs once the server has paid; the fish and the gold are then in order, whoever is still there.
  void Ask(ActionGeneric<int> sold) const;  // how many times their worth
};

class ViewTiny_SaleFishing : public IView_Tiny {
 public:
  // A ripe fish is sold at once, without a window.
  void Init(const Ptr<FeedFish>& mFeedFish);
  void InitMaxFish(const std::vector<Ptr<FeedFish>>& feedFishes, bool IsAll);
  void Show();
  void Out() override;
  ActionDefault m_actOut;

 protected:
  void OnCreated() override;
  void OnDestroyed() override;

 private:
  void SaleButtonClick();
  void ShowPrice();
  void ShowRipe(bool isRipe);
  Routine CloseUI(int multiple);

  AquaSale m_sale;
  Ref<Node> m_objOnlyOne;
  Ref<Label> priceLabel, m_lblSaleMax, m_lblFishName, Time, MaxGold, MultipleNum;
  Ref<Sprite> priceSprite, m_lblFishGradeSprite;
  std::vector<Ref<Sprite>> m_sStar;
  Ref<ClickDad> btnSale;
  FIELDS(ViewTiny_SaleFishing, m_objOnlyOne, priceLabel, m_lblSaleMax, m_lblFishName, Time, MaxGold, MultipleNum,
         priceSprite, m_lblFishGradeSprite, m_sStar, btnSale)
};

}  // namespace game
