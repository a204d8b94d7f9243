// A banner for a quest that has come, or that is done. It goes by itself.
#pragma once

#include <string>

#include "ui/window/IView.h"

namespace game {

class ViewInner_QuestAnim : public IViewInner {
 public:
  void Go(bool isComplete, const std::string& QuestTitle, ActionDefault actEnd);

 private:
  Routine Play(ActionDefault actEnd);
  Ref<Widget> MaxLight, MinLight;
  Ref<Label> GetOrComplet, QuestDesc;
  FIELDS(ViewInner_QuestAnim, MaxLight, MinLight, GetOrComplet, QuestDesc)
};

}  // namespace game
