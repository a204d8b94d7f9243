#include "fishing/results/CatchCard.h"

#include <algorithm>

#include "core/util/dates.h"
#include "data/tables/FishTables.h"
#include "engine/animator.h"
#include "engine/particles.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "fishing/round/TargetFishing.h"
#include "fishing/round/camera/GameCameraCtrl.h"
#include "net/transport/records/FishingRecords.h"
#include "platform/VibratorCtrl.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "ui/button/ClickDad.h"
#include "ui/mask/View_Masks.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/labels.h"
#include "ui/widgets/ItemStar.h"

namespace game {

REGISTER(CatchCard, Component)

namespace {

using Fish = TargetFishing;
using Texts = LocalizationFishS;

constexpr int kBig = 3, kKing = 4;  // grades
constexpr const char* kGrades[] = {"D", "C", "B", "A", "S", "SS", "SSS"};
constexpr float kAway = 1500;
constexpr Vec3 kStruckAt{-230, 10, 0};
constexpr float kUnseen = 0.001F;

// Its place among the stamps of the layout.
std::size_t IndexOf(FishStampType kind) {
  using enum FishStampType;
  constexpr FishStampType order[] = {FishReward_Boss, FishReward_New, FishReward_NewRecord, FishReward_Special,
                                     FishReward_Big};
  return static_cast<std::size_t>(std::ranges::find(order, kind) - std::begin(order));
}

Color LookOf(int rarity) {
  constexpr Color lights[] = {{0.2F, 0.27F, 0.32F}, {0.15F, 0.34F, 0.14F}, {0.11F, 0.28F, 0.5F}, {0.44F, 0.26F, 0.05F}, {0.5F, 0.38F, 0.09F}};
  return lights[std::clamp(rarity, 1, 5) - 1];
}

// What the handbook says of it, or nothing.
std::string Introduction(const std::string& fish) {
  const std::string key = fish + "_BookDesc";
  return Texts::IsExists(key) ? Texts::Get(key) : "";
}

}  // namespace

void CatchCard::Show(const ResFishing& fish, const CatchForm& form, float best) {
  ResetStamps();
  m_tmMarkParent->active(false);
  m_goEnter->localPosition({kAway, 0, 0});
  m_Barrier->active(true);

  m_fishTex->sprite = fish.ID;
  ZqUtil::SetText(m_lblFishName, fish.ID);
  ZqUtil::SetTextBold(m_lblFishName);
  m_lblFishIntroduction->text(Introduction(fish.ID));
  m_lblFishLength->text(Texts::GetLengthOfFishNew(fish.Len, true));
  m_lblFishWeight->text(Texts::GetFishWeight(fish.Weight, true));
  m_lblOldMax->text(Texts::GetFishWeight(best, true));
  ShowGrade(fish.Grade, form.goldenFrom);
  ShowTime();
  m_lblExp->text("+" + std::to_string(fish.RewardExp));
  m_lblGold->text("+" + std::to_string(fish.RewardGold));
  m_lblGoldChild->text(std::to_string(fish.RewardGold));
}

void CatchCard::ShowGrade(int grade, int goldenFrom) {
  grade = std::clamp(grade, 0, static_cast<int>(std::size(kGrades)) - 1);
  m_sprGradeS1->sprite = "icon/grade_" + std::string(kGrades[grade]);
  m_stars->Star(grade + 1, true, grade >= goldenFrom ? "Star_gold" : "Star_silver");
  spr_FishTip->node()->active(grade >= kBig);
  spr_FishTip->sprite = grade >= kKing ? "FishTip_King" : "FishTip_Big";
}

void CatchCard::ShowTime() {
  int minutes = 0, seconds = 0;
  ZqUtil::getFishingTime(Fish::m_fHookTotalTime, minutes, seconds);
  m_lblSecondNum->text(minutes > 0 ? Texts::Get("_CatchMinutes", {minutes, seconds})
                                   : Texts::Get("_CatchSeconds", {seconds}));
}

void CatchCard::Enter() {
  m_goEnter->localPosition(Vec3(0));
  m_tmMarkParent->active(true);
  Get<ClipPlayer>()->Start();
  if (GameCameraCtrl::Instance) GameCameraCtrl::Instance->ShineOnCatch(LookOf(Fish::CurFishData()->m_iRareRate));
}

void CatchCard::Leave() {
  m_Barrier->active(true);
  m_tmMarkParent->active(false);
  m_btnSell->node()->active(false);
  m_btnPutInAqua->node()->active(false);
  Tween::MoveX(m_goEnter, kAway, 1);
}

void CatchCard::ResetStamps() {
  for (const Ref<Widget>& stamp : m_tmListMark) stamp->alpha(kUnseen);
  for (const Ref<Particles>& burst : tx_boom) burst->node()->active(false);
}

Routine CatchCard::Strike(FishStampType kind, Vec3 place) {
  const std::size_t index = IndexOf(kind);
  const Ref<Widget> stamp = m_tmListMark.at(index);
  {
    const InputLock lock;
    stamp->node()->localPosition(kStruckAt);
    stamp->alpha(1);
    stamp->Get<ClipPlayer>()->Start("gaizhang");
    VoiceCtrl_UIS::Play(zq_UI_SOUND::Record, 1);
    tx_boom.at(index)->node()->active(true);
    co_await Seconds(0.3F);
    VibratorCtrl::Vibe(500);
    co_await Seconds(0.4F);
  }
  Tween::Move(stamp->node(), place, 0.15F);
}

}  // namespace game
