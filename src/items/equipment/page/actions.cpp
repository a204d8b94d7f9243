// What the player does on the page of a rod or reel.
#include <memory>

#include "boot/PreStart.h"
#include "core/Debugger.h"
#include "core/ToolTime.h"
#include "core/U.h"
#include "data/Equip.h"
#include "data/tables/EquipmentTables.h"
#include "data/zq_PropCommon.h"
#include "engine/device.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "fishing/fight/zq_EquipInfo.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "items/BagDataTool.h"
#include "items/StoreItem.h"
#include "items/ViewTiny_NewBag.h"
#include "items/equipment/ChangeEquipAttribute.h"
#include "items/equipment/card/AttributeBars.h"
#include "items/equipment/card/BaseItemInfo.h"
#include "items/equipment/page/UI_RodReelInfo.h"
#include "items/equipment/page/ViewTiny_GetEquipRoad.h"
#include "items/equipment/page/ViewTiny_NewBagItemInfo.h"
#include "items/equipment/page/ViewTiny_UpgToMax.h"
#include "items/equipment/page/upgrading.h"
#include "items/equipment/page/wearing.h"
#include "items/equipment/upgrades.h"
#include "net/session/AskSurely.h"
#include "net/transport/records/EquipmentRecords.h"
#include "payment/gifts.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "quests/quests.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "shop/store.h"
#include "tutorial/Tut_Switch.h"
#include "ui/mask/View_Masks.h"
#include "ui/reward/DigitalChange.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/toast/CommUIRem.h"
#include "ui/widgets/Carousel.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

// Looks the player's item up again by its ID, so the page shows what an answer has changed rather
// than the object it held before.
void UI_RodReelInfo::Reopen() {
  OpenItemInfo(m_ItemData, zq_UserInfo::Instance().GetProp(m_ItemData->m_strPropID), true);
}

// A page without a carousel counts as at rest. The player's actions on this page check this first
// and drop a tap that comes while the cards still move.
bool UI_RodReelInfo::IsGliding() const { return cards && !cards->isAtRest(); }

// --- Wearing

void UI_RodReelInfo::EquipItem() {
  if (IsGliding()) return;
  const bool isOver = _trial && !ToolTime::TimeIsExpired(_trial->EndT);
  if (isOver) CommUIRem::ShowCommonMark("Mail_Expired");
  // The item itself goes out as "-1", a trial as its own index, so index 2 is sent as "2".
  const std::string index = _trial ? std::to_string(_trial->Index) : "-1";
  AskSurely<proto::ReqEquipTrial, ResEquipItem>({{"ID", m_ItemData->m_strPropID}, {"IDX", index}},
                                                [page = Ref<UI_RodReelInfo>(this)](const ResEquipItem& reply) {
                                                  // The answer is applied even if the page has gone
                                                  // meanwhile; only the display depends on it.
                                                  Wearing::Tried(reply);
                                                  if (page) page->PutOn(reply);
                                                });
}

void UI_RodReelInfo::PutOn(const ResEquipItem& reply) {
  // Only state 1 fills the page again. The lessons below go on whatever the state is.
  if (reply.State == 1) {
    Reopen();
    ZqUtil::PlayAttributeChangeAnim(ChangeEquipType::ChangeEquip);
  }
  // Steps 5 and 10 of the trial lesson are the ones that wait for this answer; at other steps the
  // lesson is not moved on from here.
  const bool isTrialLesson = Tut_Switch::sm_bTutEquipTrial && (Tut_Switch::tutIndex == 5 || Tut_Switch::tutIndex == 10);
  if (isTrialLesson) ZqUtil::TutTrial();
  Tut_Switch::GoOn(isTrialLesson, &Tut_Switch::TutEquipTrial);
  Tut_Switch::GoOn(Tut_Switch::sm_bTutUpgrade, &Tut_Switch::TutUpgrade);
}

// --- Making it from its parts

void UI_RodReelInfo::Synthetic() {
  if (IsGliding()) return;
  // The item's own level is the least the player needs: for level 10 a player at 9 is refused and
  // one at 10 may go on.
  if (zq_UserInfo::UserData()->m_nLevel() < m_Data->Lv) {
    return CommUIRem::ShowCommonMark(LocalizationFishS::Get("_NeedLv", {m_Data->Lv}));
  }
  const SyntheticType what{std::to_string(+m_Data->m_ePropType), m_Data->m_strID, m_Data->NeedDebriName, 0};
  AskSurely<proto::ReqSynthetic, ResSynth>(
      {{"main", U::convert(what)}}, [page = Ref<UI_RodReelInfo>(this)](const ResSynth& reply) {
        if (reply.State != 1) return CommUIRem::ShowCommonMark("Synthesis_failure");
        // The item must be with the player before GoItemUp, which looks it up by ID to fill the
        // page.
        if (reply.Equip) zq_UserInfo::Instance().AddItem_Enhance(reply.Equip, true, "Synthetic", reply.Equip->ID);
        VoiceCtrl_UIS::Play(zq_UI_SOUND::Fish_Ashore);
        // The item, the sound and the refresh below do not need the page, so they happen even if
        // it has been closed.
        if (page) page->GoItemUp(LvUpType::Synthetic);
        ZqUtil::RefreshADMCtrl(reply.ResADM, true);
      });
}

// --- Upgrading it

void UI_RodReelInfo::Upgrade(int state) {
  if (IsGliding()) return;
  // No next row means that the top level is reached. This must come before the level check, which
  // reads that row.
  if (!m_NextLvData) return CommUIRem::ShowCommonMark("_Reinforcement_level");
  if (zq_UserInfo::UserData()->m_nLevel() < m_NextLvData->Lv) return PlayAnimForNotLv();
  Upgrading::Ask(state, m_Data, m_ItemType, "EquipUpgrade", {this, &UI_RodReelInfo::PlayAnimForNotLv},
                 {this, [this] { GoItemUp(LvUpType::Upgrade); }});
}

// The new level comes in: the parts are spent, the number jumps, the values grow.
void UI_RodReelInfo::GoItemUp(LvUpType UpType) {
  const auto lock = std::make_shared<InputLock>();
  // Taken before the page is filled anew, so that the number can run from the old strength to the
  // new one.
  const int strength = m_values.strength();
  // The lock is shared with this callback, so input stays held after the method returns and until
  // the card has finished.
  card->act = {this, [this, lock] {
                 Reopen();
                 ZqUtil::PlayAttributeChangeAnim(ChangeEquipType::Upgrade);
                 // This must stay the last statement, since it destroys the callback that is
                 // running, along with what it has captured.
                 card->act = {};  // and with it the lock
               }};
  // Comes before the refill, while the parts held and the next row are still those from before the
  // step.
  card->InitData(UpType, m_debris, m_NextLvData->NeedDebrisCnt, m_NextLvData->Lv, 1);
  OpenItemInfo(m_ItemData, zq_UserInfo::Instance().GetProp(m_ItemData->m_strPropID), false);
  DigitalChange::DigitalChanger(strength, m_values.strength(), lbl_Battle1);
  bars->PlayAttributeAnim();
  Tut_Switch::GoOn(Tut_Switch::sm_bTutUpgrade, &Tut_Switch::TutUpgrade);
  if (const auto popup = SingleView<ViewTiny_NewBagItemInfo>::Living()) popup->IsTutEquipUpGrade();
}

// As far as parts, gold and level go. The window shows that in place of this page.
void UI_RodReelInfo::_UpgToMax() {
  if (IsGliding()) return;
  const UpgradeToMax now = BagDataTool::CanUpgNum(m_Equip, m_NextLvData, m_ItemType);
  if (ZqUtil::DoBuyError(now.state, upgToMax.needGold, ViewTiny_UpgToMax::kVisit,
                         {this, &UI_RodReelInfo::PlayAnimForNotLv})) {
    return;
  }
  Tut_Switch::GoOn(Tut_Switch::sm_bTutUpgrade, &Tut_Switch::TutUpgrade);
  // The popup is only made transparent and not closed, so this page lives on to be filled again by
  // Act, and ActOut can bring the popup back.
  const Ref<Panel> popup = node()->Above<Panel>();
  const Ref<ViewTiny_UpgToMax> window = ViewTiny_UpgToMax::Instance();
  window->ActOut = {this, [popup] { popup->alpha(1); }};
  window->Act = {this, &UI_RodReelInfo::Reopen};
  window->Open(skinData, m_ItemData, m_Equip, m_Data, now);
  popup->alpha(0);
}

void UI_RodReelInfo::EquipGetRoad() {
  if (IsGliding()) return;
  const auto lock = std::make_shared<InputLock>();
  // The callback shares the lock, which therefore outlasts this method for as long as the callback
  // is kept. Closing the ways then fills the page again, as the player may have gained parts.
  CommUIRem::ShowCommonMark("NotEnoughEquipCard", "",
                            {this, [this, lock] { ShowWays({this, &UI_RodReelInfo::Reopen}); }});
}

void UI_RodReelInfo::ShowWays(const ActionDefault& closed) {
  // A second tap does not open the popup twice or replace the action of the one that is open.
  if (SingleView<ViewTiny_GetEquipRoad>::IsLifeOn(true)) return;
  const Ref<ViewTiny_GetEquipRoad> ways = ViewTiny_GetEquipRoad::Instance();
  ways->actOut = closed;
  ways->Show(m_ItemData->m_strPropID);
}

// Counts from the present row, so an item at level 7 gives 8.
void UI_RodReelInfo::PlayAnimForNotLv() { Upgrading::ShowLevelShort(node(), m_Data->Lv + 1); }

}  // namespace game
