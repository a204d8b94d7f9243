// The star of a ripe fish and the coin that it gives during an event.
#include <algorithm>

#include "aquarium/screens/AquaUISceneManager.h"
#include "aquarium/screens/AquaValues.h"
#include "aquarium/screens/IAquaUI.h"
#include "aquarium/sim/Data_AquaCurS.h"
#include "aquarium/tank/AquaCore.h"
#include "aquarium/tank/AquaFObject.h"
#include "aquarium/tank/AquaFishCamera.h"
#include "boot/PreStart.h"
#include "core/Debugger.h"
#include "core/MessageCenter.h"
#include "core/ToolTime.h"
#include "engine/camera.h"
#include "engine/model.h"
#include "engine/widgets.h"
#include "events/framework/Commondata_Act.h"
#include "net/session/AskSurely.h"
#include "net/transport/records/AquariumRecords.h"
#include "player/zq_UserInfo.h"
#include "ui/window/UISceneManager.h"

namespace game {

namespace {

constexpr const char* kStar = "ParticleIterator/Article-body/TX_AquaFishShin";

// Ties an event to the coin that springs up for it. GetActivtyCoin searches this table by event:
// one without a row still uses up the fish's ripeness, but books no balance and shows no coins.
struct Currency {
  int event;
  const char* coin;
};
constexpr Currency kCurrencies[] = {
    {+CallBoardCSProtocal::LuckyWheelActivity, "RewardEffect/BingCoin"},
    {+CallBoardCSProtocal::LuckyWheelNewYear, "RewardEffect/YuanBaoCoin"},
    {+CallBoardCSProtocal::CollectNewYear, "RewardEffect/FengZhengCoin"},
    {+CallBoardCSProtocal::MermaidWheel, "RewardEffect/WaterCoreCoin"},
};

// The upper bounds are inclusive: a model of size 3 gets 2, one of 3.1 gets 3, and everything
// above 5 gets 3.5.
float StarSize(float model) {
  if (model <= 1) return 1.5F;
  if (model <= 3) return 2;
  return model <= 5 ? 3 : 3.5F;
}

// Four coins spring up where the fish is on the screen.
Routine SetAnim(Ref<Node> fish, std::string coin) {
  constexpr int coins = 4;
  // Fish and screen are tested again before each coin, since either can go away during the wait
  // between two.
  for (int i = 0; i < coins && fish && AquaUISceneManager::IsThere(); ++i) {
    const bool isClose = AquaUISceneManager::instance()->CurrUI() == AquaUIInterface::NormalFishInfoUI;
    const Ref<AquaFishCamera> closeUp = AquaFishCamera::Instance;
    // While the fish's info window is open, its place on the screen comes from the close-up
    // camera. With the main camera the coins would spring up elsewhere.
    const Ref<Camera> camera = isClose && closeUp ? closeUp->subCamera : Camera::Main();
    const Ref<Node> one = camera ? Resources::Make(coin, UISceneManager::IViewTiny()) : nullptr;
    if (!one) co_return;
    const Vec3 pixels = camera->WorldToScreen(fish->position());
    const Vec2 place = Screen::ToUnits({pixels.x, pixels.y});
    one->localScale(1);
    one->localEuler({0, 0, AquaUISceneManager::IsCrosswise() ? -90.0F : 0.0F});
    one->localPosition({place.x + Random::Range(-20.32F, 20.42F), place.y + Random::Range(-10.32F, 10.42F), 0});
    if (const Ref<AquaGoldPos> flight = one->Get<AquaGoldPos>()) flight->Init(AquaGoldPos::ActivityCoin);
    co_await Seconds(0.05F);
  }
}

}  // namespace

bool AquaFObject::HasCoin() const {
  const Ref<AquaCore>& core = AquaCore::Instance;
  // IsRewardActivityCoin belongs to the core and not to the fish, so while one request is under
  // way no fish in the tank has a coin to give.
  return core && core->IsOpenActivity() && !core->IsRewardActivityCoin && m_faAqua && m_faAqua->m_bIsRipe;
}

void AquaFObject::MoveGetActivityCoin(Vec3 from, Vec3 direction) {
  if (HasCoin() && IsHit(from, direction)) GetActivtyCoin();
}

// The coin counts, whether or not the fish is still there when it comes.
void AquaFObject::GetActivtyCoin() {
  // Read once, so that the reply is booked for the event that the request named, even if the
  // activity changes in between.
  const int event = AquaCore::Instance->activity();
  // Looks the core up again, because it may be gone by the time an answer comes.
  const auto done = [] {
    if (AquaCore::Instance) AquaCore::Instance->IsRewardActivityCoin = false;
  };
  // Set before the request goes out, so that a second touch finds HasCoin false. Both the reply
  // and the failure take it back through done.
  AquaCore::Instance->IsRewardActivityCoin = true;
  const Ref<AquaFObject> fish = this;
  // Holds the record by itself, apart from the fish. The record can thus be updated when the model
  // no longer exists, and only the star and the coins need the fish.
  const auto paid = [fish, record = m_faAqua, event, done](const AquaActivityRes& reply) {
    done();
    // From here HasCoin refuses this fish, and UpdateFishStar makes no new star for it.
    record->m_bIsRipe = false;
    record->m_getActivityReward = 1;
    record->m_strUpdateDate = ToolTime::SerTimeNewest.Text();
    const auto* currency = std::ranges::find(kCurrencies, event, &Currency::event);
    if (currency == std::end(kCurrencies)) {
      Debugger::LogError("未知的水族箱活动类型");
    } else {
      const auto balance = Ptr<Equip>::New();
      balance->ID = AquaCore::CoinOf(event);
      balance->Count = reply.t2;
      zq_UserInfo::Instance().AddItem_Enhance(balance, true, "水族箱活动", "");
    }
    MessageCenter::SendMessage(MsgType::DataChange, {"ActivityCoin"});
    if (fish) {
      if (fish->m_objStarModel) Destroy(fish->m_objStarModel);
      // Runs on the start-up object, so the coins don't depend on this fish to carry the routine.
      // SetAnim ends by itself when fish or screen is gone.
      if (currency != std::end(kCurrencies)) PreStart::GoCoroutine(SetAnim(fish->node(), currency->coin));
    }
    IAquaUI::ShowValues();
  };
  // A failure only runs done: the record stays ripe, and the player can touch the fish again.
  AskSurely<proto::ReqActivityCoin, AquaActivityRes>({{"aquaId", Data_AquaCurS::m_strCurAquaID()},
                                                      {"date", m_faAqua->m_strStartDate},
                                                      {"aquatype", std::to_string(event)}},
                                                     paid, [done](int) { done(); });
}

void AquaFObject::UpdateFishStar() {
  // Can be called repeatedly, since a fish that has its star is left alone.
  if (!m_faAqua || !m_faAqua->m_bIsRipe || m_objStarModel) return;
  const Ref<SkinnedRenderer> mesh = node()->Below<SkinnedRenderer>();
  // Hung below the mesh and not the fish's root, so that the star moves along with the body.
  m_objStarModel = mesh ? Resources::Make(kStar, mesh->node()) : nullptr;
  if (!m_objStarModel) return;
  m_objStarModel->localPosition(Vec3(0));
  m_objStarModel->localEuler(Vec3(0));
  m_objStarModel->localScale(0.002038F);
  // Only the first child grows with the fish. The star's root keeps its fixed tiny scale.
  if (const Ref<Node> rays = m_objStarModel->Child(0)) rays->localScale(StarSize(m_fishModelSize));
}

}  // namespace game
