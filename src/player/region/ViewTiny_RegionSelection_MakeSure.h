// Asks again before the player's region is sent to the server.
#pragma once

#include "ui/window/IView.h"

namespace game {

class ClickDad;

class ViewTiny_RegionSelection_MakeSure : public IView_Tiny {
 public:
  void ChoosedCity(int province, const std::string& city);
  void Out() override;

 protected:
  void OnCreated() override;

 private:
  void Send();
  void ChooseAgain();

  std::string _strCity;
  Ref<Label> lbl_Desc;
  Ref<ClickDad> btn_MakeSure, btn_Canel;
  FIELDS(ViewTiny_RegionSelection_MakeSure, lbl_Desc, btn_MakeSure, btn_Canel)
};

}  // namespace game
