// The choice of the game's language. It holds from the next start on, so the game closes.
#pragma once

#include "ui/window/IView.h"

namespace game {

class ViewTiny_Language : public IView_Tiny {
 protected:
  void OnCreated() override;

 private:
  struct Choice;
  const Choice* Chosen() const;
  std::string LookLang() const;  // English without a choice
  void Ask();
  void Choose();

  Ref<Label> lblTitle;
  Ref<Toggle> togChinese, togTrandition, togEnglish, togIndonesia;
  FIELDS(ViewTiny_Language, lblTitle, togChinese, togTrandition, togEnglish, togIndonesia)
  OPERATIONS(ViewTiny_Language, Ask)
};

}  // namespace game
