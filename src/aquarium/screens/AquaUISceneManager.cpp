/*
 * Runs a visit to the aquarium from entry to the change of scene. InAqua loads the fish and works
 * out the guidance, then Enter resets the screen stack and opens the main screen. ShowUI and
 * Return push and pop that stack, and popping the last screen starts the way out. Alongside, Tick
 * follows the tilt of the device, and a timer counts the ripe fish each second. While OpenGuid
 * leads the player, ordinary calls to move between screens or tanks are ignored.
 */
#include "aquarium/screens/AquaUISceneManager.h"

#include <algorithm>
#include <cmath>

#include "aquarium/screens/AquaFishItem.h"
#include "aquarium/screens/AquaMainUI.h"
#include "aquarium/screens/FeedFish.h"
#include "aquarium/screens/GuidanceType.h"
#include "aquarium/sim/Data_AquaCurS.h"
#include "aquarium/sim/UAquaData.h"
#include "aquarium/sim/tanks.h"
#include "aquarium/tank/AquaCore.h"
#include "boot/GlobeBundle.h"
#include "boot/PreStart.h"
#include "data/zq_GameData.h"
#include "engine/device.h"
#include "engine/resources.h"
#include "engine/tween.h"
#include "events/competitive/Contests.h"
#include "hub/notices/GoNot.h"
#include "hub/topbar/screens.h"
#include "net/session/Netres.h"
#include "player/zq_UserInfo.h"
#include "quests/MainQuestSystem.h"
#include "quests/QuestType.h"
#include "quests/quests.h"
#include "scene/place/places.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "tutorial/features/AquaLessons.h"
#include "ui/effects/fades.h"
#include "ui/widgets/splashEffect.h"
#include "ui/window/UISceneManager.h"
#include "web/GoUtilS.h"

namespace game {

REGISTER(AquaUISceneManager, Component)

namespace {

// If this key is there, the rotation is locked. Its value is the locked side: 1 on its side, 0
// upright.
constexpr const char* kLock = "AquaRock";
constexpr float kSecond = 1;

// Where the eye is, upright and on its side.
constexpr Vec3 kEye[] = {{-3.93F, -2.87F, -21.59F}, {-3.93F, -2.87F, -11.75F}};
constexpr Vec3 kCloseEye[] = {{0.85F, -98.73F, -4.15F}, {1.84F, -98.04F, -4.15F}};

// Only a tilt towards negative x counts, and it must be at least as strong as the one along y. So
// x = -0.8, y = 0.3 lies on its side, while x = 0.8, y = 0.3 does not.
bool LiesOnItsSide(Vec3 tilt) { return tilt.x < 0 && std::abs(tilt.x) >= std::abs(tilt.y); }

bool IsToSell() {
  constexpr int kinds[] = {+QuestType::aquasell, +QuestType::maturesell, +QuestType::allsell,
                           +QuestType::allmaturesell};
  return std::ranges::find(kinds, zq_GameData::GetMainQuestType()) != std::end(kinds) &&
         !MainQuestSystem::MainQuestIsComplete();
}

// Goes back to the round if the player came from one, otherwise to the main scene. The target is
// set before the load of the LOADING scene.
void ChangeScene() {
  GoNot::TurnStrip(false);
  IAquaUI::DestroyAll();
  OpenScreen::CloseAll();
  const bool isToRound = Data_AquaCurS::m_eLastType == SCENEType::UI_InGame;
  UISceneManager::Instance->CurrSceneTypeCtrlNew(isToRound ? SCENEType::UI_InGame : SCENEType::UI_Main);
  if (!isToRound) Contests::End();
  GlobeBundle::ETargetScene = isToRound ? ZqUtil::RoundScene() : ESceneType::UIMain;
  Scene::Load(GlobeBundle::LOADING);
  AquaLessons::EndVisit();
}

Routine Leave() {
  constexpr float wait = 0.335F, flash = 0.2F;
  GoUtilS::Evt("OutAqua");
  ZqUtil::UICamerMask(zq_UICamerMaskMode::black, wait, true);
  co_await Seconds(wait);
  // The scene change is handed over as a callback, after the wait for the black mask.
  splashEffect::Instance->PlayAnima(&ChangeScene, flash);
}

}  // namespace

void AquaUISceneManager::OnCreated() {
  MonoSingleton::OnCreated();
  s_isThere = true;
  UpdateDic();
  if (PreStart::Instance) PreStart::Instance->RefreshPsFishInfo();
  Every(kSecond, {this, &AquaUISceneManager::Count});
}

void AquaUISceneManager::OnDestroyed() { s_isThere = false; }

// --- Coming and going

void AquaUISceneManager::InAqua() {
  UpdateDic();
  // Must come before Enter is started, since Enter and ShowFullAnim read m_guidance.
  InitGuidance();
  PreStart::Instance->RefreshPsFishInfo();
  PreStart::GoCoroutine(Enter());
}

Routine AquaUISceneManager::Enter() {
  co_await NextFrame();
  // The manager outlives a visit, so the stack and the guidance flag of the last one are cleared
  // here. Clearing the flag also lets the ShowUI below through.
  m_screens.clear();
  m_isGuidance = false;
  m_isRockRotation = Preferences::Has(kLock);
  // A locked device gets its stored side back; otherwise the present tilt decides.
  IsCrosswise(m_isRockRotation ? Preferences::Int(kLock) != 0 : LiesOnItsSide(Device::tilt()));
  // Turns the camera even if IsCrosswise returned early. The argument has no effect, as TweenCamer
  // reads s_isCrosswise.
  TweenCamer(false);
  ShowUI(AquaUIInterface::AquaMainUI);
  ShowFullAnim();
  if (ZqUtil::AquaGuidanceTypeIncludeOr(m_guidance, {GuidanceType::FullNotMoreAquaFhMax})) {
    PreStart::GoCoroutine(OpenGuid());
  }
}

void AquaUISceneManager::Exit(const ActionDefault& act) {
  VoiceCtrl_UIS::Play(zq_UI_SOUND::PublicOut);
  act();
  ZqUtil::MainQuestCtr();
  PreStart::GoCoroutine(Leave());
}

// --- Screens

void AquaUISceneManager::ShowUI(AquaUIInterface ui, bool MisGuidance) {
  if (m_isGuidance && !MisGuidance) return;
  if (!m_screens.empty()) {
    const Ref<IAquaUI> below = IAquaUI::Instance(CurrUI());
    // The closed screen stays on the stack, so Return can show it again.
    if (below && below->IsNextUIClose()) below->Exit();
  }
  const Ref<IAquaUI> screen = IAquaUI::Instance(ui);
  if (!screen) return;
  screen->Show();
  // A screen that is already in front is shown again but not stacked twice, so one step back is
  // enough to leave it.
  if (CurrUI() != ui) m_screens.push_back(ui);
}

void AquaUISceneManager::Return(const ActionDefault& act) {
  if (m_isGuidance || m_screens.empty()) return;
  const Ref<IAquaUI> shown = IAquaUI::Instance(CurrUI());
  // Popped before Exit, so CurrUI already names the screen below while the old one closes.
  m_screens.pop_back();
  if (shown) shown->Exit();
  if (m_screens.empty()) return Exit(act);
  const Ref<IAquaUI> below = IAquaUI::Instance(CurrUI());
  // Mirrors ShowUI: a screen that was closed for the next one has to be shown again, while others
  // stayed open beneath.
  if (below && below->IsNextUIClose()) below->Show();
}

void AquaUISceneManager::Switch(bool isLast) {
  if (!m_isGuidance && AquaCore::Instance) AquaCore::Instance->MoveToNextOrLastAquarium(isLast);
}

// --- How the device is held

void AquaUISceneManager::Tick() {
  const Vec3 tilt = Device::tilt();
  const bool isFlat = std::abs(tilt.z) > 0.95F;
  // Held flat, the device gives no clear side, so the last one is kept.
  if (m_isRockRotation || isFlat || LiesOnItsSide(tilt) == s_isCrosswise) return;
  IsCrosswise(!s_isCrosswise);
}

void AquaUISceneManager::IsCrosswise(bool isCrosswise) {
  // Stored before the test, so the side is remembered even when the camera and the listeners are
  // not told.
  s_isCrosswise = isCrosswise;
  if (!UISceneManager::IsInAqua()) return;
  TweenCamer(isCrosswise);
  EventScreenTurn(isCrosswise);
  GoNot::TurnStrip(isCrosswise);
}

bool AquaUISceneManager::IsInFront() { return UISceneManager::IsInAqua() && !OpenScreen::Find().window; }

void AquaUISceneManager::ChangRocKRotation() {
  m_isRockRotation = !m_isRockRotation;
  if (m_isRockRotation) {
    Preferences::Set(kLock, s_isCrosswise ? 1 : 0);
  } else {
    // Without the key, the next Enter follows the device again.
    Preferences::Delete(kLock);
  }
}

void AquaUISceneManager::TweenCamer(bool) {
  const Ref<AquaCore> core = AquaCore::Instance;
  if (!core) return;
  const Vec3 roll{0, 0, s_isCrosswise ? 90.0F : 0.0F};
  // Stops a turn still under way, so that two tweens don't pull the camera to different sides.
  Tween::KillAll(core->MainCameTF);
  Tween::Rotate(core->MainCameTF, roll, 1);
  // The flag serves as index: false is 0, upright, and true is 1, on its side.
  Tween::Move(core->MainCameTF, kEye[s_isCrosswise], 1);
  core->FishInfoCamerTF->localPosition(kCloseEye[s_isCrosswise]);
  core->FishInfoCamerTF->localEuler(roll);
}

// --- Fish

void AquaUISceneManager::UpdateDic() {
  const Ptr<UAquaData>& tanks = zq_UserInfo::AquaData();
  m_fishes = tanks ? tanks->GetAllAquaFeedData() : Map<std::string, std::vector<Ptr<FeedFish>>>();
}

const std::vector<Ptr<FeedFish>>& AquaUISceneManager::ShownFish() const {
  // Lets the method return a reference when the tank has no entry.
  static const std::vector<Ptr<FeedFish>> none;
  const auto* fishes = m_fishes.get(Data_AquaCurS::m_strCurAquaID());
  return fishes ? *fishes : none;
}

// Listeners may have the fish made anew.
void AquaUISceneManager::Count() {
  int ripe = 0;
  // Loops over a copy, because UpdateDic may assign m_fishes anew in the meantime, which would
  // break the loop over the original.
  const auto fishes = m_fishes;
  for (const auto& [tank, list] : fishes) {
    for (const Ptr<FeedFish>& fish : list) {
      fish->UpdateFeelInfo();
      ripe += fish->IsRipe();
    }
  }
  // Set before the event, so a listener that calls Ripe() gets the new count.
  m_ripe = ripe;
  EventRipe(ripe);
}

// --- A full aquarium

void AquaUISceneManager::InitGuidance() {
  m_guidance = +GuidanceType::None;
  if (zq_UserInfo::AquaData()->IsFullAqua(0)) {
    // With an AquaFHMax of 10 and an AquaFullSellCnt of 12 the first type is added, with 12 and 12
    // the second. The two exclude each other, but Task can be added to either.
    const bool isMore = zq_UserInfo::m_MainTen->AquaFHMax < zq_UserInfo::UserData()->AquaFullSellCnt;
    m_guidance += +(isMore ? GuidanceType::FullGreaterAquaFhMax : GuidanceType::FullNotMoreAquaFhMax);
  }
  if (IsToSell()) m_guidance += +GuidanceType::Task;
}

void AquaUISceneManager::ShowFullAnim() {
  const std::vector full{GuidanceType::FullNotMoreAquaFhMax, GuidanceType::FullGreaterAquaFhMax};
  if (ZqUtil::AquaGuidanceTypeIncludeOr(m_guidance, full)) IAquaUI::Of<AquaMainUI>()->ShowFullhit();
}

// Shows the player the way to a fish that he can sell.
Routine AquaUISceneManager::OpenGuid() {
  m_isGuidance = true;
  co_await Seconds(3);
  // Checked after each wait, since the tank may be gone or a new visit may have cleared the flag
  // in the meantime.
  if (!m_isGuidance || !AquaCore::Instance) co_return;
  ShowUI(AquaUIInterface::NormalFishMainUI, true);
  co_await Seconds(1);
  if (!m_isGuidance || !AquaCore::Instance) co_return;
  // Ends the lead before the fish is opened, so ordinary calls count again even if there is no
  // fish.
  m_isGuidance = false;
  const std::vector<Ptr<FeedFish>>& fishes = ShownFish();
  if (fishes.empty()) co_return;
  const auto free = std::ranges::find_if(fishes, [](const Ptr<FeedFish>& fish) { return !fish->IsLove(); });
  // Picks the first fish that is not marked as loved, or the first of all if every one is. The
  // index is then used on the screen's items, so these must stand in the same order as ShownFish.
  const auto index = free == fishes.end() ? 0 : static_cast<std::size_t>(free - fishes.begin());
  IAquaUI::Instance(AquaUIInterface::NormalFishMainUI)->node()->AllBelow<AquaFishItem>().at(index)->ShowFish();
}

}  // namespace game
