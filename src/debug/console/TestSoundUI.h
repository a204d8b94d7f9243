// The sounds of the interface, each with a cell that plays it. All sliders are the one volume.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class TestSoundUI : public Component {
 public:
  static void PlayUISound(int idx);
  static void ChangeUISoundVoloum(float fVal);

 protected:
  void OnCreated() override;

 private:
  void MakeCell(int sound);
  Ref<Node> cell;
  FIELDS(TestSoundUI, cell)
};

}  // namespace game
