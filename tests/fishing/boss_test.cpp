// Rounds against the heroes of the challenge, with the finger.
#include <cstdio>

#include "engine/clip.h"
#include "events/competitive/WorldBossActivity.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "fishing/Angler.h"
#include "fishing/fight/zq_FightingInfo.h"
#include "fishing/fish/GameActHeroFishCtrl.h"
#include "fishing/fish/boss/ActFishState.h"

namespace game {
namespace {

class Hero : public Angler {
 protected:
  bool Meet(int place, const char* scene) {
    if (!Start()) return false;
    if (getenv("KUN")) {
      zq_ActHeroFishing::isWorldBoss = true;
      const auto event = Ptr<WorldBossActivity>::New();
      event->MActiveState = ActivityState::Activiting;
      event->BossTotalHP = event->HPBoss = 240'000'000;
      WorldBossActivity::CurrActivity = event;
    }
    ZqUtil::GoFishing(place, true, true, scene);
    return drive::Until([] { return IsReady(); });
  }
};

TEST_F(Hero, FilmOne) {
  server::Order(server, "player " SOURCE_DIR "/tests/server/hero.json");
  const bool isCrab = getenv("CRAB");
  ASSERT_TRUE(Meet(getenv("KUN") ? 10 : isCrab ? 9 : 8, getenv("KUN") ? "WorldBoss_01" : isCrab ? "ActHero_02" : "ActHero_01"));
  drive::Run(1);
  ASSERT_TRUE(Cast());
  drive::Film("a", 80);
  const GameReelUICtrl& reel = *GameReelUICtrl::Instance;
  bool isHeld = false;
  for (int i = 0; i < 60 * 150 && Round() == FSMRule::GameFighting_R; ++i) {
    const bool hold = zq_EquipInfo::m_fCurTensRate < (isHeld ? 0.7F : 0.5F) && reel.IsFight();
    if (hold != isHeld) hold ? drive::Press(kReel) : drive::Release();
    isHeld = hold;
    if (i == 60 * 24) TargetFishing::m_fCurHP = 0.01;
    drive::Frames();
    if (i % 20 == 0) drive::Picture("f" + std::to_string(10000 + i));
    const GameActHeroFishCtrl& boss = *GameActHeroFishCtrl::Instance;
    const Vec3 p = boss.tmFish->position();
    if (i % 120 == 0)
    std::printf("%d rule %d hp %.0f/%.0f me %.0f tens %.2f at  %.1f %.1f %.1f anger %.0f why %d\n", i/60, +boss.GetCtrl_R(), TargetFishing::m_fCurHP, TargetFishing::m_fHP, TargetFishing::m_fCurrPersionHP, zq_EquipInfo::m_fCurTensRate, p.x, p.y, p.z, zq_FightingInfo::m_fCurStunValue, +TargetFishing::m_lastLineBreakWhy);
  }
  if (isHeld) drive::Release();
  std::printf("end rule %d why %d\n", +Round(), +TargetFishing::m_lastLineBreakWhy);
  drive::Film("e", 70);
}

}  // namespace
}  // namespace game
