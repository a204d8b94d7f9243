/*
 * Drives the counters of the top bar through a running scene: a value of the player's data is set,
 * time is advanced, and the labels, scale and effects on screen are compared. Counters are made
 * after the scene's controller, which decides which counter of a kind is the current one. A new
 * value isn't shown at once, so each check belongs to a moment of the animation, and the run times
 * between checks add up. Some tests also set static state, such as the boss flag or the
 * countdown's clock.
 */
#include "boot/PreStart.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "player/topbar/CurrencyValues.h"
#include "player/topbar/stage.h"
#include "shop/store.h"
#include "ui/text/amounts.h"

namespace game {
namespace {

class Counters : public PlayerScene {
 protected:
  // Goes through the common base, so gold, jewels and energy are read alike.
  static std::string Shown(const Ref<RoleValue>& counter) { return counter->m_lblContent->text(); }
  static float Scale(const Ref<RoleValue>& counter) { return counter->m_lblContent->node()->localScale().x; }
};

TEST_F(Counters, CountUpToWhatThePlayerGains) {
  Player().m_nGold(500);
  const Ref<RoleValue> gold = Counter<GoldValueS>("GoldValue");
  gold->node()->localPosition({100, 300, 0});
  EXPECT_EQ("500", Shown(gold));

  // Switched off first, so that finding it active later proves that the gain switched it on.
  const Ref<Node> sparkle = effects->node()->FindDeep("m_goGoldGet");
  sparkle->active(false);
  Player().m_nGold(650);
  // Setting the value doesn't start the effect within the call; it comes with the next frames.
  EXPECT_FALSE(sparkle->active());
  drive::Frames(2);
  EXPECT_TRUE(sparkle->active());
  EXPECT_EQ(gold->m_tmParticlePoint->position(), sparkle->position());
  // The number waits while the sparkle plays: it is still 500 after 0.6 seconds and lies between
  // 500 and 650 after about 1.1.
  drive::Run(0.6F);
  EXPECT_EQ("500", Shown(gold));
  drive::Run(0.5F);
  EXPECT_FLOAT_EQ(1.1F, Scale(gold));
  EXPECT_EQ("+150", gold->lbl_AddCount->text());
  EXPECT_GT(std::stoi(Shown(gold)), 500);
  EXPECT_LT(std::stoi(Shown(gold)), 650);
  drive::Run(2);
  EXPECT_EQ("650", Shown(gold));
  EXPECT_FLOAT_EQ(1, Scale(gold));
  EXPECT_EQ(0, gold->lbl_AddCount->alpha());

  // A large amount needs no long count: after 0.8 seconds it already has its final, formatted
  // text, while the 150 gold above were still being counted after 1.1.
  Player().m_nGold(120000);
  drive::Run(0.8F);
  EXPECT_EQ(ZqUtil::GetMoneyI32(120000), Shown(gold));
}

TEST_F(Counters, EndOnTheLastOfSeveralChanges) {
  Player().m_nGold(500);
  const Ref<RoleValue> gold = Counter<GoldValueS>("GoldValue");
  drive::Run(3);
  Player().m_nGold(650);
  drive::Frames(3);
  // Comes three frames after 650, before the first count is over. The label tells the last step,
  // 600 - 650 = -50, and not the 100 gained since 500.
  Player().m_nGold(600);
  drive::Run(0.8F);
  EXPECT_EQ("-50", gold->lbl_AddCount->text());
  drive::Run(3);
  EXPECT_EQ("600", Shown(gold));
  Player().m_nGold(800);
  drive::Run(1.3F);
  // Interrupts the count to 800 partway; the number must still end on 700.
  Player().m_nGold(700);
  drive::Run(1);
  EXPECT_EQ("700", Shown(gold));
}

TEST_F(Counters, OfAWindowTakeOverWhileItIsOpen) {
  // Both show the same kind, and the one made last becomes the current one. The bar beneath keeps
  // its old 0 meanwhile.
  const Ref<RoleValue> bar = Counter<GoldValueS>("GoldValue"), window = Counter<GoldValueS>("GoldValue");
  drive::Run(3);
  Player().m_nGold(70);
  drive::Run(3);
  EXPECT_EQ("0", Shown(bar));
  EXPECT_EQ("70", Shown(window));
  // Hiding the window hands the gold back to the bar, which takes over 70 without announcing an
  // added amount.
  window->node()->active(false);
  drive::Run(1);
  EXPECT_EQ("70", Shown(bar));
  EXPECT_EQ("", bar->lbl_AddCount->text());

  // Others keep theirs, whatever else has no counter now.
  bar->node()->active(false);
  DestroyNow(bar->node());
  const Ref<RoleValue> jewels = Counter<JewelValueS>("JewelValue"), others = Counter<JewelValueS>("JewelValue");
  others->node()->active(false);
  EXPECT_EQ(jewels, effects->Current(RoleKind::Jewel));
  // With one counter destroyed and the other hidden, the change of jewels below has no counter to
  // go to and must still pass without trouble.
  Destroy(jewels->node());
  drive::Frames(2);
  Player().m_nCash(5);  // nobody shows it
  drive::Run(1);
}

TEST_F(Counters, FollowTheNextLogin) {
  const Ref<RoleValue> jewels = Counter<JewelValueS>("JewelValue");
  // A second load while the counter lives. It must follow the values set after this login, upwards
  // and downwards.
  zq_UserInfo::Instance().LoadWithNet(SaveData());
  Player().m_nCash(30);
  drive::Run(1);
  EXPECT_EQ("30", Shown(jewels));
  Player().m_nCash(20);
  drive::Run(1);
  EXPECT_EQ("20", Shown(jewels));
}

TEST_F(Counters, OfEnergyTellWhenTheNextPointComes) {
  const Ref<EneValue> energy = Counter<EneValue>("EnergyValue");
  const Ref<Node> tip = energy->node()->FindDeep("m_bg");
  Player().m_nEnergy(4);
  PreStart::Instance->TimeMinute = 3;
  // The fraction is cut off and not rounded: 3 minutes and 7.9 seconds read 03:07.
  PreStart::Instance->TimeSecond = 7.9F;
  EXPECT_TRUE(drive::Tap(energy->node()->FindDeep("m_btnCountDown")));
  EXPECT_TRUE(tip->active());
  EXPECT_EQ("03:07", TextOf(tip, "m_lblCountDownTime"));
  // A tap beside the tip closes it.
  EXPECT_TRUE(drive::Tap({-200, -300}));
  EXPECT_FALSE(tip->active());
  drive::Run(1);
  EXPECT_EQ("4/12", Shown(energy));

  Player().m_nEnergy(12);
  // Opened directly, as the subject here is the text: with 12 of 12 points there is no countdown,
  // and the tip says that energy is full.
  tip->active(true);
  drive::Frames();
  EXPECT_EQ("", TextOf(tip, "m_lblCountDownTime"));
  EXPECT_EQ(LocalizationFishS::Get("FullOfEnergy"), TextOf(tip, "m_lblTip"));
}

TEST_F(Counters, LeadToTheStoreUnlessABossIsFought) {
  const Ref<GoldValueS> gold = Counter<GoldValueS>("GoldValue");
  zq_ActHeroFishing::isWorldBoss = true;
  gold->m_btnToEvt->CallClick();
  EXPECT_EQ("", ZqUtil::RewardEvtEnterName);
  // The flag is static and outlives the test, so it has to be false again at the end.
  zq_ActHeroFishing::isWorldBoss = false;
  gold->m_btnToEvt->CallClick();
  EXPECT_EQ("GoldAdd", ZqUtil::RewardEvtEnterName);
}

TEST_F(Counters, TakeTurnsWithTheFireworks) {
  const auto burning = [this] {
    std::string result;
    for (const char* name : {"m_goFireWork", "m_goFireWork1", "m_goFireWork2"}) {
      result += effects->node()->FindDeep(name)->activeSelf() ? '*' : '-';
    }
    return result;
  };
  // With the first firework as the lowest bit, the patterns count from 1 to 7. The eighth call
  // goes on with 4, the third one alone, and not with 1.
  for (const char* expected : {"*--", "-*-", "**-", "--*", "*-*", "-**", "***", "--*"}) {
    RoleValueCtrlS::PlayFireWork(true, false);
    EXPECT_EQ(expected, burning());
  }
  // This variant puts none out: from the third alone it adds the first, then the second, and then
  // stays at all three.
  for (const char* expected : {"*-*", "***", "***"}) {
    RoleValueCtrlS::PlayFireWork1(true, false);
    EXPECT_EQ(expected, burning());
  }
  effects->ZZa();
  drive::Run(3.9F);
  EXPECT_EQ("***", burning());
  // The first goes out between 3.9 and 4.1 seconds after the call, while the other two burn on.
  drive::Run(0.2F);
  EXPECT_EQ("-**", burning());
}

}  // namespace
}  // namespace game
