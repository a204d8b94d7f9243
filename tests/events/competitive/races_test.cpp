// The windows of races, with the server's own answers.
#include "core/MessageCenter.h"
#include "data/places/zq_AllPlaceSubData.h"
#include "events/EventSave.h"
#include "events/competitive/Race.h"
#include "events/competitive/RaceIConCtr.h"
#include "events/competitive/ViewTiny_RaceInfos.h"
#include "events/competitive/race/RaceInfoItem.h"
#include "events/competitive/race/RaceRewardItem.h"
#include "events/competitive/race/ViewTiny_RaceDetail.h"
#include "events/competitive/race/ViewTiny_RaceIntro.h"
#include "events/competitive/race/ViewTiny_RaceResult.h"
#include "net/transport/records/RaceRecords.h"
#include "player/profile/SaveData_User.h"
#include "server/played.h"

namespace game {
namespace {

class RaceWindows : public PlayedWindows, public ::testing::WithParamInterface<Language> {
 protected:
  void Begin(DateTime now, int level = 14) {
    Play([level](SaveData& save) {
      save.Base.Level = level;
      save.Base.Exp = 8000;
      save.PlayData.TutRace = "2024-03-01 10:00:00";
    });
    ToolTime::SerTimeNewest = now;
    Race::GetRaceInfo();
    drive::Run(0.5F);
  }
  static void Look(const std::string& name) { drive::Picture(name + " " + EnumName(LangS::eLan()).substr(4)); }
  static Ref<Node> Row(const char* grid, int index) {
    return SingleView<ViewTiny_RaceInfos>::Living()->node()->FindDeep(grid)->Child(index);
  }
};

TEST_P(RaceWindows, LeadThroughARace) {
  Node::New("Language")->Add<LangS>();
  LangS::eLan(GetParam());
  LocalizationFishS::LoadFont(Resources::Load<TextFile>("Config/fontIn")->text);
  Begin(DateTime(2024, 3, 7, 11, 5));
  SingleView<ViewTiny_RaceInfos>::Instance()->Show();
  drive::Run(1);
  Look("races");
  Click(Row("m_grid", 0)->FindDeep("m_btnQuestion")->Get<ClickDad>());
  drive::Run(1);
  Look("race intro");
  Press<ViewTiny_RaceIntro>("m_btnClose");
  Click(Row("m_grid", 0)->FindDeep("m_btnGo")->Get<ClickDad>());
  drive::Run(1);
  Look("race detail");
  Press<ViewTiny_RaceDetail>("m_btnClose");
  Press<ViewTiny_RaceInfos>("m_btnResultOff");
  Look("races over");
  Click(Row("m_gridResult", 0)->FindDeep("m_btnResult")->Get<ClickDad>());
  drive::Run(1);
  Look("race result");
}

INSTANTIATE_TEST_SUITE_P(, RaceWindows,
                         ::testing::Values(Language::Lan_Chinese, Language::Lan_English, Language::Lan_Indonesia),
                         [](const auto& info) { return EnumName(info.param).substr(4); });

}  // namespace
}  // namespace game
