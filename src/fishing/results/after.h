// What the end of every round does.
#pragma once

namespace game {

struct ResFishing;
enum class RankIn : int;

void ReadyAgain();      // the next cast can come
void BringBackPanel();  // with the buttons and the equipment

void ShowRankLater(RankIn region);  // what stands in the queue comes first

void RaceGoesOn();  // after a lost fish

// --- What follows from a catch elsewhere
void TellOthers(const ResFishing& fish);  // the other players, when it is rare or large
void CountCatchHere();                    // for the question how the player likes the game
void AskForRating();

}  // namespace game
