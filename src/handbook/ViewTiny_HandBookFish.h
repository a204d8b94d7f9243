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
struct FishRkInfo;

class ViewTiny_HandBookFish : public IView_Tiny {
 public:
  static Ref<ViewTiny_HandBookFish> Instance();
  // Can be called again for another fish, as it sets the widgets from the new id.
  void Show(const std::string& fishId);

 private:
  void CameraShootCtrl();
  void GetFishRank();
  void ShowFishRank(const Ptr<FishRkInfo>& ranks);
  void _GetFishRankClick();

  // Written by Show, then read by later taps on the rank and photo buttons.
  std::string m_strFishId;
  // Set by ShowFishRank just before it may enable the rank button, so the click handler finds the
  // lists here.
  Ptr<FishRkInfo> currFishRankInfo;
  Ref<Showcase> m_tmFishModParent;
  Ref<Label> m_lblTitle, m_lblFishDesc, m_lblMyGotFishDate, m_lblweight, m_lblCatches, m_lblCameraShootWarn,
      m_lblGlobalRank;
  Ref<ClickDad> m_btnCameraShoot, m_btnFishRank;
  Ref<Sprite> m_sprGrade;
  // Lit from the first on, one more than the grade.
  std::vector<Ref<Sprite>> m_StarGrade;
  FIELDS(ViewTiny_HandBookFish, m_tmFishModParent, m_lblTitle, m_lblFishDesc, m_lblMyGotFishDate, m_lblweight,
         m_lblCatches, m_lblCameraShootWarn, m_lblGlobalRank, m_btnCameraShoot, m_btnFishRank, m_sprGrade, m_StarGrade)
};

}  // namespace game
