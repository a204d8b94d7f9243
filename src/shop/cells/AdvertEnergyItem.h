// Energy for watching an advert, three times a day.
#pragma once

#include "engine/object.h"
#include "engine/values.h"

namespace game {
using namespace engine;

class ClickDad;
struct AdvertInfo;

class AdvertEnergyItem : public Component {
 public:
  void Show(const Ptr<AdvertInfo>& energyInfo);
  void AdverEnergy();  // after the advert

 protected:
  void Tick() override { AdvertCtrl(); }

 private:
  void AdvertCtrl();
  void Watch();

  Ptr<AdvertInfo> EnergyInfo;
  Ref<ClickDad> btn_Advert;
  Ref<Label> lblAdvert, lblTimes, lblNowTimes;
  FIELDS(AdvertEnergyItem, btn_Advert, lblAdvert, lblTimes, lblNowTimes)
};

}  // namespace game
