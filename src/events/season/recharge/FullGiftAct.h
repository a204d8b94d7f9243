// The panel of an offer with a gift for each of four totals of purchases. It shows what the player's state says of it.
#pragma once

#include <array>
#include <vector>

#include "engine/object.h"
#include "player/zq_UserInfo.h"

namespace game {
using namespace engine;

class ClickDad;

class FullGiftAct : public Component {
 public:
  static constexpr int GIFT_COUNT = zq_UserInfo::GIFT_COUNT;
  static inline Ref<FullGiftAct> Instance;
  void InitUI();

 protected:
  void OnCreated() override { Instance = this; }
  void OnStarted() override { InitUI(); }

 private:
  enum State { Locked, Reached, Taken };
  void ChangeGiftBtnState();
  void ShowButtons(std::size_t tier, int state);
  void _ShowGift(std::size_t tier);
  void Take(std::size_t tier);
  std::vector<zq_QuestItem> GiftOf(std::size_t tier) const;

  std::array<int, GIFT_COUNT> m_iAmountLv{};  // what each takes, in yuan
  Ref<Label> m_lblCurrentAmount, m_lblContent, m_lblStartTime, m_lblEndTime;
  std::vector<Ref<Label>> m_lblAmount;
  Ref<Slider> m_Slider;
  std::vector<Ref<ClickDad>> m_btnGift, m_btnGiftLight;
  FIELDS(FullGiftAct, m_lblCurrentAmount, m_lblContent, m_lblStartTime, m_lblEndTime, m_lblAmount, m_Slider, m_btnGift,
         m_btnGiftLight)
};

}  // namespace game
