/*
 * Draws one daily quest with one of two faces: the quest itself, or the countdown to the next one
 * with the price of not waiting. Init chooses between them by IsComplete_AtFlag, wires the buttons
 * and calls SetDaily or DailyRefresh. SetDaily fills in words, picture, stars and rewards, and
 * then WireGoTo decides whether a button leads to where the quest can be done. They all read
 * CurrData, so Init has to come first.
 */
#include "quests/daily/NewDailyItem.h"

#include <algorithm>
#include <cmath>

#include "data/tables/EventTables.h"
#include "engine/text.h"
#include "engine/widgets.h"
#include "items/ViewTiny_NewBag.h"
#include "items/cells/ItemSmallPrefab.h"
#include "player/zq_UserInfo.h"
#include "quests/FishQuestParam.h"
#include "quests/MainQuestSystem.h"
#include "quests/QuestKind.h"
#include "quests/RenwuSItem.h"
#include "quests/daily/DailyChest.h"
#include "quests/daily/DailyPrice.h"
#include "quests/daily/ViewTiny_QuestStatus.h"
#include "scene/place/ScenePlace.h"
#include "scene/place/places.h"
#include "shop/store.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/window/UISceneManager.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(NewDailyItem, Component)

namespace {

using Words = LocalizationFishS;

}  // namespace

void NewDailyItem::Init(const Ptr<RenwuSItem>& daily) {
  CurrData = daily;
  const bool waits = daily->IsComplete_AtFlag(), isDone = daily->IsComplete();
  m_goNormal->active(!waits);
  m_goRefresh->active(waits);
  m_goComplete->active(isDone);
  m_stamp->node()->active(false);
  btnReward->node()->active(isDone);
  btnGiveUp->node()->active(daily->IsGoAhead());
  // Enabled anew, so that a cell filled a second time doesn't keep a disabled button.
  btnReward->isEnabled(true);
  btnReward->onClick = {this, &NewDailyItem::RequestQuestComplete};
  btnGiveUp->onClick = {this, &NewDailyItem::GiveUpDailyQuest};
  btnRefresh->onClick = {this, [this] { RefreshDailyQuest(true, {}); }};
  btnRefresh->isEnabled(true);
  // Stays only if the quest waits or has no row; otherwise SetDaily writes over it.
  m_lblTitle->text(Words::Get("_Waiting"));
  waits ? DailyRefresh() : SetDaily();
}

void NewDailyItem::SetDaily() {
  const Ptr<zq_DailyQuestData> row = CurrData->Data();
  if (!row) return;
  const auto amount = static_cast<float>(row->m_iParam);
  // One description in three versions: only strChar differs between the calls. A completed quest
  // shows its full amount, whatever progress its record holds.
  const auto word = [&](const char* end) {
    return MainQuestSystem::UserTargetDescCtrl(
               {.ID = row->m_strID,
                .Condition = row->m_strCondition,
                .Category = row->m_iCategory,
                .Progress = CurrData->IsComplete() ? amount : CurrData->m_param->m_iParam,
                .Target = static_cast<float>(row->m_iTarget),
                .Param = amount,
                .strChar = end},
               true, false)
        .target;
  };
  m_lblTitle->text(word(MainQuestSystem::DAILYTITLE));
  m_lblNPCDesc->text(word(MainQuestSystem::DAILYPUBLISHER));
  _dailyName->text(word(MainQuestSystem::DAILYDESC));
  // Such a condition is itself the name of a sprite; the others take the icon of their kind.
  const bool isFish = row->m_strCondition.starts_with("Fish_");
  DailyItemIcon->sprite = isFish ? row->m_strCondition : QuestKind::Of(row->m_iCategory).icon;
  for (std::size_t i = 0; i < m_isDailyGrade.size(); ++i) {
    m_isDailyGrade[i]->node()->active(static_cast<int>(i) < row->m_iQGrade);
  }
  mSprBg->sprite = row->m_iQGrade >= 4 ? "card_gold" : "card";
  ShowRewards();
  WireGoTo();
}

// The second one is a chest.
void NewDailyItem::ShowRewards() {
  const zq_DailyQuestData& row = *CurrData->Data();
  for (const Ref<Node>& old : m_rewards->node()->children()) Destroy(old);
  for (const auto& [id, count] : {std::pair{row.m_strR1, row.m_iRC1}, {row.m_strR2, row.m_iRC2}}) {
    // An id with "DQ_" isn't shown as it stands: the grade chooses the chest, so grade 3 gives
    // Ie_Chest_King.
    const bool isChest = id.starts_with("DQ_");
    const std::string shown = isChest ? DailyChest::Of(row.m_iQGrade).id : id;
    UI_ViewPool::GetCommonUI<ItemSmallPrefab>("ItemSmallPrefab", m_rewards->node())
        ->Init(shown, count, true, 0, false, true);
  }
  m_rewards->Reposition();
}

// --- Where it can be done

void NewDailyItem::OnGoTo(ActionDefault act) {
  m_btnGoTO->node()->active(true);
  m_btnGoTO->onClick = {this, [act] { act(); }};
}

void NewDailyItem::GoTo(ActionDefault way) {
  OnGoTo([way] {
    // Looked up at the click, and nothing happens if the window has gone. The way is handed to
    // Close instead of being called here.
    if (const auto window = SingleView<ViewTiny_QuestStatus>::Living()) window->Close(way);
  });
}

void NewDailyItem::WireGoTo() {
  using enum QuestKind::Way;
  const QuestKind::Way way = QuestKind::Of(CurrData->Data()->m_iCategory).way;
  const int place = CurrData->m_param->m_iMap;
  // Hidden first, so that each early return below leaves no button from an earlier quest.
  m_btnGoTO->node()->active(false);
  m_lblWarn->text("");
  if (!CurrData->IsGoAhead()) return;
  if (Tut_Switch::sm_bTutDaily && (way == Gold || way == Energy || way == Bag)) return;  // it leads elsewhere
  // The store opens above the quests.
  if (way == Gold) return OnGoTo([] { ZqUtil::Zarn_GoldMark(); });
  if (way == Energy) return OnGoTo(&ZqUtil::Zarn_EnergyMark);
  if (way == Bag) {
    // The quests are closed on the way to the bag, so the bag is given a way back to them.
    const auto comeBack = [] { SingleView<ViewTiny_QuestStatus>::Instance()->Show(); };
    return GoTo([comeBack] { ViewTiny_NewBag::Instance()->Open(comeBack, BagViewItemType::Rod); });
  }
  // No button either for someone who is already fishing at the right place.
  if (way != ItsPlace || (UISceneManager::IsInGame() && ScenePlace::LastEnterStageIdx == place)) return;
  m_lblWarn->text(Words::Get("Fishingtask_please", {Words::Get(ZqUtil::IdxGetCurrName(place))}));
  GoTo([place] { ZqUtil::GoFishing(place, false, true, ""); });
}

// --- The next one

bool NewDailyItem::IsDue() const {
  // CurrData is tested first, as a cell that Init hasn't filled has none. A hidden cell isn't due.
  return CurrData && node()->active() && CurrData->IsComplete_AtFlag() && CurrData->m_param->m_fSec <= 0;
}

void NewDailyItem::DailyRefresh() {
  if (!CurrData || !CurrData->IsComplete_AtFlag()) return;
  const float left = std::max(0.0F, CurrData->m_param->m_fSec);
  const auto seconds = static_cast<int>(left);
  // The price falls with the time left. After 3 refreshes today, 2000 seconds make 3 blocks and
  // cost 150 gold, and 1800 seconds make 2 and cost 100; at 0 seconds it's free.
  const DailyPrice price =
      DailyPrice::Of(left, zq_UserInfo::UserData()->m_iDailyRefreshTime, zq_UserInfo::BoolAorBDailyJewel());
  // For example, 3725 seconds read 01:02:05.
  m_lblCountDown->text(Text::Format("{0:00}:{1:00}:{2:00}", {seconds / 3600, seconds / 60 % 60, seconds % 60}));
  m_lblRefreshGold->text(price.amount > 0 ? std::to_string(price.amount) : Words::Get("_Free"));
  m_texRefreshIcon->sprite = price.isJewels ? "icon/jewel" : "icon/gold";
}

}  // namespace game
