/*
 * Turns the pages of a course by keeping one node of a list active, and opens either of two
 * courses from a popup. After each turn SetArrow writes the title and number anew and hides the
 * arrow that would lead off the list. ChoosePage relies on that to keep its index in range.
 */
#include "tutorial/guides/courses.h"

#include "core/util/numbers.h"
#include "engine/text.h"
#include "engine/widgets.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/builtIn.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(CoursePages, IView_Tiny)
REGISTER(ViewTiny_BasicTut, CoursePages)
REGISTER(ViewTiny_AdvanceTut, CoursePages)
REGISTER(ViewTiny_HelpNovice, IView_Tiny)

void CoursePages::OnCreated() {
  IView_Tiny::OnCreated();
  m_BtnArrowLeft->onClick = {this, [this] { ChoosePage(true); }};
  m_BtnArrowRight->onClick = {this, [this] { ChoosePage(false); }};
  // With an empty list the body never runs, so front() isn't asked for a page that doesn't exist.
  for (const Ref<Node>& page : m_PageObjs) page->active(page == m_PageObjs.front());
  SetArrow();
}

void CoursePages::ChoosePage(bool isLeft) {
  m_PageObjs[static_cast<std::size_t>(_CurPageIndex)]->active(false);
  _CurPageIndex += isLeft ? -1 : 1;
  m_PageObjs[static_cast<std::size_t>(_CurPageIndex)]->active(true);
  SetArrow();
}

void CoursePages::SetArrow() {
  const int page = _CurPageIndex + 1, pages = static_cast<int>(m_PageObjs.size());
  const std::string number = IsChinese() ? ZqUtil::GetChianIndex(page) : std::to_string(page);
  // The default pattern takes the course's name alone; one with {1} in it shows the number too.
  m_LblTitle->text(Text::Format(m_title, {LocalizationFishS::Get(m_name), number}));
  m_LblbPage->text(Text::Format("{0}/{1}", {page, pages}));
  // Of 5 pages, index 0 reads "1/5" without a left arrow and index 4 reads "5/5" without a right
  // one.
  m_BtnArrowLeft->node()->active(page > 1);
  m_BtnArrowRight->node()->active(page < pages);
}

void ViewTiny_HelpNovice::OnCreated() {
  IView_Tiny::OnCreated();
  m_btnBasicTut->onClick = [] { SingleView<ViewTiny_BasicTut>::Instance()->Open(); };
  m_btnAdvancedTut->onClick = [] { SingleView<ViewTiny_AdvanceTut>::Instance()->Open(); };
}

}  // namespace game
