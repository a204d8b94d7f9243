// The page of an event that pays for purchases or spent jewels: a row for each tier, when it runs, and what is left of
// it. Its tab is a RechargeTab.
//
// It follows the event from then on, also when the server announces that anew. The layout of a page may do without its
// parts (without="m_lblCountDownTime"), but one without the grid and its row has a RefreshItem of its own.
#pragma once

#include <string>
#include <vector>

#include "engine/resources.h"
#include "events/framework/WelfareRewardIconBase.h"
#include "events/season/recharge/FestiveLook.h"

namespace game {
using namespace engine;

class ClickDad;
class ItemSmallPrefab;
class RechargeData;
class RechargePage;
struct RewardActData;

// A tier. The variants show what can be done for it.
class RechargeRow : public Component {
 public:
  // `state` as RechargeData::State.
  void Init(const Ref<RechargePage>& page, const Ptr<RewardActData>& tier, int state);

 protected:
  virtual void Draw(int state) = 0;
  const Ptr<RewardActData>& Tier() const { return m_tier; }
  const Ptr<RechargeData>& Event() const;
  const Ref<RechargePage>& Page() const { return m_page; }
  // The button takes the reward, once: from the tap on it does nothing until the row is drawn again.
  void TakesReward(const Ref<ClickDad>& button);
  void LeadsToStore(const Ref<ClickDad>& button);
  static void ShowEnd(const Ref<Label>& label, int state);  // that it is taken or over

 private:
  Ref<RechargePage> m_page;
  Ptr<RewardActData> m_tier;
  std::vector<Ref<ItemSmallPrefab>> m_cells;
  std::string festival;  // of their frames
  FIELDS(RechargeRow, m_cells, festival)
};

class RechargePage : public Component {
 public:
  virtual void Show(const Ptr<RechargeData>& event);
  const Ptr<RechargeData>& Event() const { return m_event; }
  void GoToStore();                            // for jewels, reported as this event's
  void KeepPlaces() { m_keepsPlaces = true; }  // of the rows, until the page is opened again

 protected:
  virtual void RefreshItem();  // draws it all
  // What the rows show. What isn't reached is open here.
  virtual std::vector<int> States(const std::vector<Ptr<RewardActData>>& tiers) const;
  void OnShown() override;
  void Tick() override;
  void OnDestroyed() override;

 private:
  void Follow(const Ptr<RechargeData>& event);
  void ShowTimes();

  Ptr<RechargeData> m_event;
  bool m_isOver = false, m_keepsPlaces = false;
  std::vector<std::size_t> m_order;  // which tier each row shows
  std::vector<Ref<RechargeRow>> listItem;
  Ref<Label> m_lblLimitTime, m_lblCountDownTime;
  Ref<FestiveLook> m_look;
  Ref<Grid> m_Grid;
  Ptr<Template> m_Item;  // a row
  FIELDS(RechargePage, m_lblLimitTime, m_lblCountDownTime, m_look, m_Grid, m_Item)
};

// Its page may also stand above another background.
class RechargeTab : public WelfareRewardIconBase {
 protected:
  void ShowCtr() override;
  void CreateUI() override;

 private:
  bool isFestive = false;
  FIELDS(RechargeTab, isFestive)
};

}  // namespace game
