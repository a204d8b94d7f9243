// The switchboard of all tutorials: one flag for each, and the step that they share. Nothing of it is saved.
#pragma once

#include <string>

#include "core/Callbacks.h"
#include "data/zq_PropType.h"
#include "engine/routine.h"

namespace game {
using namespace engine;

class ViewTiny_CommonPrompt;

struct Tut_Switch {
  // Whether a guided tutorial runs: the back key, casting and the closing of popups then wait for it.
  static bool IsTutMode();

  static inline int tutIndex = 0;
  static inline std::string strNameToTut;
  static inline std::string equipID = "Rod_0002_01";
  static inline zq_PropType equipType = zq_PropType::PT_Rod;
  static inline std::string TrialRodID = "T_Rod_0005_01", TrialReelID = "T_Sr_0005_01";

  // Runs the action after so many seconds, in which nothing can be touched.
  static Routine WaitToTut(ActionDefault action, float seconds);
  // Where the hand of a lesson that runs has led the player: the hand goes, and the next step comes.
  static void GoOn(bool isRunning, void (*step)());
  // A hand can be taken away before it has led anywhere, and what a step waits for may never come. A lesson that has
  // asked nothing of the player for some seconds is over, so that he isn't held. To be called in each frame in which
  // popups may come; `isAwaited` when they wait for a lesson.
  static bool EndForgotten(bool isAwaited);

  // --- The next step of each lesson, while its flag is up (tutorial/features)
  static void TutUpgrade();       // gear is upgraded
  static void TutEquipTrial();    // and lent for a time
  static void TutEquipLure();     // a lure is put on
  static void TutToNextScene();   // the next place
  static void TutToName();        // the player's name
  static void TutDaily();         // the day's quests
  static void EndDaily();         // a reward has been taken, or the player has left
  static void TutLimitTheShop();  // the shop with limited offers
  static void TutOpenRace();
  static void LeaveRace();                                              // whoever goes before its end is led no further
  static void TutEquipChanllenge();                                     // the challenges of equipment
  static void TutBook();                                                // the fish book
  static void TutGetAllBook();                                          // and its first star
  static void TutChest_InGame();                                        // chests, at the water
  static void TutChest_InMain();                                        // and in the house
  static void TutOpenAqua();                                            // the aquarium
  static void TutAquaExtend(const Ref<ViewTiny_CommonPrompt>& common);  // which is full
  static void TutOpenPsFish();                                          // its psionic fish
  static void TutSellFish();                                            // a catch can be sold; without a flag

  // The lessons of a fight last one round.
  static void RestoreTut() { sm_bTutHP = sm_bTutDistance = sm_bTutTension = sm_bTutorialAnger = sm_bTutCombo = false; }

  // The start of play and the fishing lessons
  static inline bool sm_bFirstInGame = false;
  static inline bool sm_bNovice = false;
  static inline bool sm_bTutDistance = false;
  static inline bool sm_bTutHP = false;
  static inline bool sm_bTutTension = false;
  static inline bool sm_bTutorialAnger = false;
  static inline bool sm_bTutCombo = false;
  static inline bool sm_bTutorialDrag = false;

  // The features
  static inline bool sm_bTutDaily = false;
  static inline bool isDailyDue = false;  // it comes once the last catch has been dealt with
  static inline bool sm_bTutUpgrade = false;
  static inline bool sm_bTutToNextScene = false;
  static inline bool sm_bTutToName = false;
  static inline bool sm_bTutLimitTheShop = false;
  static inline bool sm_bTutRaceOpen = false;
  static inline bool sm_bTutEquipChanllenge = false;
  static inline bool sm_bTutEquipTrial = false;
  static inline bool sm_bTutGetAllBook = false;
  static inline bool sm_bTutFreeGift = false;
  static inline bool sm_ShowCanLevelUp = false;
  // The game itself raises none of these: their lessons are there for who wants to give them.
  static inline bool sm_bTutBook = false;
  static inline bool sm_bTutOpenAqua = false;
  static inline bool sm_bTutAquaExtend = false;
  static inline bool sm_bTutNewChest = false;
  static inline bool sm_bTutChest = false;
  static inline bool sm_bTutEquipLure = false;
  static inline bool sm_bTutOpenPsFish = false;
  static inline bool sm_bTutEquipChanllenge_1 = false;
};

}  // namespace game
