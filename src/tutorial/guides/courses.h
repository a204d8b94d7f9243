// Two picture books about fishing, and the popup that offers them to who has lost a fish.
#pragma once

#include "ui/window/IView.h"

namespace game {

class ClickDad;

class CoursePages : public IView_Tiny {
 protected:
  void OnCreated() override;

 private:
  void ChoosePage(bool isLeft);
  void SetArrow();
  Ref<Label> m_LblTitle, m_LblbPage;
  Ref<ClickDad> m_BtnArrowLeft, m_BtnArrowRight;
  std::vector<Ref<Node>> m_PageObjs;
  std::string m_name;           // the key of the course's title
  std::string m_title = "{0}";  // as it shows, with the page's number
  int _CurPageIndex = 0;
  FIELDS(CoursePages, m_LblTitle, m_LblbPage, m_BtnArrowLeft, m_BtnArrowRight, m_PageObjs, m_name, m_title)
};

class ViewTiny_BasicTut : public CoursePages {};
class ViewTiny_AdvanceTut : public CoursePages {};

class ViewTiny_HelpNovice : public IView_Tiny {
 protected:
  void OnCreated() override;

 private:
  Ref<ClickDad> m_btnBasicTut, m_btnAdvancedTut;
  FIELDS(ViewTiny_HelpNovice, m_btnBasicTut, m_btnAdvancedTut)
};

}  // namespace game
