#include "player/save/AutoSaveValue.h"

#include <utility>

#include "boot/PreStart.h"
#include "engine/device.h"
#include "engine/resources.h"
#include "engine/system/files.h"
#include "engine/text.h"
#include "fishing/round/FSMManager.h"
#include "hub/house/UI_HouseMenu.h"
#include "player/zq_UserInfo.h"
#include "ui/popup/MayOpen.h"
#include "ui/popup/ViewQueue.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "ui/window/UISceneManager.h"
#include "web/GoUtilS.h"

namespace game {

REGISTER(AutoSaveValue, Component)

namespace {

// The start's last screens would take it away.
Routine WarnOnArrival(std::int64_t free) {
  const auto isThere = [] { return UI_HouseMenu::Instance || (UISceneManager::IsInGame() && FSMManager::Instance); };
  while (!isThere() || ViewQueue::IsQueue() || !ZqUtil::MayOpenByItself()) co_await NextFrame();
  ViewTiny_CommonPrompt::InstantiateSimple("_Save_NoSpace", {}, {free});
}

bool IsSpaceShort() {
  const std::string folder = Resources::dataFolder();
  std::int64_t used = 0;
  for (const std::string& name : Files::List(folder)) {
    const std::string path = folder + "/" + name;
    if (!Files::IsFolder(path)) used += Files::Size(path) / 1048576;
  }
  return Device::freeMegabytes() < used + 10;
}

}  // namespace

// The start checks too.
void AutoSaveValue::OnCreated() {
  m_isShort = IsSpaceShort();
  Every(60, [this] {
    if (!std::exchange(m_isShort, IsSpaceShort())) CheckSpace();
  });
}

void AutoSaveValue::OnPaused(bool paused) {
  if (paused && zq_UserInfo::IsSave) zq_UserInfo::SaveNow("Pause");
}

void AutoSaveValue::OnQuit() { zq_UserInfo::SaveNow("Quit"); }

void AutoSaveValue::CheckSpace() {
  if (!IsSpaceShort()) return;
  const std::int64_t free = Device::freeMegabytes();
  GoUtilS::ExData(Text::Format("freeSpace:{0}Mb", {free}));
  PreStart::GoCoroutine(WarnOnArrival(free));
}

}  // namespace game
