// What the menu's buttons do, and from which level.
#include <algorithm>

#include "boot/PreStart.h"
#include "data/zq_GameData.h"
#include "engine/text.h"
#include "engine/widgets.h"
#include "hub/house/UI_HouseMenu.h"
#include "net/session/Netres.h"
#include "platform/AdTransfer.h"
#include "player/zq_UserInfo.h"
#include "quests/AchieveInfo.h"
#include "quests/quests.h"
#include "social/FriendList.h"
#include "social/ranks/Rank.h"
#include "ui/button/ClickDad.h"
#include "ui/mask/View_Masks.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/toast/CommUIRem.h"
#include "ui/window/OpenWindows.h"
#include "web/EVT.h"

namespace game {

// A button without a level is always open. It opens a window, or does something of its own.
struct UI_HouseMenu::Entry {
  // A pointer to a member, so that one constant table serves whichever menu binds it.
  Ref<ClickDad> UI_HouseMenu::* button;
  const char* window = nullptr;
  // Takes precedence over the window; an entry without it must name a window.
  void (UI_HouseMenu::*act)() = nullptr;
  const char* feature = nullptr;
  // A pointer rather than a number, so the level is read at the click and follows the loaded game
  // data. An entry with a feature needs one, because the locked message reads it.
  const int* level = nullptr;
};

namespace {

constexpr float kToast = 1.3F;
constexpr const char* kAds = "mainui";

void Mark(const Ref<ClickDad>& button, const char* mark, bool shown) {
  // Not all buttons have each mark; a missing one is skipped.
  if (const Ref<Node> node = button->node()->Find(mark)) node->active(shown);
}

void ShowAdvert() { AdTransfer::Watch(kAds); }

}  // namespace

// Can run again at any time: handlers are replaced, not added, and each button's visibility is
// worked out afresh from the player's present state. It has to run after a change of level, since
// Bind stores whether a feature is open.
void UI_HouseMenu::BtnClickCtrl() {
  using G = zq_GameData;
  using Menu = UI_HouseMenu;
  // Must be static: the click handlers keep references to these entries long after this method
  // returns.
  static constexpr Entry entries[] = {
      {&Menu::m_btnGoFishing, nullptr, &Menu::_GoFishing},
      {&Menu::m_btnGoFishing1, nullptr, &Menu::_GoFishing},
      {&Menu::m_btnGoFishing2, nullptr, &Menu::_GoFishing},
      {&Menu::m_btnBag, nullptr, &Menu::_Bag},
      {&Menu::m_btnBag1, nullptr, &Menu::_Bag},
      {&Menu::m_btnAchv, nullptr, &Menu::_Achv},
      {&Menu::m_btnAchi, nullptr, &Menu::_Achv},
      {&Menu::m_btnBook, nullptr, &Menu::_Book, "book", &G::FishBookOpenLv},
      {&Menu::m_btnBook1, nullptr, &Menu::_Book, "book", &G::FishBookOpenLv},
      {&Menu::m_btnAqua, nullptr, &Menu::_Aqua, "aqua", &G::AquaOpenLv},
      {&Menu::m_btnChest, nullptr, &Menu::_Chest, "gacha", &G::GachaOpenLv},
      {&Menu::m_btnFriend, nullptr, &Menu::_ShowFriend, "friend", &G::FriendOpenLv},
      {&Menu::btn_DecompositionEquip, "ViewTiny_DecompositionEquip", nullptr, "Market", &G::DecomLv},
      {&Menu::m_BtnChat, "ViewTiny_ChatSystem"},
      {&Menu::m_btnDaily, "ViewTiny_QuestStatus"},
      {&Menu::btn_Liveness, "ViewTiny_Liveness"},
      {&Menu::m_btnChallenge, "ViewTiny_ListChallenge"},
      {&Menu::btn_WeekSign, nullptr, &Menu::_WeekSign},
      {&Menu::m_btnActivity, "ViewTiny_Activity"}};
  for (const Entry& entry : entries) Bind(entry);

  m_btnFriend->node()->active(FriendList::IsOpen);
  if (G::CanOpenFun("friend")) FriendList::GetFriendsInfo();
  FriendList::ShowNews();
  const bool hasTrophy = AchieveInfo::IsShowPoint();
  Mark(m_btnAchv, "new", hasTrophy);
  Mark(m_btnAchi, "new", hasTrophy);
  // New pages are marked only once the book can be opened.
  const bool hasPage = G::CanOpenFun("book") && zq_UserInfo::BookHaveNew();
  Mark(m_btnBook, "new", hasPage);
  Mark(m_btnBook1, "new", hasPage);

  ChallengeOpenFactor();
  // Hidden first, so that the rankings show only if they can be fetched now.
  FishRankParent->active(false);
  if (Rank::RankCanGet()) FishRankOpenFactor();
  // The daily quests need both their level and at least one catch in m_nCatchCntSTwo.
  m_btnDaily->node()->active(G::CanOpenFun("daily") && zq_UserInfo::UserData()->m_nCatchCntSTwo > 0);
  if (m_btnDaily->node()->active()) ZqUtil::DailyQuestCompleteNum();
  LoadGift();
  // Follows LoadGift, which can only hide the cheap offer; this call decides whether it shows and
  // binds it.
  BindCheap();
  btn_Liveness->node()->active(G::CanOpenFun("liveness"));
  if (btn_Liveness->node()->active()) SetLiveRewardNum();
  SetNextOpenFunc();
  ShowEventButtons();
  // Comes last, when the icons above have been shown or hidden.
  grid_RightIcons->RepositionLater();
}

void UI_HouseMenu::ArrangeTray() {
  // Counts the icons' own flags, so a hidden parent does not make the tray look empty. Three icons
  // in cells 80 wide give a tray of 3 * 80 + 20 = 260; with none the tray is hidden.
  const auto icons = std::ranges::count_if(grid_Top->node()->childNodes(), &Node::activeSelf);
  grid_TopBg->node()->active(icons > 0);
  grid_TopBg->width(static_cast<float>(icons) * grid_Top->cell.x + 20);
  grid_Top->Reposition();
}

void UI_HouseMenu::Bind(const Entry& entry) {
  const Ref<ClickDad>& button = this->*entry.button;
  // Read once here and kept by the handler, so that the lock mark and the click agree until the
  // next binding.
  const bool isOpen = !entry.feature || zq_GameData::CanOpenFun(entry.feature);
  Mark(button, "lock", !isOpen);
  button->onClick = {this, [this, &entry, isOpen] {
                       // A locked button still answers, with a toast that names the level it
                       // needs.
                       if (!isOpen) return CommUIRem::ShowCommonMark("_Level_Open", "", {}, kToast, {*entry.level});
                       entry.act ? (this->*entry.act)() : OpenWindows::Visit(entry.window);
                     }};
}

void UI_HouseMenu::_ShowFriend() {
  // During maintenance a message takes the place of the friends window.
  FriendList::IsMaintain ? CommUIRem::ShowCommonMark("_FriendMainten") : OpenWindows::Visit("ViewTiny_Friends");
}

// Each day has a free try for a hero and one for gear.
void UI_HouseMenu::ChallengeOpenFactor() {
  const SaveData_User& player = *zq_UserInfo::UserData();
  const bool hasHero = zq_GameData::CanOpenFun("acthero"), hasGear = zq_GameData::CanOpenFun("equipchallenge");
  const bool isOpen = hasHero || hasGear;
  m_btnChallenge->node()->active(isOpen);
  // A count of zero means that today's free try is unused. Each try counts only if its own feature
  // is open, so one open feature is enough for the button but not for the other's mark.
  Mark(m_btnChallenge, "new", (hasHero && player.m_nAHTimeFree == 0) || (hasGear && player.m_nChaTime == 0));
  // Without the challenge button the tray ends at the trophies instead, and the "part" image
  // replaces the "whole" one below.
  backGroundWidth((isOpen ? m_btnChallenge : m_btnAchv)->node());
  m_bgPos->Find("part")->active(!isOpen);
  m_bgPos->Find("whole")->active(isOpen);
}

// The tray below the buttons ends with the last one.
void UI_HouseMenu::backGroundWidth(const Ref<Node>& t) {
  const Vec3 place = m_bgPos->localPosition();
  // Only the horizontal place follows the button; height and depth stay.
  m_bgPos->localPosition({t->localPosition().x, place.y, place.z});
}

void UI_HouseMenu::BindAds() {
  const bool isMount = AdTransfer::isMount();
  m_btnAds->node()->parent()->active(isMount);
  // Returns before the report, so an advert counts as shown only if its button is visible.
  if (!isMount) return;
  EVT::ADShow(kAds);
  m_btnAds->onClick = &ShowAdvert;
}

void UI_HouseMenu::Greet() {
  const Ptr<MainTain>& server = zq_UserInfo::m_MainTen;
  // The server's greeting wins if it has text; missing server data and an empty greeting both give
  // the built-in welcome.
  const bool hasOwn = server && !server->SysChatInit.empty();
  const std::string greeting = hasOwn ? server->SysChatInit : LocalizationFishS::Get("_House_Welcome");
  // The greeting goes into the system's chat list as well as the menu's chat line, so both show
  // the same text.
  zq_UserInfo::AddSystemListData(greeting);
  GiveChatDetails("_Chat_System", greeting);
}

}  // namespace game
