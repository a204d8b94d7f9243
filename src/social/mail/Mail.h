// The letters as the mailbox shows them.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "core/Callbacks.h"
#include "engine/math.h"

namespace game {

struct MailInfo;
struct zq_MailData;

// An entry of the mailbox.
struct MyMailInfo {
  std::string MailID, StartTime;
  int Annex = 0, Read = 0, Expired = 0, Receive = 0;
  // Who has sent energy, and until when it can be taken.
  int UID = 0;
  std::string Name, EndTime;
};

struct Mail {
  static constexpr const char* EnergyMailID = "energymail";  // energy from another player

  // The letters that haven't been deleted: those that last before those that have ended, unread before read, and among
  // read ones those with something left in them. Else the newest first.
  static std::vector<MyMailInfo> All();
  // What the letter says, or none.
  static Ptr<zq_MailData> IsExistMailData(const std::string& mailID);
  static Ptr<zq_MailData> DataOf(const MyMailInfo& info);
  // Runs `act` as soon as the server knows that it is being read.
  static void OpenMail(const MyMailInfo& info, const ActionDefault& act);
  static void Delete(const zq_MailData& letter, const ActionDefault& deleted);
  // Takes what is in it. The player gets it whatever becomes of the windows; the coins fly from `places`. `taken` runs
  // before that, with whether there was something left.
  static void Receive(const std::string& mailID, std::vector<Vec3> places, const ActionGeneric<bool>& taken,
                      const ActionGeneric<int>& failed);

  // --- Texts
  // A key's text, or the text itself.
  static std::string Body(const std::string& content, const std::vector<int>& arguments = {});
  // What an attached letter says: of a race the player's place, if it is known.
  static std::string BodyWithGifts(const zq_MailData& letter);
  // Asks for that place, which the game else learns at the next login.
  static void LearnPlace(const zq_MailData& letter, const ActionDefault& learned);
  // What the player has written and what he was answered, each under a coloured head.
  static std::string Conversation(std::string_view content);
  // The beginning of what he has written.
  static std::string Excerpt(std::string_view content);
  // Until the end, in days and hours; the hour that runs counts.
  static std::string TimeLeft(DateTime end, DateTime now);
};

}  // namespace game
