// Rules that all features share. Their bodies stand by theme in core/rules.
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "core/Callbacks.h"
#include "engine/fwd.h"
#include "engine/math.h"
#include "engine/routine.h"
#include "engine/text.h"

namespace engine {
enum class LabelEffect;
}

namespace game {

enum class BagViewItemType;
enum class ChangeEquipType;
enum class FSMRule;
enum class GuidanceType;
enum class zq_PropType : int;
class IconItem;
struct ActivityItemData;
struct Equip;
struct EquipEffectData;
struct EquipEffects;
struct EquipSkinData;
struct EquipSkins;
struct LevelUpClass;
struct Liveness;
struct LivenessWeek;
struct MapGifts;
struct PsionicFishInfo;
struct ResADMInfo;
struct ResUpgradeEquip;
struct zq_FightInfoData;
struct zq_GiftData1;
struct zq_MapData;
struct zq_PropData;
struct zq_RewardsData;

enum class zq_UICamerMaskMode { black, white };

struct ZqUtil {
  using Args = std::vector<Text::Value>;

  static constexpr int EACH_PALCES = 3, PLACES_NUM = 5;  // places of a map page
  // The names under which settings travel.
  static constexpr const char *MUSIC = "music", *SOUND = "sound", *VIBRATION = "vibration",
                              *CAMERASHOOT = "camerashoot";

  static inline bool NotShowNotice = false;  // the board of notices stays closed today
  static inline bool isShowTutRace = false;  // the race lesson is on its way
  static inline int inotGetRewardNum = 0;    // daily quests that are done but not collected
  // For the reports on purchases: what led to the present visit of the store, and to the present purchase.
  static inline std::string RewardEvtName, RewardEvtEnterName;

  // --- Messages and labels
  // A short message that floats over the windows, or over the parent.
  static void Msg(std::string_view strMsg, Color c, Ref<Node> parent = nullptr, ActionDefault actJudge = {},
                  int fontSize = 35);
  // A text of the string table, or the text itself.
  static void SetText(const Ref<Label>& lbl, std::string_view str, bool fromLocal = true, const Args& args = {});
  static void SetTextBold(const Ref<Label>& lbl);
  static void SetTextItalic(const Ref<Label>& lbl);
  static void SetTextEffect(const Ref<Label>& lbl, bool isBold, bool isItalic, bool isShadow, float downNum = -2,
                            float alpha = 0.6F);
  // A second label behind the first. It is made once; later calls only bring its text up to date.
  static void SetTextShadow(const Ref<Label>& lbl, float downNum, float alpha);
  static void SetLblShadow(const Ref<Label>& lbl, Color cl, float alpha, Vec3 pos);
  // For the label and its shadows: a new text, or the label's own text, size and spacing.
  static void SetTextShadow(const Ref<Label>& lbl, std::string_view text);
  static void SetTextShadow(const Ref<Label>& lbl);
  static void SetLblGradient(const Ref<Label>& lbl, Color clTop, Color clBot);
  static void SetLblEffect(const Ref<Label>& lbl, LabelEffect effect, float size, Color cl);
  static void Hide(const Ref<Widget>& w, bool isHide);

  // --- Scene objects
  static constexpr int Layer_Default = 0, Layer_Interface = 5, Layer_Light = 8, Layer_Fish = 9;
  // What is active of an object and all below it.
  static void LayerToFish(const Ref<Node>& tm);
  static void LayerToLight(const Ref<Node>& tm);
  static void LayerToInterface(const Ref<Node>& tm);
  // All of it.
  static void SetLayerRecursively(const Ref<Node>& tmObj, int nLayer);
  // When a model inside the interface is drawn: from 3100 on it stands before all panels.
  static void RenderUpTo(const Ref<Node>& tm, int renderQueue);
  // The object itself or the first one below it, each branch to its end before the next. None when there is none.
  static Ref<Node> GetChild(const Ref<Node>& tmObj, std::string_view strObjName);
  static void SetScreenScale(const Ref<Node>& trans, Vec3 scale = Vec3(1));
  static void SetScreenScale(const Ref<Node>& trans, std::string_view s);  // "x" or "y": only along that axis
  // The buttons of the top bar. `isShowOther` leaves on all but the back button.
  static void m_TopBackBtnCtrl(bool enable, bool isShowOther = false);
  // Where the photo of a caught fish is kept.
  static std::string FishPhotoPathCtrl(std::string_view fishid);
  // Covers the picture in black or white (`isShow`), or brings it back. A later call ends this one; `act` runs once in
  // any case.
  static void UICamerMask(zq_UICamerMaskMode Mode, float m_time, bool isShow, ActionDefault act = {});

  // --- Rewards that fly to the top bar, and other animations
  // Gold, jewels, experience or energy, by the item's id.
  static void PlayCurrencyAnim(const Ref<Node>& t, int itemCount, std::string_view id = "Ie_gold_01");
  static Routine UpGoldPartical(Ref<Node> t, int itemCount = 6);
  static Routine UpCashPartical(Ref<Node> t, int itemCount = 4);
  static Routine UpExpPartical(Ref<Node> t, int itemCount = 4);
  static Routine UpEnergyPartical(Ref<Node> t, int itemCount = 4);
  // Shows what the last change of equipment did to the player's values, if it did anything.
  static void PlayAttributeChangeAnim();  // after an upgrade
  static void PlayAttributeChangeAnim(ChangeEquipType type);
  static Routine ShowAnim(Ref<Panel> panel);  // pops in
  // Plays a clip to its end, in real time if wanted: then also while the game stands still.
  static Routine PlayDragAnim(Ref<ClipPlayer> animation, std::string clipName, bool ignoreTimeScale,
                              ActionDefault act = {});

  // --- Countdowns, one step a frame
  // Sustains until the time is below zero, then starts anew and reports.
  static void TimerUtil(float& timer, float origianlTimer, const ActionDefault& SustainAct,
                        const ActionDefault& OnceTimerAct);
  // The same in frames, but it reports before it starts anew.
  static void FrameNumberUtil(int& framer, int origianlFramer, const ActionDefault& SustainAct,
                              const ActionDefault& OnceTimerAct);

  // --- Time and date
  // Asks the game server and sets the server's clock.
  static void GetServerTime();
  // The time by the reports' service; the server's clock does not follow it.
  static void UpdateServerTime(std::string_view str);
  static DateTime ServerDateTime();
  static std::string strServerDateTime();  // "yyyy/MM/dd"

  static std::string SafeDate8(DateTime d);     // "yyyyMMdd"
  static std::string SafeDateFull(DateTime d);  // "yyyy-MM-dd HH:mm:ss"
  static std::string DateToStr(DateTime date) { return SafeDateFull(date); }
  static std::string GetDate8Now();  // despite its name the full form
  static std::string GetLeftTimeDateStr(int left_time);
  static std::string ConvertDateTimeToSpecilPlusYear(DateTime time);
  static std::string ConvertIntToDateTimeAsString(DateTime time);
  static std::string ConvertIntToDateTimeAsString(int seconds);  // since 1970, by the device's zone
  static int GetIntDate(DateTime d);                             // 20240307

  // Since 1970: the nearest whole second, and whole milliseconds.
  static std::string GetTimeStamp();
  static std::int64_t GetTimeStampL();
  static std::int64_t GetTimestampMS();
  // Milliseconds since 1970 as a time of the device's zone, and back, in whole seconds.
  static DateTime ConvertUtcTime(std::int64_t timespan);
  static std::int64_t CovertToUtcTime(DateTime dt);
  // The login's time and what the game has run since: now, for the aquarium.
  static DateTime CalculationLandTime();
  static DateTime StringToDate2(std::string_view strDate);
  static bool IsDateFormatError(std::string_view str);

  static std::string TimeDifference(DateTime time);  // until then: "26:05:09"
  static void getFishingTime(float time, int& minutes, int& second);
  // Days, hours and minutes; -1 lasts for ever.
  static std::string TimeToString(int minutes);
  static std::string TimeToString(TimeSpan span);
  // The largest whole unit only: "2 hours".
  static std::string TimeToString2(int seconds);

  // --- Amounts, prices, the player's id
  static std::string GetJewelOrGold(std::uint64_t money);  // "12W"
  static std::string GetMoneyI32(int money) { return GetJewelOrGold(static_cast<std::uint64_t>(money)); }
  static std::string GetJewelI32(int jewel) { return GetMoneyI32(jewel); }
  static std::string StoreFontChangeFomat(int i);  // "1.2W"
  static std::string DoPrice2Yuan(int iPrice);     // from hundredths
  static int GetMoneyCardAmount();
  // Percentages of the full price: by index of the box purchase, and by group of the limited shop.
  static std::vector<int> GetBoxDisCount();
  static std::vector<int> GetShopDisCount();
  static std::string CreateOrderID();
  static std::string BeautifyID(std::string_view id);  // as players see it
  static std::string BackNumID(std::string_view id);   // as they type it

  // --- Ways to the store
  // `act` runs first and `actOut` when the store closes.
  static void Zarn_BoxMark(const ActionDefault& act = {}, ActionDefault actOut = {});
  static void Zarn_EnergyMark();
  static void Zarn_JewelMark(bool isEnough = true, const ActionDefault& act = {}, ActionDefault actOut = {},
                             std::string_view name = "RandomStore");
  // `act` runs when the store closes. Not `isEnough`: says so first.
  static void Zarn_GoldMark(bool isEnough = true, ActionDefault act = {});
  static void View_BuyFail();
  // Answers a failed purchase. False when the state is none. `act` replaces the notice of a level that is too low.
  static bool DoBuyError(int state, int need, std::string_view name = "", ActionDefault act = {});

  // --- Reports on a fight
  // For the server, with every request that ends one.
  static Map<std::string, std::string> DicFishing();
  // For tests: entries while the fight runs, written to a file of the data folder at its end.
  static std::vector<zq_FightInfoData>& FightInfo();
  static void FightStrAdd(std::string_view name, std::string_view value, std::string_view time);
  static std::string FishState(FSMRule state);
  static void WriteFightInfoToLocal();

  // --- Gifts: the packs that are offered at chosen moments, each a row of the reward table, or none
  static Ptr<zq_RewardsData> TiliGift();              // when energy runs out
  static Ptr<zq_RewardsData> GetSmallGiftData();      // after a lost fish
  static Ptr<zq_RewardsData> TrialGiftData();         // the same, at certain levels: gear to try
  static Ptr<zq_RewardsData> MapGiftByMapIdx();       // on entering a new place
  static Ptr<zq_RewardsData> SurpriseGiftByMapIdx();  // after a catch
  static Ptr<zq_GiftData1> GetCheap01();              // in the house
  static bool IsPopupSmallGift();
  static bool smallGiftContainMap();  // bought at this place
  static bool IsPopTrialGift(const Ptr<zq_RewardsData>& trialGiftData);
  static bool IsCurEquipTrail();  // the gear to try is still lent
  static void TutTrial();         // the lesson on it begins
  // After a purchase.
  static void MapGiftCtrl(std::string_view mapGiftID, const Ptr<MapGifts>& mapGift);
  static void SurpriseGiftCtrl(std::string_view mapGiftID, const Ptr<MapGifts>& gift);
  // A reply at the end of a round offers the place's surprise gift until then.
  static void OddGiftQueueShowCtrl(bool isShow, std::string_view OddsTime);

  // The first one of the reward table that costs nothing, has not been taken and is open to the player; or none.
  static Ptr<zq_RewardsData> FreeGift();
  static bool IsBoolDisPlayGift(std::string_view giftID);  // neither taken nor closed
  static std::optional<int> GetGiftState(std::string_view giftID);
  static int GetReceiveLv(const Ptr<zq_RewardsData>& rewardsData);  // the level it asks for, or 0
  static bool IsReceiveGift(const Ptr<zq_RewardsData>& rewardsData);
  // Takes a free gift. `actDef` runs when the server has given it, `rewardAct` once the player has seen it.
  static void Receive(const Ptr<zq_RewardsData>& m_GiftData, std::string_view giftName, ActionDefault actDef = {},
                      ActionDefault rewardAct = {});

  // --- Timed events
  static bool IsHaveGachaActivity();      // chests cost less
  static bool IsHaveLimitShopActivity();  // the limited shop does
  static bool IsHaveCanActivity();
  static bool IsHaveSpecialFishActivity();
  static bool IsHaveCNGreenFishActivity();
  static bool IsShowChristmas() { return false; }
  static bool IsShowFightingStyle();  // the other look of a fight
  // Of the server's list, by its code; or none.
  static Ptr<ActivityItemData> GetActivity(int type);
  static Ptr<ActivityItemData> DecomActivityData();
  static bool IsDecomActivityOpen();
  static int GetSignID(int day);  // of the calendar with so many days; or 0

  // Queue the windows of events: after the login, where the server's order says which; and on the way back to the
  // house.
  static void ShowActivityCtrl();
  static void RewardShowCtrl();
  static void SigShowCtrl();
  // Invite to a race and to the world boss, at most twice to each: in the house, or in the fishing scene before.
  static void RacePopup();
  static void IsPopupRaceUI();
  static void IsPopupWBUI();
  // `popupNum`: how often they have been seen; above `num` they stay away.
  static void PopupRaceUI(std::string_view evtName, int popupNum, int num);
  static void PopupWBUI(std::string_view evtName, int popupNum, int num);
  static void RaceClose(bool bCast);  // the race, or the player's time in it, is over

  // In jewels; -99 when no more are to be had.
  static int GetActHeroPrice(int ActHeroLevel);
  static int GetEquipChallengePrice(int EquipChallengeLevel);
  // "Double" to "nine times" on a label and its shadows.
  static void SetMultiple(const Ref<Label>& lbl1, const Ref<Label>& lbl2, const Ref<Label>& lbl3, int multiple);

  // --- Settings that the server keeps: they change with its answer
  static void ChangeBgMusic(bool bOn);
  static void SwitchEffect(bool bOn);
  static void SwitchVIB(bool bOn);
  static void SwitchCameraShoot(bool bOn);

  // --- The start
  static bool IsShowVersionBulletin(DateTime bulletinTime);  // not seen yet
  static void IsShowNotice();                                // decides NotShowNotice
  static bool BindPrompt();                                  // this store lets guests be reminded
  // Whether a guest is asked at this login, by their count, to bind an account.
  static bool PopupTapLoginUI();
  // Now and then a guest is reminded to do so.
  static void ShowTouristTip();

  // Some stores want to know how the player is called now.
  static void UploadInfoByName();

  // --- Quests and the day's activity
  // What a reply tells of quests and achievements; without `IsRefresh`, or when it tells nothing, they stay.
  static void RefreshADMCtrl(const Ptr<ResADMInfo>& ResADM, bool IsRefresh);
  // The main quest's panel goes while a popup is open, and comes back when its turn has come.
  static void MainQuestCloseCtr();
  static void MainQuestCtr();
  static void DailyQuestCompleteNum();  // counts inotGetRewardNum anew
  // Whether the main quest asks for it here.
  static bool IsPutInAquaQuest();
  static bool IsSellFishQuest();
  static bool IsQuestFish();  // the fish on the line

  static bool IsCanLevelUp(int AddExp);
  static std::optional<LevelUpClass> GetNextOpenFunc();  // what opens at the next level that opens anything
  static int PopBookNew();                               // kinds of fish that the player has caught

  static int ReceiveLiveReward();  // chests that can be opened
  static void ChangeUserLive(const Ptr<Liveness>& live, const Ptr<LivenessWeek>& liveWeek);
  static void RefreshLiveness();  // a new day begins at nothing

  // --- Rods and reels
  // With the row of the next level; state 1 goes as far as the debris lasts.
  static void UpgradeEquip(ActionGeneric<std::vector<Any>> act, int state, const Ptr<zq_PropData>& m_Data,
                           BagViewItemType m_viewItemType);
  static void RefreshEquipInfo(const Ptr<ResUpgradeEquip>& res);  // after success
  // In the fishing scene: what is worn now, after a change of one item, or of rod and reel with one press.
  static void UpdateEquipInGame(zq_PropType equipType);
  static void OneKeyUpdateEquipInGame(zq_PropType equipType);
  static std::string GetEquipGroup();  // "ocean", "lake" or "river", as chosen in the bag

  // Looks that the player can wear now.
  static std::vector<Ptr<EquipSkins>> GetEquipSkinData(std::string_view EquipID);
  static std::vector<Ptr<EquipEffects>> GetEquipEffectData(std::string_view EquipID);
  // Whether the time of the worn one may be over; the server knows for sure.
  static bool GetEquipSkinTime(const Ptr<Equip>& equip);
  static bool GetEquipEffectTime(const Ptr<Equip>& equip);
  static bool IsUsrSkin();  // of the worn rod or reel
  static bool IsUsrEffect();
  // The row of a look; none for the one that an item is made with.
  static Ptr<EquipSkinData> IdIsSkin(std::string_view id);
  static Ptr<EquipEffectData> IdIsEffect(std::string_view id);
  // An item with its count and the frame of its grade.
  static void SetIcomItem(std::string_view Id, int num, const Ref<IconItem>& icon, const Ref<Label>& lblNum,
                          const Ref<Sprite>& iconBg);

  // --- The way to the water
  // Goes to a place (from 1) without asking which. An event's scene has a name.
  static void GoFishing(int questMap, bool isActHero, bool isLoadingScene, std::string_view sceneName);
  // Chooses a place (from 0); the first form tells the server too.
  static void _SetGLPlaceIdx(int _iCurPlaceId);
  static void SetGLPlaceIdx(int iCurPlaceId);
  // By their number from 1.
  static Ptr<zq_MapData> GetMapDataByIndex(int mapIndex);
  static std::string IdxGetCurrName(int i);  // the key of its name
  static int GetWaterIndex(int stageIdx);    // which frames its water has

  // --- Fishing
  static bool IsSpecialFish(int typeGroup);  // of events
  // The hint to cast by pressing, in the fishing scene.
  static void PressToCastCtrl(bool b);
  // The lesson on answering a fish's jumps: it begins after the eleventh catch, and ends with the round.
  static void TutSuccessToCtrl();
  static void TutScriptCtrl();
  static int Random100();                   // below 100
  static std::string GetChianIndex(int i);  // "一" to "七"

  // --- The aquarium
  // Whether at least one of them is in the sum.
  static bool AquaGuidanceTypeIncludeOr(int t, const std::vector<GuidanceType>& tagetTypes);
  static Ptr<PsionicFishInfo> GetNewFishInfo(std::string_view aquaID, std::string_view fishID);
};

}  // namespace game
