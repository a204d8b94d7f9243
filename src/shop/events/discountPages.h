// The pages of the events that lower prices: what they are about, how long they last, and the way to the store.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class ClickDad;
struct DiscountActBase;

class DiscountPage : public Component {
 public:
  virtual void Show(const Ptr<DiscountActBase>& event);

 protected:
  void Tick() override;
  virtual void Go() = 0;

 private:
  void GoToStore();
  Ptr<DiscountActBase> m_event;
  Ref<ClickDad> m_btnGo;
  Ref<Label> m_MapGifttime;
  FIELDS(DiscountPage, m_btnGo, m_MapGifttime)
};

class GaCha : public DiscountPage {
 public:
  void Show(const Ptr<DiscountActBase>& event) override;

 private:
  void Go() override;
  Ref<Label> m_LblGaCha;  // the best discount
  FIELDS(GaCha, m_LblGaCha)
};

class LimitShop : public DiscountPage {
  void Go() override;
};

}  // namespace game
