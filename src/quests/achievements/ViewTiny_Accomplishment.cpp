/*
 * Shows the achievements in a list of reused cells, with a bar for the whole. Show and Exit do
 * their work inside the callback of the splash effect, so nothing changes until the effect calls
 * back. ShowItem fills the cells from a fresh GetMyAchvData and resets the scroll, while Renew
 * alone leaves the reset out. After a reward has been taken, PlayAchieveMove starts the routine
 * that sorts the list again.
 */
#include "quests/achievements/ViewTiny_Accomplishment.h"

#include <algorithm>

#include "engine/text.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "quests/achievements/AchieveItem.h"
#include "quests/achievements/MyAchievementData.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "ui/marks/MarkSMgr.h"
#include "ui/mask/View_Masks.h"
#include "ui/widgets/splashEffect.h"

namespace game {

REGISTER(ViewTiny_Accomplishment, IView_Tiny)

// --- In and out

void ViewTiny_Accomplishment::Show() {
  splashEffect::Instance->PlayAnima({this,
                                     [this] {
                                       In();
                                       VoiceCtrl_UIS::Play(zq_UI_SOUND::GoAchieve);
                                       ShowItem();
                                     }},
                                    0.3F);
}

void ViewTiny_Accomplishment::In() {
  IView_Tiny::In();
  m_scroll->panel()->depth(mPanel->depth() + 1);
}

void ViewTiny_Accomplishment::Exit(ActionDefault act) {
  splashEffect::Instance->PlayAnima({this,
                                     [this, act] {
                                       VoiceCtrl_UIS::Play(zq_UI_SOUND::PublicOut);
                                       act();
                                       Out();
                                     }},
                                    0.3F);
}

void ViewTiny_Accomplishment::Out() {
  IView_Tiny::Out();
  if (MarkSMgr::Instance) MarkSMgr::Instance->SetAlive_NumMarkDownNew(NumMarkType::Achievement);
}

// --- The list

void ViewTiny_Accomplishment::ShowItem() {
  Renew();
  m_scroll->Reset();
}

void ViewTiny_Accomplishment::Renew() {
  const std::vector<MyAchievementData> all = MyAchievementData::GetMyAchvData();
  m_goItem->node()->active(false);
  // The template must not be a child of the grid, or Child(0) would be the hidden template itself.
  // Cells are added but not removed, which fits a number of rows that depends on the table alone.
  const Ref<Node> list = m_grid->node();
  while (list->childCount() < all.size()) m_goItem->node()->CopyInto(list)->active(true);
  for (std::size_t i = 0; i < all.size(); ++i) list->Child(i)->Get<AchieveItem>()->InitUI(all[i]);
  m_grid->Reposition();
  // Rewarded ones count too: 3 waiting, 5 rewarded and 12 on the way give "8/20" and a bar at 0.4.
  const auto done = std::ranges::count_if(all, [](const auto& one) { return one.State != Achievement::None; });
  ShowAllAchvPercentNew(static_cast<int>(done), static_cast<int>(all.size()));
}

void ViewTiny_Accomplishment::ShowAllAchvPercentNew(int done, int all) {
  const Ref<Slider> bar = m_allPercent;
  const float end = all > 0 ? static_cast<float>(done) / static_cast<float>(all) : 0;
  m_lblAll->text(Text::Format("{0}/{1}", {done, all}));
  // An older tween on the bar would go on writing its own values against the new one.
  Tween::KillAll(bar);
  Tween::To(bar, [bar] { return bar->value(); }, [bar](float value) { bar->value(value); }, end, 0.5F);
}

void ViewTiny_Accomplishment::PlayAchieveMove(const Ref<AchieveItem>& cell) { start(Rearrange(cell)); }

// The cell comes by value because the routine goes on after its caller has returned. The lock
// lives in the routine's frame, so it is held until the list has been redrawn.
Routine ViewTiny_Accomplishment::Rearrange(Ref<AchieveItem> cell) {
  const InputLock lock;
  if (cell) Tween::PunchScale(cell->node(), Vec3(0.1F), 0.4F, 3);
  VoiceCtrl_UIS::Play(zq_UI_SOUND::GetChestItem);
  co_await Seconds(0.8F);
  ShowItem();
}

}  // namespace game
