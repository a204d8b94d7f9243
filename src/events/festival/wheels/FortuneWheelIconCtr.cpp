#include "events/festival/wheels/FortuneWheelIconCtr.h"

#include "engine/widgets.h"
#include "events/framework/ActivityDataBaseData.h"
#include "events/framework/Commondata_Act.h"
#include "ui/button/ClickDad.h"

namespace game {

REGISTER(FortuneWheelIconCtr, WelfareRewardIconBase)

void FortuneWheelIconCtr::CreateUI() { UIObj->Call("Show", data->data); }

}  // namespace game
