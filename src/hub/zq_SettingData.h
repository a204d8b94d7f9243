// The player's settings and name card.
#pragma once

#include "player/save/ProfileSave.h"

namespace game {

struct zq_SettingData {
  std::string m_strName, m_strAvatar = "0";  // pictures above 99 are the player's own
  int m_iNameTimes = 0;
  int m_iLCID = 0;  // region of the regional ranking
  bool m_bBgMusic = true, m_bEffect = true, m_bVIB = true, m_bCameraShoot = true;

  void InitSettingData(const SettingInfo& info) {
    m_strName = info.Name;
    m_strAvatar = std::to_string(info.Head);
    m_iNameTimes = info.NameTimes;
    m_iLCID = info.LCID;
    m_bBgMusic = info.Music != 0;
    m_bEffect = info.SoundEffect != 0;
    m_bVIB = info.Vibration != 0;
    m_bCameraShoot = info.CameraShoot != 0;
  }
  // Whether barrage lines show.
  static void SetBullet(bool show);
};

}  // namespace game
