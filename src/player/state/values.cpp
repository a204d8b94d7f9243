// What the last login brought.
#include "engine/script/hook.h"
#include "events/calendar/SignSave.h"
#include "net/session/Netres.h"
#include "net/transport/records/FishingRecords.h"
#include "net/transport/records/ProgressRecords.h"
#include "player/save/SaveData.h"
#include "player/save/zq_FishingPlayData.h"
#include "player/zq_UserInfo.h"
#include "social/records.h"

namespace game {

// Defines the static members of zq_UserInfo and lists them, with others of its values, for the
// script side. The state is shared by the whole program: whoever includes the class reads and
// writes these same objects. None has an initial value here, so the lists and maps start empty
// until something fills them. Readers have to allow for that, as EneValue::Tick() does when it
// tests m_MainTen before use.
template <class T>
using Dic = zq_UserInfo::Dic<T>;

// The language fixes no order between these objects and globals built in other source files, so
// the constructor of another global must not count on them.
Ptr<MainTain> zq_UserInfo::m_MainTen;
Map<int, JsonText> zq_UserInfo::DicNewPlayerActs;
Map<int, Ptr<SQLSignData>> zq_UserInfo::DicSQLSignData;
Map<int, Ptr<MonthCardInfo>> zq_UserInfo::m_dicMonthCard;
Ptr<zq_SettingData> zq_UserInfo::SetData;
// The member bears the name of its type; the full qualification makes clear that the type is
// meant.
Ptr<::game::FishRankData> zq_UserInfo::FishRankData;
Dic<GiftInfo> zq_UserInfo::m_dicGiftInfo;
Dic<MailInfo> zq_UserInfo::m_dicMailInfo;
Dic<HandbookInfo> zq_UserInfo::m_dicHandbookInfo;
Dic<FreeGift> zq_UserInfo::m_dicFreeSpaGift;
// Two separate maps of one type: the second name needs its class in front again.
Dic<MapGifts> zq_UserInfo::m_dicMapSpaGift, zq_UserInfo::Dic_SurpriseSpaGift;
Dic<PsionicFish> zq_UserInfo::m_dicPsionicFish;
Map<std::string, std::vector<Ptr<EquipSkins>>> zq_UserInfo::m_dicEquipSkin;
Map<std::string, std::vector<Ptr<EquipEffects>>> zq_UserInfo::m_dicEquipEffect;
std::vector<Ptr<DiscountCoupons>> zq_UserInfo::m_listCoupons;
std::vector<Ptr<zq_ChatPushData>> zq_UserInfo::ListChatData;
std::vector<std::string> zq_UserInfo::ListChatSystemData;
Ptr<ResFishing> zq_UserInfo::m_latestFishRes;
Ptr<CouponDrop> zq_UserInfo::m_couponlist;

// These names are text for the macro as well as members, so renaming a member means changing it
// here too.
SCRIPT_VALUES(zq_UserInfo, UserData, PlayData, LoadEnd, m_MainTen, DefaultEnergy, DefaultChristmasEnergy, m_IsSixDayNew,
              m_ACTime, DataMD5, FontMD5, AllMD5, PayMallInfo, BoardResInfo, ActivityRes, DicNewPlayerActs,
              DicSQLSignData, m_dicMonthCard, m_dicGiftInfo, m_dicMailInfo, m_dicHandbookInfo, m_dicFreeSpaGift,
              m_dicMapSpaGift, Dic_SurpriseSpaGift, m_dicPsionicFish, m_dicEquipSkin, m_dicEquipEffect, m_listCoupons,
              IsSave, Zarn_Aqua_Owarida, IsOpenChallenge, InFirstChallenge, AllPassChallenge, ResetTimeAll, AOrBBoxTut,
              AOrBTeach, AOrBNewPlayerAngerTeach, AOrBSixLvFishFish, AOrBLineTolerance, AOrBReelCast, AorBTutRace,
              AorBDragAnger, AorBSmallGift, AorBTutTrial, AorBCameraShoot, AorBDailyJewel, AorBSuccessUI, ListChatData,
              ListChatSystemData, m_bShowCdkAndPingLun, ACCOUNT, m_strCurAcount, REGIST_TYPE, _iFailedAha,
              fakesignday_start, IS_NEW_PLAYER, IsCheckSign, isfakesign, isfirstshowcallboard, isfirstgetdoublebuff,
              FirstLogin, IsShowHelpUpgrade, ActiveGoldSwitch, ActiveRareSwitch, m_bLoginSuc, m_bGetTimeSuc,
              m_latestFishRes, m_couponlist);

}  // namespace game
