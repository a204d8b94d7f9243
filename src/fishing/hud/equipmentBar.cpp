// The worn rod, reel, line and lure at the side of the fishing screen, and the offer of better ones.
#include "data/Equip.h"
#include "data/zq_GameData.h"
#include "data/zq_PropCommon.h"
#include "engine/text.h"
#include "engine/widgets.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "fishing/fight/zq_EquipInfo.h"
#include "fishing/hud/EquipSItem.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "items/StoreItem.h"
#include "items/equipment/ChangeEquipAttribute.h"
#include "items/equipment/upgrades.h"
#include "player/zq_UserInfo.h"
#include "ui/button/ClickDad.h"
#include "web/GoUtilS.h"

namespace game {

namespace {

// Places in m_equipArr. The two lists in RefreshEquipArr follow the same order, so a change to one
// means a change to all.
constexpr std::size_t kRod = 0, kReel = 1;

}  // namespace

void ViewInner_InGame::RefreshEquipArr() {
  using enum InGameActionEntry;
  constexpr InGameActionEntry entries[] = {OpenByRod, OpenReel, OpenByLine, OpenByLure};
  const EquipOn& on = zq_UserInfo::UserData()->m_EquipOn;
  const std::string* const worn[] = {&on.RodID, &on.ReelID, &on.LineID, &on.LureID};
  // The lists hold four entries, so m_equipArr must not have more cells than that.
  for (std::size_t i = 0; i < m_equipArr.size(); ++i) {
    m_equipArr[i]->Init(i == kRod || i == kReel, *worn[i]);
    // Each cell keeps its own copy of its entry, because i has moved on by the time of a press.
    m_equipArr[i]->m_callBack = {this, [this, entry = entries[i]] {
                                   _OnInGameAction(entry);
                                   CommonHelpDestroy();
                                 }};
  }
}

void ViewInner_InGame::UpdateEquipItem() {
  // Comes first, as it gives the cells the ids that the loop reads.
  RefreshEquipArr();
  for (const Ref<EquipSItem>& cell : m_equipArr) {
    const std::string& id = cell->id();
    const Ptr<StoreItem> item = id.empty() ? nullptr : StoreItem::CreateStoreItemData(id);
    // A cell with nothing worn, or with an id that yields no item, is hidden and left as it was.
    cell->node()->active(static_cast<bool>(item));
    if (!item) continue;
    zq_EquipInfo::GetCurEquipSkin(*item);
    cell->SetEquipIt(id, item->m_strTuBiao, item->m_nGrade);
    const Ptr<Equip> owned = zq_UserInfo::Instance().GetProp(id, true);
    if (cell->isRodOrReel()) {
      // Level 3 shows "+3" along with its Trial; level 0, or a piece the player does not own,
      // clears the text.
      const bool isUpgraded = owned && owned->UpgLv > 0;
      cell->SetUpgradeText(isUpgraded ? "+" + Text::Of(owned->UpgLv) : "", isUpgraded ? owned->Trial : 0);
      cell->SetCorner(item->m_WaterType);
      cell->IsEquipForWater();
    } else {
      // What gets used up shows how many are left: "x12", or "x0" when the player has none. Other
      // items show nothing.
      cell->SetDurationText(zq_PropCommon::IsXiaoHaoPin(id) ? "x" + Text::Of(owned ? owned->Count : 0) : "");
    }
  }
  WaterTipCtrl();
}

void ViewInner_InGame::UpdateRodReel() {
  UpdateEquipItem();
  const EquipOn& on = zq_UserInfo::UserData()->m_EquipOn;
  // An empty id means that the offer left this slot alone, so its mark is not touched. The mark
  // itself is set for what is worn now.
  if (!RodID.empty()) m_equipArr[kRod]->SetCanUpgrade(on.RodID);
  if (!ReelID.empty()) m_equipArr[kReel]->SetCanUpgrade(on.ReelID);
}

void ViewInner_InGame::RefreshUpgradeMarks(std::string_view rod, std::string_view reel) {
  m_equipArr[kRod]->SetCanUpgrade(rod);
  m_equipArr[kReel]->SetCanUpgrade(reel);
}

// --- The best for this water, with one press

void ViewInner_InGame::OneKeyCtrl() {
  const zq_GameData::BestEquip best = zq_GameData::GetMaxPowRod();
  const bool isOffered = static_cast<bool>(best);
  OneKeyChangeEquip->node()->active(isOffered);
  // Without a better pair only the button goes; the ids and gains of the last offer stay.
  if (!isOffered) return;
  RodID = best.RodID;
  ReelID = best.ReelID;
  RodDMG = best.RodDMG;
  ReelRofi = best.ReelDMG;
  GoUtilS::Evt("OneKetEquipAppear");
  // The ids are read at the press and not copied here, so a newer offer is the one put on. On
  // success the button hides itself, so the same offer can't be taken twice.
  OneKeyChangeEquip->onClick = {this, [this] {
                                  // Against the world boss the press does nothing and the button
                                  // stays.
                                  if (zq_ActHeroFishing::isWorldBoss) return;
                                  GoUtilS::Evt("OneKetEquip");
                                  zq_GameData::OneKeyToChangeEquip(RodID, ReelID);
                                  OneKeyChangeEquip->node()->active(false);
                                }};
}

void ViewInner_InGame::OneKeyAnimCtrl() { ZqUtil::PlayAttributeChangeAnim(ChangeEquipType::ChangeEquipAll); }

}  // namespace game
