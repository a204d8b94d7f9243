// The result of a landed fish: it goes to the server, its card comes in, and the player sells or keeps it. After that
// the round is ready again, whatever the server has answered. Rounds of events end here too.
//
// The server chose one of two forms for the player; `Current` is that one.
#pragma once

#include <optional>
#include <string_view>
#include <vector>

#include "core/Callbacks.h"
#include "fishing/results/CatchCard.h"
#include "fishing/results/HeroCard.h"
#include "net/session/ToCome.h"
#include "player/state/LateGoods.h"
#include "ui/mask/View_Masks.h"

namespace game {

struct Equip;
enum class RankIn : int;
struct ResActHeroReward;
struct ResCommon;

class IViewInGame_Success : public Component {
 public:
  static Ref<IViewInGame_Success> Current();      // made when it is missing
  static inline Ref<IViewInGame_Success> Living;  // the one that has been made, or none

  // The catch goes to the server when the fish is lifted, the result opens once it hangs.
  void FishingRaceAndNormalResultCtrl();
  void LoadResult1();
  void LoadActHeroResult();
  void LoadEqpChaResult();
  void WaitToStopActSuccess();  // nothing of an event's result stays on it

  void SellFishFunc();
  // `actSuc` runs when the fish has been taken, or can't be any more.
  void _OnSellOrAqua(bool isSell, ActionDefault actSuc);

  // What somebody says to the first catches, and where the hand points after that.
  void PlayConversation();
  // The hand shows a beginner what fish are good for besides selling them. `isLevelUp`: by this catch.
  void TutSellAndAquaCtrl(bool isLevelUp);

  std::vector<Ptr<ResActHeroReward>> listRewardData;
  // Tells a new place in a ranking, which brings the panel back when the player has seen it.
  void TellRank();  // if there are rankings
  void FishRankUpdate();
  void _ActPromote(RankIn e);
  void _ActRankUp(RankIn e);
  bool isFishRank = false;  // it is on its way

 protected:
  explicit IViewInGame_Success(const CatchForm& form) : m_form(form) {}
  void OnCreated() override;

 private:
  // --- The report
  void _SendFishingResult();
  void _SendFishingRaceResult();
  void SendReport();
  Routine WhenReported(ActionDefault act);
  void OnReported(const ResCommon& reply);
  void OnUnreported(int state);
  void _RaceResult();

  // --- The card comes in
  void LoadResult();
  void Record() const;  // for the player's bests
  void ChooseStamps();
  void ChooseWays();
  void ShowDrop();
  Routine MainRun();
  // Called by the clip.
  void PlaySound();
  void PlayRecordSound();
  void OpenActionMarkCtrl();
  Routine ActionMarkInA();
  void ShowChoice();
  void BtnCtrl(bool isShow);
  void PointToAquarium();
  bool DelegateDropItem();

  // --- Sold or kept
  void Choose(bool isSell, const ActionDefault& actSuc);
  void KeepFish();
  void Sell(const ActionDefault& actSuc);
  void SellInRace(const ActionDefault& actSuc);
  void Keep(const ActionDefault& actSuc);
  ActionGeneric<int> Unanswered(ActionDefault actSuc);
  void ChooseAgain(std::string_view text, int state = 0);

  // --- And away
  void Close();
  bool _playNewFishAnim();  // whether there is anything to see
  static Routine _ResetTheWorld(Ref<IViewInGame_Success> screen);
  static Routine TutFinishAni(Ref<IViewInGame_Success> screen);

  // --- Events
  std::vector<Ptr<Equip>> Won() const;
  void OpenForEvent();
  void TakeHeroReward();
  void ShowHeroReward();
  Routine ShowBanner(std::string text);
  static Routine EqpChaSuccess(Ref<IViewInGame_Success> screen, std::vector<Ptr<Equip>> items);
  static Routine LeavePlace(Ref<IViewInGame_Success> screen, float seconds);

  const CatchForm& m_form;
  Ref<CatchCard> m_card;
  Ref<HeroCard> m_hero;
  Ref<Node> m_banner;
  Ptr<ResFishing> m_fish;  // the next cast brings another one
  bool _IsNewfish = false, _IsNewRecord = false;
  bool isLevelUp = false;  // by this catch
  enum class Report { Answered, Refused, Sent, Lost } m_report = Report::Answered;
  std::vector<FishStampType> m_stamps;
  bool m_canSell = true, m_canKeep = false;
  std::optional<BtnEventShield> m_shield;  // from the choice to the end
  std::optional<LateGoods> m_won;          // in a challenge, since the server has counted it
  std::optional<ToCome> m_toCome;          // what a challenge has brought, or came up with the fish
  FIELDS(IViewInGame_Success, m_card, m_hero, m_banner)
  OPERATIONS(IViewInGame_Success, PlaySound, PlayRecordSound, OpenActionMarkCtrl)
};

}  // namespace game
