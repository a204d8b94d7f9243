// A gift pack of the place on the fishing screen, with the time for which it can still be had. It shows as soon as the
// window that sells it is there.
#pragma once

#include "hub/icons/IBaseIcon.h"

namespace game {

struct MapGifts;
struct zq_RewardsData;

class PlaceGiftIcon : public IBaseIcon {
 public:
  void RefreshICON();

 protected:
  struct Gift {
    Ptr<zq_RewardsData> row;  // none when the place has no such gift
    Ptr<MapGifts> state;
  };
  virtual Gift Present() const = 0;
  virtual bool IsSold() const = 0;
  virtual void Sell(const Ptr<zq_RewardsData>& row) = 0;

  void OnStarted() override;
  void OnShown() override { RefreshICON(); }
  void LateTick() override;

 private:
  Ptr<zq_RewardsData> m_row;  // none unless it is on offer
  DateTime m_end;
  Ref<Label> lbl_Name, m_MapGifttime;
  Ref<TweenScale> tween_Scale;  // in the last hour
  FIELDS(PlaceGiftIcon, lbl_Name, m_MapGifttime, tween_Scale)
};

}  // namespace game
