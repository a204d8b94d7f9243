/*
 * Logs the player in to the social service and carries requests to it. LogIn waits for the
 * player's data and then sends the first request through GoGoGo; OnAnswer sorts each answer into a
 * failure, a refusal or a success. The last answer that could be read stays in CacheRes, and a
 * success is passed first to the caller and then to OnDataRefresh.
 */
#include "social/friends/SocialCtrl.h"

#include "core/Debugger.h"
#include "core/zq_EventManager.h"
#include "engine/json.h"
#include "player/zq_UserInfo.h"
#include "ui/toast/zq_X.h"
#include "web/GoUtilS.h"

namespace game {

Ref<SocialCtrl> SocialCtrl::Instance;
REGISTER(SocialCtrl, Component)

namespace {

constexpr Color kRed{1, 0, 0, 1};

// The short names are the keys of the JSON, so renaming a member changes what is written and what
// can be read.
struct RecommendsNode {
  int t1 = 0;
  std::string t2, t3;
  int t4 = 0;
  bool t5 = false;
  FIELDS(RecommendsNode, t1, t2, t3, t4, t5)
};

}  // namespace

std::string RecommendsItemData::Text() const {
  // Only AlreadySend survives the way there and back: IsFriend and WaitAccept are written as false
  // and read as Nil.
  return ToJson(RecommendsNode{UID, Name, Avatar, Level, applyState == FriendRecommendApplyState::AlreadySend});
}

Ptr<RecommendsItemData> RecommendsItemData::Read(std::string_view text) {
  const Ptr<RecommendsNode> node = FromJson<RecommendsNode>(text);
  if (!node) return nullptr;
  const auto data = Ptr<RecommendsItemData>::New();
  data->UID = node->t1;
  data->Name = node->t2;
  data->Avatar = node->t3;
  data->Level = node->t4;
  data->applyState = node->t5 ? FriendRecommendApplyState::AlreadySend : FriendRecommendApplyState::Nil;
  return data;
}

Routine SocialCtrl::LogIn() {
  // The request carries the UID and the player's record, so nothing is sent until both conditions
  // below hold.
  co_await NextFrame();
  while (!zq_UserInfo::LoadEnd || !GoUtilS::REGOK()) co_await NextFrame();
  GoGoGo("login", {}, [](int state) {
    if (state != +JudgeState::Success) return;
    SocialOK = true;
    zq_EventManager::Notify("socialok");
  });
}

void SocialCtrl::GoGoGo(const std::string& code, const Target& target, const ActionGeneric<int>& actJudge) {
  // Without the component nothing is sent and `actJudge` doesn't run.
  if (!Instance) return;
  // Cleared so that an older answer isn't taken for the one awaited.
  Instance->CacheRes = nullptr;
  const ReqGoCommon asked{GoUtilS::UID(), GoUtilS::Get_PlayerInfo(), target};
  GoUtilS::TrySend({GoProtocol::social,
                    code,
                    {ToJson(asked)},
                    {Instance, [self = Instance, actJudge](bool isDone, const GoSendArg::Result& text) {
                       self->OnAnswer(isDone, text, actJudge);
                     }}});
}

void SocialCtrl::OnAnswer(bool isDone, const GoSendArg::Result& text, const ActionGeneric<int>& actJudge) {
  // Tested first because a timeout comes as a text, which would otherwise be read as JSON.
  if (text == "timeout") {
    zq_X::Msg("哎呀,超时啦", kRed);
    return actJudge(TimedOut);
  }
  if (!isDone || !text || text->empty()) return actJudge(Failed);
  CacheRes = FromJson<ResGoCommon>(*text);
  // An answer that can't be read, or that is for another UID, is only logged: `actJudge` doesn't
  // hear of it.
  if (!CacheRes) return Debugger::LogError("The social service answers: " + *text);
  if (CacheRes->JudgeState != +JudgeState::Success) return JudgeCommonErrState(CacheRes->JudgeState);
  if (CacheRes->UID != GoUtilS::UID()) return Debugger::LogError("The social service means somebody else");
  actJudge(CacheRes->JudgeState);
  OnDataRefresh(CacheRes);
}

void SocialCtrl::JudgeCommonErrState(int state) {
  static const Map<int, const char*> texts = {
      {3, "体力已经赠送"},        {4, "体力领取失败"},        {5, "好友数量达到上限"},
      {6, "找不到这个玩家"},      {7, "对方的好友已满"},      {8, "申请失败"},
      {10, "您已收到对方的申请"}, {20, "无法添加自己为好友"}, {21, "您的好友数量已满"},
      {22, "对方的好友数量已满"}, {23, "对方已经是你的好友"}, {24, "已经收到对方的申请"},
      {25, "未能找到这个玩家"},   {31, "无法继续赠送"},       {32, "对方尚未赠送"},
      {33, "无法继续领取"},       {39, "赠送失败"},           {98, "用户信息校验失败"},
      {99, "数据解析失败"}};
  // State 31 gives "31:无法继续赠送"; a state that isn't in the table shows just its number and the
  // colon.
  zq_X::Msg(std::to_string(state) + ":" + texts.value(state, ""), kRed);
}

}  // namespace game
