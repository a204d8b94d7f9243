/*
 * Trades a token for the rewards of a level already won, with no round played. Open shows the
 * level, its rewards and what is left; BuyExtItem asks the server, whose reply brings the new
 * counters and the amounts. These go to the reward window, and the goods are taken when its
 * callback runs.
 */
#include "events/competitive/hero/ViewTiny_ActHeroExtendItem.h"

#include <algorithm>

#include "data/Equip.h"
#include "data/constants/zq_CommonValue.h"
#include "data/tables/WorldTables.h"
#include "engine/text.h"
#include "engine/widgets.h"
#include "events/competitive/hero/HeroFacts.h"
#include "net/session/AskSurely.h"
#include "net/session/ToCome.h"
#include "net/transport/records/RaceRecords.h"
#include "player/profile/SaveData_User.h"
#include "player/state/LateGoods.h"
#include "player/zq_UserInfo.h"
#include "quests/quests.h"
#include "ui/button/ClickDad.h"
#include "ui/reward/ViewTiny_MainQuestReward.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/toast/CommUIRem.h"

namespace game {

REGISTER(ViewTiny_ActHeroExtendItem, IView_Tiny)

namespace {

using Words = LocalizationFishS;

// The player gets them when he has seen them.
void ShowRewards(const ResSweapActHero& reply) {
  constexpr int takeReward = 2;
  const auto item = [](const char* id, int count) {
    const auto made = Ptr<Equip>::New();
    made->ID = id;
    made->Count = count;
    return made;
  };
  const std::vector<Ptr<Equip>> items{item(zq_CommonValue::EXP_ID, reply.ExpReward),
                                      item(zq_CommonValue::GOLD_ID, reply.GoldReward)};
  const LateGoods goods(items, LateGoods::Told::Amounts);
  // The callback holds copies of the goods and of toCome. Nothing reads toCome; it is captured to
  // live as long as the callback does.
  ViewTiny_MainQuestReward::Instance()->Show(items, takeReward, false, false, false,
                                             [goods, toCome = ToCome()] { goods.Take("SweapActHero"); });
}

}  // namespace

void ViewTiny_ActHeroExtendItem::OnCreated() {
  IView_Tiny::OnCreated();
  YesBtn->onClick = {this, &ViewTiny_ActHeroExtendItem::BuyExtItem};
}

void ViewTiny_ActHeroExtendItem::Open(const std::vector<Ptr<zq_ActHeroData>>& rows) {
  IView_Tiny::Open();
  // The level below the open one is the last that was won: 5 gives 4, 3 gives 2. With 1 open the
  // clamp gives 1 rather than 0, which would have no row.
  const int level = std::clamp(HeroFacts::OpenLevel() - 1, 1, 4);
  const zq_ActHeroData& row = *rows.at(static_cast<std::size_t>(level - 1));
  m_lblHero->text(Words::Get(HeroFacts::Key(row.MonsterIndex, "name")) + " " + Words::Get(HeroFacts::LevelKey(level)));
  m_lblExp->text(std::to_string(row.Exp_Reward));
  m_lblGold->text(std::to_string(row.Gold_Reward));
  Renew();
}

void ViewTiny_ActHeroExtendItem::Renew() {
  const SaveData_User& player = *zq_UserInfo::UserData();
  // Tries left out of the limit: with a limit of 5 and 2 used it reads "3/5".
  m_lblTimes->text(Text::Format("{0}/{1}", {player.m_nAHTimeLimit - player.m_nAHTimes, player.m_nAHTimeLimit}));
  m_lblTokens->text("x" + std::to_string(player.m_nAHExtItem));
}

void ViewTiny_ActHeroExtendItem::BuyExtItem() {
  const Ref<ViewTiny_ActHeroExtendItem> window = this;
  AskSurely<proto::ReqBuyExtItem, ResSweapActHero>({}, [window](const ResSweapActHero& reply) {
    enum { NoneLeft, Swept };
    // A refusal ends here with a tip, so counters and goods stay untouched and the window stays
    // open.
    if (reply.State != Swept)
      return CommUIRem::ShowTip(Words::Get(reply.State == NoneLeft ? "acthero_Help_01" : "AHEnoughSupplements"));
    ZqUtil::RefreshADMCtrl(reply.ResADM, true);
    SaveData_User& player = *zq_UserInfo::UserData();
    player.m_nAHTimes = reply.AHTimes;
    player.m_nAHExtItem = reply.AHExtItem;
    ShowRewards(reply);
    // The counters and the reward window don't need this window, so they come before the test; a
    // player who has closed it still gets his rewards.
    if (!window) return;
    window->Renew();
    window->Close();
  });
}

}  // namespace game
