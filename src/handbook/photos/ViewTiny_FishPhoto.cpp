/*
 * Shows the stored photo of a fish and lets the player mark it to be taken again. The mark is the
 * last byte of the photo's file: Show reads it into _bRetake, the state on disk, and m_boolRetake,
 * the choice made here. Retake changes the choice alone; Out writes it back through RetakeCtrl.
 */
#include "handbook/photos/ViewTiny_FishPhoto.h"

#include "core/Debugger.h"
#include "engine/system/files.h"
#include "engine/widgets.h"
#include "engine/world.h"
#include "handbook/photos/photoPath.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

REGISTER(ViewTiny_FishPhoto, IView_Tiny)

void ViewTiny_FishPhoto::Show(std::string_view fishid, ActionDefault actout) {
  In();
  filename = ZqUtil::FishPhotoPathCtrl(fishid);
  const std::optional<Bytes> file = Files::Read(filename);
  if (!file || file->empty()) return Out();
  if (const Ptr<Texture> photo = Texture::FromBytes(*file)) {
    m_texMainTexture->texture = photo;
    _bRetake = m_boolRetake = file->back() == FishPhotoMark::Anew;
  } else {
    Debugger::LogError("The photo of " + std::string(fishid) + " cannot be read");
  }
  ButtonCtrl();
  actOut = std::move(actout);
}

void ViewTiny_FishPhoto::ButtonCtrl() {
  m_goRetakeTexture->active(m_boolRetake);
  m_lblRetakeLabel->text(LocalizationFishS::Get("_CameraRetake"));
  m_btnRetake->SetText(m_boolRetake ? "_RetakeNot" : "_Retake");
  m_btnFullScreen->SetText("_FullScreenShow");
  m_btnRetake->onClick = {this, &ViewTiny_FishPhoto::Retake};
  m_btnFullScreen->onClick = {this, [this] { FullScreen(true); }};
  m_btnClose->onClick = {this, &ViewTiny_FishPhoto::CloseClick};
}

void ViewTiny_FishPhoto::Retake() {
  m_boolRetake = !m_boolRetake;
  m_goRetakeTexture->active(m_boolRetake);
  m_btnRetake->SetText(m_boolRetake ? "_RetakeNot" : "_Retake");
}

void ViewTiny_FishPhoto::FullScreen(bool isFull) {
  _FullScreen = isFull;
  m_btnRetake->node()->active(!isFull);
  m_btnFullScreen->node()->active(!isFull);
}

// In full screen the first tap goes back to the window, and the next one closes it.
void ViewTiny_FishPhoto::CloseClick() { _FullScreen ? FullScreen(false) : Out(); }

void ViewTiny_FishPhoto::OnTinyEscape() {
  if (!Tut_Switch::IsTutMode()) Out();
}

void ViewTiny_FishPhoto::Out() {
  IView_Tiny::Out();
  // Comes before actOut, so that what runs next finds the file already marked.
  RetakeCtrl();
  actOut.RunLast();
}

void ViewTiny_FishPhoto::RetakeCtrl() {
  // An even number of taps ends where it began, and the file isn't touched.
  if (_bRetake == m_boolRetake) return;
  std::optional<Bytes> file = Files::Read(filename);
  if (!file || file->empty()) return;
  // Takes off an old mark first, so the file grows by one byte at the first change and keeps its
  // length at later ones.
  if (_bRetake || file->back() == FishPhotoMark::NotAnew) file->pop_back();
  file->push_back(m_boolRetake ? FishPhotoMark::Anew : FishPhotoMark::NotAnew);
  if (Files::Write(filename, *file)) _bRetake = m_boolRetake;  // one mark, however often the window is told to close
}

}  // namespace game
