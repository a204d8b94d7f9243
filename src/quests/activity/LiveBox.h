// A chest for activity points: of the day, or of the week.
#pragma once

#include "engine/object.h"
#include "engine/values.h"

namespace game {
using namespace engine;

class BoxReward;
class ClickDad;
struct LivenessRewardsData;
struct ResLiveReward;

class LiveBox : public Component {
 public:
  void Init(const Ptr<LivenessRewardsData>& row, std::size_t place, const Ref<BoxReward>& inside);

 protected:
  void OnStarted() override;

 private:
  enum class Chest { Closed, Ready, Taken };
  Chest state() const;
  void SetBtn();
  void GetLiveReward();
  static void Take(const LivenessRewardsData& row, const ResLiveReward& reply);

  Ptr<LivenessRewardsData> m_row;
  // Counted from 0 among the chests of the same span, not over both; it only chooses the picture.
  std::size_t m_place = 0;
  // One view shared by all the chests of the window. It comes through Init and so isn't among the
  // FIELDS below.
  Ref<BoxReward> m_inside;
  Ref<ClickDad> m_btn;
  Ref<Label> m_number;
  Ref<Node> m_light;
  FIELDS(LiveBox, m_btn, m_number, m_light)
};

}  // namespace game
