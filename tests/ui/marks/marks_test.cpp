/*
 * Checks the marks that a manager hangs on a button: numbers, signs for something new, and a
 * pulse. A test signs a mark's description with the manager, changes the player's data and looks
 * at goMark, which is empty while the mark is not shown. Number marks are brought up to date by
 * calls to the manager, while the marks for keys follow the count as soon as it is set.
 */
#include "ui/marks/MarkSMgr.h"

#include "player/zq_UserInfo.h"
#include "ui/stage.h"

namespace game {
namespace {

class Marks : public UiScene {
 protected:
  Marks() : manager(Node::New("Managers")->Add<MarkSMgr>()), button(Node::New("chests", Popups())) { LoadPlayer(); }

  Ptr<NumMarkAttr> Number(NumMarkType type) {
    const Ptr<NumMarkAttr> mark = Ptr<NumMarkAttr>::New();
    mark->eType = type;
    mark->goParent = button;
    mark->vBornPos = {30, 30, 5};
    manager->Sign_NumMark(mark);
    // Signed twice on purpose: the button must still get a single mark.
    manager->Sign_NumMark(mark);
    return mark;
  }
  Ptr<MarkAttr_New> New(NumMarkType type, const std::string& name = "MarkNew") {
    const Ptr<MarkAttr_New> mark = Ptr<MarkAttr_New>::New();
    mark->eType = type;
    mark->goParent = button;
    mark->m_strName = name;
    manager->SignMarkNew(mark);
    return mark;
  }
  static void Keys(int count) { zq_UserInfo::UserData()->m_iBoxKey_King(count); }

  const Ref<MarkSMgr> manager;
  const Ref<Node> button;
};

TEST_F(Marks, NumbersFollowTheirCount) {
  const Ptr<NumMarkAttr> mark = Number(NumMarkType::TreasureChest);
  Keys(5);
  // Down does not make a mark that is not there yet; Up does.
  manager->SetAlive_NumMarkDownNew(NumMarkType::TreasureChest);
  EXPECT_FALSE(mark->goMark);
  manager->SetAlive_NumMarkUpNew(NumMarkType::TreasureChest);
  EXPECT_EQ(1U, button->childCount());
  EXPECT_EQ("5", mark->lblCount->text());
  EXPECT_EQ("chests", mark->goMark->name());
  // vBornPos (30, 30, 5) is moved by 12 and -13, and its z is dropped.
  EXPECT_EQ(Vec3(42, 17, 0), mark->goMark->localPosition());

  // Counts above 99 show as 99, and 0 takes the mark away.
  Keys(120);
  manager->SetAlive_NumMarkDownNew(NumMarkType::TreasureChest);
  EXPECT_EQ("99", mark->lblCount->text());
  Keys(0);
  manager->SetAlive_NumMarkDownNew(NumMarkType::TreasureChest);
  EXPECT_FALSE(mark->goMark || mark->bAlive);
  Keys(1);
  manager->ReStart();
  EXPECT_EQ("1", mark->lblCount->text());
  manager->ClearForClear();
  EXPECT_FALSE(mark->goMark);

  // The mark stays signed after its button has gone, so ReStart has to pass over it.
  Destroy(button);
  manager->ReStart();
  EXPECT_FALSE(mark->goMark);
}

TEST_F(Marks, KeysShowBesideTheButtonAndAsNumberInside) {
  const Ptr<MarkAttr_New> outside = New(NumMarkType::TreasureChest), inside = New(NumMarkType::Chest_King, "MarkKey");
  Keys(2);
  ASSERT_TRUE(outside->goMark && inside->goMark);
  EXPECT_TRUE(outside->goMark->Find("Main")->active());
  EXPECT_FALSE(outside->goMark->Find("Chest")->active());
  EXPECT_TRUE(inside->goMark->Find("Chest")->active());
  // Kept to show that going from 2 to 3 changes the text on the same node instead of building a
  // new one.
  const Ref<Node> before = inside->goMark;
  Keys(3);
  EXPECT_EQ("3", inside->lblCount->text());
  EXPECT_EQ(before, inside->goMark);
  Keys(0);
  EXPECT_FALSE(outside->goMark || inside->goMark);
}

TEST_F(Marks, NewOnesAreDecidedByTheirKind) {
  const Ptr<MarkAttr_New> aquarium = New(NumMarkType::Aquarium), sign = New(NumMarkType::Sign),
                          activity = New(NumMarkType::Activity);
  manager->ShowMarkNew_Yes(NumMarkType::Sign);
  manager->m_bShowAquaNew = true;
  zq_UserInfo::Instance().PayActivitysCount = 2;
  // The sign was asked for by name and has to outlast this call. Activity needs bLinkNet besides
  // its count, so it gets no mark yet.
  manager->RefreshMarkNew();
  EXPECT_TRUE(aquarium->goMark && sign->goMark);
  EXPECT_FALSE(activity->goMark);
  manager->m_bShowAquaNew = false;
  zq_UserInfo::Instance().bLinkNet = true;
  manager->RefreshMarkNew();
  EXPECT_FALSE(aquarium->goMark);
  EXPECT_TRUE(activity->goMark);
  manager->ShowMarkNew_No(NumMarkType::Sign);
  EXPECT_FALSE(sign->goMark);
}

TEST_F(Marks, ButtonsWithRewardsPulse) {
  const Ptr<NumMarkAttr> mark = Number(NumMarkType::Achievement);
  manager->ReStart();
  mark->bAlive = true;
  // Both begin outside the pulse's range of 1 to 1.05, so the first frame replaces them.
  float largest = 0, smallest = 2;
  for (int i = 0; i < 240; ++i) {
    drive::Frames();
    largest = std::max(largest, button->localScale().x);
    smallest = std::min(smallest, button->localScale().x);
  }
  EXPECT_FLOAT_EQ(1.05F, largest);
  EXPECT_FLOAT_EQ(1, smallest);
}

}  // namespace
}  // namespace game
