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

// In megabytes, beside what the game keeps.
constexpr int kNeeded = 10, kEnough = 50;

bool IsSpaceShort(int needed = kNeeded) {
  const std::string folder = Resources::dataFolder();
  std::int64_t used = 0;
  for (const std::string& name : Files::List(folder)) {
    const std::string path = folder + "/" + name;
    if (!Files::IsFolder(path)) used += Files::Size(path) / 1048576;
  }
  return Device::freeMegabytes() < used + needed;
}

// The start's last screens would take it away, and a fight may last until there is room again.
Routine WarnOnArrival() {
  const auto isThere = [] { return UI_HouseMenu::Instance || (UISceneManager::IsInGame() && FSMManager::Instance); };
  while (!isThere() || ViewQueue::IsQueue() || !ZqUtil::MayOpenByItself()) co_await NextFrame();
  if (IsSpaceShort()) ViewTiny_CommonPrompt::InstantiateSimple("_Save_NoSpace", {}, {Device::freeMegabytes()});
}

}  // namespace

// The start tells what is short then. Who has little room is told once, not whenever it changes by a bit.
void AutoSaveValue::OnCreated() {
  m_isShort = IsSpaceShort();
  Every(60, [this] {
    if (!std::exchange(m_isShort, IsSpaceShort(m_isShort ? kEnough : kNeeded))) CheckSpace();
  });
}

void AutoSaveValue::OnPaused(bool paused) {
  if (paused && zq_UserInfo::IsSave) zq_UserInfo::SaveNow("Pause");
}

void AutoSaveValue::OnQuit() { zq_UserInfo::SaveNow("Quit"); }

void AutoSaveValue::CheckSpace() {
  if (!IsSpaceShort()) return;
  GoUtilS::ExData(Text::Format("freeSpace:{0}Mb", {Device::freeMegabytes()}));
  PreStart::GoCoroutine(WarnOnArrival());
}

}  // namespace game
