// After a lost fish: which one it was, how to do better, and the choice to hook it again or to cast anew.
#pragma once

#include <array>
#include <optional>

#include "ui/mask/View_Masks.h"
#include "ui/window/IView.h"

namespace game {

class ClickDad;
class ItemStar;

class ViewInGame_FailV2 : public IView_Tiny {
 public:
  static Ref<ViewInGame_FailV2> Instance();
  void Shit();         // an ordinary loss
  void ActHeroShit();  // to a boss
  void EqpChaShit();   // in an equipment challenge
  void Quit();
  // Equipment put on meanwhile is taken to the rod.
  void JudgeRefreshEquipInfo();

  void In() override;
  void Out() override;
  void OnTinyEscape() override {}

 protected:
  void OnCreated() override;

 private:
  static void SendFailedProto();
  static Routine _RunForward(Ref<ViewInGame_FailV2> screen);
  void Fill();
  void _ShowFishInfo();
  void _OnAgain();
  static void OnRetried(const Ref<ViewInGame_FailV2>& screen, const std::string& text);
  void _RetryErr(int code);
  void _WillExit();
  static Routine _Reverse(Ref<ViewInGame_FailV2> screen, bool isQuit);

  bool isShowMapGift = true;  // it has come in and may be left
  int m_RetryJewel = 0;
  std::optional<BtnEventShield> m_shield;  // from a choice to its end
  std::array<std::string, 4> m_worn;       // when it opened

  Ref<ClickDad> m_btnQuit, m_btnAgain;
  Ref<Node> m_goAgainParent;
  Ref<Label> m_lblRetryCost, m_lblFishName, m_lblFishLength, m_lblDesc;
  Ref<Sprite> mFishIcon;
  Ref<ItemStar> m_itemStar;
  Ref<Slider> m_sliFishHP;
  FIELDS(ViewInGame_FailV2, m_btnQuit, m_btnAgain, m_goAgainParent, m_lblRetryCost, m_lblFishName, m_lblFishLength,
         m_lblDesc, mFishIcon, m_itemStar, m_sliFishHP)
};

}  // namespace game
