// Brings each change of the player's values to the counter that shows it now, with its effects above all windows.
//
// A window's own counters take over while they are shown; then the first ones of the run, the top bar's, follow again.
#pragma once

#include <array>

#include "player/topbar/RoleValue.h"

namespace game {

class SaveData_User;

class RoleValueCtrlS : public Component {
 public:
  static Ref<RoleValueCtrlS> Instance();

  void Avtive(Ref<RoleValue> v);
  void InActive(RoleValue* v);
  // None when nothing shows this kind.
  Ref<RoleValue> Current(RoleKind kind) const { return m_counters.at(+kind).current; }

  // The next of three, or the first one off.
  static void PlayFireWork(bool isPlay, bool playSound);
  // The first of three that doesn't show.
  static void PlayFireWork1(bool isPlay, bool playSound);
  void ZZa();  // the first one off, after a while
  static void ChestEffectCtrl(bool show);

  Vec3 NowGoldPosition() const { return PositionOf(RoleKind::Gold); }
  Vec3 NowJewelPosition() const { return PositionOf(RoleKind::Jewel); }
  Vec3 NowEnergyPosition() const { return PositionOf(RoleKind::Energy); }
  Vec3 NowExpPosition() const { return PositionOf(RoleKind::Exp); }

  Ref<Node> m_goCashGetBook, m_goGoldGetBook;  // where flying rewards arrive

 protected:
  void OnCreated() override;
  void Tick() override;

 private:
  struct Counter {
    Ref<RoleValue> current;
    Ref<RoleValue> first;  // of the run
    int last = 0;          // value
  };
  void Follow(const Ptr<SaveData_User>& player);
  void Refresh(RoleKind kind);
  int Take(RoleKind kind, int num);  // gives the difference
  void Tell(RoleKind kind, int num, int change) const;
  Vec3 PositionOf(RoleKind kind) const;
  bool ShowAt(RoleKind kind, const Ref<Node>& effect) const;  // false: nothing shows this kind

  void _OnGoldChange(int num, bool playGetAnim);
  void _OnJewelChange(int num, bool playGetAnim);
  void _OnFishCoinChange(int num, bool playGetAnim);
  void _OnEnergyChange(int num);
  void _OnEnergyChristmasChange(int num);
  void _OnExpChange(int num);
  Routine _UpGold();
  Routine _DownGold();
  Routine _UpEnergy();
  Routine WaitTimeToCloseFire();

  Ptr<SaveData_User> m_player;
  std::array<Counter, +RoleKind::Other> m_counters;
  int _iChristmasEnergy = 0;
  Ref<Node> m_goExpGet, m_goEnergyGet, m_goCashGet, m_goCashDown, m_goGoldGet, m_goGoldDown;
  Ref<Node> m_goFireWork, m_goFireWork1, m_goFireWork2, m_goStarChest, m_goNPCChest;
  FIELDS(RoleValueCtrlS, m_goCashGetBook, m_goGoldGetBook, m_goExpGet, m_goEnergyGet, m_goCashGet, m_goCashDown,
         m_goGoldGet, m_goGoldDown, m_goFireWork, m_goFireWork1, m_goFireWork2, m_goStarChest, m_goNPCChest)
};

}  // namespace game
