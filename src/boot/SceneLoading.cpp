#include "boot/SceneLoading.h"

#include "boot/GlobeBundle.h"
#include "boot/PreStart.h"
#include "boot/View_GameStartLoading.h"
#include "core/pool/GameObjectPool.h"
#include "data/tables/FishTables.h"
#include "data/tables/WorldTables.h"
#include "data/zq_GameData.h"
#include "engine/log.h"
#include "engine/math.h"
#include "engine/text.h"
#include "engine/widgets.h"
#include "events/competitive/Race.h"
#include "events/festival/specialFish.h"
#include "scene/place/MapSInfo.h"
#include "scene/place/ScenePlace.h"
#include "tutorial/Tut_Switch.h"
#include "ui/effects/fades.h"
#include "ui/icon/IconItem.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/window/UISceneManager.h"

namespace game {

Ref<SceneLoading> SceneLoading::instance;

REGISTER(SceneLoading, Component)

namespace {

constexpr int kTips = 22, kEnglishTip = 15;
constexpr int kFirstPlace = 3;  // its scene in the order of the build
// In front of all windows while one of them arrives, or behind them.
constexpr int kInFront = 10000, kBehind = -10000;

}  // namespace

void SceneLoading::OnCreated() {
  instance = this;
  m_lock.emplace();  // only here: the layout from which the scene is made stays
  Log::Guard("the fish of the loading scene", [this] { ShowFish(); });
  ShowTip();
}

void SceneLoading::ShowFish() {
  if (zq_GameData::m_dicPlace.empty()) return;
  const std::vector<Ptr<zq_MapFishData>>& fishes = MapSInfo::CurPlace()->m_fishes;
  if (fishes.empty()) return;
  Ptr<zq_MapFishData> chosen = fishes[static_cast<std::size_t>(Random::Range(0, static_cast<int>(fishes.size())))];
  if (ZqUtil::IsSpecialFish(chosen->m_iTypeGroup)) chosen = fishes.front();
  fishIconItem->spriteName(chosen->m_strFishID);
  fishIconItem->node()->localScale(chosen->m_fishData->m_fLoadingFishSize / 2.5F);
}

void SceneLoading::ShowTip() {
  lblHint->text(LocalizationFishS::Get("_Tips") + ":");
  const bool isEnglish = LangS::eLan() == Language::Lan_English;
  if (isEnglish) lblDescribe->spacing(Vec2(0));
  const int tip = isEnglish ? kEnglishTip : Random::Range(1, kTips + 1);
  const std::string key = Text::Format("_TipLoading_{0:00}", {tip});
  if (LocalizationFishS::IsExists(key)) lblDescribe->text((isEnglish ? "" : " ") + LocalizationFishS::Get(key));
}

void SceneLoading::OnStarted() {
  GameObjectPool::instance()->ClearAll();
  const ESceneType target = GlobeBundle::ETargetScene;
  // The start-up screen stays in front until the house stands.
  const bool isStart = target == ESceneType::UIMain && View_GameStartLoading::Instance;
  m_panel->depth(isStart ? kBehind : kInFront);
  if (!isStart) Screen::on(false);                                       // whoever arrives switches it on again
  Screen::brightness(target == ESceneType::UIMain && !isStart ? 0 : 1);  // it grows light with the house
  switch (target) {
    case ESceneType::UIMain:
      return GoToHouse();
    case ESceneType::Aquarium:
      Scene::LoadLater(EnumName(target));
      return;
    default:
      return GoToRound();
  }
}

void SceneLoading::GoToHouse() {
  PreStart::FirstInGame = true;
  async3 = Scene::LoadLater(EnumName(ESceneType::UIMain), false);
  // The fishing screen has left something to do on the way out; that opens the house too.
  if (!UISceneManager::listActionDefault.empty()) {
    start(RunExitActions());
    return;
  }
  Log::Guard("the house", [] {
    if (const Ref<IView_UI> house = UI_ViewPool::GiveSceneUI("UI_House")) house->In();
  });
  async3->allowed = true;
  if (!View_GameStartLoading::Instance) ZqUtil::UICamerMask(zq_UICamerMaskMode::black, 0.5F, false);
}

Routine SceneLoading::RunExitActions() {
  const std::vector<ActionDefault> actions = UISceneManager::listActionDefault;
  for (const ActionDefault& action : actions) {
    if (!action) continue;
    Log::Guard("an action on the way out", action);
    co_await NextFrame();
  }
  async3->allowed = true;
  UISceneManager::listActionDefault.clear();
  ZqUtil::UICamerMask(zq_UICamerMaskMode::black, 1, false);
}

void SceneLoading::GoToRound() {
  Screen::brightness(0);  // the round's camera brings the interface back
  const int place = kFirstPlace + ScenePlace::Index();
  Scene::LoadLater(GlobeBundle::ETargetScene == ESceneType::Fishing ? Scene::names().at(static_cast<std::size_t>(place))
                                                                    : ScenePlace::SceneName);
  if (Race::Type != RaceType::Null) Scene::Add("Race");
  if ((Tut_Switch::sm_bFirstInGame || Tut_Switch::sm_bNovice) && View_GameStartLoading::Instance) {
    Destroy(View_GameStartLoading::Instance->node());
  }
}

}  // namespace game
