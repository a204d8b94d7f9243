/*
 * Goes by the pay type or the language, so English alone is enough in a package of another store.
 */
#include "platform/AndroidPGoogle.h"

#include "platform/SinglPay.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

bool AndroidPGoogle::IsGoogle() {
  return SinglPay::OnlinePayType == PayType_Online::google || LangS::eLan() == Language::Lan_English;
}

}  // namespace game
