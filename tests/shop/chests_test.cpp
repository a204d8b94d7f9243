// The store's chests, from the question whether to buy one to what the player has in the end.
#include "core/ToolTime.h"
#include "data/Equip.h"
#include "engine/resources.h"
#include "engine/time.h"
#include "events/framework/ActivityDataManager.h"
#include "payment/GiftSave.h"
#include "player/profile/SaveData_User.h"
#include "server/features/ChestPool.h"
#include "server/features/Discounts.h"
#include "server/played.h"
#include "shop/DiscountData.h"
#include "shop/chests/BoxProduct.h"
#include "shop/chests/ViewTiny_BuyBox_MakeSure.h"
#include "shop/chests/ViewTiny_OpenBoxAnim.h"
#include "shop/chests/ViewTiny_OpenBoxTenAnim.h"
#include "ui/text/LocalizationFishS.h"

namespace game {
namespace {

using Question = ViewTiny_BuyBox_MakeSure;
using One = ViewTiny_OpenBoxAnim;
using Ten = ViewTiny_OpenBoxTenAnim;

class Chests : public PlayedWindows {
 protected:
  void Begin(const std::function<void(SaveData&)>& change = {}) {
    Play([&](SaveData& save) {
      save.Base.Level = 12;
      save.Base.Jewel = 2000;
      save.Base.Gold = 50000;
      if (change) change(save);
    });
    Node::New("Language")->Add<LangS>();
    LangS::eLan(Language::Lan_English);
    LocalizationFishS::LoadFont(Resources::Load<TextFile>("Config/fontIn")->text);
    ActivityDataManager::boxDiacountData = nullptr;
    server::Discounts::chests.clear();
  }
  template <class Window>
  static bool MayTap() {
    const Ref<Window> window = SingleView<Window>::Living();
    return window && window->node()->FindDeep("btn_Click")->template Get<ClickDad>()->isEnabled();
  }
  static void RunEvent(int percent) {
    const auto event = Ptr<BoxDiscountData>::New();
    event->StartTime = ToolTime::SerTimeNewest.AddDays(-1);
    event->EndTime = ToolTime::SerTimeNewest.AddDays(1);
    event->GACHA = std::vector(6, percent);
    ActivityDataManager::boxDiacountData = event;
    server::Discounts::chests = event->GACHA;
  }
  // Nothing while it is hidden.
  static std::string Shown(const Ref<Node>& window, const char* label) {
    const Ref<Node> found = window->FindDeep(label);
    return found->active() ? found->Get<Label>()->text() : "";
  }
  // Takes pictures on the way.
  template <class Window>
  static void Watch(const std::string& name) {
    for (int i = 1; i <= 40 && !MayTap<Window>(); ++i) {
      drive::Run(0.2F);
      drive::Picture(name + " " + (i < 10 ? "0" : "") + std::to_string(i));
    }
    EXPECT_TRUE(MayTap<Window>());
  }
  template <class Window>
  static void Tap() {
    Press<Window>("btn_Click");
    drive::Run(1);
  }
};

// What the cell of the store and the question say of the price, and what the server takes.
TEST_F(Chests, CouponEventAndFreeOnesLowerThePrice) {
  struct Case {
    int index;
    std::vector<int> coupons;
    int event;
    int free;
    const char *cell, *question;  // "" is free
    int paid;
  };
  for (const Case& one : {Case{1, {}, 100, 0, "60", "60", 60},
                          {0, {80}, 80, 0, "432", "432", 432},
                          {0, {80, 70}, 75, 0, "378", "378", 378},
                          {3, {85}, 60, 0, "18", "18", 18},
                          {3, {85}, 100, 0, "25", "25", 25},  // without the part of a jewel
                          {5, {}, 100, 2, "", "", 0},
                          {5, {50}, 100, 1, "", "", 0},  // the coupon stays
                          {4, {}, 100, 1, "7.2K", "7.2K", 7200},
                          {1, {0}, 100, 0, "", "", 0}}) {
    SCOPED_TRACE(one.index);
    const ChestOffer offer = ChestOffer::At(one.index);
    Begin([&](SaveData& save) {
      save.OtherConst.BoxFree01 = save.OtherConst.BoxFree02 = save.OtherConst.BoxFree03 = one.free;
      save.Coupons.emplace();
      for (const int discount : one.coupons) {
        const int number = static_cast<int>(save.Coupons->size()) + 1;
        save.Coupons->push_back(Ptr<DiscountCoupons>::New(
            DiscountCoupons{number, "Coupons_" + offer.name(), discount, 0, "2024-03-09 00:00:00"}));
      }
    });
    if (one.event != 100) RunEvent(one.event);
    const Ref<Node> cell = Resources::Make("View/VTiny/store/BoxProduct", Popups());
    cell->Get<BoxProduct>()->Init(one.index, nullptr);
    EXPECT_EQ(one.cell, Shown(cell, "lbl_BoxPrice"));
    Question::Instance()->Show(one.index);
    drive::Run(1);
    EXPECT_EQ(one.question, Shown(SingleView<Question>::Living()->node(), "lbl_Price"));
    drive::Picture("price " + std::to_string(one.index) + " " + std::to_string(one.paid));
    Press<Question>("btn_Buy");
    EXPECT_EQ(one.paid, 2000 - save().Base.Jewel + 50000 - save().Base.Gold);
    EXPECT_EQ(save().Base.Jewel, zq_UserInfo::UserData()->m_nCash());
    EXPECT_EQ(save().Base.Gold, zq_UserInfo::UserData()->m_nGold());
    Destroy(cell);
    offer.times == 1 ? SingleView<One>::TryKill() : SingleView<Ten>::TryKill();
    drive::Run(1);
  }
}

TEST_F(Chests, OneOpensWithACard) {
  Begin();
  Question::Instance()->Show(1);
  drive::Run(1);
  drive::Picture("question");
  Press<Question>("btn_Buy");
  Watch<One>("one");
  Tap<One>();
  EXPECT_FALSE(IsOpen<One>());
  EXPECT_EQ(2000 - 60, save().Base.Jewel);
  EXPECT_EQ(1, Time::scale());
}

TEST_F(Chests, TenOpenTogether) {
  Begin();
  Question::Instance()->Show(0);
  drive::Run(1);
  Press<Question>("btn_Buy");
  Watch<Ten>("ten");
  Tap<Ten>();
  EXPECT_FALSE(IsOpen<Ten>());
  EXPECT_EQ(2000 - 540, save().Base.Jewel);
}

}  // namespace
}  // namespace game
