// The store channel that the package is built for, and its way to take money by the phone bill.
#pragma once

#include "engine/fields.h"

namespace game {

ENUM(PayType_Online, nil, mi, demo, oppo, qihoo, aligames, baidu, anzhi, vivo, lenovo, mz, meizu, kupai, huawei, jinli,
     wdj, m4399, al, xlj, sina, lemon, sougou, zy, qikqik, youku, qq_child2, qq_jinshan, qq_liulanqi, qq_shichang,
     qq_shipin, yyb, qq_zhongxin, iqiyi, tt, samsung, nubia, htc, yiqisan, kugou, dangle, mzw, cx, pyw, ccplay, gp,
     ttff, luokuang, ninegame, mmy, hisense, skow, aibei, taptap, yidong, game, ltbl, qq_guanjia, zte, alipay, official,
     google, ios, brum_appstore, match, test)
ENUM(PayType_SanWang, nil, mm, cm, union_, telcom, hm)

struct SinglPay {
  static inline PayType_Online OnlinePayType = PayType_Online::nil;
  static inline PayType_SanWang SanWangType = PayType_SanWang::nil;
  static inline bool bShowCheseSprite = true;  // the texts and pictures of the mainland's stores

  // Chooses both by the package's texts; a channel without a name here has none.
  static void Init(std::string_view sdkType, std::string_view channel);
};

}  // namespace game
