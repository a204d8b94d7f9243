/*
 * Runs the friends' window: friends, those who ask, gifts of energy, the deleting of friends, and
 * the search for new ones. ShowTab switches the page and calls Refresh, which fills the grid from
 * FriendList's lists, sets buttons and counts, and finally marks the shown entries as read.
 * Requests go through FriendList, and their answers lead back to Refresh. What was unread keeps
 * its mark while the player looks at it and loses it when he turns to another tab. The value of
 * the type is also the index of pages, grids, row templates and marks, so their order must agree.
 */
#include "social/friends/ViewTiny_Friends.h"

#include <algorithm>

#include "core/ToolTime.h"
#include "core/timers/NewDate.h"
#include "data/constants/zq_CommonValue.h"
#include "engine/text.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "hub/settings/zq_SettingData.h"
#include "hub/topbar/flyingRewards.h"
#include "net/transport/records/QuestRecords.h"
#include "net/transport/records/SocialRecords.h"
#include "platform/SingleAndroidPSdk.h"
#include "player/zq_UserInfo.h"
#include "social/FriendList.h"
#include "social/friends/FriendInfoItem.h"
#include "social/friends/FriendRecItem.h"
#include "social/friends/notices.h"
#include "ui/button/ClickDad.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/amounts.h"
#include "ui/toast/CommUIRem.h"

namespace game {

REGISTER(ViewTiny_Friends, IView_Tiny)

namespace {

using enum FriendType;
using State = FriendState;
using Window = Ref<ViewTiny_Friends>;

// In the order of m_tabs and m_chosenTabs. Delete isn't among them, so while friends are being
// deleted every tab shows its unchosen face. Shine finds a tab by the type's value, so the first
// three must stand at their own values.
constexpr FriendType kTabs[] = {Friend, WaitAgree, Receive, Apply};
constexpr FriendType kWithNews[] = {Friend, WaitAgree, Receive};

// Delete and Apply get the list of friends too. The result refers to the living list, and See
// changes its entries through it.
const FriendList::Infos& ListOf(FriendType tab) {
  if (tab == WaitAgree) return FriendList::ListWaitAgreeInfo;
  return tab == Receive ? FriendList::ListFriendsEnergy : FriendList::ListFriendsInfo;
}

bool Has(const FriendList::Infos& list, int uid) {
  return std::ranges::any_of(list, [uid](const Ptr<FriendInfo>& one) { return one->UID == uid; });
}

void Notice(std::string_view key) { FriendNotices::Show(key); }

std::string Of(std::size_t count, std::size_t all) { return std::to_string(count) + "/" + std::to_string(all); }

}  // namespace

// --- In and out

void ViewTiny_Friends::OnCreated() {
  IView_Tiny::OnCreated();
  // The time counts from the opening, so a first replacement soon after it is already a recent
  // one.
  _timeSpanLimit.m_ReqTimeLast = ToolTime::SerTimeNewest;
  // These are the templates which FillRows copies, and not rows to be seen.
  for (const Ref<FriendInfoItem>& row : m_rows) row->node()->active(false);
  m_input->hint = LocalizationFishS::Get("_Input_FriendID");
  m_input->SetSilently("");
  NewDate::Begins() += {this, &ViewTiny_Friends::Refresh};  // friends can be sent energy again
}

void ViewTiny_Friends::Show() {
  Open();
  Begin();
  zq_SettingData& settings = *zq_UserInfo::SetData;
  settings.IPlayerID();
  m_lblMyUID->text("[u]" + settings.PlayerIDStr() + "[/u]");
}

// A player without friends begins with the recommended ones instead of an empty page.
void ViewTiny_Friends::Begin() { FriendList::isnonFriend() ? ShowRecommended() : ShowFriends(); }

void ViewTiny_Friends::Out() {
  IView_Tiny::Out();
  FriendList::ShowNews();
}

// --- Tabs

void ViewTiny_Friends::ShowTab(FriendType tab) {
  // Before the switch, the other pages lose the marks that have been seen; the page being opened
  // keeps its own.
  for (const FriendType other : kWithNews) {
    if (other != tab) Settle(other);
  }
  _curType = tab;
  for (std::size_t i = 0; i < m_tabs.size(); ++i) {
    m_tabs[i]->node()->active(kTabs[i] != tab);
    m_chosenTabs[i]->node()->active(kTabs[i] == tab);
  }
  // Each type has a page and may have a grid at its value; everything else is hidden.
  const auto index = static_cast<std::size_t>(+tab);
  for (std::size_t i = 0; i < m_arrGo.size(); ++i) m_arrGo[i]->active(i == index);
  for (std::size_t i = 0; i < m_grids.size(); ++i) m_grids[i]->node()->active(i == index);
  Refresh();
}

void ViewTiny_Friends::Refresh() {
  // For Delete and Apply this tells whether there are friends, by ListOf, and the buttons below
  // follow it.
  const bool isEmpty = ListOf(_curType).empty();
  if (_curType == Apply) {
    FillRecommended();
  } else {
    FillRows();
  }
  const char* const texts[] = {"_NoFriend", "_NoFriendApply", "_NoFriendEnergy"};
  // Only the first three types have a text for an empty list; the bound also keeps the index into
  // `texts` in range.
  const bool hasNobody = isEmpty && _curType <= Receive;
  m_sprNoOne->active(hasNobody);
  m_btnInviteFrendtm->active(hasNobody && _curType == Friend);
  if (hasNobody) {
    m_lblNoOne->text(LocalizationFishS::Get(texts[+_curType]));
  }
  // Put out before the loop below, which only ever lights a tab: if something is still unread, the
  // light comes back.
  if (_curType == WaitAgree || (hasNobody && _curType == Receive)) Shine(_curType, false);
  for (const auto& button : {m_btnDelete, m_btnAgreeAll, m_btnRejectAll, m_btnRevEnergyP}) {
    button->node()->active(!isEmpty);
  }
  ShowCounts();
  ShowTicks();
  for (const FriendType tab : kWithNews) {
    const auto isNew = [](const Ptr<FriendInfo>& one) { return one->IsRead == 0; };
    if (std::ranges::any_of(ListOf(tab), isNew)) Shine(tab, true);
  }
  // Last, because it marks the entries as read: done earlier, the rows would be filled without
  // marks and the loop above would find nothing new.
  See();
}

void ViewTiny_Friends::FillRows() {
  const auto index = static_cast<std::size_t>(+_curType);
  const Ref<Grid> grid = m_grids.at(index);
  // Rows are used again and only the difference is made or destroyed. With 5 rows and 3 entries,
  // the child at index 3 goes twice; with 2 rows, one copy is added.
  const FriendList::Infos list = ListOf(_curType);
  while (grid->node()->childCount() > list.size()) Destroy(grid->node()->Child(list.size()));
  while (grid->node()->childCount() < list.size()) {
    m_rows.at(index)->node()->CopyInto(grid->node())->active(true);
  }
  // A change normally fills the whole page again. Sending energy or setting a tick leaves the list
  // as it is and the row shows it itself, so for those two types only the counts or ticks are
  // renewed, and the scroll view isn't reset under the player's finger.
  ActionDefault changed{this, &ViewTiny_Friends::Refresh}, befriended;
  if (_curType == Friend) {
    changed = {this, [this] {
                 ShowCounts();
                 Shine(Friend, false);
               }};
  } else if (_curType == WaitAgree) {
    befriended = {this, [this] { Shine(Friend, true); }};
  } else if (_curType == Delete) {
    changed = {this, &ViewTiny_Friends::ShowTicks};
  }
  for (std::size_t i = 0; i < list.size(); ++i) {
    // Every row is set up again, also the old ones, because an entry may have moved to another
    // place.
    grid->node()->Child(i)->Get<FriendInfoItem>()->Init(_curType, list[i], changed, befriended);
  }
  grid->Reposition();
  m_scrollView->Reset();
}

void ViewTiny_Friends::ShowCounts() {
  const FriendList::Infos& friends = FriendList::ListFriendsInfo;
  m_lblFriendNum->text(Of(friends.size(), FriendList::m_iMaxFriendNum));
  // With 20 gifts allowed and 5 sent, 15 are left. The button for all needs both a gift left and
  // at least one friend who can still get one.
  const int left = FriendList::m_iMaxSendEnergy - FriendList::GiftsSent();
  m_sprSendEnergy->active(!friends.empty());
  m_lblLeftSendEnergy->text(LocalizationFishS::Get("_Can_Send", {left}));
  const bool canSend =
      left > 0 && std::ranges::any_of(friends, [](const auto& one) { return FriendList::CanGive(one->UID); });
  m_btnSendEnergyAll->SetBtnMode("_BtnSendEnergyAll", canSend ? ActiveState::Active : ActiveState::InActive);
  m_spEnergy->sprite = canSend ? "energyfull" : "energynull";
}

// --- What is new

void ViewTiny_Friends::News(FriendType tab) {
  Shine(tab, true);
  // The page for deleting shows the friends as well, so their news fills it again. The counts are
  // renewed in any case.
  if (_curType == tab || (_curType == Delete && tab == Friend)) Refresh();
  ShowCounts();
}

void ViewTiny_Friends::JustDelete() {
  if (_curType == Friend || _curType == Delete) Refresh();
  ShowCounts();
  // After Refresh, which may have lit the tab again.
  Shine(Friend, false);
}

// The marks of the rows stay.
void ViewTiny_Friends::See() {
  // The pages for deleting and for new friends mark nothing as read.
  if (_curType > Receive) return;
  bool wasNew = false;
  // The exchange runs for each entry, even when one was already found unread, so the whole list is
  // read afterwards.
  for (const Ptr<FriendInfo>& one : ListOf(_curType)) wasNew |= std::exchange(one->IsRead, 1) == 0;
  if (!wasNew) return;
  // Remembers that marks are still showing, for Settle to take away later; the entries themselves
  // no longer tell it.
  m_wereNew.at(static_cast<std::size_t>(+_curType)) = true;
  // The kind is AddFriendSuc plus the type's value, so the kinds must follow one another in the
  // order of the types.
  FriendList::Read(ReadNtype{+ReadNtype::AddFriendSuc + +_curType});
}

void ViewTiny_Friends::Settle(FriendType tab) {
  const auto index = static_cast<std::size_t>(+tab);
  // Works once for each time something new was seen; without that, the tab keeps its light.
  if (!std::exchange(m_wereNew.at(index), false)) return;
  Shine(tab, false);
  // Hidden rows are included, as the page may not be on view.
  for (const auto& row : m_grids[index]->node()->AllBelow<FriendInfoItem>(Node::Inactive)) row->HideNew();
}

void ViewTiny_Friends::Shine(FriendType tab, bool isNew) {
  const auto index = static_cast<std::size_t>(+tab);
  // Both faces of the tab get the light, so it stays right when the tab is chosen or left.
  m_tabs[index]->IsShin(isNew);
  m_chosenTabs[index]->IsShin(isNew);
}

// --- Friends

void ViewTiny_Friends::GiveAll() {
  if (FriendList::GiftsSent() >= FriendList::m_iMaxSendEnergy) return Notice("_SendEnergyMax");
  // The window may be gone when the answer comes. The notice is shown all the same, and only the
  // drawing needs the window.
  FriendList::GiveEnergyP([window = Window(this)](const ResGiveEnergyP& answer) {
    Notice(FriendNotices::OfGiving(answer.State));
    if (!window || answer.State != State::Done) return;
    window->Refresh();
    window->Shine(Friend, false);
  });
}

void ViewTiny_Friends::BeginDelete() {
  // Ticks of an earlier round must go before the page is filled, since the rows read them from
  // this list.
  FriendList::ListDeleteFriend.clear();
  if (FriendList::isnonFriend()) return Notice("_NoOneCanDel");
  ShowTab(Delete);
}

void ViewTiny_Friends::CancelDelete() {
  FriendList::ListDeleteFriend.clear();
  ShowFriends();
}

void ViewTiny_Friends::ShowTicks() {
  const std::size_t count = FriendList::ListDeleteFriend.size();
  // With 2 of 30 friends ticked this shows "2/30", and the button to delete needs at least one
  // tick.
  m_lblSelDel->text(Of(count, FriendList::ListFriendsInfo.size()));
  m_btnDelSure->isEnabled2(count > 0);
}

void ViewTiny_Friends::DeleteTicked() {
  if (FriendList::ListDeleteFriend.empty()) return Notice("_DelFriendSel");
  FriendList::Delete([window = Window(this)](const ResFriend& answer) {
    Notice(answer.State == State::Done ? "_DelFriendSuc" : "_DelFriendFailed");
    // Also after a failure, so rows and ticks show what the lists now hold; the page for deleting
    // stays open.
    if (window) window->Refresh();
  });
}

// --- Those who ask, and gifts

void ViewTiny_Friends::AgreeAll() {
  FriendList::AgreeAll([window = Window(this)](const ResAllApply& answer) {
    const bool isDone = answer.State == State::Done;
    Notice(isDone ? "_AddFriendSuc" : "_AddFriendFail");
    if (!window || !isDone) return;
    window->Refresh();
    // The new friends are on another tab, so its light tells of them.
    window->Shine(Friend, true);
  });
}

void ViewTiny_Friends::RejectAll() {
  FriendList::RejectAll([window = Window(this)](const ResFriend& answer) {
    Notice(answer.State == State::Done ? "_SucReject" : "_RejectFriendFailed");
    if (window) window->Refresh();
  });
}

void ViewTiny_Friends::TakeAll() {
  FriendList::ReceiveEnergyP([window = Window(this)](const ResRevEnergy& answer) {
    // TookSome is a success as well: the reward shows the amount that was really given, and only
    // the notice differs.
    if (answer.State != State::Done && answer.State != State::TookSome) {
      ViewTiny_CommonPrompt::InstantiateSimple("_Error_GetStrength", {}, {answer.State});
      return;
    }
    const auto energy = Ptr<Equip>::New();
    energy->ID = zq_CommonValue::ENERGY_ID;
    energy->Count = answer.GiveNum;
    CommUIRem::ShowReward(energy);
    Notice(answer.State == State::Done ? "_RecvEnergyPSuc" : "_RecvEnergySuc");
    // The reward and the notice don't need the window, but the flying icons start at its button.
    if (!window) return;
    constexpr int icons = 6;
    ZqUtil::PlayCurrencyAnim(window->m_btnRevEnergyP->node()->parent(), icons, zq_CommonValue::ENERGY_ID);
    window->Refresh();
  });
}

// --- New friends

void ViewTiny_Friends::ShowSearch() {
  // Search and recommendation share the type Apply, and these two nodes decide which is seen.
  // More() later reads from m_wiRec what its button is to do.
  m_wiSearch->active(true);
  m_wiRec->active(false);
  m_btnMore->SetText("_More");
  ShowTab(Apply);
}

void ViewTiny_Friends::ShowRecommended() {
  m_wiSearch->active(false);
  m_wiRec->active(true);
  m_btnMore->SetText("_RecReplace");
  ShowTab(Apply);
}

void ViewTiny_Friends::FillRecommended() {
  const auto show = [](const Ref<FriendRecItem>& row, std::size_t i) {
    // Rows beyond the end of the list are hidden: with 3 entries, a fourth row isn't filled.
    const auto& all = FriendList::ListFriendsRec;
    row->node()->active(i < all.size());
    if (i < all.size()) row->Init(all[i]);
  };
  // The single row and the first of the others show the same entry.
  show(m_goRecItem, 0);
  for (std::size_t i = 0; i < m_listRecs.size(); ++i) show(m_listRecs[i], i);
}

void ViewTiny_Friends::More() {
  // The button has two meanings: beside the recommended ones it asks for others, and from the
  // search it only leads back to them.
  if (m_wiRec->active()) return Replace();
  TurnIcon();
  ShowRecommended();
}

void ViewTiny_Friends::TurnIcon() {
  constexpr float turn = 0.5F;
  Tween::KillAll(m_refresh_Icon);
  // The angle is a total and not a step: the third press aims at -540. A press during a turn
  // therefore goes on from where the icon stands to the next half turn.
  Tween::RotateNumbers(m_refresh_Icon, {0, 0, -180.0F * static_cast<float>(++m_turns)}, turn);
}

bool ViewTiny_Friends::TimeSpanCus::isRecent() const {
  return ToolTime::SerTimeNewest - m_ReqTimeLast < TimeSpan::FromSeconds(m_iTimeLine);
}

void ViewTiny_Friends::Replace() {
  TimeSpanCus& limit = _timeSpanLimit;
  // One quick replacement is let through and the next is refused. With the count at 1, a success
  // within m_iTimeLine seconds of the last makes it 2, and another press within that time gets the
  // notice. Once the time has passed, the count starts at 1 again.
  if (limit.m_iTimeSeries > 1) {
    if (limit.isRecent()) return Notice("_LaterTry");
    limit.m_iTimeSeries = 1;
  }
  TurnIcon();
  FriendList::ReplaceRec({this, [this](const ResRec& answer) {
                            if (answer.State != State::Done) return Notice("_LaterTry");
                            // An empty list changes neither the count nor the time, and the rows
                            // stay as they are.
                            if (FriendList::ListFriendsRec.empty()) return;
                            FillRecommended();
                            // Asked before the time is renewed, or every replacement would seem
                            // recent.
                            if (_timeSpanLimit.isRecent()) ++_timeSpanLimit.m_iTimeSeries;
                            _timeSpanLimit.m_ReqTimeLast = ToolTime::SerTimeNewest;
                          }});
}

void ViewTiny_Friends::Search() {
  constexpr int lowest = 10001;
  // Kept in 64 bits, so that a number too large for a UID is refused below and not cut by the
  // cast. A text without a number gives 0 and is refused too.
  const std::int64_t typed = Text::ToInt(ZqUtil::BackNumID(m_input->value())).value_or(0);
  if (typed < lowest || typed > INT32_MAX) return Notice("_NotExistUser");
  const int uid = static_cast<int>(typed);
  // What can be told from the player's own lists is answered here, without asking the server.
  if (uid == zq_UserInfo::UserData()->m_iUID) return Notice("_NotAddSelf");
  if (Has(FriendList::ListFriendsInfo, uid)) return Notice("_HadFriend");
  if (Has(FriendList::ListApplyInfo, uid)) return Notice("_HaveApply");
  FriendList::Search(uid, [window = Window(this)](const ResGetFriendInfo& answer) {
    static const Map<int, const char*> texts = {
        {State::Done, "_HaveApply"}, {State::IsFriend, "_HadFriend"}, {State::Nobody, "_NotExistUser"}};
    Notice(texts.value(answer.State, "_AddFriendFail"));
    // The rows read again who has been asked, because the one searched for may be among the
    // recommended.
    if (window) window->FillRecommended();
  });
}

void ViewTiny_Friends::CopyID() {
  SingleAndroidPSdk::copy(std::to_string(zq_UserInfo::SetData->IPlayerID()));
  Notice("_CopySuc");
}

}  // namespace game
