/*
 * Sends the festival's requests and puts the state that comes back in the place of the player's
 * old one. Both public methods go through Ask, which swaps m_SpeData first and runs the caller's
 * action after that, so the action reads the new state. When the request fails or its text can't
 * be read, the old state stays and the action doesn't run. Whether a red packet has been taken is
 * read from that state, before asking and again after the answer.
 */
#include "events/festival/zq_XinChunCommon.h"

#include <algorithm>
#include <utility>

#include "data/constants/zq_CommonValue.h"
#include "data/tables/EventTables.h"
#include "events/EventSave.h"
#include "events/festival/ViewTiny_RedpackAct.h"
#include "net/session/AskSurely.h"
#include "player/zq_UserInfo.h"
#include "ui/window/UI_ViewPool.h"
#include "web/GoUtilS.h"

namespace game {

namespace {

constexpr int kRedPacket = 99;

// `ended` runs in any case, before the rest.
void Ask(int index, int count, const std::string& date, const ActionDefault& answered,
         const ActionDefault& ended = {}) {
  SendSurely(
      Ptr<proto::ReqXinChunAct>::New(index, 0, count, date),
      [answered, ended](const std::vector<Any>& texts) {
        // This comes before the text is looked at, so that an unreadable answer, which returns
        // early below, still ends the request for the caller.
        ended();
        const Ptr<SpecialEventData> state = FromJson<SpecialEventData>(texts.at(0).value<std::string>());
        if (!state) return;
        zq_UserInfo::UserData()->m_SpeData = state;
        answered();
      },
      [ended](int) { ended(); });
}

// A packet is known by its date alone. m_SpeData must have been filled before, as it is read here
// without a check.
bool IsTaken(const zq_RedPackData& packet) {
  return std::ranges::count(zq_UserInfo::UserData()->m_SpeData->RrdT, packet.RP_date) > 0;
}

}  // namespace

void zq_XinChunCommon::UpdateSignIn(const ActionDefault& action) { Ask(0, 0, "", action); }

// The server gives it once, and none for too few knots.
void zq_XinChunCommon::GiveRedPack(const Ptr<zq_RedPackData>& packet) {
  using V = zq_CommonValue;
  // One flag for all packets: while one is being asked for, a tap on another does nothing either.
  static bool isAsking = false;
  // The order matters: for a packet already taken the flag isn't touched, since no request would
  // follow to clear it.
  if (IsTaken(*packet) || std::exchange(isAsking, true)) return;
  const auto taken = [packet] {
    // The count is refreshed even if the packet was refused, because the state is new in any case.
    if (const auto window = SingleView<ViewTiny_RedpackAct>::Living()) window->RefreshKnotCount();
    // The answer alone doesn't mean success. Only when the new state lists the packet's date are
    // gold and jewels added.
    if (!IsTaken(*packet)) return;
    SingleView<ViewTiny_RedpackRew>::Instance()->Show(*packet);
    zq_UserInfo::Instance().Give(V::GOLD_ID, packet->RP_CoinCount, "XinChunRedPack");
    zq_UserInfo::Instance().Give(V::JEWEL_ID, packet->RP_JewelCount, "XinChunRedPack");
    GoUtilS::Evt("ConsumeZGJ", "ExchangeRedPack+" + std::to_string(packet->RP_ConsumeCount));
    GoUtilS::Evt("YanHua", "RedPack+" + std::to_string(packet->RP_FireworkCount));
  };
  Ask(kRedPacket, 1, packet->RP_date, taken, [] { isAsking = false; });
}

}  // namespace game
