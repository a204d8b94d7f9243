/*
 * Fills the list of tanks and answers the buttons on its cells. UpdateUi sorts the player's tank
 * data, leaves out tanks without a table row and hands each remaining one to a cell, which keeps
 * the record for later presses. A press switches the shown tank, opens the purchase window or asks
 * the server for a new main tank. After a switch or a granted request the list is filled again
 * through Refresh. While AquaListUI::canClick is false, presses do nothing.
 */
#include "aquarium/screens/AquariuListUI.h"

#include <algorithm>

#include "aquarium/screens/AquaValues.h"
#include "aquarium/screens/ViewTiny_BuyofAqua.h"
#include "aquarium/sim/Data_AquaCurS.h"
#include "aquarium/sim/UAquaData.h"
#include "aquarium/tank/AquaCore.h"
#include "engine/text.h"
#include "engine/widgets.h"
#include "net/session/Ask.h"
#include "player/zq_UserInfo.h"
#include "scene/sound/VoiceCtrl_EtcS.h"
#include "ui/button/ClickDad.h"
#include "ui/text/labels.h"
#include "ui/toast/CommUIRem.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(AquariuListUI, AquaListUI)
REGISTER(AquaItem, Component)

namespace {

// Looks the window up by name and creates nothing, so an answer that arrives after the list has
// gone is harmless here.
void Refresh() {
  const Ref<Component> list = UI_ViewPool::Living("ViewInner_AquariuListUI");
  if (list) list.As<AquariuListUI>()->UpdateUi();
}

}  // namespace

void AquariuListUI::UpdateUi() {
  UAquaData& tanks = *zq_UserInfo::AquaData();
  // This reorders the player's own list, not a copy, so an index into m_ListData taken earlier may
  // now mean another tank.
  std::ranges::stable_sort(tanks.m_ListData, [](const auto& a, const auto& b) { return a->CompareTo(*b) < 0; });
  std::vector<Ptr<FishAquarium>> known = tanks.m_ListData;
  std::erase_if(known, [](const Ptr<FishAquarium>& tank) { return !zq_GameData::GetAquarium(tank->m_strAquaID); });
  const std::vector<Ref<Node>> cells = Cells(known.size());
  int owned = 0;
  for (std::size_t i = 0; i < cells.size(); ++i) {
    cells[i]->Get<AquaItem>()->Init(known[i]);
    owned += tanks.IsUserInclude(known[i]->m_strAquaID);
  }
  LabelAquaCount->text(std::to_string(owned) + "/" + std::to_string(tanks.m_ListData.size()));
}

void AquaItem::OnCreated() {
  m_btnMain->onClick = {this, &AquaItem::PressClick};
  m_btnSetNomal->onClick = {this, &AquaItem::_SetMainAqua};
  m_btnExpand->onClick = {this, &AquaItem::Expand};
}

void AquaItem::Init(const Ptr<FishAquarium>& data) {
  const UAquaData& tanks = *zq_UserInfo::AquaData();
  const std::string& id = data->m_strAquaID;
  _AquaData = data;
  _bHaveAQUA = tanks.IsUserInclude(id);
  m_sIcon->sprite = "Frame_" + UAquaData::BaseOf(id);
  ZqUtil::SetText(m_lblAquaName, UAquaData::FirstSizeOf(id));
  m_lblCapacity->text(std::to_string(tanks.GetAquaCurrSize(id)) + "/" + std::to_string(tanks.GetAquaMaxSize(id)));
  m_objChoose->active(id == Data_AquaCurS::m_strCurAquaID());
  m_objLock->active(!_bHaveAQUA);
  m_objNomal->active(_bHaveAQUA && tanks.IsMainAqua(id));
  // Shown just when the mark above is not, and never on a tank that still has to be bought.
  m_btnSetNomal->node()->active(_bHaveAQUA && !tanks.IsMainAqua(id));
  m_btnExpand->node()->active(_bHaveAQUA && UAquaData::NextSizeOf(id));
}

void AquaItem::PressClick() {
  if (!AquaListUI::canClick || _AquaData->m_strAquaID == Data_AquaCurS::m_strCurAquaID()) return;
  // A tank that isn't owned can't be entered. The offer finds out by itself whether it sells a new
  // tank or a larger size.
  if (!_bHaveAQUA) return Expand();
  AquaCore::Instance->ChangeAquarium(_AquaData->m_strAquaID, &Refresh, true);
  Refresh();
}

void AquaItem::Expand() {
  if (AquaListUI::canClick) ViewTiny_BuyofAqua::Offer(_AquaData->m_strAquaID, AquariuListUI::Kind);
}

// It takes the next catch.
void AquaItem::_SetMainAqua() {
  if (!AquaListUI::canClick) return;
  AquaCore::Instance->m_SoundObject->PlayAQUAEffectSound(zq_AQUA_EFFECT_SOUND::AquaMove);
  // The id is copied now, because Init may have given this cell another tank by the time the
  // server answers.
  const auto answered = [id = _AquaData->m_strAquaID](const std::string& text) {
    if (text != "ok") return CommUIRem::ShowCommonMark("设置主要水族箱失败-" + text);
    zq_UserInfo::AquaData()->SetMainAqua(id);
    Refresh();
  };
  Ask<proto::ReqSetMainAqua, std::string>({{"id", _AquaData->m_strAquaID}}, answered);
}

}  // namespace game
