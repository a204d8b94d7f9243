// The fish's values in a fight, with copies from which buffs are taken back.
#pragma once

#include "core/Singletons.h"

namespace game {

ENUM(NewCtrlFishState, Null, Green, Yellow, Red)

class NewFishData : public Only<NewFishData> {
 public:
  void Init();

  float ROfI_Fish_Original = 0, ROfI_Fish = 0;
  float Defense_Fish_Original = 0, Defense_Fish = 0;
  float ByCRL_Fish_Original = 0.03F, ByCRL_Fish = 0.03F;
  float ByCRLMultiple_Fish_Original = 0, ByCRLMultiple_Fish = 0;
  float EscapeSpeed_Fish_Original = 1, EscapeSpeed_Fish = 1;
  float EscapeSpeed_FishRatio_Original = 1, EscapeSpeed_FishRatio = 1;
  float LoosenTensionSpeed_Fish_Original = 0, LoosenTensionSpeed_Fish = 0;
  float PullTensionSpeed_Fish_Original = 0, PullTensionSpeed_Fish = 0;
  float VSAngerSpeed_Fish_Original = 0, VSAngerSpeed_Fish = 0;
  float VSAngerDamage_Fish_Original = 0, VSAngerDamage_Fish = 0;
  float VSAngerPostion_Fish_Original = 0, VSAngerPostion_Fish = 0;
  float VSDragDamage_Fish_Original = 0, VSDragDamage_Fish = 0;
  NewCtrlFishState newCtrlFishState = NewCtrlFishState::Null;  // the cycle that a lesson asks for

  // --- To try out a fish that is in no table: the scene gives its values, and they go into the row of each that bites
  bool OpenFishTest = false;
  float m_fFishHP = 0, m_fMinJumpTime = 0, m_fMaxJumpTime = 0, m_fJumpPercent = 0;
  int m_fStamina = 0, m_iZoomInJumpChance = 0, m_iZoomInJumpChanceUp = 0, m_iFightingPattern1 = 0,
      m_iFightingPattern2 = 0;
  float m_fCenterOffsetMin = 0, m_fCenterOffsetMax = 0, m_fCenterSpeedMin = 0, m_fCenterSpeedMax = 0;
  float m_fMoveOffsetMin = 0, m_fMoveOffsetMax = 0, m_fMoveSpeedMin = 0, m_fMoveSpeedMax = 0, m_fMoveStayTimeMin = 0,
        m_fMoveStayTimeMax = 0;
  float m_fVSAngerSpeed = 0, m_fDefend = 0, m_fRofi = 0, m_fVSCrl = 0, m_fVSCrlMultiple = 0, m_fEscape = 0,
        m_fEscapeRatio = 0, m_fVSLoosenTension = 0, m_fVSDragTension = 0, m_fVSAngerDamage = 0, m_fVSAngerPostion = 0,
        m_fVSDragDamage = 0;

 private:
  FIELDS(NewFishData, OpenFishTest, m_fFishHP, m_fMinJumpTime, m_fMaxJumpTime, m_fJumpPercent, m_fStamina,
         m_iZoomInJumpChance, m_iZoomInJumpChanceUp, m_iFightingPattern1, m_iFightingPattern2, m_fCenterOffsetMin,
         m_fCenterOffsetMax, m_fCenterSpeedMin, m_fCenterSpeedMax, m_fMoveOffsetMin, m_fMoveOffsetMax, m_fMoveSpeedMin,
         m_fMoveSpeedMax, m_fMoveStayTimeMin, m_fMoveStayTimeMax, m_fVSAngerSpeed, m_fDefend, m_fRofi, m_fVSCrl,
         m_fVSCrlMultiple, m_fEscape, m_fEscapeRatio, m_fVSLoosenTension, m_fVSDragTension, m_fVSAngerDamage,
         m_fVSAngerPostion, m_fVSDragDamage)
};

}  // namespace game
