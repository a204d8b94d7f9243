// What the aquarium's windows show of a fish: how far it has grown and what it is worth, by the server's clock and the
// bonus of its own tank.
#pragma once

#include <memory>

#include "aquarium/sim/FishingAqua.h"
#include "engine/callback.h"

namespace game {

class FeedFish : public std::enable_shared_from_this<FeedFish> {
 public:
  FeedFish(Ptr<FishingAqua> record, int index);
  void UpdateFeelInfo();  // until it is ripe
  void Lover();           // asks the server to mark it as kept, or no longer

  // Run whenever the value is set, changed or not.
  Callback<void(int)> EventGrowthValueChange, EventGoldChange;
  Callback<void(TimeSpan)> EventNeedTimeChange;
  Callback<void(bool)> EventIsRipeChange, EventIsLoveChange;

  const Ptr<FishingAqua>& MFishingAquaFish() const { return m_FishingAquaFish; }
  int Index() const { return index; }              // in its tank
  int GrowthValue() const { return growthValue; }  // per cent
  int Gold() const { return gold; }
  int RipeGold() const;  // what it will be worth
  bool IsRipe() const { return isRipe; }
  TimeSpan NeedTime() const { return needTime; }
  bool IsLove() const { return isLove; }  // kept: it can't be sold

 private:
  template <class T>
  static void Set(T& member, T value, const Callback<void(T)>& told) {
    member = value;
    told(value);
  }

  Ptr<FishingAqua> m_FishingAquaFish;
  int index = 0, growthValue = 0, gold = 0;
  bool isRipe = false, isLove = false;
  TimeSpan needTime;
  int nTotalMin = 0;
  DateTime growTime;  // when it is ripe
};

}  // namespace game
