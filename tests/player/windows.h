// A player on the stage of windows, with a game server that the test answers for. With the server's own answers, which
// is the normal way, it is the fixture of server/played.h.
#pragma once

#include "hub/settings/zq_SettingData.h"
#include "net/session/ScriptedPeer.h"
#include "player/save/SaveData.h"
#include "player/zq_UserInfo.h"
#include "ui/stage.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

class PlayerWindows : public UiScene {
 protected:
  PlayerWindows() : PlayerWindows(&ScriptedPeer::New<>) {}
  template <class Peer>
  explicit PlayerWindows(Ref<Peer> (*newServer)()) : server(newServer()) {
    SaveData save;
    save.SettingInfo = Ptr<SettingInfo>::New();
    zq_UserInfo::Instance().LoadWithNet(save);
  }

  static zq_SettingData& Settings() { return *zq_UserInfo::SetData; }
  template <class T>
  static bool IsOpen() {
    return SingleView<T>::IsLifeOn(true);
  }
  // Clicks a button of the open window and waits for what follows.
  template <class T>
  static void Press(std::string_view button) {
    const Ref<T> window = SingleView<T>::Living();
    ASSERT_TRUE(window) << button;
    Click(window->node()->FindDeep(button)->template Get<ClickDad>());
    drive::Run(0.6F);
  }
  template <class T>
  static std::string Text(std::string_view label) {
    const Ref<T> window = SingleView<T>::Living();
    return window ? TextOf(window->node(), label) : "";
  }

  const Ref<ScriptedPeer> server;
};

}  // namespace game
