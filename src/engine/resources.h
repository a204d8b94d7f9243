// What is loaded by path: without extension, in any letter case, by type. What is missing or of another type is none.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/object.h"
#include "engine/routine.h"

namespace engine {

class Resource {
 public:
  virtual ~Resource() = default;
  const std::string& path() const { return m_path; }

 private:
  friend struct Resources;
  std::string m_path;
};

// A text as it stands in its file, without a byte-order mark.
class TextFile : public Resource {
 public:
  std::string text;
};

// A window, cell, model or effect, of which copies are made. `root` itself never lives.
class Template : public Resource {
 public:
  ~Template() override;
  Ref<Node> root;
};

// A load on the way. Several may wait for it; it goes on when a routine that asked is stopped.
class LoadOperation {
 public:
  bool done() const { return m_ending.over(); }
  Ending ending() const { return m_ending; }
  template <class T>
  Ptr<T> result() const {
    return m_result.As<T>();
  }

 private:
  friend struct Resources;
  friend class Bundle;
  Ending m_ending;
  Ptr<Resource> m_result;
};

struct Resources {
  // Kinds: Template, TextFile, Texture, SoundClip, Clip, Material. Read once and shared. A file that cannot be read is
  // logged and none.
  template <class T>
  static Ptr<T> Load(std::string_view path) {
    return LoadAny(path, typeid(T)).template As<T>();
  }
  // One file a frame is read; at the soonest done in the next one.
  template <class T>
  static Ptr<LoadOperation> LoadLater(std::string_view path) {
    return LoadAnyLater(path, typeid(T));
  }
  // A copy of the template there, or none, which is logged.
  static Ref<Node> Make(std::string_view path, Ref<Node> parent = nullptr);
  static bool Exists(std::string_view path);
  // Names (without folder and extension) of the resources in a folder.
  static std::vector<std::string> List(std::string_view folder);
  // Forgets what nobody uses. Templates stay, because windows are made from them again and again.
  static void DropUnused();
  // Forgets all that was read from a folder. Who still uses it keeps it.
  static void DropFolder(std::string_view folder);

  // The folder of assets, beside the program or in the current folder, and the run's own data folder: the one set here,
  // else fishing/ in $XDG_DATA_HOME or ~/.local/share. A path is below the assets, or begins with one of both folders;
  // it never leads out of them.
  static const std::string& assets();
  static void assets(std::string folder);
  static const std::string& dataFolder();
  static void dataFolder(std::string folder);

  // How a kind of resource is read: `.ext` files by this function, which throws when it cannot. The module that owns
  // the kind adds it: `static const bool reads = Resources::AddReader(typeid(Texture), "png", &ReadPicture);`
  using Reader = Ptr<Resource> (*)(const std::string& file);
  static bool AddReader(const std::type_info& type, std::string_view extension, Reader reader);
  static bool Reads(const std::type_info& type);
  static Ptr<Resource> LoadAny(std::string_view path, const std::type_info& type);
  static Ptr<LoadOperation> LoadAnyLater(std::string_view path, const std::type_info& type);
};

// A folder of assets that is loaded and released as a whole.
class Bundle {
 public:
  static Ptr<Bundle> Open(std::string_view path);  // none when there is no such folder
  // `opened` gets the bundle, or none, in the frame in which the load is done.
  static Ptr<LoadOperation> OpenLater(std::string_view path, Callback<void(Ptr<Bundle>)> opened);
  template <class T>
  Ptr<T> Load(std::string_view name) const {
    return m_path.empty() ? nullptr : Resources::Load<T>(m_path + "/" + std::string(name));
  }
  std::vector<std::string> names() const;
  bool isOpen() const { return !m_path.empty(); }
  // Nothing more can be loaded from it. What has been stays shared, or is forgotten too.
  void Release(bool withObjects);

 private:
  std::string m_path;
};

// Scenes are layout files under assets/Scene. All hooks of the old scene run before the new scene's first OnCreated.
struct Scene {
  class Loading {
   public:
    bool done() const { return m_ending.over(); }
    float progress() const { return m_progress; }  // stays at 0.9 until it is allowed
    bool allowed = true;
    Ending ending() const { return m_ending; }

   private:
    friend struct Scene;
    friend struct SceneStep;
    Ending m_ending;
    float m_progress = 0;
    std::string m_name;
    bool m_added = false;
    std::int64_t m_asked = 0;  // the frame
  };

  // The caller's next lines still run in the old scene; the change happens at the end of the frame. A missing scene is
  // logged, and the old one stays.
  static void Load(std::string_view name);
  static void Load(int buildIndex);
  static Ptr<Loading> LoadLater(std::string_view name, bool allowed = true);
  static Ptr<Loading> Add(std::string_view name);  // beside the present one
  static const std::string& active();
  // The order of the build, from assets/Scene/scenes.txt.
  static const std::vector<std::string>& names();
};

}  // namespace engine
