// What a quest counts, and where it sends the player, as the tables number them.
#pragma once

#include "engine/fields.h"

namespace game {

ENUM(QuestType, goldbuy = 6, equipupg, fishsize, aquaputin, stunuse, fishstar, fishgrade, fishidgrade, energyuse,
     aquasell, energybuy, goldadded, goscene, staradd, equipchange, equipBuy, fishmeet, fishall, fishid, userlevel = 27,
     paymoney = 31, secondlogin, damageup, kingboxten = 35, fishingfail, aquakeep = 40, fishsellweight, maturesell,
     allsell, allmaturesell, expandaqua, buyfromaqua, equipupglv, load, attendacthero, attendrace, eqpchallenge, kun,
     dailyquest, attendbox, equipupgrod, equipupgreel, equipupgwatertype, worldboss = 68)

ENUM(QuestStyle, Null, Fishing, Aqua, BagStore, Ect)

}  // namespace game
