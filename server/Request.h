// What an answer works with: who asks, what for, and what the server knows.
#pragma once

#include "net/session/StateUnit.h"
#include "net/transport/wire/Envelopes.h"
#include "server/Realm.h"

namespace game {
enum class QuestType : int;  // quests/QuestType.h
struct ResADMInfo;
struct zq_MailData;
}  // namespace game

namespace game::server {

// Thrown by an answer: the reply then has this state and no result. What has been changed in the save stays changed, so
// test first.
struct Refused {
  StateUnit state;
};

class AtTime;

struct Request {
  // Without `asked` and `text` it is one that the server makes itself, in the player's name.
  Request(Realm& realm, Player& player, DateTime now, RequestM asked = {}, std::string_view text = {})
      : realm(realm), player(player), save(player.Data), asked(std::move(asked)), text(text), now(now) {}

  Realm& realm;
  Player& player;
  SaveData& save;         // the player's
  RequestM asked;         // empty for requests with a content of their own
  std::string_view text;  // the whole content
  DateTime now;           // by the server's clock
  const Tables& tables = realm.tables;
  Chance& chance = realm.chance;
  Players& players = realm.players;  // all of them
  bool isLogin = false;              // he is coming in: what his save tells needs no push
  Ptr<ResADMInfo> news = nullptr;    // what this request has changed in quests and achievements

  // Named arguments; a missing one is empty or 0.
  std::string Text(std::string_view name) const;
  int Int(std::string_view name) const;
  bool Has(std::string_view name) const { return Argument(name) != nullptr; }

  // The player's item with this id, or none.
  Ptr<Equip> Owned(std::string_view id) const;
  // Adds to what the player has: money, energy, experience with the levels and their rewards, parts, gear or an item. A
  // negative count takes away, down to nothing. Skins last for ever, effects 30 days, coupons, whose count is the part
  // of the price to pay, seven days; lent gear goes to the trials of the item.
  void Give(const std::string& id, int count);
  // Takes jewels for what costs some, and tells those who count them (AtSpending). Gives how many are missing; then
  // nothing has been taken.
  int Spend(int jewels);
  // How a reply tells what has been given: debris as what has been added, all else as what there is now; what ends,
  // with its end in `Attr` and its number, or that it is new, in `UpgLv`.
  Ptr<Equip> Told(const std::string& id, int count) const;
  // To be called wherever something happens that quests, achievements or activity points may ask for. `of` is the
  // species, the item or the water; `value` the length, rarity, grade, level or place. Replies tell what has come of it
  // in their ResADM, Live and LiveWeek by themselves.
  void Count(QuestType what, std::string_view of = "", float value = 0, int amount = 1);

  // The event of this kind that runs now, if the player's level lets him take part.
  std::optional<ActivityRun> Running(CallBoardCSProtocal kind) const;

  // Tells the player what he hasn't asked for, after the reply; `handler` is the client's class for it. While his line
  // is down it waits for him.
  void Push(const std::string& handler, const std::string& content) { realm.Push(player.UID, handler, content); }
  // Has something done at that moment (server/Later.h). With the same name and text again, the moment changes.
  void Later(const AtTime& action, const std::string& text, DateTime when);
  // Puts a letter into his mailbox, with a number of its own and thirty days from now on where the letter has none, and
  // tells him. Its title, sender and text may be keys. A letter holds three of the base items and four others.
  void Mail(zq_MailData letter);
  // The same for another player, whether he is there or not.
  Request For(Player& other) const;

 private:
  const Any* Argument(std::string_view name) const;
  void RaiseLevel();
};

}  // namespace game::server
