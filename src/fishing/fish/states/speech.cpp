#include "fishing/fish/states/speech.h"

#include "engine/time.h"
#include "tutorial/ViewTiny_StoryMode.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

namespace {

void AfterTap(const Ref<ViewTiny_StoryMode>& window, std::vector<std::string> lines, ActionDefault done) {
  window->AnyPlaceCtrl([window, lines = std::move(lines), done = std::move(done)]() mutable {
    if (lines.empty()) {
      Time::scale(1);
      window->StoryClose(true);
      return done();
    }
    window->StoryDesc(LocalizationFishS::Get(lines.front()));
    lines.erase(lines.begin());
    AfterTap(window, lines, done);
  });
}

}  // namespace

void SayInFight(std::vector<std::string> lines, ActionDefault done) {
  const Ref<ViewTiny_StoryMode> window = SingleView<ViewTiny_StoryMode>::Instance();
  if (!window) return done();
  Time::scale(0);
  window->mainBg->localPosition({0, -363, 0});
  constexpr int speaker = 2;
  window->StoryShow(LocalizationFishS::Get(lines.front()), {}, speaker, true);
  lines.erase(lines.begin());
  AfterTap(window, std::move(lines), std::move(done));
}

}  // namespace game
