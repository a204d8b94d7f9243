/*
 * Keeps the player's choice before closing, and tells the game on the way out: 0 rates, 1 waits, 2
 * declines.
 */
#include "platform/device/ViewTiny_StoreRating.h"

#include "platform/ios/IosPlugin.h"

namespace game {

REGISTER(ViewTiny_StoreRating, IView_Tiny)

void ViewTiny_StoreRating::End(Answer answer) {
  m_answer = answer;
  Close();
}

void ViewTiny_StoreRating::Out() {
  IosPlugin::Answer("InitIosEvaluta", "{\"evaluate\":" + std::to_string(m_answer) + "}");
  IView_Tiny::Out();
}

}  // namespace game
