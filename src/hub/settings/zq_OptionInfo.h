// Options of this device: volumes, vibration, tilt, language. They stand in "option.txt" in the data folder.
#pragma once

#include "core/Callbacks.h"
#include "engine/fields.h"

namespace game {

// Stands in the option file as its number, so reordering the names would change what saved files
// mean.
ENUM(zq_LANGUAGE_OPTION, English, China_Hans)

struct zq_OptionInfo {
  // The stored volume, whatever the switch says: with the music off it still returns 100 if that
  // was set.
  static int nVolumeBGM() { return m_iVolumeBGM; }  // in percent
  static int nVolumeSFX() { return m_iVolumeSFX; }
  static bool bDeviceVib() { return m_bDeviceVib; }
  static bool bUseDeviceAccelation() { return m_bUseDeviceAccelation; }

  static void ChangeVolumeBGMState(bool isOn);
  // Sends the present state again, for when the volume has changed but the switch has not.
  static void ChangeVolumeBGMState() { ChangeVolumeBGMState(m_bBGM); }
  static void ChangeVolumeSFXState(bool isOn);
  static void ChangeVolumeBGM(int nVol);
  static void ChangeVolumeSFX(int nVol);
  // This setter and those below it change memory alone; SaveOptionData has to run for a change to
  // last.
  static void ChangeDeviceVib(bool bVib) { m_bDeviceVib = bVib; }
  static void ChangeDeviceAccel(bool bAccel) { m_bUseDeviceAccelation = bAccel; }
  static void ChangeScreenEffect(bool bEffect) { m_bScreenEffect = bEffect; }
  static void ChangeIngameGuideCnt(int ingameCnt) { m_iIngameGuide = ingameCnt; }
  // Records the choice and no more, so LoadOptionData can pass an empty callback.
  static void ChangeLanguage(zq_LANGUAGE_OPTION eLanguage, const ActionGeneric<bool>&) { m_eLanguage = eLanguage; }

  static void LoadOptionData(bool bLoadFont);
  static void SaveOptionData();

  // One set of values for the whole program; these defaults count until a file is loaded.
  static inline bool m_bBGM = true, m_bSFX = true;
  static inline int m_iVolumeBGM = 100, m_iVolumeSFX = 100;
  static inline bool m_bDeviceVib = true, m_bUseDeviceAccelation = false, m_bScreenEffect = false;
  static inline int m_iIngameGuide = 0, m_iAddFont = 591112;
  static inline zq_LANGUAGE_OPTION m_eLanguage = zq_LANGUAGE_OPTION::China_Hans;
};

}  // namespace game
