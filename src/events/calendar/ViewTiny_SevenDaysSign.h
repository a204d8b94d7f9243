// Seven days of presents, at whose end a spirit fish moves into the aquarium. An event may also have three.
#pragma once

#include "ui/window/IView.h"

namespace game {

class ClickDad;
class IconItem;
struct ResPSignData;
struct SevenDaysSignData;

struct SevenDaysData {
  Ptr<SevenDaysSignData> info;
  bool Selected = false;  // it can be claimed now
  bool Rewarded = false;
};

class SevenDaysItem : public Component {
 public:
  void Init(const SevenDaysData& data);

 private:
  void SetIconItem(const SevenDaysSignData& day);
  void ShowCnt(const SevenDaysSignData& day);
  void SetSelected(bool isSelected);
  Ref<IconItem> m_Icon;
  Ref<Label> m_Title, m_lblDesc, m_lblCount;
  Ref<Sprite> m_SprBg;
  Ref<Node> m_Select, m_Rewarded;
  FIELDS(SevenDaysItem, m_Icon, m_Title, m_lblDesc, m_lblCount, m_SprBg, m_Select, m_Rewarded)
};

class ViewTiny_SevenDaysSign : public IView_Tiny {
 public:
  void In() override;
  void Reward();

 protected:
  void OnCreated() override;

 private:
  void CallServer();
  void InitData(const ResPSignData& res);
  Ref<Node> SevenDays, ThreeDays;
  std::vector<Ref<SevenDaysItem>> m_ItemDays, m_3DaysItem;
  Ref<ClickDad> m_btnReward7, M_btnReward3;
  FIELDS(ViewTiny_SevenDaysSign, SevenDays, ThreeDays, m_ItemDays, m_3DaysItem, m_btnReward7, M_btnReward3)
};

// A spark that runs around the model on which it stands, while that one's picture moves.
class SevenDayItemTX : public Component {
 protected:
  void OnStarted() override;
  void Tick() override;

 private:
  float PathDuration = 2;          // seconds for a lap
  Vec2 m_UVSpeed{0}, m_Ration{0};  // in a second; how far off the model's edge it runs, to the sides and up
  Ptr<Material> m_Material;
  FIELDS(SevenDayItemTX, PathDuration, m_UVSpeed, m_Ration)
};

}  // namespace game
