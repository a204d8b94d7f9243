// A fish on its page of the book: a shadow until it has been caught. Each grade at which it was caught pays once, by a
// tap.
#pragma once

#include <vector>

#include "ui/window/IView.h"

namespace game {

class ClickDad;
class IconItem;
struct FishingRec;
struct ResFishBookReward;
struct zq_HandBookSubData;

class ViewItem_BookSub : public IViewItem {
 public:
  void Init(const Ptr<zq_HandBookSubData>& entry);
  void Refresh();
  bool HasReward() const;
  void PlayStarAnimNew();  // the stars that it has come in
  void PlayReward();       // what waits hops

 private:
  void OnFish();
  void Collect();
  void ShimmerPhoto(bool isCaught);
  static void Take(const std::string& fish, const ResFishBookReward& reply);

  Ptr<zq_HandBookSubData> _data;
  Ptr<FishingRec> _fishingRecord;  // none before the first catch
  bool m_isAsking = false;
  Ref<ClickDad> m_btnFish;
  Ref<IconItem> m_sprFishIcon, m_texRewardIcon;
  Ref<Picture> m_photo;
  Ref<Label> m_lblFishName, m_lblRewardNum;
  Ref<Sprite> m_sprGrade;
  Ref<Widget> m_widgetReward, m_starLight;
  std::vector<Ref<Sprite>> m_stars;
  FIELDS(ViewItem_BookSub, m_btnFish, m_sprFishIcon, m_texRewardIcon, m_photo, m_lblFishName, m_lblRewardNum,
         m_sprGrade, m_widgetReward, m_starLight, m_stars)
};

}  // namespace game
