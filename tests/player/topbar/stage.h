// A player in a scene with the counters' controller. Each level takes 100 points of experience.
#pragma once

#include "data/tables/WorldTables.h"
#include "data/zq_GameData.h"
#include "net/session/Netres.h"
#include "player/save/SaveData.h"
#include "player/topbar/RoleValueCtrlS.h"
#include "player/zq_UserInfo.h"
#include "ui/stage.h"

namespace game {

// Prepares what counters need, in order: tables and texts, then the player's data, then the
// controller, and last the window that holds the counters.
class PlayerScene : public UiScene {
 protected:
  PlayerScene() {
    // Three rows more than the highest level of 12, so experience beyond that level still finds a
    // row.
    for (int level = 1; level <= 15; ++level) {
      const auto row = Ptr<zq_NewPersionCSV>::New();
      row->Lv = level;
      // Level 3, for example, runs from 200 to 300 points.
      row->exp = (level - 1) * 100;
      row->expnext = level * 100;
      zq_GameData::listPersionCSV.Set(level, row);
    }
    Node::New("Language")->Add<LangS>();
    LocalizationFishS::LoadFont(Resources::Load<TextFile>("Config/fontIn")->text);
    zq_UserInfo::m_MainTen = Ptr<MainTain>::New();
    zq_UserInfo::m_MainTen->EnergyMax = 12;
    zq_UserInfo::m_MainTen->UseEnergy = 2;
    // Comes before the first use of Player(), which dereferences the user data.
    zq_UserInfo::Instance().LoadWithNet(SaveData());
    Player().m_nLevelMax = 12;
    effects = UI_ViewPool::GetCommonUI<RoleValueCtrlS>("RoleValueCtrlS");
    // Counter() finds this node by its name among the active ones, so it must keep the name and
    // stay active.
    Node::New("window", UISceneManager::IViewScene())->Add<Panel>();
    drive::Frames();
  }

  // Fetched anew on each call, so a test that logs in again gets the current data.
  static SaveData_User& Player() { return *zq_UserInfo::UserData(); }
  template <class T>
  static Ref<T> Counter(std::string_view name) {
    return UI_ViewPool::GetCommonUI<T>(name, Node::FindActive("window"));
  }

  Ref<RoleValueCtrlS> effects;
};

}  // namespace game
