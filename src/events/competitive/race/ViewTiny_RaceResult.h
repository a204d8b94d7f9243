// How a race has ended: the first ten, and those around the player.
#pragma once

#include "ui/window/IView.h"

namespace game {

struct ResRaceResult;
struct UserRace;
enum class RaceType : int;

class RaceResultItem : public Component {
 public:
  // `isGap`: in place of the racers between the first ten and this one.
  void Init(const UserRace& player, RaceType type, bool isGap);

 private:
  Ref<Node> m_tmInfo, m_tmRange;
  Ref<Label> m_lblRank, m_lblName, m_lblWeight, m_lblLv, m_lblRange;
  Ref<Picture> m_texhead;
  Ref<Sprite> m_spBg, m_spRank;
  FIELDS(RaceResultItem, m_tmInfo, m_tmRange, m_lblRank, m_lblName, m_lblWeight, m_lblLv, m_lblRange, m_texhead, m_spBg,
         m_spRank)
};

class ViewTiny_RaceResult : public IView_Tiny {
 public:
  void Show(const ResRaceResult& result, int place);

 protected:
  void OnCreated() override;

 private:
  Ref<Label> m_lblRaceName;
  Ref<Grid> m_grid;
  Ref<RaceResultItem> m_goItem;
  Ref<ScrollView> m_scrollView;
  FIELDS(ViewTiny_RaceResult, m_lblRaceName, m_grid, m_goItem, m_scrollView)
};

}  // namespace game
