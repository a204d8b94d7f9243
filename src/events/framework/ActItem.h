// An event in the list of those that are on: its picture and its time.
#pragma once

#include "core/Callbacks.h"
#include "engine/object.h"

namespace game {

class ClickDad;
struct ActivityItemData;

class ActItem : public Component {
 public:
  void Init(const Ptr<ActivityItemData>& event, int index);
  // The way to an event, or none for one that only tells about itself. `back` runs when the player has left again.
  static ActionDefault WayTo(const ActivityItemData& event, const ActionDefault& back);

 private:
  void Enter();
  void ShowGift();  // the energy that waits, or comes next
  Ptr<ActivityItemData> mydata;
  Ref<ClickDad> ReturnToActivitySceneBtn, m_BtnVitReward;
  Ref<Label> OverTimeLb, m_lblTitle;
  Ref<Picture> m_Bg;
  Ref<ClipPlayer> anim;  // how the first rows come in, by their place
  FIELDS(ActItem, ReturnToActivitySceneBtn, m_BtnVitReward, OverTimeLb, m_lblTitle, m_Bg, anim)
};

}  // namespace game
