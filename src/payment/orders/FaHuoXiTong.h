// Delivers what the player has paid for: he has it at once, and sees it as soon as he isn't busy with a fish.
#pragma once

#include <string>
#include <vector>

#include "core/Callbacks.h"
#include "engine/object.h"

namespace game {
using namespace engine;

class ViewTiny_CommonPrompt;
struct Equip;
struct GiftInfo;
struct zq_QuestItem;

class FaHuoXiTong : public Component {
 public:
  using Items = std::vector<Ptr<Equip>>;

  static Ref<FaHuoXiTong> Instance;
  static bool IsCalm();  // a popup must not hide a fish on the line, nor get lost on the way to another scene
  // `type` as the server says: 0 jewels, 1 a pack, 2 a month card, 3 to 5 of the season. `giveEquips` is shown,
  // `totalEquips` is what he has now. Windows hear of jewels and packs by MsgType::CallBack_Pay, with KeyType::BuyJewel
  // or the product as its key; of jewels when the player has seen them.
  void GiveReward(int type, const std::string& productId, const Items& giveEquips, const Items& totalEquips,
                  const Ptr<GiftInfo>& giftInfo);
  void SetCommonText();  // says that a purchase is complete, and leads to the bag

  // For stores that are slow: after a while asks the player for patience.
  void SDKPayOK_WaitServiceOK();
  void CloseWaitService();

  void LoadPayData();  // fills the catalogue (zq_ProductCollection)

 protected:
  void OnCreated() override;

 private:
  Routine _WaitService();
  Ref<ViewTiny_CommonPrompt> _viewWaitService;
};

// Gives rewards on top of what there is.
struct S_Reward {
  static void Judge(const std::vector<zq_QuestItem>& rewards);
};

}  // namespace game
