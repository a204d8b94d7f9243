/*
 * Lists the seven days from today on, one row copied from a template for each. Open builds the
 * rows, then lays them out and chooses level 1, since both steps walk through the finished list.
 * Afterwards ChooseLevel changes the rewards in the rows, and Expand opens one row and moves the
 * others.
 */
#include "events/competitive/hero/ViewTiny_ActHeroActForecast.h"

#include "core/ToolTime.h"
#include "engine/widgets.h"
#include "events/competitive/hero/BaseActForecastItem.h"
#include "events/competitive/hero/BaseActHeroLevel.h"
#include "ui/button/ClickDad.h"

namespace game {

REGISTER(ViewTiny_ActHeroActForecast, IView_Tiny)

void ViewTiny_ActHeroActForecast::OnCreated() {
  IView_Tiny::OnCreated();
  for (const Ref<BaseActHeroLevel>& level : m_levels) {
    level->Get<ClickDad>()->onClick = {this, [this, i = level->i()] { ChooseLevel(i); }};
  }
}

void ViewTiny_ActHeroActForecast::In() {
  IView_Tiny::In();
  // One above the window's own panel, so that the list lies over it.
  m_scroll->panel()->depth(mPanel->depth() + 1);
}

// A row gets its day before it becomes active.
void ViewTiny_ActHeroActForecast::Open() {
  constexpr int days = 7;
  IView_Tiny::Open();
  const int today = ToolTime::SerTimeNewest.dayOfWeek();
  for (int i = 0; i < days; ++i) {
    const Ref<BaseActForecastItem> row = m_row->node()->CopyInto(m_list)->Get<BaseActForecastItem>();
    // The week wraps round: if today is 5, the fourth row has i = 3 and gets (5 + 3) % 7 = 1,
    // Monday.
    row->Init((today + i) % days);
    row->node()->active(true);
    row->m_btnMore->onClick = {this, [this, row] { Expand(row); }};
    row->m_btnLess->onClick = {this, &ViewTiny_ActHeroActForecast::ResetGrid};
    listBaseActForecastItem.push_back(row);
  }
  ResetGrid();
  ChooseLevel(1);
}

void ViewTiny_ActHeroActForecast::ChooseLevel(int i) {
  for (const Ref<BaseActHeroLevel>& level : m_levels) {
    level->ShowChosen(i);
    if (level->i() != i) continue;
    const Vec3 place = m_chosen->localPosition();
    m_chosen->localPosition({level->node()->localPosition().x, place.y, place.z});
  }
  for (const Ref<BaseActForecastItem>& row : listBaseActForecastItem) row->ShowReward(i);
}

void ViewTiny_ActHeroActForecast::Expand(const Ref<BaseActForecastItem>& row) {
  constexpr float gap = 8;
  float y = 0;
  for (const Ref<BaseActForecastItem>& one : listBaseActForecastItem) {
    // Opened or closed before height() is asked, as the next row's place depends on it. Heights of
    // 100 and 250 put three rows at 0, -108 and -366. A null row matches none and closes them all.
    one == row ? one->showInfo() : one->hideInfo();
    one->node()->localPosition({0, y, 0});
    y -= one->height() + gap;
  }
}

}  // namespace game
