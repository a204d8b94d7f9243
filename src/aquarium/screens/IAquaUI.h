// A screen of the aquarium. It arranges itself anew when the device is laid on its side. Screens lie on each other in
// AquaUISceneManager.
#pragma once

#include "ui/window/IView.h"

namespace game {

class ClickDad;
class AquaValues;

ENUM(AquaUIInterface, Null, AquaMainUI, NormalFishMainUI, NormalFishInfoUI, PsionicFishMainUI, PsionicFishInfoUI,
     AquariuListUI, FriendMainUI)

// Stands on what lies elsewhere, or is of another size, while the screen is on its side: seen with its left side down.
class AquaPlace : public Component {
 public:
  Vec3 across{0};
  Vec2 acrossSize{0};  // 0 0: the same
  // On a longer or shorter screen it keeps its distance to that end, and grows with the screen: upright 1 is the upper
  // one, on its side the right one, and -1 the other. With 0.5 it goes half the way.
  float end = 0, acrossEnd = 0;
  bool grows = false;  // upright
  void Arrange(bool isCrosswise);

 private:
  void Resize(Vec2 size);
  bool m_isKnown = false;
  Vec3 m_upright{0};
  Vec2 m_uprightSize{0};
  FIELDS(AquaPlace, across, acrossSize, end, acrossEnd, grows)
};

class IAquaUI : public IViewInner {
 public:
  // Made when it is needed; none for a kind without a screen.
  static Ref<IAquaUI> Instance(AquaUIInterface kind);
  template <class T>
  static Ref<T> Of() {
    return Instance(T::Kind).template As<T>();
  }
  static void DestroyAll();
  // A popup lies as the device does, the second one before the blurred tank.
  static void Turn(const Ref<IView>& popup);
  static void FollowTurn(const Ref<IView>& popup);

  void In() override;
  virtual void Show();
  virtual void Exit();
  virtual void Refill() { In(); }  // with what the player has now
  virtual AquaUIInterface AquaUiType() const = 0;
  // The player's gold and jewels, as they are now. On a list they fade in and out.
  virtual void ShowValue();
  virtual void CloseValue();
  virtual bool IsNextUIClose() const { return true; }  // it goes while another one lies on it

  // 0 while a popup lies in its place.
  static float Alpha(AquaUIInterface kind);
  static void Alpha(AquaUIInterface kind, float alpha);

  // The player's gold, jewels and the event's coins, on the screen in front.
  static void ShowValues();
  static Ref<AquaValues> Values();

 protected:
  void OnCreated() override;
  void OnDestroyed() override { Listen(false); }
  void Tick() override;
  void Listen(bool isOn);
  virtual void Arrange(bool isCrosswise);  // and lets it appear anew
  static bool AreTanksFull();

  Ref<AquaValues> MWidValue;

 private:
  Ref<ClickDad> MBthReturn;
  FIELDS(IAquaUI, MBthReturn, MWidValue)
  OPERATIONS(IAquaUI, ShowValue, CloseValue)
};

}  // namespace game
