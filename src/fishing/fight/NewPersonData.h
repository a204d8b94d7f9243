// The player's values in a fight, with copies from which buffs are taken back.
#pragma once

#include "core/Singletons.h"

namespace game {

class NewPersonData : public Only<NewPersonData> {
 public:
  void Init();

  float DoubleAngerMultiply = 1.5F, DoubleAngerSpeed = 0.7F, HighBloodMultiply = 1.3F;
  int HighBloodTime = 3;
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
};

}  // namespace game
