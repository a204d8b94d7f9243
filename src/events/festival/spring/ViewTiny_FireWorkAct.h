// The spring festival's fireworks: how many the player has, what they bring, and where there are more.
#pragma once

#include <array>

#include "ui/window/IView.h"

namespace game {

class ClickDad;

class ViewTiny_FireWorkAct : public IView_Tiny {
 public:
  void In() override;
  void ShowEffects(bool isShown);  // they would shine through what lies above

 protected:
  void OnCreated() override;
  void Tick() override;

 private:
  void Goumai();
  void OpenHistory();
  void LightThem();  // on their page among the events

  Ref<Label> m_lblFirworkCount;
  Ref<ClickDad> m_btnGoumai, m_btnHistory, m_btnLight;
  std::vector<Ref<Node>> effects;
  FIELDS(ViewTiny_FireWorkAct, m_lblFirworkCount, m_btnGoumai, m_btnHistory, m_btnLight, effects)
};

// What fireworks bring, a button each that tells what it is good for.
class FireworkBgDetail : public Component {
 protected:
  void OnCreated() override;  // frames them by their grades

 private:
  void ClickItem(const std::string& id);
};

// Sells one, ten or fifty for money.
class ViewTiny_BuyFireWorkeven : public IView_Tiny {
 public:
  ActionDefault m_ActOut;  // of who has opened it; runs before it closes
  void Out() override;
  void SetFireButton(int count);  // marks the one for so many; 0 is a fault

 protected:
  void OnCreated() override;

 private:
  void Choose(int package);
  void Goumai(int package);

  int i = 1;  // the chosen package
  Ref<ClickDad> m_BuyOne, m_BuyTen, m_BuyFifty, m_Goumai;
  Ref<Sprite> m_SprOne, m_SprTen, m_SprFifty, spr_currency;
  Ref<Node> m_Goliang;  // around the chosen one
  Ref<Label> m_text;    // its price
  FIELDS(ViewTiny_BuyFireWorkeven, m_BuyOne, m_BuyTen, m_BuyFifty, m_Goumai, m_SprOne, m_SprTen, m_SprFifty,
         spr_currency, m_Goliang, m_text)
};

// The festival's history. What it will tell stands in its layout.
class ViewTiny_SpringFestivalAct : public IView_Tiny {
 public:
  ActionDefault m_ActOut;  // of who has opened it; runs after it has closed
  void In() override;
  void Out() override;
  static bool Temps(int a, int b) { return b < a; }

 private:
  Ref<Grid> m_Grid;
  Ref<Node> m_HistoryItem;  // a template
  Ref<Label> m_NoRecord;
  FIELDS(ViewTiny_SpringFestivalAct, m_Grid, m_HistoryItem, m_NoRecord)
};

}  // namespace game
