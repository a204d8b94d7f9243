#include "fishing/fight/NewFishData.h"

#include "data/tables/FishTables.h"
#include "fishing/buffs/NewNatureBuff.h"
#include "fishing/round/TargetFishing.h"

namespace game {

REGISTER(NewFishData, Component)

void NewFishData::Init() {
  newCtrlFishState = NewCtrlFishState::Null;
  const Ptr<zq_FishData> row = TargetFishing::CurFishData();
  const NatureParent& nature = *NewNatureBuff::Instance->natureParent;
#define TAKE(value, column)                         \
  value = row->column;                              \
  NewNatureBuff::AssignNature(value, nature.value); \
  value##_Original = value;
  TAKE(ROfI_Fish, m_fRofi)
  TAKE(Defense_Fish, m_fDefend)
  TAKE(ByCRL_Fish, m_fVSCrl)
  TAKE(ByCRLMultiple_Fish, m_fVSCrlMultiple)
  TAKE(EscapeSpeed_Fish, m_fEscape)
  TAKE(EscapeSpeed_FishRatio, m_fEscapeRatio)
  TAKE(PullTensionSpeed_Fish, m_fVSDragTension)
  TAKE(LoosenTensionSpeed_Fish, m_fVSLoosenTension)
  TAKE(VSAngerSpeed_Fish, m_fVSAngerSpeed)
  TAKE(VSAngerDamage_Fish, m_fVSAngerDamage)
  TAKE(VSAngerPostion_Fish, m_fVSAngerPostion)
#undef TAKE
  VSDragDamage_Fish = VSDragDamage_Fish_Original = row->m_fVSDragDamage;
}

}  // namespace game
