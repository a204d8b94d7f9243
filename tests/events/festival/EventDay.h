// A player of level 14, back in the harbour on a day of the real file's events.
#pragma once

#include "boot/View_GameStartLoading.h"
#include "engine/device.h"
#include "fishing/results/QuickRound.h"
#include "ui/button/ClickDad.h"

namespace game {

class EventDay : public QuickRound {
 protected:
  // With these coins of events. `also` are further members of his save, as JSON.
  bool Arrive(const std::string& day, const Map<std::string, int>& coins, const std::string& also = "",
              const char* language = "English", int width = 640) {
    const std::string save = R"({"Base":{"Exp":8000,"Level":14,"Gold":500,"Jewel":100},"CoinActivity":{"Coins":)" +
                             ToJson(coins) +
                             R"(},"PlayData":{"CastingCnt":99,"CatchCnt":30,"CatchCntSTwo":3,"IsSkipTut":1,)"
                             R"("MaxPlaceIdx":2},"FreeGiftInfo":{"lv_5":{"State":1}})" +
                             (also.empty() ? "" : "," + also) + "}";
    Device::language(language);
    drive::ScreenSize(width, 1136);
    drive::Frames();  // from now on its clock holds
    server::Order(server, "clock " + day);
    return ArriveWith(save, *Files::Read(SOURCE_DIR "/server/board/activities.json"));
  }
  // Today, with a save and events of the test's own.
  bool ArriveWith(const std::string& save, const Bytes& events) {
    const std::string file = Files::NewTemporaryFolder() + "/player.json";
    Files::Write(file, Bytes(save.begin(), save.end()));
    Files::MakeFolder(server.board);
    Files::Write(server.board + "/activities.json", events);
    server::Order(server, "player " + file);
    if (!Start()) return false;
    const bool isThere = drive::Until([] { return !View_GameStartLoading::Instance; });
    drive::Run(6);
    return isThere;
  }

  // As a finger does it, as soon as nothing is in the way.
  static bool Tap(const Ref<Node>& button) {
    return button && drive::Until([button] { return drive::Tap(button); });
  }
  // A button that may still have to come.
  static bool Tap(const Ref<Node>& below, std::string_view name) {
    const auto find = [&]() -> Ref<Node> {
      for (const Ref<ClickDad>& button : below->AllBelow<ClickDad>()) {
        if (button->node()->name() == name) return button->node();
      }
      return nullptr;
    };
    const bool isTapped = drive::Until([&find] {
      const Ref<Node> button = find();
      return button && drive::Tap(button);
    });
    drive::Run(1);
    return isTapped;
  }
};

}  // namespace game
