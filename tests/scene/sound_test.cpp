// The game's sounds: what they are like, and when they are heard from the game's start on.
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <cstring>

#include "boot/GlobeBundle.h"
#include "boot/View_GameStartLoading.h"
#include "data/zq_GameData.h"
#include "engine/resources.h"
#include "engine/sound.h"
#include "engine/testing.h"
#include "hub/settings/settings.h"
#include "net/session/URL.h"
#include "player/topbar/ViewTiny_LevelUPError.h"
#include "player/zq_UserInfo.h"
#include "scene/place/ScenePlace.h"
#include "scene/sound/VoiceCtrl_EtcS.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "server/client.h"
#include "tools/sounds/filter.h"
#include "ui/popup/ViewQueue.h"
#include "ui/window/UISceneManager.h"

namespace game {
using ::testing::AllOf;
using ::testing::Contains;
using ::testing::ElementsAre;
using ::testing::IsEmpty;
using ::testing::IsSupersetOf;
using ::testing::Not;
using ::testing::SizeIs;

namespace {

// --- The files

struct Heard {
  std::string name;
  // Set from the channel count: a file with two channels is taken as a sound that repeats, one
  // with a single channel as a sound played once.
  bool isLoop = false;
  std::vector<float> samples;
  // The values lie band after band, one for each part of the second. Their number does not depend
  // on the sound's length, so Likeness can compare two pictures index by index.
  std::vector<float> picture;  // its pitches in each twentieth of the first second

  explicit Heard(const Ptr<SoundClip>& clip) : name(clip->path()) {
    const Bytes file = *Files::Read(clip->file);
    // In a WAV file with the plain 44-byte header, byte 22 is the low byte of the channel count
    // and the samples begin at byte 44. The reading relies on that layout.
    const std::size_t channels = file.at(22);
    isLoop = channels == 2;
    // A step covers one frame, 2 bytes for mono and 4 for stereo, but only the first two bytes are
    // used, so a stereo file is judged by its first channel. The condition leaves out an
    // incomplete frame at the end.
    for (std::size_t at = 44; at + 2 * channels <= file.size(); at += 2 * channels) {
      std::int16_t sample;
      // Copying the bytes avoids reading a 16-bit number through a pointer that may not be aligned
      // for it.
      std::memcpy(&sample, &file[at], 2);
      // The range becomes -1 to just under 1: -32768 gives -1 and 16384 gives 0.5.
      samples.push_back(static_cast<float>(sample) / 32768);
    }
    Paint();
  }

  float peak() const {
    float highest = 0;
    for (const float sample : samples) highest = std::max(highest, std::abs(sample));
    return highest;
  }
  // The jump from the sample before i to i. For i = 0 the sample before is the last one, so
  // StepAt(0) is the jump at the point where a loop starts again. Adding the size first keeps the
  // unsigned index from going below zero. At least one sample is needed, as the size is also the
  // divisor.
  float StepAt(std::size_t i) const {
    return std::abs(samples[i] - samples[(i + samples.size() - 1) % samples.size()]);
  }
  // How much the loudest tenth of a second holds, in decibels.
  float loudness() const {
    constexpr std::size_t kPart = sounds::Rate / 10;
    float loudest = 0;
    for (std::size_t first = 0; first < samples.size(); first += kPart) {
      float sum = 0;
      for (std::size_t i = first; i < std::min(first + kPart, samples.size()); ++i) sum += samples[i] * samples[i];
      // The last part may be shorter but is still divided by the full length, so a brief rest at
      // the end cannot pass for a loud tenth.
      loudest = std::max(loudest, sum / kPart);
    }
    // The factor is 10 because the value is a mean square without a root: 0.01 gives -20. Silence
    // gives minus infinity and so fails the lower limit.
    return 10 * std::log10(loudest);
  }
  // The cosine between two pictures: 1 for the same shape, and never below 0, as no value is
  // negative. Loudness cancels out, so a quieter copy of a sound still scores 1. A silent picture
  // gives zero divided by zero, and the resulting NaN fails the comparison in the test.
  float Likeness(const Heard& other) const {
    float both = 0, own = 0, others = 0;
    for (std::size_t i = 0; i < picture.size(); ++i) {
      both += picture[i] * other.picture[i];
      own += picture[i] * picture[i];
      others += other.picture[i] * other.picture[i];
    }
    return both / std::sqrt(own * others);
  }

 private:
  void Paint() {
    constexpr std::size_t kPart = sounds::Rate / 20;
    // Starting at 90 Hz, each band lies 1.45 times above the last, which makes 14 bands up to
    // about 11,300 Hz.
    for (float hz = 90; hz < 16000; hz *= 1.45F) {
      // One filter serves all the parts of its band in order, so a part begins with what the part
      // before left ringing.
      sounds::Filter band;
      band.Tune(hz, 2);
      for (std::size_t first = 0; first < sounds::Rate; first += kPart) {
        float sum = 0;
        // Beyond the end of a short sound nothing is added and the part is stored as 0, which
        // keeps all pictures equally long.
        for (std::size_t i = first; i < first + kPart && i < samples.size(); ++i) {
          band.Step(samples[i]);
          sum += band.band * band.band;
        }
        picture.push_back(std::sqrt(sum));
      }
    }
  }
};

TEST(SoundFiles, AreHeardAndDifferAndLoopWithoutAClick) {
  Resources::assets(SOURCE_DIR "/assets");
  const struct {
    const char* folder;
    // Limits for loudness() in decibels. They are negative, so the quieter limit has the larger
    // figure.
    float quietest, loudest;
  } kinds[] = {{"uisound", -18, -5}, {"ingameeffectsound", -27, -10}, {"aquarium", -36, -16},
               {"bgsea", -31, -22},  {"background", -20, -12},        {"scenes", -26, -10}};
  for (const auto& kind : kinds) {
    std::vector<Heard> all;
    const std::string folder = std::string("Android/sound/") + kind.folder;
    const std::vector<std::string> names = Resources::List(folder);
    // Without this an empty folder would pass, since none of the checks below would run.
    EXPECT_FALSE(names.empty()) << folder;
    for (const std::string& name : names) {
      // The reference holds only until the next emplace_back, which may move the elements, so it
      // is not used beyond its own turn.
      const Heard& sound = all.emplace_back(Resources::Load<SoundClip>(folder + "/" + name));
      EXPECT_LT(sound.peak(), 0.98F) << sound.name;
      EXPECT_GT(sound.loudness(), kind.quietest) << sound.name;
      EXPECT_LT(sound.loudness(), kind.loudest) << sound.name;
      if (!sound.isLoop) {
        // A sound played once has to end almost at zero, within 32 of the 32768 steps, or its end
        // would be heard as a click.
        EXPECT_LT(std::abs(sound.samples.back()), 0.001F) << sound.name;
        continue;
      }
      // The largest jump among nearly 2000 samples on each side of the seam tells how rough the
      // sound is there. The seam itself may exceed it by half plus a small allowance for quiet
      // sounds: 0.02 around it permits 0.031. A loop needs at least 2000 samples for these indices
      // to hold.
      float around = 0;
      for (std::size_t i = 1; i < 2000; ++i)
        around = std::max({around, sound.StepAt(i), sound.StepAt(sound.samples.size() - i)});
      EXPECT_LT(sound.StepAt(0), 1.5F * around + 0.001F) << sound.name;
    }
    for (std::size_t i = 0; i < all.size(); ++i) {
      // With j below i each pair in a folder is compared once and no sound with itself. Sounds of
      // different folders are not compared.
      for (std::size_t j = 0; j < i; ++j) {
        EXPECT_LT(all[i].Likeness(all[j]), 0.97F) << all[i].name << " and " << all[j].name;
      }
    }
  }
}

TEST(SoundFiles, AreBundlesToo) {
  Resources::assets(SOURCE_DIR "/assets");
  const struct {
    LoadTypes type;
    const char* folder;
  } bundles[] = {{LoadTypes::Sound_Main, "background"},         {LoadTypes::Sound_UI, "uisound"},
                 {LoadTypes::Sound_Fight, "ingameeffectsound"}, {LoadTypes::Sound_SceneActHero, "background"},
                 {LoadTypes::Sound_Scene, "background"},        {LoadTypes::Sound_BG, "bgsea"}};
  // The background folder is loaded under three types, and each load has to fill its own field,
  // which the first check below asks for together.
  for (const auto& bundle : bundles) {
    GlobeBundle::Load(bundle.type, *Bundle::Open(std::string("Android/sound/") + bundle.folder));
  }
  EXPECT_TRUE(GlobeBundle::ACSoundMain && GlobeBundle::ACSoundFish && GlobeBundle::ACSoundFishActHero);
  // The sizes are exact, so a sound added to or taken from one of these pools needs a new number
  // here.
  EXPECT_THAT(GlobeBundle::ArrACSoundUI, AllOf(SizeIs(45), Not(Contains(nullptr))));
  EXPECT_THAT(GlobeBundle::ArrACSoundFight, AllOf(SizeIs(67), Not(Contains(nullptr))));
  EXPECT_THAT(GlobeBundle::ArrACSoundBgSea, AllOf(SizeIs(6), Not(Contains(nullptr))));
}

// --- The game

std::vector<std::string> TakeSounds() {
  // Gives the sounds recorded since the last call, each as name and volume: "sound LevelUp 0.3"
  // becomes "LevelUp 0.3". Records of other kinds are thrown away as well, because ForgetLeft
  // empties everything.
  std::vector<std::string> sounds = drive::Left();
  std::erase_if(sounds, [](const std::string& line) { return !line.starts_with("sound "); });
  for (std::string& line : sounds) line.erase(0, 6);
  drive::ForgetLeft();
  return sounds;
}

// A sound of the pool for each number.
auto HasAll(int count) { return AllOf(SizeIs(count), Not(Contains(nullptr))); }

// In the house, with a server in this process.
class GameSounds : public ::testing::Test {
 protected:
  GameSounds() : server(Files::NewTemporaryFolder(), SOURCE_DIR "/assets/Config/dataIn.json") {
    Resources::assets(SOURCE_DIR "/assets");
    // The port comes from the server member, which is built before this body runs.
    URL::Use(ServerMode::Local, "127.0.0.1:" + std::to_string(server.port()));
    Scene::Load("Start");
    // The main scene can be active while the loading view still stands, so both are waited for.
    // The sounds of the start are then taken out, and each test begins with an empty record.
    EXPECT_TRUE(drive::Until([] { return Scene::active() == "UIMain" && !View_GameStartLoading::Instance; }));
    drive::Run(3);
    TakeSounds();
  }
  // Switches a setting on the server.
  static void Switch(void (*change)(bool), bool isOn, bool (*read)()) {
    change(isOn);
    // The change takes effect only after the server's part is done, so the setting is read again
    // until it agrees.
    EXPECT_TRUE(drive::Until([&] { return read() == isOn; }));
  }
  static void Music(bool isOn) { Switch(&ZqUtil::ChangeBgMusic, isOn, &VoiceCtrl_UIS::IsMusicOn); }
  static void Effects(bool isOn) { Switch(&ZqUtil::SwitchEffect, isOn, &VoiceCtrl_UIS::IsEffectOn); }

  server::RunningServer server;
};

TEST_F(GameSounds, AreHeardInTheHouseAsThePlayerWants) {
  EXPECT_TRUE(VoiceCtrl_UIS::Instance->CheckSoundLoaded());
  EXPECT_THAT(VoiceCtrl_UIS::Instance->_arrUIAudioClip, HasAll(+zq_UI_SOUND::UI_SOUND_MAX));
  EXPECT_THAT(GlobeBundle::ArrACSoundFight, HasAll(+INGAME_EFFECT_SOUND::EFFECT_SOUND_MAX));
  EXPECT_THAT(GlobeBundle::ArrAquaEffectSound, HasAll(+zq_AQUA_EFFECT_SOUND::EFFECT_SOUND_MAX));
  SaveData_User& player = *zq_UserInfo::UserData();
  const auto gainLevel = [&player] {
    // Experience at the level's maximum brings up the level window. Its button and the windows
    // queued behind it are all dealt with here, so that the second call starts from the same clear
    // screen as the first.
    player.m_iExp(zq_GameData::GetMaxExp(player.m_nLevel()));
    drive::Run(3);
    EXPECT_TRUE(drive::Tap(SingleView<ViewTiny_LevelUPError>::Living()->node()->FindDeep("m_btnYes")));
    drive::Run(3);
    while (ViewQueue::IsQueue()) {  // what the level has opened
      drive::Tap(Vec2(0, 0));
      drive::Run(2);
    }
    return TakeSounds();
  };
  // What a level opens may add sounds of its own, so only these two are required. With effects off
  // below, nothing at all may be heard.
  EXPECT_THAT(gainLevel(), IsSupersetOf({"LevelUp 0.3", "GetJewelGold 0.3"}));
  Effects(false);
  EXPECT_THAT(gainLevel(), IsEmpty());

  Music(false);
  Music(true);
  EXPECT_THAT(TakeSounds(), ElementsAre("background_main 0.5"));
  VoiceCtrl_UIS& menus = *VoiceCtrl_UIS::Instance;
  menus.start(menus.AudioBGMStop());
  drive::Run(1);
  menus.PlayBgMusic(true);  // goes on unheard
  EXPECT_THAT(TakeSounds(), IsEmpty());
  // After Stop_BGM the music has to start anew and is recorded, whereas after AudioBGMStop the
  // same call recorded no start.
  menus.Stop_BGM();
  menus.PlayBgMusic(true);
  EXPECT_THAT(TakeSounds(), ElementsAre("background_main 0.5"));
}

TEST_F(GameSounds, FollowTheRound) {
  const Ref<Node> place = Node::New("SoundForInGame");
  const Ref<VoiceCtrl_EtcS> sounds = place->Add<VoiceCtrl_EtcS>();
  sounds->Init(zq_SCENE_PROC::InGame, place);
  EXPECT_EQ(sounds, VoiceCtrl_EtcS::Instance);

  const auto enter = [&](int page, int location) {
    ScenePlace::nSelMapPage = page;
    ScenePlace::nSelLocIndex = location;
    // Stopping first ends the sound of the place before. The second play request must add nothing,
    // so a list with one entry shows that a running sound is not started twice.
    sounds->StopEnvirSound(Sound_Type::Ingame_Enviro);
    sounds->PlayEnvirSound(Sound_Type::Ingame_Enviro);
    sounds->PlayEnvirSound(Sound_Type::Ingame_Enviro);
    return TakeSounds();
  };
  EXPECT_THAT(enter(0, 0), ElementsAre("BGFuhuoSea 1"));
  EXPECT_THAT(enter(1, 2), ElementsAre("BGMayaLake 1"));
  EXPECT_THAT(enter(3, 0), ElementsAre("BGSea 1"));

  // The reel turns on, a blow is heard each time, and a volume stays.
  using enum INGAME_EFFECT_SOUND;
  // The reel is asked for in each of 120 frames with false as last argument and starts once. The
  // blow is asked for twice with true and starts twice.
  for (int i = 0; i < 120; ++i) {
    sounds->PlayEffectSound(Reeling, 0.65F, false);
    drive::Frames();
  }
  EXPECT_THAT(TakeSounds(), ElementsAre("c_conduct_reel_1 0.65"));
  for (int i = 0; i < 2; ++i) sounds->PlayEffectSound(SndCrit, 1, true);
  EXPECT_THAT(TakeSounds(), ElementsAre("SndCrit 1", "SndCrit 1"));
  sounds->StopEffectSound(Reeling);
  // Volume 1 is asked for, but the 0.65 of the first call is heard, even after a stop. Invalid and
  // EFFECT_SOUND_MAX name no sound and must be passed over silently.
  sounds->PlayEffectSound(Reeling, 1, false);
  sounds->PlayEffectSound(Invalid, 1, false);
  sounds->PlayEffectSound(EFFECT_SOUND_MAX, 1, false);
  EXPECT_THAT(TakeSounds(), ElementsAre("c_conduct_reel_1 0.65"));

  sounds->PlayFightingSound();
  EXPECT_THAT(TakeSounds(), ElementsAre("background_fish 0.6"));
  Music(false);
  Effects(false);
  // With the music off the source goes on playing at volume 0 instead of stopping.
  sounds->AdjustBGMState(zq_SCENE_PROC::InGame);
  EXPECT_EQ(0, sounds->BG_Ingame->volume());
  EXPECT_TRUE(sounds->BG_Ingame->isPlaying());
  sounds->PlayFightingSound();
  sounds->PlayEffectSound(LineSnapped, 1, false);
  EXPECT_THAT(TakeSounds(), IsEmpty());
}

TEST_F(GameSounds, FillTheAquarium) {
  const Ref<Node> dummy = Node::New("SoundDummyObject");
  const Ref<VoiceCtrl_EtcS> sounds = dummy->Add<VoiceCtrl_EtcS>();
  Ref<SoundSource> pump;
  // Set before Init, so that a source handed out during Init is not missed.
  sounds->ActInitAfter_OnceEnv = [&pump](const Ref<SoundSource>& source) { pump = source; };
  sounds->Init(zq_SCENE_PROC::Aquarium, dummy);
  // Init alone starts nothing; each sound begins when it is asked for.
  EXPECT_THAT(TakeSounds(), IsEmpty());
  sounds->PlayEnvirSound(Sound_Type::Aqua_Enviro);
  sounds->PlayEnvirSound(Sound_Type::Aqua_EnvirOther);
  sounds->PlayAQUAEffectSound(zq_AQUA_EFFECT_SOUND::TouchFish);
  EXPECT_THAT(TakeSounds(), ElementsAre("aquarium 1", "aquarium_filter 1", "Some_fish 1"));
  sounds->StopEnvirSound(Sound_Type::Aqua_Enviro);
  EXPECT_FALSE(pump->isPlaying());
}

}  // namespace
}  // namespace game
