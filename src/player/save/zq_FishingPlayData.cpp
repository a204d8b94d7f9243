/*
 * Saves and loads the play counters through two fixed lists of keys, one for today's "t" keys and
 * one for the "m" keys of older saves. The struct's methods only pick the list; SavedForm does the
 * work.
 */
#include "player/save/zq_FishingPlayData.h"

#include "player/save/SavedForm.h"

namespace game {

namespace {

// Built at the first call and kept, since parsing the list and finding the fields need doing only
// once. The keys are part of the file: t7 belongs to m_nAchv9ComboX110 although that is the fifth
// field. Give a new member an unused number and leave the others as they are.
const SavedForm& Form() {
  static const SavedForm form(
      ClassOf<zq_FishingPlayData>(),
      "t1=m_fTotalPlayTime t2=m_nCastingCnt t3=m_nStrengthFailCnt t4=m_nCatchCnt t7=m_nAchv9ComboX110 "
      "t10=m_nAchv15ComboX1k t14=m_nAchvGold100w t15=m_bAchvEquipStar5 t16=m_bAchvEquipStar3 "
      "t17=m_bAchvEquipStar4 t22=m_nAchvStunSkillX1k t27=m_nAchvDragX1k t32=m_nAchvPutAquaX1k "
      "t38=m_nAchvHookFishX1w t44=m_nAchvHookLv4FishX5k t45=m_bPutBoss_YINGGUANG t46=m_bPutBoss_TAIYANG "
      "t47=m_bPutBoss_MANYUE t48=m_bPutBoss_BEIJIAER t49=m_bPutBoss_ANJIALA t50=m_bPutBoss_KUSUGUER "
      "t51=m_bPutBoss_TianYaHaiJiao t52=m_bPutBoss_YaLongWan t53=m_bPutBoss_WuQiZhouDao t54=m_nSkillCnt "
      "t55=m_nBuyGoldCnt t56=m_nBuyAquaCnt t57=m_nRemoveFishCnt t58=m_nSellEquipGetGoldCnt "
      "t59=m_nBreakFishViolentCnt t60=m_nPayMoneySucCnt t61=m_bSecondDayLoginSuc "
      "t62=m_bRotateEarthACirleSuc t63=m_nDamageUpCnt t64=m_nKingBoxTenSuc t65=m_nSliverBoxTenSuc "
      "t66=m_iBuyPower t67=m_iEquipUpgradeSuccess t68=m_iFishingFail t69=m_bIsBossFish1 t70=m_bIsBossFish2 "
      "t71=m_bIsBossFish3 t72=m_bIsBossFish4 t73=m_bIsBossFish5 t74=m_bIsBossFish6 t75=m_bIsBossFish7 "
      "t76=m_bIsBossFish8 t77=m_bIsBossFish9");
  return form;
}

// Ends at m50, so members that came later, such as m_nSkillCnt, keep what they hold.
const SavedForm& OldForm() {
  static const SavedForm form(
      ClassOf<zq_FishingPlayData>(),
      "m1=m_fTotalPlayTime m2=m_nCastingCnt m3=m_nStrengthFailCnt m4=m_nCatchCnt m7=m_nAchv9ComboX110 "
      "m10=m_nAchv15ComboX1k m14=m_nAchvGold100w m15=m_bAchvEquipStar5 m16=m_bAchvEquipStar3 "
      "m17=m_bAchvEquipStar4 m22=m_nAchvStunSkillX1k m27=m_nAchvDragX1k m32=m_nAchvPutAquaX1k "
      "m38=m_nAchvHookFishX1w m44=m_nAchvHookLv4FishX5k m45=m_bPutBoss_YINGGUANG m46=m_bPutBoss_TAIYANG "
      "m47=m_bPutBoss_MANYUE m48=m_bPutBoss_BEIJIAER m49=m_bPutBoss_ANJIALA m50=m_bPutBoss_KUSUGUER");
  return form;
}

}  // namespace

void zq_FishingPlayData::DataToJsonNew(JSONObject json) const { Form().Write(this, json); }
void zq_FishingPlayData::DataSetFromJson(JSONObject json) { Form().Read(this, json); }
// Missing keys read as 0, so calling this after DataSetFromJson on a text without "m" keys would
// wipe the counters just loaded. Choose one of the two by the keys present.
void zq_FishingPlayData::CompatibleHistoryJson(JSONObject json) { OldForm().Read(this, json); }

}  // namespace game
