// The dotted paths over the globe, from each place to the next. The dots stand before the globe and follow its turning.
#pragma once

#include <vector>

#include "engine/object.h"

namespace game {
using namespace engine;

// A dot and its place on the globe.
class TSPoint : public Component {
 public:
  Ref<Node> m_tmPoint, m_tmSphere;
};

class AmongPlaceSPoints : public Component {
 public:
  static Ref<AmongPlaceSPoints> Instance;
  static constexpr const char *PLACE_OPEN_STR = "dotExWhite", *PLACE_CLOSE_STR = "dotExDark";
  static constexpr int iPlaceNum = 9;

  void Lay(const std::vector<Ref<Node>>& places);  // between these, which lie on the globe
  void SetPointSprName(int iPlace);                // lights a path; 0 leads from the first place to the second
  void PlayPointAnima(bool bIn, float fTime);      // fades all in or out

 protected:
  void OnCreated() override;
  void LateTick() override;

 private:
  std::vector<Ref<Node>> m_arrTmPlaces, m_arrTmFollowPlaces;  // the paths: their dots, and the dots' places
  Ref<Widget> m_widgeAllPoint;
  FIELDS(AmongPlaceSPoints, m_arrTmPlaces, m_arrTmFollowPlaces, m_widgeAllPoint)
};

}  // namespace game
