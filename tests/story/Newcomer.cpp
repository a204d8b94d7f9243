#include "story/Newcomer.h"

#include "aquarium/screens/AquaFishItem.h"
#include "data/Equip.h"
#include "data/tables/EventTables.h"
#include "data/zq_GameData.h"
#include "engine/widgets.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "items/StoreItem.h"
#include "items/ViewTiny_NewBag.h"
#include "items/bag/BagBaseItem.h"
#include "items/bag/BagEquipItem.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "quests/MainQuestSystem.h"
#include "quests/QuestKind.h"
#include "quests/QuestType.h"
#include "scene/place/MapSInfo.h"
#include "scene/place/ScenePlace.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"
#include "ui/window/IView.h"
#include "ui/window/UISceneManager.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

namespace {

// The first of these that a finger can reach.
Ref<Node> FirstOf(std::initializer_list<const char*> names) {
  for (const char* name : names) {
    for (const Ref<ClickDad>& button : Node::FindTypes<ClickDad>()) {
      if (button->node()->name() == name && button->isEnabled() && Beginner::CanReach(button->node()))
        return button->node();
    }
  }
  return nullptr;
}

// A cell of the bag: the one with this item, or one that says it can be upgraded.
Ref<Node> Cell(const std::string& id) {
  for (const Ref<BagBaseItem>& cell : Node::FindTypes<BagBaseItem>()) {
    const bool isIt = id.empty() ? cell->node()->FindDeep("m_SprArrow")->active() : cell->mainData->m_strPropID == id;
    if (isIt && Beginner::CanReach(cell->btn->node())) return cell->btn->node();
  }
  return nullptr;
}

// Of what he wears; a tap brings its kind to the top of the list.
Ref<Node> WornOfKind(const std::string& id) {
  const std::string kind = id.substr(0, id.find('_'));
  for (const Ref<BagEquipItem>& cell : Node::FindTypes<BagEquipItem>()) {
    if (cell->mainData && cell->mainData->m_strPropID.starts_with(kind) && Beginner::CanReach(cell->btn->node())) {
      return cell->btn->node();
    }
  }
  return nullptr;
}

Ref<Node> AnyFish() {
  const Ref<AquaFishItem> cell = Node::FindType<AquaFishItem>();
  return cell && Beginner::CanReach(cell->node()) ? cell->node() : nullptr;
}

Ref<Node> Quest() { return FirstOf({"BtnGoTo", "mainBtn"}); }
template <class... Rest>
Ref<Node> Either(Ref<Node> first, Rest... rest) {
  if (first) return first;
  if constexpr (sizeof...(rest) > 0) return Either(rest...);
  return nullptr;
}

}  // namespace

Ref<Node> Newcomer::Wish() {
  const Ptr<zq_QuestData> quest = zq_GameData::GetMainQuestByID(zq_UserInfo::UserData()->CurrQuestID);
  if (!quest) return nullptr;
  // The day's quests can wait, also those to which a lesson has led him.
  if (const Ref<IView_Tiny> daily = UIManager::GetTopViewTiny();
      daily && ClassNameOf(*daily) == "ViewTiny_QuestStatus") {
    if (const Ref<Node> cross = Beginner::CrossOf(daily->node())) return cross;
  }
  // A lesson may have led him to the globe, from which there is no other way.
  if (Tut_Switch::IsTutMode()) return FirstOf({"m_btnGoScene"});
  // A page for what has run out: one purchase is enough.
  const auto has = [](const std::string& id) {
    const Ptr<Equip> owned = zq_UserInfo::Instance().GetProp(id);
    return owned && owned->Count > 0;
  };
  const EquipOn& worn = zq_UserInfo::UserData()->m_EquipOn;
  const Ref<IView_Tiny> top = UIManager::GetTopViewTiny();
  const bool isPage = top && ClassNameOf(*top) == "ViewTiny_NewLLInfo" && !SingleView<ViewTiny_NewBag>::IsLifeOn(true);
  if (isPage && has(worn.LureID) && has(worn.LineID)) return FirstOf({"m_btnBack"});
  const bool isNextPlace = quest->m_strID == "Q02001";  // to which the way is shown before the quest begins
  const bool isOn = (isNextPlace || !MainQuestSystem::MainQuestDontRead()) && !MainQuestSystem::MainQuestIsComplete();
  const auto kind = static_cast<QuestType>(quest->m_iCategory);
  const QuestKind::Way way = isOn ? QuestKind::Of(quest->m_iCategory).way : QuestKind::Way::FurthestPlace;
  using enum QuestKind::Way;
  if (way == Bag) {
    if (kind == QuestType::equipchange || kind == QuestType::equipBuy) {
      return Either(FirstOf({"m_BtnEquip", "m_BtnEquipItem", "m_BtnSynth"}), Cell(quest->m_strPerformCondition),
                    WornOfKind(quest->m_strPerformCondition), Quest());
    }
    return Either(FirstOf({"m_btnSure", "m_btnPrice", "m_BtnUpgMax"}), Cell(""), Quest());
  }
  if (way == Aquarium) return Either(FirstOf({"btnSale", "Btn_Sell"}), AnyFish(), FirstOf({"GoNorFish"}), Quest());
  if (UISceneManager::IsInAqua()) return FirstOf({"MBthReturn", "m_btnBack"});
  const int place = way == TargetPlace ? static_cast<int>(quest->m_iPerformTarget)
                    : way == ItsPlace  ? quest->m_iMap
                                       : MapSInfo::GetCurrMaxPlaceIndex();
  if (UISceneManager::IsInGame() && (!isOn || ScenePlace::LastEnterStageIdx == place)) return nullptr;
  return Either(isOn ? Quest() : nullptr, FirstOf({"m_btnGoScene", "m_btnGoFishing1"}));
}

}  // namespace game
