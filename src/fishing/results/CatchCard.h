// What the result shows of a caught fish: what it is, how large, what it brings, and the stamps that it has earned.
#pragma once

#include <array>
#include <vector>

#include "engine/object.h"

namespace game {
using namespace engine;

class ClickDad;
class EffectFlowTexture;
class ItemStar;
struct ResFishing;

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

  void Enter();  // begins the clip that brings it in
  void Leave();
  void ResetStamps();
  Routine Strike(FishStampType kind, Vec3 place);
  void Shine(const std::vector<FishStampType>& stamps);  // light runs over these, and over what is rare or large
  // How many of the place's fish the handbook has, now that it has this one too.
  void ShowNewSpecies(int known, int all);

  Ref<ClickDad> m_btnSell, m_btnPutInAqua;
  Ref<Label> m_lblUnlock, m_lblMaxGrowth, m_lblFishWeight;
  Ref<Node> m_Gold, m_Barrier, m_BlackCurtain;
  Ref<Node> m_goSellQuestWarn, m_goCultureQuestWarn;  // the main quest asks for it

 private:
  void ShowName(const std::string& fish, int rarity);
  void ShowGrade(int grade, int goldenFrom);
  void ShowReward(const ResFishing& fish);
  std::vector<Ref<EffectFlowTexture>> Lights(const std::vector<FishStampType>& stamps) const;

  Ref<Node> m_goEnter, m_tmMarkParent, m_NewFishAnim;
  Ref<ItemStar> m_stars;
  Ref<Sprite> m_fishTex, spr_FishTip;
  Ref<Picture> m_fishNameBot, m_texGradeS1;
  Ref<Label> m_lblFishName, m_lblFishLength, m_lblOldMax, m_lblSecondNum, m_lblFishIntroduction;
  Ref<Label> m_lblExp, m_lblGold, m_lblGoldChild;
  Ref<Label> m_lblBonus;  // what else there is to say of its worth
  Ref<Slider> m_spFishBookPro;
  Ref<Label> m_lblFishBookProgre;
  std::vector<Ref<Widget>> m_tmListMark;  // the stamps: boss, new, record, rare, big
  std::vector<Ref<Particles>> tx_boom;    // the burst of each
  FIELDS(CatchCard, m_btnSell, m_btnPutInAqua, m_lblUnlock, m_lblMaxGrowth, m_Gold, m_Barrier, m_BlackCurtain,
         m_goSellQuestWarn, m_goCultureQuestWarn, m_goEnter, m_tmMarkParent, m_NewFishAnim, m_stars, m_fishTex,
         spr_FishTip, m_fishNameBot, m_texGradeS1, m_lblFishName, m_lblFishLength, m_lblFishWeight, m_lblOldMax,
         m_lblSecondNum, m_lblFishIntroduction, m_lblExp, m_lblGold, m_lblGoldChild, m_lblBonus, m_spFishBookPro,
         m_lblFishBookProgre, m_tmListMark, tx_boom)
};

}  // namespace game
