/*
 * Opens asset bundles below the packaged folder or the data folder and hands their contents to the
 * callers. A single asset comes from the bundle of its own name, while water and background art is
 * loaded as a numbered run from one bundle. The bundles of such runs are collected in the
 * instance's list until ClearOnLeaveScene releases them.
 */
#include "boot/files/OtherBundle.h"

#include "boot/TSinglePath.h"
#include "core/DebugSwitches.h"
#include "core/Debugger.h"
#include "engine/resources.h"
#include "engine/text.h"
#include "engine/texture.h"
#include "web/EVT.h"

namespace game {

namespace {

constexpr const char *Items = "/item/", *Others = "/other/";
constexpr int WaterFrames = 59, BackgroundFrames = 49;

// The folder has to end with a slash, as nothing is put between it and the name. Only the path is
// in lower case; LoadOne asks the bundle for the asset with the name as given.
Ptr<Bundle> Open(const std::string& folder, std::string_view name) {
  const std::string path = folder + Text::Lower(name);
  Ptr<Bundle> bundle = Bundle::Open(path);
  if (zq_Log::Bundle && !bundle) Debugger::Log("other bundle load fail:" + path);
  return bundle;
}

// One asset of the bundle of its name.
template <class T>
Ptr<T> LoadOne(const std::string& folder, std::string_view name) {
  const Ptr<Bundle> bundle = Open(folder, name);
  return bundle ? bundle->Load<T>(name) : nullptr;
}

void Keep(const Ptr<Bundle>& bundle) {
  bundle->Release(false);
  // Without an instance the bundle is not remembered, and ClearOnLeaveScene will not reach it.
  if (OtherBundle::_instance) OtherBundle::_instance->AddToCache(bundle);
}

bool GiveText(const char* name, const ActionGeneric<std::string>& act) {
  const Ptr<TextFile> file = LoadOne<TextFile>(TSinglePath::Streaming() + Others, name);
  if (file) act(file->text);
  return static_cast<bool>(file);
}

}  // namespace

Ref<OtherBundle> OtherBundle::_instance;

REGISTER(OtherBundle, Component)

Ptr<Template> OtherBundle::LoadItem(std::string_view fileName) {
  return LoadOne<Template>(TSinglePath::Streaming() + Items, fileName);
}

Ptr<Texture> OtherBundle::LoadTexture(std::string_view fileName) {
  return LoadOne<Texture>(TSinglePath::PERSISTENTPATH() + "/", fileName);
}

void OtherBundle::TryWater(int waterIdx, const ActionGeneric<Textures>& p) {
  Textures frames;
  // Water 7 opens water_007 and asks for water_007_01 up to water_007_59.
  if (const Ptr<Bundle> bundle = Open(TSinglePath::Streaming() + Others, Text::Format("water_{0:000}", {waterIdx}))) {
    for (int i = 1; i <= WaterFrames; ++i) {
      Ptr<Texture> frame = bundle->Load<Texture>(Text::Format("water_{0:000}_{1:00}", {waterIdx, i}));
      if (!frame) break;
      frames.push_back(std::move(frame));
    }
    Keep(bundle);
  }
  // The action is called even when the bundle is missing, then with an empty list.
  p(std::move(frames));
}

void OtherBundle::TryStageBg(int stageIdx, const ActionGeneric<std::vector<Ptr<Template>>, Textures>& p) {
  std::vector<Ptr<Template>> models;
  Textures textures;
  if (const Ptr<Bundle> bundle = Open(TSinglePath::Streaming() + Others, Text::Format("bg_{0:00}", {stageIdx}))) {
    for (int i = 1; i <= BackgroundFrames; ++i) {
      const std::string name = Text::Format("stage_{0:00}_{1:00}", {stageIdx, i});
      // One number may stand for a model or a texture, so the model is tried first and the texture
      // under the same name next. Only when both are missing does the run end. For stage 3 the
      // names go from stage_03_01 to stage_03_49.
      if (Ptr<Template> model = bundle->Load<Template>(name)) {
        models.push_back(std::move(model));
      } else if (Ptr<Texture> texture = bundle->Load<Texture>(name)) {
        textures.push_back(std::move(texture));
      } else {
        break;
      }
    }
    Keep(bundle);
  }
  p(std::move(models), std::move(textures));
}

void OtherBundle::TryGameData(const ActionGeneric<std::string>& act) { GiveText("data", act); }

void OtherBundle::TryFontData(const ActionGeneric<std::string>& act) {
  // The event goes out only when the text was found, and after the action has had it.
  if (GiveText("font", act)) EVT::Tut("GoFishing", "14");
}

void OtherBundle::ClearOnLeaveScene() {
  if (!_instance) return;
  for (const Ptr<Bundle>& bundle : _instance->_list) {
    if (zq_DebugSwitch::GameLog) Debugger::Log("离开钓鱼场景,场景bundle清理");
    if (bundle->isOpen()) bundle->Release(true);
  }
  // The list lets go of its bundles before the unused resources are dropped.
  _instance->_list.clear();
  Resources::DropUnused();
}

}  // namespace game
