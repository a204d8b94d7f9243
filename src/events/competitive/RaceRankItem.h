// A racer's row, and how a score is written.
#pragma once

#include <string>

#include "engine/object.h"

namespace game {
using namespace engine;

enum class RaceType : int;
struct UserRace;

class RaceRankItem : public Component {
 public:
  void Init(const UserRace& player);
  static std::string ScoreText(float score, RaceType type);
  static std::string ScoreText(float score);  // in the race that is being fished

 private:
  Ref<Label> m_lblRank, m_lblWeight, m_lblName;
  Ref<Sprite> m_medal;  // of the first three
  Ref<Picture> m_texAvatar;
  FIELDS(RaceRankItem, m_lblRank, m_lblWeight, m_lblName, m_medal, m_texAvatar)
};

}  // namespace game
