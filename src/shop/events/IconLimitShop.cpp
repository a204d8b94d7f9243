/*
 * Shows a mark on the store's icon when the hot products have changed since the last visit, and
 * opens the store on a click. The time of that visit is saved in the preferences, and Tick
 * compares it with the server's time.
 */
#include "shop/events/IconLimitShop.h"

#include "core/ToolTime.h"
#include "engine/device.h"
#include "shop/ViewTiny_RandomStore.h"
#include "shop/store.h"
#include "ui/button/ClickDad.h"
#include "web/GoUtilS.h"

namespace game {

REGISTER(IconLimitShop, Component)

namespace {

constexpr const char* kLastVisit = "LimitShop";
constexpr int kNight = 1, kNoon = 13;

}  // namespace

bool IconLimitShop::HasNews(DateTime lastVisit, DateTime now) {
  const int days = (now.date() - lastVisit.date()).days();
  if (days > 1) return true;
  // After a visit yesterday at 20:00 there is no news at 0:30, but there is from 1:00 on.
  if (days == 1) return now.hour() >= kNight;
  const int before = lastVisit.hour(), hour = now.hour();
  // On the same day a change must lie between the two hours: 12 to 13 is news, 13 to 18 is not.
  return (before < kNight && hour >= kNight) || (before < kNoon && hour >= kNoon);
}

void IconLimitShop::OnCreated() {
  m_btn->onClick = {this, &IconLimitShop::RefreshTime};
  m_TipObj->active(false);
}

void IconLimitShop::Tick() {
  // Once shown, the mark stays until the store is opened, which spares reading the preference on
  // every tick.
  if (m_TipObj->active()) return;
  const auto lastVisit = DateTime::Parse(Preferences::Text(kLastVisit));
  // A saved text that gives no time counts as news.
  m_TipObj->active(!lastVisit || HasNews(*lastVisit, ToolTime::SerTimeNewest));
}

void IconLimitShop::RefreshTime() {
  ZqUtil::RewardEvtEnterName = "ShopIcon";
  GoUtilS::RewardEvt("RandomStore", "10-Show", "");
  ViewTiny_RandomStore::Instance()->Open();
  Preferences::Set(kLastVisit, ToolTime::SerTimeNewest.Text());
  m_TipObj->active(false);
}

}  // namespace game
