#include "fishing/round/places/CheckPointItem.h"

#include <array>

#include "data/tables/WorldTables.h"
#include "data/zq_GameData.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "fishing/round/places/ViewTiny_NewGoFishing.h"
#include "player/zq_UserInfo.h"
#include "scene/place/MapSInfo.h"
#include "scene/place/places.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(CheckPointItem, Component)

void CheckPointItem::Init(int index) {
  _iCurPlaceId = index;
  const std::string id = MapSInfo::Places[static_cast<std::size_t>(index)];
  const int level = zq_GameData::GetPlace(id)->m_iRequireLv;
  m_isOpen = zq_UserInfo::UserData()->m_nLevel() >= level || zq_UserInfo::GetEventComplete(id);
  m_lblLevel->text(std::to_string(index + 1));
  m_lblPointName->key(id + "_Name");
  place->text(MapSInfo::GetPlaceDataByID(id));
  m_lblLevelDesc->text(LocalizationFishS::Get("_Level_Open", {std::to_string(level)}));
  m_objLock->active(!m_isOpen);
}

void CheckPointItem::PlayAnima(int slot, float seconds) {
  constexpr std::array<Vec3, 3> places{Vec3(-70, 350, 0), Vec3(20, 130, 0), Vec3(110, -90, 0)};
  node()->active(slot < 3);
  m_btnGoScene->active(slot == 1 && m_isOpen);
  if (slot >= 3) return;
  Tween::KillAll(node());
  Tween::Move(node(), places[static_cast<std::size_t>(slot)], seconds);
  Tween::Scale(node(), slot == 1 ? 1 : 0.7F, seconds);
}

void CheckPointItem::_GoFishClick() {
  if (!m_isOpen || !std::exchange(_bCanClick, false)) return;
  if (const auto choice = SingleView<ViewTiny_NewGoFishing>::Living()) choice->Out();
  ZqUtil::GoFishing(_iCurPlaceId + 1, false, true, "");
}

}  // namespace game
