// The red packets of the spring festival: one a day, for knots. Today's comes first, then those to come, those that the
// player has, and those that he has missed.
#pragma once

#include "ui/window/IView.h"

namespace game {

class ClickDad;
struct zq_RedPackData;

class Redpackage_Item : public Component {
 public:
  enum class State { Today, Later, Taken, Missed };
  static State StateOf(const zq_RedPackData& packet);
  void initialization(const Ptr<zq_RedPackData>& packet);

 private:
  Ref<Label> m_lblTime, m_lblComsume;
  Ref<ClickDad> m_btnIcon, m_btnZGJ, m_btnExchange;
  Ref<Sprite> m_RPIcon;
  Ref<Node> m_lblRewarded, m_WillStart, m_De, m_SprActivate;
  FIELDS(Redpackage_Item, m_lblTime, m_lblComsume, m_btnIcon, m_btnZGJ, m_btnExchange, m_RPIcon, m_lblRewarded,
         m_WillStart, m_De, m_SprActivate)
};

class ViewTiny_RedpackAct : public IView_Tiny {
 public:
  void In() override;
  void RefreshKnotCount();  // and what has changed with it

 protected:
  void OnCreated() override;

 private:
  void GetKnots();
  void Renew() { RefreshKnotCount(); }
  Ref<Grid> m_Grid;
  Ref<Redpackage_Item> m_Item;  // a template
  Ref<Label> m_KnotCount;
  Ref<ClickDad> m_btnGetKnot, m_Icon;
  FIELDS(ViewTiny_RedpackAct, m_Grid, m_Item, m_KnotCount, m_btnGetKnot, m_Icon)
  OPERATIONS(ViewTiny_RedpackAct, Renew)
};

// What is in a packet.
class ViewTiny_RedpackDet : public IView_Tiny {
 public:
  void Show(const zq_RedPackData& packet);

 private:
  Ref<Label> m_lblCoinCount, m_lblJewelCount, m_lblFireworkCount, m_lblPackName;
  Ref<Sprite> m_RPIcon;
  FIELDS(ViewTiny_RedpackDet, m_lblCoinCount, m_lblJewelCount, m_lblFireworkCount, m_lblPackName, m_RPIcon)
};

// The same, when the player has got it.
class ViewTiny_RedpackRew : public ViewTiny_RedpackDet {
 public:
  void In() override;
};

}  // namespace game
