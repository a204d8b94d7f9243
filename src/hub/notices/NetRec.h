// Takes in the notices and the list of events that come with the login, and invites the player to them.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/fwd.h"
#include "engine/values.h"

namespace game {
using namespace engine;

struct BoardRes;
struct ErrorBeans;
struct exchangeResponse;
namespace com::qx::networking {
struct ActivityRes;
}

struct NetRec {
  static inline bool b_ShouldDLImg = false;  // the board has pictures to fetch
  static inline DateTime m_CurrTime;         // when the lists were made

  // When the list of events is made anew. Silently nothing comes up with it.
  enum Occasion { AtStart = 0, BackFromFishing = 1, Silently = -99 };
  static void Refresh_ActivityList(std::string_view strTransCode, const Ptr<com::qx::networking::ActivityRes>& ar,
                                   int type);
  static void Receive_CallBoardList(std::string_view strTransCode, const Ptr<BoardRes>& board);

  static bool CompareIsHave(const std::vector<std::string>& list, int value);
  static std::string SetContent(std::string_view data);
  // Publishes the answer to a gift code, or why there is none, as the event of that name.
  static void DogReceive_CDKFind(std::string_view strTransCode, const Ptr<exchangeResponse>& resp,
                                 const Ptr<ErrorBeans>& error);
  // The game is too old: its store's page opens, and the game ends. With 1 there is no way around it.
  static void NeedUpdateApk(std::string_view text, std::string_view url, int i);
  static void RateToOther(std::string_view appPkg, std::string_view marketPkg);
};

}  // namespace game
