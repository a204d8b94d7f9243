// The psionic fish of the shown tank, and those that wait outside.
#pragma once

#include "aquarium/screens/AquaListUI.h"

namespace game {

// Declares the list screen for psionic fish, its two kinds of cell, and the text and icon for what
// a fish gives. The screen fills one grid with fish in the tank and another with idle ones. Cells
// in the tank keep their fish and redraw it each second, while idle cells are set up once per
// Init.
struct PsionicFishInfo;

class AquaPsFishMainUI : public AquaListUI {
 public:
  static constexpr AquaUIInterface Kind = AquaUIInterface::PsionicFishMainUI;
  AquaUIInterface AquaUiType() const override { return Kind; }
  bool IsNextUIClose() const override { return false; }
  void Show() override;
  void UpdateUi() override;

 protected:
  void OnCreated() override;
  void OnDestroyed() override;

 private:
  void OnGift(const struct KeyValuesUpdate& change);

  Ref<Label> m_LblAquaName, m_LblFishNum;
  Ref<Grid> m_IdleFishGrid;
  Ref<Node> m_IdleFishObj;
  FIELDS(AquaPsFishMainUI, m_LblAquaName, m_LblFishNum, m_IdleFishGrid, m_IdleFishObj)
};

// One in the tank.
class UI_AquaPsFish : public Component {
 public:
  void Init(const Ptr<PsionicFishInfo>& fish);

 protected:
  void OnCreated() override;

 private:
  void Show();
  void Collect();

  // Null until Init. Show may later swap it for a newer record of the same fish.
  Ptr<PsionicFishInfo> psFishInfo;
  Ref<Label> m_LblName, m_LblReward, m_LblRewardNum, m_LblAddAttri;
  Ref<Sprite> m_FishIcon, m_SprRewardIcon;
  std::vector<Ref<Sprite>> m_Mood;
  Ref<Node> m_LblRewardMax;
  Ref<ClickDad> m_BtnReceive, m_BtnFishInfo, m_BtnFeed;
  FIELDS(UI_AquaPsFish, m_LblName, m_LblReward, m_LblRewardNum, m_LblAddAttri, m_FishIcon, m_SprRewardIcon, m_Mood,
         m_LblRewardMax, m_BtnReceive, m_BtnFishInfo, m_BtnFeed)
};

// One outside.
class UI_IdlePsFish : public Component {
 public:
  void Init(const Ptr<PsionicFishInfo>& fish);

 private:
  Ref<Sprite> m_FishIcon;
  Ref<ClickDad> m_BtnFishInfo;
  FIELDS(UI_IdlePsFish, m_FishIcon, m_BtnFishInfo)
};

// What a psionic fish gives, by its row.
struct PsFishGift {
  std::string text, icon;
  // The fish must have a table row, as this is not tested. An unknown StarType is logged and gives
  // an empty gift.
  static PsFishGift Of(const PsionicFishInfo& fish);
};

}  // namespace game
