// The photo that is kept of a kind of fish; the player may have it taken anew with the next catch.
#pragma once

#include "ui/window/IView.h"

namespace game {

class ClickDad;

// A photo's file is a picture, at times with one more byte behind it, which says whether the next catch replaces it.
namespace FishPhotoMark {
inline constexpr std::uint8_t Anew = 9, NotAnew = 8;
}

class ViewTiny_FishPhoto : public IView_Tiny {
 public:
  void Show(std::string_view fishid, ActionDefault actout);
  void Out() override;
  void OnTinyEscape() override;

 private:
  void ButtonCtrl();
  void Retake();
  void FullScreen(bool isFull);
  void CloseClick();
  void RetakeCtrl();

  Ref<Picture> m_texMainTexture;
  Ref<Node> m_goRetakeTexture;
  Ref<Label> m_lblRetakeLabel;
  Ref<ClickDad> m_btnRetake, m_btnFullScreen, m_btnClose;
  std::string filename;
  bool _bRetake = false, m_boolRetake = false, _FullScreen = false;  // as the file says; as the player wants it
  ActionDefault actOut;
  FIELDS(ViewTiny_FishPhoto, m_texMainTexture, m_goRetakeTexture, m_lblRetakeLabel, m_btnRetake, m_btnFullScreen,
         m_btnClose)
};

}  // namespace game
