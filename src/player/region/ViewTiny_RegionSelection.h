// Where the player comes from, for the regional ranking: a province and a city from two lists. The choice begins at the
// region that the login told; ViewTiny_RegionSelection_MakeSure sends it.
#pragma once

#include <string>
#include <vector>

#include "ui/window/IView.h"

namespace game {

class ClickDad;

// An entry of either list.
class PAndCItem : public Component {
 public:
  // `chosen` gets the index, but not from a touch that only stopped the list.
  void Init(const std::string& text, int index, ActionGeneric<int> chosen);

 private:
  Ref<ClickDad> BtnMain;
  FIELDS(PAndCItem, BtnMain)
};

class ViewTiny_RegionSelection : public IView_Tiny {
 public:
  void Init();
  void Out() override;
  ActionDefault actOut;  // when it closes; set it after Init

 protected:
  void OnCreated() override;

 private:
  using Items = std::vector<Ref<PAndCItem>>;

  void _InitProAndCity();
  void ProvinceCtrl();
  void CityCtrl();
  const std::string& City() const;
  void ShowList(const Ref<Panel>& list, const Ref<ScrollView>& view);
  void ReturnMainPanel();
  void ChooseProvince(int province);
  void ChooseCity(int city);
  void Confirm();

  int currProvince = 0, currCity = 0;
  Ref<Label> lblProvince, lblCity, lbl_Province_ChooseCity;
  Ref<ClickDad> btnSure, btn_CurrentProvince, btn_CurrentCity;
  Ref<Panel> pl_Provience, pl_City;
  Ref<ScrollView> ProvinceView, CityView;
  Ref<Grid> ProvinceGrid, CityGrid;
  Ref<Node> ProvinceItem, CityItem;  // templates
  Items arrProvinceItem, arrCityItem;
  FIELDS(ViewTiny_RegionSelection, lblProvince, lblCity, lbl_Province_ChooseCity, btnSure, btn_CurrentProvince,
         btn_CurrentCity, pl_Provience, pl_City, ProvinceView, CityView, ProvinceGrid, CityGrid, ProvinceItem, CityItem)
};

}  // namespace game
