#include "boot/update/ViewTiny_Updates.h"

#include "boot/View_GameStartLoading.h"
#include "engine/resources.h"
#include "engine/text.h"
#include "engine/widgets.h"
#include "ui/button/ClickDad.h"
#include "ui/text/builtIn.h"

namespace game {

namespace {

struct Words {
  const char *chinese, *english, *indonesian;
  std::string Now() const { return BuiltIn(chinese, english, indonesian); }
};
constexpr Words strRemind_Pre{"检测到新版本，大小", "There is a new version of ", "Ada versi baru, "},
    strRemind_After{"MB，点击更新可进行更新，点击暂不更新可进入游戏。", " MB. Update now, or play first?",
                    " MB. Perbarui sekarang, atau main dulu?"},
    strRemindForce_Suffix{"MB，请更新后畅玩。", " MB. Please update to play on.", " MB. Perbarui untuk lanjut main."},
    strRemind_NetBreak{"您的网络出现异常，请检查网络。暂不更新可直接进入游戏。",
                       "Your network failed. Please check it, or play without the update.",
                       "Jaringanmu bermasalah. Periksa dulu, atau main tanpa pembaruan."},
    strRemind_ForceNetBreak{"您的网络出现异常，请检查网络。", "Your network failed. Please check it.",
                            "Jaringanmu bermasalah. Periksa dulu."};

struct Look {
  bool big, advice;
  const Words* text;  // all of it, or what follows the size
  bool size;
  bool cancel, ok, sure, retry;
};
constexpr Look kLooks[] = {
    {false, false, nullptr, false, false, false, false, false},
    {true, true, &strRemind_NetBreak, false, true, true, false, false},
    {false, true, &strRemind_ForceNetBreak, false, false, false, false, true},
    {true, true, &strRemind_After, true, true, true, false, false},
    {false, false, &strRemind_NetBreak, false, true, false, false, true},
    {false, true, &strRemindForce_Suffix, true, false, false, true, false},
    {false, false, &strRemind_ForceNetBreak, false, false, false, false, true},
};
constexpr Vec3 RetryAlone{0, -90, 0}, RetryBesideCancel{130, -90, 0};

Ref<ViewTiny_Updates> living;

}  // namespace

REGISTER(ViewTiny_Updates, IView_Tiny)

Ref<ViewTiny_Updates> ViewTiny_Updates::Instance() {
  if (!living) Resources::Make("View/VTiny/ViewTiny_Update");
  return living;
}

void ViewTiny_Updates::OnCreated() {
  IView_Tiny::OnCreated();
  living = this;
  if (View_GameStartLoading::Instance) node()->parent(View_GameStartLoading::Instance->node());
  node()->localPosition(Vec3(0));
  node()->localScale(1);
  for (const auto& button : {m_btnCancelUpdate, m_btnCancelUpdate_Small}) {
    button->onClick = {this, [this] { Answer(false); }};
  }
  for (const auto& button : {m_btnOkUpdate, m_btnSure, m_btnRetry}) button->onClick = {this, [this] { Answer(true); }};
}

void ViewTiny_Updates::Show(ActionGeneric<bool> actG, UpdateMode um, int allSize, bool) {
  _actG = std::move(actG);
  const Look& look = kLooks[+um];
  if (um != UpdateMode::Wlan) {
    m_tmBgBig->active(look.big);
    m_tmBgSmall->active(!look.big);
    const std::string text = look.size
                                 ? strRemind_Pre.Now() + Text::Format("{0:F2}", {allSize / 1024.0}) + look.text->Now()
                                 : look.text->Now();
    for (const Ref<Label>& label : {m_lblTitle, m_lblTitle_Small}) label->text(text);
  }
  m_lblAdvice->node()->active(look.advice);
  m_btnCancelUpdate->node()->active(look.cancel);
  m_btnCancelUpdate_Small->node()->active(false);
  m_btnOkUpdate->node()->active(look.ok);
  m_btnSure->node()->active(look.sure);
  m_btnRetry->node()->active(look.retry);
  m_btnRetry->node()->localPosition(look.cancel ? RetryBesideCancel : RetryAlone);
  In();
}

void ViewTiny_Updates::Answer(bool yes) {
  Out();
  _actG(yes);
}

}  // namespace game
