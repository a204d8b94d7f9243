// The pages of the events that lower prices: what they are about, how long they last, and the way to the store.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class ClickDad;
class DiscountActBase;

class DiscountPage : public Component {
 protected:
  void OnShown() override;
  void Tick() override;
  virtual Ptr<DiscountActBase> Record() const { return nullptr; }
  virtual void InitButton() {}
  virtual void Go() {}

 private:
  void GoToStore();
  Ptr<DiscountActBase> m_event;
  Ref<ClickDad> m_btnGo;
  Ref<Label> m_MapGifttime;
  FIELDS(DiscountPage, m_btnGo, m_MapGifttime)
};

class GaCha : public DiscountPage {
  Ptr<DiscountActBase> Record() const override;
  void InitButton() override;
  void Go() override;
  Ref<Label> m_LblGaCha;  // the best discount
  FIELDS(GaCha, m_LblGaCha)
};

class LimitShop : public DiscountPage {
  Ptr<DiscountActBase> Record() const override;
  void Go() override;
};

}  // namespace game
