/*
 * Gathers the bytes of each client until a line is whole, carries the line out and answers it
 * before the next. Order tells the orders apart by how they begin and hands them to the players,
 * the game or its realm; what it doesn't know goes to the troubles, whose result is then the
 * answer. Orders that leave something for players end with Deliver, so that it goes out at once.
 */
#include "server/ports/ControlPort.h"

#include "engine/text.h"
#include "server/features/hub/feedback.h"

namespace game::server {

void ControlPort::Received(int client, std::span<const std::uint8_t> bytes) {
  std::string& text = m_lines[client];
  text.append(bytes.begin(), bytes.end());
  // One delivery may hold several lines or half of one; the rest stays for the next. The line is a
  // view into the text, so it may be erased only after the order is done.
  for (std::size_t end; (end = text.find('\n')) != std::string::npos; text.erase(0, end + 1)) {
    const std::string_view answer = Order(Text::Trim(std::string_view(text).substr(0, end))) ? "ok\n" : "what?\n";
    m_sockets.Send(client, {reinterpret_cast<const std::uint8_t*>(answer.data()), answer.size()});
  }
}

bool ControlPort::Answer(std::string_view line) {
  // Without a space this is the whole length, so the letter is empty rather than out of range.
  const std::size_t space = std::min(line.find(' '), line.size());
  Player* const player = m_players.Find(Text::Int(line.substr(0, space)));
  if (!player || !AnswerFeedback({m_game.realm, *player, m_game.Now()}, Text::Trim(line.substr(space)))) return false;
  m_game.realm.Deliver();
  return true;
}

bool ControlPort::Order(std::string_view line) {
  constexpr std::string_view push = "push ", player = "player ", login = "login ", clock = "clock ", answer = "answer ",
                             late = "pay late ";
  if (line.starts_with(late)) {
    const auto seconds = Text::ToInt(line.substr(late.size()));
    // From 0 to an hour; 3601 is refused and the old delay stays.
    if (!seconds || *seconds < 0 || *seconds > 3600) return false;
    m_game.realm.paymentsLate = static_cast<int>(*seconds);
    return true;
  }
  if (line.starts_with(clock)) {
    const auto time = DateTime::Parse(line.substr(clock.size()));
    if (time) m_game.SetClock(*time);
    return time.has_value();
  }
  if (line == "save") return m_players.Save(), true;
  if (line.starts_with(answer)) return Answer(line.substr(answer.size()));
  if (line.starts_with(player)) return m_players.BeginWith(std::string(line.substr(player.size())));
  if (line.starts_with(login)) return m_game.replies.TellAtLogin(std::string(line.substr(login.size())));
  if (!line.starts_with(push)) return m_troubles.Order(line);
  line.remove_prefix(push.size());
  const std::size_t space = std::min(line.find(' '), line.size());
  m_game.realm.PushToAll(std::string(line.substr(0, space)), std::string(Text::Trim(line.substr(space))));
  m_game.realm.Deliver();
  return true;
}

}  // namespace game::server
