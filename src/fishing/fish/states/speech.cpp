/*
 * Tells lines one by one in the story window while game time stands still. SayInFight stops time
 * and opens the window; Say shows the first line and passes the rest on to itself at the next
 * press.
 */
#include "fishing/fish/states/speech.h"

#include "engine/time.h"
#include "tutorial/ViewTiny_StoryMode.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

namespace {

// Needs at least one line, for it reads the first before it looks whether more are left.
void Say(const Ref<ViewTiny_StoryMode>& window, std::vector<std::string> lines, const ActionDefault& done) {
  window->StoryDesc(LocalizationFishS::Get(lines.front()));
  lines.erase(lines.begin());
  if (!lines.empty()) return window->AnyPlaceCtrl([window, lines, done] { Say(window, lines, done); });
  window->AnyPressCtrl([window, done] {
    // Time runs again before done is called, so what comes next does not start in a frozen round.
    Time::scale(1);
    window->StoryClose(true);
    done();
  });
}

}  // namespace

void SayInFight(std::vector<std::string> lines, ActionDefault done) {
  const Ref<ViewTiny_StoryMode> window = SingleView<ViewTiny_StoryMode>::Instance();
  if (!window) return done();
  Time::scale(0);
  window->mainBg->localPosition({0, -363, 0});
  constexpr int speaker = 2;
  window->StoryShow("", {}, speaker, true);
  Say(window, std::move(lines), done);
}

}  // namespace game
