/*
 * Hands the command line to game::Play and returns its result as the exit code.
 */
#include "Play.h"

int main(int count, char** words) { return game::Play(count, words); }
