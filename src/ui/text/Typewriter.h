// Types its label's text out, letter by letter, whenever the text changes. Lines break at once as they will in the end.
#pragma once

#include "core/Callbacks.h"
#include "engine/object.h"

namespace game {
using namespace engine;

class Typewriter : public Component {
 public:
  int rate = 20;  // letters a second
  void Restart();
  void Finish();  // shows all; so does switching it off
  bool isTyping() const { return m_typing; }
  Callback<void()> onEnd;

 protected:
  void OnShown() override { Restart(); }
  void OnHidden() override;
  void Tick() override;

 private:
  void TakeText();
  void Show();
  std::string m_text, m_shown;  // the whole one, and what the label got of it
  float m_letters = 0;
  bool m_typing = false;
  FIELDS(Typewriter, rate)
};

}  // namespace game
