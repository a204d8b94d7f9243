// A month of the player's tanks on a line that loses answers.
#include <gmock/gmock.h>

#include "aquarium/screens/AquaUISceneManager.h"
#include "aquarium/screens/FeedFish.h"
#include "aquarium/screens/ViewTiny_BuyofAqua.h"
#include "aquarium/screens/ViewTiny_MoveGoOther.h"
#include "aquarium/screens/ViewTiny_SaleFishing.h"
#include "aquarium/sim/Data_AquaCurS.h"
#include "aquarium/sim/UAquaData.h"
#include "server/played.h"
#include "ui/mask/View_Masks.h"

namespace game {
namespace {

// Plays random actions on the player's side against a server that loses answers, then compares the
// two records. save() is what the server holds and tanks() is what the player's side believes.
class TanksOfAMonth : public PlayedWindows {
 protected:
  static UAquaData& tanks() { return *zq_UserInfo::AquaData(); }
  static AquaUISceneManager& screens() { return *AquaUISceneManager::instance(); }

  template <class T>
  static const auto& AnyOf(const T& list) {
    // The upper end of the range is excluded, so the index stays below the size. An empty list has
    // no valid index, so callers must rule that out first.
    return list[static_cast<std::size_t>(Random::Range(0, static_cast<int>(list.size())))];
  }

  // Both sides know of a new catch.
  void Catch() {
    // An empty name means that no tank has room, and then neither side gets a fish.
    const std::string tank = tanks().GetAquaForLandingFish();
    if (tank.empty()) return;
    const auto fish = Ptr<AquaInfo::AquaFish>::New();
    fish->t1 = "Fish_01_01_0" + std::to_string(Random::Range(1, 8));
    fish->t3 = tank;
    // The running count makes the start differ between fish caught at the same server time.
    // ExpectTheSame tells fish apart by this text.
    fish->t6 = std::to_string(ToolTime::SerTimeNewest.unix() - ToolTime::SerZoneOffset() - ++m_caught);
    fish->t8 = Random::Range(20, 900);
    save().Aqua.p[tank].push_back(fish);
    tanks().AddFish(tank, FishingAqua::From(*fish));
  }

  // Of 20 equal chances, one buys a tank, two sell several fish, five sell a single one, three
  // call Lover and nine move a fish. Buying is decided before the test for an empty tank because
  // it needs no fish; all other branches pick from the list.
  void DoSomething() {
    Data_AquaCurS::m_strCurAquaID(AnyOf(tanks().GetUserAqua()));
    const std::string tank = Data_AquaCurS::m_strCurAquaID();
    const std::vector<Ptr<FeedFish>> fishes = screens().ShownFish();
    const int what = Random::Range(0, 20);
    if (what == 0) {
      Buy(AnyOf(tanks().m_ListData)->m_strAquaID);
    } else if (fishes.empty()) {
      return;
    } else if (what < 3) {
      AquaSale{what == 1 ? AquaSaleKind::Tank : AquaSaleKind::Grown, tank, fishes}.Ask({});
    } else if (what < 8) {
      AquaSale{AquaSaleKind::One, tank, {AnyOf(fishes)}}.Ask({});
    } else if (what < 11) {
      AnyOf(fishes)->Lover();
    } else {
      Move(AnyOf(fishes)->Index());
    }
  }

  // The player closes the windows when he likes.
  template <class T>
  static void PressAndClose(const Ref<T>& window, const char* button) {
    Click(window->node()->FindDeep(button)->template Get<ClickDad>());
    drive::Run(Random::Range(0.0F, 1.0F));
    // The window may have gone by itself during the random wait, and its reference is false then.
    if (window) window->Out();
  }
  static void Buy(const std::string& tank) {
    const Ref<ViewTiny_BuyofAqua> window = SingleView<ViewTiny_BuyofAqua>::Instance();
    window->Init(tank, UPDATE_WAY::UPDATE2_OTHER, false);
    window->Open();
    PressAndClose(window, "btnYes");
  }
  static void Move(int fish) {
    const Ref<ViewTiny_MoveGoOther> window = SingleView<ViewTiny_MoveGoOther>::Instance();
    window->Init(fish);
    window->Show();
    window->_SetClick(Random::Range(0, static_cast<int>(tanks().GetUserAqua().size())));
    PressAndClose(window, "m_btnSure");
  }

  // The waiting sign keeps the player from asking for more.
  static void Wait() {
    // Some time passes before the first look at the sign. The loop gives up after 60 rounds, so a
    // sign that stays up costs 1.2 + 60 * 0.3 = 19.2 at most.
    drive::Run(1.2F);
    for (int i = 0; i < 60 && View_Masks::IsShowWait(); ++i) drive::Run(0.3F);
  }

  void ExpectTheSame() const {
    EXPECT_EQ(save().Aqua.a, tanks().m_ListUser);
    EXPECT_EQ(save().Aqua.id, tanks().m_strMainAquaID);
    EXPECT_EQ(save().Base.Gold, zq_UserInfo::UserData()->m_nGold());
    EXPECT_EQ(save().Base.Jewel, zq_UserInfo::UserData()->m_nCash());
    for (const auto& [tank, fishes] : save().Aqua.p) {
      // A fish counts as the same when its start and its love agree. The order within a tank is
      // left open.
      std::vector<std::pair<std::string, int>> kept, shown;
      for (const Ptr<AquaInfo::AquaFish>& fish : fishes) kept.emplace_back(fish->t6, fish->t10);
      for (const Ptr<FishingAqua>& fish : *tanks().GetAquaData(tank)) {
        shown.emplace_back(fish->m_strStartDate, fish->m_fishlove);
      }
      EXPECT_THAT(shown, ::testing::UnorderedElementsAreArray(kept)) << tank;
    }
  }

 private:
  int m_caught = 0;
};

TEST_F(TanksOfAMonth, AreAlikeOnBothSides) {
  Play([](SaveData& save) { save.Base.Gold = 60'000, save.Base.Jewel = 900; });
  for (int day = 1; day <= 30; ++day) {
    for (int i = 0; i < 12; ++i) Catch();
    // Catch() writes straight into the records, so the screens are refreshed before DoSomething()
    // asks them for the shown fish.
    screens().UpdateDic();
    peer().losesOneIn = 4;
    for (int i = 0; i < 12; ++i) {
      DoSomething();
      Wait();
    }
    drive::Run(8);  // some answers come late after all
    ASSERT_NO_FATAL_FAILURE(ExpectTheSame());
    // The checks in ExpectTheSame() are not fatal, so the line above does not stop the test for
    // them. This one ends the month on the first day that differs.
    ASSERT_FALSE(HasFailure()) << "on day " << day;
    // Between one hour and just under a day passes, so the fish have different ages when they are
    // sold.
    ToolTime::SerTimeNewest = ToolTime::SerTimeNewest.AddMinutes(Random::Range(60, 1440));
  }
  EXPECT_GT(tanks().m_ListUser.size(), 2U);
}

}  // namespace
}  // namespace game
