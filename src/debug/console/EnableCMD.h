// The testers' buttons in the harbour: one shows and hides their console, one leads to the scene with the fish.
#pragma once

#include <string>

#include "engine/object.h"

namespace game {
using namespace engine;

// Stands on the start-up object, so that the console outlives the scenes.
class EnableCMD : public Component {
 public:
  void ShowUICMD(bool show);
  void Hide();  // if it is there

 protected:
  void OnCreated() override;
  void Tick() override;

 private:
  void Press();

  Ref<Node> m_button, m_objUICMD;
  bool m_bShowUICMD = true;  // so the first press makes the console, and the second one shows it
};

class EnableFishAnim : public Component {
 public:
  void Press();

 private:
  std::string m_strAniamteScene = "TestFishAnimate";
  bool m_bInit = true;  // the scene is loaded once
  FIELDS(EnableFishAnim, m_strAniamteScene)
  OPERATIONS(EnableFishAnim, Press)
};

// What a run of the tools begins with.
class PreTest : public Component {
 protected:
  void OnCreated() override;

 private:
  bool m_bTestCMD = false;
  FIELDS(PreTest, m_bTestCMD)
};

}  // namespace game
