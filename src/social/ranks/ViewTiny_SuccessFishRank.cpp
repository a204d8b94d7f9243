/*
 * Replays how the player's row rises in the ranking of one region. `Init` picks the lists and
 * places before and after the catch, `ShowBefore` lays out the old rows, and the routine moves
 * them and ends in `Stamp`, which puts in the new entries through `ShowAfter`. The order matters,
 * as the later steps read the slots that `ShowBefore` chose. `Open` locks casting and blurs the
 * scene, and `Out` undoes both; either button sends the news before it closes the view.
 */
#include "social/ranks/ViewTiny_SuccessFishRank.h"

#include <algorithm>

#include "data/tables/FishTables.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "fishing/hud/UI_InGame.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "fishing/reel/pressToCast.h"
#include "fishing/round/FSMManager.h"
#include "fishing/round/TargetFishing.h"
#include "fishing/round/parts.h"
#include "fishing/round/scene/InGameCoreCtrlV2.h"
#include "hub/notices/GoNot.h"
#include "player/zq_UserInfo.h"
#include "scene/CameraSubst.h"
#include "scene/sound/INGAME_EFFECT_SOUND.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "social/ranks/FishRankItem.h"
#include "social/ranks/rankHead.h"
#include "ui/button/ClickDad.h"

namespace game {

REGISTER(ViewTiny_SuccessFishRank, IView_Tiny)

namespace {

constexpr int kRows = 5;
constexpr float kStep = 0.2F;  // seconds for a slot

float HeightOf(int slot) { return -80.0F * static_cast<float>(slot); }

void AllowCast(bool allowed) {
  With(GameReelUICtrl::Instance, [allowed](GameReelUICtrl& reel) { reel.canCast = allowed; });
}

}  // namespace

void ViewTiny_SuccessFishRank::OnCreated() {
  IView_Tiny::OnCreated();
  m_btnGoHandBook->onClick = {this, &ViewTiny_SuccessFishRank::GoHandBook};
  btn_Coutinue->onClick = {this, [this] {
                             _SendSR();
                             Close();
                           }};
}

void ViewTiny_SuccessFishRank::In() {
  IView_Tiny::In();
  ScrollView->panel()->depth(mPanel->depth() + 1);
}

void ViewTiny_SuccessFishRank::Open(RankIn type) {
  IView_Tiny::Open();
  AllowCast(false);
  CameraSubst::SetFailedBlur(true);
  Init(type);
}

void ViewTiny_SuccessFishRank::Out() {
  CameraSubst::SetFailedBlur(false);
  AllowCast(true);
  outAct();
  ZqUtil::PressToCastCtrl(true);
  IView_Tiny::Out();
}

void ViewTiny_SuccessFishRank::Init(RankIn type) {
  currType = type;
  m_head->Show(TargetFishing::CurFishData()->m_strID, TargetFishing::m_nFishGrade);
  areaTitle->text(Rank::RegionName(type));
  FishRankData& ranks = *zq_UserInfo::FishRankData;
  // The `Last` places are those after the catch, the plain ones those before it. `type` is the
  // index, so the lines must keep the order of RankIn's values.
  const struct {
    int after, before;
    FishRanks& now;
    std::optional<FishRanks>& old;
  } regions[] = {{ranks.LastWorldRank, ranks.WorldRank, ranks.NewListWorld, ranks.OldArrWorld},
                 {ranks.LastNationRank, ranks.NationRank, ranks.NewDicNation, ranks.OldArrNation},
                 {ranks.LastProvinceRank, ranks.ProvinceRank, ranks.NewDicProvince, ranks.OldArrProvince},
                 {ranks.LastCityRank, ranks.CityRank, ranks.NewDicCity, ranks.OldArrCity}};
  const auto& region = regions[+type];
  tempRanK = region.after;
  tempRankData = type == RankIn::World ? region.now : Rank::GetArrFishRank(std::optional(region.now));
  tempOldRankData = region.old.value_or(FishRanks());
  // Without an old list there is no old place, or `ShowBefore` would look for his entry in an
  // empty list.
  tempOldRanK = tempOldRankData.empty() ? FishRankData::None : region.before;
  ShowBefore();
  start(WaitFishRankRefresh());
}

// The part of the old list into which the player comes, and his row where it was, or below.
void ViewTiny_SuccessFishRank::ShowBefore() {
  const int all = static_cast<int>(tempOldRankData.size()), place = tempRanK;
  const bool isListed = tempOldRanK != FishRankData::None, isNextToIt = isListed && tempOldRanK - place == 1;
  m_wasAmongFirst = isListed && tempOldRanK <= kRows;
  m_first = 0;
  m_count = std::min(all, kRows);
  if (m_wasAmongFirst || all < kRows) {
    // all there are
  } else if (isNextToIt) {
    // Up by one, as from 9 to 8: places 5 to 8 fill slots 0 to 3, and his row climbs from slot 4
    // to 3.
    m_first = place - 4;
    m_count = 4;
  } else if (place >= all - 1) {
    // Near the end of the old list only rows above him are shown: a newcomer at place 10 of 10
    // sees 6 to 9 and arrives in slot 4. This test must precede the next, whose last entry is
    // `place + 1`.
    m_first = std::max(place - kRows, 0);
    m_count = place - 1 - m_first;
  } else if (place > 2) {
    // Two rows stay above him: place 10 of 50 shows 8 to 12, and he lands in slot 2.
    m_first = place - 3;
  }
  const int own = isListed ? tempOldRanK - 1 - m_first : -1;
  m_to = place - 1 - m_first;
  // His old slot if it is among the shown rows or right below them, else a slot below them. `m_to
  // + 1` leaves a step to climb: with three old entries and the new place 4, he goes from slot 4
  // to 3.
  m_from = 0 <= own && own <= m_count ? own : std::max(m_count, m_to + 1);

  for (int slot = 0; slot < kRows; ++slot) {
    const Ref<FishRankItem>& row = arrRankItem.at(static_cast<std::size_t>(slot));
    row->node()->localPosition({0, HeightOf(slot), 0});
    row->node()->active(slot < m_count && slot != own);
    if (row->node()->active()) row->Init(currType, *tempOldRankData.at(static_cast<std::size_t>(m_first + slot)));
  }
  SingleFishRankInfo mine = isListed ? *tempOldRankData.at(static_cast<std::size_t>(tempOldRanK) - 1)
                                     : *tempRankData.at(static_cast<std::size_t>(place) - 1);
  // `mine` is a copy, so the new list isn't touched; he stands without a place until `ShowAfter`.
  if (!isListed) mine.Rank = FishRankData::None;
  UserRankItem->Init(currType, mine);
  UserRankItem->node()->localPosition({0, HeightOf(m_from), 0});
  UserRankItem->node()->localScale(m_wasAmongFirst ? 1.2F : isNextToIt ? 1.1F : 1.5F);
}

// His row climbs, and each that it passes goes down a slot.
Routine ViewTiny_SuccessFishRank::WaitFishRankRefresh() {
  constexpr float longestShrink = 1.3F, shareOfShrink = 0.26F;  // in steps
  const Ref<Node> mine = UserRankItem->node();
  co_await Seconds(0.5F);
  const auto steps = static_cast<float>(m_from - m_to);
  Tween::MoveY(mine, HeightOf(m_to), steps * kStep);
  // A row takes as long as he needs to reach its slot: when he goes from 5 to 2, slot 4 takes 0.2
  // seconds, slot 3 0.4 and slot 2 0.6.
  for (int slot = m_to; slot < m_from && slot < kRows; ++slot) {
    Tween::MoveY(arrRankItem.at(static_cast<std::size_t>(slot))->node(), HeightOf(slot + 1),
                 static_cast<float>(m_from - slot) * kStep);
  }
  // At most the whole climb, so the wait below can't turn negative and both end together. Three
  // steps from outside the first five: 1.7 steps of waiting and 1.3 of shrinking, 0.34 + 0.26 =
  // 0.6 seconds.
  const float shrink = m_wasAmongFirst ? shareOfShrink * steps : std::min(longestShrink, steps);
  co_await Seconds((steps - shrink) * kStep);
  co_await Tween::Scale(mine, 1, shrink * kStep);
  co_await Stamp();
}

Routine ViewTiny_SuccessFishRank::Stamp() {
  const Ref<Node> mine = UserRankItem->node();
  for (const Ref<Node>& sign : {m_goEffect, m_wLight->node()}) {
    sign->localPosition({sign->localPosition().x, HeightOf(m_to), 0});
    sign->active(true);
  }
  co_await Tween::Scale(mine, 1.3F, 0.1F);
  Tween::Alpha(m_wLight, 0, 0.2F);
  // The entries change while his row is at its largest. The shrinking that follows isn't awaited,
  // so the sound comes halfway through it.
  ShowAfter();
  Tween::Scale(mine, 1, 0.2F);
  co_await Seconds(0.1F);
  VoiceCtrl_UIS::Play(zq_UI_SOUND::Record, 1);
  if (const Ref<InGameCoreCtrlV2> core = FSMManager::GetGameCoreCtrl()) {
    core->SafePlayEffectSound(INGAME_EFFECT_SOUND::RecordStamp);
  }
}

void ViewTiny_SuccessFishRank::ShowAfter() {
  const auto entry = [this](int place) { return tempRankData.at(static_cast<std::size_t>(place) - 1); };
  entry(tempRanK)->Rank = tempRanK;
  UserRankItem->Init(currType, *entry(tempRanK));
  for (int slot = m_to; slot < m_from && slot < kRows; ++slot) {
    // One for places that count from 1, one for the slot that the row went down: with `m_first` 7,
    // the row in slot 2 held place 10 and now shows 11.
    const int place = m_first + slot + 2;
    const Ref<FishRankItem>& row = arrRankItem.at(static_cast<std::size_t>(slot));
    const bool isThere = slot < m_count && place <= static_cast<int>(tempRankData.size());
    row->node()->active(isThere);
    if (isThere) row->Init(currType, *entry(place));
  }
}

void ViewTiny_SuccessFishRank::GoHandBook() {
  _SendSR();
  Close([] {
    With(UI_InGame::Instance(), [](UI_InGame& screen) { screen.JudgeInGameAction(InGameActionEntry::EntryHandBook); });
  });
}

void ViewTiny_SuccessFishRank::_SendSR() const {
  constexpr int best = 10, bestOfNation = 3, aboutFish = 2;
  const FishRankData& ranks = *zq_UserInfo::FishRankData;
  const auto tell = [](const char* sentence, int place) {
    GoNot::SendAllEvent(sentence, TargetFishing::CurFishData()->m_strID, aboutFish, 0, place);
  };
  const auto isAmong = [](int place, int last) { return place >= 1 && place <= last; };
  // At most one message, the world first: 4th in the world and 1st in the nation tells of the
  // world, 12th and 2nd of the nation. A place below 1 tells nothing.
  if (isAmong(ranks.LastWorldRank, best)) {
    tell("_Play_Bulletin17", ranks.LastWorldRank);
  } else if (isAmong(ranks.LastNationRank, bestOfNation)) {
    tell("_Play_Bulletin16", ranks.LastNationRank);
  }
}

}  // namespace game
