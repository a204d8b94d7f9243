// The friends' window: friends, who can be sent energy or be deleted; those who ask the player; the energy that has
// come; and new friends, by their number or from a list. It shows the lists of FriendList and keeps none of its own.
#pragma once

#include <array>

#include "social/records.h"
#include "ui/window/IView.h"

namespace game {

class ClickDad;
class FriendInfoItem;
class FriendRecItem;

class ViewTiny_Friends : public IView_Tiny {
 public:
  void Show();
  void Begin();         // with what the lists hold now
  void Refresh();       // the present tab's rows, the counts, and what is new
  void Out() override;  // what is still new shines outside too

  // The server has told of this.
  void JustAgree() { News(FriendType::Friend); }
  void JustWait() { News(FriendType::WaitAgree); }
  void JustGiveEnergy() { News(FriendType::Receive); }
  void JustDelete();

 protected:
  void OnCreated() override;

 private:
  // --- Tabs
  void ShowTab(FriendType tab);
  void ShowFriends() { ShowTab(FriendType::Friend); }
  void ShowWaiting() { ShowTab(FriendType::WaitAgree); }
  void ShowGifts() { ShowTab(FriendType::Receive); }
  void ShowSearch();
  void ShowRecommended();
  void FillRows();
  void FillRecommended();
  void ShowCounts();
  void ShowTicks();

  // --- What is new: its tab shines and its rows have a mark, until another tab is shown
  void News(FriendType tab);
  void See();
  void Settle(FriendType tab);
  void Shine(FriendType tab, bool isNew);

  // --- Buttons
  void BeginDelete();
  void CancelDelete();
  void DeleteTicked();
  void AgreeAll();
  void RejectAll();
  void GiveAll();
  void TakeAll();
  void Search();
  void More();
  void Replace();
  void TurnIcon();
  void CopyID();

  // How often recommended players were replaced in a row.
  struct TimeSpanCus {
    static constexpr int m_iTimeLine = 5;  // seconds
    DateTime m_ReqTimeLast;
    int m_iTimeSeries = 0;
    bool isRecent() const;
  };

  FriendType _curType = FriendType::Friend;
  std::array<bool, 3> m_wereNew{};  // in the first three tabs, and the player is looking at them
  TimeSpanCus _timeSpanLimit;
  int m_turns = 0;  // half ones, of the refresh icon

  Ref<ScrollView> m_scrollView;
  std::vector<Ref<ClickDad>> m_tabs, m_chosenTabs;
  std::vector<Ref<Node>> m_arrGo;  // what belongs to each FriendType, and its grid and row
  std::vector<Ref<Grid>> m_grids;
  std::vector<Ref<FriendInfoItem>> m_rows;
  Ref<Label> m_lblFriendNum, m_lblLeftSendEnergy, m_lblSelDel, m_lblNoOne, m_lblMyUID;
  Ref<Node> m_sprSendEnergy, m_sprNoOne, m_btnInviteFrendtm, m_wiSearch, m_wiRec, m_refresh_Icon;
  Ref<ClickDad> m_btnDelete, m_btnDelSure, m_btnAgreeAll, m_btnRejectAll, m_btnSendEnergyAll, m_btnRevEnergyP,
      m_btnMore;
  Ref<Sprite> m_spEnergy;
  Ref<InputField> m_input;
  Ref<FriendRecItem> m_goRecItem;
  std::vector<Ref<FriendRecItem>> m_listRecs;
  FIELDS(ViewTiny_Friends, m_scrollView, m_tabs, m_chosenTabs, m_arrGo, m_grids, m_rows, m_lblFriendNum,
         m_lblLeftSendEnergy, m_lblSelDel, m_lblNoOne, m_lblMyUID, m_sprSendEnergy, m_sprNoOne, m_btnInviteFrendtm,
         m_wiSearch, m_wiRec, m_refresh_Icon, m_btnDelete, m_btnDelSure, m_btnAgreeAll, m_btnRejectAll,
         m_btnSendEnergyAll, m_btnRevEnergyP, m_btnMore, m_spEnergy, m_input, m_goRecItem, m_listRecs)
  OPERATIONS(ViewTiny_Friends, Show, ShowFriends, ShowWaiting, ShowGifts, ShowSearch, ShowRecommended, BeginDelete,
             CancelDelete, DeleteTicked, AgreeAll, RejectAll, GiveAll, TakeAll, Search, More, CopyID)
};

}  // namespace game
