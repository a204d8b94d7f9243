// A place in a tank: a fish, nothing, or the offer of more places.
#pragma once

#include <vector>

#include "engine/object.h"

namespace game {
using namespace engine;

class ClickDad;
class FeedFish;
class IconItem;

class AquaFishItem : public Component {
 public:
  // Can be called again on the same cell. A null feedfish gives a free place, or the offer when
  // IsAddAqua is set.
  void Init(const Ptr<FeedFish>& feedfish, bool IsAddAqua);
  void ShowFish();  // its details, and marks it

 protected:
  void OnCreated() override;
  // The fish can outlive the cell, so its events must not keep pointing here.
  void OnDestroyed() override { Listen(false); }

 private:
  void Listen(bool isOn);
  void _SetInfo();
  void Grow(int percent);
  void Gold(int gold);
  void IsRipe(bool isRipe);
  void IsLove(bool isLove);
  void PressClick();

  Ptr<FeedFish> m_DateOfFeed;
  // m_isLove is the heart as last drawn; IsLove ignores an event that repeats it.
  bool isAquaADD = false, m_isLove = false;
  // Active when there is a fish, whatever the name says.
  Ref<Widget> uiWigetIsNull;
  Ref<Label> m_lblFishName, m_lblNowPrice, m_lblAdult;
  Ref<IconItem> m_sIcon;
  Ref<Sprite> m_sFishGrade, m_sBg, m_spr_loverBg;
  std::vector<Ref<Sprite>> m_listStar;
  Ref<Widget> m_sToggle, m_SRipe, s_AquaAdd;
  Ref<ClickDad> m_btn_lover, m_btnMain;
  FIELDS(AquaFishItem, uiWigetIsNull, m_lblFishName, m_lblNowPrice, m_lblAdult, m_sIcon, m_sFishGrade, m_sBg,
         m_spr_loverBg, m_listStar, m_sToggle, m_SRipe, s_AquaAdd, m_btn_lover, m_btnMain)
};

}  // namespace game
