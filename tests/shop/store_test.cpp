#include "shop/store.h"
#include "shop/ViewTiny_RandomStore.h"
#include "ui/stage.h"

namespace game {
namespace {

class WaysToTheStore : public UiScene {
 protected:
  WaysToTheStore() {
    const Ref<Node> window = Node::New("store", Popups());
    Node::New("Panel", window)->Add<Panel>();
    store = window->Add<ViewTiny_RandomStore>();
    UI_ViewPool::Keep("ViewTiny_RandomStore", store);
  }
  static std::string Notice() {
    const Ref<Node> toast = Popups()->Find("UIReminder");
    return toast ? TextOf(toast, "Zarn_Label") : "";
  }
  Ref<ViewTiny_RandomStore> store;
  int closed = 0;
  const ActionDefault close = [this] { ++closed; };
};

TEST_F(WaysToTheStore, TheNoticeOfTooLittleComesFirst) {
  store->node()->active(false);
  std::vector<std::string> steps;
  ZqUtil::Zarn_JewelMark(
      false, [&] { steps.emplace_back("first"); }, close, "Wheel");
  EXPECT_EQ(steps.size(), 1U);
  EXPECT_EQ(Notice(), "_BuyFail_NotEnughJewel");
  EXPECT_EQ(ZqUtil::RewardEvtName, "");
  drive::Run(2);
  EXPECT_EQ(ZqUtil::RewardEvtName, "Wheel");
  store->act_Out();
  EXPECT_EQ(closed, 1);

  store->node()->active(true);  // the visit goes on
  ZqUtil::Zarn_JewelMark(true, {}, {}, "Bag");
  EXPECT_EQ(ZqUtil::RewardEvtName, "Wheel");
  EXPECT_FALSE(store->act_Out);
  ZqUtil::Zarn_BoxMark({}, close);
  store->act_Out1();
  EXPECT_EQ(closed, 2);
}

TEST_F(WaysToTheStore, EachFailureOfAPurchaseHasItsAnswer) {
  struct Case {
    int state;
    const char* notice;
    bool goesToGold = false;
  };
  for (const Case& one : {Case{5, ""},
                          {0, ""},
                          {-1, "_BuyFail_NotEnughJewel"},
                          {-2, "_Gold_NotEnough"},
                          {-3, "_Energy_NotEnough"},
                          {-4, "", true},
                          {-8, "", true},
                          {-9, ""},
                          {-10, "_LvNotEnough"},
                          {-11, "_Reinforcement_level"},
                          {-12, "打折券已过期"},
                          {-13, "打折券已使用"},
                          {-14, "", true}}) {
    store->act_Out = close;
    EXPECT_EQ(ZqUtil::DoBuyError(one.state, 10, std::to_string(one.state)), one.state < 0);
    EXPECT_EQ(ZqUtil::RewardEvtEnterName, std::to_string(one.state));
    EXPECT_EQ(Notice(), one.notice) << one.state;
    EXPECT_EQ(!store->act_Out, one.goesToGold) << one.state;
    drive::Run(2.5F);
  }
  EXPECT_TRUE(ZqUtil::DoBuyError(-10, 0, "", close));
  EXPECT_EQ(closed, 1);
  EXPECT_EQ(Notice(), "");
}

}  // namespace
}  // namespace game
