/*
 * Writes by how many places the player rose or fell, then moves the tip up, waits, and fades it
 * out on its way further; the last step destroys the node, so one tip serves one change.
 */
#include "events/competitive/RankChangeTip.h"

#include <algorithm>
#include <cstdlib>

#include "engine/tween.h"
#include "engine/widgets.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

REGISTER(RankChangeTip, Component)

void RankChangeTip::Init(int oldRank, int newRank) {
  // From 5 to 2 is a gain of 3, since the smaller number is the better place.
  const int gain = oldRank - newRank;
  const std::string way = LocalizationFishS::Get(gain < 0 ? "_Decline" : "_Rise");
  const char* const color = gain < 0 ? "[F70204FF]" : "[39E952FF]";
  lblRankTip->text(LocalizationFishS::Get("_RankStanding", {color, way, std::abs(gain), newRank}));
  constexpr float end = 400, seconds = 0.5F, stay = 1.5F;
  // A height of 800 gives 170, and from 1060 on it is 300.
  const float rise = std::min(300.0F, Screen::height() / 2 - 230);  // below the score
  const Ref<Node> tip = node();
  _widget->alpha(0);
  Tween::Alpha(_widget, 1, seconds);
  Sequence()
      .Append(Tween::MoveY(tip, tip->localPosition().y + rise, seconds))
      .Wait(stay)
      .Append(Tween::MoveY(tip, end, seconds))
      .Join(Tween::Alpha(_widget, 0, seconds))
      .Call([tip] { Destroy(tip); });
}

}  // namespace game
