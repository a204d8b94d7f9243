// Rules that all features share. Their bodies stand by theme in core/rules.
#pragma once

#include <cstdint>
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

enum class ChangeEquipType;
enum class FSMRule;
enum class zq_PropType : int;
struct ResADMInfo;
struct zq_FightInfoData;
struct zq_RewardsData;

enum class zq_UICamerMaskMode { black, white };

struct ZqUtil {
  using Args = std::vector<Text::Value>;

  static constexpr int EACH_PALCES = 3, PLACES_NUM = 5;  // places of a map page
  // The names under which settings travel.
  static constexpr const char *MUSIC = "music", *SOUND = "sound", *VIBRATION = "vibration",
                              *CAMERASHOOT = "camerashoot";

  static inline bool BtnEventShield = false;  // buttons of result screens ignore clicks
  static inline bool NotShowNotice = false;   // the board of notices stays closed today
  static inline bool isShowTutRace = false;   // the race lesson is on its way
  static inline int inotGetRewardNum = 0;     // daily quests that are done but not collected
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

  // --- Gifts
  // The first one of the reward table that costs nothing, has not been shown and is open to the player; or none.
  static Ptr<zq_RewardsData> FreeGift();
  static int GetReceiveLv(const Ptr<zq_RewardsData>& rewardsData);  // the level it asks for, or 0

  // --- The start
  // Whether a guest is asked at this login, by their count, to bind an account.
  static bool PopupTapLoginUI();
  // Now and then a guest is reminded to do so.
  static void ShowTouristTip();

  // --- Quests and gear, as replies change them
  // The main quest's panel goes while a popup is open, and comes back when its turn has come.
  static void MainQuestCloseCtr();
  static void MainQuestCtr();
  static void RefreshADMCtrl(const Ptr<ResADMInfo>& ResADM, bool IsRefresh);
  static int PopBookNew();  // kinds of fish that the player has caught
  // The worn rod, reel, line or lure in the fishing scene.
  static void OneKeyUpdateEquipInGame(zq_PropType equipType);

  // --- Fishing
  // Goes to a place (from 1) without asking which. An event's scene has a name.
  static void GoFishing(int questMap, bool isActHero, bool isLoadingScene, std::string_view sceneName);
  static bool IsSpecialFish(int typeGroup);  // of events
  // The hint to cast by pressing, in the fishing scene.
  static void PressToCastCtrl(bool b);
};

}  // namespace game
