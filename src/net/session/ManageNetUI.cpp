/*
 * Shows the prompts for failed connections and keeps a list of them, so that it can take away its
 * own. Each new prompt goes through Keep, which turns CanShowConnErrUI off; its button turns the
 * flag on again before it starts the next try. ShowErrUI picks the prompt by the stage of
 * NetLogin, while the other two are called with the action to repeat.
 */
#include "net/session/ManageNetUI.h"

#include "boot/files/LoadConfig.h"
#include "core/Debugger.h"
#include "net/session/NetLogin.h"
#include "net/transport/ClientSocket.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "ui/text/builtIn.h"
#include "web/GoUtilS.h"

namespace game {

namespace {

using Prompt = ViewTiny_CommonPrompt;

struct StagePrompt {
  NetConnStage stage;
  int code;
  bool route = false;  // it is the way to the route server that failed
};
// A stage without an entry, such as Game, gets no prompt, and ErrorPos stays set.
constexpr StagePrompt kPrompts[] = {{NetConnStage::ConnectRoute, -1, true},
                                    {NetConnStage::RouteServer, -2, true},
                                    {NetConnStage::ConnectOL, -3},
                                    {NetConnStage::RegistOL, -5},
                                    {NetConnStage::Config, -6},
                                    {NetConnStage::Bind, -4}};

std::vector<Prompt::Self>& ListCommonUI() {
  static std::vector<Prompt::Self> prompts;
  return prompts;
}

void Keep(const Prompt::Self& prompt) {
  if (!prompt) return;
  prompt->IsEscape(false);  // without an answer nothing would go on
  // Entries become null when their prompt is gone; they are dropped here so that the list doesn't
  // grow.
  std::erase(ListCommonUI(), nullptr);
  ListCommonUI().push_back(prompt);
  ManageNetUI::CanShowConnErrUI = false;
}

void GoOn() {
  ManageNetUI::CanShowConnErrUI = true;
  // Cleared before the retry, which would otherwise lose a failure reported while it starts.
  ManageNetUI::ErrorPos = 0;
  NetLogin::Retry();
}

void GoOnByRoute() {
  GoUtilS::ExEvent("route net error and retry");
  GoOn();
}

}  // namespace

void ManageNetUI::ShowErrUI() {
  const NetConnStage stage = NetLogin::EConnStage;
  for (const StagePrompt& one : kPrompts) {
    if (one.stage != stage) continue;
    // Must come before Keep: it turns the flag on, and Keep has to leave it off.
    DestroyUI();
    return Keep(one.route ? Prompt::ShowRouteError(&GoOnByRoute, one.code) : Prompt::ShowNetError(&GoOn, one.code));
  }
}

void ManageNetUI::RouteErr(ActionDefault act, Ptr<ResAddr> res) {
  ResetErrFlag();  // the answer may have come late
  Keep(Prompt::ShowRouteError(
      [act = std::move(act)] {
        CanShowConnErrUI = true;
        act();
      },
      std::move(res)));
}

void ManageNetUI::ConfigDataErr(int state, ActionDefault act) {
  Debugger::Log("ConfigDataErr, prompts allowed: " + std::to_string(CanShowConnErrUI));
  const bool awaited = LoadConfig::Instance && LoadConfig::Instance->ActOk;
  // With no ActOk set nobody waits for the configuration, so the failure is only logged.
  if (!CanShowConnErrUI || !awaited) return;
  std::string text = BuiltIn("获取数据出错，请重新获取", "Your data could not be read. Please try again",
                             "Datamu gagal dibaca. Coba lagi");
  // State 1 shows the text alone; -3, as NetLogin::OnConfig passes it, adds "Code: -3".
  if (state != 1) text += BuiltIn("  状态码：", "  Code: ", "  Kode: ") + std::to_string(state);
  Keep(Prompt::ShowGetDataErr(text, [act = std::move(act)] {
    CanShowConnErrUI = true;
    act();
  }));
}

void ManageNetUI::DestroyUI() {
  // The list is emptied first, so a prompt kept while these are closing isn't lost with them.
  std::vector<Prompt::Self> prompts = std::exchange(ListCommonUI(), {});
  // Newest first: three prompts give 2, 1, 0. The test before the decrement keeps the unsigned
  // index from wrapping on an empty list.
  for (std::size_t i = prompts.size(); i-- > 0;) {
    if (!prompts[i]) continue;
    if (prompts[i]->Running()) {
      prompts[i]->Hide(false);
    } else {
      prompts[i]->Suicide();  // it was still to be shown
    }
    CanShowConnErrUI = true;
  }
}

void ManageNetUI::ResetErrFlag() {
  ClientSocket::ErrPos = NetErrPos::Null;
  DestroyUI();
  // Needed although DestroyUI sets it too: that happens only when there was a prompt to take away.
  CanShowConnErrUI = true;
  ErrorPos = 0;
}

}  // namespace game
