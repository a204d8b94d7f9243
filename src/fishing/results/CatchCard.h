// What the result shows of a caught fish: what it is, how large, what it brings, and the stamps that it has earned.
#pragma once

#include <array>
#include <vector>

#include "engine/object.h"

namespace game {
using namespace engine;

class ClickDad;
class EffectFlowTexture;
struct ResFishing;
struct zq_FishData;

ENUM(FishStampType, Nil, FishReward_New, FishReward_NewRecord, FishReward_Special, FishReward_Big, FishReward_Boss)

// In what the two forms of the result differ.
struct CatchForm {
  std::array<FishStampType, 5> stamps;  // in the order in which they land
  std::array<Vec3, 4> places;           // where they lie then, the first one first
  float untilChoice, untilStamps;       // seconds
  int goldenFrom;                       // the grade whose stars are golden
  bool stampsAll;                       // fish of events and things too
  bool stampsShine;                     // once all have landed
  bool opensByClip;                     // the clip says when the stamps begin
};

class CatchCard : public Component {
 public:
  void Show(const ResFishing& fish, const CatchForm& form, float best);
  static std::string FightTime();
  // How rare a fish is shows in the colours of its name. Those of events have one of their own.
  static void ColourName(const Ref<Label>& name, const zq_FishData& fish);

  void Enter();  // begins the clip that brings it in
  void Leave();
  void Darken(bool isDark);  // the place behind it
  void ResetStamps();
  Routine Strike(FishStampType kind, Vec3 place);
  void Shine(const std::vector<FishStampType>& stamps);  // light runs over these, and over what is rare or large
  // How many of the place's fish the handbook has, now that it has this one too.
  void ShowNewSpecies(int known, int all);

  int goldTimes = 1;  // how much more gold the fish brings, as the server has it: of the moment when it was landed

  Ref<ClickDad> m_btnSell, m_btnPutInAqua;
  Ref<Label> m_lblUnlock, m_lblMaxGrowth, m_lblFishWeight;
  Ref<Node> m_Gold, m_Barrier, m_BlackCurtain;
  Ref<Node> m_goSellQuestWarn, m_goCultureQuestWarn;  // the main quest asks for it

 private:
  void ShowName(const std::string& fish);
  void ShowGrade(int grade, int goldenFrom);
  void ShowReward(const ResFishing& fish);
  std::vector<Ref<EffectFlowTexture>> Lights(const std::vector<FishStampType>& stamps) const;

  // --- Called by the clip: the stars light up one by one, and then the grade strikes.
  void StarGray_1_Ctrl() { LightStar(0); }
  void StarGray_2_Ctrl() { LightStar(1); }
  void StarGray_3_Ctrl() { LightStar(2); }
  void StarGray_4_Ctrl() { LightStar(3); }
  void StarGray_5_Ctrl();
  void GradeEffectCtrl();
  void LightStar(std::size_t star);

  Ref<Node> m_goEnter, m_tmMarkParent, m_NewFishAnim;
  std::vector<Ref<Sprite>> m_sprArrRareStar;  // the last two only for what is better than five stars
  std::vector<Ref<Particles>> m_psStar;
  std::string m_star;  // those that it has earned
  Ref<Node> m_goGradeEffect;
  Ref<Particles> m_psGradeEffect_Light, m_psGradeEffect_Star;
  Ref<Sprite> m_fishTex, spr_FishTip;
  Ref<Picture> m_fishNameBot, m_texGradeS1;
  Ref<Label> m_lblFishName, m_lblFishLength, m_lblBest, m_lblOldMax, m_lblSecondNum, m_lblFishIntroduction;
  Ref<Label> m_lblExp, m_lblGold, m_lblGoldChild;
  Ref<Label> m_lblBonus;  // what else there is to say of its worth
  Ref<Slider> m_spFishBookPro;
  Ref<Label> m_lblFishBookProgre;
  std::vector<Ref<Widget>> m_tmListMark;  // the stamps: boss, new, record, rare, big
  std::vector<Ref<Particles>> tx_boom;    // the burst of each
  FIELDS(CatchCard, m_btnSell, m_btnPutInAqua, m_lblUnlock, m_lblMaxGrowth, m_Gold, m_Barrier, m_BlackCurtain,
         m_goSellQuestWarn, m_goCultureQuestWarn, m_goEnter, m_tmMarkParent, m_NewFishAnim, m_sprArrRareStar, m_psStar,
         m_goGradeEffect, m_psGradeEffect_Light, m_psGradeEffect_Star, m_fishTex, spr_FishTip, m_fishNameBot,
         m_texGradeS1, m_lblFishName, m_lblFishLength, m_lblFishWeight, m_lblBest, m_lblOldMax, m_lblSecondNum,
         m_lblFishIntroduction, m_lblExp, m_lblGold, m_lblGoldChild, m_lblBonus, m_spFishBookPro, m_lblFishBookProgre,
         m_tmListMark, tx_boom)
  OPERATIONS(CatchCard, StarGray_1_Ctrl, StarGray_2_Ctrl, StarGray_3_Ctrl, StarGray_4_Ctrl, StarGray_5_Ctrl,
             GradeEffectCtrl)
};

}  // namespace game
