/*
 * Lists the packs of energy in a small window and closes it once one has been bought. Show opens
 * it and asks the server, and Fill adds a cell for each pack in the answer. However it ends, Out
 * gives the player back the right to cast.
 */
#include "shop/ViewTiny_QuickBuyEnergy.h"

#include "core/MessageCenter.h"
#include "data/constants/zq_CommonValue.h"
#include "engine/resources.h"
#include "engine/widgets.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "net/session/AskQuietly.h"
#include "shop/cells/StoreItemPrefab.h"
#include "web/GoUtilS.h"

namespace game {

REGISTER(ViewTiny_QuickBuyEnergy, IView_Tiny)

void ViewTiny_QuickBuyEnergy::OnCreated() {
  IView_Tiny::OnCreated();
  MessageCenter::AddMsgListener(MsgType::Buy, {this, &ViewTiny_QuickBuyEnergy::HandleMessage});
}

void ViewTiny_QuickBuyEnergy::OnDestroyed() {
  MessageCenter::RemoveMsgListener(MsgType::Buy, {this, &ViewTiny_QuickBuyEnergy::HandleMessage});
}

void ViewTiny_QuickBuyEnergy::HandleMessage(KeyValuesUpdate v) {
  const auto* const bought = v.Values.get<Ptr<Equip>>();
  // The key covers gold as well, so the id has to tell that it was energy; a message without an
  // Equip is passed over.
  if (v.Key == KeyType::GoldAEnergy && bought && (*bought)->ID == zq_CommonValue::ENERGY_ID) Close();
}

void ViewTiny_QuickBuyEnergy::Show() {
  GoUtilS::RewardEvt("QuickBuyEnergyUI", "10-Show", "");
  Open();
  AskPatiently<proto::ReqLimitShopInfo, zq_ShopInfoData>({this, &ViewTiny_QuickBuyEnergy::Fill});
}

void ViewTiny_QuickBuyEnergy::Fill(const zq_ShopInfoData& feed) {
  for (const Ptr<zq_Product>& product : ProductsOf(feed.LimitVitInfo)) {
    const Ref<Node> cell = item_Product->root->Copy(grid_Items->node());
    cell->localScale(0.8F);
    cell->active(true);
    cell->Get<StoreItemPrefab>()->Init(product);
  }
  // Once, after the last cell has been added.
  grid_Items->Reposition();
}

void ViewTiny_QuickBuyEnergy::Out() {
  // The reel's controls exist just while fishing.
  if (GameReelUICtrl::Instance) GameReelUICtrl::Instance->canCast = true;
  IView_Tiny::Out();
}

}  // namespace game
