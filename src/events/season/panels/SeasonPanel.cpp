/*
 * The panels of the season share their frame, depths and way out here. A panel fills itself, then
 * calls ComeIn; to close, Leave asks the season's window by name instead of hiding the panel
 * itself.
 */
#include "events/season/panels/SeasonPanel.h"

#include "core/util/animations.h"
#include "engine/layout.h"
#include "engine/widgets.h"
#include "events/EventSave.h"
#include "player/zq_UserInfo.h"
#include "ui/window/OpenWindows.h"

namespace game {

REGISTER(SeasonPanel, Component)

namespace {

const bool frame = Layouts::AddFrame("seasonpanel", R"(
    <panel>
      <sprite name="shade" sprite="white" color="04101CD0" size="4800 1800" collider="true"/>
      <panel id="m_frame"><node component="BelowTopBar"><sprite name="frame" sprite="frame" size="600 800" at="0 -40"><inside/></sprite></node></panel>
    </panel>)");

}  // namespace

const SeasonTheory& SeasonPanel::Season() { return *zq_UserInfo::UserData()->seasonTheory; }
bool SeasonPanel::HasTrack() { return Season().Style > 0; }

void SeasonPanel::ComeIn(bool isShowAnim) {
  const int depth = Get<Panel>()->depth();
  m_frame->depth(depth);
  // Inactive lists are included, so that one switched on later already lies above the frame.
  for (const Ref<ScrollView>& list : node()->AllBelow<ScrollView>(Node::Inactive)) list->panel()->depth(depth + 1);
  if (isShowAnim) start(ZqUtil::ShowAnim(m_frame));
}

void SeasonPanel::Leave() {
  if (const Ref<IView> window = UI_ViewPool::Find("ViewTiny_SeasonTheory")) {
    // The operation's name is built from the class: SeasonTheoryBuyLv calls
    // SeasonTheoryBuyLvActive. A new panel needs such an operation in the window, or it can't be
    // closed from here.
    window->Call(ClassNameOf(*this) + "Active", false);
  }
}

void SeasonPanel::SeeTrack() {
  Leave();
  OpenWindows::Visit("ViewTiny_SeasonTheoryBuy");
}

}  // namespace game
