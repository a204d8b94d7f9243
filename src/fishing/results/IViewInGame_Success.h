// The result of a landed fish: it goes to the server, its card comes in, and the player sells or keeps it. After that
// the round is ready again, whatever the server has answered.
//
// The server chose one of two forms for the player; `Current` is that one.
#pragma once

#include <optional>
#include <string_view>
#include <vector>

#include "core/Callbacks.h"
#include "fishing/results/CatchCard.h"
#include "ui/mask/View_Masks.h"

namespace game {

struct ResActHeroReward;

class IViewInGame_Success : public Component {
 public:
  static Ref<IViewInGame_Success> Current();      // made when it is missing
  static inline Ref<IViewInGame_Success> Living;  // the one that has been made, or none

  // The catch goes to the server when the fish is lifted, the result opens once it hangs.
  void FishingRaceAndNormalResultCtrl();
  void LoadResult1();
  void LoadActHeroResult();
  void LoadEqpChaResult();

  void SellFishFunc();
  // `actSuc` runs when the fish has been taken, or can't be any more.
  void _OnSellOrAqua(bool isSell, ActionDefault actSuc);

  std::vector<Ptr<ResActHeroReward>> listRewardData;
  bool isFishRank = false;  // the window of ranks is open over it

 protected:
  explicit IViewInGame_Success(const CatchForm& form) : m_form(form) {}
  void OnCreated() override;

 private:
  // --- The report
  void _SendFishingResult();
  void _SendFishingRaceResult();

  // --- The card comes in
  void LoadResult();
  void ChooseStamps();
  void ChooseWays();
  Routine MainRun();
  void OpenActionMarkCtrl();  // called by the clip
  Routine ActionMarkInA();
  void ShowChoice();
  void BtnCtrl(bool isShow);
  static void DelegateDropItem();

  // --- Sold or kept
  void KeepFish();
  void Sell(const ActionDefault& actSuc);
  void Keep(const ActionDefault& actSuc);
  void ChooseAgain(std::string_view text, int state = 0);

  // --- And away
  void Close();
  void _playNewFishAnim();
  static Routine _ResetTheWorld(Ref<IViewInGame_Success> screen);

  const CatchForm& m_form;
  Ref<CatchCard> m_card;
  Ptr<ResFishing> m_fish;  // the next cast brings another one
  bool _IsNewfish = false, _IsNewRecord = false;
  std::vector<FishStampType> m_stamps;
  bool m_canSell = true, m_canKeep = false;
  std::optional<BtnEventShield> m_shield;  // from the choice to the end
  FIELDS(IViewInGame_Success, m_card)
  OPERATIONS(IViewInGame_Success, OpenActionMarkCtrl)
};

}  // namespace game
