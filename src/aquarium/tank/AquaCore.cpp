/*
 * Runs the tank on the screen. Show clears the old fish, makes the new tank the current one and
 * starts a routine that loads the models one by one; Place then sets each of them swimming. The
 * event is picked once, in Created, and decides whether the fish pay coins. Tick turns touches
 * into rays: a finger that moves collects coins, one that lifts frightens the fish.
 * m_dicLoadOverFish, keyed by a fish's start date, is what loading, touches and unloading share.
 */
#include "aquarium/tank/AquaCore.h"

#include <algorithm>

#include "aquarium/screens/AquaUISceneManager.h"
#include "aquarium/screens/FeedFish.h"
#include "aquarium/sim/Data_AquaCurS.h"
#include "aquarium/sim/UAquaData.h"
#include "aquarium/tank/AquaFObject.h"
#include "aquarium/tank/AquaFishCamera.h"
#include "aquarium/tank/AquaPsFishAniManager.h"
#include "aquarium/tank/MainCameraMotion.h"
#include "aquarium/tank/fishes.h"
#include "boot/PreStart.h"
#include "core/ToolTime.h"
#include "data/tables/FishTables.h"
#include "data/zq_GameData.h"
#include "engine/camera.h"
#include "engine/log.h"
#include "engine/particles.h"
#include "engine/resources.h"
#include "engine/touch.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "events/framework/ActivityDataBaseData.h"
#include "events/framework/ActivityDataManager.h"
#include "events/framework/Commondata_Act.h"
#include "fishing/round/scene/CreateFishing.h"
#include "player/zq_UserInfo.h"
#include "scene/sound/VoiceCtrl_EtcS.h"
#include "tutorial/Tut_Switch.h"
#include "ui/window/UI_ViewPool.h"
#include "web/GoUtilS.h"

namespace game {

REGISTER(AquaCore, Component)

namespace {

constexpr const char* kFirstTank = "Aqua_01_01";

// The event that gives coins here, while it runs for players of his level.
Ptr<ActivityDataBaseData> ActivityNow() {
  using enum CallBoardCSProtocal;
  // The order is a ranking: if several of these events run, the first one in the list is taken.
  for (const auto kind : {LuckyWheelActivity, LuckyWheelNewYear, CollectNewYear, MermaidWheel}) {
    if (const auto event = ActivityDataManager::Of(kind)) return event;
  }
  return nullptr;
}

// In each event all fish pay again. The server says so at the login; this one has begun since.
void PayAgain(const ActivityItemData& event) {
  UAquaData& tanks = *zq_UserInfo::AquaData();
  // An event that began before the last word from the server is already in its answer, so the
  // rewards stay as they are.
  if (event.starttime < tanks.told) return;
  // Moving the time on keeps the same event from resetting the fish again when the aquarium is
  // next opened.
  tanks.told = ToolTime::SerTimeNewest;
  for (const Ptr<FishAquarium>& tank : tanks.m_ListData) {
    for (const Ptr<FishingAqua>& fish : *tank->m_listAquaFish) fish->m_getActivityReward = 0;
  }
}

// How far from the eye it swims. Of many fish one or two come a step closer.
float DepthOf(const zq_Data_AquaFish& row, bool isMany, int& near) {
  const float depth = 10 - row.m_fFishBaseLength;
  // Four in ten swim one or two steps further away. A fish of length 3 has a depth of 7, so it
  // gets 8 or 9 here.
  if (Random::Range(0, 1000) < 400) return depth + static_cast<float>(Random::Range(1, 3));
  // Of the rest, eight in ten come closer while none is near, then two in ten, then none. `near`
  // thus never passes 2 in a tank, since Show sets it back to 0.
  const int chance = near == 0 ? 800 : near == 1 ? 200 : 0;
  if (!isMany || chance == 0 || Random::Range(0, 1000) >= chance) return depth;
  ++near;
  return depth - 1;
}

}  // namespace

void AquaCore::Created() {
  AquaUISceneManager::instance()->InAqua();
  m_activity = ActivityNow();
  // Has to come before any fish is placed, because Place looks at the reward to decide whether to
  // work out ripeness.
  if (m_activity) PayAgain(*m_activity->data);
}

// The event stays the one picked in Created, but whether it still runs is asked anew, so coins
// stop when it ends with the aquarium open.
bool AquaCore::IsOpenActivity() const { return m_activity && m_activity->Runs(); }
int AquaCore::activity() const { return m_activity ? m_activity->data->returnenum : 0; }

void AquaCore::OnStarted() {
  UAquaData& tanks = *zq_UserInfo::AquaData();
  LoadSound();
  GoUtilS::Evt("GoAqua");
  if (Data_AquaCurS::m_eLastType == SCENEType::UI_InGame) {
    ComeFromTheDark();
    Tut_Switch::TutOpenAqua();
  }
  // Set directly and not through SetMainAqua, which would also save.
  if (tanks.m_strMainAquaID.empty()) tanks.m_strMainAquaID = kFirstTank;
  Show(tanks.m_strMainAquaID, {});
  Screen::on(true);
}

void AquaCore::OnDestroyed() {
  if (!m_SoundObject) return;
  m_SoundObject->StopEnvirSound(Sound_Type::Aqua_Enviro);
  m_SoundObject->StopEnvirSound(Sound_Type::Aqua_EnvirOther);
}

// --- Tanks

void AquaCore::ChangeAquarium(std::string_view strAquaId, const ActionDefault& func, bool isRecord) {
  if (isRecord) GoUtilS::Evt("AquaChange", strAquaId);
  ComeFromTheDark();
  Show(strAquaId, func);
}

void AquaCore::MoveToNextOrLastAquarium(bool isLast) {
  std::vector<std::string> owned = zq_UserInfo::AquaData()->GetUserAqua();
  // Tanks without a row can't be shown. They go before the count, so that the steps below land
  // only on tanks that can.
  std::erase_if(owned, [](const std::string& tank) { return !zq_GameData::GetAquarium(tank); });
  if (owned.size() < 2) return;
  const auto shown = std::ranges::find(owned, Data_AquaCurS::m_strCurAquaID());
  const std::size_t count = owned.size(), here = static_cast<std::size_t>(shown - owned.begin());
  // Adding count - 1 is a step back without going below 0: from place 0 of 3 it gives 2, and a
  // step forward from 2 gives 0. If the shown tank is not among the owned ones, it starts at the
  // first.
  const std::size_t next = here == count ? 0 : (here + (isLast ? count - 1 : 1)) % count;
  ComeFromTheDark();
  Show(owned[next], {});
  const Ref<AquaUISceneManager> screens = AquaUISceneManager::instance();
  if (screens->CurrUI() == AquaUIInterface::AquaMainUI) IAquaUI::Instance(AquaUIInterface::AquaMainUI)->In();
}

// Meanwhile its fish take their places.
void AquaCore::ComeFromTheDark() {
  constexpr float seconds = 0.6F, dark = 0.2F;
  const Ref<Camera> eye = Camera::Main();
  // A fade still under way would go on writing the brightness against the new one. This ends every
  // other tween of the camera as well.
  Tween::KillAll(eye);
  eye->brightness = dark;
  Tween::To(eye, [eye] { return eye->brightness; }, [eye](float light) { eye->brightness = light; }, 1, seconds);
}

void AquaCore::Show(std::string_view strAquaId, const ActionDefault& func) {
  const std::string tank(strAquaId);
  // The old fish go first, while the map still holds them. The current ID is set next, because
  // LoadPsioncFish and Place read it to know which tank they fill.
  Unload();
  Data_AquaCurS::m_strCurAquaID(tank);
  LoadBackground();
  SetEnvironment();
  if (MainCameraMotion::Instance) MainCameraMotion::Instance->ChangeAquarium(tank);
  // Ends the loading of the tank before, which could otherwise go on adding its fish to this one.
  // It must come before the new routine starts.
  StopAll();
  m_near = 0;
  m_loading = start(LoadFishes(*zq_UserInfo::AquaData()->GetAquaData(tank), func));
  LoadPsioncFish();
}

// --- Fish

// One model after the other. What can't be loaded is passed over.
Routine AquaCore::LoadFishes(AquaFishes records, ActionDefault loaded) {
  // The routine has its own copy of the list, so fish added or removed between two models don't
  // disturb the loop. The records in it are still the shared ones. From six records on, some fish
  // may come closer.
  const bool isMany = records.size() > 5;
  for (std::size_t i = 0; i < records.size(); ++i) {
    const Ptr<FishingAqua> record = records[i];
    if (!zq_GameData::IsFish(record->m_strFishID)) continue;
    // The place in the full list is passed on, counting those skipped above, because Place uses it
    // to find the same fish in the list of the screens.
    const ActionGeneric<Ref<Node>> place{
        this, [this, record, i, isMany](const Ref<Node>& model) { Place(model, record, i, isMany); }};
    co_await CreateFishing::Instance->LoadFish(record->m_strFishID, FishShaderMode::normal, place);
  }
  // Also called for an empty tank, and after the last model otherwise.
  loaded();
}

void AquaCore::Place(const Ref<Node>& model, const Ptr<FishingAqua>& record, std::size_t index, bool isMany) {
  const Ptr<zq_Data_AquaFish> row = AquaRowOf(record->m_strFishID);
  // The start date is the key of a shown fish. A model whose key is already taken is destroyed, so
  // no fish swims twice.
  if (!model || !row || m_dicLoadOverFish.contains(record->m_strStartDate)) return Destroy(model);
  PutIntoTank(model, AquaFishCamera::Instance->m_tmFishParent);
  m_dicLoadOverFish.Set(record->m_strStartDate, model);

  const Ref<AquaFObject> fish = model->Add<AquaFObject>();
  const AquaKind kind = AquaKind::Of(*row);
  fish->fishStringID = record->m_strFishID;
  fish->m_fishModelSize = row->m_fFishScale;
  fish->m_faAqua = record;
  fish->Init();
  fish->SwimType = kind.type;
  fish->CenterPos({0, 0, DepthOf(*row, isMany, m_near)});
  fish->Range = row->m_fRange;
  fish->AnimSpeed(kind.animSpeed);
  fish->DefaultVel = kind.speed * 0.7F;
  fish->SetVelRat(kind.slowest, AquaKind::Quickest);
  fish->SetSpeedDurationTime(row->m_fMinSpeedDurTime, row->m_fMaxSpeedDurTime);
  fish->EscVelRat = AquaKind::Escape;
  fish->SetActRad(row->m_fMinRight, row->m_fMaxRight, row->m_fMinLeft, row->m_fMaxLeft);
  fish->SetRandomPlacement();

  const auto* shown = AquaUISceneManager::instance()->Dic_AquaFish().get(Data_AquaCurS::m_strCurAquaID());
  // A fish that has paid keeps its flag, as does one that the screens don't list. The others get
  // the ripeness that CanGetActivityCoin asks for later.
  if (record->m_getActivityReward != 1 && shown && index < shown->size()) {
    record->m_bIsRipe = (*shown)[index]->IsRipe();
  }
}

void AquaCore::Unload() {
  // Goes over the keys and not the entries, because UnloadFish erases from the map at each step.
  for (const std::string& fish : m_dicLoadOverFish.keys()) UnloadFish(fish);
}

void AquaCore::UnloadFish(std::string_view strUID) {
  // Fetched before the erase, as the model can't be found by its key afterwards. The entry goes
  // even if the model is already gone.
  const Ref<Node> model = GetFishObjectNew(strUID);
  m_dicLoadOverFish.erase(strUID);
  if (model) Destroy(model);
}

void AquaCore::LoadPsioncFish() {
  // The models stay in the scene and are only hidden. Those that belong to the shown tank are
  // started again below.
  for (const Ref<Node>& one : AquaFishCamera::Instance->m_tmPsFishParent->children()) one->active(false);
  const Ptr<PsionicFish> tank = zq_UserInfo::m_dicPsionicFish.value(Data_AquaCurS::m_strCurAquaID());
  if (!tank) return;
  for (const auto& [id, fish] : tank->_PsionicFishInfo) {
    if (!zq_GameData::m_DicPsionicFish.contains(fish->FId)) continue;
    if (const Ref<AquaPsFishAniManager> model = AquaPsFishAniManager::Of(fish->FId)) model->StartPlayAni();
  }
}

// --- Touches

void AquaCore::Tick() {
  const Ref<Camera> camera = Camera::Main();
  if (!camera || m_dicLoadOverFish.empty()) return;
  for (const Touch::Finger& finger : Touch::fingers()) {
    if (finger.phase != TouchPhase::Ended && finger.phase != TouchPhase::Moved) continue;
    if (Touch::Find(finger.position)) continue;  // it is the interface's
    const Camera::Ray ray = camera->ScreenRay(finger.position);
    if (finger.phase == TouchPhase::Moved) {
      MoveGetActivityCoin(ray.from, ray.direction);
      continue;
    }
    bool any = false;
    for (const auto& [id, fish] : m_dicLoadOverFish) {
      // Each fish is asked, even after one has fled, so a single touch can frighten several. The
      // sound and the bubbles still come once for each finger.
      any |= fish && fish->Get<AquaFObject>()->EscAction(ray.from, ray.direction);
    }
    if (any) React(finger.position);
  }
}

void AquaCore::React(Vec2 pixels) {
  constexpr float depth = 1.3F;
  m_SoundObject->PlayAQUAEffectSound(zq_AQUA_EFFECT_SOUND::TouchFish);
  // The third number is the distance from the camera, which puts the bubbles in front of the fish
  // at the touched point.
  m_particlePaoMo->position(Camera::Main()->ScreenToWorld({pixels.x, pixels.y, depth}));
  for (const Ref<Particles>& part : m_particlePaoMo->AllBelow<Particles>()) part->Play();
}

void AquaCore::MoveGetActivityCoin(Vec3 from, Vec3 direction) {
  if (!IsOpenActivity()) return;
  for (const auto& [id, fish] : m_dicLoadOverFish) {
    if (fish) fish->Get<AquaFObject>()->MoveGetActivityCoin(from, direction);
  }
}

bool AquaCore::CanGetActivityCoin() const {
  const Ptr<AquaFishes> fishes = zq_UserInfo::AquaData()->GetAquaData(Data_AquaCurS::m_strCurAquaID());
  return IsOpenActivity() && std::ranges::any_of(*fishes, [](const Ptr<FishingAqua>& fish) {
           // Both marks live in the record. m_bIsRipe is set as the fish are placed, so the answer
           // is complete only once the tank has loaded.
           return fish->m_getActivityReward == 0 && fish->m_bIsRipe;
         });
}

std::string AquaCore::CoinOf(int event) {
  return event == +CallBoardCSProtocal::LuckyWheelActivity ? "Ie_ActivityCoin_01"
                                                           : zq_GameData::ReturnCurrCoinsID(event, 1);
}

}  // namespace game
