/*
 * Takes a typed gift code, asks the game server about it and hands out what the answer holds. Send
 * checks and normalizes the text, CDKFind makes the request, and CdkGoClick sorts the answer into
 * reward, mail notice or refusal. RewardItem is a separate way in for items that come from the web
 * service; it does not pass through the window.
 */
#include "web/ViewTiny_GetCDK.h"

#include <algorithm>

#include "core/Debugger.h"
#include "data/Equip.h"
#include "engine/json.h"
#include "engine/text.h"
#include "engine/widgets.h"
#include "net/session/Ask.h"
#include "net/session/NetLogin.h"
#include "net/transport/messages/Messages.h"
#include "net/transport/records/RequestRecords.h"
#include "player/zq_UserInfo.h"
#include "ui/button/ClickDad.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "ui/reward/ViewTiny_MainQuestReward.h"
#include "ui/text/labels.h"
#include "web/GiftCodes.h"
#include "web/GoUtilS.h"

namespace game {

REGISTER(ViewTiny_GetCDK, IView_Tiny)

namespace {

constexpr const char *kNoCode = "_Friend_Message_34", *kUnknownCode = "_CDK_CheckInput";
// By the answer's state, from 1 on.
constexpr const char* kAnswers[] = {"_CDK_GiveSuc", "_CDK_DateNotCome", "_CDK_OutDate",
                                    "_CDK_HadGive", kUnknownCode,       "_CDK_Exception"};
// Also the first entry of kAnswers, but that text shows only if CanUse is not 0; otherwise the
// reward branch takes the answer.
constexpr int kRedeemed = 1;

// The basic block of CJK ideographs; Chinese punctuation lies outside it.
bool IsChinese(char32_t letter) { return letter >= 0x4E00 && letter <= 0x9FA5; }

// Adds the items to the player's data as it goes and returns the same objects for the reward
// popup.
std::vector<Ptr<Equip>> Take(const CDKResponse& reply) {
  std::vector<Ptr<Equip>> items;
  for (const Ptr<CdkEquipItem>& row : reply.CdkEquipItem) {
    const auto item = Ptr<Equip>::New();
    item->ID = row->EquipId;
    item->Count = row->Count;
    zq_UserInfo::Instance().AddItem_Enhance(item, false, "cdk", "");
    items.push_back(item);
  }
  return items;
}

}  // namespace

void ViewTiny_GetCDK::Send() {
  const std::string code(Text::Trim(m_Input->value()));  // a copied one may come with spaces
  if (code.empty()) return PopDiag(kNoCode);
  // Only a code made wholly of Chinese letters is refused here; a mixed one still goes to the
  // server. The test for empty text must come first, since all_of is true for no letters.
  if (std::ranges::all_of(Text::ToUtf32(code), IsChinese)) return PopDiag(kUnknownCode);
  CDKFind(Text::Upper(code));
}

void ViewTiny_GetCDK::CDKFind(const std::string& code) {
  // The handler is static and gets the window as a Ref, which it tests before each use.
  Ask<proto::NewReqCDKReward, CDKResponse>(
      CDKRequest{code, GoUtilS::UID()},
      [self = Ref<ViewTiny_GetCDK>(this)](const CDKResponse& reply) { CdkGoClick(reply, self); });
}

void ViewTiny_GetCDK::CdkGoClick(const CDKResponse& reply, const Ref<ViewTiny_GetCDK>& window) {
  if (reply.CanUse == 0 && reply.State == kRedeemed) {
    if (window) window->Out();
    // Stands outside the window test, so the items are credited even if nobody sees the popup.
    const std::vector<Ptr<Equip>> items = Take(reply);
    if (!items.empty()) return ViewTiny_MainQuestReward::Instance()->Show(items, 2, true, true, true);
    ViewTiny_CommonPrompt::InstantiateSimple("_CDK_Letter");  // it comes by mail
  } else if (reply.State < 1 || reply.State > static_cast<int>(std::size(kAnswers))) {
    Debugger::LogError("cdk response state is failed .  please call The programmer");
  } else if (window) {
    window->PopDiag(kAnswers[reply.State - 1]);
  }
}

void ViewTiny_GetCDK::PopDiag(std::string_view msg) {
  // While m_prompt still refers to a notice, a further message is dropped, not queued.
  if (!m_prompt) m_prompt = ViewTiny_CommonPrompt::InstantiateSimple(msg);
}

// Unlike Take, this carries over attributes and skill too, and shows nothing.
void ViewTiny_GetCDK::RewardItem(const std::vector<Ptr<exchangeitem>>& items) {
  for (const Ptr<exchangeitem>& row : items) {
    const auto item = Ptr<Equip>::New();
    item->ID = row->id;
    item->Attr = row->arr;
    item->Skill = row->skill;
    item->Count = row->total;
    zq_UserInfo::Instance().AddItem_Enhance(item, false, "CDK", "");
  }
  // One save after the loop covers all the items.
  zq_UserInfo::Save();
}

}  // namespace game
