// Stands where the IOS package's store asks for a rating. Whoever closes it may be asked again.
#pragma once

#include "ui/window/IView.h"

namespace game {

class ViewTiny_StoreRating : public IView_Tiny {
 public:
  void Out() override;

 private:
  enum Answer { Rates, Waits, Declines };
  void Rate() { End(Rates); }
  void Decline() { End(Declines); }
  void End(Answer answer);

  Answer m_answer = Waits;
  FIELDS(ViewTiny_StoreRating)
  OPERATIONS(ViewTiny_StoreRating, Rate, Decline)
};

}  // namespace game
