/*
 * Answers lookups for analytics: the app key of a build, the number of a channel, and the event
 * names for aquariums and equipment. Empty text means that there is no key or event. Only the app
 * key depends on the component's own data; the other answers come from fixed tables.
 */
#include "web/UmenSDK.h"

#include <algorithm>

#include "core/DebugSwitches.h"
#include "core/Debugger.h"
#include "engine/text.h"

namespace game {

Ref<UmenSDK> UmenSDK::Instance;
REGISTER(UmenSDK, Component)
REGISTER(FireBase, Component)

std::string UmenSDK::GetUmengAppId(int tp) const {
  constexpr int builds = 4;
  const std::vector<std::string> keys = Text::Split(AppKeys, ";");
  // A build outside 0 to 3 takes the first key, so 7 reads entry 0. A valid build with no entry
  // gives empty text: 3 does so when AppKeys holds two keys.
  const auto index = static_cast<std::size_t>(tp < 0 || tp >= builds ? 0 : tp);
  return index < keys.size() ? keys[index] : "";
}

int UmenSDK::GetUmengChnnelId(int channelId) {
  static const Map<int, int> special{{20000, 27}, {20001, 30}, {20002, 55}, {20003, 57}, {30000, 96}, {30001, 97}};
  // Listed channels win over the formula. Any other uses its last four digits plus 21: 20004 gives
  // 4 + 21 = 25.
  return special.value(channelId, channelId % 10000 + 21);
}

std::string UmenSDK::JudgeAquaMap(std::string_view mapname) {
  constexpr std::string_view names[] = {"水草林", "珊瑚海", "迷仙境", "黑色沉船", "钻石林", "光照谷"};
  return std::string(std::ranges::count(names, mapname) > 0 ? mapname : "");
}

std::string UmenSDK::JudgeEquipment(std::string_view id, EquipOpraType ey, bool isgold) {
  struct Ending {
    EquipOpraType operation;
    const char *gold, *jewel;
  };
  constexpr Ending endings[] = {{EquipOpraType::sell, "_sell", ""},
                                {EquipOpraType::intensify, "_iy_gold", "_iy_jewel"},
                                {EquipOpraType::repair, "_service", ""},
                                {EquipOpraType::buy, "_buy_gold", "_buy_jewel"}};
  const auto found = std::ranges::find(endings, ey, &Ending::operation);
  // Sale and repair have no jewel ending, so with isgold false they give no event. Id "12"
  // intensified with gold gives "12_iy_gold".
  const std::string ending = found == std::end(endings) ? "" : isgold ? found->gold : found->jewel;
  if (ending.empty()) return "";
  const std::string event = std::string(id) + ending;
  if (zq_DebugSwitch::PayLog && ey == EquipOpraType::sell) Debugger::LogError(event);
  return event;
}

}  // namespace game
