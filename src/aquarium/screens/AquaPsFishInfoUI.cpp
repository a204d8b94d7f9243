/*
 * Shows one psionic fish and lets the player raise its stars or move it in and out of the shown
 * tank. A click checks what is known here and then asks the server; the answer is written to the
 * player's fish first, and the screen and the list are redrawn from there. The fish on show is the
 * static s_fish, which is replaced by newer records as they come. An answer may arrive when
 * another fish or none is shown, so the handlers compare before they touch the screen.
 */
#include "aquarium/screens/AquaPsFishInfoUI.h"

#include <cmath>

#include "aquarium/screens/AquaPsFishMainUI.h"
#include "aquarium/screens/AquaValues.h"
#include "aquarium/sim/Data_AquaCurS.h"
#include "aquarium/sim/RefreshFishReward.h"
#include "aquarium/sim/tanks.h"
#include "aquarium/tank/AquaFishCamera.h"
#include "aquarium/tank/AquaPsFishAniManager.h"
#include "data/tables/FishTables.h"
#include "engine/text.h"
#include "engine/widgets.h"
#include "net/session/AskSurely.h"
#include "net/transport/records/FishingRecords.h"
#include "player/zq_UserInfo.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/toast/CommUIRem.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(AquaPsFishInfoUI, IAquaUI)

namespace {

constexpr int kMostStars = 6;

// Fish outside the tanks are kept under an id of their own, so one map holds them all.
bool IsIdle(const PsionicFishInfo& fish) { return fish.AquaId == RefreshFishReward::Idle; }

// Null at the last star.
const PSFishEveryStar* NextStar(const PsionicFishInfo& fish) {
  // With 5 stars this is the row for the sixth; with 6 there is none.
  return fish.Star < kMostStars ? &RefreshFishReward::StarOf(fish, fish.Star + 1) : nullptr;
}

bool NeedsLevel(const PsionicFishInfo& fish, const PSFishEveryStar& next) {
  // The level counts only once the experience is there. If the next star takes 100 and level 20, a
  // player at level 15 is held up at 100 but not at 99.
  return fish.Exp >= next.StarExp && zq_UserInfo::UserData()->m_nLevel() < next.StarLv;
}

PsionicFishMap& FishOf(const std::string& tank) {
  // The lookup adds an entry for an unknown tank, and a null one gets an empty map, so the result
  // can be written to. It refers to the player's own data.
  Ptr<PsionicFish>& fishes = zq_UserInfo::m_dicPsionicFish[tank];
  if (!fishes) fishes = Ptr<PsionicFish>::New();
  return fishes->_PsionicFishInfo;
}

void RefreshList() {
  const Ref<Component> list = UI_ViewPool::Living("ViewInner_PsFishMainUI");
  if (list) list.As<AquaPsFishMainUI>()->Refill();
}

Ref<AquaPsFishAniManager> Model() {
  // Null without a fish or a camera, so callers have to test the result.
  const Ptr<PsionicFishInfo>& fish = AquaPsFishInfoUI::PsFishInfo();
  return fish && AquaFishCamera::Instance ? AquaPsFishAniManager::Of(fish->FId) : nullptr;
}

void PlayModel(std::string_view trigger, bool withEffect = true) {
  if (const Ref<AquaPsFishAniManager> model = Model()) model->SetPlayAni(trigger, withEffect);
}

}  // namespace

void AquaPsFishInfoUI::OnCreated() {
  IAquaUI::OnCreated();
  m_StarUp->onClick = {this, &AquaPsFishInfoUI::SetUpStarBtn};
  m_PutInOrOut->onClick = {this, &AquaPsFishInfoUI::PutInOrOut};
}

// Also when the player leaves the aquarium from here.
void AquaPsFishInfoUI::OnDestroyed() {
  IAquaUI::OnDestroyed();
  // Static, so it would otherwise outlast the screen.
  s_fish = nullptr;
}

void AquaPsFishInfoUI::PsFishInfo(const Ptr<PsionicFishInfo>& fish) {
  // Taken before the change: Init runs here only when one fish replaces another. For the first
  // fish, Show does it.
  const bool isShown = static_cast<bool>(s_fish);
  // Works on the fish that is being left, so it has to come before the assignment.
  PsFishModel();
  s_fish = fish;
  if (isShown && fish) Of<AquaPsFishInfoUI>()->Init();
}

void AquaPsFishInfoUI::PsFishModel() {
  const Ref<AquaPsFishAniManager> model = Model();
  if (!model) return;
  IsIdle(*s_fish) ? model->node()->active(false) : model->StartPlayAni();
}

void AquaPsFishInfoUI::Show() {
  IAquaUI::Show();
  AquaFishCamera::Instance->PlayBlurAnima(0.2F, 0.5F);
  Init();
}

void AquaPsFishInfoUI::Exit() {
  PsFishInfo(nullptr);
  if (AquaFishCamera::Instance) AquaFishCamera::Instance->PlayBlurAnima(0, 0.5F);
  IAquaUI::Exit();
}

void AquaPsFishInfoUI::Init() {
  const bool isReward = RefreshFishReward::RowOf(*s_fish)->isReward();
  const PsFishGift gift = PsFishGift::Of(*s_fish);
  m_LblName->text(LocalizationFishS::Get(s_fish->FId));
  m_AssistIcon->sprite = gift.icon;
  m_LblEffect->text(isReward ? LocalizationFishS::Get("PsFishProduce", {gift.text}) : gift.text);
  m_LblStarUpDesc->text(
      LocalizationFishS::Get(isReward ? "UpStarTip1" : "UpStarTip2", {Text::Replace(gift.text, ":", "")}));
  Refresh();
  PlayModel("Idle");
}

// By its newest record: the server may have told of it again.
void AquaPsFishInfoUI::Refresh() {
  // Every tank is searched, as the fish may have been moved since. The id stays the same while
  // s_fish is replaced.
  for (const auto& [tank, fishes] : zq_UserInfo::m_dicPsionicFish) {
    if (const auto now = ZqUtil::GetNewFishInfo(tank, s_fish->FId)) s_fish = now;
  }
  const PsionicFishInfo& fish = *s_fish;
  const bool isReward = RefreshFishReward::RowOf(fish)->isReward();
  // Fish that bring a reward show their greatest yield as it is, the others their effect with a
  // plus.
  const auto gives = [isReward](const PSFishEveryStar& star) {
    return isReward ? std::to_string(star.StarMaxEffect) : "+" + std::to_string(star.StarEffect);
  };
  const PSFishEveryStar* next = NextStar(fish);
  for (std::size_t i = 0; i < m_SprStar.size(); ++i) m_SprStar[i]->node()->active(static_cast<int>(i) < fish.Star);
  m_CurStarNum->text(std::to_string(fish.Star));
  m_LblCurNum->text(gives(RefreshFishReward::StarOf(fish, fish.Star)));
  m_Next->active(next);
  m_Max->active(!next);
  m_PutInOrOut->SetText(IsIdle(fish) ? "PutIn" : "TakeOut");
  // Takes back the enlargement from PlayEXPAni, which ends with a Refresh.
  m_LblExpPro->node()->localScale(1);

  const bool needsLevel = next && NeedsLevel(fish, *next);
  // Either the cost or the tip is shown, never both. The tip stands for the last star as well as
  // for a level that is too low.
  m_LblComsume->active(next && !needsLevel);
  m_UserLvTip->node()->active(!next || needsLevel);
  // Everything below reads the next star's row, so the last star ends here.
  if (!next) {
    m_UserLvTip->text(LocalizationFishS::Get("MaxStar"));
    m_LblExpPro->text("MAX");
    m_SprExpPro->value(1);
    return;
  }
  if (needsLevel) m_UserLvTip->text(LocalizationFishS::Get("UpStarNeedLvTip", {fish.Star + 1, next->StarLv}));
  m_NextStarNum->text(std::to_string(fish.Star + 1));
  m_LblNextNum->text(gives(*next));
  m_LblNeedDebris->text(LocalizationFishS::Get(RefreshFishReward::RowOf(fish)->FishDebrisID) + " " +
                        std::to_string(fish.Debris) + "/" + std::to_string(next->StarItem));
  // The lower bound of 1 prevents a division by zero. With 30 of 120 the bar stands at 0.25.
  m_SprExpPro->value(static_cast<float>(fish.Exp) / static_cast<float>(std::max(1, next->StarExp)));
  m_LblExpPro->text(std::to_string(fish.Exp) + "/" + std::to_string(next->StarExp));
}

// --- Stars

void AquaPsFishInfoUI::SetUpStarBtn() {
  // These checks spare a request; the server can still refuse, and OnStarUp gives the same
  // messages for states 3 and 4.
  const PSFishEveryStar* next = NextStar(*s_fish);
  if (!next) return CommUIRem::ShowCommonMark("MaxStar");
  if (NeedsLevel(*s_fish, *next)) {
    return CommUIRem::ShowCommonMark("UpStarNeedLvTip", "", {}, 1.3F, {s_fish->Star + 1, next->StarLv});
  }
  if (s_fish->Debris < next->StarItem) return CommUIRem::ShowCommonMark("DebrisNotEnough");
  AskSurely<proto::ReqStarUpPFish, ResPFishCData>({{"AquaID", s_fish->AquaId}, {"FishID", s_fish->FId}},
                                                  &AquaPsFishInfoUI::OnStarUp);
}

// It counts, whichever fish is shown by now.
void AquaPsFishInfoUI::OnStarUp(const ResPFishCData& reply) {
  if (reply.State == 3) return CommUIRem::ShowCommonMark("MaxStar");
  if (reply.State == 4) return CommUIRem::ShowCommonMark("DebrisNotEnough");
  const Ptr<PsionicFishInfo>& fish = reply.PFishInfo;
  if (!fish || (reply.State != 1 && reply.State != 2)) return;
  // Stored before the test for the shown fish, as the list reads from here.
  FishOf(fish->AquaId).Set(fish->FId, fish);
  if (!s_fish || fish->FId != s_fish->FId) return RefreshList();
  // Has to be compared before s_fish becomes the new record, or no star would ever count as new.
  const bool isNewStar = fish->Star > s_fish->Star;
  s_fish = fish;
  // States 1 and 2 both bring a changed record; 2 adds that the level is too low.
  if (reply.State == 1) PlayModel("UpStar", isNewStar);
  if (reply.State == 2) CommUIRem::ShowCommonMark("_LvNotEnough");
  if (isNewStar) RefreshList();
  Of<AquaPsFishInfoUI>()->PlayEXPAni(isNewStar);
}

void AquaPsFishInfoUI::ShowExp(float share) {
  const PSFishEveryStar* next = s_fish ? NextStar(*s_fish) : nullptr;
  m_SprExpPro->value(share);
  // At the last star there is no number to count towards, so just the bar moves.
  if (!next) return;
  // Rounded, so that a share a hair below 0.25 of 120 still reads 30 and not 29.
  const auto exp = static_cast<int>(std::lround(share * static_cast<float>(next->StarExp)));
  m_LblExpPro->text(std::to_string(exp) + "/" + std::to_string(next->StarExp));
}

// The bar fills up, and begins anew after a new star.
void AquaPsFishInfoUI::PlayEXPAni(bool isNewStar) {
  const PSFishEveryStar* next = NextStar(*s_fish);
  const float value = next ? static_cast<float>(s_fish->Exp) / static_cast<float>(std::max(1, next->StarExp)) : 1;
  // The bar's value is passed as a function, so that a second run can start from the 0 set in
  // between.
  const auto run = [this](float end) {
    return Tween::To(this, [this] { return m_SprExpPro->value(); }, [this](float share) { ShowExp(share); }, end, 1);
  };
  m_LblExpPro->node()->localScale(1.5F);
  Sequence fill;
  fill.Owner(this);
  // With a new star, a bar at 0.8 and a new share of 0.1, it runs to 1, drops to 0 and climbs to
  // 0.1. On reaching the last star it runs to 1 just once.
  if (isNewStar && next) fill.Append(run(1)).Call({this, [this] { m_SprExpPro->value(0); }});
  fill.Append(run(value)).Call({this, [this] {
                                  // The screen may have been closed while the bar was moving, and
                                  // Refresh needs a fish.
                                  if (s_fish) Refresh();
                                }});
}

// --- In and out of the tank

void AquaPsFishInfoUI::PutInOrOut() {
  const std::string& tank = Data_AquaCurS::m_strCurAquaID();
  const bool putsIn = IsIdle(*s_fish);
  // The limit holds for putting in; a full tank can still give fish back.
  if (putsIn && RefreshFishReward::CountIn(tank) >= RefreshFishReward::MostInATank) {
    return CommUIRem::ShowCommonMark("MaxPsFishNum");
  }
  // The tank's id is copied into the handler, since another tank may be shown when the answer
  // comes.
  AskSurely<proto::ReqMovePFish, ResPFishCData>(
      {{"AquaID", tank}, {"FishID", s_fish->FId}, {"Action", putsIn ? "PUT" : "DRAW"}},
      [tank = tank](const ResPFishCData& reply) { OnMoved(tank, reply); });
}

void AquaPsFishInfoUI::OnMoved(const std::string& tank, const ResPFishCData& reply) {
  if ((reply.State != 1 && reply.State != 2) || !reply.PFishInfo) return;
  const bool isIn = reply.State == 1;
  // NAqua is where the fish has gone and OAqua where it was, so the two swap roles between putting
  // in and taking out. If one is absent from the answer, that place is left empty.
  FishOf(RefreshFishReward::Idle) = (isIn ? reply.OAqua : reply.NAqua).value_or(PsionicFishMap());
  FishOf(tank) = (isIn ? reply.NAqua : reply.OAqua).value_or(PsionicFishMap());
  RefreshList();
  // Both places and the list are up to date by now; the rest concerns just the fish on show.
  if (!s_fish || s_fish->FId != reply.PFishInfo->FId) return;
  s_fish = reply.PFishInfo;
  Of<AquaPsFishInfoUI>()->Refresh();
}

}  // namespace game
