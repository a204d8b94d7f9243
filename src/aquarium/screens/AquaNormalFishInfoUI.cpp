/*
 * Shows one fish in close-up and follows its growth, ripeness, remaining time and love. The fish
 * is static and changes through M_DateOfFeed, which moves the listeners from the old one to the
 * new and fills the screen. Exit sets it to null, undoes the camera's close-up and blur, and lets
 * the list's cell take its mark off.
 */
#include "aquarium/screens/AquaNormalFishInfoUI.h"

#include "aquarium/screens/AquaUISceneManager.h"
#include "aquarium/screens/AquaValues.h"
#include "aquarium/screens/FeedFish.h"
#include "aquarium/screens/GuidanceType.h"
#include "aquarium/sim/tanks.h"
#include "aquarium/tank/AquaFishCamera.h"
#include "engine/text.h"
#include "engine/widgets.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/toast/CommUIRem.h"
#include "ui/widgets/fishGrades.h"

namespace game {

REGISTER(AquaNormalFishInfoUI, IAquaUI)

namespace {

constexpr float kBlur = 0.2F, kBlurSeconds = 0.5F;

void Blur(float strength) {
  if (AquaFishCamera::Instance) AquaFishCamera::Instance->PlayBlurAnima(strength, kBlurSeconds);
}

void EndCloseUp() {
  if (!AquaFishCamera::Instance) return;
  AquaFishCamera::Instance->EndAnimation(true);
  AquaFishCamera::Instance->Reset();
}

}  // namespace

void AquaNormalFishInfoUI::OnCreated() {
  IAquaUI::OnCreated();
  Btn_Sell->onClick = [] { AquaUISceneManager::instance()->_SaleFish(false); };
  Btn_Move->onClick = [] { AquaUISceneManager::instance()->_ShowMoveTo(); };
  Btn_SellLove->onClick = [] { CommUIRem::ShowCommonMark("_CollectionNoSell"); };
  Hint->onClick = {this, [this] { Hint->node()->active(false); }};
}

void AquaNormalFishInfoUI::OnDestroyed() {
  // Follow needs the fish to remove the listeners, so it comes before the reset. The static
  // pointer would otherwise outlive the screen.
  Follow(false);
  m_DateOfFeed = nullptr;
  IAquaUI::OnDestroyed();
}

void AquaNormalFishInfoUI::Show() {
  Blur(kBlur);
  IAquaUI::Show();
}

void AquaNormalFishInfoUI::Exit() {
  RunOnce(ExitAction);
  IAquaUI::Exit();
  M_DateOfFeed(nullptr);
  EndCloseUp();
  Blur(0);
}

void AquaNormalFishInfoUI::M_DateOfFeed(const Ptr<FeedFish>& fish) {
  const Ref<AquaNormalFishInfoUI> screen = Of<AquaNormalFishInfoUI>();
  screen->Follow(false);
  // Going from one fish to another, the old close-up has to end before SetInfo starts the next.
  // For null, Exit does it.
  if (m_DateOfFeed && fish) EndCloseUp();
  m_DateOfFeed = fish;
  if (!fish) return;
  // Comes before Follow and SetInfo, so the labels are filled from the values as they stand after
  // it.
  fish->UpdateFeelInfo();
  screen->Follow(true);
  screen->SetInfo();
}

void AquaNormalFishInfoUI::Follow(bool isOn) {
  if (!m_DateOfFeed) return;
  const auto set = [isOn](auto& event, const auto& listener) { isOn ? event += listener : event -= listener; };
  set(m_DateOfFeed->EventGrowthValueChange, Callback<void(int)>{this, &AquaNormalFishInfoUI::GrowthValue});
  set(m_DateOfFeed->EventIsRipeChange, Callback<void(bool)>{this, &AquaNormalFishInfoUI::IsRipe});
  set(m_DateOfFeed->EventNeedTimeChange, Callback<void(TimeSpan)>{this, &AquaNormalFishInfoUI::NeedTimeSpan});
  set(m_DateOfFeed->EventIsLoveChange, Callback<void(bool)>{this, &AquaNormalFishInfoUI::IsLove});
}

void AquaNormalFishInfoUI::SetInfo() {
  const FishingAqua& fish = *m_DateOfFeed->MFishingAquaFish();
  Lable_FishName->text(LocalizationFishS::Get(fish.m_strFishID));
  Lable_Place->text("(" + LocalizationFishS::Get(fish.m_strWordMapID + "_Name") + ")");
  Sprite_Grade->sprite = ZqUtil::RarityPicture(fish.m_nAquaFishUID);
  ZqUtil::ShowStars(m_Star, fish.m_iGradeFish + 1);
  Lable_Weight->text(LocalizationFishS::GetFishWeight(fish.m_fFishWeight, true));
  M_currGlod->text(std::to_string(fish.m_iGoldFish));
  M_MaxGlod->text(std::to_string(m_DateOfFeed->RipeGold()));
  GrowthValue(m_DateOfFeed->GrowthValue());
  IsRipe(m_DateOfFeed->IsRipe());
  NeedTimeSpan(m_DateOfFeed->NeedTime());
  if (AquaFishCamera::Instance) AquaFishCamera::Instance->ShowFishInfo(fish.m_strStartDate, fish.m_strFishID);
  // Also sets the hint, by way of InitHit.
  IsLove(m_DateOfFeed->IsLove());
}

// From percent to the slider's share: 45 becomes 0.45.
void AquaNormalFishInfoUI::GrowthValue(int percent) { M_Slider->value(static_cast<float>(percent) / 100); }

void AquaNormalFishInfoUI::IsRipe(bool isRipe) {
  if (isRipe) Label_NeedTime->text(LocalizationFishS::Get("_HaveGrowUp"));
}

void AquaNormalFishInfoUI::NeedTimeSpan(TimeSpan left) {
  // A ripe fish keeps the text that IsRipe has written; SetInfo calls this one right after it.
  if (m_DateOfFeed->IsRipe()) return;
  // Days go into the hours: one day, 2 hours, 3 minutes and 4 seconds read 26:03:04.
  Label_NeedTime->text(
      Text::Format("{0:00}:{1:00}:{2:00}", {static_cast<int>(left.totalHours()), left.minutes(), left.seconds()}));
}

void AquaNormalFishInfoUI::IsLove(bool isLove) {
  // While the fish is loved this button is there, and a click on it tells that such a fish is not
  // sold.
  Btn_SellLove->node()->active(isLove);
  InitHit();
}

// What a full aquarium or the quest asks for.
void AquaNormalFishInfoUI::InitHit() {
  const int guidance = AquaUISceneManager::instance()->MGuidanceType();
  const auto is = [guidance](GuidanceType type) { return ZqUtil::AquaGuidanceTypeIncludeOr(guidance, {type}); };
  std::string tip;
  // A loved fish gets no tip. If both kinds of guidance apply, the quest wins here, as it is
  // tested last.
  if (!m_DateOfFeed->IsLove()) {
    if (is(GuidanceType::FullNotMoreAquaFhMax)) tip = "aqua_full_tips_01";
    if (is(GuidanceType::Task)) tip = "aqua_sellfish_tips_01";
  }
  // Without a tip the text, the picture and the clicks go together, while the node itself stays as
  // it is.
  Hint->Text()->text(tip.empty() ? "" : LocalizationFishS::Get(tip));
  Hint->GetSprite()->alpha(tip.empty() ? 0 : 1);
  Hint->isEnabled(!tip.empty());
}

}  // namespace game
