// A window with a tab for each gift or event, the page of one of them below: the base of the two hubs. Its tabs are
// those of its events that have a layout (EventKinds.h).
//
//   EventHub::Open(WelfareRewardUIType::FREE_GIFT, "FreeGiftIcon");
//
// opens the hub of that tab on it, or on another one when it doesn't show.
// Without anything to show it stays closed, and says so if the player has asked for it.
#pragma once

#include <vector>

#include "core/MessageCenter.h"
#include "events/framework/WelfareRewardUIType.h"
#include "ui/window/IView.h"

namespace game {

class WelfareRewardIconBase;

class EventHub : public IView_Tiny {
 public:
  // `visit` names the way for the reports on purchases; `closed` runs once, when the hub closes or stays closed.
  static void Open(WelfareRewardUIType tab, std::string_view visit, ActionDefault closed = {});
  static void Open(MainUIType hub, WelfareRewardUIType tab, std::string_view visit, ActionDefault closed = {});
  ActionDefault m_Act;  // runs once, when it closes or stays closed
  void Show(WelfareRewardUIType type);
  void Exit(ActionDefault act);
  void Out() override;
  void OnTinyEscape() override;

  // The tab whose page shows. Another one takes its place; false when it is this one already.
  WelfareRewardUIType CurUIType() const;
  bool ChangeOpenUI(const Ref<WelfareRewardIconBase>& tab);
  // To this tab, or to the next one when it doesn't show.
  void ShowUIChoose(WelfareRewardUIType type);
  bool Shows(WelfareRewardUIType type) const;  // there is such a tab

  // What lies behind the page: as usual, that of events, or that of festivals. Each tab begins with the usual one;
  // those that want another ask for it after their ShowCtr.
  void IsShowActivityBg(bool isActivity) { ShowMainBg(isActivity ? texActivityBg : texMainBg); }
  void IsShowZhongQiuActivityBg(bool isActivity) { ShowMainBg(isActivity ? texZhongQiuActivityBg : texMainBg); }
  void HideMainBg();

  Ref<Panel> m_Panel;  // the pages stand in it

 protected:
  // Tabs that take turns by their places: the next visit goes on where this one ended.
  struct Turns {
    const char* counter;
    std::vector<int> places;
  };
  explicit EventHub(MainUIType hub) : m_hub(hub) {}
  virtual Turns Wanted(bool comesByItself) const = 0;
  virtual void Prepare(ActionDefault ready) { ready(); }  // before the first page shows

  void OnCreated() override;
  void OnDestroyed() override;

 private:
  struct Choice {
    Ref<WelfareRewardIconBase> tab;
    const char* counter = nullptr;
    int next = 0;
  };
  Choice Find(WelfareRewardUIType type) const;
  Ref<WelfareRewardIconBase> At(int place) const;
  std::vector<Ref<WelfareRewardIconBase>> Shown() const;
  void In() override;
  void FindFirstShowUI(WelfareRewardUIType type);
  void Choose(const Ref<WelfareRewardIconBase>& tab);
  void MoveTo(const Ref<WelfareRewardIconBase>& tab);  // the strip, so that it can be seen
  void RefreshTabs();
  void HandleMessage(KeyValuesUpdate message);
  void Ended(ActionDefault act);
  void ShowMainBg(const std::string& picture);

  const MainUIType m_hub;
  bool m_isOpen = false;
  std::vector<Ref<WelfareRewardIconBase>> Icon;  // all of its tabs, in their order
  Ref<WelfareRewardIconBase> m_current;
  Ref<ScrollView> m_ScrollView;
  Ref<Grid> m_BtnGrid;
  Ref<Node> m_ArrowPaObj;  // there are more than can be seen
  Ref<Sprite> uiTexMainBg;
  std::string texMainBg = "back_sea", texActivityBg = "back_event", texZhongQiuActivityBg = "back_festival";
  FIELDS(EventHub, m_Panel, m_ScrollView, m_BtnGrid, m_ArrowPaObj, uiTexMainBg, texMainBg, texActivityBg,
         texZhongQiuActivityBg)
  OPERATIONS(EventHub, Exit)
};

}  // namespace game
