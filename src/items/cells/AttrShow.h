// The tip that tells what an item does, a line for each value, before a background that grows with them.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/object.h"

namespace game {
using namespace engine;

struct Equip;
struct StoreItem;

class AttrShow : public Component {
 public:
  void InitInfo(const Equip& equip, const StoreItem& storeItem);  // with its own options and skills
  void InitInfo(const StoreItem& storeItem);
  void _SetBgHeight(int height);

 private:
  void UpdateAttrInfo(std::string_view id, const StoreItem& item, const std::vector<std::string>& extras);
  Ref<Node> m_objItem;  // a template: one line
  Ref<Grid> mTable;
  Ref<Sprite> mTxBg;
  FIELDS(AttrShow, m_objItem, mTable, mTxBg)
};

// A bonus on the weight of fish.
class AdditionItem : public Component {
 public:
  void Init(float weight);

 private:
  Ref<Label> m_lblEndWeight;
  FIELDS(AdditionItem, m_lblEndWeight)
};

}  // namespace game
