/*
 * Fills a congratulation with the player's name, region and picture, and fades it out after three
 * seconds. `Open` locks casting and turns on the blur before the fireworks, and `In` starts the
 * routine that closes the view. `Out` ends the fireworks but neither the lock nor the blur:
 * `ViewTiny_SuccessFishRank::Out` lifts both.
 */
#include "social/ranks/ViewTiny_FishRankPromoted.h"

#include "engine/tween.h"
#include "engine/widgets.h"
#include "fishing/reel/pressToCast.h"
#include "fishing/results/after.h"
#include "hub/settings/zq_SettingData.h"
#include "player/avatar/LoadHeadImage.h"
#include "player/topbar/RoleValueCtrlS.h"
#include "player/zq_UserInfo.h"
#include "scene/CameraSubst.h"
#include "social/ranks/Rank.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

REGISTER(ViewTiny_FishRankPromoted, IView_Tiny)

void ViewTiny_FishRankPromoted::Open(RankIn type) {
  ZqUtil::PressToCastCtrl(false);
  ShowRankLater(type);
  const zq_SettingData& player = *zq_UserInfo::SetData;
  m_lblName->text(player.m_strName());
  m_lblArea->text(Rank::RegionName(type));
  LoadHeadImage::ShowHead(m_texAvatar, zq_UserInfo::UserData()->m_iUID, player.m_strAvatar());
  IView_Tiny::Open();
  CameraSubst::SetFailedBlur(true);
  RoleValueCtrlS::PlayFireWork(true, true);
}

void ViewTiny_FishRankPromoted::In() {
  IView_Tiny::In();
  start(AutoClose());
}

Routine ViewTiny_FishRankPromoted::AutoClose() {
  co_await Seconds(3);
  // Awaited, so that `Close` comes when the panel has faded and not while it still shows.
  co_await Tween::Alpha(mPanel, 0, 0.5F);
  Close();
}

void ViewTiny_FishRankPromoted::Out() {
  RoleValueCtrlS::PlayFireWork(false, true);
  IView_Tiny::Out();
}

}  // namespace game
