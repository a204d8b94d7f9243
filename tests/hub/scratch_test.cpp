/*
 * Starts the game with a made-up player and takes a picture or a film of the hub for someone to
 * look at; the only thing it asserts is that the start succeeds. Environment variables steer it:
 * SIZE and EXP take effect before the start, MINUTE sets the clock after it, and FILM and NAME
 * decide what is recorded and under which name.
 */
#include <cstdlib>
#include "boot/PreStart.h"
#include "engine/widgets.h"
#include "core/ToolTime.h"
#include "engine/text.h"
#include "fishing/FishingScene.h"
#include "hub/UI_House.h"
#include "hub/UI_HouseMenu.h"
#include "hub/ViewInner_CommTops.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/window/OpenWindows.h"
#include "boot/View_GameStartLoading.h"
namespace game {
namespace {
// The default counts only for a variable that isn't set; one that is set but empty stays empty.
std::string Env(const char* n, const char* d) { const char* v = std::getenv(n); return v ? v : d; }
struct Scratch : StartedGame {};
TEST_F(Scratch, Hub) {
  const std::string size = Env("SIZE", "640x1136");
  // SIZE must be two numbers with an x between them: 640x1136 becomes a width of 640 and a height
  // of 1136.
  const auto parts = Text::Split(size, "x");
  drive::ScreenSize(Text::Int(parts[0]), Text::Int(parts[1]));
  // EXP goes into the JSON as it stands, so it must be a number. The file has to be written before
  // the server is told to read it.
  Files::Write("/tmp/hub/player.json", [&] { const std::string t = R"({"Base":{"Exp":)" + Env("EXP", "0") + R"(,"Gold":12500,"Jewel":340},"PlayData":{"CastingCnt":9,"CatchCnt":9,"CatchCntSTwo":2,"IsSkipTut":1,"MaxPlaceIdx":1},"Aqua":{"id":"Aqua_01_01","p":{"Aqua_01_01":[{"t1":"Fish_01_01_01"},{"t1":"Fish_01_01_02"},{"t1":"Fish_01_01_03"}]},"a":["Aqua_01_01"]}})"; return Bytes(t.begin(), t.end()); }());
  server::Order(server, "player /tmp/hub/player.json");
  if (std::getenv("MINUTE")) { }
  ASSERT_TRUE(Start());
  drive::Until([] { return !View_GameStartLoading::Instance; });
  // The arrival is filmed before the 12 seconds below are run, since it would be over by then.
  if (Env("FILM", "") == "arrive") { drive::Film("arrive", 40); return; }
  const int minute = Text::Int(Env("MINUTE", "0"));
  ToolTime::SerTimeNewest = DateTime(2024, 3, 7, 12, minute, 5);
  drive::Run(12);
  if (const Ref<ViewInner_CommTops> bar = SingleView<ViewInner_CommTops>::Living()) {
    std::printf("bar active %d self %d alpha %f at %f %f depth %d parent %s top %f\n", bar->node()->active(), bar->node()->activeSelf(), bar->GetPanel()->alpha(), bar->node()->localPosition().x, bar->node()->localPosition().y, bar->GetPanel()->depth(), "", bar->node()->FindDeep("m_tmTopBar")->localPosition().y);
  } else std::printf("no bar\n");
  const std::string what = Env("FILM", "");
  const std::string name = Env("NAME", "hub");
  if (what.empty()) { drive::Picture(name); return; }
  const Ref<UI_HouseMenu> menu = UI_HouseMenu::Instance;
  if (what == "fish") menu->_GoFishing();
  if (what == "aqua") menu->GoScene(zq_GoSceneType::GoAquarium, [] {});
  if (what == "book") menu->GoScene(zq_GoSceneType::HandBook, [] {});
  if (what == "achv") menu->GoScene(zq_GoSceneType::Achieve, [] {});
  // The move has only just been started above, so the film shows it from its beginning. A FILM
  // value that none of the lines above knows films the hub as it is.
  drive::Film(name, 24);
}
}
}
