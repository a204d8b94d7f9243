/*
 * Compares the singleton helpers by what they do when the instance is missing or destroyed.
 * MonoSingleton looks for an existing component and makes one if there is none, SingleMono makes
 * one only once, and the plain templates hold an ordinary object.
 */
#include <gtest/gtest.h>

#include "core/Singletons.h"
#include "engine/testing.h"

namespace game {

namespace LimitActivity {
// Stands outside the unnamed namespace because its qualified name becomes part of the node's name.
struct ActivityManage : MonoSingleton<ActivityManage> {
  int inits = 0;
  void Init() override {
    ++inits;
    MonoSingleton::Init();
  }
};
}  // namespace LimitActivity

namespace {

using LimitActivity::ActivityManage;

struct IconManagerS : Component {};
struct SinglPay {
  int orders = 0;
};

TEST(Singletons, TheFirstComponentIsTheInstance) {
  const Ref<ActivityManage> first = Node::New("a")->Add<ActivityManage>();
  const Ref<ActivityManage> second = Node::New("b")->Add<ActivityManage>();
  EXPECT_EQ(ActivityManage::instance(), first);
  Destroy(first->node());
  EXPECT_EQ(ActivityManage::instance(), second);
  // A component that was merely found is not initialised; only the one made by instance() below
  // gets its Init call.
  EXPECT_EQ(second->inits, 0);

  Destroy(second->node());
  const Ref<ActivityManage> made = ActivityManage::instance();
  EXPECT_EQ(made->node()->name(), "Singleton of LimitActivity.ActivityManage");
  EXPECT_EQ(ActivityManage::instance(), made);
  EXPECT_EQ(made->inits, 1);
}

TEST(Singletons, TheLastRegisteredIsTheInstanceAndIsNeverMadeAgain) {
  using Icons = SingleMono<IconManagerS>;
  EXPECT_TRUE(Icons::Instance()->node()->name().ends_with("IconManagerS"));
  const Ref<IconManagerS> later = Node::New("icons")->Add<IconManagerS>();
  Icons::Register(later);
  EXPECT_EQ(Icons::Instance(), later);
  Destroy(later->node());
  // Stays empty after the registered component is gone.
  EXPECT_FALSE(Icons::Instance());
}

TEST(Singletons, PlainObjectsLiveForTheWholeRun) {
  zq_Singleton<SinglPay>::Instance().orders = 3;
  EXPECT_EQ(zq_Singleton<SinglPay>::Instance().orders, 3);
  // The two templates keep separate objects of the same type.
  EXPECT_EQ(SingleTon<SinglPay>::Instance().orders, 0);
}

}  // namespace
}  // namespace game
