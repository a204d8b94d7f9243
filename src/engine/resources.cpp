#include "engine/resources.h"

#include "engine/log.h"

namespace engine {

Template::~Template() { DestroyNow(root); }

Ptr<Resource> Resources::LoadAny(std::string_view, const std::type_info&) { return NOT_BUILT(); }
Ptr<LoadOperation> Resources::LoadAnyLater(std::string_view, const std::type_info&) { return NOT_BUILT(); }
Ref<Node> Resources::Make(std::string_view, Ref<Node>) { return NOT_BUILT(); }
bool Resources::Exists(std::string_view) { return NOT_BUILT(); }
std::vector<std::string> Resources::List(std::string_view) { return NOT_BUILT(); }
void Resources::DropUnused() { NOT_BUILT(); }
const std::string& Resources::assets() {
  static const std::string folder = "assets";
  return folder;
}
const std::string& Resources::dataFolder() {
  static const std::string folder = "/tmp/fishing";
  return folder;
}
void Resources::dataFolder(std::string) { NOT_BUILT(); }
bool Resources::AddReader(const std::type_info&, std::string_view, Reader) { return true; }

Ptr<Bundle> Bundle::Open(std::string_view) { return NOT_BUILT(); }
Ptr<LoadOperation> Bundle::OpenLater(std::string_view, Callback<void(Ptr<Bundle>)>) { return NOT_BUILT(); }
std::vector<std::string> Bundle::names() const { return NOT_BUILT(); }
void Bundle::Release(bool) { NOT_BUILT(); }

void Scene::Load(std::string_view) { NOT_BUILT(); }
void Scene::Load(int) { NOT_BUILT(); }
Ptr<Scene::Loading> Scene::LoadLater(std::string_view, bool) { return NOT_BUILT(); }
Ptr<Scene::Loading> Scene::Add(std::string_view) { return NOT_BUILT(); }
const std::string& Scene::active() {
  static const std::string name;
  return name;
}
const std::vector<std::string>& Scene::names() {
  static const std::vector<std::string> names;
  return names;
}

}  // namespace engine
