/*
 * Sorts players into level bands, picks an id by build number and forwards named events to the
 * component if there is one.
 */
#include "web/DataESDK.h"

#include "engine/text.h"
#include "player/zq_UserInfo.h"

namespace game {

Ref<DataESDK> DataESDK::Instance;
REGISTER(DataESDK, Component)

int DataESDK::JudgeLevel() const {
  const Ptr<SaveData_User>& player = zq_UserInfo::UserData();
  const int level = player ? player->m_nLevel() : 0;
  return level < 16 ? 1 : level <= 31 ? 2 : 3;
}

// Numbers outside 0 to 7 use entry 5, so -1 and 8 give the same id. A list too short for the index
// gives an empty string.
std::string DataESDK::GetDataeyeAppIdNew(int de) const {
  constexpr int builds = 8, otherwise = 5;
  const std::vector<std::string> ids = Text::Split(AppIds, ";");
  const auto index = static_cast<std::size_t>(de < 0 || de >= builds ? otherwise : de);
  return index < ids.size() ? ids[index] : "";
}

void zq_DD::L(std::string_view evt, std::string_view evtDesc) {
  if (!DataESDK::Instance) return;
  evtDesc.empty() ? DataESDK::Instance->OnEvent(evt, DataESDK::Texts()) : DataESDK::Instance->OnEvent(evt, evtDesc);
}

}  // namespace game
