#include "events/framework/ActivityDataManager.h"

#include "engine/json.h"
#include "engine/log.h"
#include "events/framework/Commondata_Act.h"
#include "shop/DiscountData.h"

namespace game {

namespace {

struct Detail {
  int ActId = 0;
  std::string Info;
  FIELDS(Detail, ActId, Info)
};
struct DisCounts {
  int Discount1 = 100, Discount2 = 100, Discount3 = 100, Discount4 = 100, Discount5 = 100, Discount6 = 100;
  FIELDS(DisCounts, Discount1, Discount2, Discount3, Discount4, Discount5, Discount6)
};

}  // namespace

std::vector<int> ActivityDataManager::GetActivityDiscount(int actType, int actid) {
  for (const auto& [number, text] : Dic_ActivityInfos) {
    const Ptr<Detail> detail = FromJson<Detail>(text.text);
    if (!detail || detail->ActId != actid) continue;
    const Ptr<DisCounts> found = FromJson<DisCounts>(detail->Info);
    const DisCounts& d = found ? *found : DisCounts();
    std::vector<int> discounts{d.Discount1, d.Discount2, d.Discount3, d.Discount4, d.Discount5, d.Discount6};
    if (actType == +CallBoardCSProtocal::ShopActivity) discounts.resize(3);
    return discounts;
  }
  return std::vector(6, 100);
}

void ActivityDataManager::GetActivityData() {
  boxDiacountData = nullptr;
  limitShopDiacountData = nullptr;
  for (const Ptr<ActivityItemData>& event : Commondata_Act::NewActivityData) {
    if (event->returnenum == +CallBoardCSProtocal::BoxActivity) {
      boxDiacountData = Ptr<BoxDiscountData>::New(*event);
    } else if (event->returnenum == +CallBoardCSProtocal::ShopActivity) {
      limitShopDiacountData = Ptr<LimitShopDiscountData>::New(*event);
    }
  }
  NOT_BUILT();  // the other events
}
void ActivityDataManager::RefreshJewel() { NOT_BUILT(); }
bool ActivityDataManager::WelfareAndRewardRodDot(MainUIType) { return NOT_BUILT(); }
void ActivityDataManager::SetShowIcon() { NOT_BUILT(); }
void ActivityDataManager::SetSeasonShowIcon() { NOT_BUILT(); }
void ActivityDataManager::RefreshFirstPay() { NOT_BUILT(); }

}  // namespace game
