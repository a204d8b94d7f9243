/*
 * Fills one download record from its entry in a list.
 */
#include "web/PS0002DownFile.h"

#include "core/JSONObject.h"

namespace game {

void PS0002DownFile::Read(const JSONObject& node) {
  url = node["url"].str();
  // Without a slash rfind gives npos, and npos + 1 wraps to 0, so the whole address becomes the
  // name.
  name = url.substr(url.rfind('/') + 1);
  md5 = node["md5"].str();
  size = node["size"].i();
  fileType = zq_FileType::FishPatches;
}

}  // namespace game
