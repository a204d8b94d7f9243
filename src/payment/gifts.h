// The packs that are offered at chosen moments. Each is a row of the reward table, or none.
#pragma once

#include <optional>
#include <string_view>

#include "core/Callbacks.h"
#include "engine/fwd.h"
#include "engine/values.h"

namespace game {
using namespace engine;

struct MapGifts;
struct zq_GiftData1;
struct zq_RewardsData;

namespace ZqUtil {

Ptr<zq_RewardsData> TiliGift();              // when energy runs out
Ptr<zq_RewardsData> GetSmallGiftData();      // after a lost fish
Ptr<zq_RewardsData> TrialGiftData();         // the same, at certain levels: gear to try
Ptr<zq_RewardsData> MapGiftByMapIdx();       // on entering a new place
bool IsMapGiftOffered();                     // and can still be had
Ptr<zq_RewardsData> SurpriseGiftByMapIdx();  // after a catch
Ptr<zq_GiftData1> GetCheap01();              // in the house
bool IsPopupSmallGift();
bool smallGiftContainMap();  // bought at this place
bool IsPopTrialGift(const Ptr<zq_RewardsData>& trialGiftData);
bool IsCurEquipTrail();  // the gear to try is still lent
void TutTrial();         // the lesson on it begins
// After a purchase.
void MapGiftCtrl(std::string_view mapGiftID, const Ptr<MapGifts>& mapGift);
void SurpriseGiftCtrl(std::string_view mapGiftID, const Ptr<MapGifts>& gift);
// A reply at the end of a round offers the place's surprise gift until then.
void OddGiftQueueShowCtrl(bool isShow, std::string_view OddsTime);

// The first one of the reward table that costs nothing, has not been taken and is open to the player; or none.
Ptr<zq_RewardsData> FreeGift();
bool IsBoolDisPlayGift(std::string_view giftID);  // neither taken nor closed
std::optional<int> GetGiftState(std::string_view giftID);
int GetReceiveLv(const Ptr<zq_RewardsData>& rewardsData);  // the level it asks for, or 0
bool IsReceiveGift(const Ptr<zq_RewardsData>& rewardsData);
// Takes a free gift. `actDef` runs when the server has given it, `rewardAct` once the player has seen it; `failed` when
// he gets none.
void Receive(const Ptr<zq_RewardsData>& m_GiftData, std::string_view giftName, ActionDefault actDef = {},
             ActionDefault rewardAct = {}, ActionDefault failed = {});

}  // namespace ZqUtil

}  // namespace game
