// The aquarium itself, with nothing before it but the tank's name and the ways to everything else.
#pragma once

#include "aquarium/screens/IAquaUI.h"
#include "engine/tween.h"

namespace game {

class AquaMainUI : public IAquaUI {
 public:
  static constexpr AquaUIInterface Kind = AquaUIInterface::AquaMainUI;
  AquaUIInterface AquaUiType() const override { return Kind; }
  void In() override;
  void ShowFullhit();  // "full" comes up and shrinks into its sign
  void ChangeRotationRock();
  void MeumToggleChage(bool isOpen);

  Ref<Widget> hitRotatiaon;  // that the device can be turned
  Ref<ClickDad> GoSylphlikeFish;

 protected:
  void OnCreated() override;
  void OnStarted() override;
  void Arrange(bool isCrosswise) override;

 private:
  void ExplainIcons();
  void ShowLock();

  Ref<Label> Label_NorFish, LabelAquaName;
  Ref<Widget> SpriteFullTitle, SpriteFullTitleMin, IconExplain;
  Ref<Node> MeumTF;
  Ref<Toggle> MeunToggle;
  Ref<Sprite> MeunToggleTitle, Rotation;
  Ref<ClickDad> GoNorFish, GoAquarium, GoLastAqua, GoNextAqua, FishIconExplain, FullHint, RotationRock;
  Tween tweenMeumOpen, _tweenIconExplain;
  Sequence seq;
  FIELDS(AquaMainUI, hitRotatiaon, GoSylphlikeFish, Label_NorFish, LabelAquaName, SpriteFullTitle, SpriteFullTitleMin,
         IconExplain, MeumTF, MeunToggle, MeunToggleTitle, Rotation, GoNorFish, GoAquarium, GoLastAqua, GoNextAqua,
         FishIconExplain, FullHint, RotationRock)
  OPERATIONS(AquaMainUI, MeumToggleChage)
};

}  // namespace game
