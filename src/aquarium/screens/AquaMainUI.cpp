/*
 * Ties the main view's buttons to the other screens and shows the current tank's name, its number
 * of fish and whether the tanks are full. The buttons are bound once in OnCreated, while In reads
 * the tank's data anew. Menu and icon legend move by tweens that are made once, paused and kept,
 * so that a click merely plays them forwards or back. Whether rotation is locked is known to the
 * screen manager, and ShowLock mirrors it.
 */
#include "aquarium/screens/AquaMainUI.h"

#include "aquarium/screens/AquaFullHint.h"
#include "aquarium/screens/AquaUISceneManager.h"
#include "aquarium/screens/AquaValues.h"
#include "aquarium/sim/Data_AquaCurS.h"
#include "aquarium/sim/UAquaData.h"
#include "aquarium/tank/AquaCore.h"
#include "boot/PreStart.h"
#include "engine/time.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "player/zq_UserInfo.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/toast/CommUIRem.h"
#include "ui/widgets/splashEffect.h"

namespace game {

REGISTER(AquaMainUI, IAquaUI)

namespace {

AquaUISceneManager& Screens() { return *AquaUISceneManager::instance(); }

// One click handler for both directions, with the step chosen at compile time. With fewer than two
// tanks a click does nothing.
template <void (AquaUISceneManager::*Go)()>
void Switch() {
  if (zq_UserInfo::AquaData()->GetUserAqua().size() > 1) (Screens().*Go)();
}

void Touchable(const Ref<Widget>& widget, bool isOn) { widget->Get<BoxCollider>()->enabled(isOn); }

// It is white when the player comes, until the fish have taken their places.
Routine Lighten(Ref<Sprite> white) {
  // The white goes after half a second at the latest, even if fish are still arriving. Without an
  // AquaCore there is no wait at all.
  constexpr float patience = 0.5F;
  const auto isArriving = [] { return AquaCore::Instance && AquaCore::Instance->IsLoading(); };
  for (float waited = 0; waited < patience && isArriving(); waited += Time::delta()) co_await NextFrame();
  Tween::Alpha(white, 0, 0.3F);
}

}  // namespace

void AquaMainUI::OnCreated() {
  constexpr float seconds = 0.7F, below = 240;
  IAquaUI::OnCreated();
  RotationRock->onClick = {this, &AquaMainUI::ChangeRotationRock};
  FullHint->onClick = {this, &AquaMainUI::ShowFullhit};
  GoNorFish->onClick = [] { Screens().ShowUI(AquaUIInterface::NormalFishMainUI); };
  GoAquarium->onClick = [] { Screens().ShowUI(AquaUIInterface::AquariuListUI); };
  GoSylphlikeFish->onClick = [] {
    if (zq_UserInfo::m_dicPsionicFish.empty()) return CommUIRem::ShowCommonMark("_Aqua_NoSpirit");
    Screens().ShowUI(AquaUIInterface::PsionicFishMainUI);
  };
  GoLastAqua->onClick = &Switch<&AquaUISceneManager::GoLastAquaFun>;
  GoNextAqua->onClick = &Switch<&AquaUISceneManager::GoNextAquaFun>;
  FishIconExplain->onClick = {this, &AquaMainUI::ExplainIcons};
  IconExplain->alpha(0);
  _tweenIconExplain = Tween::Alpha(IconExplain, 1, seconds).Paused().Kept();
  // The end is reckoned from where the menu stands now, so this has to be made before anything
  // moves it. Forwards is down, which closes the menu.
  tweenMeumOpen = Tween::MoveY(MeumTF, MeumTF->localPosition().y - below, seconds).Paused().Kept();
}

void AquaMainUI::OnStarted() { PreStart::GoCoroutine(Lighten(splashEffect::Instance->mSprWrite)); }

void AquaMainUI::Arrange(bool isCrosswise) {
  IAquaUI::Arrange(isCrosswise);
  ShowLock();
}

void AquaMainUI::In() {
  IAquaUI::In();
  Tut_Switch::GoOn(Tut_Switch::sm_bTutOpenPsFish, &Tut_Switch::TutOpenPsFish);
  Screens().UpdateDic();
  const std::string& tank = Data_AquaCurS::m_strCurAquaID();
  const UAquaData& tanks = *zq_UserInfo::AquaData();
  Label_NorFish->text(std::to_string(tanks.GetAquaCurrSize(tank)) + "/" + std::to_string(tanks.GetAquaMaxSize(tank)));
  LabelAquaName->text(LocalizationFishS::Get(UAquaData::FirstSizeOf(tank)));
  ShowValue();
  const bool isFull = AreTanksFull();
  SpriteFullTitleMin->alpha(isFull ? 1 : 0);
  // Alpha alone would leave an unseen sign open to touch, so its collider goes with it.
  Touchable(SpriteFullTitleMin, isFull);
  for (const Ref<AquaFullHint>& hint : node()->AllBelow<AquaFullHint>(Node::Inactive)) hint->Fill();
}

void AquaMainUI::ShowFullhit() {
  const Ref<Widget> large = SpriteFullTitle, sign = SpriteFullTitleMin;
  const Ref<Node> node = large->node();
  Touchable(sign, false);
  sign->alpha(0.01F);
  large->alpha(1);
  node->localPosition({0, 60, 0});
  node->localScale(0);
  // It grows for a second, rests for a second and travels to the sign for another, having shrunk
  // to 0.3 by the middle of the way. The sign stays faint and untouchable until the last step.
  Sequence()
      .Owner(node)
      .Append(Tween::Scale(node, 1, 1).Ease(Ease::OutBounce))
      .Wait(1)
      .Append(Tween::Move(node, sign->node()->localPosition(), 1).Ease(Ease::InCubic))
      .Join(Tween::Scale(node, 0.3F, 0.5F).Ease(Ease::InOutQuad))
      .Call([large, sign] {
        // Either may be gone by the time the sequence ends.
        if (!large || !sign) return;
        large->alpha(0.01F);
        sign->alpha(1);
        Touchable(sign, true);
      });
}

void AquaMainUI::ExplainIcons() {
  constexpr float stays = 3;
  if (_tweenIconExplain.isPlaying()) return;
  _tweenIconExplain.Play();
  seq = Sequence();
  // The three seconds count from the click, so after the fade-in of 0.7 the legend stays in full
  // view for about 2.3. A click during a fade is ignored.
  seq.Owner(node()).Wait(stays).Call([fade = _tweenIconExplain] { fade.PlayBack(); });
}

void AquaMainUI::ChangeRotationRock() {
  Screens().ChangRocKRotation();
  ShowLock();
}

void AquaMainUI::ShowLock() {
  const bool isLocked = Screens().isRockRotation();
  Rotation->sprite = isLocked ? "aquaRotateIcon2" : "aquaRotateIcon";
  // There is nothing to hint at when rotation is locked or the screen is crosswise already. This
  // is why Arrange calls ShowLock too.
  hitRotatiaon->node()->active(!isLocked && !AquaUISceneManager::IsCrosswise());
}

void AquaMainUI::MeumToggleChage(bool isOpen) {
  isOpen ? tweenMeumOpen.PlayBack() : tweenMeumOpen.Play();
  MeunToggleTitle->sprite = isOpen ? "ManagementKey+" : "ManagementKey-";
}

}  // namespace game
