// Fetches the lists of files and single files, and remembers when everything has been fetched.
#pragma once

#include <optional>
#include <string>

#include "boot/files/zq_FilePath.h"
#include "core/Callbacks.h"
#include "engine/object.h"

namespace engine {
class WebRequest;
}

namespace game {

// Local paths and addresses. The callback always comes, also for what has failed.
class WWWDownFile : public Component {
 public:
  static Ref<WWWDownFile> Instance;
  void DownLoadFileFromNative(const std::string& strResPath, const ActionGeneric<Ptr<WebRequest>>& CallBack);
  // None when it could not be fetched, or is not what the digest says (no digest: anything will do).
  void HttpDownloadFile(const std::string& url, const std::string& path, const std::string& md5,
                        const ActionGeneric<std::optional<std::string>>& CallBack);

 protected:
  void OnCreated() override { Instance = this; }
};

struct zq_WWWReadFile {
  // The text that stands there, or none.
  static void DownLoadFile(const std::string& strResPath, const ActionGeneric<std::optional<std::string>>& CallBack);
};

struct zq_DownMD5FileList {
  // The list of digests and that of the files; each may be missing.
  using Lists = ActionGeneric<std::optional<std::string>, std::optional<std::string>>;
  zqEFileVersion m_eFileVersion = zqEFileVersion::Web;
  void StartDown(const Lists& CallBack) const;
};

struct zq_DownAllWebRes {
  static std::string GetFileDownFinish();
  static void SetFileDownFinishFlag();
  static bool GetFileDownFinishFlag();
};

}  // namespace game
