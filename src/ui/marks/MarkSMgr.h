// The badges on buttons: a number, a plain mark, or the keys that the player holds. They follow the player's state once
// a record says which button carries which badge.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/object.h"
#include "engine/values.h"

namespace game {
using namespace engine;

ENUM(NumMarkType, Aquarium, Achievement, TreasureChest, Chest_King, Chest_Sliver, Chest_Copper, HandBook, MailBox,
     Challenge, Activity, Sign, List)

// A number badge.
struct NumMarkAttr {
  bool bAlive = false;
  NumMarkType eType = NumMarkType::Aquarium;
  Ref<Node> goParent;  // what carries it
  Vec3 vBornPos{0};    // its place there
  Ref<Node> goMark;    // while it shows
  Ref<Label> lblCount;
};

// A mark that something is new.
struct MarkAttr_New : NumMarkAttr {
  std::string m_strName = "MarkNew";  // its template
};

class MarkSMgr : public Component {
 public:
  static Ref<MarkSMgr> Instance;
  enum class KeyShowMode { Main, Chest };  // a key beside the chests' button, or its count inside their windows

  void Sign_NumMark(const Ptr<NumMarkAttr>& mark);
  void SignMarkNew(const Ptr<MarkAttr_New>& mark);

  void SetAlive_NumMarkUpNew(NumMarkType eType) { _SetAlive_NumMarkNew(eType, true); }
  void SetAlive_NumMarkDownNew(NumMarkType eType) { _SetAlive_NumMarkNew(eType, false); }  // makes no new ones
  void ShowMarkNew_Yes(NumMarkType eType) { _SetMarkNewActive(eType, true); }
  void ShowMarkNew_No(NumMarkType eType) { _SetMarkNewActive(eType, false); }
  void RefreshMarkNew();
  void RefreshMarkChestKey();
  void RefreshMarkKeyInner();

  // From now on the aquarium is watched and buttons with a reward pulse.
  void ReStart();
  void ClearForClear();  // takes all number badges away; their records stay

  int GetCount(NumMarkType eType) const;
  int CalcuMailComplete() const { return 0; }
  bool m_bShowAquaNew = false;
  static Ref<Node> CreateNumMark(const Ref<Node>& parent, Vec3 position);

  // Endless pulses of a mark.
  void _PlayMarkNewAnima(const Ref<Node>& mark, float bigScale, float timeFactor);
  void _PlayMarkKeyAnima(const Ref<Node>& mark);

 protected:
  void OnCreated() override;
  void Tick() override;

 private:
  void _SetAlive_NumMarkNew(NumMarkType eType, bool up);
  void _SetMarkNewActive(NumMarkType eType, bool active);
  void WatchAquarium();
  void PulseButtons();

  std::vector<Ptr<NumMarkAttr>> _listAttr;
  std::vector<Ptr<MarkAttr_New>> _listMarkNew;
  float fCalTime = 0;
  int _iAquariumLastMaxCount = 0;
  float _fElapsedTime = 0, m_scale = 1;
  bool _bScaleAni = false, _bScaleUp = true;
};

}  // namespace game
