#include "fishing/round/places/ViewTiny_NewGoFishing.h"

#include <array>

#include "data/tables/WorldTables.h"
#include "data/zq_GameData.h"
#include "engine/log.h"
#include "engine/tween.h"
#include "fishing/round/places/CheckPointItem.h"
#include "player/zq_UserInfo.h"
#include "scene/place/MapSInfo.h"
#include "scene/sound/VoiceCtrl_UIS.h"

namespace game {

REGISTER(ViewTiny_NewGoFishing, IView_Tiny)

namespace {

// How the globe stands when a place is in front.
constexpr std::array<Vec3, 9> kTurns{
    Vec3(-77.585F, 0.773F, -15.486F),     Vec3(-70.585F, 148.12F, -128.708F),   Vec3(-58.367F, 149.25F, -106.06F),
    Vec3(-26.64F, 174.706F, -56.469F),    Vec3(-45.179F, -170.314F, -45.156F),  Vec3(-54.42F, 156.393F, 89.89F),
    Vec3(-72.463F, 117.167F, 162.501F),   Vec3(-74.804F, 12.132F, -74.051F),    Vec3(-39.323F, -10.67F, -54.902F)};

}  // namespace

void ViewTiny_NewGoFishing::Show() {
  for (int i = 0; i < MapSInfo::MapNum; ++i) {
    const auto at = static_cast<std::size_t>(i);
    SceneItemList[at]->Init(i);
    if (zq_UserInfo::UserData()->m_nLevel() >= zq_GameData::GetPlace(MapSInfo::Places[at])->m_iRequireLv) m_iMoveIdx = i;
  }
  m_objEarth->localEuler(kTurns[static_cast<std::size_t>(m_iMoveIdx)] + Vec3(80, -80, 80));
  Arrange(0);
  Open();
}

void ViewTiny_NewGoFishing::Step(int by) {
  if (zq_UserInfo::UserData()->CatchCnt_EqualCtrl(0)) return;
  m_iMoveIdx = (m_iMoveIdx + by + MapSInfo::MapNum) % MapSInfo::MapNum;
  VoiceCtrl_UIS::Play(zq_UI_SOUND::SwitchLevel);
  Arrange(0.5F);
}

void ViewTiny_NewGoFishing::Arrange(float seconds) {
  for (int i = 0; i < MapSInfo::MapNum; ++i) {
    SceneItemList[static_cast<std::size_t>(i)]->PlayAnima((i - m_iMoveIdx + 1 + MapSInfo::MapNum) % MapSInfo::MapNum,
                                                          seconds);
  }
  Tween::KillAll(m_objEarth);
  Tween::Rotate(m_objEarth, kTurns[static_cast<std::size_t>(m_iMoveIdx)], 1.3F).Ease(Ease::InOutCubic);
}

void ViewTiny_NewGoFishing::HideGuide() { NOT_BUILT(); }

}  // namespace game
