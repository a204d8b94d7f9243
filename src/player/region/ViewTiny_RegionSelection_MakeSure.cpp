/*
 * Shows the chosen province and city once more and sends the region only after the player agrees.
 * ChoosedCity has to come first, as it keeps the city that Send later turns into a number.
 * Refusing leads back to the choice; when the server accepts, the number goes into the settings
 * and the window closes.
 */
#include "player/region/ViewTiny_RegionSelection_MakeSure.h"

#include "data/constants/zq_CommonValue.h"
#include "data/zq_GameData.h"
#include "engine/widgets.h"
#include "fishing/reel/pressToCast.h"
#include "hub/settings/zq_SettingData.h"
#include "net/session/Ask.h"
#include "net/transport/wire/Envelopes.h"
#include "player/region/ViewTiny_RegionSelection.h"
#include "player/zq_UserInfo.h"
#include "ui/button/ClickDad.h"
#include "ui/popup/ViewQueue.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/builtIn.h"
#include "ui/window/UISceneManager.h"

namespace game {

REGISTER(ViewTiny_RegionSelection_MakeSure, IView_Tiny)

void ViewTiny_RegionSelection_MakeSure::OnCreated() {
  IView_Tiny::OnCreated();
  btn_MakeSure->onClick = {this, &ViewTiny_RegionSelection_MakeSure::Send};
  btn_Canel->onClick = {this, &ViewTiny_RegionSelection_MakeSure::ChooseAgain};
}

void ViewTiny_RegionSelection_MakeSure::ChoosedCity(int province, const std::string& city) {
  // Kept as it came, because Send looks it up in dicPAndC_CToE by this text; the Spelled form is
  // for the label alone.
  _strCity = city;
  const std::string& name = zq_CommonValue::Regions().at(static_cast<std::size_t>(province)).province;
  lbl_Desc->text(LocalizationFishS::Get("text_Rank_area_01", {Spelled(name), Spelled(city)}));
  Open();
}

void ViewTiny_RegionSelection_MakeSure::ChooseAgain() {
  SingleView<ViewTiny_RegionSelection>::Instance()->Init();
  Close();
}

void ViewTiny_RegionSelection_MakeSure::Send() {
  // The city must be a key of the table. A table value of 12 would be sent as "1200".
  const int region = zq_GameData::dicPAndC_CToE.at(_strCity) * 100;
  Ask<proto::ReqSetRegion, RespCom>({{"lcid", std::to_string(region)}}, {this, [this, region](const RespCom& answer) {
                                                                           // With an answer other than 1 the window stays open
                                                                           // and m_iLCID keeps its old value, so the player can
                                                                           // press again.
                                                                           if (answer.t1 != 1) return;
                                                                           zq_UserInfo::SetData->m_iLCID = region;
                                                                           Close();
                                                                           ViewQueue::End_ChangeExecute();
                                                                         }});
}

void ViewTiny_RegionSelection_MakeSure::Out() {
  if (UISceneManager::IsInGame()) ZqUtil::PressToCastCtrl(true);
  IView_Tiny::Out();
}

}  // namespace game
