// The fish's hit points on the fishing screen, beside the fish, with the damage that has been dealt. Against a boss
// they stand at the top, with the player's own.
#pragma once

#include <string_view>
#include <vector>

#include "core/Singletons.h"
#include "core/fsm/FSMRule.h"

namespace game {

class FlipBook;
class Sub_PosPoin;

ENUM(FISHINFO_STATE, Nil, In, Out, Down)

class SubCtrl_HpSDamage : public Only<SubCtrl_HpSDamage> {
 public:
  void In();
  void Out();
  void SetFishingInfoState(FISHINFO_STATE state);
  void HPValueTo();
  double HPValue() const { return m_hpValue; }
  void HPValue(double value) { m_hpValue = value; }
  void Recore_HpUpdate();
  void HpProgressAnimCtrl();
  void RestoreRateDmgAndTime();
  void ChangeRateDmgAndTime(float rateDmg, float rateDmgTime);
  void PersionHPValueTo();
  float PersionHPValue() const { return m_persionHPValue; }
  void PersionHPValue(float value) { m_persionHPValue = value; }
  void SprhpLigntCtrl(bool isShow);
  void UpdateInfo_Down();
  void JumpAfterCtrl();
  static void Nooperation(std::string_view text);  // makes room for a lesson

  float RateDmg = 0, RateDmgOriginal = 0;
  float m_iRateDmgTime = 0.5F, m_iRateDmgTimeOriginal = 0.5F;  // seconds between two numbers
  Ref<Sprite> m_sprFishState, sprMainPoint;
  Ref<Sub_PosPoin> m_subPosPointer;
  Ref<Node> m_tension, m_lineNum, m_lineMaxNum, m_colliderHint;

 protected:
  void Created() override;
  void OnShown() override;
  void Tick() override;

 private:
  void Init();
  void ShowLesson();
  void UpdateMain();
  void UpdateFishState();
  void UpdateFishPoint_RunAway(float share);  // of the way there
  void UpdateDamage();
  void JudgeDamage();
  void FishStateDirCtrl();
  void MainActHeroCtrl();
  Routine TypeDefeat_Out();
  void Park();

  double m_hpValue = 1;
  float m_persionHPValue = 1;
  FISHINFO_STATE m_eFishInfoState = FISHINFO_STATE::Nil;
  float m_iDamageTime = 0;
  FSMRule _eCurrState = FSMRule::NullRule;  // the cycle that the fish's sign shows
  bool isMoveRight = false;
  RoutineHandle m_leaving;
  Ref<Node> m_lesson;
  Ref<Camera> m_3dCamera;

  // Each bar has three layers: the value, and two that follow it, quickly and slowly.
  std::vector<Ref<Sprite>> m_sprHpHpHp, sprActHeroHP;
  Ref<Node> m_sprhpLignt, goMainHP, goMainState, goActMainHp, fxEffect, tmFishState, m_goLineDefeat, m_shakeTran;
  Ref<Label> lblActHeroHPPercent;
  Ref<Sprite> boat;  // the player's own hit points, against a boss
  Ref<TweenColor> boatBan;
  std::vector<Ref<Sprite>> listBoatHP;
  Ref<ClipPlayer> animFishState;
  Ref<FlipBook> m_sprFishStateAnim, m_sprFishStateAnim_Tension;
  std::vector<Ref<Sprite>> m_arrSprStateChange;

  FIELDS(SubCtrl_HpSDamage, m_sprFishState, sprMainPoint, m_subPosPointer, m_tension, m_lineNum, m_lineMaxNum,
         m_colliderHint, m_sprHpHpHp, sprActHeroHP, m_sprhpLignt, goMainHP, goMainState, goActMainHp, fxEffect,
         tmFishState, m_goLineDefeat, m_shakeTran, lblActHeroHPPercent, boat, boatBan, listBoatHP, animFishState,
         m_sprFishStateAnim, m_sprFishStateAnim_Tension, m_arrSprStateChange)
};

}  // namespace game
