// Sounds. They play for their real length, with or without a device.
#pragma once

#include <future>
#include <memory>
#include <string>
#include <vector>

#include "engine/object.h"
#include "engine/resources.h"

struct Mix_Chunk;

namespace engine {

// Its samples are read when it first plays, or by Sound::Prepare.
class SoundClip : public Resource {
 public:
  std::string name;
  float length = 0;  // in seconds
  std::string file;

 private:
  friend struct Speaker;
  std::shared_future<std::shared_ptr<Mix_Chunk>> m_samples;
};

// Plays one sound at a time, and short ones beside it. Hidden, it falls silent.
class SoundSource : public Component {
 public:
  Ptr<SoundClip> clip;  // none is silence
  bool loop = false;
  bool playsOnShow = false;
  float volume() const { return m_volume; }
  void volume(float volume);
  float pitch = 1;                                       // the speed at which its time runs
  void Play();                                           // from the beginning
  void PlayOnce(Ptr<SoundClip> clip, float volume = 1);  // beside what plays; they overlap
  void Stop();
  void Pause(bool paused = true);
  bool isPlaying() const;  // `clip`, not what was played once
  float time() const;      // in the clip

 protected:
  void OnShown() override;
  void OnHidden() override;

 private:
  double passed() const;
  float m_volume = 1;
  Ptr<SoundClip> m_playing;
  double m_started = 0, m_pausedAt = -1;  // in real time
  int m_voice = -1;
  FIELDS(SoundSource, clip, loop, playsOnShow, volume, pitch)
};

struct Sound {
  // The machine's device. False when there is none, and all stays silent but for `onPlay`.
  static bool Open();
  static void Close();
  static void volume(float volume);  // of everything
  static float volume();
  static void muted(bool muted);  // all goes on unheard
  // Reads it in the background: music is long, and would hold up the frame in which it first plays.
  static void Prepare(const Ptr<SoundClip>& clip);
  // Every start of a sound, with its source's volume: tests listen here.
  static Callback<void(std::string name, float volume)> onPlay;
};

}  // namespace engine
