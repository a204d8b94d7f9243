// Selling and moving fish: the windows for it lie in place of the list, which comes back after them.
#include <algorithm>

#include "aquarium/screens/AquaNormalFishInfoUI.h"
#include "aquarium/screens/AquaNormalFishMainUI.h"
#include "aquarium/screens/AquaUISceneManager.h"
#include "aquarium/screens/AquaValues.h"
#include "aquarium/screens/FeedFish.h"
#include "aquarium/screens/ViewTiny_MoveGoOther.h"
#include "aquarium/screens/ViewTiny_SaleFishing.h"
#include "aquarium/sim/Data_AquaCurS.h"
#include "aquarium/sim/UAquaData.h"
#include "aquarium/tank/AquaCore.h"
#include "aquarium/tank/AquaFishCamera.h"
#include "boot/PreStart.h"
#include "engine/resources.h"
#include "engine/widgets.h"
#include "player/zq_UserInfo.h"
#include "ui/toast/CommUIRem.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

namespace {

constexpr AquaUIInterface kList = AquaUIInterface::NormalFishMainUI;

// Needs no captured state, so it can serve as a window's closing action however long that window
// stays open.
void ShowList() { IAquaUI::Alpha(kList, 1); }

}  // namespace

void AquaUISceneManager::CloseDetail() {
  if (AquaFishCamera::Instance) AquaFishCamera::Instance->HideFish();
  // Return leaves whichever screen is current. Without the check, a call while the details are
  // closed, as UpdatSell may make, would leave the wrong one.
  if (CurrUI() == AquaUIInterface::NormalFishInfoUI) Return();
}

void AquaUISceneManager::SellAll(bool onlyRipe) {
  std::vector<Ptr<FeedFish>> fishes = ShownFish();
  // Works on a copy, so the shown fish stay as they are. Of five fish with one loved and two of
  // the others ripe, onlyRipe leaves two and the full sale four.
  std::erase_if(fishes,
                [onlyRipe](const Ptr<FeedFish>& fish) { return fish->IsLove() || (onlyRipe && !fish->IsRipe()); });
  // Tested before anything is closed or hidden, so the player stays where he was and only sees the
  // message.
  if (fishes.empty()) return CommUIRem::ShowCommonMark(onlyRipe ? "_HaveNoAdultFish" : "_HaveNoFishToSell");
  CloseDetail();
  const Ref<ViewTiny_SaleFishing> sale = SingleView<ViewTiny_SaleFishing>::Instance();
  sale->InitMaxFish(fishes, !onlyRipe);
  IAquaUI::Alpha(kList, 0);
  sale->m_actOut = &ShowList;
  sale->Show();
}

void AquaUISceneManager::_SaleAdultFish() { SellAll(true); }

// A ripe fish goes at once; its gold springs up when the server has paid.
void AquaUISceneManager::_SaleFish(bool bAll) {
  if (bAll) return SellAll(false);
  // The fish is held before CloseDetail closes the screen that names it.
  const Ptr<FeedFish> fish = AquaNormalFishInfoUI::M_DateOfFeed();
  if (!fish) return;
  CloseDetail();
  const Ref<ViewTiny_SaleFishing> sale = SingleView<ViewTiny_SaleFishing>::Instance();
  sale->Init(fish);
  // Init has already sent the request and given the window up. Hiding the list here would leave it
  // hidden, as no window would bring it back.
  if (fish->IsRipe()) return;
  IAquaUI::Alpha(kList, 0);
  sale->m_actOut = &ShowList;
  sale->Show();
}

void AquaUISceneManager::_ShowMoveTo() {
  const Ptr<FeedFish> fish = AquaNormalFishInfoUI::M_DateOfFeed();
  if (!fish) return;
  const Ref<ViewTiny_MoveGoOther> tanks = SingleView<ViewTiny_MoveGoOther>::Instance();
  tanks->Init(fish->Index());
  CloseDetail();
  IAquaUI::Alpha(kList, 0);
  // Selling refreshes through UpdatSell when the answer comes; moving does so here, when the
  // window goes. The dictionary is updated before the list that is refreshed after it.
  tanks->m_outAct = [] {
    ShowList();
    AquaUISceneManager::instance()->UpdateDic();
    AquaNormalFishMainUI::Refresh();
  };
  tanks->Show();
}

// An answer may come late, when the player looks at another fish: that one goes back to its swarm.
void AquaUISceneManager::UpdatSell() {
  CloseDetail();
  UpdateDic();
  InitGuidance();
  AquaNormalFishMainUI::Refresh();
}

void AquaUISceneManager::Renew() {
  // Open questions still hold fish or positions from before the renewal, so they are closed before
  // the data is read again.
  for (const char* question : {"ViewTiny_SaleFishing", "ViewTiny_MoveGoOther", "ViewTiny_BuyofAqua"}) {
    if (const Ref<Component> window = UI_ViewPool::Living(question)) window.As<IView_Tiny>()->Close();
  }
  const std::vector<std::string>& owned = zq_UserInfo::AquaData()->GetUserAqua();
  // Both sides are reduced by BaseOf, so the tank is found even if the rest of its id has changed.
  // If it isn't owned, the current id stays.
  const auto tank = std::ranges::find(owned, UAquaData::BaseOf(Data_AquaCurS::m_strCurAquaID()), &UAquaData::BaseOf);
  // Set before UpdatSell and ChangeAquarium, which would otherwise work with the former id.
  if (tank != owned.end()) Data_AquaCurS::m_strCurAquaID(*tank);
  UpdatSell();
  if (!AquaCore::Instance) return;
  AquaCore::Instance->ChangeAquarium(Data_AquaCurS::m_strCurAquaID(), {}, false);
  if (const Ref<IAquaUI> shown = IAquaUI::Instance(CurrUI())) shown->Refill();
}

Routine AquaUISceneManager::AquaGoldAnim(Ref<Node> from) {
  constexpr int coins = 4;
  // The parent is tested before each coin because it may be destroyed during the wait. `from` is
  // taken by value, since the coroutine outlives the call that started it.
  for (int i = 0; i < coins && from; ++i) {
    if (const Ref<Node> coin = Resources::Make("RewardEffect/AquaGold", from)) {
      coin->Get<AquaGoldPos>()->Init(AquaGoldPos::Gold);
      coin->localScale(1);
      coin->localPosition({Random::Range(-20.32F, 20.42F), Random::Range(-10.32F, 10.42F), 0});
    }
    co_await Seconds(0.05F);
  }
}

}  // namespace game
