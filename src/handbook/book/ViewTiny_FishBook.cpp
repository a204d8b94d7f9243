/*
 * Runs the book window: it builds the catalogue, turns between it and the fish pages, and renews
 * what they show. _iCurPage is 0 for the catalogue and n for place n, whose data and sheet sit at
 * n - 1. Buttons and drags go through Turn, which checks the page and the touch lock. Turn, Exit
 * and OnViewToSub start TurnPage, which sets the page, updates head and arrows, and fills the new
 * sheet before it fades in. Fish cells are made once for a page, catalogue cells anew at each
 * return.
 */
#include "handbook/book/ViewTiny_FishBook.h"

#include <algorithm>
#include <cmath>

#include "boot/PreStart.h"
#include "core/zq_EventManager.h"
#include "data/tables/FishTables.h"
#include "data/zq_GameData.h"
#include "engine/animator.h"
#include "engine/resources.h"
#include "engine/text.h"
#include "engine/texture.h"
#include "engine/touch.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "handbook/HandBookSInfo.h"
#include "handbook/book/Anima_HandBookIcon.h"
#include "handbook/book/BookTopProgress.h"
#include "handbook/book/ViewItem_BookMain.h"
#include "handbook/book/ViewItem_BookSub.h"
#include "player/zq_UserInfo.h"
#include "scene/place/ScenePlace.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "tutorial/Tut_Switch.h"
#include "tutorial/features/Lesson.h"
#include "ui/button/ClickDad.h"
#include "ui/mask/View_Masks.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/widgets/splashEffect.h"
#include "ui/window/UISceneManager.h"

namespace game {

REGISTER(ViewTiny_FishBook, IView_Tiny)

namespace {

// Longer than the 0.3 seconds of waiting and 0.2 of fading in TurnPage together, so that Turn
// takes no new page before the last one stands.
constexpr float kTurn = 0.75F;  // seconds without touches

}  // namespace

void ViewTiny_FishBook::OnCreated() {
  IView_Tiny::OnCreated();
  m_btnBackCateLog->onClick = {this, [this] { Turn(0); }};
  // Turn rejects what lies outside the open pages, so the buttons need no check of their own.
  m_btnLeftArrow->onClick = {this, [this] { Turn(_iCurPage - 1); }};
  m_btnRightArrow->onClick = {this, [this] { Turn(_iCurPage + 1); }};
  // Patterns to copy from; the copies are switched on when they are made.
  m_goMainItem->node()->active(false);
  m_goSubItem->node()->active(false);
  m_goTopContent->node()->active(false);
  for (const Ref<Widget>& page : m_arrTmSubItems) page->node()->active(false);
}

// BookTopProgress sends this again when a star is granted after the book has gone.
void ViewTiny_FishBook::OnDestroyed() { zq_EventManager::Notify("bookclose"); }

// --- In and out

void ViewTiny_FishBook::Show(ActionDefault act) {
  const auto open = [this] {
    In();
    AddMainBookList();
    ShowArrows();
    m_actDefultIn();
    VoiceCtrl_UIS::Play(zq_UI_SOUND::GoBook);
  };
  const auto choose = [this, act] {
    if (act) return act();
    // Places count from 0 here, pages from 1. OnViewToSub leaves the catalogue open if that place
    // is still closed.
    if (UISceneManager::IsInGame()) OnViewToSub(ScenePlace::Index() + 1);
  };
  splashEffect::Instance->PlayAnima({this, open}, 0.3F, {this, choose});
}

void ViewTiny_FishBook::Exit(ActionDefault act) {
  // From a page this is one step back, and act is not called.
  if (_iCurPage > 0) {
    VoiceCtrl_UIS::Play(zq_UI_SOUND::BookPageUp);
    start(TurnPage(0));
    return;
  }
  const auto close = [this, act] {
    VoiceCtrl_UIS::Play(zq_UI_SOUND::PublicOut);
    m_actDefultOut();
    act();
    Out();
  };
  splashEffect::Instance->PlayAnima({this, close}, 0.3F);
}

void ViewTiny_FishBook::Out() {
  IView_Tiny::Out();
  EndLessons();
}

void ViewTiny_FishBook::EndLessons() {
  if (!Tut_Switch::sm_bTutBook && !Tut_Switch::sm_bTutGetAllBook) return;
  PreStart::Instance->CommonMarkDestroy(false);
  if (Tut_Switch::sm_bTutBook) Lesson::Report(70);
  Lesson{Tut_Switch::sm_bTutBook}.End();
  Lesson{Tut_Switch::sm_bTutGetAllBook}.End();
}

// --- The catalogue

int ViewTiny_FishBook::OpenPages() {
  const int level = zq_UserInfo::UserData()->m_nLevel();
  // The count serves as the number of the last open page, which needs a list sorted by open level.
  // With levels 1, 5 and 10 and a player at 7 it is 2, and page 3 stays closed.
  return static_cast<int>(std::ranges::count_if(
      zq_GameData::ListHandBook, [level](const auto& chapter) { return chapter->m_iOpenLevel <= level; }));
}

void ViewTiny_FishBook::AddMainBookList() {
  for (const Ref<ViewItem_BookMain>& cell : _listMainHandBook) Destroy(cell->node());
  _listMainHandBook.clear();
  for (int i = 0; i < std::ssize(zq_GameData::ListHandBook); ++i) {
    const Ref<Node> made = m_goMainItem->node()->CopyInto(m_gridMain);
    made->active(true);
    const auto cell = made->Get<ViewItem_BookMain>();
    cell->m_btnEnter->onClick = {this, [this, i] {
                                   VoiceCtrl_UIS::Play(zq_UI_SOUND::BookClick);
                                   Turn(i + 1);
                                 }};
    _listMainHandBook.push_back(cell);
  }
  m_gridMain->Get<Grid>()->Reposition();
  FillMainBookList();
}

void ViewTiny_FishBook::FillMainBookList() {
  const int open = OpenPages();
  for (int i = 0; i < std::ssize(_listMainHandBook); ++i) {
    const auto at = static_cast<std::size_t>(i);
    _listMainHandBook[at]->Init(i, *zq_GameData::ListHandBook[at], i < open);
  }
  // Has to follow the loop, as Init clears the marks.
  NewCtrl();
  SetTotalPercent();
}

// Marks the places where a fish has something for the player.
void ViewTiny_FishBook::NewCtrl() {
  // The same test as ViewItem_BookSub::HasReward, but on the records, since the cells of a page
  // don't exist before it is first opened.
  const auto waits = [](const Ptr<zq_HandBookSubData>& entry) {
    const Ptr<FishingRec> record = zq_UserInfo::GetFishRecord(entry->m_strSubBookFishID);
    return record && record->RewardGrade <= record->Grade;
  };
  const auto open = static_cast<std::size_t>(OpenPages());
  for (std::size_t i = 0; i < std::min(open, _listMainHandBook.size()); ++i) {
    _listMainHandBook[i]->SetNewActive(std::ranges::any_of(zq_GameData::ListHandBook[i]->m_subDataList, waits));
  }
}

void ViewTiny_FishBook::SetTotalPercent() {
  m_AllSchedule_Book->text(Text::Format(
      "{0} {1}/{2}", {LocalizationFishS::Get("_BookCompletePercent_Total"),
                      HandBookSInfo::Instance().GetPlacesTotalCompleteNum(), zq_GameData::GetDicHandBookCount()}));
}

// --- Pages

void ViewTiny_FishBook::OnViewToSub(int iMainIndex) {
  if (iMainIndex >= 1 && iMainIndex <= OpenPages() && iMainIndex != _iCurPage) start(TurnPage(iMainIndex));
}

void ViewTiny_FishBook::PageTo(float disMoved) {
  constexpr float enough = 20;
  // On page 3, -45 units lead to page 4 and 45 back to page 2, while 12 are too few to turn.
  if (std::abs(disMoved) >= enough) Turn(disMoved > 0 ? _iCurPage - 1 : _iCurPage + 1);
}

void ViewTiny_FishBook::SetMainPageBg() {
  m_texBg->texture = Resources::Load<Texture>("ScaleTexture/Book/bg/Map_0" + std::to_string(_iCurPage));
}

// A drag across a page. What lies over it keeps its touches.
void ViewTiny_FishBook::Tick() {
  for (const Touch::Finger& finger : Touch::fingers()) {
    if (finger.phase != TouchPhase::Ended || _iCurPage == 0) continue;
    // In units rather than pixels, as PageTo measures its least distance in them.
    const Vec2 way = (finger.position - finger.start) * Screen::UnitsPerPixel();
    if (std::abs(way.x) > std::abs(way.y) && finger.pressed && finger.pressed->IsBelow(mGo.get())) PageTo(way.x);
  }
}

void ViewTiny_FishBook::Turn(int page) {
  if (page == _iCurPage || page < 0 || page > OpenPages() || View_Masks::IsLock()) return;
  VoiceCtrl_UIS::Play(zq_UI_SOUND::BookPageUp);
  start(TurnPage(page));
}

// The old page fades while the sheet turns, then the new one comes in.
Routine ViewTiny_FishBook::TurnPage(int page) {
  constexpr float fade = 0.2F, untilNew = 0.3F;
  View_Masks::LockSecond(kTurn);
  const auto sheet = [this](int number) {
    return number == 0 ? m_catalog : m_arrTmSubItems[static_cast<std::size_t>(number - 1)];
  };
  // Looked up before _iCurPage changes, as the old sheet is found by it. The callers see to it
  // that page is another one; otherwise the same sheet would be faded out and in.
  const Ref<Widget> from = sheet(_iCurPage), to = sheet(page);
  const bool isBack = page < _iCurPage;
  _iCurPage = page;
  Tween::Alpha(from, 0, fade).OnEnd([from] { from->node()->active(false); });
  m_animPage->node()->active(true);
  m_animPage->Start(isBack ? "BookPageR" : "BookPage");
  ShowHead(page);
  ShowArrows();
  co_await Seconds(untilNew);
  // The old sheet needs 0.2 seconds to fade and the wait was 0.3, so it is out of sight. Filling
  // comes before the fade in and before _CheckDoReward, which looks at the cells.
  page == 0 ? AddMainBookList() : Fill(page);
  Tut_Switch::TutBook();
  to->alpha(0);
  to->node()->active(true);
  Tween::Alpha(to, 1, fade);
  if (page > 0) _CheckDoReward(page);
}

void ViewTiny_FishBook::ShowHead(int page) {
  // Read before the head is switched on: pictures already in view move to the new place, otherwise
  // they lie there at once.
  const bool wasShown = m_goTopContent->node()->active();
  m_AllSchedule_Book->node()->active(page == 0);
  m_goTopContent->node()->active(page > 0);
  if (page == 0) return;
  m_goTopContent->alpha(0);
  Tween::Alpha(m_goTopContent, 1, 0.3F);
  wasShown ? m_tmTopSub->PlayPlaceIconAnima(page) : m_tmTopSub->InitBookIcon(page);
  m_lblTopPlace->text(
      LocalizationFishS::Get(zq_GameData::ListHandBook[static_cast<std::size_t>(page - 1)]->m_strHandBookID));
  m_goTopProgress->ShowTopInfo(page);
}

void ViewTiny_FishBook::ShowArrows() {
  m_btnLeftArrow->node()->active(_iCurPage > 0);
  m_btnRightArrow->node()->active(_iCurPage < OpenPages());
  m_btnBackCateLog->node()->active(_iCurPage > 0);
  m_lblCurPage->text(_iCurPage > 0 ? Text::Format("{0}/{1}", {_iCurPage, OpenPages()}) : "");
}

// Its fish, when it is opened for the first time.
void ViewTiny_FishBook::Fill(int page) {
  const Ref<Node> sheet = m_arrTmSubItems[static_cast<std::size_t>(page - 1)]->node();
  // A sheet that has children is kept as it is; Renew brings its cells up to date.
  if (sheet->childCount() > 0) return;
  for (const Ptr<zq_HandBookSubData>& entry :
       zq_GameData::ListHandBook[static_cast<std::size_t>(page - 1)]->m_subDataList) {
    const Ref<Node> cell = m_goSubItem->node()->CopyInto(sheet);
    cell->active(true);
    cell->Get<ViewItem_BookSub>()->Init(entry);
  }
  sheet->Get<Grid>()->Reposition();
}

void ViewTiny_FishBook::Renew() {
  for (const Ref<Widget>& page : m_arrTmSubItems) {
    // Hidden pages are included, since Fill doesn't touch them again. The catalogue can wait while
    // a page is open, because TurnPage(0) rebuilds it.
    for (const Ref<ViewItem_BookSub>& fish : page->node()->AllBelow<ViewItem_BookSub>(Node::Inactive)) fish->Refresh();
  }
  _iCurPage > 0 ? m_goTopProgress->Renew() : FillMainBookList();
}

// --- What waits there

void ViewTiny_FishBook::_CheckDoReward(int page) {
  const auto cells =
      m_arrTmSubItems[static_cast<std::size_t>(page - 1)]->node()->AllBelow<ViewItem_BookSub>(Node::Inactive);
  if (std::ranges::any_of(cells, &ViewItem_BookSub::HasReward)) start(PlayRewards(cells));
}

void ViewTiny_FishBook::ShowRewardAnima() {
  // Fading in, staying and fading out take this long each, 1.2 seconds in all.
  constexpr float moment = 0.4F;
  Tween::KillAll(m_tmRewardPromopt);
  Sequence()
      .Append(Tween::Alpha(m_tmRewardPromopt, 1, moment))
      .Wait(moment)
      .Append(Tween::Alpha(m_tmRewardPromopt, 0, moment));
}

Routine ViewTiny_FishBook::PlayRewards(std::vector<Ref<ViewItem_BookSub>> cells) {
  co_await Seconds(0.3F);
  for (const Ref<ViewItem_BookSub>& cell : cells) {
    // A cell can be destroyed during the waits. The tenth one moves after 0.3 + 9 * 0.08 = 1.02
    // seconds.
    if (!cell) continue;
    cell->HasReward() ? cell->PlayReward() : cell->PlayStarAnimNew();
    co_await Seconds(0.08F);
  }
}

}  // namespace game
