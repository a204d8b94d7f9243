/*
 * Shows the rankings of one species, with a tab for each region. Init keeps the reply, numbers its
 * lists and shows the first region; after that the tabs call ShowList themselves. ShowList sets
 * Rank::CurType before anything is drawn, because the tabs and the rows read the region from
 * there. Each change of region then scrolls to the player's place, and Out runs outAct before the
 * window goes.
 */
#include "social/ranks/ViewTiny_FishRank.h"

#include <algorithm>

#include "data/tables/FishTables.h"
#include "data/tables/WorldTables.h"
#include "data/zq_GameData.h"
#include "engine/widgets.h"
#include "hub/house/UI_HouseMenu.h"
#include "player/zq_UserInfo.h"
#include "social/ranks/FishRankItem.h"
#include "social/ranks/rankHead.h"
#include "ui/button/ClickDad.h"
#include "ui/list/ZqTools.h"
#include "web/GoUtilS.h"

namespace game {

REGISTER(ViewTiny_FishRank, IView_Tiny)

namespace {

// Behind the last entry that is as heavy as the lightest of the next larger region.
void Mark(FishRanks& rows, const std::optional<FishRanks>& wider, int mark) {
  if (!wider || wider->empty()) return;
  const auto weight = [](const Ptr<SingleFishRankInfo>& entry) { return entry->t5; };
  const float lightest = weight(*std::ranges::min_element(*wider, {}, weight));
  // Searched from the back, so that equal weights stay above the mark. If the wider list ends at
  // 5, the rows 9, 7, 5, 3 get it between 5 and 3; if all are lighter, there is none.
  const auto last = std::find_if(rows.rbegin(), rows.rend(), [&](const auto& one) { return weight(one) >= lightest; });
  if (last == rows.rend()) return;
  const auto row = Ptr<SingleFishRankInfo>::New();
  row->Rank = mark;
  // The base of a reverse iterator points just behind the entry found, which is where the mark
  // belongs.
  rows.insert(last.base(), row);
}

}  // namespace

void ViewTiny_FishRank::OnCreated() {
  IView_Tiny::OnCreated();
  for (std::size_t i = 0; i < m_tabs.size(); ++i) {
    // The index of a tab is its region, so the tabs have to stand in the order of RankIn.
    const auto region = static_cast<RankIn>(i);
    m_tabs[i]->SetText(Rank::RegionName(region), false);
    m_tabs[i]->onClick = {this, [this, region] { ShowList(region); }};
  }
  btn_GoFishBook->onClick = {this, &ViewTiny_FishRank::GoFishBook};
  m_goItem->active(false);
}

void ViewTiny_FishRank::Open(bool isMain) {
  _bFromMian = isMain;
  GoUtilS::Evt("FishRank", isMain ? "Main" : "Book");
  IView_Tiny::Open();
}

void ViewTiny_FishRank::In() {
  IView_Tiny::In();
  // Taken from the window's depth each time it comes in, so that the list stays just above it.
  ScrollView->panel()->depth(mPanel->depth() + 1);
}

void ViewTiny_FishRank::Out() {
  const SaveData_User& player = *zq_UserInfo::UserData();
  // From the harbour any species counts as read, from the book only the one caught last.
  const bool hasRead = _bFromMian || FishID == player.LastFish;
  if (UI_HouseMenu::Instance && hasRead && player.LastFishUp != 0) {
    UI_HouseMenu::Instance->RankChange(ERankChange::NoChange);
  }
  outAct();
  IView_Tiny::Out();
}

// The reply must not be null, as its lists are read at once; single lists may be missing. A
// species without a record gets the grade -1.
void ViewTiny_FishRank::Init(const std::string& fishID, const Ptr<FishRkInfo>& arr, bool isInBook, RankIn type) {
  FishID = fishID;
  arrFishRankInfo = arr;
  if (isInBook) btn_GoFishBook->node()->active(false);
  const Ptr<FishingRec> record = zq_UserInfo::GetFishRecord(fishID);
  m_head->Show(fishID, record ? record->Grade : -1);
  for (const auto* const list : {&arr->t5, &arr->t1, &arr->t2, &arr->t3}) Rank::GetArrFishRank(*list);
  ShowList(type);
}

void ViewTiny_FishRank::ShowList(RankIn type) {
  Rank::CurType = type;
  ShowTabs();
  const FishRkInfo& all = *arrFishRankInfo;
  const FishRankData& player = *zq_UserInfo::FishRankData;
  // Both arrays follow RankIn, not the order of the reply's fields, in which the world comes last
  // as t5.
  const std::optional<FishRanks>* const lists[] = {&all.t5, &all.t1, &all.t2, &all.t3};
  const int places[] = {player.WorldRank, player.NationRank, player.ProvinceRank, player.CityRank};
  // A copy, so the mark goes into the rows only and isn't added to the reply again at each change
  // of tab.
  FishRanks rows = lists[+type]->value_or(FishRanks());
  if (type == RankIn::Provice) Mark(rows, all.t1, FishRankItem::IntoNation);
  if (type == RankIn::City) Mark(rows, all.t2, FishRankItem::IntoProvince);
  // The rows are created once from the template; later calls only exchange their data.
  if (std::exchange(firstIn, false)) {
    ZqTools::CreateScrollView<FishRankItem>(+type, grid, m_goItem, rows);
  } else {
    ZqTools::MainDatasCtrl<FishRankItem>(+type, grid, rows);
  }
  // Without a list for the region, a place left in FishRankData is ignored.
  start(WaitToSpringPanel(lists[+type]->has_value() ? places[+type] : FishRankData::None));
}

void ViewTiny_FishRank::ShowTabs() const {
  for (std::size_t i = 0; i < m_tabs.size(); ++i) {
    const bool isChosen = static_cast<RankIn>(i) == Rank::CurType;
    m_tabs[i]->GetSprite()->sprite = isChosen ? "Tab_P" : "Tab_N";
    const Ref<Label> text = m_tabs[i]->Text();
    text->color(isChosen ? White : Black);
    text->effect = isChosen ? LabelEffect::Outline8 : LabelEffect::Shadow;
    text->effectColor = isChosen ? Color{0.678F, 0.254F, 0.0117F} : White;
    text->effectDistance = {isChosen ? 1 : 0, 1};
  }
}

// To the player's row.
Routine ViewTiny_FishRank::WaitToSpringPanel(int place) {
  constexpr float nowhere = 0.197F, first = 15, strength = 10;
  constexpr int last = 100, nearLast = 97;
  // Goes to the top first and waits a frame before it moves on to the row.
  ScrollView->SpringTo(Vec3(0), strength);
  co_await NextFrame();
  const auto row = static_cast<float>(place > last ? nearLast : place - 1);
  // Place 5 scrolls down by 4 cells, place 1 by a fixed 15, and a place beyond 100 by 97 cells.
  // Without a place the list moves by about a fifth of a cell.
  const float down = place == FishRankData::None ? nowhere * grid->cell.y : place == 1 ? first : row * grid->cell.y;
  ScrollView->SpringTo({0, down, 0}, strength);
}

void ViewTiny_FishRank::GoFishBook() {
  const std::string& home = zq_GameData::GetFish(FishID)->m_strHabitat;
  const auto& places = zq_GameData::m_listPlace;
  // From the back, so the last place wins if several share the habitat.
  const auto place =
      std::find_if(places.rbegin(), places.rend(), [&home](const auto& one) { return one->m_strFileName == home; });
  if (place == places.rend() || !UI_HouseMenu::Instance) return;
  // The page is read now, so the callback needs nothing from this window.
  Close([page = (*place)->m_iNO] { UI_HouseMenu::Instance->ShowBook(page); });
}

}  // namespace game
