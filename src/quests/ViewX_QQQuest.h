// The day's quests on the fishing screen: their button, and how many rewards wait.
#pragma once

#include "core/zq_EventManager.h"
#include "hub/icons/IBaseIcon.h"

namespace game {

class ClickDad;

class IconDaily : public IBaseIcon {
 public:
  Ref<ClickDad> m_btnDailyIn;

 protected:
  void OnStarted() override;
  void OnShown() override { Refresh(); }

 private:
  void Refresh();  // once the player has reached the second place
  FIELDS(IconDaily, m_btnDailyIn)
};

class ViewX_QQQuest : public Component {
 public:
  static inline Ref<ViewX_QQQuest> Instance;
  // After a change of ZqUtil::inotGetRewardNum.
  void RedWarnCtrl();
  // While the list of quests is open the reel makes room for it, and the water blurs.
  static void CoverRound(bool isCovered);
  // A button folds away to the side, and something slides out in its place; and back.
  void DisplayIn(const Ref<Widget>& target, const Ref<Widget>& btnIn) { start(Unfold(target, btnIn)); }
  void DisplayOut(const Ref<Widget>& target, const Ref<Widget>& btnIn) { start(Fold(target, btnIn)); }

 protected:
  void OnCreated() override;
  void OnShown() override;
  void OnDestroyed() override;

 private:
  static Routine Unfold(Ref<Widget> target, Ref<Widget> button);
  static Routine Fold(Ref<Widget> target, Ref<Widget> button);

  Ptr<Subscriber> subRefresh;
  Ref<Node> m_sprRedDotOut, m_light;
  Ref<Label> m_lblRedDotOut;
  Ref<TweenPosition> m_tpRedDotOut;
  FIELDS(ViewX_QQQuest, m_sprRedDotOut, m_light, m_lblRedDotOut, m_tpRedDotOut)
};

}  // namespace game
