// The player's settings and name card, as the server keeps them. They change with its answers.
#pragma once

#include "core/Callbacks.h"
#include "player/save/ProfileSave.h"

namespace game {

struct zq_SettingData {
  zq_SettingData();

  bool m_bBgMusic = true, m_bEffect = true, m_bVIB = true, m_bCameraShoot = true;
  bool m_bAccel = false;  // the line is cast by tilting the device
  int m_iNameTimes = 0;
  int m_iLCID = 0;  // region of the regional ranking

  void InitSettingData(const SettingInfo& info);
  static std::string AvatarOf(int head);  // "007"; pictures above 99 are the player's own

  const std::string& m_strName() const { return _strName; }
  void m_strName(const std::string& name);
  const std::string& m_strAvatar() const { return _strAvatar; }
  void m_strAvatar(const std::string& avatar);
  ActionGeneric<std::string> OnNameChange, OnAvatarChange;

  int IPlayerID();  // -1 as long as nobody knows it
  void IPlayerID(int id);
  std::string PlayerIDStr() const;  // as players see it
  ActionGeneric<int> EvtOnPlayerIdChange;

  // The barrage over the water. The player's own choice is kept on the device.
  bool m_bBullet() const { return _bBullet; }
  void m_bBullet(bool show);
  // For a while, without touching that choice; never for beginners and against bosses.
  static void SetBullet(bool show);

 private:
  void ShowBullet(bool show);
  std::string _strName, _strAvatar;
  int _iID = -1;
  bool _bBullet;
};

}  // namespace game
