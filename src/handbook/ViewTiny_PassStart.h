// How far the player is with the fish of the present place, and with it the fish that rules there. Leads to its page of
// the fish book.
#pragma once

#include <string>

#include "ui/window/IView.h"

namespace engine {
class Showcase;
}

namespace game {

class ClickDad;
struct RewardItem;

class ViewTiny_PassStart : public IView_Tiny {
 public:
  void FirstShow(int iPlaceID);  // of a chapter of the book, from 0
  void _RegisterHandBook();      // turns to its page

  // The step of the collection's reward, 1 to 3, that so many fish are worth; and the one that is kept for the place.
  static int StepFor(int collectNum);
  void ParseData_CollectRewardRecord(int collectNum);
  int BookCollectReward() const;
  static RewardItem GetNewItem(const std::string& ItemId, int iCount);

 protected:
  void OnCreated() override;

 private:
  std::string _placeName;
  Ref<Showcase> m_tFishPar;
  Ref<Label> m_uPassLable, m_lblDailyProgress, m_lblFishName;
  Ref<ClickDad> m_goBookHand;
  FIELDS(ViewTiny_PassStart, m_tFishPar, m_uPassLable, m_lblDailyProgress, m_lblFishName, m_goBookHand)
};

}  // namespace game
