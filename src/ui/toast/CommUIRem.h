// Short messages that need no window. Each is a new copy of a template under RunTutorial/, above all popups; nothing
// queues but the reward lines. The player cannot cast while a toast is up.
//
//   CommUIRem::ShowCommonMark("_Gold_NotEnough");
#pragma once

#include <string_view>
#include <vector>

#include "core/Callbacks.h"
#include "engine/object.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

class RewardMark;
struct Equip;
struct Trial;

struct CommUIRem {
  using Args = LocalizationFishS::Args;

  // Texts are keys of the string table. `act` runs when the toast begins to fade; `spritename` is another plate.
  static void ShowCommonMark(std::string_view text, std::string_view spritename = "", ActionDefault act = {},
                             float showTime = 1.3F, const Args& arg = {});
  // With the icon of a currency.
  static void ShowCommonMark(std::string_view text, std::string_view spritename, float showTime, ActionDefault act = {},
                             const Args& arg = {});
  static void ShowCommonMark_Pos(std::string_view text, Vec3 pos, ActionDefault act = {}, float showTime = 1.3F,
                                 const Args& arg = {});
  // The second style, for 2 s; it may drift upward. The caller may move what it gets.
  static Ref<Node> ShowCommonMark2(std::string_view text, Vec3 vec, bool NeedMove = false, ActionDefault act = {},
                                   const Args& arg = {});
  static void GoogleTip(std::string_view text, float showTime = 1) { ShowCommonMark(text, "", {}, showTime); }
  // The newest toast of each style.
  static void DestroyGameObj();
  static void DestroyGameObj2();

  // Lines that rise one after another. Texts are shown as they are.
  static void ShowReward(const std::vector<Ptr<Equip>>& equips);
  static void ShowReward(Ptr<Equip> equip);
  static void ShowExpired(const std::vector<Ptr<Trial>>& trials);
  static void ShowTip2(std::string_view tip);
  static std::vector<Ref<RewardMark>>& List_RewardQueue();  // those on screen, the oldest first

  static void ShowTip(std::string_view tip);
  static void ShowRankChange(int oldRank, int newRank);
  // "Working …" until it is hidden.
  static void ShowLongTimeTip();
  static void HideLongTimeTip();
};

// The life of a toast: it pops up, stays and fades.
class Destroy_ : public Component {
 public:
  void Init(ActionDefault act = {}, float fStayTime = 1.3F);

 protected:
  void OnDestroyed() override;
};

// Destroys its object when a countdown has run out.
class CommDestroy : public Component {
 public:
  void InitializeNew(bool begin, float timer, float original);

 protected:
  void Tick() override;

 private:
  bool m_beginTimer = false;
  float m_fTimer = 7, m_fOriginalTimer = 7;
};

}  // namespace game
