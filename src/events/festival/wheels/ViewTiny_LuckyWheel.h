// The page of a wheel: ten prizes turn under a pointer, once or ten times at a price. The server draws, and the wheel
// only shows it. What the wheels differ in stands in WheelKinds.h, how they look in their layouts, which are put
// together from the parts in wheelParts.cpp.
#pragma once

#include <memory>
#include <optional>

#include "events/festival/WaitingDraw.h"
#include "events/festival/wheels/PrizePage.h"

namespace game {

class ClickDad;
class IconItem;
struct ActivityItemData;
struct WheelKind;

class ViewTiny_LuckyWheel : public PrizePage {
 public:
  void Show(Ptr<ActivityItemData> event);
  int Code() const;  // of its event

 protected:
  void OnCreated() override;
  void OnShown() override;
  void OnHidden() override { Rest(); }  // whatever takes it away, what has been won is given
  void Tick() override;

 private:
  void TurnWheelButtonClick(const Ref<Node>& button);
  void TakeAnswer(const ResForfunteWheel& reply, int turns);
  void Refuse(const ResForfunteWheel& reply);
  Routine PlayPointerAni(std::size_t slot);
  void Arrive();
  void Rest();  // it can be turned again
  void RefreshCoins();
  void Renew() { RefreshCoins(); }
  void LightShinBeginCtrl();
  void LightShinEndCtrl();
  void ShowRing(bool isFirst);
  void ShowTurning(bool isTurning);  // on the button, where it has pictures of its own
  void PlayAnim();                   // a step of the dial

  Ptr<ActivityItemData> _Data;
  const WheelKind* m_kind = nullptr;
  int oncePrice = 0, tenPrice = 0;
  std::optional<InputLock> m_asking;
  std::unique_ptr<WaitingDraw> m_draw;
  float _startAngle = 0, _finalAngle = 0;
  bool _LightShin = false;
  float lightTimer = 0, lightTimer_O = 0;

  std::string look;  // of a wheel that isn't its event's usual one
  Ref<Node> Roller;
  Ref<ClickDad> TurnOnceButton, TurnTenTimesButton;
  Ref<Label> m_OncePrice, m_TenPrice, m_lblLimitTime, m_lblBingJingNum;
  Ref<Sprite> ClockDial, texTurnOnceButton;
  std::vector<std::string> arrTexTurnOnceButton;  // its pictures at rest and while the wheel turns
  std::vector<Ref<Sprite>> m_coinIconItem;        // pictures of what a turn costs,
  std::vector<Ref<IconItem>> m_helpIconItem;      // and those that tell about it
  std::vector<Ref<Label>> LabelIceRule;  // rules that have the event's code in their key, and the price in them
  std::vector<Ref<Node>> m_Activity131, m_Activity137;  // parts for one of two events
  Ref<Widget> m_wListLight_1, m_wListLight_2;
  FIELDS(ViewTiny_LuckyWheel, look, Roller, TurnOnceButton, TurnTenTimesButton, m_OncePrice, m_TenPrice, m_lblLimitTime,
         m_lblBingJingNum, ClockDial, texTurnOnceButton, arrTexTurnOnceButton, m_coinIconItem, m_helpIconItem,
         LabelIceRule, m_Activity131, m_Activity137, m_wListLight_1, m_wListLight_2)
  OPERATIONS(ViewTiny_LuckyWheel, Show, Renew, PlayAnim)
};

}  // namespace game
