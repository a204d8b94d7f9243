// The gift for the first purchase, whatever that is. Its button leads to the jewels, gives the gift once something has
// been bought, and then the player wears it. The page and the popup share it:
//
//   <copy of="View/Collaborative/FirstPayGift" id="gift" eventName="Shouchong"/>
#pragma once

#include <optional>

#include "core/Callbacks.h"
#include "engine/object.h"

namespace game {
using namespace engine;

class ClickDad;
class GiftOnShow;
struct zq_RewardsData;

class FirstPayGift : public Component {
 public:
  std::string eventName;  // in reports
  void Init(const Ptr<zq_RewardsData>& data);
  ActionDefault taken;  // when the player has it

 protected:
  void OnDestroyed() override;

 private:
  void RefreshItems(std::optional<int>, int) { InitButton(); }
  void InitButton();
  void GoToStore();
  void ComeBack();
  void Claim();

  Ptr<zq_RewardsData> m_GiftData;
  Ref<GiftOnShow> show;
  Ref<Label> m_lblTitle01;
  Ref<ClickDad> m_btnBuy;
  Ref<Node> m_Btneffect;
  FIELDS(FirstPayGift, eventName, show, m_lblTitle01, m_btnBuy, m_Btneffect)
};

}  // namespace game
