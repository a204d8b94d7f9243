// The player's account at the social service, a part of data collection. Nothing makes it while that part is switched
// off (zq_GoDoor::Daddy).
#pragma once

#include "core/Callbacks.h"
#include "engine/object.h"
#include "web/GoRecords.h"

namespace game {

// --- What travels

ENUM(JudgeState, Success = 1, JsonParseErr = 99)
ENUM(FriendEnergyState, Nil, Sended, GetOk, GetEnd)
ENUM(FriendRecommendApplyState, Nil = 11, AlreadySend, IsFriend, WaitAccept)

struct ReqGoCommon {
  int UID = 0;
  Ptr<Player> PlayerInfo;
  std::optional<Map<std::string, int>> Target;
  FIELDS(ReqGoCommon, UID, PlayerInfo, Target)
};

namespace Social {

struct ResFriend {
  Ptr<Player> PlayerInfo;
  int GetEnergy = 0, SendEnergy = 0, State = 0;
  FIELDS(ResFriend, PlayerInfo, GetEnergy, SendEnergy, State)
};

}  // namespace Social

struct ResFriendList {
  std::vector<Ptr<Social::ResFriend>> Friends;
  FIELDS(ResFriendList, Friends)
};

struct ResGoCommon {
  int UID = 0;
  Ptr<ResFriendList> MyFriends;
  int EDay = 0;
  int JudgeState = 0;
  FIELDS(ResGoCommon, UID, MyFriends, EDay, JudgeState)
};

// --- Entries of its lists

struct FriendItemData : Player {
  bool isNewFriend = false;
  FriendEnergyState energySendState = FriendEnergyState::Nil, energyGetState = FriendEnergyState::Nil;
};

struct RecommendsItemData : Player {
  FriendRecommendApplyState applyState = FriendRecommendApplyState::Nil;

  // As JSON it has these names, and tells only whether he has been asked.
  std::string Text() const;
  static Ptr<RecommendsItemData> Read(std::string_view text);
};

// --- The component

class SocialCtrl : public Component {
 public:
  using Target = std::optional<Map<std::string, int>>;
  static constexpr int Failed = -2, TimedOut = -1;

  static Ref<SocialCtrl> Instance;
  static inline bool SocialOK = false;  // the service has let the player in
  Ptr<ResGoCommon> CacheRes;            // its last answer
  ActionGeneric<Ptr<ResGoCommon>> OnDataRefresh;

  // Asks the service. `actJudge` gets 1, or why there is no answer; not when the service refuses: the player is told.
  static void GoGoGo(const std::string& code, const Target& target, const ActionGeneric<int>& actJudge);
  static void JudgeCommonErrState(int state);

 protected:
  void OnCreated() override { Instance = this; }
  void OnStarted() override { start(LogIn()); }

 private:
  Routine LogIn();
  void OnAnswer(bool isDone, const std::optional<std::string>& text, const ActionGeneric<int>& actJudge);
};

}  // namespace game
