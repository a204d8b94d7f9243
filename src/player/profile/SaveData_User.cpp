/*
 * Holds the profile's setters, its starting values and its local save. The setters of level,
 * experience, currencies and energy store and announce a value only if it differs from the old
 * one; others move the energy timer or refresh offers and marks. Saving and loading share one
 * table of keys, so both sides stay in step. After loading, a few values are completed by hand,
 * which relies on the level and the experience percentage having been read already.
 */
#include "player/profile/SaveData_User.h"

#include "boot/PreStart.h"
#include "core/ToolTime.h"
#include "data/zq_GameData.h"
#include "events/framework/ActivityDataManager.h"
#include "events/season/recharge/RechargeData.h"
#include "net/session/Netres.h"
#include "player/save/SavedForm.h"
#include "player/zq_UserInfo.h"
#include "ui/marks/MarkSMgr.h"

namespace game {

namespace {

// Stores and tells; says whether the value was another one.
template <class... Rest>
void Change(int& stored, int value, const ActionGeneric<int, Rest...>& event, Rest... rest) {
  // Stored before the event is raised, so a listener that reads the profile already finds the new
  // value.
  stored = value;
  event(value, rest...);
}

// Used when a date is stored: the empty text is replaced for good by the day of the call.
std::string OrToday(std::string date) {
  return date.empty() ? ToolTime::SerTimeNewest.Text("yyyy/MM/dd") : std::move(date);
}

// Used when a date is read: the stored text itself stays empty.
std::string OrDefault(const std::string& date) { return date.empty() ? ToolTime::DefaultDateStr : date; }

// Built at the first call and shared by all later ones. Each pair ties a key of the save to a
// member; a key that is renamed here no longer matches the saves written before.
const SavedForm& Form() {
  static const SavedForm form(
      ClassOf<SaveData_User>(),
      "t1=m_nLevel t2=m_iExp t3=m_nCash t4=m_nGold t5=m_nEnergy t6=m_nBagSlot t9=m_iBoxKey_King t10=m_dateLastTime "
      "t12=m_iSignKeeypDay tsign=m_TodaySign t13=m_strLastSignDate t14=m_bFirstChestBuy t15=m_bGiftBuy_GameFail_1 "
      "t16=m_bGiftBuy_GameFail_16 >t17=m_bFirstStagePresent t20=m_GiftBuy_tyrantGift_6 t21=m_GiftBuy_JewelGift "
      "t22=m_bFirstShowGuideInGame t23=m_fPointCount1 t24=m_fPointCount2 t25=m_GiftBuy_FristGift "
      "t26=m_GiftComponAtion t27=m_bCanRewardComponAtion t28=m_iActivityVersion t29=m_bGiftCheap "
      "t30=m_bGiftUnionMonth t31=m_bGiftBuy_GameFail_31 t32=m_iUpGradeCount t33=m_strUpGradeId t34=m_strBuyId "
      "t35=m_bChestGuide t36=m_strOpenChestId t37=m_strComeAquaTime t38=_GetFirstPayState t39=m_bTengLongGift "
      ">t50={} t57=m_listHandBook t58=m_listAchvDone >t59=m_listFirstEnter >t60=m_listEventComplete "
      "t62=m_listCollectReward t63=m_fExpPercent t64=m_bNewPlayerTag t65=m_strLastPlayAdDate t66=m_iPlayedAdAmount "
      "t67=m_iEvaluateState t68=m_strLastGuideEvaluateDate EnAdCnt=m_iPlayedEnergyAdAmount "
      "t70=m_strChallengeResetDate t71=m_listChallengeCtrl t73=m_iKingChestNum t74=m_GiftBuy_ExperienceGift "
      "t75=m_iSpecialRepairsTime t77=m_strExperiencePoppingDate t78=m_CanOpenTenglGift t79=m_bTengLongTwoGift "
      "t80=m_listCouponData t81=RewardFirstGift t82=m_nCastingCnt t83=m_nCatchCnt t84=m_nCatchCntSTwo "
      "t85=m_bdailyVitRewardMor t86=m_bdailyVitRewardEve t87=m_dateDailyVitRewardTime t93=m_dateDailyLoginBgTime "
      "t94=m_nextDailyLoginBg t95=m_endDateDailyLoginBgTime");
  return form;
}

}  // namespace

void SaveData_User::m_nLevel(int value) {
  if (value != _Level) Change(_Level, value, OnLevelChange);
}

void SaveData_User::m_iExp(int value) {
  if (value != _Exp) Change(_Exp, value, OnExpChange);
}

// The animation flag is read at the moment of the change, so a caller who wants another setting
// must set it before the amount.
void SaveData_User::m_nCash(int value) {
  if (value != _Cash) Change(_Cash, value, OnJewelChange, m_bPlayJewelAnim);
}

void SaveData_User::m_nGold(int value) {
  if (value != _Gold) Change(_Gold, value, OnGoldChange, m_bPlayGoldAnim);
}

// Listeners are told not to play the gain, as there is no flag for this currency.
void SaveData_User::FishCoin(int value) {
  if (value != _FishCoin) Change(_FishCoin, value, OnFishCoinChange, false);
}

void SaveData_User::m_nEnergy(int value) {
  // The value is limited before it is handed on, so with 5 stored, -3 leaves 0 in the field and
  // listeners hear 0 too.
  if (value != _Energy) Change(_Energy, std::max(value, 0), OnEnergyChange);
}

// An empty text keeps the old time but still works out the timer anew; a text equal to the stored
// one returns before that.
void SaveData_User::m_strEnergyTime(std::string value) {
  if (value == _EnergyTime) return;
  if (!value.empty()) _EnergyTime = std::move(value);
  const Ptr<MainTain>& limits = zq_UserInfo::m_MainTen;
  // With 5 minutes a point, a time of 10:00:00 sets the timer to 10:05:01. Without the limits only
  // the second is added, so they should be loaded first.
  PreStart::time_EnergyRefreshTime =
      ToolTime::StringToDate(_EnergyTime).AddMinutes(limits ? limits->ReplyEnergyTime : 0).AddSeconds(1);
}

void SaveData_User::RechargeNum(int value) {
  // The new number is in place before either call below. The first of them runs even when nothing
  // has changed. A new profile starts at 0, so loading a save with 3 counts as a change as well.
  const bool hasPaid = std::exchange(_RechargeNum, value) != value;
  ActivityDataManager::RefreshFirstPay();
  if (hasPaid) RechargeData::AfterPurchase();
}

void SaveData_User::m_iBoxKey_King(int value) {
  // The exchange stands first so that the number is stored even when there are no marks to
  // refresh.
  if (std::exchange(_iBoxKey_King, value) == value || !MarkSMgr::Instance) return;
  MarkSMgr::Instance->RefreshMarkKeyInner();
  MarkSMgr::Instance->RefreshMarkChestKey();
}

void SaveData_User::m_dateLastTime(std::string value) { _dateLastTime = OrToday(std::move(value)); }
void SaveData_User::m_dateChristmasLastTime(std::string value) { _dateChristmasLastTime = OrToday(std::move(value)); }
void SaveData_User::m_dateDailyVitRewardTime(std::string value) { _dateDailyVitRewardTime = OrToday(std::move(value)); }
void SaveData_User::m_dateDailyLoginBgTime(std::string value) { _dateDailyLoginBgTime = OrToday(std::move(value)); }
void SaveData_User::m_endDateDailyLoginBgTime(std::string value) {
  _endDateDailyLoginBgTime = OrToday(std::move(value));
}

std::string SaveData_User::m_strLastSignDate() const { return OrDefault(_strLastSignDate); }
std::string SaveData_User::m_strChallengeResetDate() const { return OrDefault(_strChallengeResetDate); }
std::string SaveData_User::m_strLastGuideEvaluateDate() const { return OrDefault(_strLastGuideEvaluateDate); }
// Stricter than the three above: a text that cannot be parsed as a date also reads as the default,
// not just an empty one.
std::string SaveData_User::m_strLastPlayAdDate() const {
  return DateTime::Parse(_strLastPlayAdDate) ? _strLastPlayAdDate : ToolTime::DefaultDateStr;
}

void SaveData_User::SetDefaultData() {
  // Goes through the setters, so listeners hear of the starting experience and energy.
  m_iExp(1);
  m_nEnergy(zq_UserInfo::DefaultEnergy);
  m_nBagSlot = 15;
  m_iKingChestNum = 121;
}

void SaveData_User::DataToJsonNew(JSONObject json) const { Form().Write(this, json); }

void SaveData_User::DataSetFromJson(JSONObject json) {
  Form().Read(this, json);
  // The table has no t55; only the length of its list is used. Three entries add three new Equip
  // to whatever the bag already holds.
  for (std::size_t i = json["t55"].list().size(); i > 0; --i) m_listProp.push_back(Ptr<Equip>::New());
  // A save that leaves this at 0 gets the same number as a new profile.
  if (m_iKingChestNum == 0) m_iKingChestNum = 121;
  // The saved experience only counts as far as its level.
  if (_Level > 0) m_iExp(zq_GameData::GetExpBasePercent(_Level, m_fExpPercent));
}

}  // namespace game
