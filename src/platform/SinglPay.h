// The store channel that the package is built for, and its way to take money by the phone bill.
#pragma once

#include <string_view>

#include "core/Callbacks.h"
#include "engine/fields.h"
#include "engine/values.h"

namespace game {

ENUM(PayType_Online, nil, mi, demo, oppo, qihoo, aligames, baidu, anzhi, vivo, lenovo, mz, meizu, kupai, huawei, jinli,
     wdj, m4399, al, xlj, sina, lemon, sougou, zy, qikqik, youku, qq_child2, qq_jinshan, qq_liulanqi, qq_shichang,
     qq_shipin, yyb, qq_zhongxin, iqiyi, tt, samsung, nubia, htc, yiqisan, kugou, dangle, mzw, cx, pyw, ccplay, gp,
     ttff, luokuang, ninegame, mmy, hisense, skow, aibei, taptap, yidong, game, ltbl, qq_guanjia, zte, alipay, official,
     google, ios, brum_appstore, match, test)
ENUM(PayType_SanWang, nil, mm, cm, union_, telcom, hm)

struct zq_PayAttr;

struct SinglPay {
  static inline PayType_Online OnlinePayType = PayType_Online::nil;
  static inline PayType_SanWang SanWangType = PayType_SanWang::nil;

  // Chooses both by the package's texts and the build's SDK mode; a name that is unknown here chooses none.
  static void Init(std::string_view sdkType, std::string_view channel);
  static void InitAndroid();  // starts the SDKs of both

  // --- The phone bill
  // The action hears 0 when it is paid.
  static void Pay(const Ptr<zq_PayAttr>& order, ActionGeneric<int> act);
  // The product by its place, at its last price. Its goods come by themselves.
  static void Pay(int payIndex, ActionGeneric<int> act);
  static void LoadType_All();  // the carrier is the phone's
  static bool IsCanDanjiPayNew() { return SanWangType != PayType_SanWang::nil; }
  static bool IsTel() { return SanWangType == PayType_SanWang::telcom; }
  static bool IsOneCent() { return !IsTel(); }
  static bool bChannelOneMM();

  // --- The store
  static bool IsOnlyDanjiPayNew() { return OnlinePayType == PayType_Online::nil; }
  static bool IsUcNew() { return IsOnlyDanjiPayNew(); }
  static bool isMi() { return OnlinePayType == PayType_Online::mi; }
  static bool bShowCheseSprite();  // the texts and pictures of the mainland's stores
};

}  // namespace game
