/*
 * Opens, closes and fetches windows by name through UI_ViewPool, so that callers need no window
 * class. Opening and closing try the popup's own operation first and fall back to its general Open
 * or Close.
 */
#include "ui/window/OpenWindows.h"

namespace game {

void OpenWindows::Open(const Ref<IView_Tiny>& popup, const ActionDefault& opened) {
  if (!popup->Call("Show")) return popup->Open(opened);
  opened();
}

void OpenWindows::Close(std::string_view name, const ActionDefault& closed) {
  // Find loads nothing, so a popup that doesn't live isn't made just to be closed; closed then
  // runs at once.
  const Ref<IView_Tiny> popup = UI_ViewPool::Find(name).As<IView_Tiny>();
  if (!popup) return closed();
  if (!popup->Call("Exit", closed)) popup->Close(closed);
}

void OpenWindows::CloseUI(const KeyValuesUpdate& v) {
  if (const Ref<IView> window = UI_ViewPool::Give(v.Key).As<IView>()) window->Out();
}

Ref<IView_Tiny> OpenWindows::GiveTinyUI(VIEWType type, CustomPrefix folder) {
  const Ref<IView_Tiny> popup = UI_ViewPool::GiveTinyUI(EnumName(type), folder);
  const bool hasList = type == VIEWType::UI_MoveToOtherAqua || type == VIEWType::UI_Achievement ||
                       type == VIEWType::UI_InAquarium || type == VIEWType::UI_Aquarium;
  if (popup && hasList) popup->EnableAdjustChildPanel(true);
  return popup;
}

}  // namespace game
