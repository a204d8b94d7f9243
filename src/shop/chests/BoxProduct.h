// A cell of the store: one of its six offers of chests, with its price, what an event or a coupon takes off it, and the
// chest that an advert gives. From View/VTiny/store/BoxProduct.
#pragma once

#include "engine/object.h"
#include "shop/StoreRecords.h"
#include "shop/chests/ChestOffer.h"

namespace game {

class ChestModel;
class ClickDad;
class DiscountBadge;
class PriceTag;

class BoxProduct : public Component {
 public:
  // By its place in the store. The adverts are the store's own.
  void Init(int index, const Ptr<AdvertInfos>& limitAdvertInfo);
  void ShowUI();
  void AdvertBox();

  // Percentages of the full price that a coupon and the event leave to pay.
  int FindCoupon() const;
  int FindBoxActivity() const;

 protected:
  void Tick() override;

 private:
  void Open();
  void AdvertCtrl();

  ChestOffer offer;
  Ptr<AdvertInfos> LimitAdvertInfo;
  bool isShowTime = true;  // the time until the next advert runs
  bool isStatTime = true;  // that there is one is still to be reported

  Ref<ClickDad> btn_Box, btn_Advert;
  Ref<ChestModel> chest;
  Ref<PriceTag> price;
  Ref<DiscountBadge> go_ActivityDiscount;
  Ref<Label> lbl_BoxName, lbl_Count, lbl_OriginalPrice, lbl_Time, lbl_Advert;
  Ref<Node> go_BoxOff;
  FIELDS(BoxProduct, btn_Box, btn_Advert, chest, price, go_ActivityDiscount, lbl_BoxName, lbl_Count, lbl_OriginalPrice,
         lbl_Time, lbl_Advert, go_BoxOff)
};

}  // namespace game
