/*
 * Shows one letter in one of three layouts and gives the single bottom button the action that
 * fits: close, send a reply, or take the gifts. Init stores the letter in m_data before anything
 * else, because the later steps and the button's actions read it from there. Taking gifts locks
 * the button until the outcome is known; then the window closes, or first tells that nothing was
 * left. When it goes out, it has the mailbox refreshed, so that the row shows the letter's new
 * state.
 */
#include "social/mail/ViewTiny_MailContent.h"

#include "data/Equip.h"
#include "data/constants/zq_CommonValue.h"
#include "data/zq_MailData.h"
#include "engine/log.h"
#include "engine/widgets.h"
#include "hub/settings/feedback.h"
#include "items/StoreItem.h"
#include "items/cells/ItemPrefab.h"
#include "player/save/ProfileSave.h"
#include "player/zq_UserInfo.h"
#include "social/mail/Mail.h"
#include "social/mail/ViewTiny_Mail.h"
#include "ui/button/ClickDad.h"
#include "ui/icon/ItemCells.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(ViewTiny_MailContent, IView_Tiny)

namespace {

void Clear(const Ref<Grid>& grid) {
  while (grid->node()->childCount() > 0) Destroy(grid->node()->Child(0));
}

void Fill(ItemPrefab& cell, Equip item) {
  if (item.ID == zq_CommonValue::MONEYCARD) return cell.Init(item);
  const Ptr<StoreItem> known = StoreItem::CreateStoreItemData(item.ID);
  const bool isGear =
      known && (known->m_viewItemType == BagViewItemType::Rod || known->m_viewItemType == BagViewItemType::Reel);
  // The cell shows a rod's or reel's level in place of its number: Count 1 with UpgLv 4 is passed
  // on as Count 4. `item` is a copy, so the caller's keeps its count.
  if (isGear) item.Count = item.UpgLv;
  cell.Init(item, false, true);
}

}  // namespace

void ViewTiny_MailContent::OnCreated() {
  IView_Tiny::OnCreated();
  m_goItem->active(false);
  m_goBaseItem->node()->active(false);
  m_reqFeedBackText->hint = LocalizationFishS::Get("_ReplyDianDianDian");
  // The depth is set at this event and not once in OnCreated, so that the texts lie one above
  // whatever depth the window has at that time.
  _evtBringInBefore += {this, [this] {
                          for (const Ref<Label>& text : {m_lblOfficial, m_lblAnnex, m_lblText}) {
                            text->panel()->depth(mPanel->depth() + 1);
                          }
                        }};
}

void ViewTiny_MailContent::Init(const Ptr<zq_MailData>& data, const MailInfo& info) {
  m_data = data;
  Open();
  m_lblTitle->text(LocalizationFishS::Get(data->Title));
  m_lblSender->text(LocalizationFishS::Get("Mail_From") + LocalizationFishS::Get(data->From));
  // The kind is tested before Annex, so an answer gets the layout with the reply field whatever
  // its Annex says.
  if (data->ConditionType == zq_MailData::Answer) return ShowOfficialText();
  if (data->Annex == 0) return ShowText();
  Show(m_goMailAnnex, m_lblAnnex, Mail::BodyWithGifts(*m_data));
  ShowAnnexItem();
  ShowWhetherTaken(info);
  if (data->ConditionType != zq_MailData::RaceResult) return;
  // The letter is already on show with what is known of the race. The text is made again only if a
  // place arrives, which LearnPlace has stored by then.
  Mail::LearnPlace(*m_data, {this, [this] { m_lblAnnex->text(Mail::BodyWithGifts(*m_data)); }});
}

void ViewTiny_MailContent::Out() {
  IView_Tiny::Out();
  ViewTiny_Mail::Refresh();
}

void ViewTiny_MailContent::Show(const Ref<Node>& layout, const Ref<Label>& label, const std::string& text) {
  for (const Ref<Node>& one : {m_goMailOfficial, m_goMailAnnex, m_goMailText}) one->active(one == layout);
  label->text(text);
  // Reset comes after the text is set, so that a new letter starts at its top and not where the
  // last one was left.
  label->node()->Above<ScrollView>()->Reset();
}

void ViewTiny_MailContent::SetBottom(std::string_view key, ActionDefault action) {
  m_btnBottom->SetText(key);
  m_btnBottom->onClick = [action = std::move(action)] { action(); };
}

void ViewTiny_MailContent::ShowText() {
  Show(m_goMailText, m_lblText, Mail::Body(m_data->Content));
  SetBottom("_CloseFailed", {this, [this] { Close(); }});
}

// --- The makers' answer

void ViewTiny_MailContent::ShowOfficialText() {
  Show(m_goMailOfficial, m_lblOfficial, Mail::Conversation(m_data->Content));
  SetBottom("_OfficialReply", {this, &ViewTiny_MailContent::ReplayFeedBack});
}

void ViewTiny_MailContent::ReplayFeedBack() {
  SendFeedback(m_reqFeedBackText->value(), "", {this, [this] {
                                                  // The player may have closed the window while the
                                                  // reply was on its way.
                                                  if (Running()) Close();
                                                }});
}

// --- Things to take

void ViewTiny_MailContent::Refresh() {
  const Ref<ViewTiny_MailContent> window = SingleView<ViewTiny_MailContent>::Living();
  // Only the layout with gifts has a button that depends on Receive; in the others this would
  // replace the button's own action.
  if (!window || !window->Running() || !window->m_goMailAnnex->active()) return;
  if (const Ptr<MailInfo> state = zq_UserInfo::m_dicMailInfo.value(window->m_data->MailID)) {
    window->ShowWhetherTaken(*state);
  }
}

void ViewTiny_MailContent::ShowWhetherTaken(const MailInfo& info) {
  if (info.Receive != 0) {
    SetBottom("_CloseFailed", {this, [this] { Close(); }});
  } else {
    SetBottom("_Mailbox_message_05", {this, &ViewTiny_MailContent::Receive});
  }
}

void ViewTiny_MailContent::ShowAnnexItem() {
  constexpr float larger = 1.1F;
  // The window can be filled again for another letter, whose gifts would otherwise be added to the
  // cells of the one before.
  Clear(m_GridBaseItem);
  Clear(m_GridItem);
  for (const MailSlot& slot : MailSlots) {
    if (slot.IsEmpty(*m_data)) continue;
    Equip item;
    // A slot holds pointers to members of zq_MailData, so this one loop reads every numbered set
    // of gift fields that MailSlots lists.
    item.ID = (*m_data).*slot.id;
    item.Count = (*m_data).*slot.count;
    item.UpgLv = (*m_data).*slot.level;
    const Ref<Node> cell =
        slot.isBase ? m_goBaseItem->node()->CopyInto(m_GridBaseItem->node()) : m_goItem->CopyInto(m_GridItem->node());
    cell->active(true);
    Log::Guard("a letter's gift", [&] {
      if (slot.isBase) return cell->Get<ViewTiny_BaseItem>()->Init(item.ID, item.Count);
      cell->localScale(larger);
      Fill(*cell->Get<ItemPrefab>(), item);
    });
  }
  m_GridBaseItem->Reposition();
  m_GridItem->Reposition();
}

void ViewTiny_MailContent::Receive() {
  std::vector<Vec3> places;
  for (const Ref<Node>& cell : m_GridBaseItem->node()->children()) places.push_back(cell->position());
  // A second press would send a second request while the first is under way. Both outcomes below
  // enable the button again, or the gifts could not be tried for once more after a failure.
  m_btnBottom->isEnabled(false);
  const Ref<ViewTiny_MailContent> window = this;
  const auto taken = [window](bool hasCome) {
    // The answer may come when the window no longer exists, so the Ref is tested before anything
    // is touched.
    if (!window) return;
    window->m_btnBottom->isEnabled(true);
    // False means that nothing was left to take; the player is told so, and the window closes from
    // that prompt.
    if (!hasCome) return window->RepeatReward();
    window->Close();
  };
  Mail::Receive(m_data->MailID, places, taken, {this, [this](int) { m_btnBottom->isEnabled(true); }});
}

void ViewTiny_MailContent::RepeatReward() {
  ViewTiny_CommonPrompt::InstantiateSimple("Mail_RepeatReward", {this, [this] { Close(); }});
}

}  // namespace game
