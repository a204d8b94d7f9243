// Which offers may pop up for this player.
#include "boot/BetaModes.h"
#include "core/ToolTime.h"
#include "engine/text.h"
#include "platform/SinglPay.h"
#include "player/zq_UserInfo.h"

namespace game {

// One pack a band of levels.
bool zq_UserInfo::CheckFailChest() const {
  const SaveData_User& profile = *_FishingUserInfo;
  const int level = profile.m_nLevel();
  // Levels up to 15 use the first flag, 16 to 30 the second and 31 upwards the third; buying one
  // pack doesn't close the other bands.
  if (level < 16) return !profile.m_bGiftBuy_GameFail_1;
  return level < 31 ? !profile.m_bGiftBuy_GameFail_16 : !profile.m_bGiftBuy_GameFail_31;
}

bool zq_UserInfo::NonePayUser(bool bAutomatic) {
  SaveData_User& profile = *_FishingUserInfo;
  const int level = profile.m_nLevel();
  if (BetaModes::SDKMode == zq_eSDKMode::C_IOS || !bAutomatic || !bCanShowSessionGift) return false;
  if (profile.m_GiftBuy_ExperienceGift || level < 1 || level > 15) return false;
  // A yes also stamps the first showing; later calls keep that time.
  if (profile.m_strExperiencePoppingDate.empty()) {
    profile.m_strExperiencePoppingDate = ToolTime::SerTimeNewest.Text("yyyy-MM-dd HH:mm:ss");
  }
  return true;
}

bool zq_UserInfo::TengLongGiftShowCtrl(bool bAutomatic) const {
  const SaveData_User& profile = *_FishingUserInfo;
  if (!bAutomatic || profile.m_nLevel() >= 16 || profile.m_bTengLongGift) return false;
  // Before the experience gift is bought, this one shows only while bCanShowSessionGift is off,
  // and NonePayUser needs it on, so the two never pop up together.
  return profile.m_GiftBuy_ExperienceGift ? profile.m_CanOpenTenglGift : !bCanShowSessionGift;
}

int zq_UserInfo::GetIndex() const {
  // A negative index becomes a huge unsigned one and fails the range check, giving 0. With "102",
  // index 2 gives 2.
  const auto at = static_cast<std::size_t>(m_iGiftShowIndex);
  return at < m_strGiftShowIndex.size() ? Text::Int(m_strGiftShowIndex.substr(at, 1)) : 0;
}

const CarrierSwitches& zq_UserInfo::Carrier() {
  // Returned by reference, so it must outlive the call. It serves mm and any other type without
  // switches of its own.
  static const CarrierSwitches none;
  switch (SinglPay::SanWangType) {
    case PayType_SanWang::cm:
      return CM;
    case PayType_SanWang::union_:
      return Union;
    case PayType_SanWang::telcom:
      return Telecom;
    default:
      return none;
  }
}

bool zq_UserInfo::SwitchSmsAndOnline() {
  return SinglPay::SanWangType != PayType_SanWang::mm && !Carrier().m_bSwitchSmsAndOnline;
}

}  // namespace game
