// Where the parts of a rod or reel come from: the places where fish bring them, and the chest.
#pragma once

#include <vector>

#include "ui/window/IView.h"

namespace game {

class IconItem;
class ViewItem_Path;
struct StoreItem;
struct zq_DebrisData;

class ViewTiny_DebrisGetChannel : public IView_Tiny {
 public:
  void Show(const StoreItem& data);  // of the parts
  // How another rod or reel compares, in tenths as damage is shown.
  void SetDamageAdd(int add1, int add2);

 protected:
  void OnCreated() override;

 private:
  void SetItemInfo(const StoreItem& data, const zq_DebrisData& debris);
  void SetGetPath(const zq_DebrisData& debris);
  void SetBGSize(std::size_t num);
  Ref<ViewItem_Path> ClonePrefab();

  std::vector<Ref<ViewItem_Path>> m_ViewItemPath;
  Ref<Label> m_ItemName, m_ItemUserLv, m_ItemDamage, m_AddDamage;
  Ref<IconItem> m_ItemIcon;
  Ref<Sprite> m_StarBg, m_DebrisBg, m_AddSpr, m_CenterBG;
  Ref<Grid> m_GridInfo;
  Ref<ViewItem_Path> m_PrefabInfo;  // a template
  FIELDS(ViewTiny_DebrisGetChannel, m_ItemName, m_ItemUserLv, m_ItemDamage, m_AddDamage, m_ItemIcon, m_StarBg,
         m_DebrisBg, m_AddSpr, m_CenterBG, m_GridInfo, m_PrefabInfo)
};

}  // namespace game
