/*
 * Shows a title and a line of text, waits a second and then dims the panel step by step until it
 * closes. Show fills the labels before opening, and In starts the fading.
 */
#include "quests/ViewTiny_MainQuestReveive.h"

#include "engine/widgets.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(ViewTiny_MainQuestReveive, IView_Tiny)

Ref<ViewTiny_MainQuestReveive> ViewTiny_MainQuestReveive::Instance() {
  return SingleView<ViewTiny_MainQuestReveive>::Instance();
}

void ViewTiny_MainQuestReveive::Show(std::string_view str1, std::string_view str2) {
  for (const Ref<Label>& title : {m_Title1, m_Title2}) title->text(std::string(str1));
  m_Content->text(std::string(str2));
  Open();
}

void ViewTiny_MainQuestReveive::In() {
  IView_Tiny::In();
  // An earlier fading still under way would dim and close the new message too early.
  Stop("Fade");
  start(Fade(), "Fade");
}

Routine ViewTiny_MainQuestReveive::Fade() {
  co_await Seconds(1);
  // From full alpha, 20 steps of 0.05 take about 2 seconds. The small threshold keeps a rounding
  // remainder from costing another step.
  while (mPanel->alpha() > 0.001F) {
    co_await Seconds(0.1F);
    mPanel->alpha(std::max(0.0F, mPanel->alpha() - 0.05F));
  }
  Close();
}

}  // namespace game
