#include "items/equipment/page/EquipLookInfo.h"

#include <algorithm>

#include "data/Equip.h"
#include "data/tables/EquipmentTables.h"
#include "data/zq_PropCommon.h"
#include "engine/widgets.h"
#include "fishing/fight/zq_EquipInfo.h"
#include "items/BagDataTool.h"
#include "items/StoreItem.h"
#include "items/ViewTiny_NewBag.h"
#include "items/equipment/ChangeEquipAttribute.h"
#include "items/equipment/card/AttributeBars.h"
#include "items/equipment/card/GearChoice.h"
#include "items/equipment/card/ItemHead.h"
#include "items/equipment/looks.h"
#include "items/equipment/upgrades.h"
#include "net/session/Ask.h"
#include "net/transport/records/EquipmentRecords.h"
#include "player/save/SaveData.h"
#include "player/zq_UserInfo.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/toast/CommUIRem.h"
#include "ui/widgets/Carousel.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(EquipLookInfo, Component)

namespace {

struct Look {
  std::string id, end;
  bool isNew = false;
};

using Answered = Callback<void(int state, const Ptr<Equip>& item)>;

template <class Request, class Reply>
void AskToWear(const Arguments& what, const Answered& answered) {
  Ask<Request, Reply>(what, [answered](const Reply& reply) { answered(reply.State, reply.Equip); });
}

void RefreshBag() {
  if (const Ref<ViewTiny_NewBag> bag = SingleView<ViewTiny_NewBag>::Living()) bag->RefreshEquipOn();
}

}  // namespace

// What skins and effects differ in.
struct LookKind {
  const char* prefix;  // of their ids
  int Equip::* worn;
  ChangeEquipType change;
  std::vector<Look> (*owned)(const std::string& item);
  std::string (*picture)(const std::string& look);
  std::vector<float> (*adds)(std::string_view look, BagViewItemType kind);
  std::vector<float> (*wornAdds)(const Ptr<Equip>& equip, const StoreItem& item);
  void (*wear)(const std::string& item, const std::string& look, const Answered& answered);
  void (*notice)(const std::string& item, const std::string& look);
};

const LookKind EquipLookInfo::Skins = {
    "S_",
    &Equip::Skin,
    ChangeEquipType::ChangeSkin,
    [](const std::string& item) {
      std::vector<Look> looks;
      for (const Ptr<EquipSkins>& one : ZqUtil::GetEquipSkinData(item))
        looks.push_back({one->Skin, one->EndT, one->IsNew == 1});
      return looks;
    },
    [](const std::string& look) {
      const Ptr<EquipSkinData> row = zq_PropCommon::m_dicPropSkin.value(look);
      return row ? row->m_strIcon : "";
    },
    &BagDataTool::GetSkinAttribute,
    &BagDataTool::SkinAddAttribute,
    [](const std::string& item, const std::string& look, const Answered& answered) {
      AskToWear<proto::ReqEquipSkin, ResEquipSkin>({{"EID", item}, {"SID", look}}, answered);
    },
    [](const std::string& item, const std::string& look) {
      Ask<proto::ReqEquipSkinNew, ResSkinNew>({{"ID", item}, {"SID", look}}, [item](const ResSkinNew& reply) {
        if (reply.State == 0) return;
        zq_UserInfo::Instance().RefreshEquipSkin(item, reply.Skin);
        RefreshBag();
      });
    }};

const LookKind EquipLookInfo::Effects = {
    "T_",
    &Equip::Effect,
    ChangeEquipType::ChangeEffect,
    [](const std::string& item) {
      std::vector<Look> looks;
      for (const Ptr<EquipEffects>& one : ZqUtil::GetEquipEffectData(item))
        looks.push_back({one->Effect, one->EndT, one->IsNew == 1});
      return looks;
    },
    [](const std::string& look) {
      const Ptr<EquipEffectData> row = zq_PropCommon::m_dicPropEffect.value(look);
      return row ? row->m_strIcon : "";
    },
    &BagDataTool::GetEffectAttribute,
    &BagDataTool::EffectAddAttribute,
    [](const std::string& item, const std::string& look, const Answered& answered) {
      AskToWear<proto::ReqEquipEffect, ResEquipEffect>({{"EID", item}, {"TID", look}}, answered);
    },
    [](const std::string& item, const std::string& look) {
      Ask<proto::ReqEquipEffectNew, ResEffectNew>({{"ID", item}, {"SID", look}}, [item](const ResEffectNew& reply) {
        if (reply.State == 0) return;
        zq_UserInfo::Instance().RefreshEquipEffect(item, reply.Effect);
        RefreshBag();
      });
    }};

void EquipLookInfo::OnCreated() { MBtnEquip->onClick = {this, &EquipLookInfo::Wear}; }

// With the item's own look, number 1, which lasts for ever.
void EquipLookInfo::Init(const LookKind& kind, const Ptr<StoreItem>& itemData, const Ptr<Equip>& equip) {
  m_kind = &kind;
  mItemData = itemData;
  mEquip = equip ? equip : Ptr<Equip>::New();
  mEquip->ID = itemData->m_strPropID;
  MData = GearRows(mEquip).now;
  for (const Card& card : m_made) DestroyNow(card.choice->node());
  m_made.clear();

  const std::string own = kind.prefix + mEquip->ID;
  std::vector<Look> looks = kind.owned(mEquip->ID);
  std::erase_if(looks, [&](const Look& look) { return look.id == own; });
  looks.push_back({own, "0"});
  std::ranges::sort(looks, {}, &Look::id);
  int worn = 0;
  for (const Look& look : looks) {
    const Ref<GearChoice> made = UI_ViewPool::GetCommonUI<GearChoice>("GearChoice", MSkinGrid->node());
    made->head->Show(*MData, kind.picture(look.id));
    if (look.id != own) made->head->Name(LocalizationFishS::Get(look.id));
    made->Show(look.end, look.isNew);
    made->chosen = {this, [this, id = look.id] { Choose(id); }};
    made->noticed = [notice = kind.notice, item = mEquip->ID, id = look.id] { notice(item, id); };
    if (look.id.back() - '0' == WornNumber()) worn = static_cast<int>(m_made.size());
    m_made.push_back({look.id, made});
  }
  MSkinGrid->Reposition();
  ShowValues();
  Choose(m_made[static_cast<std::size_t>(worn)].look);
  cards->Show(worn);
}

int EquipLookInfo::WornNumber() const { return std::max(1, (*mEquip).*m_kind->worn); }

void EquipLookInfo::Choose(const std::string& look) {
  m_chosen = look;
  const bool isWorn = look.back() - '0' == WornNumber();
  MBtnEquip->node()->active(!isWorn);
  MEquiped->active(isWorn);
}

// Against what is worn now.
void EquipLookInfo::ShowValues() {
  GearValues values(MData, nullptr, mEquip, *mItemData);
  values.look = m_kind->wornAdds(mEquip, *mItemData);
  for (const Card& card : m_made) {
    const std::vector<float> adds = m_kind->adds(card.look, mItemData->m_viewItemType);
    for (std::size_t i = 0; i < std::min({adds.size(), values.look.size(), values.gain.size()}); ++i) {
      values.gain[i] = adds[i] - values.look[i];
    }
    card.choice->bars->Show(values, LvUpType::Skin);
  }
}

void EquipLookInfo::Wear() {
  if (cards->isAtRest()) m_kind->wear(mEquip->ID, m_chosen, {this, &EquipLookInfo::Worn});
}

void EquipLookInfo::Worn(int state, const Ptr<Equip>& item) {
  constexpr int kAlready = 0, kOver = -1, kNotOwned = -2;
  if (state == kAlready) return CommUIRem::ShowCommonMark("_Shop_Equiped");
  if (state == kOver) return CommUIRem::ShowCommonMark("Mail_Expired");
  if (state == kNotOwned) return CommUIRem::ShowCommonMark("_DontHave");
  if (state != 1 || !item) return;
  mEquip = item;
  zq_UserInfo::Instance().AddItem_Enhance(item, true, EnumName(m_kind->change), item->ID);
  zq_EquipInfo::ResetEquipAttrSet();
  RefreshBag();
  ZqUtil::UpdateEquipInGame(zq_PropCommon::TryType(item->ID));
  ShowValues();
  Choose(m_chosen);
  ZqUtil::PlayAttributeChangeAnim(m_kind->change);
}

}  // namespace game
