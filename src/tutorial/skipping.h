// A new player chooses whether he wants the lessons of the first catches.
#pragma once

#include "ui/window/IView.h"

namespace game {

class OnclickEnhance;

// He wants them, or has been through them; the server may reward that once.
void KeepLessons();
// With the first welcome over: asks, unless he has chosen before.
void OfferLessons();

class LessonQuestion : public IView_Tiny {
 public:
  void In() override;
  void Out() override;

 protected:
  void OnCreated() override;
  virtual void Answer(bool wantsLessons) = 0;
  virtual const char* Step() const = 0;  // for the statistics of the first minutes

 private:
  Ref<OnclickEnhance> m_yes, m_no;
  FIELDS(LessonQuestion, m_yes, m_no)
};

class ViewTiny_SkipNewTut : public LessonQuestion {
  void Answer(bool wantsLessons) override;
  const char* Step() const override { return "50"; }
};

class ViewTiny_SkipNewTut_MakeSure : public LessonQuestion {
  void OnCreated() override;
  void Answer(bool wantsLessons) override;
  const char* Step() const override { return "53"; }
  Ref<Label> lbl_Desc;
  FIELDS(ViewTiny_SkipNewTut_MakeSure, lbl_Desc)
};

}  // namespace game
