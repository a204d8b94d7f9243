/*
 * Lays out the shown tank as cells: one for each place it has, and one more if the tank can still
 * grow. UpdateUi does this anew on each refill, and Refresh lets other code ask for one if the
 * screen exists. Between refills a message listener keeps the coin tip right.
 */
#include "aquarium/screens/AquaNormalFishMainUI.h"

#include "aquarium/screens/AquaFishItem.h"
#include "aquarium/screens/AquaUISceneManager.h"
#include "aquarium/screens/AquaValues.h"
#include "aquarium/sim/Data_AquaCurS.h"
#include "aquarium/sim/UAquaData.h"
#include "aquarium/tank/AquaCore.h"
#include "core/MessageCenter.h"
#include "data/zq_GameData.h"
#include "engine/widgets.h"
#include "player/zq_UserInfo.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(AquaNormalFishMainUI, AquaListUI)

void AquaNormalFishMainUI::OnCreated() {
  AquaListUI::OnCreated();
  MBtnSellAllFish->onClick = [] { AquaUISceneManager::instance()->_SaleFish(true); };
  MBtnSellAdultFish->onClick = [] { AquaUISceneManager::instance()->_SaleAdultFish(); };
  MessageCenter::AddMsgListener(MsgType::DataChange, {this, &AquaNormalFishMainUI::ShowActivityCoinTip});
}

void AquaNormalFishMainUI::OnDestroyed() {
  // Has to name the same object and method as in OnCreated, or messages would still go to a
  // destroyed screen.
  MessageCenter::RemoveMsgListener(MsgType::DataChange, {this, &AquaNormalFishMainUI::ShowActivityCoinTip});
  AquaListUI::OnDestroyed();
}

void AquaNormalFishMainUI::Refresh() {
  if (const Ref<Component> screen = UI_ViewPool::Living("ViewInner_NormalFishMainUI")) {
    screen.As<AquaNormalFishMainUI>()->Refill();
  }
}

void AquaNormalFishMainUI::UpdateUi() {
  const std::string& tank = Data_AquaCurS::m_strCurAquaID();
  const std::vector<Ptr<FeedFish>>& fishes = AquaUISceneManager::instance()->ShownFish();
  const auto room = static_cast<std::size_t>(zq_UserInfo::AquaData()->GetAquaMaxSize(tank));
  const bool canGrow = UAquaData::NextSizeOf(tank) != nullptr;
  // canGrow counts as 0 or 1: room for 10 gives 11 cells, or 10 at the largest size.
  const std::vector<Ref<Node>> cells = Cells(room + canGrow);
  for (std::size_t i = 0; i < cells.size(); ++i) {
    // With room for 10 and 7 fish, cells 0 to 6 hold fish, 7 to 9 are free and cell 10 is the
    // offer.
    cells[i]->Get<AquaFishItem>()->Init(i < room && i < fishes.size() ? fishes[i] : nullptr, i == room);
  }
  MLblNum->text(std::to_string(fishes.size()) + "/" + std::to_string(room));
  // A message made up here, so that the tip is right without waiting for a change.
  ShowActivityCoinTip({KeyType::ActivityCoin});
}

void AquaNormalFishMainUI::ShowActivityCoinTip(const KeyValuesUpdate& change) {
  if (change.Key != KeyType::ActivityCoin) return;
  const Ref<AquaCore>& core = AquaCore::Instance;
  const bool isThere = core && core->CanGetActivityCoin();
  goAvtivityCoinTip->active(isThere);
  if (isThere) lblWarnGetTip->text(LocalizationFishS::Get("ActivityAquaWarn_" + std::to_string(core->activity())));
}

}  // namespace game
