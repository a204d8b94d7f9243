// An event that is only a picture, with a button that leads to the store, the chests or the water.
#pragma once

#include <string>

#include "ui/window/IView.h"

namespace game {

class ClickDad;

class ViewTiny_ImageShow : public IView_Tiny {
 public:
  // `value` is the kind of event to which the button leads.
  void Show(int value, const std::string& Title, const std::string& BtnString, const std::string& TextureName);

 private:
  void Go(int value);
  Ref<Picture> m_texMainTex;
  Ref<Label> m_lblTitle;
  Ref<ClickDad> m_btnClick;
  FIELDS(ViewTiny_ImageShow, m_texMainTex, m_lblTitle, m_btnClick)
};

}  // namespace game
