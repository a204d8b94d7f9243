/*
 * Checks what outlives a run or leaves the game: preferences, the installation's id, requests to
 * the device, and sound. To imitate a new run, the tests save, copy the data folder into one below
 * it and switch to that, so later answers have to come from files. Requests to the device are read
 * back in order from drive::Left. Sounds are built byte by byte as WAV files and loaded as clips;
 * they are then judged either by that same list or by the samples that SDL writes into a file in
 * place of a loudspeaker.
 */
#include "engine/device.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/resources.h"
#include "engine/sound.h"
#include "engine/system/files.h"
#include "engine/testing.h"

namespace game {
using namespace engine;
using ::testing::ElementsAre;

namespace {

// What the next run on this installation finds.
void Restart() {
  // Saving comes first, because changes are otherwise written only after a delay and the copy
  // would miss them.
  Preferences::Save();
  const std::string now = Resources::dataFolder(), next = now + "/next";
  for (const std::string& name : Files::List(now)) Files::Copy(now + "/" + name, next + "/" + name);
  Resources::dataFolder(next);
}

TEST(Preferences, StayBetweenRuns) {
  Preferences::Set("int", 7);
  // 0.1 has no exact binary form, so the exact comparison below holds only if enough digits are
  // written.
  Preferences::Set("float", 0.1F);
  Preferences::Set("text", "鱼 \"x\"\n");
  // An empty text is a value of its own: reading it back gives "" and not the fallback "other".
  Preferences::Set("empty", "");
  // The byte FF never occurs in UTF-8, and C3 begins a letter whose second byte is missing here.
  Preferences::Set("broken\xFF", "a\xC3");  // must not cost the rest
  Preferences::Set("gone", 1);
  Preferences::Set("turned", 1);
  // A key holds one value of one kind. The text replaces the number, so asking for a number gives
  // the fallback 5.
  Preferences::Set("turned", "into text");
  Preferences::Delete("gone");
  Restart();
  EXPECT_EQ(7, Preferences::Int("int"));
  EXPECT_EQ(0.1F, Preferences::Float("float"));
  EXPECT_EQ("鱼 \"x\"\n", Preferences::Text("text", "other"));
  EXPECT_EQ("", Preferences::Text("empty", "other"));
  EXPECT_TRUE(Preferences::Has("empty"));
  EXPECT_TRUE(Preferences::Has("broken\xFF"));
  EXPECT_FALSE(Preferences::Has("gone"));
  EXPECT_EQ(5, Preferences::Int("turned", 5));
  EXPECT_EQ("into text", Preferences::Text("turned"));
}

TEST(Preferences, AreSavedSoonAndABrokenFileIsKept) {
  const std::string file = Resources::dataFolder() + "/preferences";
  Preferences::Set("a", 1);
  // Half a second after the change nothing is written yet; after one and a half seconds in all,
  // the file is there.
  drive::Run(0.5F);
  EXPECT_FALSE(Files::Exists(file));
  drive::Run(1);
  EXPECT_TRUE(Files::Exists(file));

  Files::Delete(file);
  // A folder that stands where the file belongs makes each attempt to write fail.
  Files::MakeFolder(file + "/in the way");
  Preferences::Set("a", 2);
  drive::Run(1.5F);
  EXPECT_TRUE(drive::Logged("cannot be written"));
  drive::ForgetLines();
  drive::Run(5);
  EXPECT_FALSE(drive::Logged("cannot be written")) << "once is enough";
  Files::Delete(file);
  // No further Set is needed: the value that could not be written is still waiting and reaches the
  // disk once the way is free.
  drive::Run(6);
  EXPECT_TRUE(Files::Read(file));

  Files::Write(Resources::dataFolder() + "/bad/preferences", "{\"ints\":{");
  // Changing the folder drops the values held so far, and the next question reads the new folder's
  // file. Its JSON is cut off, so it counts as empty and is kept under another name.
  Resources::dataFolder(Resources::dataFolder() + "/bad");
  EXPECT_FALSE(Preferences::Has("a"));
  EXPECT_TRUE(drive::Logged("cannot be read"));
  EXPECT_TRUE(Files::Exists(Resources::dataFolder() + "/preferences.broken"));
}

TEST(Devices, TellWhatLeftTheGame) {
  EXPECT_TRUE(Device::OpenAddress("https://example.org/a?b=c"));
  // Other schemes, a leading dash, nothing at all, a blank and a line break are refused. The list
  // at the end shows that none of them got out.
  for (const char* address : {"file:///etc/passwd", "javascript:x", "-x", "", "https://a b", "https://a\nb"}) {
    EXPECT_FALSE(Device::OpenAddress(address)) << address;
  }
  Device::Vibrate(200);
  Device::Quit();
  // Quit only asks; the frame that follows carries it out.
  EXPECT_FALSE(Frame::quitting());
  drive::Frames();
  EXPECT_TRUE(Frame::quitting());
  EXPECT_THAT(drive::Left(), ElementsAre("open https://example.org/a?b=c", "vibrate 200", "quit"));
}

TEST(Devices, AreKnownByTheirInstallation) {
  const std::string id = Device::id();
  EXPECT_EQ(32U, id.size());
  Restart();
  EXPECT_EQ(id, Device::id());
  // A folder without a device file stands for another installation and so gets another id.
  Resources::dataFolder(Resources::dataFolder() + "/another");
  EXPECT_NE(id, Device::id());
}

TEST(Devices, AreStillKnownWhenTheDiskWasFullAtFirst) {
  const std::string file = Resources::dataFolder() + "/device";
  // The id cannot be stored at first, yet it has to be the one that is stored later, or the next
  // run would be a stranger.
  Files::MakeFolder(file + "/in the way");
  const std::string id = Device::id();
  EXPECT_TRUE(drive::Logged("cannot be written"));
  drive::ForgetLines();
  Files::Delete(file);
  drive::Run(1.5F);
  Restart();
  EXPECT_EQ(id, Device::id());
}

// A second of silence in 8-bit mono.
void WriteSound(const std::string& file) {
  std::string bytes = "RIFF";
  // Appends the lowest count bytes of a number, lowest first, as WAV wants them: 8000 is 0x1F40
  // and becomes 40 1F 00 00.
  const auto add = [&bytes](std::uint32_t number, int count) {
    for (int i = 0; i < count; ++i) bytes += static_cast<char>(number >> (8 * i) & 0xFF);
  };
  // The size counts all that follows it: 4 bytes for "WAVE", 24 for the format, 8 for the head of
  // the data and 8000 samples.
  add(36 + 8000, 4);
  bytes += "WAVEfmt ";
  // In order: 16 bytes of format, PCM, one channel, 8000 samples and 8000 bytes a second, one byte
  // a sample, 8 bits.
  add(16, 4), add(1, 2), add(1, 2), add(8000, 4), add(8000, 4), add(1, 2), add(8, 2);
  bytes += "data";
  add(8000, 4);
  // Samples of 8 bits are unsigned, so silence is the middle value 0x80 and not 0.
  Files::Write(file, bytes + std::string(8000, '\x80'));
}

// A sound of one level.
std::string Steady(int rate, int channels, std::int16_t level, int samples, const std::string& before = "") {
  const auto word = [](std::uint32_t number) { return std::string(reinterpret_cast<const char*>(&number), 4); };
  std::string sound;
  for (int i = 0; i < samples; ++i) sound.append(reinterpret_cast<const char*>(&level), 2);
  const auto bytes = static_cast<std::uint32_t>(2 * channels);
  // Two fields of 16 bits share a word, the first in the lower half: for stereo, 2 << 16 | 1 gives
  // the bytes 01 00 02 00, which is PCM with two channels.
  const std::string parts = "WAVEfmt " + word(16) + word(static_cast<std::uint32_t>(channels) << 16 | 1) +
                            word(static_cast<std::uint32_t>(rate)) + word(static_cast<std::uint32_t>(rate) * bytes) +
                            word(16 << 16 | bytes) + before + "data" + word(static_cast<std::uint32_t>(sound.size())) +
                            sound;
  return "RIFF" + word(static_cast<std::uint32_t>(parts.size())) + parts;
}

// Writes what would be heard into a file.
class Hearing : public ::testing::Test {
 protected:
  // SDL reads these variables when the device is opened, so they are set before a test calls
  // Sound::Open. The path is ready by then, since members are initialised before the constructor's
  // body runs.
  Hearing() {
    ::setenv("SDL_AUDIODRIVER", "disk", 1);
    ::setenv("SDL_DISKAUDIOFILE", heard.c_str(), 1);
  }
  const std::string heard = Resources::dataFolder() + "/heard";
  const Ref<SoundSource> source = Node::New("sound")->Add<SoundSource>();
};

TEST_F(Hearing, SoundsAreHeardAsTheyWereRecorded) {
  struct Case {
    std::string name, bytes, heard;
  };
  // An extra chunk of 3 bytes, followed by the zero that pads it to an even length. Whoever
  // forgets that zero misses the data behind it. The 12 is given because the text contains zeros.
  const std::string between("LIST\3\0\0\0abc\0", 12);
  // The first sound must arrive byte for byte. The second has another rate and one channel and
  // must be converted, so only the upper byte of its level is looked for.
  for (const auto& [name, bytes, part] : {Case{"/ready", Steady(44100, 2, 0x1234, 44100, between), "\x34\x12\x34\x12"},
                                          Case{"/other", Steady(22050, 1, 0x1234, 11025), "\x12"}}) {
    Files::Write(Resources::dataFolder() + name + ".wav", bytes);
    ASSERT_TRUE(Sound::Open());
    source->clip = Resources::Load<SoundClip>(Resources::dataFolder() + name);
    source->Play();
    EXPECT_TRUE(drive::Until([this] { return Files::Size(heard) > 50'000; }));
    Sound::Close();
    EXPECT_THAT(Files::ReadText(heard), ::testing::Optional(::testing::HasSubstr(part))) << name;
  }
}

TEST_F(Hearing, SoundsAreMixed) {
  Files::Write(Resources::dataFolder() + "/steady.wav", Steady(44100, 2, 0x4000, 20'000));
  ASSERT_TRUE(Sound::Open());
  source->clip = Resources::Load<SoundClip>(Resources::dataFolder() + "/steady");
  source->loop = true;
  source->volume(0.5F);
  // Looks for one sample of the given level from a byte position on. The position must be even, or
  // halves of two samples would be read as one. Samples are put together without a sign, so only
  // levels from 0 up can be found.
  const auto isHeardAfter = [this](std::size_t at, std::int16_t level) {
    return drive::Until([&] {
      const Bytes all = Files::Read(heard).value_or(Bytes());
      for (std::size_t i = at; i + 1 < all.size(); i += 2) {
        if ((all[i] | all[i + 1] << 8) == level) return true;
      }
      return false;
    });
  };
  // Each step builds on those before. The clip's 0x4000 at volume 0.5 gives 0x2000; the single
  // sound adds 0x4000 * 0.5 * 0.5 = 0x1000 until it ends. Volume 0.25 gives 0x1000, and half of
  // that for everything 0x800.
  const std::tuple<const char*, std::function<void()>, std::int16_t> steps[] = {
      {"one", [&] { source->Play(); }, 0x2000},
      {"two", [&] { source->PlayOnce(source->clip, 0.5F); }, 0x3000},
      {"the endless one goes on", [] {}, 0x2000},
      {"quieter", [&] { source->volume(0.25F); }, 0x1000},
      {"all quieter", [] { Sound::volume(0.5F); }, 0x800},
      {"paused", [&] { source->Pause(); }, 0},
      {"goes on", [&] { source->Pause(false); }, 0x800},
      {"muted", [] { Sound::muted(true); }, 0},
      {"heard again", [] { Sound::muted(false); }, 0x800},
      {"too loud for the device",
       [&] {
         // The sum goes far beyond 16 bits, so the mix has to stop at 0x7FFF instead of wrapping
         // round.
         for (int i = 0; i < 80; ++i) source->PlayOnce(source->clip, 4);
       },
       0x7FFF},
      {"stopped", [&] { source->Stop(); }, 0},
  };
  for (const auto& [name, change, level] : steps) {
    change();
    // Only what is written after the change counts. A size of 12345 is rounded down to 12344 to
    // begin at a whole sample, and a negative size becomes 0.
    const auto now = static_cast<std::size_t>(std::max<std::int64_t>(Files::Size(heard), 0)) / 2 * 2;
    EXPECT_TRUE(isHeardAfter(now, level)) << name;
  }
  // Without an open device these calls have nothing to play on; the test only asks that they
  // return.
  source->Play();
  Sound::Close();
  source->volume(1);
  source->Play();
}

TEST_F(Hearing, TheLogTellsWhatCannotBeHeard) {
  // The name says WAV, but the bytes begin with ".snd". Such a clip still loads, and trying to
  // play it leaves exactly one warning.
  Files::Write(Resources::dataFolder() + "/foreign.wav",
               std::string(".snd\0\0\0\x18\0\0\0\2\0\0\0\3\0\0\xAC\x44\0\0\0\1\0\0", 26));
  ASSERT_TRUE(Sound::Open());
  source->clip = Resources::Load<SoundClip>(Resources::dataFolder() + "/foreign");
  ASSERT_TRUE(source->clip);
  source->Play();
  EXPECT_EQ(1U, drive::Lines(LogKind::Warning).size());
  Sound::Close();
}

TEST(Sounds, PlayForTheirLengthWithoutADevice) {
  WriteSound(Resources::dataFolder() + "/click.wav");
  const Ptr<SoundClip> clip = Resources::Load<SoundClip>(Resources::dataFolder() + "/click");
  ASSERT_TRUE(clip);
  EXPECT_EQ(1, clip->length);

  const Ref<SoundSource> source = Node::New("sound")->Add<SoundSource>();
  // Neither a source without a clip nor a null clip starts anything, and the list below has no
  // entry for them.
  source->Play();
  source->PlayOnce(nullptr);
  EXPECT_FALSE(source->isPlaying());
  source->clip = clip;
  source->volume(0.5F);
  source->Play();
  source->PlayOnce(clip, 0.5F);
  // The volume of a single sound is multiplied by that of its source: 0.5 * 0.5 = 0.25.
  EXPECT_THAT(drive::Left(), ElementsAre("sound click 0.5", "sound click 0.25"));
  drive::Run(0.5F);
  source->Pause();
  drive::ForgetLines();
  // Paused time does not count: after five seconds the position is still 0.5, and the 0.6 seconds
  // that follow carry it past the end.
  drive::Run(5);
  EXPECT_FALSE(source->isPlaying());
  source->Pause(false);
  EXPECT_TRUE(source->isPlaying());
  EXPECT_NEAR(0.5F, source->time(), 0.02F);
  drive::Run(0.6F);
  EXPECT_FALSE(source->isPlaying());

  source->loop = source->playsOnShow = true;
  source->node()->active(false);
  EXPECT_FALSE(source->isPlaying());
  source->node()->active(true);
  // The looped clip lasts one second, so 2.25 seconds after being shown it is at 0.25 of its third
  // round.
  drive::Run(2.25F);
  EXPECT_TRUE(source->isPlaying());
  EXPECT_NEAR(0.25F, source->time(), 0.05F);
}

}  // namespace
}  // namespace game
