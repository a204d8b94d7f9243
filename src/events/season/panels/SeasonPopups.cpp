/*
 * Three of these panels list rewards from SeasonRewards, by the player's level, the level taken on
 * each track and whether the bought track is owned; the fourth is an offer with a picture that
 * scripts can change. Each Initialized sets the contents first and calls ComeIn last. Two lead on:
 * closing the one-key panel can bring the offer, and the level panel can visit the selling window
 * and come back.
 */
#include "events/season/panels/SeasonPopups.h"

#include "boot/update/HotUpdate.h"
#include "core/Debugger.h"
#include "engine/script/hook.h"
#include "engine/texture.h"
#include "engine/time.h"
#include "engine/web.h"
#include "engine/widgets.h"
#include "events/EventSave.h"
#include "events/season/SeasonRewards.h"
#include "events/season/ViewTiny_SeasonTheory.h"
#include "events/season/ViewTiny_SeasonTheoryBuy.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

REGISTER(SeasonTheoryRewardShow, SeasonPanel)
REGISTER(SeasonTheoryOneKeyShow, SeasonPanel)
REGISTER(SeasonTheoryGetReward, SeasonPanel)
REGISTER(SeasonTheoryLvUpShow, SeasonPanel)

namespace {

using Rewards = SeasonRewards;
using enum SeasonRewards::Track;

// May be null when the window isn't there, so callers test it before use.
Ref<ViewTiny_SeasonTheory> Window() { return SingleView<ViewTiny_SeasonTheory>::Living(); }

}  // namespace

void SeasonTheoryRewardShow::Initialized() {
  Rewards::Show(gridStandard, Rewards::Special(Free));
  Rewards::Show(gridAdvance, Rewards::Special(Bought));
  ComeIn();
}

// --- All together

void SeasonTheoryOneKeyShow::Initialized() {
  const SeasonTheory& season = Season();
  // Starts from the level already taken and ends at the present one: with 3 taken at level 5, the
  // rewards of levels 4 and 5.
  Rewards::List taken = Rewards::Of(Free, season.NReward, season.Lv);
  if (HasTrack()) {
    Lengthen();
    const Rewards::List bought = Rewards::Of(Bought, season.HReward, season.Lv);
    taken.insert(taken.end(), bought.begin(), bought.end());
  }
  Rewards::Show(gridAll, Rewards::Sum(taken));
  goLockShowReward->active(!HasTrack());
  lblTitle->text(LocalizationFishS::Get(HasTrack() ? "GetBelowReward" : "StandardManual"));
  btnClose->onClick = {this, &SeasonTheoryOneKeyShow::Close};
  ComeIn();
}

// The centre moves down by half of what the height gains, so the top edge stays: a list 400 high
// around 0 reaches from 200 to -200, and afterwards, 532 high around -66, from 200 to -332. It
// adds to the present size, so it must run once for each panel.
void SeasonTheoryOneKeyShow::Lengthen() {
  constexpr float more = 132;
  const Ref<Panel> list = gridAll->node()->Above<Panel>();
  list->clipSize(list->clipSize() + Vec2(0, more));
  list->clipCenter(list->clipCenter() - Vec2(0, more / 2));
  ground->size(ground->size() + Vec2(0, more));
  ground->node()->localPosition(ground->node()->localPosition() - Vec3(0, more / 2, 0));
}

void SeasonTheoryOneKeyShow::Close() {
  Leave();
  // Asked after Leave, and only of a player without the bought track.
  if (Window() && !HasTrack()) Window()->SeasonTheoryGetReward();
}

// --- The offer

SeasonTheoryGetReward::SeasonTheoryGetReward() { SCRIPT_HOOK_CONSTRUCTOR(SeasonTheoryGetReward); }

void SeasonTheoryGetReward::Initialized() {
  SCRIPT_HOOK(SeasonTheoryGetReward, Initialized, this);
  ShowSeasonTex();
  ComeIn();
}

// The body is the hook alone: unless a script acts here, the picture from the layout stays.
// _ShowTexture is an operation, so it can be called by name.
void SeasonTheoryGetReward::ShowSeasonTex() { SCRIPT_HOOK(SeasonTheoryGetReward, ShowSeasonTex, this); }

void SeasonTheoryGetReward::_ShowTexture() {
  SCRIPT_HOOK(SeasonTheoryGetReward, _ShowTexture, this);
  start(_LoadTex("file://" + HotUpdate::Path() + "/GetReward_Season.png"));
}

// The url is taken by value because the routine lives on over several frames, while the caller's
// string is gone after the call.
Routine SeasonTheoryGetReward::_LoadTex(std::string url) {
  SCRIPT_HOOK_ROUTINE(SeasonTheoryGetReward, _LoadTex, this, url);
  constexpr float longest = 5;
  const Ptr<WebRequest> request = WebRequest::Get(url);
  // Looks once a frame and gives up when more than 5 seconds have gone by, leaving the picture as
  // it was; so does a file that yields no texture.
  for (float waited = 0; !request->done(); waited += Time::delta()) {
    if (waited > longest) {
      Debugger::LogError("show season tex timeout");
      co_return;
    }
    co_await NextFrame();
  }
  if (const Ptr<Texture> texture = Texture::FromBytes(request->bytes())) m_texSeason->texture = texture;
}

// --- The levels so far

void SeasonTheoryLvUpShow::Initialized(bool isShowAnim) {
  const int level = Season().Lv;
  const Rewards::List free = Rewards::Sum(Rewards::Of(Free, 0, level));
  const Rewards::List bought = Rewards::Sum(Rewards::Of(Bought, 0, level));
  Rewards::Show(gridStandard, free);
  Rewards::Show(gridAdvance, bought);
  lblTitle->text(LocalizationFishS::Get("FishingManual", {level}));
  lblAdvance->text(LocalizationFishS::Get(HasTrack() ? "AdvanceManual" : "UnLockAdvanceManual"));
  // Both grids are filled either way, but the number counts the bought track only for its owner: 6
  // free and 9 bought entries give 15 with the track, 6 without.
  lblReward->text(
      LocalizationFishS::Get("AddUpReward", {static_cast<int>(free.size() + (HasTrack() ? bought.size() : 0))}));
  btnSeeSeasonTheory->node()->active(!HasTrack());
  btnSeeSeasonTheory->onClick = {this, &SeasonTheoryLvUpShow::SeeAndReturn};
  // With the other button hidden, this one moves to the middle and keeps its height.
  if (HasTrack()) btnSure->node()->localPosition({0, btnSure->node()->localPosition().y, 0});
  ComeIn(isShowAnim);
}

// SeeTrack comes first, since the offer must be living to be given its action. That action doesn't
// hold this panel, which has been left by then: it looks for the window again and opens the panel
// anew, without the pop.
void SeasonTheoryLvUpShow::SeeAndReturn() {
  SeeTrack();
  const auto offer = SingleView<ViewTiny_SeasonTheoryBuy>::Living();
  if (!offer) return;
  offer->DefultOutCtrl([] {
    if (Window()) Window()->SeasonTheoryLvUpShowClick(false);
  });
}

}  // namespace game
