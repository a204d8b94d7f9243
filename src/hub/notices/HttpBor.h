// Hands the login's board of notices and list of events on, a step a frame, and fetches the board's pictures.
#pragma once

#include "core/Callbacks.h"
#include "engine/object.h"

namespace game {

class HttpBor : public Component {
 public:
  static Ref<HttpBor> Instance;
  static inline bool FiniDL = true;  // no picture is on its way

  // The actions run one frame later.
  Routine StartGetBorad(ActionDefault actend);
  // `type` is an Occasion of NetRec.
  Routine GetActivity(ActionDefault action, int type);
  // The action runs at once; the pictures come later.
  void DownLoadImage(ActionDefault action);
  Routine HttpDLImage(std::string pathStream);

  // A picture that came with the game.
  static void LoadBoardImage(const Ref<Picture>& texture, const std::string& imgName, int isAct = 0);
  // A fetched one, once the download has ended; none when it is missing.
  Routine EnumerLoadImage(std::string imageName, ActionGeneric<Ptr<Texture>> loaded);

 protected:
  void OnCreated() override;
};

}  // namespace game
