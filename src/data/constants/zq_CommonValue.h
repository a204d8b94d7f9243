// Names and fixed values that many features share.
#pragma once

#include <array>
#include <string>
#include <string_view>
#include <vector>

#include "engine/values.h"

namespace game {
using namespace engine;

// Gathers ids, keys, sprite names, colors and numbers as compile-time constants that need no
// object, and declares functions for ids that depend on a number and for lists too long to stand
// here. The texts are plain character pointers: == between two of them compares addresses, so one
// side of a comparison has to be a std::string or std::string_view. Values that change while the
// game runs are kept apart, in zq_InGameData below.
struct zq_CommonValue {
  // --- Currencies and special items
  static constexpr const char* GOLD_ID = "Ie_gold_01";
  // This id and the next differ only in their number, so a test for the start "Ie_jewel" takes
  // both.
  static constexpr const char* JEWEL_ID = "Ie_jewel_01";
  static constexpr const char* DoubleJewel_ID = "Ie_jewel_02";
  static constexpr const char* ENERGY_ID = "Ie_vit_01";
  static constexpr const char* EXP_ID = "Ie_exp_01";
  static constexpr const char* FishCoin_ID = "Ie_FishCoin_01";
  static constexpr const char* ActivityCoin_ID = "Ie_ActivityCoin_01";
  static constexpr const char* WaterCoreCoin_ID = "Ie_WaterCore_01";
  static constexpr const char* ACTHERO_ID = "Ie_ActHero_01";
  static constexpr const char* MONEYCARD = "Ie_MoneyCard_01";
  // Lacks the start "Ie_" that the other ids of this group share, as do PROP_EMPTY and AquaOne.
  static constexpr const char* DAILY_CHEST = "Chest_0";
  static constexpr const char* CHEST_KING = "Ie_Chest_King";
  static constexpr const char* CHEST_SILVER = "Ie_Chest_Silver";
  static constexpr const char* CHEST_PLATINA = "Ie_Chest_Platina";
  static constexpr const char* COUPONS_Shop_Box_A = "Ie_Shop_Box_A";
  static constexpr const char* COUPONS_Shop_Box_B = "Ie_Shop_Box_B";
  static constexpr const char* COUPONS_Shop_Box_C = "Ie_Shop_Box_C";
  static constexpr const char* ACT137ACTIVITY = "Ie_act_137_01";
  static constexpr const char* RESET_RODOPTION_ID = "Ie_9001_01";
  // A word and not an empty string: empty() does not catch it, and it does not equal Drug_EMPTY
  // either.
  static constexpr const char* PROP_EMPTY = "Empty";
  static constexpr const char* AquaOne = "Aqua_01_01";

  // --- Equipment
  static constexpr std::int64_t DEFAULT_ROD_UID = -1, DEFAULT_LINE_UID = -2, DEFAULT_LURE_UID = -3,
                                DEFAULT_REEL_UID = -4;
  // The four default pieces have an id here and a negative number above: rod -1, line -2, lure -3,
  // reel -4. The two groups run in different orders, so pair them by name and not by place.
  static constexpr const char* DEFAULT_ROD_ID = "Rod_0001_01";
  static constexpr const char* SINOAFFINIS_ROD_ID = "Rod_0003_01";
  // The "D_" in front keeps this id from passing a test for the start "Rod_", which the two rods
  // above pass.
  static constexpr const char* D_ROD_ID = "D_Rod_0009_01";
  static constexpr const char* DEFAULT_REEL_ID = "Sr_0001_01";
  static constexpr const char* DEFAULT_LINE_ID = "Line_0001_01";
  // Ids of lures start with "Bait_", unlike those of rods and lines, which start with the word in
  // the constant's name.
  static constexpr const char* DEFAULT_LURE_ID = "Bait_0001_01";
  static constexpr const char* GREEN_LURE_ID = "Bait_0002_01";
  static constexpr const char* BLUE_LURE_ID = "Bait_0003_01";
  static constexpr const char* ODDS_LURE_ID = "Bait_0023_01";

  // --- Drinks
  static constexpr const char* Drug_EMPTY = "Drink_0000_01";
  // The first number runs from 0001 here to 0008 at Drug_SUPERRARE. Drug_XinChun leaves the
  // pattern, so the start "Drink_" does not cover the whole group.
  static constexpr const char* Drug_EXP = "Drink_0001_01";
  static constexpr const char* Drug_GOLD = "Drink_0002_01";
  static constexpr const char* Drug_RARE = "Drink_0003_01";
  static constexpr const char* Drug_DMG = "Drink_0004_01";
  static constexpr const char* Drug_SIZE = "Drink_0005_01";
  static constexpr const char* Drug_STUN = "Drink_0006_01";
  static constexpr const char* Drug_SUPERSIZE = "Drink_0007_01";
  static constexpr const char* Drug_SUPERRARE = "Drink_0008_01";
  static constexpr const char* Drug_XinChun = "Act_Xinchun_Jiaozi";
  // These ids can't be had by adding 1000 to the ones above: that fits EXP (0001, 1001) and GOLD
  // (0002, 1002), but DMG is 0004 there and 1003 here.
  static constexpr const char* EXP_DRINK2_ID = "Drink_1001_01";
  static constexpr const char* GOLD_DRINK2_ID = "Drink_1002_01";
  static constexpr const char* DMG_DRINK2_ID = "Drink_1003_01";

  // --- Kinds and numbers
  static constexpr int AquaPsMaxNum = 2;
  // Both pairs of kinds start at 1, so a number left at 0 matches none of them.
  static constexpr int BOXTYPE_ALL = 1, BOXTYPE_RANDOM = 2;
  static constexpr int BAIT_TYPE_NORMAL = 1, BAIT_TYPE_NAMED = 2;
  // The numbers have a gap: 5 has no name here, so a loop from 1 to 7 meets one value without a
  // constant.
  static constexpr int FishCategory_Shark = 1, FishCategory_Marlin = 2, FishCategory_Tuna = 3, FishCategory_Etc = 4,
                       FishCategory_Special = 6, FishCategory_Boss = 7;
  static constexpr float K_UPGRADE_PRICE_MORE = 3.3F;

  // --- Options of rods and reels
  static constexpr const char* PropDB = "DB";
  static constexpr const char* PropOD = "OD";
  static constexpr const char* PropLD = "LD";
  static constexpr const char* PropRD = "RD";
  static constexpr const char* PropNDD = "NDD";
  static constexpr const char* PropFDD = "FDD";
  static constexpr const char* PropLDD = "LDD";
  static constexpr const char* PropLID = "LID";
  static constexpr const char* PropBID = "BID";
  static constexpr const char* PropDD = "DD";
  static constexpr const char* PropSD = "SD";
  static constexpr const char* PropSS = "SS";
  static constexpr const char* PropROFI = "ROFI";
  static constexpr const char* PropCRL = "CRL";
  static constexpr const char* PropCM = "CM";
  static constexpr const char* PropTUS = "TUS";
  static constexpr const char* PropTUR = "TUR";
  static constexpr const char* PropDTS = "DTS";
  static constexpr const char* PropLINE = "LINE";
  static constexpr const char* PropAPS = "APS";
  static constexpr const char* PropInitGrade = "0/";
  // The letter O, not the digit 0 with which PropInitGrade starts.
  static constexpr const char* PropBaptize = "O";
  static constexpr const char* PropNotBaptize = "C";
  static constexpr const char* StrCouponUpg = "upgrade";
  static constexpr const char* StrCouponRefit = "refit";

  static constexpr const char* OCEAN = "Ocean";
  static constexpr const char* RIVER = "River";
  static constexpr const char* LAKE = "Lake";

  // --- Features that open with a level
  static constexpr const char* FUNOPENBOOK = "book";
  static constexpr const char* FUNOPENFISHRANK = "fishrank";
  // The same text as StrCouponUpg but a separate constant, so a change to one leaves the other as
  // it is.
  static constexpr const char* FUNOPENUPGRADE = "upgrade";
  static constexpr const char* FUNOPENDAILY = "daily";
  static constexpr const char* FUNOPENACTHERO = "acthero";
  // "Boss" and "Market" have a capital while the other features are in lower case; an exact
  // comparison depends on it.
  static constexpr const char* FUNOPENWORLDBOSS = "Boss";
  static constexpr const char* FUNOPENEQPCHA = "equipchallenge";
  static constexpr const char* FUNOPENAQUA = "aqua";
  static constexpr const char* FUNOPENGACHA = "gacha";
  // The text differs from the constant's name here, as it does in FUNOPENLIVE and FUNOPENDECOM, so
  // search for both when tracing a use.
  static constexpr const char* FUNOPENRACE = "competitive";
  static constexpr const char* FUNOPENFRIEND = "friend";
  static constexpr const char* FUNOPENLIVE = "liveness";
  static constexpr const char* FUNOPENDECOM = "Market";

  static constexpr const char* AD_MAINUI = "mainui";
  static constexpr const char* SHOPADVERTCOPPER = "copper";
  static constexpr const char* SHOPADVERTSILVER = "silver";
  static constexpr const char* SHOPADVERTKING = "king";
  static constexpr const char* SHOPADVERTENARGY = "enargy";
  static constexpr const char* SHOPADVERTFISHRETRY = "fishretry";

  // --- Texts
  static constexpr const char* Text_ReelDMG = "*B1_Info_ReelHarm";
  static constexpr const char* Text_RodDMG = "*B1_Info_RodHarm";
  static constexpr const char* Text_LineLen = "*B1_Info_Fish_WireLength";
  static constexpr const char* Text_BaitRare = "*B1_Info_BigFish_Prob";
  static constexpr const char* Text_BaitBig = "*B1_Info_FishRarity";
  static constexpr const char* Text_FishDilicious = "*B1_Info_Fish_dilicious";
  // Has a place {0} that must be filled before use; Text_MingZi below has none.
  static constexpr const char* Text_Drug = "_Shop_SellInfo_{0}";
  static constexpr const char* Text_MingZi = "_Shop_OptionJustName_";
  static constexpr const char* Precision = "f4";
  static constexpr const char* World = "世界";

  // --- Sprites
  static constexpr const char* FISHSTATEGRAY = "Fish_State_Gray";
  static constexpr const char* FISHSTATEGREEN = "Fish_State_Green";
  static constexpr const char* FISHSTATEYELLOW = "Fish_State_Yellow";
  static constexpr const char* FISHSTATERED = "Fish_State_Red";
  static constexpr const char* FISHSTATEPURPLE = "Fish_State_Purple";
  static constexpr const char* TENSIONGRAY = "Tension_Gray";
  static constexpr const char* TENSIONGREEN = "Tension_Green";
  static constexpr const char* TENSIONYELLOW = "Tension_Yellow";
  static constexpr const char* TENSIONRED = "Tension_Red";
  static constexpr const char* TENSIONPURPLE = "Tension_Purple";
  // The index picks the color: 0 gray, 1 green, 2 yellow, 3 red, 4 purple. The size follows from
  // the list, so a new color joins only when it is added here too, and one put in the middle moves
  // those behind it.
  static constexpr std::array ArrTensionColor{TENSIONGRAY, TENSIONGREEN, TENSIONYELLOW, TENSIONRED, TENSIONPURPLE};
  static constexpr const char* ANGERPOS = "AngerPos";
  static constexpr const char* ANGERLIGHT = "AngerPos_Light";
  static constexpr const char* ANGERPOSLINE1 = "AngerPos_Line_1";
  static constexpr const char* ANGERPOSLINE2 = "AngerPos_Line_2";
  // This sprite and the next start with a small letter, the two after them with a capital.
  static constexpr const char* STARLIGHT = "star_Light";
  static constexpr const char* STARGRAY = "star_Gray";
  static constexpr const char* STARGOLD = "Star_gold";
  static constexpr const char* STARSILVER = "Star_silver";
  // Two sets of arrows: constants with TUT give "Arrow_", those without give "NewArrow_", and only
  // the first set has a yellow one.
  static constexpr const char* NEWTUTARROWRED = "Arrow_Red";
  static constexpr const char* NEWTUTARROWGREEN = "Arrow_Green";
  static constexpr const char* NEWTUTARROWYELLOW = "Arrow_Yellow";
  static constexpr const char* NEWARROWGREEN = "NewArrow_Green";
  static constexpr const char* NEWARROWRED = "NewArrow_Red";
  static constexpr const char* DIALOGSMALL = "Dialog_Small";
  static constexpr const char* DIALOGRED = "Dialog_Red";
  static constexpr const char* GIFTBG = "giftBg";
  static constexpr const char* GIFTBGLIGHT = "giftBgLight";
  static constexpr const char* Altas_StoreItem = "Altas_StoreItem";

  // Digits of a critical hit, as they appear and in the second stage.
  static constexpr Color NORMALCOLOR{1, 0.196F, 0.008F, 1}, NORMALEFFECTCOLOR{0.8F, 0.008F, 0.008F, 0.8F};
  // The second stage uses the same red as that of NORMALCOLOR; only the fourth number differs, 0.6
  // against 0.8.
  static constexpr Color SPECIALCOLOR{1, 0.463F, 0.337F, 1}, SPECIALEFFECTCOLOR{0.8F, 0.008F, 0.008F, 0.6F};
  // Anger gained by each kind of fight message.
  static constexpr std::array<float, 15> fValue{10, 10, 10, 15, 20, 25, 30, 30, 30, 30, 30, 50, 50, 80, 100};

  // --- Products
  static constexpr const char* Gift_01 = "chaoji_01";
  // Stands outside PRODUCT_IDS, as do Card_Week and SmallGift, so a look-up of their place in that
  // list finds nothing.
  static constexpr const char* Gift_02 = "chaoji_10";
  // The numbers fall as the period grows: 03 week, 02 month, 01 year. The renewal is the month's
  // id with "_2" added, so a test by the start would take both.
  static constexpr const char* Card_Week = "MCard_03";
  static constexpr const char* Card_Month = "MCard_02";
  static constexpr const char* Card_Month_Renew = "MCard_02_2";
  static constexpr const char* Card_Year = "MCard_01";
  static constexpr const char* SmallGift = "smallgift";
  static std::string Jewel_Android(int pack);  // 1 to 6
  static std::string MapGift(int place);       // 2 to 9
  static std::string Surprise(int place);
  // A channel finds its pay code at the product's place in this list; one that stands nowhere in it has none.
  static const std::vector<std::string>& PRODUCT_IDS();

  // --- Regions
  static constexpr const char* REGION = "_region";  // the preference that keeps the player's
  static constexpr int FirstProvince = 110;
  struct Region {
    std::string province;
    std::vector<std::string> cities;
  };
  // This and the two lists below return a const reference; storing the result in a plain auto
  // copies the whole list.
  static const std::vector<Region>& Regions();
  static const std::vector<std::string>& ListNation();     // sprites of flags
  static const std::vector<std::string>& Numbe_Chinese();  // one to ten
};

// What tunes the fishing round; the round itself changes some of it.
struct zq_InGameData {
  // The numbers in this struct are only starting values. Each is one variable for the whole
  // program, and nothing here restores it after a change.
  static inline float fLineBreakTime = 0.13F;  // seconds over the limit after which the line breaks
  static inline float fPowerZoneRatio = 0.9F;  // of full tension
  // Depths are negative heights, matching the water plane at y = 0 in zq_MathUtil, so deeper means
  // smaller: -5 lies below -1.
  static inline float fUnderWaterDepth = -0.35F;
  static inline float fFishJumpDepth = -1;
  static inline float fActHeroJumpWaterDepth = -5;
  static inline float fChaseHSpeed = 0.2F, fChaseSoftVSpeed = 0.5F;
  // Not tied to a round: it stays set until something clears it, so whoever sets it needs a way to
  // clear it on every exit.
  static inline bool bInputLock = false;
};

}  // namespace game
