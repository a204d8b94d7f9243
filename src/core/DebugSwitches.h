// Topics that log and features that are built in, fixed at build time: `if (zq_Log::Socket) Debugger::Log(…)`.
#pragma once

namespace game {

struct zq_DebugSwitch {
  static constexpr bool bOn = false;  // whatever has no topic of its own
  static constexpr bool GameLog = false;
  static constexpr bool MessageLog = false;
  static constexpr bool NewFSM = false;
  static constexpr bool NewFighting = false;
  static constexpr bool NewTestLog = false;
  static constexpr bool TestInfoSave_Log = false;
  static constexpr bool BuffLog = false;
  static constexpr bool CreateEffect = false;
  static constexpr bool Dravelin_Log_Skill = false;
  static constexpr bool TankLog = false;
  static constexpr bool AquaLog = false;
  static constexpr bool Aqua2Log = false;
  static constexpr bool AquaSwimLog = false;
  static constexpr bool JianRongLog = false;
  static constexpr bool sm_bChallengeLog = false;
  static constexpr bool UserLog = false;
  static constexpr bool QuestLog = false;
  static constexpr bool TutorialLog = false;
  static constexpr bool HandBookLog = false;
  static constexpr bool BookLog = false;
  static constexpr bool MarkLog = false;
  static constexpr bool MapLog = false;
  static constexpr bool LoadLog = false;
  static constexpr bool PayLog = false;
  static constexpr bool IosLog = false;
  static constexpr bool PropLog = false;
  static constexpr bool CouponLog = false;
  static constexpr bool UrlLog = false;
  static constexpr bool LocalizeLog = false;
  static constexpr bool ScrollNotice = false;
  static constexpr bool WorldBossLog = false;
  static constexpr bool Activity = false;
  static constexpr bool bGameEntryTest = false;  // skips the channel's step when the game is entered
};

struct zq_Log {
  static constexpr bool Socket = true;
  static constexpr bool NetLog = false;
  static constexpr bool NetFishing = false;
  static constexpr bool NetFile = false;
  static constexpr bool NetQA = false;
  static constexpr bool NetTimeEscape = false;
  static constexpr bool HeartBeat = false;
  static constexpr bool Regist = false;
  static constexpr bool Sproto = false;
  static constexpr bool Cloud = false;
  static constexpr bool HotScript = false;
  static constexpr bool Bundle = false;
  static constexpr bool DataTable = false;
  static constexpr bool Time = false;
  static constexpr bool GO = false;
  static constexpr bool DataCollectV0 = false;
  static constexpr bool HttpPayLog = false;
  static constexpr bool iOS = false;
  static constexpr bool Acct = false;
  static constexpr bool Maintain = false;
  static constexpr bool DailyVitReward = false;
  static constexpr bool Daily = false;
  static constexpr bool ZnLog = false;
  static constexpr bool Rank = false;
  static constexpr bool Race = false;
  static constexpr bool Friend = false;
  static constexpr bool Mail = false;
  static constexpr bool ACTLog = false;
  static constexpr bool Aqua = false;
};

struct zq_GoDoor {
  static constexpr bool V2 = true;      // data collection
  static constexpr bool Daddy = false;  // with it, the social part of it
};

}  // namespace game
