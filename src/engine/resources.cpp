/*
 * Turns a path without extension into a shared resource in memory. PlaceOf cleans the path and
 * puts it below the asset or data folder, Listings finds the real names on disk, and a reader
 * chosen by type and extension makes the object, which the Store keeps for later callers. Loads
 * for later stand in one queue that StepLoads works off frame by frame. A reader must be added
 * before the first load that needs it. Nothing here is locked, so the maps and the queue belong to
 * one thread.
 */
#include "engine/resources.h"

#include <algorithm>
#include <chrono>
#include <cstdlib>
#include <deque>
#include <filesystem>
#include <map>
#include <typeindex>
#include <unordered_map>

#include "engine/frame.h"
#include "engine/layout.h"
#include "engine/log.h"
#include "engine/system/files.h"
#include "engine/text.h"
#include "engine/texture.h"
#include "engine/time.h"
#include "engine/widgets.h"

namespace engine {

namespace {

using std::string;
using std::string_view;

// --- Places

string FindAssets() {
  // Tries the program's own folder and the two above it: for /opt/game/bin/fishing that is
  // /opt/game/bin, /opt/game and /opt. If the link cannot be read, the path is empty, the loop
  // does not run and the current folder decides.
  std::error_code failure;
  const std::filesystem::path program = std::filesystem::read_symlink("/proc/self/exe", failure);
  std::filesystem::path folder = program.parent_path();
  for (int i = 0; i < 3 && !folder.empty(); ++i, folder = folder.parent_path()) {
    if (Files::IsFolder((folder / "assets").string())) return (folder / "assets").string();
  }
  return std::filesystem::absolute("assets", failure).string();
}

string FindDataFolder() {
  const auto variable = [](const char* name) -> string {
    const char* value = std::getenv(name);
    return value ? value : "";
  };
  // A relative XDG_DATA_HOME counts as unset. With neither variable set the result is
  // /tmp/fishing.
  const string data = variable("XDG_DATA_HOME"), home = variable("HOME");
  if (data.starts_with('/')) return data + "/fishing";
  return (home.empty() ? "/tmp" : home + "/.local/share") + "/fishing";
}

string& AssetFolder() {
  static string& folder = *new string(FindAssets());
  return folder;
}
string& DataFolder() {
  static string& folder = *new string(FindDataFolder());
  return folder;
}

// --- Names in any letter case

// The entries of a folder by their names in small letters. Listed anew when a name is missing and the folder may have
// changed since.
class Listings {
 public:
  using Names = std::multimap<string, string, std::less<>>;

  static Listings& Get() {
    static Listings& listings = *new Listings;
    return listings;
  }

  // The folder's real path, or nothing.
  std::optional<string> Folder(const string& root, const std::vector<string>& parts) {
    string folder = root;
    for (const string& part : parts) {
      const std::optional<string> name = Retry(folder, [&](const Names& names) { return Entry(names, part); });
      if (!name) return {};
      folder += "/" + *name;
    }
    return folder;
  }

  // The names of files that differ from this one by extension only.
  std::vector<string> Files(const string& folder, string_view stem) {
    const auto find = [&](const Names& names) -> std::optional<std::vector<string>> {
      std::vector<string> found;
      // The dot belongs to the searched start, so boat finds boat.png but not boathouse.png. A
      // second dot rules an entry out: boat.old.png belongs to boat.old.
      const string small = Text::Lower(stem) + ".";
      for (auto at = names.lower_bound(small); at != names.end() && at->first.starts_with(small); ++at) {
        if (at->first.find('.', small.size()) != string::npos) continue;
        // The exact spelling wins over another one.
        found.insert(at->second.starts_with(stem) ? found.begin() : found.end(), at->second);
      }
      return found.empty() ? std::nullopt : std::optional(found);
    };
    return Retry(folder, find).value_or(std::vector<string>());
  }

 private:
  static std::optional<string> Entry(const Names& names, const string& wanted) {
    const auto [first, last] = names.equal_range(Text::Lower(wanted));
    if (first == last) return {};
    const auto exact = std::find_if(first, last, [&](const auto& entry) { return entry.second == wanted; });
    return exact == last ? first->second : exact->second;
  }

  template <class F>
  auto Retry(const string& folder, F&& find) -> decltype(find(Names())) {
    Listing& listing = m_folders[folder];
    if (auto found = find(listing.names)) return found;
    std::error_code failure;
    const auto changed = std::filesystem::last_write_time(folder, failure);
    // Only a miss gets this far. A folder listed at second 100 has surelyBefore 98: if it last
    // changed at 97, the miss is final, and if at 99, it is listed again. A folder not listed yet
    // has the smallest time and so is always read.
    if (!failure && changed < listing.surelyBefore) return {};
    // The clock is read before the folder, so a file added during the listing still causes a new
    // one at the next miss.
    listing = {{}, std::filesystem::file_time_type::clock::now() - std::chrono::seconds(2)};
    for (string& name : engine::Files::List(folder)) listing.names.emplace(Text::Lower(name), std::move(name));
    return find(listing.names);
  }

  struct Listing {
    Names names;
    // A folder's time is coarse: only what changed well before the listing is in it for sure.
    std::filesystem::file_time_type surelyBefore = std::filesystem::file_time_type::min();
  };
  std::unordered_map<string, Listing> m_folders;
};

// A path below one of the two folders.
struct Place {
  string root;
  std::vector<string> folders;
  string name;

  string key() const { return Text::Lower(path()); }
  // Asset paths come out without their root and data paths with it, so PlaceOf leads the result
  // back to the same place.
  string path() const {
    string text = root.empty() || root == AssetFolder() ? "" : root + "/";
    for (const string& folder : folders) text += folder + "/";
    return text + name;
  }
};

// An absolute path below neither folder is not refused: its leading slash falls away, so /UI/Main
// means UI/Main among the assets. A part that is .., or one with a backslash or zero byte, gives
// nothing.
std::optional<Place> PlaceOf(string_view path) {
  Place place{AssetFolder(), {}, ""};
  if (path.starts_with('/')) {
    const auto below = [path](const string& root) {
      // Without the test for the slash, /data/fishing2 would count as being below /data/fishing.
      return path.starts_with(root) && path.substr(root.size()).starts_with('/');
    };
    if (below(DataFolder())) place.root = DataFolder();
    if (below(place.root)) path.remove_prefix(place.root.size());
  }
  for (string& part : Text::Split(path, "/")) {
    if (part == ".." || part.find('\\') != string::npos || part.find('\0') != string::npos) return {};
    if (!part.empty() && part != ".") place.folders.push_back(std::move(part));
  }
  if (place.folders.empty()) return {};
  place.name = std::move(place.folders.back());
  place.folders.pop_back();
  return place;
}

std::optional<string> FolderOf(string_view path) {
  std::optional<Place> place = PlaceOf(path);
  if (!place) return {};
  place->folders.push_back(place->name);
  const auto folder = Listings::Get().Folder(place->root, place->folders);
  return folder && Files::IsFolder(*folder) ? folder : std::nullopt;
}

std::vector<string> FilesOf(const Place& place) {
  const auto folder = Listings::Get().Folder(place.root, place.folders);
  if (!folder) return {};
  std::vector<string> files = Listings::Get().Files(*folder, place.name);
  for (string& file : files) file = *folder + "/" + file;
  return files;
}

// --- Readers and what they have read

struct Store {
  std::map<std::type_index, std::map<string, Resources::Reader, std::less<>>> readers;
  std::map<std::pair<string, std::type_index>, Ptr<Resource>> loaded;

  static Store& Get() {
    static Store& store = *new Store;
    return store;
  }
};

Ptr<Resource> ReadText(const string& file) {
  auto text = Files::ReadText(file);
  if (!text) throw std::runtime_error(file + ": cannot be read");
  const Ptr<TextFile> resource = Ptr<TextFile>::New();
  resource->text = std::move(*text);
  return resource;
}

Ptr<Resource> ReadTemplate(const string& file) {
  const Ptr<Template> resource = Ptr<Template>::New();
  resource->root = Layouts::ReadTemplate(file);
  return resource;
}

// A window that got a template as a member may have destroyed it.
bool IsSpent(const Resource& resource) {
  const Template* original = dynamic_cast<const Template*>(&resource);
  return original && !original->root;
}

const bool readers = Resources::AddReader(typeid(Template), "xml", &ReadTemplate) &&
                     Resources::AddReader(typeid(TextFile), "txt", &ReadText) &&
                     Resources::AddReader(typeid(TextFile), "json", &ReadText) &&
                     Resources::AddReader(typeid(TextFile), "csv", &ReadText) &&
                     Resources::AddReader(typeid(TextFile), "svg", &ReadText) &&
                     Resources::AddReader(typeid(TextFile), "lua", &ReadText);

// --- Loads on the way

struct Waiting {
  std::int64_t asked;
  std::function<bool()> work;  // tells whether it had to read
};
std::deque<Waiting> waiting;

// Works until one load has really read something, so hits in the store do not use up a frame. If
// a, b and c are asked for in frame 10 and only a is stored, frame 11 does a and b, and frame 12
// does c.
void StepLoads(float) {
  bool hasRead = false;
  while (!hasRead && !waiting.empty() && waiting.front().asked < Time::frame()) {
    // Taken out of the queue before it runs, because the work may queue more loads. Those carry
    // the present frame number and wait for the next frame.
    const Waiting next = std::move(waiting.front());
    waiting.pop_front();
    hasRead = next.work();
  }
}
const JoinFrame loads(Phase::Input, &StepLoads);

}  // namespace

// The original tree goes with the template, so whoever copies root must hold the template
// meanwhile, as Make does.
Template::~Template() { DestroyNow(root); }

const string& Resources::assets() { return AssetFolder(); }
void Resources::assets(string folder) {
  AssetFolder() = std::filesystem::absolute(folder).lexically_normal().string();
  // Keys of assets do not contain the root, so without this the same path would still give what
  // was read from the former folder.
  Store::Get().loaded.clear();
}
const string& Resources::dataFolder() { return DataFolder(); }
void Resources::dataFolder(string folder) { DataFolder() = std::move(folder); }

// The extension must be in small letters and without its dot, as LoadAny looks it up that way. The
// same pair added again replaces the reader.
bool Resources::AddReader(const std::type_info& type, string_view extension, Reader reader) {
  Store::Get().readers[type][string(extension)] = reader;
  return true;
}

bool Resources::Reads(const std::type_info& type) { return Store::Get().readers.contains(type); }

// Goes through the files of that name until one reader succeeds. A failure is not remembered, so
// the next call searches the disk names again.
Ptr<Resource> Resources::LoadAny(string_view path, const std::type_info& type) {
  const auto place = PlaceOf(path);
  if (!place) {
    if (!path.empty()) Log::Warning("No resource can stand at \"" + string(path) + "\"");
    return nullptr;
  }
  Store& store = Store::Get();
  const bool isWorded = type == typeid(Template) && Wording::language;  // layout files differ by language
  // With language de, the template UI/Main is kept as ui/main|de. The addition stands at the end,
  // where it does not disturb the prefix search of DropFolder.
  const auto key = std::make_pair(place->key() + (isWorded ? "|" + Wording::language() : ""), std::type_index(type));
  const auto known = store.loaded.find(key);
  if (known != store.loaded.end() && !IsSpent(*known->second)) return known->second;
  const auto& kinds = store.readers[type];
  for (const string& file : FilesOf(*place)) {
    const auto reader = kinds.find(Text::Lower(file.substr(file.rfind('.') + 1)));
    if (reader == kinds.end()) continue;
    try {
      const Ptr<Resource> resource = reader->second(file);
      if (!resource) continue;
      resource->m_path = place->path();
      return store.loaded[key] = resource;
    } catch (...) {
      Log::Error(Log::Failure());
    }
  }
  return nullptr;
}

// The path is copied because the caller's text may be gone by the next frame, while type_info
// objects live as long as the program. The result is set before the ending, so those who are woken
// find it.
Ptr<LoadOperation> Resources::LoadAnyLater(string_view path, const std::type_info& type) {
  const Ptr<LoadOperation> operation = Ptr<LoadOperation>::New();
  waiting.push_back({Time::frame(), [operation, path = string(path), &type] {
                       const std::size_t before = Store::Get().loaded.size();
                       operation->m_result = LoadAny(path, type);
                       operation->m_ending.End();
                       return Store::Get().loaded.size() != before;
                     }});
  return operation;
}

Ref<Node> Resources::Make(string_view path, Ref<Node> parent) {
  const Ptr<Template> original = Load<Template>(path);
  if (original) return original->root->Copy(parent);
  Log::Warning("There is no template \"" + string(path) + "\"");
  return nullptr;
}

// Any extension counts, even one without a reader, so true does not promise that a load succeeds.
bool Resources::Exists(string_view path) {
  const auto place = PlaceOf(path);
  return place && !FilesOf(*place).empty();
}

std::vector<string> Resources::List(string_view folder) {
  const auto found = FolderOf(folder);
  if (!found) return {};
  std::vector<string> names;
  for (const string& name : Files::List(*found)) {
    const std::size_t dot = name.rfind('.');
    if (dot != string::npos && dot > 0) names.push_back(name.substr(0, dot));
  }
  // From boat.png and boat.txt comes boat twice. Only neighbours are merged, so this relies on the
  // order of Files::List.
  names.erase(std::ranges::unique(names).begin(), names.end());
  return names;
}

void Resources::DropUnused() {
  std::erase_if(Store::Get().loaded, [](const auto& entry) {
    const Ptr<Resource>& resource = entry.second;
    // The store itself is one owner, so a count above 1 means that someone else holds the
    // resource. It is read through a reference and before As, since further pointers would raise
    // it.
    if (resource.shared().use_count() > 1 || resource.As<Template>()) return false;
    const Ptr<Texture> texture = resource.As<Texture>();
    return !texture || !texture->isDrawing();  // those are short texts, and painting them again takes long
  });
}

void Resources::DropFolder(string_view folder) {
  const auto place = PlaceOf(folder);
  if (!place) return;
  // The added slash keeps a drop of UI from taking UI2/Boat as well.
  const string start = place->key() + "/";
  std::erase_if(Store::Get().loaded, [&](const auto& entry) { return entry.first.first.starts_with(start); });
}

// --- Bundles

Ptr<Bundle> Bundle::Open(string_view path) {
  const auto place = PlaceOf(path);
  if (!place || !FolderOf(path)) return nullptr;
  const Ptr<Bundle> bundle = Ptr<Bundle>::New();
  bundle->m_path = place->path();
  return bundle;
}

Ptr<LoadOperation> Bundle::OpenLater(string_view path, Callback<void(Ptr<Bundle>)> opened) {
  const Ptr<LoadOperation> operation = Ptr<LoadOperation>::New();
  // The callback runs before the ending, so waiters see what it did. Returning true ends the loads
  // of this frame even though opening reads no resource. The bundle goes to the callback alone,
  // and the operation's result stays none.
  waiting.push_back({Time::frame(), [operation, path = string(path), opened = std::move(opened)] {
                       Log::Guard("bundle " + path, [&] { opened(Open(path)); });
                       operation->m_ending.End();
                       return true;
                     }});
  return operation;
}

std::vector<string> Bundle::names() const { return m_path.empty() ? std::vector<string>() : Resources::List(m_path); }

void Bundle::Release(bool withObjects) {
  // The drop needs the path, so it is cleared last. An empty path is what marks the bundle as
  // closed.
  if (withObjects && !m_path.empty()) Resources::DropFolder(m_path);
  m_path.clear();
}

}  // namespace engine
