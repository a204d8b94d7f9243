/*
 * Fills the player's fight values from the table row for the user's level. As with the fish, each
 * value is read, adjusted for nature and only then copied to its _Original twin, so NewNatureBuff
 * must be ready first.
 */
#include "fishing/fight/NewPersonData.h"

#include "data/tables/WorldTables.h"
#include "data/zq_GameData.h"
#include "fishing/buffs/NewNatureBuff.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"

namespace game {

REGISTER(NewPersonData, Component)

void NewPersonData::Init() {
  const Ptr<zq_NewPersionCSV> row = zq_GameData::GetPersionCSV(zq_UserInfo::UserData()->m_nLevel());
  const NatureParent& nature = *NewNatureBuff::Instance->natureParent;
#define TAKE(value, column)                                           \
  value##_Person = row->column;                                       \
  NewNatureBuff::AssignNature(value##_Person, nature.value##_Person); \
  value##_Person_Original = value##_Person;
  TAKE(ROfI, rofi)
  TAKE(Damage, dmg)
  TAKE(CRL, crl)
  TAKE(CRLMultiple, crlmultiple)
  TAKE(TakeUpSpeed, takeupspeed)
  TAKE(DragTensionSpeed, dragtensionspeed)
  TAKE(AngerSpeed, angerspeed)
  TAKE(AngerDamage, angerdamage)
  TAKE(AngerPostion, angerpostion)
#undef TAKE
  TakeUpSpeed_PersonRatio = row->takeupspeedratio;
  // Written out because TAKE puts _Person at the end of a name, which this one does not have
  // there.
  NewNatureBuff::AssignNature(TakeUpSpeed_PersonRatio, nature.TakeUpSpeed_PersonRatio);
  TakeUpSpeed_PersonRatio_Original = TakeUpSpeed_PersonRatio;
  // Drag damage takes no nature adjustment.
  DragDamage_Person = DragDamage_Person_Original = row->dragdamage;
}

}  // namespace game
