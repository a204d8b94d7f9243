// The barrage: tips that float over the water, from right to left, while nobody casts.
#pragma once

#include <array>
#include <string>
#include <vector>

#include "engine/object.h"
#include "engine/tween.h"

namespace game {
using namespace engine;

// One of its lines.
class BulletScreenItem : public Component {
 public:
  static constexpr int Rows = 5;
  bool IsBusy() const { return node()->active(); }
  void Init(const std::string& desc, int index);
  void DestroyOwn();

 private:
  Ref<Label> mainLabel;
  Tween twMove;
  FIELDS(BulletScreenItem, mainLabel)
};

class BulletScreen : public Component {
 public:
  static Ref<BulletScreen> Instance;
  bool Hide = false;  // the template may do without it

  void AddTips();       // those for all places, when the texts have come
  void AddSceneTips();  // of the present place's water
  void TimerBulletScreen();
  void CreateBulletScreen();
  void ForceToDestroy();  // takes all lines away

 protected:
  void OnCreated() override;

 private:
  Ref<BulletScreenItem> goLabel_BulletScreen;
  std::vector<Ref<BulletScreenItem>> bulletScreen;
  std::vector<std::string> listStrBulletScreen;
  float original_Timer = 0, Timer = 0;
  FIELDS(BulletScreen, Hide, goLabel_BulletScreen)
};

}  // namespace game
