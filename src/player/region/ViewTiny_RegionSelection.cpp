/*
 * Lets the player pick a province and one of its cities. On creation the stored region text is
 * turned into two indices, so that Init can open the window and fill both lists from them. Each
 * list takes the place of the main panel while it is open, and a choice updates the indices, the
 * labels and the cities before the main panel returns. Confirm passes the choice to a second
 * window; nothing is stored here.
 */
#include "player/region/ViewTiny_RegionSelection.h"

#include <algorithm>

#include "core/DebugSwitches.h"
#include "core/Debugger.h"
#include "data/constants/zq_CommonValue.h"
#include "engine/device.h"
#include "engine/math.h"
#include "engine/text.h"
#include "engine/touch.h"
#include "engine/widgets.h"
#include "fishing/reel/pressToCast.h"
#include "player/region/ViewTiny_RegionSelection_MakeSure.h"
#include "ui/button/ClickDad.h"
#include "ui/text/builtIn.h"
#include "ui/window/UISceneManager.h"

namespace game {

REGISTER(PAndCItem, Component)
REGISTER(ViewTiny_RegionSelection, IView_Tiny)

namespace {

// A negative or too large index throws here instead of reading past the list.
const zq_CommonValue::Region& RegionAt(int province) {
  return zq_CommonValue::Regions().at(static_cast<std::size_t>(province));
}

std::vector<std::string> Provinces() {
  std::vector<std::string> names;
  for (const zq_CommonValue::Region& region : zq_CommonValue::Regions()) names.push_back(region.province);
  return names;
}

// The first of the names that the text contains, or -1.
int IndexIn(std::string_view text, const std::vector<std::string>& names) {
  // The order of the list decides, not the place in the text: if two names occur in it, the one
  // listed first is taken.
  const auto found =
      std::ranges::find_if(names, [text](const std::string& name) { return text.find(name) != text.npos; });
  return found == names.end() ? -1 : static_cast<int>(found - names.begin());
}

// Never the last one, unless there is no other.
int AnyBut(const std::vector<std::string>& names) { return Random::Range(0, static_cast<int>(names.size()) - 1); }

}  // namespace

// --- Entries

void PAndCItem::Init(const std::string& text, int index, ActionGeneric<int> chosen) {
  BtnMain->SetText(Spelled(text), false);
  // Shared by the two handlers below, which outlive this call. Each Init makes a new flag, so an
  // entry that is reused starts afresh.
  const auto wasMoving = std::make_shared<bool>(false);
  BtnMain->onPress = {this, [this, wasMoving](Ref<Node>, bool pressed) {
                        // Releases are skipped, so the state noted at the press is still there
                        // when the click arrives.
                        if (!pressed) return;
                        // Compares the squared length, so anything slower than 0.00001 counts as
                        // standing still.
                        const Vec3 momentum = node()->Above<ScrollView>()->momentum();
                        *wasMoving = Math::Dot(momentum, momentum) >= 1e-10F;
                      }};
  BtnMain->onClick = {this, [index, wasMoving, chosen = std::move(chosen)] {
                        // A tap on a list that was still rolling does not choose the entry under
                        // the finger.
                        if (!*wasMoving) chosen(index);
                      }};
}

// --- The window

void ViewTiny_RegionSelection::OnCreated() {
  IView_Tiny::OnCreated();
  btnSure->onClick = {this, &ViewTiny_RegionSelection::Confirm};
  btn_CurrentProvince->onClick = {this, [this] { ShowList(pl_Provience, ProvinceView); }};
  btn_CurrentCity->onClick = {this, [this] { ShowList(pl_City, CityView); }};
  _InitProAndCity();
}

// Leaves both indices valid for the chosen province, which RegionAt and City rely on.
void ViewTiny_RegionSelection::_InitProAndCity() {
  const std::string region = Preferences::Text(zq_CommonValue::REGION);
  const std::vector<std::string> provinces = Provinces();
  currProvince = IndexIn(region, provinces);
  const bool isKnown = currProvince >= 0;
  if (region.empty()) Debugger::LogError("_GetProviceIdx == null");
  // Must come before RegionAt, which would throw for -1.
  if (!isKnown) currProvince = AnyBut(provinces);

  const zq_CommonValue::Region& chosen = RegionAt(currProvince);
  // If the province is unknown, the text is not searched for a city and the first one is taken. If
  // only the city is unknown, one is drawn by lot below.
  currCity = isKnown ? IndexIn(region, chosen.cities) : 0;
  if (currCity < 0) currCity = AnyBut(chosen.cities);
  if (zq_Log::Rank) {
    Debugger::Log(Text::Format("proviceCity : {0}  provice :{1}  currProvince : {2} ,currCity : {3}",
                               {region, chosen.province, currProvince, currCity}));
  }
}

void ViewTiny_RegionSelection::Init() {
  Open();
  ProvinceCtrl();
  CityCtrl();
}

void ViewTiny_RegionSelection::Out() {
  // Casting is switched on again only during play; elsewhere it is left alone.
  if (UISceneManager::IsInGame()) ZqUtil::PressToCastCtrl(true);
  RunOnce(actOut);
  IView_Tiny::Out();
}

// --- The lists

namespace {

// Entries that are left over stay hidden for a longer list.
void Fill(std::vector<Ref<PAndCItem>>& items, const Ref<Node>& original, const Ref<Grid>& grid,
          const std::vector<std::string>& names, const ActionGeneric<int>& chosen) {
  while (items.size() < names.size()) items.push_back(original->CopyInto(grid->node())->Get<PAndCItem>());
  // With twelve entries and five names, entries 0 to 4 are shown and set up anew and 5 to 11 are
  // hidden. The new setup matters because an entry's handlers hold its index and callback.
  for (std::size_t i = 0; i < items.size(); ++i) {
    items[i]->node()->active(i < names.size());
    if (i < names.size()) items[i]->Init(names[i], static_cast<int>(i), chosen);
  }
  // Done last, when it is settled which entries are visible.
  grid->Reposition();
}

}  // namespace

void ViewTiny_RegionSelection::ProvinceCtrl() {
  Fill(arrProvinceItem, ProvinceItem, ProvinceGrid, Provinces(), {this, &ViewTiny_RegionSelection::ChooseProvince});
}

// Only valid while currCity belongs to currProvince; otherwise at() throws.
const std::string& ViewTiny_RegionSelection::City() const {
  return RegionAt(currProvince).cities.at(static_cast<std::size_t>(currCity));
}

// Brings labels and city list in line with the two indices, so it has to run after each change of
// either.
void ViewTiny_RegionSelection::CityCtrl() {
  const zq_CommonValue::Region& region = RegionAt(currProvince);
  for (const Ref<Label>& label : {lblProvince, lbl_Province_ChooseCity}) label->text(Spelled(region.province));
  lblCity->text(Spelled(City()));
  Fill(arrCityItem, CityItem, CityGrid, region.cities, {this, &ViewTiny_RegionSelection::ChooseCity});
}

void ViewTiny_RegionSelection::ShowList(const Ref<Panel>& list, const Ref<ScrollView>& view) {
  mPanel->node()->active(false);
  list->node()->active(true);
  // With the main panel at depth 20, the list gets 20 and its scrolling part 21, which puts the
  // entries above their background.
  list->depth(mPanel->depth());
  view->panel()->depth(mPanel->depth() + 1);
}

// Hides both lists without asking which one was open, so either choice can end here.
void ViewTiny_RegionSelection::ReturnMainPanel() {
  pl_Provience->node()->active(false);
  pl_City->node()->active(false);
  mPanel->node()->active(true);
}

void ViewTiny_RegionSelection::ChooseProvince(int province) {
  currProvince = province;
  // Reset before CityCtrl, because the old index may not exist in the new province: index 15 among
  // nine cities would throw in City.
  currCity = 0;
  CityCtrl();
  // The list now holds other cities, so it should not stay scrolled to where the player left the
  // former ones.
  CityView->SpringTo({0, -144, 0}, 10);
  ReturnMainPanel();
}

void ViewTiny_RegionSelection::ChooseCity(int city) {
  currCity = city;
  CityCtrl();
  ReturnMainPanel();
}

void ViewTiny_RegionSelection::Confirm() {
  // The province goes over as an index, the city as its name.
  SingleView<ViewTiny_RegionSelection_MakeSure>::Instance()->ChoosedCity(currProvince, City());
  Close();
}

}  // namespace game
