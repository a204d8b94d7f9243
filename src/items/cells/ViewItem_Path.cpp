/*
 * Fills a cell with one source of parts, a fishing place or the chest, and leads there on a tap.
 * SetScene keeps the place's number in m_place, and Go reads it to choose the way.
 */
#include "items/cells/ViewItem_Path.h"

#include "data/tables/WorldTables.h"
#include "engine/text.h"
#include "engine/widgets.h"
#include "items/ViewTiny_DebrisGetChannel.h"
#include "scene/place/ScenePlace.h"
#include "scene/place/places.h"
#include "shop/store.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/window/UISceneManager.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(ViewItem_Path, IViewItem)

void ViewItem_Path::OnCreated() {
  IViewItem::OnCreated();
  Get<ClickDad>()->onClick = {this, &ViewItem_Path::Go};
}

void ViewItem_Path::SetScene(const zq_MapData& place, int number) {
  m_place = number;
  const std::string name = LocalizationFishS::Get(place.m_strFileName);
  m_GetTip->text(LocalizationFishS::Get("Parts_scene_drop", {name, name}));
  // The number is padded to two digits: place 3 shows SelectLevel_Map03.
  m_sprScene->sprite = Text::Format("SelectLevel_Map{0:00}", {place.m_iNO});
}

void ViewItem_Path::SetChest() {
  m_GetTip->text(LocalizationFishS::Get("Parts_box_drop"));
  m_sprScene->sprite = "Fun_Chest";
}

void ViewItem_Path::Go() {
  // Taken before the trip starts and closed last. For the place where the player already is,
  // closing it is all that a tap does.
  const Ref<ViewTiny_DebrisGetChannel> popup = SingleView<ViewTiny_DebrisGetChannel>::Living();
  const bool isThere = UISceneManager::IsInGame() && ScenePlace::LastEnterStageIdx == m_place;
  if (m_place == 0) {
    ZqUtil::Zarn_BoxMark();
  } else if (!isThere) {
    ZqUtil::GoFishing(m_place, false, true, "");
  }
  if (popup) popup->Out();
}

}  // namespace game
