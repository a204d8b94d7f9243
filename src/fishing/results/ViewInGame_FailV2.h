// After a lost fish: which one it was, how to do better, the choice to hook it again or to cast anew, and what may be
// bought against the next loss.
#pragma once

#include <array>
#include <optional>

#include "ui/mask/View_Masks.h"
#include "ui/window/IView.h"

namespace game {

class ClickDad;
class ItemStar;
enum class DATA_TYPE : int;
struct AdvertInfo;
struct ResCommon;

class ViewInGame_FailV2 : public IView_Tiny {
 public:
  static Ref<ViewInGame_FailV2> Instance();
  void Shit();                // an ordinary loss
  static void ActHeroShit();  // to a boss
  static void EqpChaShit();   // in an equipment challenge
  void Quit();
  // Equipment put on meanwhile is taken to the rod.
  void JudgeRefreshEquipInfo();
  void BuyGiftToCtrl();  // what was offered has been bought

  void In() override;
  void Out() override;
  void OnTinyEscape() override {}

 protected:
  void OnCreated() override;
  void Tick() override;

 private:
  static void SendFailedProto();
  static void OnReported(const ResCommon& reply);
  static Routine _RunForward(Ref<ViewInGame_FailV2> screen);
  void Fill();
  void _ShowFishInfo();

  // --- Pages of advice
  void ChooseTips();
  void LabelIndex(int page);  // goes around
  std::vector<int> list_RandomLabelIndex;
  int _labelIndex = 0;

  // --- Hooked again, for jewels or for watching an advert
  void AdvertShowCtrl();
  void _OnAgain();
  void WatchAdvert();
  void Retry(DATA_TYPE code);
  static void OnRetried(const Ref<ViewInGame_FailV2>& screen, const std::string& text, bool isPaid);
  void _RetryErr(int code);

  void _WillExit();
  static Routine _Reverse(Ref<ViewInGame_FailV2> screen, bool isQuit);

  // --- Offers
  void ShowGiftBottom();
  bool ShowMapGift();
  void ShowCheapOrBox();
  void OpenBoxCtrl();
  void Offer(const std::string& id, ActionDefault open);
  static Routine ShowGift();

  bool isShowMapGift = true;  // it has come in and may be left
  int m_RetryJewel = 0;
  Ptr<AdvertInfo> fishRetry;               // the player's adverts, as the server told after this loss
  std::optional<BtnEventShield> m_shield;  // from a choice to its end
  std::array<std::string, 4> m_worn;       // when it opened
  std::optional<DateTime> _nMapTime;       // until when the place's gift is on offer

  Ref<ClickDad> m_btnQuit, m_btnAgain, btn_Advert, m_btnDescDown, m_btnDescUp, m_btnHelp, m_btnMoveToBag, m_btnOffer;
  Ref<Node> m_goAgainParent;
  Ref<Label> m_lblRetryCost, m_lblNowTime, m_lblFishName, m_lblFishLength, m_lblDesc, m_lblIndex, m_lblOffer,
      m_MapGifttime;
  Ref<Sprite> mFishIcon, m_sprGradeS1, m_sprOffer;
  Ref<ItemStar> m_itemStar;
  Ref<Slider> m_sliFishHP;
  FIELDS(ViewInGame_FailV2, m_btnQuit, m_btnAgain, btn_Advert, m_btnDescDown, m_btnDescUp, m_btnHelp, m_btnMoveToBag,
         m_btnOffer, m_goAgainParent, m_lblRetryCost, m_lblNowTime, m_lblFishName, m_lblFishLength, m_lblDesc,
         m_lblIndex, m_lblOffer, m_MapGifttime, mFishIcon, m_sprGradeS1, m_sprOffer, m_itemStar, m_sliFishHP)
};

}  // namespace game
