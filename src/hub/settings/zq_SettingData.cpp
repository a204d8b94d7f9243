/*
 * Holds the player's settings and name card, fills them from a server answer and tells subscribers
 * about name, picture and id. The barrage flag is set in two ways: m_bBullet also stores the
 * choice on the device, while SetBullet changes the flag in memory alone.
 */
#include "hub/settings/zq_SettingData.h"

#include "engine/device.h"
#include "engine/text.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "hub/notices/BulletScreen.h"
#include "player/zq_UserInfo.h"
#include "ui/text/amounts.h"
#include "web/GoUtilS.h"

namespace game {

namespace {

constexpr const char* kBullet = "Bullet";
constexpr int kCatchesWithoutBarrage = 4;

}  // namespace

zq_SettingData::zq_SettingData() : _bBullet(Preferences::Int(kBullet) == 1) {}

// Pads to three digits: 42 becomes "042", 112 stays "112".
std::string zq_SettingData::AvatarOf(int head) { return Text::Format("{0:000}", {head}); }

void zq_SettingData::InitSettingData(const SettingInfo& info) {
  // Picture and name go through their setters so that subscribers hear of a change; the plain
  // fields below change without notice.
  m_strAvatar(AvatarOf(info.Head));
  m_strName(info.Name);
  m_bBgMusic = info.Music != 0;
  m_bEffect = info.SoundEffect != 0;
  m_bVIB = info.Vibration != 0;
  m_bCameraShoot = info.CameraShoot != 0;
  m_iLCID = info.LCID;
  m_iNameTimes = info.NameTimes;
}

void zq_SettingData::m_strName(const std::string& name) {
  if (name == _strName) return;
  _strName = name;
  OnNameChange(name);
}

void zq_SettingData::m_strAvatar(const std::string& avatar) {
  if (avatar == _strAvatar) return;
  _strAvatar = avatar;
  OnAvatarChange(avatar);
}

int zq_SettingData::IPlayerID() {
  // Asks again at each call until a positive id comes; the setter drops others, and _iID stays -1.
  if (_iID <= 0) IPlayerID(GoUtilS::UID());
  return _iID;
}

void zq_SettingData::IPlayerID(int id) {
  if (id <= 0) return;
  _iID = id;
  // Unlike name and picture, an id equal to the old one is announced again.
  EvtOnPlayerIdChange(id);
}

// Formats the field as it is, without the lookup that IPlayerID() makes.
std::string zq_SettingData::PlayerIDStr() const { return ZqUtil::BeautifyID(std::to_string(_iID)); }

void zq_SettingData::m_bBullet(bool show) {
  Preferences::Set(kBullet, show ? 1 : 0);
  ShowBullet(show);
}

void zq_SettingData::SetBullet(bool show) {
  const Ptr<SaveData_User>& player = zq_UserInfo::UserData();
  // Wins over the wish to show: at 3 catches `show` is overruled, at 4 it counts, unless a hero
  // fight is on.
  const bool isCalm = zq_ActHeroFishing::isActHero || !player || player->m_nCatchCnt < kCatchesWithoutBarrage;
  if (const Ptr<zq_SettingData>& settings = zq_UserInfo::SetData) settings->ShowBullet(show && !isCalm);
}

void zq_SettingData::ShowBullet(bool show) {
  _bBullet = show;
  if (!show && BulletScreen::Instance) BulletScreen::Instance->ForceToDestroy();
}

}  // namespace game
