// A place in the catalogue of the fish book.
#pragma once

#include <vector>

#include "ui/window/IView.h"

namespace game {

class ClickDad;
struct zq_HandBookMainData;

class ViewItem_BookMain : public IViewItem {
 public:
  Ref<ClickDad> m_btnEnter;
  void Init(int index, const zq_HandBookMainData& data, bool isOpen);
  void SetNewActive(bool isNew);  // something waits on its page

 private:
  void SetProgressText(int done, int all);
  void SetGrade(int stars);

  Ref<Sprite> m_sprIcon, m_sprGrade, m_sprNew;
  Ref<Slider> m_spSilderAmount;
  Ref<Label> m_lblName, m_lblPerCent;
  Ref<Widget> mainBG;
  Ref<Node> wanChengDu, m_lock;
  std::vector<Ref<Sprite>> m_stars;
  FIELDS(ViewItem_BookMain, m_btnEnter, m_sprIcon, m_sprGrade, m_sprNew, m_spSilderAmount, m_lblName, m_lblPerCent,
         mainBG, wanChengDu, m_lock, m_stars)
};

}  // namespace game
