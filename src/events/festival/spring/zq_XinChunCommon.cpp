/*
 * Sends its requests through one helper, Ask, whose reply replaces the player's festival state
 * before anything else reads it. Whether a task or packet has been taken is read from that state
 * and not from notes kept here. GiveTask and GiveRedPack look at it before asking and again after
 * the reply, so they celebrate and report just when the thing has newly become taken.
 */
#include "events/festival/spring/zq_XinChunCommon.h"

#include <algorithm>
#include <utility>

#include "data/Equip.h"
#include "data/constants/zq_CommonValue.h"
#include "data/tables/EventTables.h"
#include "data/zq_GameData.h"
#include "data/zq_PropCommon.h"
#include "events/EventSave.h"
#include "events/festival/spring/ViewTiny_ChineseKnotAct.h"
#include "events/festival/spring/ViewTiny_RedpackAct.h"
#include "net/session/AskSurely.h"
#include "player/zq_UserInfo.h"
#include "ui/window/UI_ViewPool.h"
#include "web/GoUtilS.h"

namespace game {

namespace {

// Goes in the request's first place, where a task has its index.
constexpr int kRedPacket = 99;

// Copies the firework count out of the new state into the event's coins, so that Fireworks()
// agrees with the state after each reply.
void Take(const Ptr<SpecialEventData>& state) {
  zq_UserInfo::UserData()->m_SpeData = state;
  zq_UserInfo::UserData()->m_DCoinS[zq_XinChunCommon::Firework()] = state->SpItmCnt02;
}

// Nothing holds the player up meanwhile: he may fish when the answer comes, and then no window tells what it brings.
// `ended` runs in any case, as soon as the answer's state is there.
void Ask(const Ptr<proto::ReqXinChunAct>& request, const ActionDefault& answered, const ActionDefault& ended = {}) {
  SendSurely(
      request,
      [answered, ended](const std::vector<Any>& texts) {
        const Ptr<SpecialEventData> state = FromJson<SpecialEventData>(texts.at(0).value<std::string>());
        if (state) Take(state);
        // `ended` runs before `answered`, so what it frees is free again by the time windows
        // refresh or open. A reply that yields no state still ends the request.
        ended();
        if (state) answered();
      },
      [ended](int) { ended(); });
}

// There is no test for null, so a state must have been set before either IsTaken is called.
const SpecialEventData& State() { return *zq_UserInfo::UserData()->m_SpeData; }

bool IsTaken(const zq_RedPackData& packet) { return std::ranges::count(State().RrdT, packet.RP_date) > 0; }

// Tasks are marked by place: with SpeRrd {1, 0}, task 0 is taken and task 1 is not. A place past
// the end counts as not taken, and so does a negative index, which becomes a huge place.
bool IsTaken(int task) {
  const auto place = static_cast<std::size_t>(task);
  return place < State().SpeRrd.size() && State().SpeRrd[place] == 1;
}

}  // namespace

std::string zq_XinChunCommon::Firework() { return zq_GameData::ReturnCurrCoinsID(Code, 1); }
int zq_XinChunCommon::Fireworks() { return zq_UserInfo::UserData()->m_DCoinS.value(Firework()); }

void zq_XinChunCommon::UpdateSignIn(const ActionDefault& action) {
  Ask(Ptr<proto::ReqXinChunAct>::New(0, 0, 0, ""), {}, action);
}

void zq_XinChunCommon::GiveTask(int index, const Ptr<zq_XinChunData>& task, const ActionDefault& ended) {
  // wasTaken is read now, before the reply replaces the state. Asking again for a task already
  // taken thus refreshes the window without a second celebration or report.
  const auto answered = [index, task, wasTaken = IsTaken(index)] {
    if (const auto window = SingleView<ViewTiny_ChineseKnotAct>::Living()) window->RefreshItems();
    if (wasTaken || !IsTaken(index)) return;
    if (SingleView<ViewTiny_ChineseKnotAct>::IsLifeOn(true)) GiveXinChunjie(task->XC_rewardCount);
    GoUtilS::Evt("GetZGJ", task->XC_id + "+Count:" + std::to_string(task->XC_rewardCount));
  };
  Ask(Ptr<proto::ReqXinChunAct>::New(index, 1, task->XC_rewardCount, ""), answered, ended);
}

void zq_XinChunCommon::GiveXinChunjie(int Count) { SingleView<ViewTiny_Rewards>::Instance()->Show(Count); }

// The server gives it once, and none for too few knots.
void zq_XinChunCommon::GiveRedPack(const Ptr<zq_RedPackData>& packet) {
  using V = zq_CommonValue;
  // One flag for all packets: while a request is out, a call for another packet is dropped too.
  static bool isAsking = false;
  const auto refresh = [] {
    if (const auto window = SingleView<ViewTiny_RedpackAct>::Living()) window->RefreshKnotCount();
  };
  if (IsTaken(*packet)) return refresh();  // the answer was lost, and the player has it all the same
  if (std::exchange(isAsking, true)) return;
  const auto taken = [packet, refresh] {
    refresh();
    if (!IsTaken(*packet)) return;
    if (SingleView<ViewTiny_RedpackAct>::IsLifeOn(true)) SingleView<ViewTiny_RedpackRew>::Instance()->Show(*packet);
    // Coins and jewels are added here, but the fireworks have already come with the state in Take;
    // giving them here as well would count them twice.
    zq_UserInfo::Instance().Give(V::GOLD_ID, packet->RP_CoinCount, "XinChunRedPack");
    zq_UserInfo::Instance().Give(V::JEWEL_ID, packet->RP_JewelCount, "XinChunRedPack");
    GoUtilS::Evt("ConsumeZGJ", "ExchangeRedPack+" + std::to_string(packet->RP_ConsumeCount));
    GoUtilS::Evt("YanHua", "RedPack+" + std::to_string(packet->RP_FireworkCount));
  };
  Ask(Ptr<proto::ReqXinChunAct>::New(kRedPacket, 0, 1, packet->RP_date), taken, [] { isAsking = false; });
}

int zq_XinChunCommon::GetTypeCount(const Equip& item) {
  // A rod with Count 7 gives 1, while an ordinary item with Count 7 gives 7.
  const bool isOne =
      zq_PropCommon::HavePropRod(item.ID) || zq_PropCommon::HavePropReel(item.ID) || zq_GameData::IsCoupon(item.ID);
  return isOne ? 1 : item.Count;
}

}  // namespace game
