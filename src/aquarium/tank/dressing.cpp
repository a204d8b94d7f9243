// The colours, the background and the sounds of the tanks.
#include <array>

#include "aquarium/sim/Data_AquaCurS.h"
#include "aquarium/sim/UAquaData.h"
#include "aquarium/tank/AquaCore.h"
#include "aquarium/tank/backgrounds.h"
#include "engine/environment.h"
#include "engine/model.h"
#include "engine/resources.h"
#include "engine/texture.h"
#include "scene/sound/VoiceCtrl_EtcS.h"
#include "scene/sound/VoiceCtrl_UIS.h"

namespace game {

namespace {

// Turns bytes into the engine's range of 0 to 1, always opaque: 100 becomes about 0.39.
constexpr Color Rgb(int r, int g, int b) {
  return {static_cast<float>(r) / 255, static_cast<float>(g) / 255, static_cast<float>(b) / 255, 1};
}

// By the tank's number: the light from all sides, and what the water fades to.
struct Data_AquaEffect {
  Color m_environ, m_dimColor;
};
// The order is the tank's number, counted from 1: tank 3 takes the third entry, the first of the
// green ones. A new tank needs its row at the end.
constexpr std::array kEffects{
    Data_AquaEffect{Rgb(100, 100, 120), Rgb(47, 93, 189)},  Data_AquaEffect{Rgb(100, 100, 120), Rgb(47, 93, 189)},
    Data_AquaEffect{Rgb(100, 120, 100), Rgb(31, 185, 138)}, Data_AquaEffect{Rgb(100, 120, 100), Rgb(31, 200, 138)},
    Data_AquaEffect{Rgb(80, 80, 110), Rgb(47, 93, 189)},    Data_AquaEffect{Rgb(80, 80, 120), Rgb(47, 93, 189)},
    Data_AquaEffect{Rgb(100, 120, 100), Rgb(31, 185, 138)}};

}  // namespace

void AquaCore::SetEnvironment() {
  const int tank = UAquaData::NumberOf(Data_AquaCurS::m_strCurAquaID());
  // Guards the index below. For a number without a row the light and fog stay as they were.
  if (tank < 1 || tank > std::ssize(kEffects)) return;
  const Data_AquaEffect& effect = kEffects[static_cast<std::size_t>(tank - 1)];
  Environment::Get().fogColor = effect.m_dimColor;
  Environment::Get().ambient = effect.m_environ;
}

void AquaCore::LoadBackground() {
  const Ptr<Texture> picture = Resources::Load<Texture>(AquaBgName(Data_AquaCurS::m_strCurAquaID()));
  // If the picture can't be loaded, the wall keeps the one it has.
  if (GUIBk && picture) GUIBk->Get<Renderer>()->material()->texture(picture);
}

void AquaCore::LoadSound() {
  // The player of sounds gets a node of its own, which Init also receives as its second argument.
  m_SoundObject = Node::New("SoundDummyObject")->Add<VoiceCtrl_EtcS>();
  m_SoundObject->Init(zq_SCENE_PROC::Aquarium, m_SoundObject->node());
  // The menu's music stops before the tank's two sounds start, so that they don't play over it.
  if (VoiceCtrl_UIS::Instance) VoiceCtrl_UIS::Instance->Stop_BGM();
  m_SoundObject->PlayEnvirSound(Sound_Type::Aqua_Enviro);
  m_SoundObject->PlayEnvirSound(Sound_Type::Aqua_EnvirOther);
}

}  // namespace game
