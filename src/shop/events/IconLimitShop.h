// The way from the house to the store. It tells when there are new hot products since the last visit.
#pragma once

#include "engine/object.h"
#include "engine/values.h"

namespace game {
using namespace engine;

class ClickDad;

class IconLimitShop : public Component {
 public:
  // The hot products change at 1 and 13 o'clock.
  static bool HasNews(DateTime lastVisit, DateTime now);

 protected:
  void OnCreated() override;
  void Tick() override;

 private:
  void RefreshTime();
  Ref<Node> m_TipObj;
  Ref<ClickDad> m_btn;
  FIELDS(IconLimitShop, m_TipObj, m_btn)
};

}  // namespace game
