/*
 * Fills in and animates the card of the catch that TargetFishing holds at the moment. Show writes
 * the texts, pictures and colours while the card waits off to the side, and clears the stars,
 * stamps and bursts of the catch before. Enter then brings it in and starts the clip, whose
 * callbacks light the stars and the grade, while Strike, Shine and ShowNewSpecies are left to the
 * caller, and Leave slides the card out. Figures come from the ResFishing passed in, but rarity,
 * type group and lit stars from TargetFishing, so both have to describe the same catch.
 */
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
#include "events/festival/specialFish.h"
#include "fishing/round/TargetFishing.h"
#include "fishing/round/camera/GameCameraCtrl.h"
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
#include "ui/widgets/fishGrades.h"

namespace game {

REGISTER(CatchCard, Component)

namespace {

using Fish = TargetFishing;
using Texts = LocalizationFishS;

// Grades count from zero: grade 3 lights four stars, grade 4 lights five. Rarities count from one.
constexpr int kBig = 3, kKing = 4, kRarest = 5;  // grades, and a rarity
constexpr int kStars = 5;                        // that most fish can have
constexpr float kAway = 1500;
// Each stamp appears here first, and Strike then moves it to its own place.
constexpr Vec3 kStruckAt{-230, 10, 0};
constexpr float kUnseen = 0.001F;

// How rare a fish is: the colours of its name, of the plate below that, and of the light behind the fish. The burst at
// its grade has the one at the bottom of the name.
struct Rarity {
  const char *top, *bottom, *edge, *plate, *light;
};
constexpr Rarity kRarities[] = {{"FFFFFF", "EEFEFF", "000000A0", "5C7C94", "334552"},
                                {"B4FFD0", "4CFF00", "055300C8", "2E7A34", "265724"},
                                {"E4F8FF", "44CBFF", "002663C8", "2466B0", "1C4780"},
                                {"FFF3A0", "FF9C20", "3A0000C8", "9A5414", "70420D"},
                                {"FFF800", "FFC876", "963500C8", "A8401C", "806117"}};

constexpr int kOfEvent = 3;  // these look like that, whatever they are

// The result is dereferenced at once, so `hex` has to be a colour that FromHex can read, as those
// of the table are.
Color Of(const char* hex) { return *Color::FromHex(hex); }
// Rarity 1 is row 0. Clamping comes before the subtraction, so a rarity of 0 still gives the first
// row and one of 9 the last; the table needs kRarest rows for that.
const Rarity& Look(int rarity) { return kRarities[std::clamp(rarity, 1, kRarest) - 1]; }
const Rarity& PlateLook() {
  const zq_FishData& fish = *Fish::CurFishData();
  return Look(ZqUtil::IsSpecialFish(fish.m_iTypeGroup) ? kOfEvent : fish.m_iRareRate);
}

// Its place among the stamps of the layout.
std::size_t IndexOf(FishStampType kind) {
  using enum FishStampType;
  // Has to keep the order of m_tmListMark and tx_boom, which are both indexed with it. A kind that
  // isn't listed, such as Nil, gives 5, one past the last of the five.
  constexpr FishStampType order[] = {FishReward_Boss, FishReward_New, FishReward_NewRecord, FishReward_Special,
                                     FishReward_Big};
  return static_cast<std::size_t>(std::ranges::find(order, kind) - std::begin(order));
}

std::string RarityName() {
  // Clamped just as in Look, so that the word and its colour belong to the same rarity.
  return Texts::Get("_Rarity_" + std::to_string(std::clamp(Fish::CurFishData()->m_iRareRate, 1, kRarest)));
}

// How rare it is, which quests ask for, and what the handbook says of it, if anything.
std::string Introduction(const std::string& fish) {
  const zq_FishData& row = *Fish::CurFishData();
  const std::string key = fish + "_BookDesc", story = Texts::IsExists(key) ? Texts::Get(key) : "";
  if (ZqUtil::IsSpecialFish(row.m_iTypeGroup)) return story;
  // The colour stands in the text as markup: rarity 2 with a story gives "[4CFF00]name[-] ·
  // story". Fish of events return above with the story alone, which may be empty.
  return "[" + std::string(Look(row.m_iRareRate).bottom) + "]" + RarityName() + "[-]" +
         (story.empty() ? "" : " · " + story);
}

constexpr int kBottles = 10, kGreen = 150;  // groups of things that are recovered, not sold

// Of the fish of an event so many count, each kind for itself.
std::string CountSpecial(int group) {
  constexpr int most = 50;
  Ptr<ActivityCanSave>& counters = zq_UserInfo::UserData()->activityCanSave;
  // The counters are made with the first such catch.
  if (!counters) counters = Ptr<ActivityCanSave>::New();
  // A reference into the player's data, and the text below raises it. Each call therefore counts
  // one more catch, so this must run once for a catch and not whenever the card is redrawn.
  int& count = group == kBottles ? counters->Times
               : group == kGreen ? counters->CNGreenFishTimes
                                 : counters->SpecialFishTimes;
  const bool isWaste = group == kBottles || group == kGreen;
  return Texts::Get(isWaste ? "_Recover_Waste" : "ActHeroCaptured") + ": " + std::to_string(++count) + "/" +
         std::to_string(most);
}

}  // namespace

void CatchCard::Show(const ResFishing& fish, const CatchForm& form, float best) {
  ResetStamps();
  // Shrinks on a screen lower than the design height and never grows: at 80 % of that height the
  // scale is 0.8, at 120 % it stays 1.
  node()->localScale(std::min(Screen::height() / Screen::Height, 1.0F));  // the fish in the scene shrinks likewise
  m_NewFishAnim->active(false);
  m_tmMarkParent->active(false);
  m_goEnter->localPosition({kAway, 0, 0});
  // Stays up until the caller takes it away, once the player may choose.
  m_Barrier->active(true);

  // The parent of the stamps has just been switched off, so the label has to be sought among
  // inactive nodes too.
  const Ref<Node> rare = m_tmListMark.at(IndexOf(FishStampType::FishReward_Special))->node();
  rare->Below<Label>(Node::Inactive)->text(RarityName());
  ZqUtil::SetTextBold(rare->Below<Label>(Node::Inactive));  // long names are small
  m_fishTex->sprite = fish.ID;
  ShowName(fish.ID);
  m_lblFishIntroduction->text(Introduction(fish.ID));
  m_lblFishLength->text(Texts::GetLengthOfFishNew(fish.Len, true));
  m_lblFishWeight->text(Texts::GetFishWeight(fish.Weight, true));
  m_lblOldMax->text(Texts::GetFishWeight(best, true));
  // Strictly less: a catch that only equals the best gets "_Optimal_Fish". With a best of 2.0, a
  // fish of 2.5 gets "_Optimal_Before".
  ZqUtil::SetText(m_lblBest, best < fish.Weight ? "_Optimal_Before" : "_Optimal_Fish");
  ShowGrade(fish.Grade, form.goldenFrom);
  m_lblSecondNum->text(FightTime());
  ShowReward(fish);
}

void CatchCard::ColourName(const Ref<Label>& name, const zq_FishData& fish) {
  // Fish of the kGreen group keep the name colours of their own rarity, though PlateLook gives
  // them the plate of events.
  const bool isOwn = ZqUtil::IsSpecialFish(fish.m_iTypeGroup) && fish.m_iTypeGroup != kGreen;
  const Rarity& look = Look(isOwn ? kOfEvent : fish.m_iRareRate);
  ZqUtil::SetLblGradient(name, Of(look.top), Of(look.bottom));
  ZqUtil::SetLblEffect(name, LabelEffect::Outline8, 2, Of(look.edge));
}

void CatchCard::ShowName(const std::string& fish) {
  m_lblFishName->text(Texts::Get(fish) + (Race::Type == RaceType::Null ? "" : Texts::Get("_RaceKuoHu")));
  ZqUtil::SetTextBold(m_lblFishName);
  ColourName(m_lblFishName, *Fish::CurFishData());
  m_fishNameBot->color(Of(PlateLook().plate));
}

void CatchCard::ShowGrade(int grade, int goldenFrom) {
  const bool isGraded = !ZqUtil::IsSpecialFish(Fish::CurFishData()->m_iTypeGroup);
  m_texGradeS1->texture =
      Resources::Load<Texture>("Atlas/" + (isGraded ? ZqUtil::GradePicture(grade) : ZqUtil::NO_GRADE));
  // Only remembered here. LightStar puts it on the stars later, when the clip calls.
  m_star = grade >= goldenFrom ? "icon/star_gold" : "icon/star_silver";
  ZqUtil::ShowStars(m_sprArrRareStar, 0);
  for (std::size_t i = 0; i < m_sprArrRareStar.size(); ++i) {
    // At least five places show, lit or not: grade 2 gives five, grade 5 gives six and grade 6
    // gives seven.
    m_sprArrRareStar[i]->node()->active(static_cast<int>(i) < std::max(kStars, grade + 1));
    m_psStar[i]->node()->active(false);
  }
  m_goGradeEffect->active(false);
  spr_FishTip->node()->active(grade >= kBig);
  spr_FishTip->sprite = grade >= kKing ? "FishTip_King" : "FishTip_Big";
}

void CatchCard::ShowReward(const ResFishing& fish) {
  // goldTimes has to be set before Show: 120 gold at goldTimes 2 reads "+240".
  const std::string gold = std::to_string(fish.RewardGold * goldTimes);
  m_lblExp->text("+" + std::to_string(fish.RewardExp));
  m_lblGold->text("+" + gold);
  m_lblGoldChild->text(gold);
  const int group = Fish::CurFishData()->m_iTypeGroup;
  m_btnSell->SetText(group == kBottles || group == kGreen ? "_Tut_Recover" : "_Sell");
  // One label serves three purposes, and the first that fits wins: the count for fish of events,
  // even during a race, then the points of an INTEGRATION race, then the multiplier of the gold.
  if (ZqUtil::IsSpecialFish(group)) {
    m_lblBonus->text(CountSpecial(group));
  } else if (Race::Type == RaceType::INTEGRATION) {
    ZqUtil::SetText(m_lblBonus, "_RacePoints", true, {static_cast<int>(fish.HP)});
  } else {
    ZqUtil::SetMultiple(m_lblBonus, m_lblBonus, m_lblBonus, goldTimes);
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
  // The light takes the colour of the plate, so fish of events shine alike whatever their rarity.
  if (GameCameraCtrl::Instance) GameCameraCtrl::Instance->ShineOnCatch(Of(PlateLook().light));
}

void CatchCard::LightStar(std::size_t star) {
  // The clip calls for each star whatever the grade is, so those not earned are turned away here:
  // grade 2 lights stars 0, 1 and 2. The size check covers layouts with fewer stars.
  if (static_cast<int>(star) > Fish::m_nFishGrade || star >= m_sprArrRareStar.size()) return;
  const Ref<Sprite>& shown = m_sprArrRareStar[star];
  shown->sprite = m_star;
  // Begins almost twice as large and drops to its size; OutBack overshoots a little before it
  // settles.
  shown->node()->localScale(1.9F);
  Tween::Scale(shown->node(), 1, 0.25F).Ease(Ease::OutBack);
  m_psStar[star]->node()->active(true);
}

void CatchCard::StarGray_5_Ctrl() {
  // The clip has five calls but there may be more stars, so the last call lights the fifth and
  // whatever follows it together.
  for (std::size_t star = kStars - 1; star < m_sprArrRareStar.size(); ++star) LightStar(star);
}

void CatchCard::GradeEffectCtrl() {
  for (const Ref<Particles>& burst : {m_psGradeEffect_Light, m_psGradeEffect_Star}) {
    burst->startColor = Of(PlateLook().bottom);
    // Fades to the same colour with no alpha, so the burst grows transparent without changing its
    // hue.
    burst->endColor = burst->startColor;
    burst->endColor.a = 0;
  }
  // Comes last, so that the bursts appear with their new colours already set.
  m_goGradeEffect->active(true);
}

void CatchCard::Darken(bool isDark) {
  constexpr float dark = 0.44F, seconds = 0.2F;
  const Ref<Widget> curtain = m_BlackCurtain->Get<Widget>();
  // An earlier fade would otherwise go on pulling the alpha the other way.
  Tween::KillAll(curtain);
  if (isDark) m_BlackCurtain->active(true);
  // The curtain is switched off only after it has faded out. The test reads the alpha reached, so
  // one callback serves both directions.
  Tween::Alpha(curtain, isDark ? dark : 0, seconds).OnEnd([curtain] { curtain->node()->active(curtain->alpha() > 0); });
}

void CatchCard::Leave() {
  // Nothing on the card is to be pressed while it slides out, hence the barrier again.
  m_Barrier->active(true);
  Darken(false);
  m_tmMarkParent->active(false);
  m_btnSell->node()->active(false);
  m_btnPutInAqua->node()->active(false);
  Tween::MoveX(m_goEnter, kAway, 1);
}

void CatchCard::ShowNewSpecies(int known, int all) {
  m_lblFishBookProgre->text(std::to_string(known) + " / " + std::to_string(all));
  // `known` already includes this fish, so the bar starts one short and grows by one: 12 of 40
  // runs from 0.275 to 0.3. `all` must not be 0.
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
  // Stamps are hidden by their alpha and not switched off, so Strike only has to raise it again.
  for (const Ref<Widget>& stamp : m_tmListMark) stamp->alpha(kUnseen);
  for (const Ref<Particles>& burst : tx_boom) burst->node()->active(false);
  using enum FishStampType;
  // With all five kinds this also stops the lights of the name and the grade, which Lights puts
  // first.
  for (const Ref<EffectFlowTexture>& light :
       Lights({FishReward_Boss, FishReward_New, FishReward_NewRecord, FishReward_Special, FishReward_Big})) {
    light->PlayFlow(false);
  }
}

// Runs about 0.7 seconds with the input locked, then starts the slide to `place` and ends without
// waiting for it.
Routine CatchCard::Strike(FishStampType kind, Vec3 place) {
  const std::size_t index = IndexOf(kind);
  const Ref<Widget> stamp = m_tmListMark.at(index);
  {
    // Released at the end of this block, before the stamp moves on. Without the block it would be
    // held until the routine ends.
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
  // The first two lights are those of the name and the grade, and only a great catch gets them.
  // Grade 2 and rarity 3 with two stamps lights just the stamps; with no stamps nothing runs.
  for (std::size_t i = isGreat ? 0 : 2; i < lights.size(); ++i) lights[i]->PlayFlow(true);
}

// Those of the name and the grade, then those of the stamps.
std::vector<Ref<EffectFlowTexture>> CatchCard::Lights(const std::vector<FishStampType>& stamps) const {
  // Shine skips these two by their position, so they have to stay first.
  std::vector<Ref<EffectFlowTexture>> lights{m_fishNameBot->Get<EffectFlowTexture>(),
                                             m_texGradeS1->Get<EffectFlowTexture>()};
  for (const FishStampType stamp : stamps) {
    lights.push_back(m_tmListMark.at(IndexOf(stamp))->Get<EffectFlowTexture>());
  }
  return lights;
}

}  // namespace game
