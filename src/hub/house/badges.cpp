// What waits for the player, as marks on the menu's buttons. Whoever changes a count calls the operation for it.
#include <numeric>

#include "engine/text.h"
#include "engine/widgets.h"
#include "events/competitive/RaceIConCtr.h"
#include "events/framework/ActivityDataManager.h"
#include "events/framework/ViewTiny_Activity.h"
#include "hub/house/UI_HouseMenu.h"
#include "hub/icons/OpenFuncTip.h"
#include "player/zq_UserInfo.h"
#include "quests/liveness.h"
#include "quests/quests.h"
#include "social/chat/ChatEmoji.h"
#include "social/mails.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/window/OpenWindows.h"

namespace game {

namespace {

// The number in the corner, and the light behind the icon.
void ShowCount(const Ref<ClickDad>& button, int count) {
  // The button must have a "badge" child with a label below it; "light" may be missing.
  const Ref<Node> badge = button->node()->Find("badge");
  badge->active(count > 0);
  // The search includes inactive nodes, because a count of zero has just hidden the badge.
  badge->Below<Label>(Node::Inactive)->text(Text::Of(count));
  if (const Ref<Node> light = button->node()->Find("light")) light->active(count > 0);
}

// A face is narrower than its code.
float WidthOf(const Label& label, std::string_view line) {
  // Takes the codes out, measures the remaining words and adds the fixed face size for each code.
  // Two codes shorten the line by twice CodeLength, so the division gives 2. This needs all codes
  // to have that same length in bytes.
  std::string words(line);
  for (const char* code : FaceText::Codes) words = Text::Replace(words, code, "");
  const std::size_t faces = (line.size() - words.size()) / FaceText::CodeLength;
  return label.Measure(words).x + static_cast<float>(faces) * FaceText::Size;
}

// As much of a line as the label has room for. Half a face's code would be no face.
std::string Shortened(const Label& label, std::string_view line) {
  if (WidthOf(label, line) <= label.width()) return std::string(line);
  // Cutting by code points keeps a character of several bytes whole.
  const std::u32string whole = Text::ToUtf32(line);
  std::size_t end = whole.size();
  // Reads the current end at each call, and the ellipsis counts towards the measured width.
  const auto shown = [&] { return Text::FromUtf32(whole.substr(0, end)) + "…"; };
  while (end > 0 && WidthOf(label, shown()) > label.width()) --end;
  // Finds the last code that begins at or before the cut. If one begins at 10 and the cut falls at
  // 12, inside it, the cut goes back to 10; a code that ends before the cut stays. This only
  // shortens the line, so it still fits.
  const std::size_t code = whole.rfind(U"#0_", end);
  if (code != whole.npos && end < code + FaceText::CodeLength) end = code;
  return shown();
}

}  // namespace

void UI_HouseMenu::LoadMailTips() { m_btnMailBox->node()->Find("new")->active(ZqUtil::HasNewMail()); }

void UI_HouseMenu::LoadMailBtn() {
  m_btnMailBox->onClick = [] { OpenWindows::Visit("ViewTiny_Mail"); };
}

void UI_HouseMenu::FriendBtnShine(bool bActive) { m_btnFriend->IsShin(bActive); }

void UI_HouseMenu::GiveChatDetails(std::string_view title, std::string_view text) {
  m_ChatTitle->text(LocalizationFishS::Get(title));
  m_ChatText->text(Shortened(*m_ChatText, text));
  // The emoji component works on the label's text, so the shortened line has to be set first.
  m_ChatText->Get<MainMenuChatEmoji>()->DefFromHouseMenu();
  m_ChatTitle->node()->parent()->active(true);
}

void UI_HouseMenu::IsShowBagNew(const std::vector<int>& canUpgrade) {
  // The badge shows the sum over all entries: 2, 0 and 1 give 3, and an empty list hides it.
  ShowCount(m_btnBag1, std::accumulate(canUpgrade.begin(), canUpgrade.end(), 0));
}

void UI_HouseMenu::DailyRedWarnCtrl() { ShowCount(m_btnDaily, ZqUtil::inotGetRewardNum); }
void UI_HouseMenu::SetLiveRewardNum() { ShowCount(btn_Liveness, ZqUtil::ReceiveLiveReward()); }

void UI_HouseMenu::ShowActivityRedSign() {
  const auto waits = [](WelfareRewardUIType tab) {
    // An event that is not running has no data and so leaves no mark.
    const Ptr<ActivityDataBaseData> event = ActivityDataManager::Of(tab);
    return event && event->Waits();
  };
  const bool isMarked = waits(WelfareRewardUIType::ENERGY) || waits(WelfareRewardUIType::JEWEL_SIGN);
  m_btnActivity->node()->Find("new")->active(isMarked);
}

void UI_HouseMenu::ShowEventButtons() {
  m_btnActivity->node()->active(ViewTiny_Activity::HasRows());
  btn_WeekSign->node()->active(ActivityDataManager::Of(WelfareRewardUIType::CUMULATIVE_USER_JEWEL) != nullptr);
  // The tray is sized by the icons that are active, so this comes after they have been switched.
  ArrangeTray();
}

void UI_HouseMenu::SetNextOpenFunc() {
  // The hint may be absent from the menu.
  if (m_FuncOpen) m_FuncOpen->Init(true);
}

void UI_HouseMenu::SetRaceTime(RaceSituation raceState, TimeSpan span) { m_RaceTime->Init(raceState, span); }

}  // namespace game
