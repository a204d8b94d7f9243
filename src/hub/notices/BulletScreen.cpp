/*
 * Fills a small pool of labels with tips and sends them across the screen one by one. AddTips
 * makes the pool and loads the general texts, AddSceneTips adds one for the present water, and
 * TimerBulletScreen leads to CreateBulletScreen, which picks a free line. A line's active flag is
 * its only busy mark. AddTips empties the list of texts, so AddSceneTips has to come after it.
 */
#include "hub/notices/BulletScreen.h"

#include <algorithm>

#include "core/timers/countdowns.h"
#include "data/tables/WorldTables.h"
#include "engine/text.h"
#include "engine/widgets.h"
#include "scene/place/MapSInfo.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/window/UISceneManager.h"

namespace game {

Ref<BulletScreen> BulletScreen::Instance;
REGISTER(BulletScreenItem, Component)
REGISTER(BulletScreen, Component)

// --- A line

void BulletScreenItem::Init(const std::string& desc, int index) {
  constexpr Color colors[] = {{1, 1, 1}, {1, 0.91F, 0.55F}, {0.62F, 0.93F, 1}};
  constexpr float start = 600, rowHeight = 50;
  node()->active(true);
  // Row 0 is the highest: with five rows, index 0 gives y = 200 and index 4 gives y = 0.
  node()->localPosition({start, static_cast<float>(Rows - 1 - index) * rowHeight, 0});
  mainLabel->color(colors[index % 3]);
  mainLabel->text(desc);
  twMove = Tween::MoveX(node(), Random::Range(-700.0F, -640.0F), Random::Range(10.0F, 15.0F))
               .Ease(Ease::Linear)
               .OnEnd({this, &BulletScreenItem::DestroyOwn});
}

void BulletScreenItem::DestroyOwn() {
  // A line can be taken away in mid-run. Were its tween left going, its end would hide the line
  // again after a new tip had started on it.
  twMove.Kill();
  node()->active(false);
}

// --- All of them

void BulletScreen::OnCreated() {
  Instance = this;
  original_Timer = Timer = Random::Range(1.0F, 2.0F);
}

void BulletScreen::AddTips() {
  constexpr int tips = 93;
  if (Hide) return;
  // The pool is filled up to five only, so a second call reuses the copies and just reloads the
  // texts.
  while (bulletScreen.size() < BulletScreenItem::Rows) {
    const Ref<Node> line = goLabel_BulletScreen->node()->Copy(UISceneManager::IViewTiny());
    line->localScale(1);
    line->active(false);
    bulletScreen.push_back(line->Get<BulletScreenItem>());
  }
  listStrBulletScreen.clear();
  for (int tip = 1; tip <= tips; ++tip) {
    // The number is padded to three digits: tip 7 has the key barrage_currency_007.
    listStrBulletScreen.push_back(LocalizationFishS::Get(Text::Format("barrage_currency_{0:000}", {tip})));
  }
}

void BulletScreen::AddSceneTips() {
  if (Hide) return;
  const std::string tip = LocalizationFishS::Get("barrage_" + MapSInfo::CurPlace()->m_strWaterType + "_001");
  // Coming back to the same water doesn't add its tip twice, which would make it more likely to be
  // drawn.
  if (std::ranges::count(listStrBulletScreen, tip) == 0) listStrBulletScreen.push_back(tip);
}

void BulletScreen::TimerBulletScreen() {
  if (!Hide) ZqUtil::TimerUtil(Timer, original_Timer, {}, {this, &BulletScreen::CreateBulletScreen});
}

// At most one starts at a time.
void BulletScreen::CreateBulletScreen() {
  if (Hide || listStrBulletScreen.empty()) return;
  for (std::size_t i = 0; i < bulletScreen.size(); ++i) {
    // A free line starts with a chance of one in three, tried from the top row down. With all five
    // free, nothing starts in about 13 of 100 calls.
    if (bulletScreen[i]->IsBusy() || Random::Range(0, 3) != 1) continue;
    const int tip = Random::Range(0, static_cast<int>(listStrBulletScreen.size()));
    return bulletScreen[i]->Init(listStrBulletScreen[static_cast<std::size_t>(tip)], static_cast<int>(i));
  }
}

void BulletScreen::ForceToDestroy() {
  for (const Ref<BulletScreenItem>& line : bulletScreen) line->DestroyOwn();
}

}  // namespace game
