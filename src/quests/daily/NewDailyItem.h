// The card of a daily quest: on its way, done, or the place where the next one will be.
#pragma once

#include <string>
#include <vector>

#include "core/Callbacks.h"
#include "engine/object.h"
#include "engine/values.h"

namespace game {
using namespace engine;

class ClickDad;
class RenwuSItem;
struct DailyItem;
struct Equip;
struct ResRefreshDaily;
struct ResRewardDaily;

class NewDailyItem : public Component {
 public:
  void Init(const Ptr<RenwuSItem>& daily);
  void DailyRefresh();  // once a second
  bool IsDue() const;   // its time is up
  // `isOwn`: the player doesn't want to wait. `ended`: whatever comes of it, with whether it worked.
  void RefreshDailyQuest(bool isOwn, const Callback<void(bool)>& ended);
  Ref<ClickDad> btnReward, btnGiveUp, btnRefresh, m_btnGoTO;

 private:
  void SetDaily();
  void ShowRewards();
  void WireGoTo();
  void OnGoTo(ActionDefault act);
  void GoTo(ActionDefault way);  // once the window has closed
  void RequestQuestComplete();
  void GiveUpDailyQuest();
  static void TakeReward(Ref<NewDailyItem> card, const std::string& quest, const ResRewardDaily& reply);
  static Routine RewardAnim(Ref<NewDailyItem> card, ActionDefault open);
  static bool TakeRefresh(const std::string& quest, const ResRefreshDaily& reply, bool isOwn, int secondsLeft);
  static void Replace(const std::string& quest, const DailyItem& by);

  Ptr<RenwuSItem> CurrData;
  Ref<Node> m_goNormal, m_goRefresh, m_goComplete;
  Ref<Sprite> mSprBg, DailyItemIcon, m_texRefreshIcon;
  std::vector<Ref<Sprite>> m_isDailyGrade;
  Ref<Label> m_lblTitle, m_lblNPCDesc, _dailyName, m_lblCountDown, m_lblRefreshGold, m_lblWarn;
  Ref<Grid> m_rewards;
  Ref<Widget> m_stamp;
  FIELDS(NewDailyItem, btnReward, btnGiveUp, btnRefresh, m_btnGoTO, m_goNormal, m_goRefresh, m_goComplete, mSprBg,
         DailyItemIcon, m_texRefreshIcon, m_isDailyGrade, m_lblTitle, m_lblNPCDesc, _dailyName, m_lblCountDown,
         m_lblRefreshGold, m_lblWarn, m_rewards, m_stamp)
};

}  // namespace game
