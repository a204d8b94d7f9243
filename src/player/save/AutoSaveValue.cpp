#include "player/save/AutoSaveValue.h"

#include "engine/device.h"
#include "engine/resources.h"
#include "engine/system/files.h"
#include "engine/text.h"
#include "player/zq_UserInfo.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "web/GoUtilS.h"

namespace game {

REGISTER(AutoSaveValue, Component)

void AutoSaveValue::OnPaused(bool paused) {
  if (paused && zq_UserInfo::IsSave) zq_UserInfo::SaveNow("Pause");
}

void AutoSaveValue::OnQuit() { zq_UserInfo::SaveNow("Quit"); }

void AutoSaveValue::CheckSpace() {
  const std::int64_t free = Device::freeMegabytes();
  const std::string folder = Resources::dataFolder();
  std::int64_t used = 0;
  for (const std::string& name : Files::List(folder)) {
    const std::string path = folder + "/" + name;
    if (!Files::IsFolder(path)) used += Files::Size(path) / 1048576;
  }
  if (free >= used + 10) return;
  GoUtilS::ExData(Text::Format("freeSpace:{0}Mb", {free}));
  ViewTiny_CommonPrompt::InstantiateSimple(
      "内部存储空间剩余[FF0000]{0}M\n[FFFFFF]请注意维护清理\n避免存档异常丢失(●'◡'●)", {}, {free});
}

}  // namespace game
