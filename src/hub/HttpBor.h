// Hands the login's board of notices and list of events on, a step a frame, and fetches the board's pictures.
#pragma once

#include "core/Callbacks.h"
#include "engine/object.h"

namespace game {

class HttpBor : public Component {
 public:
  static Ref<HttpBor> Instance;

  // The actions run one frame later.
  Routine StartGetBorad(ActionDefault actend);
  Routine GetActivity(ActionDefault action, int type);
  // The action runs at once; the pictures come later.
  void DownLoadImage(ActionDefault action);

 protected:
  void OnCreated() override { Instance = this; }
};

}  // namespace game
