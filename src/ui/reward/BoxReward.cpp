/*
 * Lays out the contents of a chest as a row of item cells and fades them in and out. Init refills
 * the row and fits the background to it, and Show does the fading; a touch while the box is shown
 * calls Show(false).
 */
#include "ui/reward/BoxReward.h"

#include "data/Equip.h"
#include "engine/touch.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "items/cells/ItemPrefab.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(BoxReward, Component)

void BoxReward::OnCreated() {
  Get<Widget>()->alpha(0);
  Touch::onTouch += {this, [this](Ref<Node>) {
                       if (isShowReward) Show(false);
                     }};
}

void BoxReward::Init(const std::vector<zq_QuestItem>& items) {
  constexpr float cell = 122, edge = 50;
  for (const Ref<Node>& old : m_GridItem->node()->children()) Destroy(old);
  for (const zq_QuestItem& item : items) {
    UI_ViewPool::GetCommonUI<ItemPrefab>("ItemPrefab", m_GridItem->node())
        ->Init(item.ID, item.Cont, ItemShow::Bag, false, true, 0);
  }
  // Three items give 3 * 122 + 50 = 416.
  m_background->width(static_cast<float>(items.size()) * cell + edge);
  m_GridItem->Reposition();
}

void BoxReward::Show(bool isShown) {
  const Ref<Widget> all = Get<Widget>();
  const Ref<IView> window = node()->Above<IView>();
  if (window) node()->Above<Panel>()->depth(window->GetPanel()->depth() + 2);
  isShowReward = isShown;
  // A fade still running would work against the new one.
  Tween::KillAll(all);
  Tween::Alpha(all, isShown ? 1 : 0, 0.3F);
}

}  // namespace game
