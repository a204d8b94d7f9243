// Congratulates the player on his first place in a ranking, goes by itself, and lets the ranking follow.
#pragma once

#include "ui/window/IView.h"

namespace game {

enum class RankIn : int;

class ViewTiny_FishRankPromoted : public IView_Tiny {
 public:
  void Open(RankIn type);
  void In() override;
  void Out() override;

 private:
  Routine AutoClose();

  Ref<Label> m_lblArea, m_lblName, m_lblRankEnter;
  Ref<Picture> m_texAvatar;
  FIELDS(ViewTiny_FishRankPromoted, m_lblArea, m_lblName, m_lblRankEnter, m_texAvatar)
};

}  // namespace game
