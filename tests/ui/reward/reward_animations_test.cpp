#include "data/Equip.h"
#include "engine/animator.h"
#include "hub/icons/IBaseIcon.h"
#include "ui/reward/DigitalChange.h"
#include "ui/reward/GetRewardAnim.h"
#include "ui/reward/ViewTiny_RewardCommon.h"
#include "ui/stage.h"

namespace game {
using ::testing::ElementsAre;

namespace {

class RewardAnimations : public UiScene {};

TEST_F(RewardAnimations, FirstPurchasesStandSideBySide) {
  std::vector<float> places;
  using enum RewardType_;
  for (const RewardType_ kind : {Gold, Jewel, Bag, Level, Gold}) {
    GetRewardAnim::ShowRewardAnitmation(1500, kind, RewardSource::FirstPayGift, "Bait_0001_01");
  }
  for (const Ref<Node>& reward : Popups()->children()) places.push_back(reward->localPosition().x);
  EXPECT_THAT(places, ElementsAre(-150, -50, 50, -150));
  EXPECT_EQ("1,500", TextOf(Popups(), "CountLb"));
  drive::Run(3.1F);
  EXPECT_EQ(0U, Popups()->childCount());
}

TEST_F(RewardAnimations, JewelsAreCountedWhenTheyHaveArrived) {
  int counted = 0;
  GetRewardAnim::ShowRewardAnitmation(12345, RewardType_::Jewel, RewardSource::JewelStore, "",
                                      [&counted] { ++counted; });
  EXPECT_EQ("12,345", TextOf(Popups(), "CountLb"));
  drive::Run(2.4F);
  EXPECT_EQ(0, counted);
  EXPECT_EQ(Vec3(190, 530, 0), Popups()->FindDeep("RewardItemObj")->localPosition());
  drive::Run(0.3F);
  EXPECT_EQ(1, counted);
}

TEST_F(RewardAnimations, NumbersRollUp) {
  const Ref<Label> label = Node::New("number")->Add<Label>();
  DigitalChange::DigitalChanger(100, 110, label);
  drive::Run(0.35F);
  EXPECT_EQ("103", label->text());
  drive::Run(1);
  EXPECT_EQ("110", label->text());
  DigitalChange::DigitalChanger(110, 90, label);
  EXPECT_EQ("90", label->text());
  DigitalChange::DigitalChanger(0, 10, label);
  Destroy(label->node());
  drive::Run(1);
  EXPECT_THAT(drive::Lines(LogKind::Error), ElementsAre());
}

TEST_F(RewardAnimations, GiftsTakeTurns) {
  const Ref<Node> row = Layouts::ReadTemplate(SOURCE_DIR "/tests/ui/assets/Gifts.xml")->Copy();
  std::string played;
  for (const char* name : {"A", "B", "C"}) {
    const Ref<Node> gift = row->Find(name);
    gift->Get<IBaseIcon>()->IsShow = *name != 'B';
    gift->Below<ClipPlayer>()->onEnd = [&played, name](const std::string&) { played += name; };
  }
  drive::Run(4.2F);
  EXPECT_TRUE(row->Find("A/Effect")->active());
  drive::Run(13);
  EXPECT_EQ("ACAC", played);
  EXPECT_FALSE(row->Find("A/Effect")->active());
}

TEST_F(RewardAnimations, ASummaryShowsASlotForEachItem) {
  const Ref<ViewTiny_RewardCommon> window = SingleView<ViewTiny_RewardCommon>::Instance();
  std::vector<Ptr<Equip>> items;
  for (const char* id : {"Ie_gold_01", "Ie_jewel_01", "Ie_vit_01"}) {
    items.push_back(Ptr<Equip>::New());
    items.back()->ID = id;
    items.back()->Count = 20;
  }
  bool sure = false;
  window->Init("Gift", items, "Win", [&sure] { sure = true; });
  window->Open();
  drive::Run(1);
  EXPECT_EQ("Gift_Title", TextOf(window->node(), "lblTitle"));
  EXPECT_EQ("x20", TextOf(window->node(), "arrRewardDuring"));
  EXPECT_EQ(-98, window->node()->FindDeep("tmParent")->localPosition().x);
  std::vector<bool> slots;
  for (const Ref<Node>& slot : window->node()->FindDeep("tmParent")->children()) slots.push_back(slot->active());
  EXPECT_THAT(slots, ElementsAre(true, true, true, false, false));
  EXPECT_TRUE(drive::Tap(window->node()->FindDeep("btnSure")));
  drive::Run(1);
  EXPECT_TRUE(sure);
  EXPECT_FALSE(window);
}

}  // namespace
}  // namespace game
