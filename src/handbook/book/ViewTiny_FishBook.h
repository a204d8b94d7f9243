// The fish book: a catalogue of the places, and a page of fish for each that the player has reached.
#pragma once

#include <vector>

#include "ui/window/IView.h"

namespace game {

class Anima_HandBookIcon;
class BookTopProgress;
class ClickDad;
class ViewItem_BookMain;
class ViewItem_BookSub;

class ViewTiny_FishBook : public IView_Tiny {
 public:
  // Opens it on the catalogue, at the water on the page of that place. The action, if there is one, chooses what comes
  // instead.
  void Show(ActionDefault act);
  void Exit(ActionDefault act);      // from a page back to the catalogue, from there out
  void OnViewToSub(int iMainIndex);  // a place's page, from 1; closed ones stay closed
  void PageTo(float disMoved);       // by a drag over so many units, to the right above 0
  void SetMainPageBg();              // behind the book, the picture of the page that is open
  void ShowRewardAnima();            // for a moment, that there is a reward to take
  void Out() override;

  ActionDefault m_actDefultIn, m_actDefultOut;  // when it has opened, and when it closes
  int page() const { return _iCurPage; }        // 0: the catalogue
  const Ref<BookTopProgress>& head() const { return m_goTopProgress; }

 protected:
  void OnCreated() override;
  void OnDestroyed() override;
  void Tick() override;

 private:
  static int OpenPages();
  void AddMainBookList();
  void FillMainBookList();  // with how the player stands
  void NewCtrl();
  void SetTotalPercent();
  static void EndLessons();
  void Turn(int page);
  Routine TurnPage(int page);
  void ShowHead(int page);
  void ShowArrows();
  void Fill(int page);
  void Renew();  // with what has been taken meanwhile
  void _CheckDoReward(int page);
  Routine PlayRewards(std::vector<Ref<ViewItem_BookSub>> cells);

  int _iCurPage = 0;
  std::vector<Ref<ViewItem_BookMain>> _listMainHandBook;
  Ref<Node> m_gridMain;
  Ref<ViewItem_BookMain> m_goMainItem;
  Ref<ViewItem_BookSub> m_goSubItem;
  Ref<Widget> m_catalog;
  std::vector<Ref<Widget>> m_arrTmSubItems;  // a page for each place
  Ref<ClickDad> m_btnLeftArrow, m_btnRightArrow, m_btnBackCateLog;
  Ref<Label> m_lblTopPlace, m_lblCurPage, m_AllSchedule_Book;
  Ref<Widget> m_goTopContent, m_tmRewardPromopt;
  Ref<BookTopProgress> m_goTopProgress;
  Ref<Anima_HandBookIcon> m_tmTopSub;
  Ref<ClipPlayer> m_animPage;
  Ref<Picture> m_texBg;
  FIELDS(ViewTiny_FishBook, m_gridMain, m_goMainItem, m_goSubItem, m_catalog, m_arrTmSubItems, m_btnLeftArrow,
         m_btnRightArrow, m_btnBackCateLog, m_lblTopPlace, m_lblCurPage, m_AllSchedule_Book, m_goTopContent,
         m_tmRewardPromopt, m_goTopProgress, m_tmTopSub, m_animPage, m_texBg)
  OPERATIONS(ViewTiny_FishBook, Show, Exit, Renew, SetMainPageBg, ShowRewardAnima)
};

}  // namespace game
