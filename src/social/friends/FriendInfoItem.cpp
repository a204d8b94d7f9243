/*
 * Fills one row of the friends' window and carries out what its buttons ask. The type given to
 * Init decides which controls are set up and which handler the main button gets. The handlers send
 * their requests through FriendList, and the answers show a notice and run the window's callbacks,
 * which bring the lists and counts up to date. An answer may come when the row is gone, so the
 * callbacks are copied into the request and the row is tested before use.
 */
#include "social/friends/FriendInfoItem.h"

#include <algorithm>

#include "core/ToolTime.h"
#include "core/util/dates.h"
#include "data/constants/zq_CommonValue.h"
#include "engine/text.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "hub/settings/zq_SettingData.h"
#include "hub/topbar/flyingRewards.h"
#include "net/transport/records/QuestRecords.h"
#include "net/transport/records/SocialRecords.h"
#include "player/avatar/LoadHeadImage.h"
#include "social/FriendList.h"
#include "social/friends/notices.h"
#include "ui/button/ClickDad.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

REGISTER(FriendInfoItem, Component)

namespace {

using Self = Ref<FriendInfoItem>;
using State = FriendState;

void Notice(std::string_view key) { FriendNotices::Show(key, -30); }

auto IsHe(int uid) {
  return [uid](const Ptr<FriendInfo>& one) { return one->UID == uid; };
}

// Icons that fly from where the row stands: it may be gone at once.
void FlyFrom(const Ref<Node>& row) {
  constexpr int icons = 6;
  constexpr float flight = 1;
  // Hung beside the scroll view's node and not in the grid, so the icons keep their place when the
  // list is filled again. The node lives for one second, as long as the flight.
  const Ref<Node> place = Node::New("gift", row->Above<ScrollView>()->node()->parent());
  place->position(row->position());
  ZqUtil::PlayCurrencyAnim(place, icons, zq_CommonValue::ENERGY_ID);
  Tween::Delay(flight).OnEnd([place] { Destroy(place); });
}

}  // namespace

// A row can be given another person at any time: the record, the callbacks and the handlers are
// all replaced. Only the controls of the given type are touched, besides the common ones, so a
// template needs just those.
void FriendInfoItem::Init(FriendType type, const Ptr<FriendInfo>& one, ActionDefault Act, ActionDefault Act2) {
  _info = one;
  _Act = std::move(Act);
  _Act2 = std::move(Act2);
  m_lblUID->text(FriendList::IsTest ? std::to_string(one->UID) : "");
  m_lblName->text(one->Name);
  m_lblLv->text("[i]" + std::to_string(one->Lv));
  LoadHeadImage::ShowHead(m_texHead, one->UID, zq_SettingData::AvatarOf(one->Head));
  m_sprNew->node()->active(type != FriendType::Delete && one->IsRead == 0);
  if (type == FriendType::Friend) RefreshSendEnergyItem();
  if (type == FriendType::WaitAgree) InitWaiting();
  if (type == FriendType::Receive) InitGift();
  if (type == FriendType::Delete) InitTick();
}

void FriendInfoItem::HideNew() { m_sprNew->node()->active(false); }

// --- A friend, who can be sent energy

void FriendInfoItem::RefreshSendEnergyItem() {
  // Asked anew each time, so the same call serves for the first look, after a gift and on a new
  // day.
  const bool canSend = FriendList::CanGive(_info->UID);
  m_btn->SetBtnMode(canSend ? "_GiveEnergy" : "_HaveSendEnergy", canSend ? ActiveState::Active : ActiveState::InActive);
  m_sprEnergy->sprite = canSend ? "energyfull" : "energynull";
  m_btn->onClick = {this, &FriendInfoItem::Give};
}

// The limit is checked before anything is sent. Past that, the row's callback runs twice on
// success: at once, because the row has now been seen, and again with the answer, when the number
// of gifts has changed.
void FriendInfoItem::Give() {
  if (FriendList::GiftsSent() >= FriendList::m_iMaxSendEnergy) {
    Notice("_SendEnergyMax");
  } else {
    FriendList::GiveEnergy(_info->UID, [row = Self(this), act = _Act](const ResFriend& answer) {
      Notice(FriendNotices::OfGiving(answer.State));
      if (answer.State != State::Done) return;
      if (row) row->RefreshSendEnergyItem();
      act();
    });
  }
  HideNew();
  _Act();
}

// --- One who asks the player

void FriendInfoItem::InitWaiting() {
  m_btn->onClick = {this, &FriendInfoItem::Agree};
  m_btnRejest->onClick = {this, &FriendInfoItem::Reject};
}

void FriendInfoItem::Agree() {
  FriendList::Agree(_info->UID, [act = _Act, act2 = _Act2](const ResFriend& answer) {
    static const Map<int, const char*> texts = {
        {State::Done, "_AddFriendSuc"}, {State::IsFull, "_MyFriendMax"}, {State::OtherIsFull, "_HisFriendMax"}};
    Notice(texts.value(answer.State, "_AddFriendFail"));
    // A full list on either side also runs `act`, so the window draws its list again; a state
    // without a text of its own leaves everything as it was. Only Done runs `act2`, for then there
    // is a new friend.
    if (texts.contains(answer.State)) act();
    if (answer.State == State::Done) act2();
  });
}

void FriendInfoItem::Reject() {
  FriendList::Reject(_info->UID, [act = _Act](const ResFriend& answer) {
    Notice(answer.State == State::Done ? "_SucReject" : "_RejectFriendFailed");
    if (answer.State == State::Done) act();
  });
}

// --- A gift

void FriendInfoItem::InitGift() {
  const TimeSpan left = ZqUtil::StringToDate2(_info->EndTime) - ToolTime::SerTimeNewest;
  // A gift whose time ends at this very moment still counts as valid; only a negative rest is
  // over.
  const bool isOver = left < TimeSpan();
  constexpr int mostDays = 10;
  // Whole days, at most 10: 36 hours give 1 and 12 days give 10. Five hours give 0, which has its
  // own text, while an expired gift shows 0 in the usual one.
  const int days = isOver ? 0 : std::min(static_cast<int>(left.totalDays()), mostDays);
  m_lblLeftDay->text(!isOver && days == 0 ? LocalizationFishS::Get("_LeftRevEnergyDay2")
                                          : LocalizationFishS::Get("_LeftRevEnergyDay", {days}));
  m_lblHello->text(isOver ? "" : LocalizationFishS::Get("_Hello" + std::to_string(_info->Say)));
  m_btn->isEnabled(!isOver);
  m_btn->SetText(
      isOver ? "[000000FF]" + LocalizationFishS::Get("Mail_Expired") : LocalizationFishS::Get("_Mailbox_message_05"),
      false);
  m_btn->onClick = {this, &FriendInfoItem::Take};
}

void FriendInfoItem::Take() {
  // The request names the gift by its sender and the day on which it ends.
  const std::string day = ZqUtil::SafeDate8(ZqUtil::StringToDate2(_info->EndTime));
  FriendList::ReceiveEnergy(day, _info->UID, [row = Self(this), act = _Act](const ResRevEnergy& answer) {
    if (answer.State == State::Done) {
      // Must come before act(), which may fill the list again and take the row away, and with it
      // the place where the icons start.
      if (row) FlyFrom(row->node());
      Notice("_RecvEnergySuc");
    } else {
      ViewTiny_CommonPrompt::InstantiateSimple("_AddEnergyFail" + std::to_string(answer.State));
    }
    // Runs after a failure too, so that the list is drawn from the present state.
    act();
  });
}

// --- A friend to be deleted

void FriendInfoItem::InitTick() {
  // A tick may still be growing from the row's former use, and would go on after the fill set
  // below.
  Tween::KillAll(m_sprGou);
  // The ticks live in the common list and not in the row, so they outlast a new filling of the
  // grid.
  const bool isTicked = std::ranges::any_of(FriendList::ListDeleteFriend, IsHe(_info->UID));
  m_sprGou->fill(isTicked ? 1 : 0);
  m_btnCheckBox->onClick = {this, &FriendInfoItem::TurnTick};
}

void FriendInfoItem::TurnTick() {
  // Presses are ignored while the tick grows, for 0.2 seconds; taking it away is immediate and
  // blocks nothing.
  if (Tween::Count(m_sprGou) > 0) return;
  constexpr float duration = 0.2F;
  // Erasing tells whether he was ticked: if something went, this press unticks him, otherwise he
  // is added. So nobody is in the list twice.
  if (std::erase_if(FriendList::ListDeleteFriend, IsHe(_info->UID)) > 0) {
    m_sprGou->fill(0);
  } else {
    FriendList::ListDeleteFriend.push_back(_info);
    Tween::Fill(m_sprGou, 1, duration);
  }
  _Act();
}

}  // namespace game
