// The photo that is kept of the first catch of each kind.
#include "engine/photo.h"
#include "boot/PreStart.h"
#include "data/tables/FishTables.h"
#include "engine/system/files.h"
#include "engine/texture.h"
#include "engine/widgets.h"
#include "fishing/round/TargetFishing.h"
#include "fishing/round/camera/GameCameraCtrl.h"
#include "handbook/photos/ViewTiny_FishPhoto.h"
#include "handbook/photos/photoPath.h"
#include "hub/settings/zq_SettingData.h"
#include "player/zq_UserInfo.h"

namespace game {

using Fish = TargetFishing;

namespace {

std::string PhotoFile() { return ZqUtil::FishPhotoPathCtrl(Fish::CurFishData()->m_strID); }

}  // namespace

void GameCameraCtrl::RetakeCtrl() {
  const std::optional<Bytes> photo = Files::Read(PhotoFile());
  if (photo) Fish::m_bCameraRetake = !photo->empty() && photo->back() == FishPhotoMark::Anew;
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
  Screen::on(false);  // a hint at a slow line would be on the photo for ever
  co_await EndOfFrame();
  screenShot = Photo::Take();
  Screen::on(true);
}

// Beside the game: the picture is made into a file while the result appears.
void GameCameraCtrl::CameraShootSave() {
  if (screenShot) Photo::Save(*screenShot, PhotoFile());
}

}  // namespace game
