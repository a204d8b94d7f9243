// The way to the ranking of the fish with which the player has come into one.
#include "engine/widgets.h"
#include "handbook/book/ViewTiny_FishBook.h"
#include "hub/house/UI_HouseMenu.h"
#include "items/cells/ClockDial.h"
#include "player/region/ViewTiny_RegionSelection.h"
#include "player/zq_UserInfo.h"
#include "social/ranks/Rank.h"
#include "social/ranks/ViewTiny_FishRank.h"
#include "ui/button/ClickDad.h"
#include "ui/mask/View_Masks.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/toast/CommUIRem.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

namespace {

const std::string& LastFish() { return zq_UserInfo::UserData()->LastFish; }
// No fish is known both when the string is empty and when it holds the word "Empty".
bool HasFish() { return !LastFish().empty() && LastFish() != "Empty"; }

}  // namespace

void UI_HouseMenu::FishRankOpenFactor() {
  constexpr int level = 7;
  const bool isOpen = zq_UserInfo::UserData()->m_nLevel() >= level;
  FishRankLock->active(!isOpen);
  ClockDial->enabled(HasFish());
  // Below level 7 a tap just names the level needed, and nothing is asked of Rank. At level 6 the
  // message is filled with 7.
  if (!isOpen) {
    btnFishRank->onClick = [] { CommUIRem::ShowCommonMark("_Level_Open", "", {}, 1.3F, {level}); };
    return;
  }
  // The button for the ranking is shown in Chinese alone; the steps below run in the other
  // languages too.
  FishRankParent->active(LocalizationFishS::ELan() == Language::Lan_Chinese);
  backGroundWidth(m_FishRankPos);
  // When the rank can be had, the button is wired at once. Otherwise a tap leads to the choice of
  // a region first, with half a second's lock against a second tap.
  if (Rank::RankCanGet()) return RankBtnMainCtrl(true, false);
  btnFishRank->onClick = {this, [this] {
                            View_Masks::LockSecond(0.5F);
                            const auto regions = SingleView<ViewTiny_RegionSelection>::Instance();
                            regions->Init();
                            regions->actOut = {this, [this] { RankBtnMainCtrl(false, true); }};
                          }};
}

void UI_HouseMenu::RankBtnMainCtrl(bool bSilent, bool bRegionAfter) {
  // Without a last fish there is no ranking to ask for, so the button warns and Rank is not
  // called.
  if (!HasFish() || bRegionAfter) {
    btnFishRank->onClick = [] { CommUIRem::ShowCommonMark("_WarnRankFishing"); };
    return;
  }
  btnFishRank->onClick = {this, &UI_HouseMenu::FishRank};
  // The answer comes back through RankChange(), which sets the arrows beside the button.
  Rank::OwnFishRank(bSilent, {this, &UI_HouseMenu::RankChange});
}

void UI_HouseMenu::FishRank() {
  const std::string key = LastFish() + "housemenu";
  // A true answer means here that the ranking in Rank::Fish_Cache is shown without loading. The
  // suffix keeps this menu's key apart from the bare name of the fish.
  if (FishRankData::IsReGetRank(key)) return _ShowFishRank(Rank::Fish_Cache);
  zq_UserInfo::FishRankData->Restore();
  Rank::GameLoadGetOldFishRank(LastFish(), {this, [this, key](const Ptr<FishRkInfo>& result) {
                                              // Key and ranking are stored together and only when
                                              // the answer is there, so the key does not name a
                                              // ranking that has yet to arrive. The key is the one
                                              // of the tap, captured by copy.
                                              FishRankData::FishStrLast = key;
                                              Rank::Fish_Cache = result;
                                              _ShowFishRank(result);
                                            }});
}

void UI_HouseMenu::_ShowFishRank(const Ptr<FishRkInfo>& result) {
  const Ref<ViewTiny_FishRank> window = SingleView<ViewTiny_FishRank>::Instance();
  window->Open(true);
  window->Init(LastFish(), result, false, zq_UserInfo::FishRankData->Widest());
}

void UI_HouseMenu::RankChange(ERankChange State) {
  // Any state other than Up or Down hides both arrows.
  FishRankArrowUp->node()->active(State == ERankChange::Up);
  FishRankArrowDown->node()->active(State == ERankChange::Down);
}

void UI_HouseMenu::ShowBook(int place) {
  const Ref<ViewTiny_FishBook> book = SingleView<ViewTiny_FishBook>::Instance();
  // Hung on the window before _Book() sets off, since the book comes in only after the flight. It
  // is cleared when it runs, so a later plain opening does not jump to this place.
  book->m_actDefultIn = {book, [book, place] {
                           book->m_actDefultIn = {};
                           book->OnViewToSub(place);
                         }};
  _Book();
}

}  // namespace game
