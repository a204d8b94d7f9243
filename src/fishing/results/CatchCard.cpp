#include "fishing/results/CatchCard.h"

#include <algorithm>

#include "core/util/dates.h"
#include "data/tables/FishTables.h"
#include "engine/animator.h"
#include "engine/particles.h"
#include "engine/resources.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "engine/world.h"
#include "events/competitive/Race.h"
#include "events/festival/ViewTiny_DoubleGolds.h"
#include "fishing/round/TargetFishing.h"
#include "fishing/round/camera/GameCameraCtrl.h"
#include "fishing/round/lessons.h"
#include "net/transport/records/FishingRecords.h"
#include "platform/VibratorCtrl.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "ui/button/ClickDad.h"
#include "ui/effects/EffectFlowTexture.h"
#include "ui/mask/View_Masks.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/labels.h"
#include "ui/widgets/ItemStar.h"

namespace game {

REGISTER(CatchCard, Component)

namespace {

using Fish = TargetFishing;
using Texts = LocalizationFishS;

constexpr int kBig = 3, kKing = 4, kRarest = 5;  // grades, and a rarity
constexpr const char* kGrades[] = {"D", "C", "B", "A", "S", "SS", "SSS"};
constexpr float kAway = 1500;
constexpr Vec3 kStruckAt{-230, 10, 0};
constexpr float kUnseen = 0.001F;

// How rare a fish is: the colours of its name, of the plate below that, and of the light behind the fish.
struct Rarity {
  const char *top, *bottom, *edge, *plate, *light;
};
constexpr Rarity kRarities[] = {{"FFFFFF", "EEFEFF", "000000A0", "5C7C94", "334552"},
                                {"B4FFD0", "4CFF00", "055300C8", "2E7A34", "265724"},
                                {"E4F8FF", "44CBFF", "002663C8", "2466B0", "1C4780"},
                                {"FFF3A0", "FF9C20", "3A0000C8", "9A5414", "70420D"},
                                {"FFF800", "FFC876", "963500C8", "A8401C", "806117"}};

Color Of(const char* hex) { return *Color::FromHex(hex); }

// Its place among the stamps of the layout.
std::size_t IndexOf(FishStampType kind) {
  using enum FishStampType;
  constexpr FishStampType order[] = {FishReward_Boss, FishReward_New, FishReward_NewRecord, FishReward_Special,
                                     FishReward_Big};
  return static_cast<std::size_t>(std::ranges::find(order, kind) - std::begin(order));
}

// What the handbook says of it, or nothing.
std::string Introduction(const std::string& fish) {
  const std::string key = fish + "_BookDesc";
  return Texts::IsExists(key) ? Texts::Get(key) : "";
}

// Of the fish of an event so many count, each kind for itself.
std::string CountSpecial(int group) {
  constexpr int bottles = 10, green = 150, most = 50;
  Ptr<ActivityCanSave>& counters = zq_UserInfo::UserData()->activityCanSave;
  if (!counters) counters = Ptr<ActivityCanSave>::New();
  int& count = group == bottles ? counters->Times
               : group == green ? counters->CNGreenFishTimes
                                : counters->SpecialFishTimes;
  const bool isWaste = group == bottles || group == green;
  return Texts::Get(isWaste ? "_Recover_Waste" : "ActHeroCaptured") + ": " + std::to_string(++count) + "/" +
         std::to_string(most);
}

}  // namespace

void CatchCard::Show(const ResFishing& fish, const CatchForm& form, float best) {
  ResetStamps();
  m_NewFishAnim->active(false);
  m_tmMarkParent->active(false);
  m_goEnter->localPosition({kAway, 0, 0});
  m_Barrier->active(true);

  m_fishTex->sprite = fish.ID;
  ShowName(fish.ID, Fish::CurFishData()->m_iRareRate);
  m_lblFishIntroduction->text(Introduction(fish.ID));
  m_lblFishLength->text(Texts::GetLengthOfFishNew(fish.Len, true));
  m_lblFishWeight->text(Texts::GetFishWeight(fish.Weight, true));
  m_lblOldMax->text(Texts::GetFishWeight(best, true));
  ShowGrade(fish.Grade, form.goldenFrom);
  m_lblSecondNum->text(FightTime());
  ShowReward(fish);
}

void CatchCard::ShowName(const std::string& fish, int rarity) {
  const Rarity& look = kRarities[std::clamp(rarity, 1, kRarest) - 1];
  m_lblFishName->text(Texts::Get(fish) + (Race::Type == RaceType::Null ? "" : Texts::Get("_RaceKuoHu")));
  ZqUtil::SetTextBold(m_lblFishName);
  ZqUtil::SetLblGradient(m_lblFishName, Of(look.top), Of(look.bottom));
  ZqUtil::SetLblEffect(m_lblFishName, LabelEffect::Outline8, 2, Of(look.edge));
  m_fishNameBot->color(Of(look.plate));
}

void CatchCard::ShowGrade(int grade, int goldenFrom) {
  grade = std::clamp(grade, 0, static_cast<int>(std::size(kGrades)) - 1);
  m_texGradeS1->texture = Resources::Load<Texture>("Atlas/Icon/grade_" + std::string(kGrades[grade]));
  m_stars->Star(grade + 1, true, grade >= goldenFrom ? "Star_gold" : "Star_silver");
  spr_FishTip->node()->active(grade >= kBig);
  spr_FishTip->sprite = grade >= kKing ? "FishTip_King" : "FishTip_Big";
}

void CatchCard::ShowReward(const ResFishing& fish) {
  const int times = ViewTiny_DoubleGolds::IsGoldDouble() ? ViewTiny_DoubleGolds::Status : 1;
  const std::string gold = std::to_string(fish.RewardGold * times);
  m_lblExp->text("+" + std::to_string(fish.RewardExp));
  m_lblGold->text("+" + gold);
  m_lblGoldChild->text(gold);
  const int group = Fish::CurFishData()->m_iTypeGroup;
  if (ZqUtil::IsSpecialFish(group)) {
    m_lblBonus->text(CountSpecial(group));
  } else if (Race::Type == RaceType::INTEGRATION) {
    ZqUtil::SetText(m_lblBonus, "_RacePoints", true, {static_cast<int>(fish.HP)});
  } else {
    ZqUtil::SetMultiple(m_lblBonus, m_lblBonus, m_lblBonus, times);
  }
}

std::string CatchCard::FightTime() {
  int minutes = 0, seconds = 0;
  ZqUtil::getFishingTime(Fish::m_fHookTotalTime, minutes, seconds);
  return minutes > 0 ? Texts::Get("_CatchMinutes", {minutes, seconds}) : Texts::Get("_CatchSeconds", {seconds});
}

// --- It comes and goes

void CatchCard::Enter() {
  m_goEnter->localPosition(Vec3(0));
  m_tmMarkParent->active(true);
  Get<ClipPlayer>()->Start();
  const Rarity& look = kRarities[std::clamp(Fish::CurFishData()->m_iRareRate, 1, kRarest) - 1];
  if (GameCameraCtrl::Instance) GameCameraCtrl::Instance->ShineOnCatch(Of(look.light));
}

void CatchCard::Leave() {
  m_Barrier->active(true);
  m_BlackCurtain->active(false);
  m_tmMarkParent->active(false);
  m_btnSell->node()->active(false);
  m_btnPutInAqua->node()->active(false);
  Tween::MoveX(m_goEnter, kAway, 1);
}

void CatchCard::ShowNewSpecies(int known, int all) {
  m_lblFishBookProgre->text(std::to_string(known) + " / " + std::to_string(all));
  m_spFishBookPro->value(static_cast<float>(known - 1) / static_cast<float>(all));
  Tween::To(
      m_spFishBookPro, [bar = m_spFishBookPro] { return bar->value(); },
      [bar = m_spFishBookPro](float value) { bar->value(value); }, static_cast<float>(known) / static_cast<float>(all),
      0.6F)
      .Delayed(0.3F);
  m_NewFishAnim->active(true);
  m_NewFishAnim->Get<ClipPlayer>()->Start();
}

// --- Stamps and light

void CatchCard::ResetStamps() {
  for (const Ref<Widget>& stamp : m_tmListMark) stamp->alpha(kUnseen);
  for (const Ref<Particles>& burst : tx_boom) burst->node()->active(false);
  using enum FishStampType;
  for (const Ref<EffectFlowTexture>& light :
       Lights({FishReward_Boss, FishReward_New, FishReward_NewRecord, FishReward_Special, FishReward_Big})) {
    light->PlayFlow(false);
  }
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

void CatchCard::Shine(const std::vector<FishStampType>& stamps) {
  const bool isGreat = Fish::CurFishData()->m_iRareRate >= kRarest || Fish::m_nFishGrade >= kKing;
  const std::vector<Ref<EffectFlowTexture>> lights = Lights(stamps);
  for (std::size_t i = isGreat ? 0 : 2; i < lights.size(); ++i) lights[i]->PlayFlow(true);
}

// Those of the name and the grade, then those of the stamps.
std::vector<Ref<EffectFlowTexture>> CatchCard::Lights(const std::vector<FishStampType>& stamps) const {
  std::vector<Ref<EffectFlowTexture>> lights{m_fishNameBot->Get<EffectFlowTexture>(),
                                             m_texGradeS1->Get<EffectFlowTexture>()};
  for (const FishStampType stamp : stamps) {
    lights.push_back(m_tmListMark.at(IndexOf(stamp))->Get<EffectFlowTexture>());
  }
  return lights;
}

}  // namespace game
