// One coloured message that plays its clip and hides. It can be used again.
#pragma once

#include <string_view>

#include "core/Callbacks.h"
#include "engine/object.h"

namespace game {

class FloatSMsg : public Component {
 public:
  void Init(std::string_view strMsg, Color color, int FontSize, ActionDefault act = {});
  // A hidden one below the parent or the popups' root, else a new one.
  static void Show(std::string_view strMsg, Color color, int FontSize, ActionDefault act = {},
                   Ref<Node> parent = nullptr);

 protected:
  void OnHidden() override { Self->active(false); }  // with its window: it is free again

 private:
  Routine HideLater(ActionDefault act);
  Ref<Label> m_lblMsg;
  Ref<ClipPlayer> m_animIn;
  Ref<Node> Self;
  FIELDS(FloatSMsg, m_lblMsg, m_animIn, Self)
};

namespace ZqUtil {

// A short message that floats over the windows, or over the parent.
void Msg(std::string_view strMsg, Color c, Ref<Node> parent = nullptr, ActionDefault actJudge = {}, int fontSize = 35);

}  // namespace ZqUtil

}  // namespace game
