#include "shop/DiscountData.h"

#include <algorithm>

#include "engine/device.h"
#include "events/framework/ActivityDataManager.h"
#include "events/framework/Commondata_Act.h"

namespace game {

DiscountActBase::DiscountActBase(const ActivityItemData& entry, WelfareRewardUIType type, std::string_view name)
    : Name(name), UIType(type), StartTime(entry.starttime), EndTime(entry.overtime) {
  ActivityDataManager::isHaveActOpen = true;
  m_isNew = Preferences::Text(Name) != End();
}

std::string DiscountActBase::End() const { return EndTime.Text(); }

void DiscountActBase::Seen() {
  Preferences::Set(Name, End());
  m_isNew = false;
  act();
  RedDotCtr(m_isNew);
}

void DiscountActBase::Count(const std::vector<int>& discounts) {
  mainTenCount = static_cast<int>(discounts.size());
  ReceiveNum = mainTenCount - static_cast<int>(std::ranges::count(discounts, 100));
}

BoxDiscountData::BoxDiscountData(const ActivityItemData& entry)
    : DiscountActBase(entry, WelfareRewardUIType::GACHA, "BaoXiangYouHui"),
      GACHA(ActivityDataManager::GetActivityDiscount(entry.returnenum, entry.status)) {
  Count(GACHA);
}

LimitShopDiscountData::LimitShopDiscountData(const ActivityItemData& entry)
    : DiscountActBase(entry, WelfareRewardUIType::LiMITSHOP, "LimitShopDisCount"),
      LimitShop(ActivityDataManager::GetActivityDiscount(entry.returnenum, entry.status)) {
  Count(LimitShop);
}

}  // namespace game
