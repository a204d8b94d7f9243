// A tab of a hub, with its page. Its layout, assets/View/VTiny/events/<Class>.xml, is
//
//   <tab component="GaChaIconCtr" type="GACHA" IconName="icon/chest_gold" Name="_BoxTeJia" Obj="GaCha"/>
//
// and Obj the layout of the page beside it, whose middle is that of the room below the tabs, 640 x 800. The page is
// made when the player first chooses the tab, and its panels stand above the hub's, in their own order.
//
// A tab with an event in the list shows while that runs, and is marked with its record. Another one says itself when
// it is on.
#pragma once

#include <string>

#include "engine/object.h"
#include "events/framework/WelfareRewardUIType.h"

namespace game {
using namespace engine;

class ActivityDataBaseData;
class ClickDad;
class EventHub;

class WelfareRewardIconBase : public Component {
 public:
  WelfareRewardUIType type = WelfareRewardUIType::NULL0;

  virtual bool IsOn() const;    // whether it has something for the player
  virtual void ShowCtr();       // the player has chosen it
  virtual void MovePosEvent();  // another one has been chosen
  virtual void CloseEvent() {}  // the hub closes, and its page was made
  void RefreshUI();             // shows or hides as its event does
  void SetChoosedState(bool isChosen);
  Ref<Node> UIObj;  // its page, once made

 protected:
  void OnCreated() override;
  void OnDestroyed() override;
  virtual void CreateUI() {}  // its page has been made: gives it what it shows
  virtual void ShowUI();      // makes the page, or shows it again
  virtual std::string Title() const;
  void SetReceiveNum(bool show);
  Ref<EventHub> Hub() const;

  Ptr<ActivityDataBaseData> data;  // the record; of an event that has ended while its page shows, the last one
  std::string Obj;                 // what page it has; may be chosen before ShowUI
  std::string IconName;            // its picture; may be chosen before OnCreated
  std::string eventName;           // in reports; the record's by default

 private:
  void Follow(const Ptr<ActivityDataBaseData>& event);

  std::string Name;  // the key of its title
  Ref<ClickDad> m_Btn;
  Ref<Sprite> m_SprIcon, m_chosen;
  Ref<Label> m_LblName;
  Ref<Node> m_CanReceiveObj;
  FIELDS(WelfareRewardIconBase, type, IconName, Name, Obj, eventName, m_Btn, m_SprIcon, m_chosen, m_LblName,
         m_CanReceiveObj)
};

}  // namespace game
