/*
 * Hands the event's entry to its page by calling `Show` by name, so the page's class needn't be
 * known; a festive tab asks for the festival background first.
 */
#include "events/festival/wheels/FortuneWheelIconCtr.h"

#include "engine/widgets.h"
#include "events/framework/ActivityDataBaseData.h"
#include "events/framework/Commondata_Act.h"
#include "events/framework/EventHub.h"
#include "ui/button/ClickDad.h"

namespace game {

REGISTER(FortuneWheelIconCtr, WelfareRewardIconBase)

void FortuneWheelIconCtr::ShowUI() {
  if (isFestive) Hub()->IsShowZhongQiuActivityBg(true);
  WelfareRewardIconBase::ShowUI();
}

void FortuneWheelIconCtr::CreateUI() { UIObj->Call("Show", data->data); }

}  // namespace game
