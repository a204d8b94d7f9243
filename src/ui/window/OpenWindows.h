// Windows by their names, for those who should not know their classes.
#pragma once

#include "core/MessageCenter.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

ENUM(VIEWType, View_MenuMain, View_MenuInGame, View_BarTop, View_BarBottom, View_InGameEquipQuest, View_InGameEquipInfo,
     View_BuyEnergy, View_BuyGold, View_BuyCash, View_BagItemInfo, View_SceneBossInfo, View_SceneBossInfoFail,
     View_SceneBossInfoLock, View_SceneContestInfo, View_AquaIncreaseSize, View_BuyAquarium, View_SaleAquarium,
     UI_MoveToOtherAqua, UI_InAquarium, View_SaleAllFish, View_AquariumTop, View_AquaSwitch, View_FishInfor,
     View_FishProgress, UI_BlackPanel, UI_PopupAch, UI_BuyCharge, UI_BuyGod, UI_BuyJewel, View_Loading, UI_Main,
     UI_WorldMap, UI_InGame, UI_Bag, UI_Aquarium, UI_Achievement, UI_HandBook, UI_Mail, UI_ResDownloading)

struct OpenWindows {
  // Whether it shows.
  static bool IsTreasureChest() { return Shows("ViewTiny_RandomStore"); }
  static bool IsLimitShop() { return Shows("ViewTiny_RandomStore"); }
  static bool IsGoFishing() { return Shows("ViewTiny_NewGoFishing"); }
  static bool IsBook() { return Shows("ViewTiny_FishBook"); }
  static bool IsDecomposition() { return Shows("ViewTiny_DecompositionEquip"); }
  static bool IsActHero() { return Shows("ViewTiny_ActHero"); }
  static bool ISWorldBoss() { return Shows("ViewTiny_WorldBoss"); }
  static bool IsEquipChallenge() { return Shows("ViewTiny_EquipChallenge"); }
  static bool IsListChallenge() { return Shows("ViewTiny_ListChallenge"); }
  static bool IsBagOrStore() { return Shows("ViewTiny_NewBag"); }
  static bool IsAchi() { return Shows("ViewTiny_Accomplishment"); }
  static bool IsDailyQuest() { return Shows("ViewTiny_QuestStatus"); }
  static bool IsLiveness() { return Shows("ViewTiny_Liveness"); }
  static bool IsSeasonTheory() { return Shows("ViewTiny_SeasonTheory"); }
  static bool IsSeasonTheoryBuy() { return Shows("ViewTiny_SeasonTheoryBuy"); }
  static bool IsSeasonTheoryNotice() { return Shows("ViewTiny_SeasonTheoryNotice"); }
  // Whether there is one, hidden or not.
  static bool IsActivityMainUI() { return UI_ViewPool::IsLifeOn("ViewTiny_RewardMainUImanager", false); }
  static bool IsWelfareMainUI() { return UI_ViewPool::IsLifeOn("ViewTiny_WelfareMainUImanager", false); }

  static void Visit(std::string_view name) { Open(UI_ViewPool::GiveTinyUI(name)); }
  // A popup that opens and closes in a way of its own lists that as its operations Show and Exit; Exit takes what
  // follows.
  static void Open(const Ref<IView_Tiny>& popup, const ActionDefault& opened = {});
  static void Close(std::string_view name, const ActionDefault& closed = {});

  // The window whose class is the message's key.
  static void CloseUI(const KeyValuesUpdate& v);

  static Ref<IView_UI> GiveSceneUI(SCENEType type) { return UI_ViewPool::GiveSceneUI(EnumName(type)); }
  static Ref<IView_Tiny> GiveTinyUI(VIEWType type, CustomPrefix folder = CustomPrefix::Nil);

  // Only the template, read in one of the next frames; the pool doesn't know what is made of it.
  static Ptr<LoadOperation> GiveSceneUI_OnceUse(const std::string& name) { return Template("View/VUI/" + name); }
  static Ptr<LoadOperation> GiveTinyUI_OnceUse(const std::string& name) { return Template("View/VTiny/" + name); }
  static Ptr<LoadOperation> GiveInner_OnceUse(const std::string& name) { return Template("View/VInner/" + name); }

 private:
  static bool Shows(const char* name) { return UI_ViewPool::IsLifeOn(name, true); }
  static Ptr<LoadOperation> Template(const std::string& path) { return Resources::LoadLater<engine::Template>(path); }
};

}  // namespace game
