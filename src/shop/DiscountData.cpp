/*
 * Binds the chest and shop events to one record type, which looks up its discounts by the event's
 * kind and status and counts as seen up to its end.
 */
#include "shop/DiscountData.h"

#include "events/framework/ActivityDataManager.h"
#include "events/framework/Commondata_Act.h"

namespace game {

namespace {

const EventRecords<DiscountActBase> records{CallBoardCSProtocal::BoxActivity, CallBoardCSProtocal::ShopActivity};

}  // namespace

std::vector<int> DiscountActBase::Discounts() const {
  return ActivityDataManager::GetActivityDiscount(static_cast<CallBoardCSProtocal>(data->returnenum), data->status);
}

DateTime DiscountActBase::SeenUpTo() const { return data->overtime; }

}  // namespace game
