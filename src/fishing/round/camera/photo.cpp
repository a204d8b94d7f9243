// The photo that is kept of the first catch of each kind.
#include "boot/PreStart.h"
#include "data/tables/FishTables.h"
#include "engine/log.h"
#include "engine/system/files.h"
#include "engine/texture.h"
#include "fishing/round/TargetFishing.h"
#include "fishing/round/camera/GameCameraCtrl.h"
#include "fishing/round/lessons.h"
#include "hub/zq_SettingData.h"
#include "player/zq_UserInfo.h"

namespace game {

using Fish = TargetFishing;

namespace {

// The handbook marks a photo that may be taken anew with this last byte.
constexpr std::uint8_t kAnew = 9;

std::string PhotoFile() { return ZqUtil::FishPhotoPathCtrl(Fish::CurFishData()->m_strID); }

}  // namespace

void GameCameraCtrl::RetakeCtrl() {
  const std::optional<Bytes> photo = Files::Read(PhotoFile());
  if (photo) Fish::m_bCameraRetake = !photo->empty() && photo->back() == kAnew;
}

void GameCameraCtrl::ScreenShotCtrl() {
  constexpr int leastFreeMb = 100;
  if (zq_UserInfo::BoolAorBCameraShoot() && zq_UserInfo::SetData && zq_UserInfo::SetData->m_bCameraShoot &&
      PreStart::UserFreeMb > leastFreeMb) {
    start(CaptureCamera());
  }
}

Routine GameCameraCtrl::CaptureCamera() {
  co_await EndOfFrame();
  if (Files::Exists(PhotoFile()) && !Fish::m_bCameraRetake) co_return;
  Fish::m_bCameraShootTime = true;
  co_await EndOfFrame();
  NOT_BUILT();
}

void GameCameraCtrl::CameraShootSave() {
  if (screenShot) Files::Write(PhotoFile(), screenShot->ToPng());
}

}  // namespace game
