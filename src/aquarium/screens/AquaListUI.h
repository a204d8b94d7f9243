// A screen with a list at its side. A toggle at the list's edge lets it slide out, which also closes the screen.
#pragma once

#include "aquarium/screens/IAquaUI.h"
#include "engine/tween.h"

namespace game {

class AquaListUI : public IAquaUI {
 public:
  static inline bool canClick = true;  // its cells; not while it slides

  void Show() override;
  void Exit() override;
  void In() override;
  void Refill() override;  // shown or not; the player still sees the same part of it
  void ShowValue() override;
  void CloseValue() override;
  void ToggleChange(bool isOut);

 protected:
  void OnCreated() override;
  virtual void UpdateUi() = 0;
  // So many copies of a cell below the list's grid, or another one.
  std::vector<Ref<Node>> Cells(std::size_t count) const { return Cells(MGruid, MItem, count); }
  static std::vector<Ref<Node>> Cells(const Ref<Grid>& grid, const Ref<Node>& cell, std::size_t count);

 private:
  void Arrived();
  void ResetLists();

  Ref<Node> FishListTf, MItem;
  Ref<Toggle> ToggleFishList;  // on: the list is out
  Ref<Sprite> Arrow;
  Ref<Widget> SpriteFullTitleMin;
  Ref<Grid> MGruid;
  Ref<ScrollView> MuIscrollView;
  Tween m_slide;
  FIELDS(AquaListUI, FishListTf, MItem, ToggleFishList, Arrow, SpriteFullTitleMin, MGruid, MuIscrollView)
  OPERATIONS(AquaListUI, ToggleChange)
};

}  // namespace game
