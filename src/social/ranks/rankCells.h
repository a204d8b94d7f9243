// Smaller parts of rankings.
#pragma once

#include <optional>

#include "hub/icons/IBaseIcon.h"
#include "web/GameEntryRecords.h"

namespace game {

class FishRankIcon : public IBaseIcon {
 protected:
  void OnShown() override { Show(); }
};

// Rows of the ranking by titles.
class GameUserInfo : public Component {
 public:
  void Init(const DataGameEntryRes& entry);

 private:
  Ref<Sprite> m_head;
  Ref<Label> m_name, m_rank, m_score;
  FIELDS(GameUserInfo, m_head, m_name, m_rank, m_score)
};

class InGameItem : public Component {
 public:
  void Init(const std::optional<DataGameEntryRes>& entry);  // none: a place that nobody has

 private:
  Ref<Sprite> m_head, m_medal, m_ground;
  Ref<Label> m_name, m_rank, m_score;
  FIELDS(InGameItem, m_head, m_medal, m_ground, m_name, m_rank, m_score)
};

class RankStarMid : public Component {
 public:
  void Star(int level);

 private:
  Ref<Grid> mGrid;
  Ref<Node> m_objStar;
  FIELDS(RankStarMid, mGrid, m_objStar)
};

}  // namespace game
