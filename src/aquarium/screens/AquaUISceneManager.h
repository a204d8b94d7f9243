// Leads through the aquarium: which screens lie on each other, how the device is held, and how the fish grow. It lives
// for the rest of the run, since the harbour counts the ripe fish too.
#pragma once

#include <vector>

#include "aquarium/screens/IAquaUI.h"
#include "core/Singletons.h"

namespace game {

class FeedFish;

class AquaUISceneManager : public MonoSingleton<AquaUISceneManager> {
 public:
  static bool IsThere() { return s_isThere; }
  void InAqua();  // the scene is there

  // --- Screens
  // While the game itself leads the player, only its own calls count.
  void ShowUI(AquaUIInterface ui, bool MisGuidance = false);
  // One screen back. The last one leaves the aquarium, and the action runs on the way.
  void Return(const ActionDefault& act = {});
  AquaUIInterface CurrUI() const { return m_screens.empty() ? AquaUIInterface::Null : m_screens.back(); }
  static void Exit(const ActionDefault& act);

  // --- How the device is held
  static bool IsCrosswise() { return s_isCrosswise; }  // on its side
  void IsCrosswise(bool isCrosswise);                  // tells of it in any case
  // Whether the player looks at the tank. A window over it that fills the screen, as the store, stands upright, and so
  // does all that opens above that.
  static bool IsInFront();
  static bool IsLying() { return s_isCrosswise && IsInFront(); }  // so do messages and popups that open now
  Callback<void(bool)> EventScreenTurn;
  void ChangRocKRotation();  // holds it as it is, or follows the device again
  bool isRockRotation() const { return m_isRockRotation; }
  void TweenCamer(bool);

  // --- Fish
  void UpdateDic();  // all anew
  const Map<std::string, std::vector<Ptr<FeedFish>>>& Dic_AquaFish() const { return m_fishes; }
  const std::vector<Ptr<FeedFish>>& ShownFish() const;  // of the shown tank
  int Ripe() const { return m_ripe; }
  Callback<void(int)> EventRipe;  // every second

  // --- What the player should do about a full aquarium, as a sum of GuidanceTypes
  void InitGuidance();
  int MGuidanceType() const { return m_guidance; }
  bool isGuidance() const { return m_isGuidance; }  // the game leads him

  // --- Selling and moving (selling.cpp)
  void _SaleFish(bool bAll);  // the fish on show, or all of the tank
  void _SaleAdultFish();
  void _ShowMoveTo();
  void UpdatSell();  // some have been sold
  void Renew();      // the server has told all anew: some may have gone, or their tank has become a wider one
  static Routine AquaGoldAnim(Ref<Node> from);

  void GoLastAquaFun() { Switch(true); }
  void GoNextAquaFun() { Switch(false); }

 protected:
  void OnCreated() override;
  void OnDestroyed() override;
  void Tick() override;

 private:
  Routine Enter();
  Routine OpenGuid();
  void ShowFullAnim();
  void Count();
  void Switch(bool isLast);
  void SellAll(bool onlyRipe);
  void CloseDetail();

  std::vector<AquaUIInterface> m_screens;  // the one in front last
  Map<std::string, std::vector<Ptr<FeedFish>>> m_fishes;
  int m_ripe = -1, m_guidance = 0;
  bool m_isGuidance = false, m_isRockRotation = false;
  static inline bool s_isThere = false, s_isCrosswise = false;
};

}  // namespace game
