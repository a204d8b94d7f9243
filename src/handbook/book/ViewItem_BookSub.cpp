/*
 * Shows one fish on a page of the book and pays out the rewards for its grades. Refresh draws the
 * cell from the player's record of the fish; Init and a payout seen on the page both end in it. A
 * tap goes to Collect while a reward waits, otherwise to the window of the fish. The reply is
 * booked by the static Take before the cell is looked at, since the cell may be hidden or
 * destroyed by then.
 */
#include "handbook/book/ViewItem_BookSub.h"

#include <algorithm>

#include "boot/PreStart.h"
#include "core/Debugger.h"
#include "data/constants/zq_CommonValue.h"
#include "data/tables/FishTables.h"
#include "engine/system/files.h"
#include "engine/text.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "handbook/ViewTiny_HandBookFish.h"
#include "handbook/photos/photoPath.h"
#include "hub/settings/zq_SettingData.h"
#include "hub/topbar/GoldPosition.h"
#include "hub/topbar/flyingRewards.h"
#include "hub/topbar/screens.h"
#include "net/session/AskSurely.h"
#include "net/transport/records/QuestRecords.h"
#include "player/zq_UserInfo.h"
#include "quests/quests.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "ui/button/ClickDad.h"
#include "ui/effects/EffectFlowTexture.h"
#include "ui/icon/IconItem.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/toast/CommUIRem.h"
#include "ui/widgets/fishGrades.h"

namespace game {

REGISTER(ViewItem_BookSub, IViewItem)

namespace {

constexpr Color kShadow{0, 0, 0, 200 / 255.0F};

Routine ChimeLater() {
  co_await Seconds(0.3F);
  VoiceCtrl_UIS::Play(zq_UI_SOUND::GoAchieve);
}

}  // namespace

void ViewItem_BookSub::Init(const Ptr<zq_HandBookSubData>& entry) {
  _data = entry;
  const std::string& fish = entry->m_strSubBookFishID;
  node()->name(fish);
  m_btnFish->onClick = {this, &ViewItem_BookSub::OnFish};
  m_sprFishIcon->spriteName(fish);
  Refresh();
}

bool ViewItem_BookSub::HasReward() const {
  // RewardGrade is the next grade to be paid. With Grade 3 and RewardGrade 2, two taps are due;
  // they raise it to 4, and then nothing waits until Grade reaches 4 as well.
  return _fishingRecord && _fishingRecord->RewardGrade <= _fishingRecord->Grade;
}

void ViewItem_BookSub::Refresh() {
  // Fetched anew each time: there is no record before the first catch, and one may have come
  // since.
  _fishingRecord = zq_UserInfo::GetFishRecord(_data->m_strSubBookFishID);
  const bool isCaught = static_cast<bool>(_fishingRecord), hasReward = HasReward();
  m_lblFishName->text(isCaught ? LocalizationFishS::Get(_data->m_strSubBookFishID) : "？？？");
  m_sprFishIcon->color(isCaught ? White : kShadow);
  m_starLight->node()->active(isCaught);
  m_sprGrade->node()->active(isCaught);
  m_widgetReward->node()->active(hasReward);
  ZqUtil::ShowStars(m_stars, isCaught ? _fishingRecord->RewardGrade : 0);
  ShimmerPhoto(isCaught);
  if (!isCaught) return;
  // It rises with each reward.
  m_sprGrade->sprite = ZqUtil::GradePicture(std::min(_fishingRecord->Grade, _fishingRecord->RewardGrade));
  // Past this point RewardGrade is at most Grade, so the reward asked for belongs to a grade
  // already reached.
  if (!hasReward) return;
  m_texRewardIcon->spriteName(_data->GetRewardId(_fishingRecord->RewardGrade));
  m_lblRewardNum->text("x" + std::to_string(_data->GetRewardCount(_fishingRecord->RewardGrade)));
}

// A light runs over the sign for a photo.
void ViewItem_BookSub::ShimmerPhoto(bool isCaught) {
  // The file is looked for last, when the cheaper conditions hold, and SetData is tested before it
  // is used.
  const bool hasPhoto = isCaught && zq_UserInfo::SetData && zq_UserInfo::SetData->m_bCameraShoot &&
                        zq_UserInfo::BoolAorBCameraShoot() &&
                        Files::Exists(ZqUtil::FishPhotoPathCtrl(_data->m_strSubBookFishID));
  m_photo->node()->active(hasPhoto);
  if (hasPhoto) m_photo->Get<EffectFlowTexture>()->PlayFlow(true);
}

// --- On arrival

void ViewItem_BookSub::PlayStarAnimNew() {
  const int count = _fishingRecord ? _fishingRecord->RewardGrade : 0;
  for (std::size_t i = 0; i < m_stars.size() && static_cast<int>(i) < count; ++i) {
    // The hops run along the row, each 0.06 seconds after the one before: the third star starts at
    // 0.12.
    Tween::PunchScale(m_stars[i]->node(), Vec3(0.5F), 0.4F, 4).Delayed(0.06F * static_cast<float>(i));
  }
}

void ViewItem_BookSub::PlayReward() {
  Tween::PunchScale(m_widgetReward->node(), Vec3(0.3F), 0.5F, 4);
  Tween::PunchScale(m_sprFishIcon->node(), Vec3(0.15F), 0.5F, 4);
}

// --- Taps

void ViewItem_BookSub::OnFish() {
  if (HasReward()) return Collect();
  if (node()->Below<GoldPosition>()) return;  // the last reward still flies, and the tap was meant for it
  ViewTiny_HandBookFish::Instance()->Show(_data->m_strSubBookFishID);
}

void ViewItem_BookSub::Collect() {
  // Drops further taps until the answer is here. Both callbacks clear the flag; the cell is kept
  // when the page is turned, and a flag left set would block it from then on.
  if (std::exchange(m_isAsking, true)) return;
  VoiceCtrl_UIS::Play(zq_UI_SOUND::BookGetItem);
  const std::string fish = _fishingRecord->ID;
  const Ref<ViewItem_BookSub> cell = this;
  AskSurely<proto::ReqRewardFishBook, ResFishBookReward>(
      {{"FishBookID", fish}},
      [fish, cell](const ResFishBookReward& reply) {
        Take(fish, reply);
        if (cell) cell->m_isAsking = false;
        if (!cell || !cell->node()->active()) return OpenScreen::Renew();  // the player has left the page
        const bool isJewel = reply.JewelAdd > 0;
        ZqUtil::PlayCurrencyAnim(cell->m_sprFishIcon->node(), 6,
                                 isJewel ? zq_CommonValue::JEWEL_ID : zq_CommonValue::GOLD_ID);
        // Take has raised RewardGrade, so this shows the next reward or hides the sign.
        cell->Refresh();
      },
      {this, [this](int) { m_isAsking = false; }});
}

// The player has it, whether the book is still open or not.
void ViewItem_BookSub::Take(const std::string& fish, const ResFishBookReward& reply) {
  PreStart::GoCoroutine(ChimeLater());
  const Ptr<FishingRec> record = zq_UserInfo::GetFishRecord(fish);
  const Ptr<SaveData_User>& player = zq_UserInfo::UserData();
  const bool isJewel = reply.JewelAdd > 0;
  if (isJewel || reply.GoldAdd > 0) {
    const auto item = Ptr<Equip>::New();
    item->ID = isJewel ? zq_CommonValue::JEWEL_ID : zq_CommonValue::GOLD_ID;
    // The gain is the new total in the reply less what the player holds here, so it is worked out
    // before AddItem_Enhance: 1500 less 1200 gives 300.
    item->Count = isJewel ? reply.Jewel - player->m_nCash() : reply.Gold - player->m_nGold();
    CommUIRem::ShowReward(item);
    // Names the grade that was paid, so it comes before the raise below.
    zq_UserInfo::Instance().AddItem_Enhance(item, false, "FishBook",
                                            fish + "_" + std::to_string(record ? record->RewardGrade : 0));
  } else {
    Debugger::LogError("The fish book gave nothing for " + fish);
  }
  // One grade on, at most to one above Grade, which HasReward reads as nothing waiting.
  if (record) record->RewardGrade = std::min(record->RewardGrade + 1, record->Grade + 1);
  ZqUtil::RefreshADMCtrl(reply.ResADM, true);
}

}  // namespace game
