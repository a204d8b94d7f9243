/*
 * Scene changes happen in two halves: a request only joins a waiting list, and a step in the
 * Scenes phase of the frame reads the scene and enters its objects. A scene that replaces the
 * present one clears the stage first, an added one does not. Requests that are not yet allowed
 * stay in the list and are tried again each frame.
 */
#include <algorithm>

#include "engine/frame.h"
#include "engine/log.h"
#include "engine/resources.h"
#include "engine/scene_events.h"
#include "engine/stage.h"
#include "engine/text.h"
#include "engine/time.h"

namespace engine {

namespace {

std::vector<Ptr<Scene::Loading>> waiting;
std::string activeName;

constexpr float kRead = 0.9F;

}  // namespace

// Scenes change when everything else of the frame is over.
struct SceneStep {
  static Ptr<Scene::Loading> Ask(std::string_view name, bool allowed, bool added, std::int64_t asked) {
    const Ptr<Scene::Loading> loading = Ptr<Scene::Loading>::New();
    loading->allowed = allowed;
    loading->m_name = name;
    loading->m_added = added;
    loading->m_asked = asked;
    waiting.push_back(loading);
    return loading;
  }

  static bool IsDue(const Ptr<Scene::Loading>& loading) {
    return loading->allowed && !loading->m_added && loading->m_asked < Time::frame();
  }

  static void Run(float) {
    // Entering a scene may push to the waiting list, which would invalidate an iteration over the
    // list itself.
    const std::vector<Ptr<Scene::Loading>> present = waiting;  // a new scene may ask for another one
    for (const Ptr<Scene::Loading>& loading : present) {
      // Asked for in frame 120, a loading is passed over in 120 and advanced from 121 on; the -1
      // of Load lets it through in the same frame.
      if (loading->m_asked < Time::frame()) Advance(*loading);
    }
    std::erase_if(waiting, [](const Ptr<Scene::Loading>& loading) { return loading->done(); });
  }

  static void Advance(Scene::Loading& loading) {
    const Ptr<Template> scene = Resources::Load<Template>("Scene/" + loading.m_name);
    if (!scene) {
      Log::Error("There is no scene \"" + loading.m_name + "\"");
      return loading.m_ending.End();
    }
    loading.m_progress = kRead;
    if (!loading.allowed) return;
    Stage& stage = Stage::Get();
    if (!loading.m_added) {
      // The name changes before the objects enter, so they already find their own scene as the
      // active one.
      activeName = loading.m_name;
      stage.ClearScene();
      stage.Bury();
    }
    loading.m_progress = 1;
    loading.m_ending.End();
    stage.Enter(*scene->root);
    Log::Guard("scene " + loading.m_name, [&] { SceneEvents::onLoaded(loading.m_name); });
  }
};

namespace {

const JoinFrame step(Phase::Scenes, &SceneStep::Run);

}  // namespace

bool SceneEvents::IsLeaving() { return std::ranges::any_of(waiting, &SceneStep::IsDue); }

void Scene::Load(std::string_view name) { SceneStep::Ask(name, true, false, -1); }

void Scene::Load(int buildIndex) {
  const std::vector<std::string>& all = names();
  // With 3 names the indices 0 to 2 are good; -1 and 3 are logged and nothing is asked for.
  if (buildIndex >= 0 && static_cast<std::size_t>(buildIndex) < all.size()) {
    return Load(all[static_cast<std::size_t>(buildIndex)]);
  }
  Log::Error("There is no scene " + std::to_string(buildIndex));
}

Ptr<Scene::Loading> Scene::LoadLater(std::string_view name, bool allowed) {
  return SceneStep::Ask(name, allowed, false, Time::frame());
}

Ptr<Scene::Loading> Scene::Add(std::string_view name) { return SceneStep::Ask(name, true, true, Time::frame()); }

const std::string& Scene::active() { return activeName; }

const std::vector<std::string>& Scene::names() {
  // Read once, at the first call. A missing file counts as an empty text and gives an empty list.
  static const std::vector<std::string> all = [] {
    std::vector<std::string> lines;
    const Ptr<TextFile> file = Resources::Load<TextFile>("Scene/scenes");
    for (const std::string& line : Text::Split(file ? file->text : "", "\n")) {
      if (const std::string_view name = Text::Trim(line); !name.empty()) lines.emplace_back(name);
    }
    return lines;
  }();
  return all;
}

}  // namespace engine
