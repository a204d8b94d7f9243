// All that the fish book tells of one fish.
#pragma once

#include <string>
#include <vector>

#include "ui/window/IView.h"

namespace engine {
class Showcase;
}

namespace game {

class ClickDad;
class ViewTiny_HandBookFish : public IView_Tiny {
 public:
  static Ref<ViewTiny_HandBookFish> Instance();
  void Show(const std::string& fishId);

 private:
  void CameraShootCtrl();

  std::string m_strFishId;
  Ref<Showcase> m_tmFishModParent;
  Ref<Label> m_lblTitle, m_lblFishDesc, m_lblMyGotFishDate, m_lblweight, m_lblCatches, m_lblCameraShootWarn;
  Ref<ClickDad> m_btnCameraShoot;
  Ref<Sprite> m_sprGrade;
  std::vector<Ref<Sprite>> m_StarGrade;
  FIELDS(ViewTiny_HandBookFish, m_tmFishModParent, m_lblTitle, m_lblFishDesc, m_lblMyGotFishDate, m_lblweight,
         m_lblCatches, m_lblCameraShootWarn, m_btnCameraShoot, m_sprGrade, m_StarGrade)
};

}  // namespace game
