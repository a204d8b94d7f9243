/*
 * Lets the player type or roll a name, tests it on the device and passes it on. In the tutorial
 * _ClickOK asks the server directly; otherwise it hides this window and leaves the name and price
 * to ViewTiny_NameSure. OnCreated settles what the button says, and Show fills in the present
 * name, which _ClickOK later compares with.
 */
#include "player/name/ViewTiny_ModifyName.h"

#include "core/util/ProhibitedWord.h"
#include "engine/math.h"
#include "engine/text.h"
#include "engine/widgets.h"
#include "hub/settings/zq_SettingData.h"
#include "net/session/AskQuietly.h"
#include "player/name/NameRules.h"
#include "player/name/Renaming.h"
#include "player/name/ViewTiny_NameSure.h"
#include "player/name/prohibited.h"
#include "player/name/zq_NickNameData.h"
#include "player/zq_UserInfo.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(ViewTiny_ModifyName, IView_Tiny)

namespace {

constexpr float kDim = 100 / 255.0F;

std::string AnyOf(const std::vector<std::string>& parts) {
  // The upper bound is exclusive, so it never hits past the end; an empty list gives an empty
  // part.
  return parts.empty() ? "" : parts[static_cast<std::size_t>(Random::Range(0, static_cast<int>(parts.size())))];
}

bool HasProhibitedWord(const std::string& name) {
  ProhibitedWord filter;
  filter.createTree(ProhibitedWords());
  filter.searchWord(name);
  return !filter.words.empty();
}

// What is wrong with a name, or nothing.
std::string Fault(const std::string& name) {
  const std::string character = NameRules::ForbiddenIn(name);
  if (character == " ") return "_NoSpaces";  // it can't be seen
  if (!character.empty()) return LocalizationFishS::Get("_ExistChar") + character;
  // An unchanged name skips the tests of length and words below, so a player can keep one that
  // wouldn't pass them today. An empty one still fails in the tutorial, where he has to have a
  // name.
  const bool isNew = name != zq_UserInfo::SetData->m_strName();
  if (name.empty() && (isNew || Tut_Switch::sm_bTutToName)) return "_Friend_Message_34";
  if (!isNew) return "";
  // "钓鱼ab" has length 6, two for each Chinese character, and passes; "钓" alone has 2 and is too
  // short.
  const int length = NameRules::Length(name);
  if (length < NameRules::Shortest) return "_Friend_Message_17";
  if (length > NameRules::Longest) return "_Friend_Message_18";
  return HasProhibitedWord(name) ? "_Friend_Message_16" : "";
}

void Tell(std::string_view text) {
  const ViewTiny_CommonPrompt::Self prompt = ViewTiny_CommonPrompt::InstantiateSimple(text);
  if (prompt) prompt->Btn1Text("_Confirm");
}

}  // namespace

std::string ViewTiny_ModifyName::RandomName() {
  const zq_NickNameData parts = zq_NickNameData::Instance();
  // Half of the names have two parts, the others three from lists of their own. They aren't tested
  // here; _ClickOK does that as for typed ones.
  if (Random::Range(0, 2) == 0) return AnyOf(parts.strFirstName) + AnyOf(parts.strLastName);
  return AnyOf(parts.strFirstName1) + AnyOf(parts.strMidName1) + AnyOf(parts.strLastName1);
}

void ViewTiny_ModifyName::OnCreated() {
  IView_Tiny::OnCreated();
  mBgCollider->Get<Widget>()->alpha(kDim);
  m_btnOK->onClick = {this, &ViewTiny_ModifyName::_ClickOK};
  m_btnDice->onClick = {this, &ViewTiny_ModifyName::_ClickDiceNew};
  m_btnClose->onClick = {this, [this] { Close(); }};
  _sprJewel->active(false);
  if (Tut_Switch::sm_bTutToName) {
    m_btnOK->SetText("_Btn_Sure");
  } else if (zq_UserInfo::SetData->m_iNameTimes < NameRules::Free) {
    m_btnOK->SetText("_FirstFree");
  } else {
    _ReqChangeNamePrice();
  }
}

void ViewTiny_ModifyName::Show() {
  m_lastName = zq_UserInfo::SetData->m_strName();
  m_strInput->value(m_lastName);
  Open();
}

void ViewTiny_ModifyName::Out() {
  if (Tut_Switch::sm_bTutToName) {
    // Read when the window goes, so it has the name from the server's answer if there was one.
    Tut_Switch::strNameToTut = zq_UserInfo::SetData->m_strName();  // the chosen one may have been refused
    Tut_Switch::TutToName();
  }
  IView_Tiny::Out();
}

void ViewTiny_ModifyName::_ReqChangeNamePrice() {
  m_btnOK->isEnabled(false);  // without a price the name would seem to be free
  AskPatiently<proto::ReqNamePrice, std::string>({this, [this](const std::string& price) {
                                                    _strPrice = price;
                                                    m_btnOK->SetText(price, false);
                                                    m_btnOK->isEnabled(true);
                                                    // A price of "0" shows no jewel.
                                                    _sprJewel->active(Text::Int(price) >= 1);
                                                  }});
}

void ViewTiny_ModifyName::_ClickDiceNew() {
  VoiceCtrl_UIS::Play(zq_UI_SOUND::RandomAttr);
  m_strInput->value(RandomName());
}

void ViewTiny_ModifyName::_ClickOK() {
  const std::string name = m_strInput->value();
  if (const std::string fault = Fault(name); !fault.empty()) return Tell(fault);
  const bool isKept = name == m_lastName;
  if (!Tut_Switch::sm_bTutToName) {
    if (isKept) return Tell("_NameSame");
    // Hidden, not closed, so the typed name is still there when the callback brings the window
    // back.
    node()->active(false);
    return SingleView<ViewTiny_NameSure>::Instance()->Show(name, _strPrice, {this, [this] { node()->active(true); }});
  }
  if (isKept) {
    // Keeping the name in the tutorial counts as one naming, and the server isn't asked.
    ++zq_UserInfo::SetData->m_iNameTimes;
    return Close();
  }
  // Closes after a refusal as well; without an answer the window stays open.
  Renaming::Ask(name, {this, [this](bool) { Close(); }});
}

}  // namespace game
