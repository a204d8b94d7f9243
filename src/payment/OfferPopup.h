// The base of the popups that sell a pack for money, most of them at the water. Once anything has been paid for they
// close; until then the fishing screen makes room for them, unless a lost fish is on show. Their close button has
// click="Leave".
#pragma once

#include "core/MessageCenter.h"
#include "ui/window/IView.h"

namespace game {

class OfferPopup : public IView_Tiny {
 public:
  ActionDefault actOut;  // runs when it has closed
  // Closes it, once, whoever asks for that how often: its button, the back key, a purchase, the end of the offer.
  void Leave();

  void In() override;
  void Out() override;
  void OnTinyEscape() override;

 protected:
  void OnCreated() override;
  void OnDestroyed() override;
  // How it goes; in the end each way calls Out. The fishing screen is back by then.
  virtual void GoAway() { Close(); }

 private:
  void HandleMessage(KeyValuesUpdate) { Leave(); }
  void GiveScreenBack();
  bool m_isLeaving = false, m_hasScreen = false;
  OPERATIONS(OfferPopup, Leave)
};

}  // namespace game
