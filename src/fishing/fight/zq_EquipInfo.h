// What the worn set is worth in a fight. Alive for the whole run.
#pragma once

#include <string_view>

#include "core/Callbacks.h"
#include "data/zq_PropType.h"
#include "fishing/fight/zq_EquipAbilityInfo.h"

namespace game {

struct EquipEffectData;
struct EquipSkinData;
struct StoreItem;

struct zq_EquipInfo {
  // Worked out anew when other equipment is worn.
  static const Ptr<zq_EquipAbilityInfo>& GetCurEquip();
  // After a change of what is worn already: a level, a look, a trial that is over.
  static void ResetEquipAttrSet();
  static void ResetEquipAttr_Net(Ptr<zq_EquipAbilityInfo> record);
  static void ReCalcuSelfDamage();
  static void RefreshUserDamage() { ReCalcuSelfDamage(); }  // after a new level
  static Ptr<zq_PropData> GetCurProp(zq_PropType kind);     // the row of the worn one; none when there is none
  // The look that the player has chosen for an item; none when it has none.
  static Ptr<EquipSkinData> GetCurEquipSkin(std::string_view id);
  static Ptr<EquipEffectData> GetCurEquipEffect(std::string_view id);
  static void GetCurEquipSkin(StoreItem& item);  // puts the look on what shows the item
  static void GetCurEquipEffect(StoreItem& item);
  static Map<std::string, std::string> GetCurEquipAttr(zq_PropType kind);
  static Map<std::string, std::string> GetCurEquipSkill(zq_PropType kind);
  static int GetCurEquipUPG(zq_PropType kind);  // of rod or reel, else 0
  static void RegisterRefreshEvt(const ActionDefault& act) { EvtRefreshEquipAttr += act; }
  static void RemoveRefreshEvt(const ActionDefault& act) { EvtRefreshEquipAttr -= act; }

  static inline Ptr<zq_EquipAbilityInfo> m_lastEquipAttrSet = Ptr<zq_EquipAbilityInfo>::New();
  static inline ActionDefault EvtRefreshEquipAttr;
  static inline float CurrSelfDamage = 0;

  // --- The set
  static inline float m_fReelSpeed = 3, m_fCurCastedDist = 10, m_fRodCastDist = 0;
  static inline float m_fPower_Original = 0, m_fPower = 0, m_fPower_Night = 0, m_fPower_NightFall = 0,
                      m_fPower_Light = 0;
  static inline float m_fCrlmultiple = 0, m_fRofi = 0, m_fCrl = 0, m_fCrlMulAdd = 0;
  static inline float m_fReelTakeUpSpeed = 0, m_fTakeUpSpeedRatio = 0, m_fTakeUpspeed = 0, m_fAddTakeUpSpeedRatio = 0;
  static inline float m_fRodDragTensionSpeed = 0, m_fRodPutTensionSpeed = 0, m_fReelDragTensionSpeed = 0,
                      m_fReelPutTensionSpeed = 0, m_fDragTensionSpeed = 0;
  static inline float m_fShouXianArg = 0, m_fTaoPaoArg = 0;  // how fast line is taken up and given out
  static inline float m_fLineTotalLen = 0;
  static inline float m_fAngerSpeed = 0, m_fAngerDamage = 0, m_fAngerDamage_Original = 0, m_fAngerPostion = 0,
                      m_fdragdamage = 0, m_fdragdamage_Original = 0;

  // --- The fight
  static inline bool m_bLoseTens = false;  // the line has gone slack by an answered jerk
  static inline float m_fCurTensCalc = 0, m_fTensCount = 0, m_fCurTensRate = 0;  // tension, its most, and the share
  static inline float m_fOverTensTime = 0;                                       // seconds at the most
  static inline float m_fReelDist = 0, m_fInvReelDist = 0;
};

struct zq_EquipData {
  static constexpr float F1MaxTensConst = 0.19F, F1MinTensConst = 0.01F, fGroggyMaxTensConst = 0.17F,
                         fGroggyMinTensConst = 0.01F;
  static constexpr float fGearRatioMax = 0.005F, fGearRatioMin = 0.001F, fInvGearRatioMax = 3, fInvGearRatioMin = 0.1F;
  static constexpr float fSecPowerMax = 54221, fSecPowerMin = 0.0198F, fTensionConst = 5;
};

// From the worn set to the values above; at the hook, and whenever the set may have changed.
struct EquipUtilInfo {
  static void SetEquipInfo();
};

}  // namespace game
