// What is in a letter goes to the player, whether its windows are still there or not.
#include "data/constants/zq_CommonValue.h"
#include "data/zq_MailData.h"
#include "engine/log.h"
#include "engine/tween.h"
#include "hub/topbar/flyingRewards.h"
#include "net/session/AskSurely.h"
#include "net/transport/records/SocialRecords.h"
#include "payment/GiftSave.h"
#include "player/topbar/RoleValueCtrlS.h"
#include "player/zq_UserInfo.h"
#include "shop/chests/ViewTiny_OpenBoxAnim.h"
#include "social/mail/Mail.h"
#include "ui/toast/CommUIRem.h"
#include "ui/window/UISceneManager.h"

namespace game {

namespace {

// The node only marks where the animation starts. It has to outlive this call, so the tween's end
// destroys it and not the function.
void Fly(Vec3 place, const std::string& id) {
  constexpr float lasts = 4;
  const Ref<Node> start = Node::New("gift", UISceneManager::IViewTiny());
  start->localScale(1);
  start->position(place);
  ZqUtil::PlayCurrencyAnim(start, 6, id);
  Tween::Delay(lasts).OnEnd([start] { Destroy(start); });
}

// The amount replaces the old one and isn't added to it. A player without a card gets a new one
// first.
void SetMoneyCard(int amount) {
  Ptr<MoneycardSave>& card = zq_UserInfo::UserData()->MoneyCard;
  if (!card) card = Ptr<MoneycardSave>::New();
  card->Amount = amount;
}

void Give(const ResReceiveMailItem& answer, const std::vector<Vec3>& places) {
  // The card's amount comes from GiveEquips, while the loop below adds the items of TotalEquips.
  for (const Ptr<Equip>& item : answer.GiveEquips) {
    if (item->ID == zq_CommonValue::MONEYCARD) SetMoneyCard(item->Count);
  }
  // The index pairs a gift with its place on the screen. With three gifts and two places the third
  // is still added, but doesn't fly; a "D_Kun" item opens the chest window instead of flying.
  for (std::size_t i = 0; i < answer.TotalEquips.size(); ++i) {
    const Ptr<Equip>& item = answer.TotalEquips[i];
    Log::Guard("a letter's gift", [&] {
      zq_UserInfo::Instance().AddItem_Enhance(item, true, "Mail", "");
      if (item->ID.starts_with("D_Kun")) {
        SingleView<ViewTiny_OpenBoxAnim>::Instance()->Show(ChestType::Platina, {item});
      } else if (i < places.size()) {
        Fly(places[i], item->ID);
      }
    });
  }
  RoleValueCtrlS::PlayFireWork(true, true);
  CommUIRem::ShowReward(answer.GiveEquips);
}

}  // namespace

// The places are moved into the callback, because the answer comes later, when the window that
// knew them may be closed.
void Mail::Receive(const std::string& mailID, std::vector<Vec3> places, const ActionGeneric<bool>& taken,
                   const ActionGeneric<int>& failed) {
  AskSurely<proto::ReqReceiveMailItem, ResReceiveMailItem>(
      {{"MailID", mailID}},
      [mailID, places = std::move(places), taken](const ResReceiveMailItem& answer) {
        const bool hasCome = answer.State == 1;
        const Ptr<MailInfo> state = zq_UserInfo::m_dicMailInfo.value(mailID);
        // A refused request also marks the letter as received if the answer says that it already
        // was. The state may be missing, which doesn't keep the gifts back.
        if (state && (hasCome || (answer.MailInfo && answer.MailInfo->Receive == 1))) state->Receive = 1;
        // The caller hears of both outcomes, and before the gifts are handed out.
        taken(hasCome);
        if (hasCome) Give(answer, places);
      },
      failed);
}

}  // namespace game
