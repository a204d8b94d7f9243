/*
 * Stores the device options as ten lines of text and passes the volumes on to the sound control. A
 * change updates the static fields first and then, where it matters, the audible level.
 * LoadOptionData fills the fields and applies them again; SaveOptionData writes them back.
 */
#include "hub/settings/zq_OptionInfo.h"

#include <algorithm>

#include "engine/resources.h"
#include "engine/system/files.h"
#include "engine/text.h"
#include "scene/sound/VoiceCtrl_UIS.h"

namespace game {

namespace {

std::string File() { return Resources::dataFolder() + "/option.txt"; }

// A channel that is off plays at 0 while its stored volume stays: with 70 stored, off sends 0 and
// on sends 70 again.
void Apply(void (VoiceCtrl_UIS::*adjust)(int), bool isOn, int volume) {
  if (VoiceCtrl_UIS::Instance) ((*VoiceCtrl_UIS::Instance).*adjust)(isOn ? volume : 0);
}

}  // namespace

void zq_OptionInfo::ChangeVolumeBGMState(bool isOn) {
  m_bBGM = isOn;
  Apply(&VoiceCtrl_UIS::AdjustVolumeBGMNew, isOn, m_iVolumeBGM);
}

void zq_OptionInfo::ChangeVolumeSFXState(bool isOn) {
  m_bSFX = isOn;
  Apply(&VoiceCtrl_UIS::AdjustVolumeSFXNew, isOn, m_iVolumeSFX);
}

void zq_OptionInfo::ChangeVolumeBGM(int nVol) {
  m_iVolumeBGM = nVol;
  // While the music is off the new volume is only stored; switching it on applies it.
  if (m_bBGM) ChangeVolumeBGMState();
}

void zq_OptionInfo::ChangeVolumeSFX(int nVol) {
  m_iVolumeSFX = nVol;
  if (m_bSFX) ChangeVolumeSFXState(true);
}

void zq_OptionInfo::SaveOptionData() {
  const auto word = [](bool isOn) { return isOn ? "True" : "False"; };
  // The order of the lines is the file format, since LoadOptionData reads them by index.
  Files::Write(File(), Text::Format("{0}\n{1}\n{2}\n{3}\n{4}\n{5}\n{6}\n{7}\n{8}\n{9}\n",
                                    {word(m_bBGM), m_iVolumeBGM, word(m_bSFX), m_iVolumeSFX, word(m_bDeviceVib),
                                     word(m_bUseDeviceAccelation), word(m_bScreenEffect), m_iIngameGuide,
                                     static_cast<int>(m_eLanguage), m_iAddFont}));
}

void zq_OptionInfo::LoadOptionData(bool bLoadFont) {
  if (const auto text = Files::ReadText(File())) {
    std::vector<std::string> lines = Text::Split(*text, "\n");
    // Pads a short file with empty lines so that the indices below stay valid; an empty switch
    // line reads as off. A longer file is not cut.
    lines.resize(std::max<std::size_t>(lines.size(), 10));
    const auto isOn = [&lines](std::size_t line) { return Text::SameWithoutCase(Text::Trim(lines[line]), "True"); };
    m_bBGM = isOn(0);
    m_iVolumeBGM = Text::Int(lines[1]);
    m_bSFX = isOn(2);
    m_iVolumeSFX = Text::Int(lines[3]);
    m_bDeviceVib = isOn(4);
    m_bUseDeviceAccelation = isOn(5);
    m_iIngameGuide = Text::Int(lines[7]);
    m_eLanguage = static_cast<zq_LANGUAGE_OPTION>(Text::Int(lines[8]));
  } else {
    m_eLanguage = zq_LANGUAGE_OPTION::China_Hans;
  }
  ChangeVolumeBGM(m_iVolumeBGM);
  ChangeVolumeSFX(m_iVolumeSFX);
  // The two calls above reach the sound control only for channels that are on; these also send 0
  // for one that is off.
  ChangeVolumeBGMState();
  ChangeVolumeSFXState(m_bSFX);
  if (bLoadFont) ChangeLanguage(m_eLanguage, {});
  ChangeScreenEffect(true);  // whatever the file says
}

}  // namespace game
