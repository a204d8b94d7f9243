// Counters and flags of play over the player's whole life.
#pragma once

#include "core/JSONObject.h"
#include "engine/fields.h"

namespace game {
using namespace engine;

// Starts with zeros and false, which is also what a missing key gives on loading. A new counter
// needs three entries: the member, its name in FIELDS and a key in Form() of the .cpp; without the
// key it is lost at the next start.
struct zq_FishingPlayData {
  // A float holds whole numbers exactly up to 16,777,216; beyond that, adding 1 may change
  // nothing.
  float m_fTotalPlayTime = 0;
  // Nothing here caps a counter at the number in its name.
  int m_nCastingCnt = 0, m_nStrengthFailCnt = 0, m_nCatchCnt = 0, m_nAchv9ComboX110 = 0, m_nAchv15ComboX1k = 0,
      m_nAchvGold100w = 0, m_nAchvStunSkillX1k = 0, m_nAchvDragX1k = 0, m_nAchvPutAquaX1k = 0, m_nAchvHookFishX1w = 0,
      m_nAchvHookLv4FishX5k = 0, m_nSkillCnt = 0, m_nBuyGoldCnt = 0, m_nBuyAquaCnt = 0, m_nRemoveFishCnt = 0,
      m_nSellEquipGetGoldCnt = 0, m_nBreakFishViolentCnt = 0, m_nPayMoneySucCnt = 0, m_nDamageUpCnt = 0,
      m_nKingBoxTenSuc = 0, m_nSliverBoxTenSuc = 0, m_iBuyPower = 0, m_iEquipUpgradeSuccess = 0, m_iFishingFail = 0;
  // Saved as JSON booleans, not as 0 and 1.
  bool m_bAchvEquipStar5 = false, m_bAchvEquipStar3 = false, m_bAchvEquipStar4 = false, m_bPutBoss_YINGGUANG = false,
       m_bPutBoss_TAIYANG = false, m_bPutBoss_MANYUE = false, m_bPutBoss_BEIJIAER = false, m_bPutBoss_ANJIALA = false,
       m_bPutBoss_KUSUGUER = false, m_bPutBoss_TianYaHaiJiao = false, m_bPutBoss_YaLongWan = false,
       m_bPutBoss_WuQiZhouDao = false, m_bSecondDayLoginSuc = false, m_bRotateEarthACirleSuc = false,
       m_bIsBossFish1 = false, m_bIsBossFish2 = false, m_bIsBossFish3 = false, m_bIsBossFish4 = false,
       m_bIsBossFish5 = false, m_bIsBossFish6 = false, m_bIsBossFish7 = false, m_bIsBossFish8 = false,
       m_bIsBossFish9 = false;

  // Fills the object it is given, which works because a copied JSONObject still refers to the same
  // content.
  void DataToJsonNew(JSONObject json) const;
  // Overwrites each member that has a "t" key, so call it before counting begins, or new counts
  // are lost.
  void DataSetFromJson(JSONObject json);
  // Keys of older versions.
  void CompatibleHistoryJson(JSONObject json);

  // Every name in the key lists must stand here, or building the form throws at the first save or
  // load. The order is free, as the keys are written out there.
  FIELDS(zq_FishingPlayData, m_fTotalPlayTime, m_nCastingCnt, m_nStrengthFailCnt, m_nCatchCnt, m_nAchv9ComboX110,
         m_nAchv15ComboX1k, m_nAchvGold100w, m_bAchvEquipStar5, m_bAchvEquipStar3, m_bAchvEquipStar4,
         m_nAchvStunSkillX1k, m_nAchvDragX1k, m_nAchvPutAquaX1k, m_nAchvHookFishX1w, m_nAchvHookLv4FishX5k,
         m_bPutBoss_YINGGUANG, m_bPutBoss_TAIYANG, m_bPutBoss_MANYUE, m_bPutBoss_BEIJIAER, m_bPutBoss_ANJIALA,
         m_bPutBoss_KUSUGUER, m_bPutBoss_TianYaHaiJiao, m_bPutBoss_YaLongWan, m_bPutBoss_WuQiZhouDao, m_nSkillCnt,
         m_nBuyGoldCnt, m_nBuyAquaCnt, m_nRemoveFishCnt, m_nSellEquipGetGoldCnt, m_nBreakFishViolentCnt,
         m_nPayMoneySucCnt, m_bSecondDayLoginSuc, m_bRotateEarthACirleSuc, m_nDamageUpCnt, m_nKingBoxTenSuc,
         m_nSliverBoxTenSuc, m_iBuyPower, m_iEquipUpgradeSuccess, m_iFishingFail, m_bIsBossFish1, m_bIsBossFish2,
         m_bIsBossFish3, m_bIsBossFish4, m_bIsBossFish5, m_bIsBossFish6, m_bIsBossFish7, m_bIsBossFish8, m_bIsBossFish9)
};

}  // namespace game
