// How the game server answers a request.
#pragma once

#include "engine/fields.h"

namespace game {

// Gives each answer a fixed number, with the refusals below zero; NetLogin starts its registration
// state at NONE. Write the number out for a new name: without one it takes the previous value plus
// one, so after SendEnergyTimeMax = -34 it would be -33, which is FriendEnergyTime already.
ENUM(StateUnit, NONE = 0, OK = 1, OldPlayer = 2, ChannelAccount = 3, NoJewel = -1, NoGold = -2, NoEnergy = -3,
     NoRodDur = -4, NoReelDur = -5, NoLure = -6, NoLine = -7, NoBag = -8, NoBoxNumber = -9, LvNotEnough = -10,
     Reinforcementlevel = -11, CouponIsExpire = -12, CouponIsUse = -13, MakeUser = -20, NoTheUser = -21,
     BackPlayer = -22, Friended = -30, MyFriendMax = -31, HisFriendMax = -32, FriendEnergyTime = -33,
     SendEnergyTimeMax = -34, NotFriendYiled = -36, RecvSucGiveFailed = -37, ERR_NAME = -39, ErrRepeatLogin = -101,
     ErrException_UID = -102, ErrException_Save = -103, Err_Rewarded = -104, ErrMash = -200, ErrUnMash = -201,
     ErrUpToSer = -202, ErrParse = -203, ErrArg = -204, ErrClientParam = -205, ErrIndex = -206, ErrJSONFormat = -207,
     ErrReg = -208, ErrBind = -209, AquaNotSpace = -232, BuyOtherAqua = -233, ServerMaintenance = -404,
     BLACK_PLAYER = -909)

}  // namespace game
