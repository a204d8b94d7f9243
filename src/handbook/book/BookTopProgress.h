// The head of a page of the fish book: how far the player is on the way to its next star, and the chest that comes with
// it.
#pragma once

#include <vector>

#include "ui/window/IView.h"

namespace game {

class BoxReward;
class ClickDad;
struct ResHandbookStarReward;

class BookTopProgress : public Component {
 public:
  Ref<ClickDad> m_btnGift;      // the chest, once it can be opened
  void ShowTopInfo(int level);  // of a page, from 1
  void Renew();                 // when it shows another star than is the next
  int level() const { return m_level; }

 protected:
  void OnCreated() override;

 private:
  void ShowInfo(int starCurrent, int completeNum, int totalNum);
  Routine Count(int completeNum, int totalNum);
  Routine StartAni();
  void BtnGiftOnClick();
  void OnStar(const ResHandbookStarReward& reply);
  Routine Celebrate(int star);

  int m_level = 0, m_next = 0;  // the star
  Ref<ClickDad> m_btnGiftDisable;
  Ref<Label> m_lblProgressNum, m_lblGiftName;
  Ref<Slider> m_sprForeground;
  Ref<Widget> m_goFlash, m_goBgBlack;
  Ref<BoxReward> m_goItems;
  std::vector<Ref<Sprite>> m_sprStars;
  FIELDS(BookTopProgress, m_btnGift, m_btnGiftDisable, m_lblProgressNum, m_lblGiftName, m_sprForeground, m_goItems,
         m_goFlash, m_goBgBlack, m_sprStars)
};

}  // namespace game
