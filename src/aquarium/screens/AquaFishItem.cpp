/*
 * Fills one cell of a tank's list and keeps it up to date. Init ties the cell to a fish or to
 * none; from then on the fish's own events drive the labels and the heart, until the cell gets
 * another fish or is destroyed. A click on a fish brings up its details, and one on the offer cell
 * brings up the purchase. The details screen holds the fish on show, and the cells compare theirs
 * with it to know which of them is marked.
 */
#include "aquarium/screens/AquaFishItem.h"

#include "aquarium/screens/AquaListUI.h"
#include "aquarium/screens/AquaNormalFishInfoUI.h"
#include "aquarium/screens/AquaUISceneManager.h"
#include "aquarium/screens/FeedFish.h"
#include "aquarium/screens/ViewTiny_BuyofAqua.h"
#include "aquarium/sim/Data_AquaCurS.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "ui/button/ClickDad.h"
#include "ui/icon/IconItem.h"
#include "ui/text/labels.h"
#include "ui/widgets/fishGrades.h"

namespace game {

REGISTER(AquaFishItem, Component)

void AquaFishItem::OnCreated() {
  m_btnMain->onClick = {this, &AquaFishItem::PressClick};
  m_btn_lover->onClick = {this, [this] {
                            if (m_DateOfFeed) m_DateOfFeed->Lover();
                          }};
}

void AquaFishItem::Init(const Ptr<FeedFish>& feedfish, bool IsAddAqua) {
  // The old fish has to be let go before m_DateOfFeed changes, as Listen works on the fish held at
  // that moment. Otherwise a cell that is filled again would go on reacting to its former fish.
  Listen(false);
  m_DateOfFeed = feedfish;
  isAquaADD = IsAddAqua;
  Listen(true);
  m_sBg->sprite = feedfish ? "card" : "inset";
  uiWigetIsNull->node()->active(static_cast<bool>(feedfish));
  s_AquaAdd->alpha(IsAddAqua ? 1 : 0);
  const bool isShown = feedfish && AquaNormalFishInfoUI::M_DateOfFeed() == feedfish;
  m_sToggle->alpha(isShown ? 1 : 0);
  if (feedfish) _SetInfo();
}

void AquaFishItem::Listen(bool isOn) {
  if (!m_DateOfFeed) return;
  // Removal builds its callbacks anew, so it relies on two of them being equal when object and
  // method are.
  const auto set = [isOn](auto& event, const auto& listener) { isOn ? event += listener : event -= listener; };
  set(m_DateOfFeed->EventGoldChange, Callback<void(int)>{this, &AquaFishItem::Gold});
  set(m_DateOfFeed->EventGrowthValueChange, Callback<void(int)>{this, &AquaFishItem::Grow});
  set(m_DateOfFeed->EventIsRipeChange, Callback<void(bool)>{this, &AquaFishItem::IsRipe});
  set(m_DateOfFeed->EventIsLoveChange, Callback<void(bool)>{this, &AquaFishItem::IsLove});
}

void AquaFishItem::_SetInfo() {
  const FishingAqua& fish = *m_DateOfFeed->MFishingAquaFish();
  ZqUtil::SetText(m_lblFishName, fish.m_strFishID);
  m_sIcon->spriteName(fish.m_strFishID);
  m_sFishGrade->sprite = ZqUtil::RarityPicture(fish.m_nAquaFishUID);
  ZqUtil::ShowStars(m_listStar, fish.m_iGradeFish + 1);
  Gold(m_DateOfFeed->Gold());
  Grow(m_DateOfFeed->GrowthValue());
  IsRipe(m_DateOfFeed->IsRipe());
  // Set here and not through IsLove, so that a cell filled with another fish shows the right heart
  // without the animation.
  m_isLove = m_DateOfFeed->IsLove();
  m_spr_loverBg->node()->active(false);
  m_btn_lover->GetSprite()->sprite = m_isLove ? "RedHeart" : "Hollow";
}

void AquaFishItem::Gold(int gold) { m_lblNowPrice->text(std::to_string(gold)); }
void AquaFishItem::Grow(int percent) { m_lblAdult->text(std::to_string(percent) + "%"); }
void AquaFishItem::IsRipe(bool isRipe) { m_SRipe->alpha(isRipe ? 1 : 0); }

// The heart beats when it is given, and flies off when it is taken back.
void AquaFishItem::IsLove(bool isLove) {
  if (isLove == m_isLove) return;
  m_isLove = isLove;
  const Ref<Node> heart = m_spr_loverBg->node();
  heart->active(true);
  m_spr_loverBg->alpha(1);
  m_btn_lover->GetSprite()->sprite = isLove ? "RedHeart" : "Hollow";
  heart->localScale(isLove ? 1.5F : 1);
  Sequence beat;
  beat.Owner(heart);
  // Given, it shrinks from 1.5 to 0.8 and settles at 1, in 0.45 seconds; taken back, it grows from
  // 1 to 1.5 while it fades.
  if (isLove) {
    beat.Append(Tween::Scale(heart, 0.8F, 0.25F)).Append(Tween::Scale(heart, 1, 0.2F));
  } else {
    beat.Append(Tween::Scale(heart, 1.5F, 0.5F)).Join(Tween::Alpha(m_spr_loverBg, 0, 0.5F));
  }
  beat.Call([heart] {
    if (heart) heart->active(false);
  });
}

void AquaFishItem::PressClick() {
  const Ref<AquaUISceneManager> screens = AquaUISceneManager::instance();
  if (!AquaListUI::canClick || screens->isGuidance()) return;
  const bool isDetail = screens->CurrUI() == AquaUIInterface::NormalFishInfoUI;
  if (m_DateOfFeed) return ShowFish();
  // An empty cell closes open details, while a cell with a fish swaps them in ShowFish.
  if (isDetail) screens->Return();
  if (isAquaADD) ViewTiny_BuyofAqua::Offer(Data_AquaCurS::m_strCurAquaID(), AquaUIInterface::NormalFishMainUI);
}

void AquaFishItem::ShowFish() {
  if (AquaNormalFishInfoUI::M_DateOfFeed() == m_DateOfFeed) return;
  const Ref<AquaNormalFishInfoUI> detail = IAquaUI::Of<AquaNormalFishInfoUI>();
  // The mark of the one before goes.
  std::exchange(detail->ExitAction, {this, [this] { m_sToggle->alpha(0); }})();
  // Has to follow the old action, which may belong to this same cell and would wipe the mark.
  m_sToggle->alpha(1);
  AquaNormalFishInfoUI::M_DateOfFeed(m_DateOfFeed);
  const Ref<AquaUISceneManager> screens = AquaUISceneManager::instance();
  if (screens->CurrUI() != AquaUIInterface::NormalFishInfoUI) screens->ShowUI(AquaUIInterface::NormalFishInfoUI);
}

}  // namespace game
