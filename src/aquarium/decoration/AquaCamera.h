// The eye of a tank in the background, whose fish swim behind the windows.
#pragma once

#include "aquarium/decoration/SmallTank.h"

namespace game {

class AquaCamera : public SmallTank {
 public:
  ActionDefault m_delLoadAchieve;
  void InitNew(const std::vector<std::string>& ListLoadString);
  void StartLoadFish();
  void _SetBgTex(int idx);  // of a place, 0 to 9

 protected:
  void Tick() override;

 private:
  Ref<Renderer> bk;
  Ref<Node> m_objLight;  // out while a popup is open
  FIELDS(AquaCamera, bk)
};

struct CreateAqua {
  static void Show(const std::vector<std::string>& ListLoadString);
  static void Hide();

 private:
  static inline Ref<Node> m_objAquaPrefab;
};

}  // namespace game
