/*
 * Adds wearing to the gear page for an item that may be shown as a trial. Both Rows and ShowState
 * read lentAs, so it has to be set before the page is opened. EquipItem asks to wear the item or
 * the trial, and PutOn turns the answer into a refresh or runs ActOut.
 */
#include "items/equipment/page/UI_EquipInfo.h"

#include "boot/PreStart.h"
#include "core/MessageCenter.h"
#include "data/Equip.h"
#include "data/tables/EventTables.h"
#include "data/zq_GameData.h"
#include "engine/widgets.h"
#include "items/StoreItem.h"
#include "items/equipment/ChangeEquipAttribute.h"
#include "items/equipment/card/DebrisBar.h"
#include "items/equipment/card/ItemHead.h"
#include "items/equipment/page/wearing.h"
#include "items/equipment/upgrades.h"
#include "net/session/AskSurely.h"
#include "net/transport/records/EquipmentRecords.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "tutorial/Tut_Switch.h"
#include "tutorial/ViewTiny_HandMask.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(UI_EquipInfo, GearPage)

void UI_EquipInfo::OnStarted() {
  GearPage::OnStarted();
  m_BtnEquip->onClick = {this, &UI_EquipInfo::EquipItem};
  // Replaces the handler set by the base, which is why the base goes first: the ways are shown
  // without the notice, and RoadOut follows in place of Reopen.
  m_BtnGetItemMethod->onClick = {this, [this] { ShowWays(RoadOut); }};
}

void UI_EquipInfo::ShowState() {
  ShowChosen(lentAs, IsEquipItem);
  card->debris->node()->active(!lentAs);  // no parts make it better
  // SetItemInfo has already set Held and the hint by the player's own level; a trial overwrites
  // both.
  if (lentAs) {
    card->head->Held(true);
    m_hint->text(LocalizationFishS::Get("_TrialShown"));
  }
  // In the lesson on upgrades the player takes it as far as his quest asks before he puts it on.
  if (!Tut_Switch::sm_bTutUpgrade) return;
  const Ptr<zq_QuestData> quest = zq_GameData::GetMainQuestByID(zq_UserInfo::UserData()->CurrQuestID);
  // Without a quest nothing holds the player back; with a target of 3, level 2 still hides the
  // button.
  const bool isReached = !quest || static_cast<float>(m_Equip->UpgLv) >= quest->m_iPerformTarget;
  if (!isReached) m_BtnEquip->node()->active(false);
  // ShowState runs at each refresh, and a mask that is already up must not be replaced by another.
  if (PreStart::Instance->commonMask) return;
  if (const Ref<ViewTiny_HandMask> hand = SingleView<ViewTiny_HandMask>::Instance()) {
    PreStart::Instance->commonMask = hand;
    hand->ThreeSecondHand(m_BtnLvUp->GetSprite(), m_BtnLvUp->node(), Vec3(0));
  }
}

void UI_EquipInfo::EquipItem() {
  if (lentAs) return Wearing::Try(m_ItemData->m_strPropID, lentAs, {this, &UI_EquipInfo::PutOn});
  AskSurely<proto::ReqEquipItem, ResEquipItem>({{"EquipID", m_ItemData->m_strPropID}},
                                               [page = Ref<UI_EquipInfo>(this)](const ResEquipItem& reply) {
                                                 // The answer is taken in even when the page has
                                                 // closed meanwhile.
                                                 Wearing::PutOn(reply);
                                                 if (page) page->PutOn(reply);
                                               });
}

void UI_EquipInfo::PutOn(const ResEquipItem& reply) {
  if (reply.State == Wearing::Failed) return;
  if (reply.State == Wearing::LookIsOver) return Reopen();
  ZqUtil::PlayAttributeChangeAnim(ChangeEquipType::ChangeEquip);
  MessageCenter::SendMessage(MsgType::BtnClick, {KeyType::Btn_DoBagEquip, true});
  ActOut.RunLast();
}

}  // namespace game
