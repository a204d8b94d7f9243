/*
 * Shows the player's currencies and turns taps on gold, jewels and energy into a visit to the
 * store. The three tap handlers meet in TopUp(), which may refuse, then reports the way in and
 * opens the charge window. Gold and jewels leave the changing of numbers to RoleValue, while fish
 * coins write theirs directly. Energy also refreshes a countdown in Tick(), from the profile and
 * the clock that PreStart keeps.
 */
#include "player/topbar/CurrencyValues.h"

#include "boot/PreStart.h"
#include "engine/text.h"
#include "engine/widgets.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "fishing/round/places/ViewTiny_NewGoFishing.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "net/session/Netres.h"
#include "player/zq_UserInfo.h"
#include "shop/BuySManager.h"
#include "shop/store.h"
#include "ui/button/ClickDad.h"
#include "ui/mask/View_Masks.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/labels.h"
#include "ui/window/UISceneManager.h"
#include "web/GoUtilS.h"

namespace game {

REGISTER(GoldValueS, RoleValue)
REGISTER(JewelValueS, RoleValue)
REGISTER(FishCoinValue, RoleValue)
REGISTER(ActivityCoinValue, FishCoinValue)
REGISTER(EneValue, RoleValue)

namespace {

// Leads to where more can be had. `entry` names the way for the reports.
void TopUp(const char* entry, BuyType type, std::string_view event = "") {
  if (BtnEventShield::IsOn()) return;  // the store would lie over what the player has just chosen
  if (zq_ActHeroFishing::isWorldBoss) return;
  // Set after both refusals, so a tap that leads nowhere does not change the name of the entry.
  ZqUtil::RewardEvtEnterName = entry;
  GoUtilS::RewardEvt("RandomStore", "10-Show", "");
  // The bar can be missing, hence the test. The guide of the fishing window is put away before the
  // store opens.
  const Ref<ViewInner_CommTops> bar = ViewInner_CommTops::Instance();
  if (bar && bar->IsGoFishing() && UISceneManager::IsInMain()) ViewTiny_NewGoFishing::ShowGuide(false);
  BuySManager::ShowChargeUI(type, event);
}

// Cuts the fraction off before padding: 5.9 gives "05" and 12.3 gives "12". Meant for numbers from
// zero up.
std::string TwoDigits(float number) {
  const int whole = static_cast<int>(number);
  return (whole < 10 ? "0" : "") + Text::Of(whole);
}

}  // namespace

void GoldValueS::OnBtnEvt(Ref<Node>) { TopUp("GoldAdd", BuyType::Gold); }
void JewelValueS::OnBtnEvt(Ref<Node>) { TopUp("JewelAdd", BuyType::Jewel); }
void EneValue::OnBtnEvt(Ref<Node>) { TopUp("Energy_Add", BuyType::Energy, "钓鱼游戏中-点击界面弹出"); }

// Replaces the delayed show of RoleValue, so neither the "+" label nor the counting runs.
// ActivityCoinValue inherits this.
void FishCoinValue::ChangeValue(int value, int, bool, bool) { m_lblContent->text(Text::Of(value)); }

// The base goes first, as it connects the button for topping up. The other two buttons open and
// close the tip.
void EneValue::OnCreated() {
  RoleValue::OnCreated();
  m_btnCountDown->onClick_Act += {this, [this] { ShowTip(true); }};
  btn_FullScreen->onClick = {this, [this] { ShowTip(false); }};
  if (LangS::eLan() != Language::Lan_English) return;
  m_lblTip->overflow(Overflow::Shrink);
  m_lblTip->size({160, 65});
  m_lblCountDownTime->node()->localPosition({55, 0, 0});
}

void EneValue::ShowTip(bool isShow) {
  m_bg->node()->active(isShow);
  btn_FullScreen->node()->active(isShow);
}

void EneValue::Tick() {
  const Ptr<SaveData_User>& player = zq_UserInfo::UserData();
  if (!m_lblCountDownTime->node()->activeSelf() || !player || !zq_UserInfo::m_MainTen) return;
  // Energy above the maximum counts as full too: with a maximum of 50, both 50 and 60 hide the
  // time and centre the tip.
  const bool isFull = player->m_nEnergy() >= zq_UserInfo::m_MainTen->EnergyMax;
  const Ref<PreStart>& timer = PreStart::Instance;
  m_lblTip->node()->localPosition({isFull ? 0 : -30, 0, 0});
  ZqUtil::SetText(m_lblTip, isFull ? "FullOfEnergy" : "ReplayEnergy");
  m_lblCountDownTime->text(isFull ? "" : TwoDigits(timer->TimeMinute) + ":" + TwoDigits(timer->TimeSecond));
}

}  // namespace game
