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

 protected:
  void OnCreated() override;
  void OnShown() override;
  void OnDestroyed() override;

 private:
  Ptr<Subscriber> subRefresh;
  Ref<Node> m_sprRedDotOut;
  Ref<Label> m_lblRedDotOut;
  Ref<TweenPosition> m_tpRedDotOut;
  FIELDS(ViewX_QQQuest, m_sprRedDotOut, m_lblRedDotOut, m_tpRedDotOut)
};

}  // namespace game
