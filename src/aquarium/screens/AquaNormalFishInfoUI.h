// One fish, close by: where it is from, how far it has grown, and what can be done with it.
#pragma once

#include <vector>

#include "aquarium/screens/IAquaUI.h"

namespace game {

class ClickDad;
class FeedFish;

class AquaNormalFishInfoUI : public IAquaUI {
 public:
  static constexpr AquaUIInterface Kind = AquaUIInterface::NormalFishInfoUI;
  AquaUIInterface AquaUiType() const override { return Kind; }
  void Show() override;
  void Exit() override;

  // The fish on show; none while the screen is closed.
  static const Ptr<FeedFish>& M_DateOfFeed() { return m_DateOfFeed; }
  static void M_DateOfFeed(const Ptr<FeedFish>& fish);
  ActionDefault ExitAction;  // of the cell that has opened it

 protected:
  void OnCreated() override;
  void OnDestroyed() override;

 private:
  void Follow(bool isOn);
  void SetInfo();
  void InitHit();
  void GrowthValue(int percent);
  void IsRipe(bool isRipe);
  void NeedTimeSpan(TimeSpan left);
  void IsLove(bool isLove);

  static inline Ptr<FeedFish> m_DateOfFeed;
  Ref<Label> Lable_FishName, Lable_Place, Lable_Weight, M_currGlod, M_MaxGlod, Label_NeedTime;
  Ref<Sprite> Sprite_Grade;
  std::vector<Ref<Sprite>> m_Star;
  Ref<Slider> M_Slider;
  Ref<ClickDad> Btn_Sell, Btn_Move, Btn_SellLove, Hint;
  FIELDS(AquaNormalFishInfoUI, Lable_FishName, Lable_Place, Lable_Weight, M_currGlod, M_MaxGlod, Label_NeedTime,
         Sprite_Grade, m_Star, M_Slider, Btn_Sell, Btn_Move, Btn_SellLove, Hint)
};

}  // namespace game
