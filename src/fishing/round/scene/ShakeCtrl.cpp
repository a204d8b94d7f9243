/*
 * Plays the shark that takes a catch, then reports the catch and returns the scene to its ready
 * state. OnCreated places the shark below the fish; Rise hands mATC to Chase, which turns the
 * camera and, once the jaw is near, sets ontrigg to Pull. Tick runs these callbacks each frame
 * together with the static Camerapos. ShakeFishingResult sets Camerapos for the shaking, covers
 * the moment in white and sends the report. Whatever the answer, BackToReady ends it, destroys the
 * shark and clears isPay.
 */
#include "fishing/round/scene/ShakeCtrl.h"

#include <algorithm>

#include "data/constants/zq_CommonValue.h"
#include "engine/animator.h"
#include "engine/numbers.h"
#include "engine/resources.h"
#include "engine/sound.h"
#include "engine/time.h"
#include "fishing/fish/GameFishCtrl.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "fishing/results/reports.h"
#include "fishing/round/SceneEnvCon.h"
#include "fishing/round/camera/GameCameraCtrl.h"
#include "fishing/round/main/GameMainCtrl.h"
#include "fishing/round/parts.h"
#include "net/session/Ask.h"
#include "net/transport/records/FishingRecords.h"
#include "net/transport/records/ProgressRecords.h"
#include "payment/gifts.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "quests/quests.h"
#include "scene/place/ScenePlace.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "ui/effects/fades.h"
#include "web/GoUtilS.h"

namespace game {

REGISTER(ShakeCtrl, Component)

namespace {

// With 13 catches counted, the next is the fourteenth. OnReported raises the count on success;
// after a failed report it does not, so the shark can come again.
constexpr int catchesBefore = 13;

void ShakeCamera() {
  With(GameCameraCtrl::Instance, [](const GameCameraCtrl& camera) {
    // The random step is added to the shared position, so the steps add up from frame to frame and
    // do not circle a fixed point.
    SceneEnvCon::vMainCamFightPos += PointInSphere(0.1F);
    camera.tmThis->position(SceneEnvCon::vMainCamFightPos);
  });
}

void BackToReady() {
  const Ref<GameCameraCtrl>& camera = GameCameraCtrl::Instance;
  Ask(GameMainCtrl::Instance, FSMRule::GameReady_R);
  Ask(camera, FSMRule::CameraReady_R);
  With(InGameUICtrlS::InGameActionNew(), [](ViewInner_InGame& panel) { panel.ActiveOnReady(true); });
  With(GameFishCtrl::Instance, [](GameFishCtrl& fish) {
    fish.CloseRender();
    fish.StopAnimation();
  });
  With(camera, [](GameCameraCtrl& it) {
    it.InitMainCamera();
    it.tmThis->position(SceneEnvCon::vMainCamFightPos);  // the shaking has moved it
  });
  // Allows the next ShakeFishingResult, which returns at once while this is set.
  ShakeCtrl::isPay = false;
  Destroy(std::exchange(ShakeCtrl::obj, nullptr));
}

void GiveExperience() {
  const Ptr<ResFishing>& fish = zq_UserInfo::m_latestFishRes;
  // Without a fish result there is no experience to give.
  if (!fish) return;
  const auto points = Ptr<Equip>::New();
  // Experience is handed over like an item: its ID is EXP_ID and the Count holds the points.
  points->ID = zq_CommonValue::EXP_ID;
  points->Count = fish->RewardExp;
  zq_UserInfo::Instance().AddItem_Enhance(points, false, "Success", fish->ID);
}

void OnReported(const ResCommon& reply) {
  // Any other state leaves the counts and rewards untouched and only ends the show.
  if (reply.State != 1) return BackToReady();
  SaveData_User& player = *zq_UserInfo::UserData();
  ++player.m_nCatchCnt;
  if (ScenePlace::LastEnterStageIdx == 2) ++player.m_nCatchCntSTwo;
  ZqUtil::RefreshADMCtrl(reply.ResADM, true);
  ZqUtil::OddGiftQueueShowCtrl(reply.OddsType == 0, reply.OddsTime);
  GiveExperience();
  GoUtilS::TutEvent_Operate("fish", 20, true);
  // The round gets its result before BackToReady sets it to ready again.
  With(GameMainCtrl::Instance, [](GameMainCtrl& round) { round.FightingResult(true, false, ""); });
  BackToReady();
}

}  // namespace

bool ShakeCtrl::isShakeShow() { return zq_UserInfo::UserData()->m_nCatchCnt == catchesBefore; }

Ref<ShakeCtrl> ShakeCtrl::ShowShark() {
  const Ref<Node> shark = Resources::Make("FishPrefab/shark");
  return shark ? shark->Get<ShakeCtrl>() : nullptr;
}

// --- It comes

void ShakeCtrl::OnCreated() {
  // Clips run at 1.3 times their speed, so one of 1.3 seconds takes one second.
  for (const Ref<ClipPlayer>& player : node()->AllBelow<ClipPlayer>()) {
    for (const Ptr<Clip>& clip : player->clips) (*player)[clip->name].speed = 1.3F;
  }
  if (!VoiceCtrl_UIS::IsEffectOn()) {
    With(node()->Below<SoundSource>(), [](SoundSource& sound) { sound.enabled(false); });
  }
  obj = node();
  // The fish controller and its fish have to exist before a shark is made.
  const Vec3 fish = GameFishCtrl::Instance->tmFish->position();
  node()->euler({0, -180, 0});
  // It starts 5.2 below the fish, so from -6.2 for a fish at -1, while the jump effect appears
  // above at height 0.
  node()->position(fish + Vec3(0, -5.2F, 0));
  node()->localScale(5);
  WithEffects(
      [&fish](ParticleEffManagerS& effects) { effects.TryShowEffect(ParticleEffType::Jump, {fish.x, 0, fish.z}); });
  start(Rise());
}

Routine ShakeCtrl::Rise() {
  // Until this has passed mATC is empty, so Tick neither turns the camera nor pulls the fish.
  co_await Seconds(0.15F);
  With(GameFishCtrl::Instance, [](GameFishCtrl& fish) { fish.AnimationFish_Play("dd01"); });
  mATC = {this, &ShakeCtrl::Chase};
}

void ShakeCtrl::Tick() {
  // Chase runs first, so the pull it sets off begins in the same frame. Camerapos is static but is
  // called only here, so the shaking needs a living shark.
  mATC();
  Camerapos();
  ontrigg();
}

void ShakeCtrl::Chase() {
  // The class does not fill m_fish itself; until it is set nothing is chased.
  if (!m_fish) return;
  // Once set, ontrigg is not cleared again, so the pull goes on even if the distance grows past 1.
  if (Math::Distance(m_fish->position(), m_YachiTF->position()) <= 1) ontrigg = {this, &ShakeCtrl::Pull};
  Vec3 place = m_fish->position();
  place.y = std::max(place.y, 1.0F);  // not down to where the water swallows them both
  With(GameCameraCtrl::Instance, [place](const GameCameraCtrl& camera) {
    const Ref<Node>& eye = camera.tmThis;
    const Quat toFish = Math::LookRotation(place - eye->position());
    // Turns a share of the remaining way: a frame of 0.02 seconds covers a fifth of it, so the
    // turn slows as it nears the fish.
    eye->rotation(Math::Slerp(eye->rotation(), toFish, Time::delta() * 10));
  });
}

void ShakeCtrl::Pull() {
  // The step is per frame and not scaled by time. MoveTowards does not overshoot the jaw.
  if (m_fish) m_fish->position(Math::MoveTowards(m_fish->position(), m_YachiTF->position(), speed));
}

// --- It has the fish

Routine ShakeCtrl::ShakeFishingResult() {
  // Lets only the first call through until BackToReady, so one catch is not reported twice.
  if (std::exchange(isPay, true)) co_return;
  Camerapos = &ShakeCamera;
  co_await Seconds(0.45F);
  ZqUtil::UICamerMask(zq_UICamerMaskMode::white, 0.2F, true);
  co_await Seconds(0.5F);
  ZqUtil::UICamerMask(zq_UICamerMaskMode::white, 0.7F, false);
  // The shaking stops after 0.95 seconds, before the report goes out.
  Camerapos = {};
  Ask<proto::ReqFishingResult, ResCommon>(FightReport(), &OnReported, [](int) { BackToReady(); });
}

}  // namespace game
