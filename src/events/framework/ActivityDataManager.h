// The timed events that the server announces, as records, and what they mean for the two hubs.
#pragma once

#include <initializer_list>
#include <string>
#include <vector>

#include "core/Callbacks.h"
#include "engine/values.h"
#include "events/framework/ActivityDataBaseData.h"
#include "events/framework/WelfareRewardUIType.h"

namespace game {
using namespace engine;

class FirstPayPackData;
enum class CallBoardCSProtocal : int;
struct ResActivity;
struct RewardActData;

struct ActivityDataManager {
  // The record of an event that runs now, for players of his level; else none.
  static Ptr<ActivityDataBaseData> Of(WelfareRewardUIType tab);
  static Ptr<ActivityDataBaseData> Of(CallBoardCSProtocal code);
  template <class Record, class Kind>
  static Ptr<Record> Of(Kind kind) {
    return Of(kind).template As<Record>();
  }
  // The last entry of the server's list with this code, whether it runs or not; or none.
  static Ptr<ActivityItemData> GetActivityOpen(CallBoardCSProtocal code);
  static std::string GetActName(WelfareRewardUIType tab);  // of its event, in reports

  static void GetActivityData();  // at the start
  // The records anew from the list. One whose event is still the same stays as it is.
  static void InitActData();
  static void Take(const ResActivity& running);  // what the server says that runs now, into the list

  static inline Map<int, JsonText> Dic_ActivityInfos;
  // What an event pays, by the `status` of its entry: a new list of its tiers.
  static std::vector<Ptr<RewardActData>> GetActivityRewards(int actid);
  // Of an event that lowers prices: three percentages for the shop, else six. 100 is the full price.
  static std::vector<int> GetActivityDiscount(CallBoardCSProtocal code, int actid);

  // --- The hubs
  static bool HasTab(WelfareRewardUIType tab);         // its feature is there
  static bool HasTabs(MainUIType hub);                 // with something to show
  static bool isHaveActOpen();                         // an event runs that the hub of rewards tells of
  static bool HasNews(WelfareRewardUIType tab);        // something in it is new or waits
  static bool WelfareAndRewardRodDot(MainUIType hub);  // the same of a hub
  static void SetShowIcon();                           // works that out anew
  static inline ActionDefault RedDotCtr;               // after that

  static void SetSeasonShowIcon() { SeaseonRedDotCtr(); }
  static inline ActionDefault SeaseonRedDotCtr;  // the season's quests have changed
  static void RefreshJewel();                    // after jewels were spent
  static void RefreshFirstPay();                 // after the total of purchases has changed
  static Ptr<FirstPayPackData> firstPayData;     // from the end of the start on
};

// Which class the records of some events have; others are plain:
//
//   const EventRecords<JewelSignData> records{CallBoardCSProtocal::DailyReward30};
class EventRecordClass {
 protected:
  using Make = Ptr<ActivityDataBaseData> (*)(const EventKind& kind, const Ptr<ActivityItemData>& entry);
  EventRecordClass(std::initializer_list<CallBoardCSProtocal> codes, Make make);
};
template <class Record>
struct EventRecords : EventRecordClass {
  EventRecords(std::initializer_list<CallBoardCSProtocal> codes)
      : EventRecordClass(codes, [](const EventKind& kind, const Ptr<ActivityItemData>& entry) {
          return Ptr<ActivityDataBaseData>(Ptr<Record>::New(kind, entry));
        }) {}
};

// The news of a tab that has no record. Whoever changes the answer calls ActivityDataManager::SetShowIcon.
//
//   const TabNews presents{WelfareRewardUIType::FREE_GIFT, [] { return … ; }};
struct TabNews {
  TabNews(WelfareRewardUIType tab, bool (*has)());
};

}  // namespace game
