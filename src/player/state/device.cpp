// What is kept on this device for every account, the chat lines, and small answers of the device and the server.
#include "engine/device.h"
#include "hub/house/UI_HouseMenu.h"
#include "net/session/Netres.h"
#include "player/zq_UserInfo.h"
#include "social/records.h"
#include "ui/window/UISceneManager.h"

namespace game {

namespace {

constexpr const char* FirstDouble = "FirstDoubleType";

// Sets and saves in one step. Those who set several values call Preferences::Set for them and save
// once at the end.
template <class T>
void Keep(std::string_view key, T value) {
  Preferences::Set(key, value);
  Preferences::Save();
}

// The caller must have checked m_MainTen, which is read here. At the limit the oldest line makes
// room: with a limit of 3, a fourth line drops the first. One line goes at most per call, and a
// limit of 0 still keeps the newest.
template <class T>
void AddLine(std::vector<T>& lines, const T& line) {
  // A negative limit has to become 0 before the cast, or it would turn into a huge unsigned number
  // and the list would grow without end.
  const std::size_t limit = static_cast<std::size_t>(std::max(zq_UserInfo::m_MainTen->ChatLineLtd, 0));
  if (!lines.empty() && lines.size() >= limit) lines.erase(lines.begin());
  lines.push_back(line);
}

std::string GiftKey(int slot) { return "GiftBtnState" + std::to_string(slot); }

}  // namespace

// The order is fixed: _LoadDoublePay uses the number of a zq_AllJewelSign as the index here.
// FirstDouble, the last one, is treated by the functions below like the other keys.
const std::array<const char*, 17> zq_UserInfo::PayLocalSigns = {
    "FirstPay",     "jewel_6_sms",   "jewel_15_sms",  "jewel_29_sms",  "jewel_6_ol",  "jewel_29_ol",
    "jewel_60_ol",  "jewel_128_ol",  "jewel_328_ol",  "jewel_558_ol",  "jewel_6_ios", "jewel_30_ios",
    "jewel_60_ios", "jewel_128_ios", "jewel_328_ios", "jewel_648_ios", FirstDouble};

bool zq_UserInfo::BoolAorBDragAnger() { return Preferences::Int("SetDragAnger") == 0; }

void zq_UserInfo::LoadVideoAdCount() { VideoAdCount = Preferences::Int("VideoAdCount"); }
void zq_UserInfo::LoadDateFreeFishing() { DayFreeFishing = Preferences::Int("DayFreeFishing"); }
void zq_UserInfo::LoadDateFreeCopperChest() { DayFreeCopperChest = Preferences::Int("DayFreeCopperChest"); }
void zq_UserInfo::LoadUnionGift() {
  UnionMonthGiftState = Preferences::Int("UnionMonthGiftState", -1);
  UnionMonthGiftCount = Preferences::Int("UnionMonthGiftCount");
}
void zq_UserInfo::SaveVideoAdCount(int value) { Keep("VideoAdCount", VideoAdCount = value); }
void zq_UserInfo::SaveDateFreeFishing(int value) { Keep("DayFreeFishing", DayFreeFishing = value); }
void zq_UserInfo::SaveDateFreeCopperChest(int value) { Keep("DayFreeCopperChest", DayFreeCopperChest = value); }
void zq_UserInfo::SaveUnionGift(int state, int month) {
  // Only set here; the save inside the Keep that follows writes both values.
  Preferences::Set("UnionMonthGiftState", UnionMonthGiftState = state);
  Keep("UnionMonthGiftCount", UnionMonthGiftCount = month);
}

int zq_UserInfo::Tag() const { return Preferences::Int("Tag"); }
void zq_UserInfo::Tag(int value) { Keep("Tag", value); }
int zq_UserInfo::AccountLogin() const { return Preferences::Int("AccountLogin"); }
void zq_UserInfo::AccountLogin(int value) { Keep("AccountLogin", value); }
int zq_UserInfo::LoginCount() const { return Preferences::Int("LoginCount"); }
// Writes only while m_isAdded is still false and sets it at once, so further calls don't count the
// same login again.
void zq_UserInfo::LoginCount(int value) {
  if (!std::exchange(m_isAdded, true)) Keep("LoginCount", value);
}

float zq_UserInfo::RechargeAmount() const { return Preferences::Float("RechargeAmount"); }
// Despite its form this adds: 10 and then 5 leave 15. A value of 0 clears the sum, which
// ClearFullGiftData uses.
void zq_UserInfo::RechargeAmount(float value) { Keep("RechargeAmount", value == 0 ? 0 : RechargeAmount() + value); }

std::array<int, zq_UserInfo::GIFT_COUNT> zq_UserInfo::GiftBtnState() const {
  std::array<int, GIFT_COUNT> states{};
  for (int slot = 0; slot < GIFT_COUNT; ++slot)
    states[static_cast<std::size_t>(slot)] = Preferences::Int(GiftKey(slot));
  return states;
}
void zq_UserInfo::GiftBtnState(const std::array<int, GIFT_COUNT>& states) {
  for (int slot = 0; slot < GIFT_COUNT; ++slot) Preferences::Set(GiftKey(slot), states[static_cast<std::size_t>(slot)]);
  Preferences::Save();
}
void zq_UserInfo::ClearFullGiftData() {
  RechargeAmount(0);
  // The empty braces make an array of zeros, so every slot is set back.
  GiftBtnState({});
}

// Only missing keys get their 1, so it can run before each check without giving back a bonus that
// is used up. RevertPaySign is the one that resets them all.
void zq_UserInfo::InitLocalPaySign() {
  for (const char* key : PayLocalSigns) {
    if (!Preferences::Has(key)) Preferences::Set(key, 1);
  }
  Preferences::Save();
}

void zq_UserInfo::RevertPaySign() {
  for (const char* key : PayLocalSigns) Preferences::Set(key, 1);
  Preferences::Save();
}

// With IsJustCheck it changes no state that is already there. Otherwise the call moves the state
// on, and what it returns depends on the sign.
bool zq_UserInfo::_LoadDoublePay(zq_AllJewelSign Sign, bool IsJustCheck, bool SignCanCollect) {
  InitLocalPaySign();
  if (Sign == zq_AllJewelSign::Null) return false;
  const char* const key = PayLocalSigns.at(static_cast<std::size_t>(+Sign));
  const int state = Preferences::Int(key);
  if (Sign != zq_AllJewelSign::PaySign) {  // 1: the bonus can still be had
    // A check tells whether the bonus is left. A call that isn't a check goes on only with state
    // 1, and returns false even when it has just used the bonus up.
    if (state != 1 || IsJustCheck) return state == 1;
    // Remembers which bonus was used first, as its number plus 1: sign 3 is kept as 4. The added 1
    // keeps sign 1 apart from the 1 that means none yet. The Keep below saves it too.
    if (Preferences::Int(FirstDouble) == 1) Preferences::Set(FirstDouble, +Sign + 1);
    Keep(key, 2);
    return false;
  }
  // The first purchase: 1 waits for it, 2 has a reward to collect, 3 is over.
  if (state == 1) {
    // Without SignCanCollect the state stays at 1. With it the reward becomes ready, and this same
    // call already answers true.
    if (IsJustCheck || !SignCanCollect) return false;
    Keep(key, 2);
    return true;
  }
  if (state != 2) return false;
  // While the reward waits, a check or a call with SignCanCollect only confirms it. A call with
  // neither ends it for good with 3.
  if (IsJustCheck || SignCanCollect) return true;
  Keep(key, 3);
  return false;
}

// The line is kept even when the house menu is closed; only the preview in the menu needs it open.
void zq_UserInfo::AddWorldListData(const Ptr<zq_ChatPushData>& data) {
  if (!m_MainTen || !data) return;
  AddLine(ListChatData, data);
  if (UI_HouseMenu::Instance && UI_HouseMenu::Instance->isOn()) {
    UI_HouseMenu::Instance->GiveChatDetails("_Chat_World", data->Name + ": " + data->Word);
  }
}

void zq_UserInfo::AddSystemListData(const std::string& data) {
  if (!m_MainTen) return;
  AddLine(ListChatSystemData, data);
  if (UISceneManager::IsInMain() && UI_HouseMenu::Instance && UI_HouseMenu::Instance->isOn()) {
    UI_HouseMenu::Instance->GiveChatDetails("_Chat_System", data);
  }
}

// The device is asked only at the first call, and the reference stays valid as long as the program
// runs.
const std::string& zq_UserInfo::REALIMEI() {
  static const std::string id = Device::id();
  return id;
}

int zq_UserInfo::GetUserRaceTime() {
  const int minutes = m_MainTen ? m_MainTen->RT : 0;
  // -1 stands for an hour, and 0 or settings that haven't come yet for 10 minutes. Other values
  // are taken as minutes as they are.
  return minutes == -1 ? 60 : minutes == 0 ? 10 : minutes;
}

bool zq_UserInfo::CheckNetwork() { return Device::network() != Network::None; }
bool zq_UserInfo::CheckWifiNetwork() { return Device::network() == Network::Local; }
bool zq_UserInfo::CheckDataNetwork() { return Device::network() == Network::Carrier; }

}  // namespace game
