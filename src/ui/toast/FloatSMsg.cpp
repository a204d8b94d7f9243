/*
 * Shows a floating message from a pool of reusable objects. Show takes a hidden one or makes
 * another and hangs it below the wanted parent; Init fills it and starts HideLater, which hides it
 * after the length of its clip and so frees it for the next message.
 */
#include "ui/toast/FloatSMsg.h"

#include "engine/animator.h"
#include "engine/resources.h"
#include "engine/widgets.h"
#include "ui/mask/View_Masks.h"
#include "ui/window/UISceneManager.h"

namespace game {

REGISTER(FloatSMsg, Component)

void FloatSMsg::Init(std::string_view strMsg, Color color, int FontSize, ActionDefault act) {
  View_Masks::LockSecond(0.2F);
  m_lblMsg->text(std::string(strMsg));
  m_lblMsg->font(FontSize);
  m_lblMsg->color(color);
  Self->active(true);
  start(HideLater(std::move(act)));
}

Routine FloatSMsg::HideLater(ActionDefault act) {
  co_await Seconds(m_animIn->Length());
  const Ref<FloatSMsg> self = this;
  Self->active(false);
  // The message is hidden already, so an action that shows another one can take this same object
  // again.
  act();
}

void FloatSMsg::Show(std::string_view strMsg, Color color, int FontSize, ActionDefault act, Ref<Node> parent) {
  static std::vector<Ref<FloatSMsg>> pool;
  // Messages can be destroyed along with their parent, and the loop below reads every entry.
  std::erase(pool, nullptr);
  Ref<FloatSMsg> message;
  for (const Ref<FloatSMsg>& one : pool) {
    if (!one->Self->activeSelf()) message = one;
  }
  if (!message) {
    const Ref<Node> made = Resources::Make("View/FloatSMsg");
    if (!made) return;
    made->name("floatmsg");
    message = made->Get<FloatSMsg>();
    pool.push_back(message);
  }
  const Ref<Node> place = message->node();
  place->parent(parent ? parent : UISceneManager::IViewTiny());
  place->localPosition(Vec3(0));
  place->localScale(1);
  message->Init(strMsg, color, FontSize, std::move(act));
}

void ZqUtil::Msg(std::string_view strMsg, Color c, Ref<Node> parent, ActionDefault actJudge, int fontSize) {
  FloatSMsg::Show(strMsg, c, fontSize, std::move(actJudge), std::move(parent));
}

}  // namespace game
