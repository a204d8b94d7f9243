// The player's values in a fight, with copies from which buffs are taken back.
#pragma once

#include "core/Singletons.h"

namespace game {

// Holds each fight value twice: the plain name is the working value, and the _Original twin is
// what it returns to when a buff ends. Change only the working value during a fight.
class NewPersonData : public Only<NewPersonData> {
 public:
  // Writes both halves of each pair from the row for the user's level. It leaves the multipliers,
  // the combo switch and the try-out values alone.
  void Init();

  float DoubleAngerMultiply = 1.5F, DoubleAngerSpeed = 0.7F, HighBloodMultiply = 1.3F;
  int HighBloodTime = 3;
  // The defaults of these pairs hold only until Init runs.
  float ROfI_Person_Original = 1, ROfI_Person = 1;
  float Damage_Person_Original = 0, Damage_Person = 0;
  float CRL_Person_Original = 0.05F, CRL_Person = 0.05F;
  float CRLMultiple_Person_Original = 2, CRLMultiple_Person = 2;
  float TakeUpSpeed_Person_Original = 1, TakeUpSpeed_Person = 1;
  float TakeUpSpeed_PersonRatio_Original = 1, TakeUpSpeed_PersonRatio = 1;
  float DragTensionSpeed_Person_Original = 1, DragTensionSpeed_Person = 1;
  float AngerSpeed_Person_Original = 1.5F, AngerSpeed_Person = 1.5F;
  float AngerDamage_Person_Original = 150, AngerDamage_Person = 150;
  float DragDamage_Person_Original = 150, DragDamage_Person = 150;
  float AngerPostion_Person_Original = 0.9F, AngerPostion_Person = 0.9F;
  bool isComboOpen = false;

  // --- To try out a set that nobody owns: the scene gives its values, in place of what is worn
  bool OpenEquipUtil = false;
  // These have no _Original twins, apart from m_fPower, and Init does not read them.
  float m_fReelSpeed = 0, m_fPower_Original = 0, m_fPower = 0, m_fPower_Night = 0, m_fPower_NightFall = 0,
        m_fPower_Light = 0;
  float m_fCrlmultiple = 0, m_fRofi = 0, m_fCrl = 0, m_fCrlMulAdd = 0;
  float m_fReelTakeUpSpeed = 0, m_fTakeUpspeed = 0, m_fTakeUpspeedRatio = 0;
  float m_fRodDragTensionSpeed = 0, m_fRodPutTensionSpeed = 0, m_fReelDragTensionSpeed = 0, m_fReelPutTensionSpeed = 0,
        m_fDragTensionSpeed = 0;
  float m_fAngerSpeed = 0, m_fAngerDamage = 0, m_fAngerPostion = 0, m_fdragdamage = 0, m_fLineTotalLen = 0;

 private:
  // The _Person pairs are not listed, because Init supplies them from the table.
  FIELDS(NewPersonData, isComboOpen, DoubleAngerMultiply, DoubleAngerSpeed, HighBloodMultiply, HighBloodTime,
         OpenEquipUtil, m_fReelSpeed, m_fPower_Original, m_fPower, m_fPower_Night, m_fPower_NightFall, m_fPower_Light,
         m_fCrlmultiple, m_fRofi, m_fCrl, m_fCrlMulAdd, m_fReelTakeUpSpeed, m_fTakeUpspeed, m_fTakeUpspeedRatio,
         m_fRodDragTensionSpeed, m_fRodPutTensionSpeed, m_fReelDragTensionSpeed, m_fReelPutTensionSpeed,
         m_fDragTensionSpeed, m_fAngerSpeed, m_fAngerDamage, m_fAngerPostion, m_fdragdamage, m_fLineTotalLen)
};

}  // namespace game
