// Stands in the aquarium's scene: brings its top bar, and hands the back key on.
#pragma once

#include "core/Singletons.h"

namespace game {

class Manager_AquaUIS : public Only<Manager_AquaUIS> {
 public:
  void OnSceneEscape();  // back by one screen

 protected:
  void OnStarted() override { start(TakeBar()); }

 private:
  Routine TakeBar();
};

// On the harbour's button: how many fish are ripe.
class AquaIcon : public Component {
 public:
  void SetRipe(int Num);

 protected:
  void OnStarted() override;
  void OnShown() override;
  void OnHidden() override;

 private:
  int _ripeCot = -1;
  Ref<Widget> Tipe;
  Ref<Label> Lbl_ripeCot;
  FIELDS(AquaIcon, Tipe, Lbl_ripeCot)
};

}  // namespace game
