// The data-collection service: features report here, DataColl makes records of it, and this sends them.
//
//   GoUtilS::Evt("GoAqua", "1");
//
// A record travels as "code=JSON" to the address of its channel. After a failure only the question for the time goes
// out, until it has an answer.
#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "core/Callbacks.h"
#include "engine/object.h"
#include "web/GoRecords.h"

namespace game {

struct DataGameEntryInt;
struct DataGameEntryOfBase;
struct DataGameEntryWithMe;
struct RegInfo;

ENUM(GoProtocol, nil, social, rank, reg, dc, dcsub, gettime, giftInfo, gameEntry, handBook)

struct GoSendArg {
  using Result = std::optional<std::string>;

  GoProtocol p = GoProtocol::nil;
  std::string code;
  JsonText o;
  ActionGeneric<bool, Result> actEndJudge;  // runs once in any case
};

class GoUtilS : public Component {
 public:
  static Ref<GoUtilS> Instance;

  // --- The player
  static int UID();  // the account's number; 0 without data collection
  static int PAYID() { return UID(); }
  static bool IsSkipTut();  // the player has skipped the first lessons
  static Ptr<PlayerBaseInfo> Get_PlayerBaseInfo();
  static Ptr<Player> Get_PlayerInfo();
  static Ptr<RegInfo> Get_RegInfo();

  // --- Reports
  static void Login();
  static void Gold(int change, std::string_view reason);
  static void Cash(int change, std::string_view reason);
  static void Exp(int change, std::string_view reason);
  static void Energy(int change, std::string_view reason);
  static void DebrisEvent(const DBEvent& event);
  static std::string Str_Joint_Why(std::string_view reason, std::string_view commonuse);
  static void FightingResult(const ::game::FightingResult& result);
  static void MainQuestEvent(std::string_view questId, int state);
  static void DailyQuestEvent(const DQEvent& event);

  static void Evt(std::string_view key, std::string_view value = "");
  // A step on the way to a purchase.
  static void RewardEvt(std::string_view key, std::string_view value, std::string_view value2 = "");
  static void GiftStatis(std::string_view productId, std::string_view place, int process);
  static void HttpLoginStep(int mainStep);

  // How far new players come; `userTime` is now unless it is given.
  static void TutEvent(std::string_view stage, int step = 0);
  static void TutEvent(std::string_view stage, int step, std::string_view userTime);
  // The same for each of the first fish; see EVT.
  static void TutEvent_Hook();
  static void TutEvent_Operate(std::string_view stage, int addNum, bool isNotAddOne = false);

  // An exception or another fault, with its text.
  static void ExEvent(std::string_view text);
  // Faults are gathered and sent together.
  static void ExData(std::string_view text);
  static void CheckSaveExData();

  // --- The service
  // Its time as text, empty when it could not be had.
  static void TryServerTime(ActionGeneric<std::string> actSetValue);
  static void TrySend(GoSendArg s);
  static bool REGOK() { return true; }
  static bool NETOK() { return Instance && Instance->_bNetOK; }

  // --- Its ranking of titles
  void TryGameEntryInfo(ActionGeneric<Ptr<DataGameEntryOfBase>> actDefult);
  void TryGameEntryInfo(ActionGeneric<bool, GoSendArg::Result> actDefult, const std::string& type, JsonText data);
  void TrySendGameEntryGetAll(ActionGeneric<Ptr<DataGameEntryWithMe>> actDefult, int rewardId, bool bToday,
                              bool goScene);
  void TrySendGameEntryZhuCe();
  void TrySendHandBook();

 protected:
  void OnCreated() override { Instance = this; }
  void OnStarted() override;

 private:
  Routine _waitReceive(GoSendArg s);
  Routine _NetNetNet();
  void AskForLife();
  const std::string& _getURL(GoProtocol p) const;

  std::string Url_DataCollect, Url_DataCollectSub, Url_DataCollect_Test;
  std::string Url_Other;  // of all channels that have none of these
  bool _bNetOK = true, _bLocalNet = false;
  double _fNetOkTime = 0;
  FIELDS(GoUtilS, Url_DataCollect, Url_DataCollectSub, Url_DataCollect_Test, Url_Other)
};

}  // namespace game
