// The notices of the board, as the client keeps them.
#pragma once

#include <string>
#include <vector>

#include "engine/fields.h"
#include "engine/values.h"

namespace game {
using namespace engine;

// How a notice is laid out, and when it comes up.
ENUM(NoticeLayout, None, Version, Second, Picture, OtherPicture, Fifth, Activity, LoginBackground = 11,
     Announcement = 34)

struct CallItemData {
  int ShowLevel_Min = 0, ShowLevel_Max = 100;
  std::vector<std::string> apk_version, channelid;
  std::string title, text_content, Picture_Name, Button_Name_1, Button_Name_2;
  int NexUIEnum = 0;  // the window behind the button
  int border_order = 0, isShow = 0;
  int CurrentUIEnum = 0;  // a NoticeLayout
  DateTime startTime, endTime;

  bool Is(NoticeLayout layout) const { return CurrentUIEnum == +layout; }
  bool IsPicture() const { return Is(NoticeLayout::Picture) || Is(NoticeLayout::OtherPicture); }
};

struct CallBorad_QueueData {
  static std::vector<Ptr<CallItemData>> CallBoardDatas;    // all that are meant for this version and channel
  static std::vector<Ptr<CallItemData>> CanUseBoardDatas;  // those for the player's level, now
  static inline int CurrentBoardQueueIndex = 0;            // how many have been closed

  static void CreatNewListData();
  static bool DealShowLevelResult(const CallItemData& data);
};

}  // namespace game
