// Packs of places, which greet the player there for a day, and the packs of the house.
#include <gmock/gmock.h>

#include "core/ToolTime.h"
#include "data/tables/ShopTables.h"
#include "data/zq_GameData.h"
#include "engine/resources.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "fishing/FishingScene.h"
#include "hub/house/UI_HouseMenu.h"
#include "payment/house/ViewTiny_GiftFour01.h"
#include "payment/gifts.h"
#include "payment/paying.h"
#include "payment/places/IconMapGift.h"
#include "payment/places/IconSurpriseGift.h"
#include "payment/places/ViewTiny_MapGift.h"
#include "payment/places/ViewTiny_SurpriseGift.h"
#include "platform/Till.h"
#include "server/features/placegifts.h"
#include "server/played.h"
#include "shop/store.h"
#include "ui/button/ClickDad.h"
#include "ui/popup/ViewQueue.h"

namespace game {
namespace {

struct PacksOfPlaces : FishingScene {
  // At the second place, by a save that has never been there.
  bool Visit(const std::string& more = "") {
    Till::Use(server.payments());
    const std::string file = Files::NewTemporaryFolder() + "/player.json";
    const std::string save = "{" + more + R"("Base":{"Exp":1300,"Level":7,"Gold":5000,"Jewel":500},"PlayData":{"CastingCnt":40,)"
                             R"("CatchCnt":30,"CatchCntSTwo":3,"IsSkipTut":1,"MaxPlaceIdx":2},)"
                             R"("FreeGiftInfo":{"lv_5":{"State":1}}})";
    Files::Write(file, Bytes(save.begin(), save.end()));
    server::Order(server, "player " + file);
    return Enter(2);
  }
  template <class Window>
  static bool Shows() {
    return SingleView<Window>::IsLifeOn(true);
  }
  template <class Window>
  static bool Tap(const char* button) {
    return drive::Tap(SingleView<Window>::Living()->node()->FindDeep(button));
  }
  static const Ref<IconMapGift>& Icon() { return ViewInner_InGame::Instance->icon_MapGift; }
};

TEST_F(PacksOfPlaces, GreetThePlayerAndWaitInTheirIcon) {
  ASSERT_TRUE(Visit());
  ASSERT_TRUE(drive::Until([] { return Shows<ViewTiny_MapGift>(); }));
  drive::Run(1);
  drive::Picture("place pack");
  EXPECT_TRUE(Tap<ViewTiny_MapGift>("m_btnClose"));
  drive::Film("place pack closing", 12);
  EXPECT_FALSE(SingleView<ViewTiny_MapGift>::Living());
  EXPECT_FALSE(ViewQueue::IsQueue());
  EXPECT_TRUE(Icon()->IsShow);
  drive::Run(1);
  drive::Picture("place pack icon");
  EXPECT_TRUE(drive::Tap(Icon()));
  drive::Run(1);
  EXPECT_TRUE(Tap<ViewTiny_MapGift>("m_btnBuy"));
  drive::Run(1);
  EXPECT_TRUE(paying::Answer(true));
  EXPECT_TRUE(drive::Until([] { return !SingleView<ViewTiny_MapGift>::Living(); }));
  drive::Run(1);
  drive::Picture("place pack bought");
  EXPECT_FALSE(Icon()->IsShow);
}

TEST_F(PacksOfPlaces, EndWithTheirDayAndComeBackAWeekLater) {
  ASSERT_TRUE(Visit());
  ASSERT_TRUE(drive::Until([] { return Shows<ViewTiny_MapGift>(); }));
  const DateTime now = ToolTime::SerTimeNewest;
  const auto pass = [&](double days) { server::Order(server, "clock " + now.AddDays(days).Text()); };
  pass(1.1);
  EXPECT_TRUE(drive::Until([] { return !SingleView<ViewTiny_MapGift>::Living(); }));
  drive::Run(1);
  EXPECT_FALSE(Icon()->IsShow);
  EXPECT_FALSE(ViewQueue::IsQueue());
  EXPECT_TRUE(IsReady());
  const auto visit = [] {
    ZqUtil::GoFishing(2, false, true, "");
    drive::Run(1);
    return GetReady();
  };
  pass(7.9);
  ASSERT_TRUE(visit());
  EXPECT_FALSE(Icon()->IsShow);
  pass(8.1);
  ASSERT_TRUE(visit());
  EXPECT_TRUE(drive::Until([] { return Icon()->IsShow; }));
}

TEST_F(PacksOfPlaces, SurprisesWaitInAnIconOfTheirOwn) {
  ASSERT_TRUE(Visit(R"("SurpriseGiftInfo":{"2":{"State":0,"OutTime":"2024-03-08 11:00:00"}},)"));
  ASSERT_TRUE(drive::Until([] { return Shows<ViewTiny_MapGift>(); }));
  drive::Back();
  drive::Run(2);
  const Ref<IconSurpriseGift> icon = ViewInner_InGame::Instance->icon_Surprise;
  drive::Picture("surprise icon");
  EXPECT_TRUE(drive::Tap(icon));
  drive::Run(1);
  drive::Picture("surprise");
  EXPECT_TRUE(Tap<ViewTiny_SurpriseGift>("m_btnClose"));
  drive::Frames(3);
  EXPECT_FALSE(SingleView<ViewTiny_SurpriseGift>::Living());
  drive::Run(1);
  EXPECT_TRUE(drive::Tap(icon));
  drive::Run(1);
  EXPECT_TRUE(Tap<ViewTiny_SurpriseGift>("m_btnBuy"));
  drive::Run(1);
  EXPECT_TRUE(paying::Answer(true));
  EXPECT_TRUE(drive::Until([] { return !SingleView<ViewTiny_SurpriseGift>::Living(); }));
  EXPECT_FALSE(icon->IsShow);
  EXPECT_TRUE(Icon()->IsShow);
}

TEST_F(StartedGame, TheHouseHasRoomForAllOffers) {
  server::Order(server, "player " SOURCE_DIR "/tests/server/customer.json");
  ASSERT_TRUE(Start());
  for (const auto& [name, width, height] : {std::tuple("usual", 640, 1136), {"tall", 540, 1200}, {"low", 768, 1024}}) {
    drive::ScreenSize(width, height);
    drive::Run(1);
    drive::Picture(std::string("house offers ") + name);
  }
  drive::ScreenSize(640, 1136);
  EXPECT_TRUE(drive::Tap(UI_HouseMenu::Instance->node()->FindDeep("m_btnGifts")));
  drive::Run(1);
  drive::Picture("house pack");
  EXPECT_TRUE(drive::Tap(SingleView<ViewTiny_GiftFour01>::Living()->node()->FindDeep("m_btnBuy")));
  drive::Run(2);
  drive::Picture("house pack bought");
}

}  // namespace
}  // namespace game
