/*
 * Slides a list in and out with one kept tween, played forwards to bring it in and backwards to
 * put it out. Show and Exit set the toggle, ToggleChange runs the slide, and Arrived ends it at
 * either side. Subclasses fill the cells in UpdateUi.
 */
#include "aquarium/screens/AquaListUI.h"

#include "aquarium/screens/AquaUISceneManager.h"
#include "aquarium/screens/AquaValues.h"
#include "engine/widgets.h"
#include "ui/button/ClickDad.h"

namespace game {

REGISTER(AquaListUI, IAquaUI)

void AquaListUI::OnCreated() {
  constexpr float seconds = 0.7F;
  IAquaUI::OnCreated();
  MItem->active(false);
  const ActionDefault arrived{this, &AquaListUI::Arrived};
  m_slide = Tween::Move(FishListTf, Vec3(0), seconds).Paused().Kept().OnEnd(arrived).OnRewound(arrived);
}

void AquaListUI::Show() {
  IAquaUI::Show();
  ToggleFishList->value(false);
}

void AquaListUI::Exit() {
  IAquaUI::Exit();
  ToggleFishList->value(true);
}

void AquaListUI::In() {
  IAquaUI::In();
  Refill();
  ResetLists();
}

void AquaListUI::ResetLists() {
  for (const Ref<ScrollView>& list : node()->AllBelow<ScrollView>(Node::Inactive)) list->Reset();
}

void AquaListUI::Refill() {
  // Compared after UpdateUi: the lists scroll back to their start only if the number of cells has
  // changed.
  const std::size_t cells = MGruid->node()->childCount();
  ShowValue();
  SpriteFullTitleMin->alpha(AreTanksFull() ? 1 : 0);
  UpdateUi();
  if (MGruid->node()->childCount() != cells) ResetLists();
}

void AquaListUI::ShowValue() {
  IAquaUI::ShowValue();
  MWidValue->Fade(1);
}

void AquaListUI::CloseValue() {
  IAquaUI::CloseValue();
  MWidValue->Fade(0);
}

void AquaListUI::ToggleChange(bool isOut) {
  const Ref<AquaUISceneManager> screens = AquaUISceneManager::instance();
  Arrow->flippedX = isOut;
  // Static, so it holds for the cells of every such list until Arrived lifts it.
  canClick = false;
  if (!isOut) return m_slide.Play();
  const AquaUIInterface shown = screens->CurrUI();
  // Arrived closes this screen only if it is the current one, so fish details before it go first.
  if (shown == AquaUIInterface::NormalFishInfoUI || shown == AquaUIInterface::PsionicFishInfoUI) screens->Return();
  CloseValue();
  m_slide.PlayBack();
}

void AquaListUI::Arrived() {
  canClick = true;
  const Ref<AquaUISceneManager> screens = AquaUISceneManager::instance();
  if (ToggleFishList->value() && screens->CurrUI() == AquaUiType()) screens->Return();
}

std::vector<Ref<Node>> AquaListUI::Cells(const Ref<Grid>& grid, const Ref<Node>& cell, std::size_t count) {
  // Only the difference is removed from the end or copied, so the cells that stay keep their old
  // content until the caller fills them.
  const Ref<Node> parent = grid->node();
  while (parent->childCount() > count) Destroy(parent->Child(parent->childCount() - 1));
  while (parent->childCount() < count) cell->CopyInto(parent)->active(true);
  grid->Reposition();
  return parent->children();
}

}  // namespace game
