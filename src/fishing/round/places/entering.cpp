// From the card of a place to the water, or into the handbook.
#include <utility>

#include "boot/PreStart.h"
#include "core/zq_EventManager.h"
#include "engine/resources.h"
#include "engine/widgets.h"
#include "events/competitive/Contests.h"
#include "fishing/round/places/CheckPointItem.h"
#include "fishing/round/places/ViewTiny_NewGoFishing.h"
#include "handbook/book/ViewTiny_FishBook.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "scene/place/places.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"
#include "ui/window/UISceneManager.h"
#include "web/EVT.h"
#include "web/GoUtilS.h"

namespace game {

namespace {

// Outlives the choice, which closes once the book is open.
Routine OpenBook(int place) {
  ViewInner_CommTops::SetCurrToLock();  // until the book tells the bar that it is open
  co_await Seconds(0.3F);
  const Ref<ViewTiny_FishBook> book = SingleView<ViewTiny_FishBook>::Instance();
  if (!book) {
    ViewInner_CommTops::SetCurrUI(CurrUIView::Select);
    co_return;
  }
  book->Show([place] {
    if (const auto choice = SingleView<ViewTiny_NewGoFishing>::Living()) choice->Close({}, true);
    SingleView<ViewTiny_FishBook>::Instance()->OnViewToSub(place);
  });
}

}  // namespace

void CheckPointItem::_GoFishClick(Ref<Node>) {
  if (_Type == zq_NowSceneType::Open && std::exchange(_bCanClick, false)) start(GoScene());
}

void CheckPointItem::_GoFishPress(Ref<Node>, bool bPress) {
  m_btnGoScene->GetSprite()->sprite = bPress ? "btn_Press" : "btn_Go";
}

Routine CheckPointItem::GoScene() {
  ViewInner_CommTops::SetCurrToLock();  // a window that opened now would stay
  if (std::exchange(Tut_Switch::sm_bTutToNextScene, false)) {
    EVT::TutEvent_Operate("fish", 70, true);
    GoUtilS::TutEvent_Operate("fish", 70, true);
  }
  const Ref<ViewTiny_NewGoFishing> choice = SingleView<ViewTiny_NewGoFishing>::Living();
  choice->_PlayAnim();
  co_await Seconds(0.5F);
  Contests::End();
  ZqUtil::_SetGLPlaceIdx(_iCurPlaceId);
  HideFish();
  choice->mActOut = {};  // the house does not come back
  choice->Close({}, false);
  zq_EventManager::Notify("Evt_LessonEnterOver");
  UISceneManager::GoFishing();
}

void CheckPointItem::_GoFishBookClick(Ref<Node>) {
  if (!_bCanClick) return;  // already on the way to the water
  HideFish();
  PreStart::GoCoroutine(OpenBook(_iCurPlaceId + 1));
}

}  // namespace game
