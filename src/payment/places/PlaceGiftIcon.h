// A gift pack of the place on the fishing screen, with the time for which it can still be had.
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
  virtual void Sell(const Ptr<zq_RewardsData>& row) = 0;
  virtual bool Hurries() const { return false; }  // it pulses in the last hour

  void OnStarted() override;
  void OnShown() override { RefreshICON(); }
  void LateTick() override;

 private:
  Ptr<zq_RewardsData> m_row;  // none unless it is on offer
  DateTime m_end;
  Ref<Sprite> picture;
  Ref<Label> lbl_Name, m_MapGifttime;
  Ref<TweenScale> tween_Scale;
  Ref<TweenColor> tween_Color;
  FIELDS(PlaceGiftIcon, picture, lbl_Name, m_MapGifttime, tween_Scale, tween_Color)
};

}  // namespace game
