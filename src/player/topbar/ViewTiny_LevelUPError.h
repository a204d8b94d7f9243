// Celebrates a new level: what it brings, and what it opens. The rewards are given when it closes.
#pragma once

#include <optional>
#include <vector>

#include "data/zq_GameData.h"
#include "player/state/LateGoods.h"
#include "ui/window/IView.h"

namespace game {

class OnclickEnhance;
struct ResBuyEnergy;
struct zq_MapData;

class ViewTiny_LevelUPError : public IView_Tiny {
 public:
  // For the queue of popups; `act` runs when it closes.
  void QueueIn(int oldLevel, int nowLevel, ActionDefault act);
  void Init(int oldLevel, int level);
  void OnClose() { CloseIt(); }
  void CloseIt();
  void OnTinyEscape() override;
  void In() override;
  void Out() override;
  void _isPlayAnimTime();

 protected:
  void OnCreated() override;

 private:
  Routine _PlayBtn();
  void SetOpenFunc();
  Ptr<zq_MapData> GetOpenScene() const;
  void PlaceLevel();
  void Leave();
  void OnTold(const ResBuyEnergy& now);
  void TakeRewards() const;
  bool HasReached(int level) const;

  Ref<ClipPlayer> Btn, m_TopAni;
  Ref<OnclickEnhance> m_btnYes;
  Ref<Label> m_lblShadow, m_lblLevelNum, m_lblAddEnergy, m_lblAddJewel, m_LblTip;
  Ref<Sprite> mSprLevel;
  Ref<Node> m_Boom;
  ActionDefault ActClose;
  std::optional<LateGoods> m_rewards;  // once the server has told what the player has with them
  int m_level = 0, m_oldLevel = 0;
  std::vector<LevelUpClass> opens;
  FIELDS(ViewTiny_LevelUPError, Btn, m_TopAni, m_btnYes, m_lblShadow, m_lblLevelNum, m_lblAddEnergy, m_lblAddJewel,
         m_LblTip, mSprLevel, m_Boom)
};

// A cell for something that a level opens.
class LevelUpItem : public Component {
 public:
  void Init(std::string_view spriteName, std::string_view name, std::string_view level);

 private:
  Ref<Sprite> MainBg;
  Ref<Label> Name, Level, Desc;
  FIELDS(LevelUpItem, MainBg, Name, Level, Desc)
};

}  // namespace game
