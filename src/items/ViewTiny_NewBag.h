// The bag: all rods, reels, lines and lures that there are, in blocks by kind and water, and above them what the player
// wears. Touching a cell opens the item's page. Over a fishing place it covers the round.
#pragma once

#include <array>
#include <string>
#include <string_view>
#include <vector>

#include "engine/resources.h"
#include "items/BagDataTool.h"
#include "items/StoreItem.h"
#include "ui/window/IView.h"

namespace game {

class BagEquipItem;
struct KeyValuesUpdate;

ENUM(BagEquipGroup, Null = -1, OceanEquip, LakeEquip, RiverEquip)

class ViewTiny_NewBag : public IView_Tiny {
 public:
  // The blocks: rods and reels by water, lines, lures.
  static constexpr std::array<const char*, 8> gridName{"RodOcean", "RodLake",   "RodRiver", "ReelOcean",
                                                       "ReelLake", "ReelRiver", "Line",     "Lure"};

  static Ref<ViewTiny_NewBag> Instance();
  BagEquipGroup m_EquipGroup = BagEquipGroup::Null;  // whose water the next item is put on for
  ActionDefault ActOut;                              // when it goes, set by whoever opened it

  void Open(ActionDefault act, BagViewItemType itemType);
  void Close(ActionDefault act);
  void ForgetReturn() { ActOut1 = {}; }  // the player goes elsewhere than where he came from
  void In() override;
  void Out() override;

  void RefreshEquipOn();                                       // the bar of what is worn
  void RefreshItem(int indexTab = 0);                          // the counts and all cells
  Ref<Node> FindTargetBagBaseItem(std::string_view ID) const;  // its cell

  // Brings a kind to the top, of rods and reels those of the chosen water.
  void ChangGridPos(BagViewItemType itemType, bool showTut);
  void JumpGivenType(std::string_view water, BagViewItemType type);

  // --- The lesson on gear for other waters
  void ChangeWaterGuide(int type = 0);
  void ShowGivenEffect(std::string_view waterType, BagViewItemType itemType);
  void EndTheWaterGuide();

 protected:
  void OnCreated() override;
  void OnDestroyed() override;

 private:
  void Show() { Open({}, BagViewItemType::Rod); }  // for those who know only its name
  void Exit(ActionDefault act) { Close(std::move(act)); }
  void HandleMessage(KeyValuesUpdate v);
  void Renew();
  static void GoOnWithLessons();
  static void EndLessons();

  void CreateEquipItem(const Ref<BagEquipItem>& cell, const Ptr<StoreItem>& item);
  void InitaliBagItem(const std::array<BagDataTool::List, 8>& lists, const std::vector<Ref<Grid>>& grids);
  void Fill(const BagDataTool::List& items, const Ref<Grid>& grid);

  // --- The blocks below one another (bag/blocks.cpp)
  Routine ReposTable(bool isbo);
  void SetEveryNum();
  void ChangTypePos(std::string_view typeKey1);
  void ChangGroupPos(Map<std::string, int>& m_index, const std::string& typeKey2);
  Map<std::string, Ref<Node>> m_grid;             // the blocks
  Map<std::string, float> m_gridVet3Y;            // their heights
  Map<std::string, float> m_gridPaVet3Y;          // of all blocks of a kind
  Map<std::string, int> m_TypeIndex;              // the place of a kind, 1 at the top
  Map<std::string, int> m_RodIndex, m_ReelIndex;  // of a block among its kind's
  float m_TableDistance = 150;                    // from one row of cells to the next

  BagViewItemType currItemType = BagViewItemType::Rod;  // the kind at the top
  std::string m_EquipTypeGroup = "Ocean";               // and the water
  std::vector<Ref<BagEquipItem>> m_listEquipItem;       // rod, reel, line, lure
  ActionDefault ActOut1;

  Ref<ScrollView> m_scrollViewByBagItem;
  std::vector<Ref<Node>> m_TableGo;
  std::vector<Ref<Grid>> m_gridByBagItem;
  Ref<Grid> m_gridBagEquipItem;
  Ptr<Template> m_Bagitem, m_BagEquipItem, m_NoneItem;  // of the cells
  Ref<Panel> btnPanel;
  std::vector<Ref<Label>> oceanMat, lakeMat, riverMat;
  Ref<Node> go_Effect, m_obj;
  FIELDS(ViewTiny_NewBag, m_TableDistance, m_scrollViewByBagItem, m_TableGo, m_gridByBagItem, m_gridBagEquipItem,
         m_Bagitem, m_BagEquipItem, m_NoneItem, btnPanel, oceanMat, lakeMat, riverMat, go_Effect, m_obj)
  OPERATIONS(ViewTiny_NewBag, Show, Exit, Renew)
};

}  // namespace game
