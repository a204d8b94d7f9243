// A scene as windows expect it: the start-up object, the roots of windows, their effects and the mask over all.
#pragma once

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "data/zq_GameData.h"
#include "engine/layout.h"
#include "engine/resources.h"
#include "engine/testing.h"
#include "engine/widgets.h"
#include "player/save/SaveData.h"
#include "player/zq_UserInfo.h"
#include "ui/button/ClickDad.h"
#include "ui/mask/View_Masks.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/window/UISceneManager.h"

namespace game {

class UiScene : public ::testing::Test {
 protected:
  UiScene() {
    Resources::assets(SOURCE_DIR "/assets");
    const Ref<Node> stage = Layouts::ReadTemplate(SOURCE_DIR "/tests/ui/assets/Stage.xml");
    for (const Ref<Node>& part : stage->children()) part->Copy();
    Resources::Make("View/View_Masks");
  }

  // The game's tables and a player who begins.
  static void LoadPlayer() {
    zq_GameData::LoadData(Resources::Load<TextFile>("Config/dataIn")->text);
    zq_UserInfo::Instance().LoadWithNet(SaveData());
  }
  static Ref<Node> Popups() { return UISceneManager::IViewTiny(); }
  static std::string TextOf(const Ref<Node>& node, std::string_view name) {
    const Ref<Node> part = node->FindDeep(name);
    return part && part->active() ? part->Get<Label>()->text() : "";
  }
  static void Click(const Ref<ClickDad>& button) {
    if (button && button->node()->active() && button->isEnabled()) return button->CallClick();
    Log::Warning("A click met " + (button ? "the switched off " + button->node()->name() : "no button"));
  }
};

}  // namespace game
