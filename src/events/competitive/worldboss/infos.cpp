/*
 * Writes the rules of the world boss into their popup once it is created, from the string table or
 * else from a built-in text. The popup for the box is only registered.
 */
#include "events/competitive/worldboss/infos.h"

#include "core/ToolTime.h"
#include "engine/widgets.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/labels.h"

namespace game {

REGISTER(ViewTiny_WorldBossExplain, IView_Tiny)
REGISTER(ViewTiny_BoxKun, IView_Tiny)

namespace {

// Where the string table has no such text.
constexpr const char* mlableText =
    "　　每天[F1A91CFF]12:00[-]和[F1A91CFF]20:00[-]，巨鲲会出现在海面上，最多停留一个小时。\n"
    "　　每次挑战大约一分半钟，之后巨鲲会掀翻你的船。\n"
    "　　两次挑战之间需要等待60秒，可以用钻石立即出发。\n"
    "　　击退巨鲲后按伤害排名发放奖励：第1至10名有丰厚奖励，其余的人有参与奖。\n"
    "　　奖励通过邮件发放，[F1A91CFF]可能会有延迟[-]。\n"
    "　　[E85F03FF]如果大家在一小时内击退巨鲲，排名奖励翻倍。[-]";

}  // namespace

void ViewTiny_WorldBossExplain::OnCreated() {
  IView_Tiny::OnCreated();
  constexpr const char* key = "WorldBossExplainText";
  // The hours count from midnight of the server's date. For a device two hours behind, 20 becomes
  // 18:00.
  const auto clock = [today = ToolTime::SerTimeNewest.date()](int hour) {  // the player's
    return ToolTime::DoTime2LocalZone(today.AddHours(hour)).Text("HH:mm");
  };
  const std::string rules = LocalizationFishS::Get(key, {clock(12), clock(20)});
  // Get hands back the key where it has no text; the built-in rules then name fixed hours.
  Mlabel->text(rules == key ? mlableText : rules);
}

}  // namespace game
