// Asks before chests are bought: what can be in them, what they cost, and with which coupon.
#pragma once

#include <optional>

#include "core/timers/CountDownTimer.h"
#include "engine/resources.h"
#include "engine/tween.h"
#include "shop/chests/ChestOffer.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

class ChestModel;
class ClickDad;
struct DiscountCoupons;

class ViewTiny_BuyBox_MakeSure : public IView_Tiny {
 public:
  static Ref<ViewTiny_BuyBox_MakeSure> Instance() { return SingleView<ViewTiny_BuyBox_MakeSure>::Instance(); }
  ActionDefault act;  // runs when it closes
  // By the offer's place in the store: ten and one of each kind.
  void Show(int BoxIndex);
  void In() override;
  void Out() override;
  void SetChooseCoupon(const Ptr<DiscountCoupons>& coupon);  // none: without a coupon

 protected:
  void OnCreated() override;
  void LateTick() override;

 private:
  void Renew();  // what it costs now
  void SetCoupons();
  void CloneCouponObj(const Ptr<DiscountCoupons>& coupon);
  void ChooseUseActOrCoupon();
  void RefreshNeedNum(int percent);
  void SetCouponUse();
  void SetObjActive();
  void SetBtnOnclick();
  void BuyBox();
  void TutOnClickTen();

  ChestOffer offer;
  Ptr<DiscountCoupons> _chooseCoupon;  // goes with the purchase
  std::optional<int> m_ownChoice;      // of the player, by its number; until then the best one is taken
  int GaChaDiscount = 100;             // of the event
  bool _isFree = false, _isOpenChooseCoupon = false;
  Sequence se;  // the chest drops in
  CountDownTimer timer{4, false, false};

  Ref<ClickDad> btn_Buy, btn_Close, m_btnChoose;
  Ref<Label> lbl_Name, lbl_Price, lbl_PriceFree, lbl_BoxCount, lbl_CardCount, m_lblChooseCoupon;
  std::vector<Ref<Label>> list_RateLabel;
  Ref<ChestModel> spr_Box;
  Ref<Sprite> spr_Currency;
  Ref<Panel> m_panelCoupon, m_scrollViewCoupon;
  Ref<Grid> m_gridCoupons;
  Ptr<Template> m_lblCouponObj;
  Ref<Widget> m_TwScaleChooseCoupon;
  Ref<Picture> _effectFlowTexture;
  Ref<Node> effect;
  FIELDS(ViewTiny_BuyBox_MakeSure, btn_Buy, btn_Close, m_btnChoose, lbl_Name, lbl_Price, lbl_PriceFree, lbl_BoxCount,
         lbl_CardCount, m_lblChooseCoupon, list_RateLabel, spr_Box, spr_Currency, m_panelCoupon, m_scrollViewCoupon,
         m_gridCoupons, m_lblCouponObj, m_TwScaleChooseCoupon, _effectFlowTexture, effect)
  OPERATIONS(ViewTiny_BuyBox_MakeSure, Renew)
};

// A coupon in the list that opens there.
class ChooseCoupon : public Component {
 public:
  void SetCoupon(const Ptr<DiscountCoupons>& coupon);  // none: the row for those who want none
  Ref<ClickDad> m_btnChoose;

 private:
  Ref<Label> m_lblCouponInfo, m_lblTime;
  FIELDS(ChooseCoupon, m_btnChoose, m_lblCouponInfo, m_lblTime)
};

}  // namespace game
