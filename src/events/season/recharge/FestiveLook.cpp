/*
 * Switches the backdrop of an event's page between an everyday look, Christmas and New Year. Show
 * sets each part for all three looks, so it can be called again with another value and nothing of
 * the look before remains.
 */
#include "events/season/recharge/FestiveLook.h"

#include "engine/widgets.h"
#include "shop/store.h"
#include "ui/button/ClickDad.h"

namespace game {

REGISTER(FestiveLook, Component)

void FestiveLook::OnCreated() {
  spr_Box->onClick = [] { ZqUtil::Zarn_JewelMark(); };
}

void FestiveLook::Show(int isShow) {
  constexpr int christmas = 11, newYear = 12;
  constexpr Color atChristmas{8 / 255.0F, 11 / 255.0F, 71 / 255.0F, 170 / 255.0F},
      atNewYear{71 / 255.0F, 0, 0, 173 / 255.0F};
  const bool isChristmas = isShow == christmas, isNewYear = isShow == newYear;
  spr_MainBg->sprite = isChristmas ? "ChristmasBg" : "";
  widget_Christmas->alpha(isChristmas ? 1 : 0);
  widget_NewYear->alpha(isNewYear ? 1 : 0);
  spr_Box->node()->active(!isChristmas && !isNewYear);
  spr_TipBg->node()->active(!isChristmas && !isNewYear);
  spr_lblDescBg->sprite = isChristmas || isNewYear ? "plate" : "card_dark";
  // White has to be set too: otherwise the tint of a festive look would stay when an everyday
  // event follows.
  spr_lblDescBg->color(isChristmas ? atChristmas : isNewYear ? atNewYear : White);
}

}  // namespace game
