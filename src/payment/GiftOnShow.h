// What is in a pack, as its window shows it: rod, reel and lure as models, the line as a picture, and below them a cell
// for each item.
//
//   <copy of="View/Collaborative/GiftOnShow" id="gift" at="0 60"/>
//
//   gift->Show(row->m_arrItem);
//
// Parts of a rod or reel show the whole. Of two items of a kind the later one stands there.
#pragma once

#include <string>
#include <vector>

#include "engine/showcase.h"

namespace game {
using namespace engine;

class IconItem;
struct zq_GiftData1;
struct zq_QuestItem;

class GiftOnShow : public Component {
 public:
  void Show(const std::vector<zq_QuestItem>& items);
  void Show(const zq_GiftData1& pack);
  void ShowCells(const std::vector<zq_QuestItem>& items);
  void ShowModels(const std::vector<zq_QuestItem>& items);

 private:
  void ShowModel(const std::string& id);

  Ref<Showcase> rod, reel, lure;
  Ref<IconItem> line, onlyLure;
  Ref<Grid> m_gridItem;
  bool hasRoomBelow = false;  // for long names
  FIELDS(GiftOnShow, rod, reel, lure, line, onlyLure, m_gridItem, hasRoomBelow)
};

}  // namespace game
