// Small animations that stand in templates and run by themselves.
#pragma once

#include <string>
#include <vector>

#include "core/Callbacks.h"
#include "engine/object.h"

namespace game {

// Shows the pictures prefix0, prefix1 … one after another, in real time, with a pause after each pass.
class SpriteAnima : public Component {
 public:
  int m_fMaxValue = 0;    // number of pictures
  int m_fStartValue = 0;  // the one shown first
  bool m_bLoop = false;
  std::string m_strPrefix;
  float m_fFrameTimer = 0.1F;  // seconds a picture
  float m_fUpdateTime = 0;     // seconds of pause
  Ref<Sprite> mSprAnima;

 protected:
  void OnCreated() override;
  void Tick() override;

 private:
  void ShowFrame();
  int _frameIndex = 0;
  bool mActive = true, bCanUp = false;
  float _fTimer = -1, _fUpdateTimer = 0;
  FIELDS(SpriteAnima, m_fMaxValue, m_fStartValue, m_bLoop, m_strPrefix, m_fFrameTimer, m_fUpdateTime, mSprAnima)
};

// The pictures of its sprite's atlas whose names begin with the prefix, one after another.
class FlipBook : public Component {
 public:
  std::string prefix;
  int rate = 30;  // pictures a second
  bool loops = true, playsOnShow = true;
  void Play();  // goes on from the picture that it shows
  void Stop() { m_playing = false; }
  void Rewind();
  bool isPlaying() const { return m_playing; }
  Callback<void()> onEnd;

 protected:
  void OnShown() override;
  void Tick() override;

 private:
  void Show();
  std::vector<std::string> m_names;
  std::string m_listed;  // the prefix of these names
  std::size_t m_at = 0;
  float m_time = 0;
  bool m_playing = false;
  FIELDS(FlipBook, prefix, rate, loops, playsOnShow)
};

// Alternates between the first two pictures of a sprite, "name_0" and "name_1".
class AutoPlay : public Component {
 public:
  int m_SpriteNum = 2;
  Ref<Sprite> m_spPlay;

 protected:
  void OnStarted() override;
  void Tick() override;

 private:
  static constexpr int frameCount = 2;  // changes a second
  std::string m_name;
  FIELDS(AutoPlay, m_SpriteNum, m_spPlay)
};

// Lets a group of objects pulse in size together. Who joins or leaves does so in the next frame.
class AutoBoom : public Component {
 public:
  Vec3 m_vAutoBoomScale{1};
  std::vector<Ref<Node>> ListTarget;

  void AddTo(Ref<Node> node) { m_toAdd = {std::move(node)}; }
  void AddTo(std::vector<Ref<Node>>& nodes) { m_toAddAll = std::exchange(nodes, {}); }
  void RemoveTo(Ref<Node> node) { m_toRemove = std::move(node); }

 protected:
  void Tick() override;

 private:
  void Pulse();
  bool m_bScaleAni = false, m_bScaleUp = true;
  float m_fElapsedTime = 0;
  std::vector<Ref<Node>> m_toAdd, m_toAddAll;
  Ref<Node> m_toRemove;
  FIELDS(AutoBoom, m_vAutoBoomScale, ListTarget)
};

}  // namespace game
