// What both forms of the result screen offer to the round. `Current` is the one that the server chose for the player.
#pragma once

#include <vector>

#include "core/Callbacks.h"
#include "ui/window/IView.h"

namespace game {

struct ResActHeroReward;

class IViewInGame_Success : public IView_Tiny {
 public:
  static Ref<IViewInGame_Success> Current();      // made when it is missing
  static inline Ref<IViewInGame_Success> Living;  // the one that has been made, or none
  // The catch goes to the server when the fish is lifted, the result opens once it hangs.
  void FishingRaceAndNormalResultCtrl();
  void LoadResult1();
  void LoadActHeroResult();
  void LoadEqpChaResult();
  void SellFishFunc();
  void _OnSellOrAqua(bool isSell, ActionDefault actSuc);

  std::vector<Ptr<ResActHeroReward>> listRewardData;
  bool isFishRank = false;  // the window of ranks is open over it
};

}  // namespace game
