// The page of the spring festival's fireworks: one is lit, rises and bursts, and what the server has drawn comes down.
// The clips of its layout lead from one step to the next, and the last one calls Explosion.
#pragma once

#include <memory>
#include <optional>

#include "events/festival/WaitingDraw.h"
#include "events/festival/wheels/PrizePage.h"

namespace game {

class ClickDad;
class IconItem;
struct ActivityItemData;

class ViewTiny_IgniteFireWork : public PrizePage {
 public:
  void Show(Ptr<ActivityItemData> event);
  void StartCorAnimPlay();  // it leaves the ground
  void Explosion();

 protected:
  void OnCreated() override;
  void OnShown() override;
  void OnHidden() override;  // whatever takes it away, what has been won is given

 private:
  void TurnWheelButtonClick();
  void TakeAnswer(const ResForfunteWheel& reply);
  void PlayAnim();
  Routine ExploAnim();
  void Burst(std::size_t place);
  void GiveItemRewards();
  void YanHuaBeginCtrl();  // the next one can be lit
  void RefreshCoins();
  void Renew() { RefreshCoins(); }

  Ptr<ActivityItemData> _Data;
  std::optional<InputLock> m_asking;
  std::unique_ptr<WaitingDraw> m_draw;

  Ref<ClickDad> m_btnIgnite, m_btnYanHuaClick, m_btnYanHuaClose, m_btnGetYanHua, m_btnGetYanHuaClose;
  Ref<ClickDad> m_btnRedPackets, m_btnFireworks;  // where there are more
  Ref<ClipPlayer> m_Nianzi, m_fill, m_ClickAnimation;
  Ref<TweenPosition> m_Fly;
  Ref<Node> explosion, ex01, ex02;
  std::vector<Ref<Node>> m_Explosions;
  Ref<Node> m_goGetYanHuaItem, m_goGetYanHua;
  std::vector<Ref<IconItem>> m_icons;  // of a firework; a tap tells about it
  Ref<Label> m_OncePrice, m_lblBingJingNum, m_lblLimitTime;
  FIELDS(ViewTiny_IgniteFireWork, m_btnIgnite, m_btnYanHuaClick, m_btnYanHuaClose, m_btnGetYanHua, m_btnGetYanHuaClose,
         m_btnRedPackets, m_btnFireworks, m_Nianzi, m_fill, m_ClickAnimation, m_Fly, explosion, ex01, ex02,
         m_Explosions, m_goGetYanHuaItem, m_goGetYanHua, m_icons, m_OncePrice, m_lblBingJingNum, m_lblLimitTime)
  OPERATIONS(ViewTiny_IgniteFireWork, Show, Renew, Explosion)
};

// What the clips call on their way.
class AnimationPlay : public Component {
 private:
  void PlayAnim() { node()->Above<ViewTiny_IgniteFireWork>()->StartCorAnimPlay(); }
  void StartUpFlay();
  Ref<TweenPosition> m_FlyUp;
  FIELDS(AnimationPlay, m_FlyUp)
  OPERATIONS(AnimationPlay, PlayAnim, StartUpFlay)
};

}  // namespace game
