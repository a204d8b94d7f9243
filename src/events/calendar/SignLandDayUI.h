// The days of a calendar as cells, and the pages that show them.
#pragma once

#include <vector>

#include "core/Callbacks.h"
#include "engine/resources.h"

namespace game {
using namespace engine;

class ClickDad;
class IconItem;
class SignLandDays;

class SignLandDayUI : public Component {
 public:
  void Init(const Ptr<SignLandDays>& SignDay, const ActionGeneric<const SignLandDays&>& isSigned);
  void SetSignState(const SignLandDays& SignDay);

 private:
  Ref<Sprite> m_sprBgNormal, m_sprBgChoose, m_Icon2Bg;
  Ref<IconItem> m_ItemIcon2;
  Ref<Label> m_lblDay, m_lblItemNum;
  Ref<Node> m_LeadObj, m_SupplementObj, m_EffectObj;  // signed, can be made up, can be signed now
  Ref<ClickDad> m_BtnSign;
  FIELDS(SignLandDayUI, m_sprBgNormal, m_sprBgChoose, m_Icon2Bg, m_ItemIcon2, m_lblDay, m_lblItemNum, m_LeadObj,
         m_SupplementObj, m_EffectObj, m_BtnSign)
};

// In the sign-in popup; another day shows at once.
class ThrityDaySignUI : public Component {
 public:
  void Show(int Id);

 protected:
  virtual void OnSigned(const SignLandDays&) {}

 private:
  void Fill();
  int m_id = 0;
  std::vector<Ref<SignLandDayUI>> m_cells;
  Ref<Grid> m_Grid;
  Ptr<Template> m_ThrityDayObj;  // of a cell
  FIELDS(ThrityDaySignUI, m_Grid, m_ThrityDayObj)
};

// In the hub of gifts.
class NewPlayerSign : public ThrityDaySignUI {
 protected:
  void OnCreated() override;

 private:
  void OnSigned(const SignLandDays& day) override;
  void GoMonthCard();
  Ref<Label> m_lblActTime, m_lblActCon, m_lblActState;
  FIELDS(NewPlayerSign, m_lblActTime, m_lblActCon, m_lblActState)
};

}  // namespace game
