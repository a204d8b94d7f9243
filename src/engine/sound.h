// Sounds. They play for their real length, with or without a device.
#pragma once

#include <string>
#include <vector>

#include "engine/object.h"
#include "engine/resources.h"

namespace engine {

class SoundClip : public Resource {
 public:
  std::string name;
  float length = 0;
  Bytes bytes;  // of the file
};

class SoundSource : public Component {
 public:
  Ptr<SoundClip> clip;  // none is silence
  bool loop = false;
  bool playsOnShow = false;
  float volume() const { return m_volume; }
  void volume(float volume);
  float pitch = 1;
  void Play();
  void PlayOnce(Ptr<SoundClip> clip, float volume = 1);  // beside what plays
  void Stop();
  void Pause(bool paused = true);
  bool isPlaying() const;
  float time() const;

 protected:
  void OnShown() override;
  void OnHidden() override;

 private:
  std::string path() const;
  void path(std::string path);
  float m_volume = 1;
  double m_started = -1, m_pausedAt = -1;
  int m_voice = -1;
  FIELDS(SoundSource, path, loop, playsOnShow, volume, pitch)
};

struct Sound {
  static void volume(float volume);  // of everything
  static float volume();
  // Every start of a sound: tests listen here.
  static Callback<void(std::string name, float volume)> onPlay;
};

}  // namespace engine
