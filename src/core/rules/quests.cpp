#include "core/ZqUtil.h"
#include "engine/log.h"

namespace game {

void ZqUtil::MainQuestCloseCtr() { NOT_BUILT(); }
void ZqUtil::MainQuestCtr() { NOT_BUILT(); }
void ZqUtil::RefreshADMCtrl(const Ptr<ResADMInfo>&, bool) { NOT_BUILT(); }
void ZqUtil::OneKeyUpdateEquipInGame(zq_PropType) { NOT_BUILT(); }

}  // namespace game
