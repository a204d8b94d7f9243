#include "fishing/fight/Sub_PosPoin.h"

#include "player/zq_UserInfo.h"
#include "tutorial/Tut_Switch.h"

namespace game {

REGISTER(Sub_PosPoin, Component)

namespace {

constexpr float kNowhere = 1e9F;

struct Margin {
  bool lesson;
  float at;  // the place that is tested
  float right, left;
};

}  // namespace

void Sub_PosPoin::PointerUpdate() {
  const float angle = AngleMax * tmThis->localPosition().x / xMax;
  tmAngleParent->localEuler({0, 0, angle});
  tmInnerContent->localEuler({0, 0, -2 * angle});
  tmPointer->localEuler({0, 0, angle});
  const bool isLesson = Tut_Switch::sm_bTutHP || Tut_Switch::sm_bTutDistance || Tut_Switch::sm_bTutorialAnger ||
                        Tut_Switch::sm_bTutorialDrag || Tut_Switch::sm_bTutCombo;
  if (isLesson && zq_UserInfo::BoolAOrBTeach()) CheckPos();
}

void Sub_PosPoin::CheckPos() {
  if (!tran_TipContent) return;
  const float bar = tmThis->localPosition().x;
  const Margin margins[] = {
      {Tut_Switch::sm_bTutHP, bar, 170, -167},
      {Tut_Switch::sm_bTutDistance, bar, 80, -kNowhere},
      {Tut_Switch::sm_bTutorialDrag || Tut_Switch::sm_bTutCombo, bar, 180, -175},
      {Tut_Switch::sm_bTutorialAnger, tmAngleParent->localPosition().x, 180, -240},
  };
  Vec3 place = tran_TipContent->localPosition();
  for (const Margin& margin : margins) {
    if (!margin.lesson) continue;
    place.x = margin.at >= margin.right ? margin.right - bar : margin.at <= margin.left ? margin.left - bar : 0;
  }
  tran_TipContent->localPosition(place);
}

}  // namespace game
