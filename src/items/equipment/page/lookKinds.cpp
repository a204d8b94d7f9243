/*
 * Describes skins and effects as two tables of the same shape, so that whoever holds one of them
 * can list, picture, value, wear and mark looks without asking which kind it is. The templates
 * carry the steps both kinds share; the tables fill in the records, request types, argument names
 * and player functions that differ. Requests leave through the session, and what comes back goes
 * to the caller's callback or into the player's data and from there to the bag. Nothing is kept
 * here between calls.
 */
#include "items/equipment/page/lookKinds.h"

#include "data/Equip.h"
#include "data/tables/EquipmentTables.h"
#include "data/zq_PropCommon.h"
#include "items/BagDataTool.h"
#include "items/GearSave.h"
#include "items/ViewTiny_NewBag.h"
#include "items/equipment/ChangeEquipAttribute.h"
#include "items/equipment/looks.h"
#include "net/session/Ask.h"
#include "net/session/AskSurely.h"
#include "net/transport/records/EquipmentRecords.h"
#include "player/zq_UserInfo.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

namespace {

// `id` is a pointer to a member, so one body reads the Skin of one record and the Effect of the
// other. Order and duplicates stay as they are in `owned`, and an IsNew other than 1 counts as
// seen.
template <class Owned>
std::vector<LookKind::Look> Looks(const std::vector<Ptr<Owned>>& owned, std::string Owned::* id) {
  std::vector<LookKind::Look> looks;
  for (const Ptr<Owned>& one : owned) looks.push_back({(*one).*id, one->EndT, one->IsNew == 1});
  return looks;
}

template <class Row>
std::string Picture(const Map<std::string, Ptr<Row>>& rows, const std::string& look) {
  // A look without a row gives an empty picture name instead of failing.
  const Ptr<Row> row = rows.value(look);
  return row ? row->m_strIcon : "";
}

template <class Request, class Reply>
void Wear(const Arguments& what, const LookKind::Answered& answered) {
  // The callback is copied into the handler, so it outlives this call. State and item are handed
  // on unchecked: a refused request reaches `answered` too, which must look at the state first.
  AskSurely<Request, Reply>(what, [answered](const Reply& reply) { answered(reply.State, reply.Equip); });
}

// `refresh` takes the item's looks as the server has them now.
template <class Request, class Reply>
void Notice(const std::string& item, const std::string& look, void (*refresh)(const std::string&, const Reply&)) {
  // `item` is captured by value because the answer comes after the caller's string may be gone.
  // `refresh` is a plain function pointer, so the lambdas given for it can't capture and get the
  // item as an argument.
  Ask<Request, Reply>({{"ID", item}, {"SID", look}}, [item, refresh](const Reply& reply) {
    if (reply.State == 0) return;
    // The player's data changes before the bag is told to refresh; the other way round the bag
    // would draw the old looks.
    refresh(item, reply);
    if (const Ref<ViewTiny_NewBag> bag = SingleView<ViewTiny_NewBag>::Living()) bag->RefreshEquipOn();
  });
}

}  // namespace

// The fields are plain function pointers, so none of these lambdas may capture anything.
const LookKind LookKind::Skins = {
    .prefix = "S_",
    .worn = &Equip::Skin,
    .change = ChangeEquipType::ChangeSkin,
    .owned = [](const std::string& item) { return Looks(ZqUtil::GetEquipSkinData(item), &EquipSkins::Skin); },
    .picture = [](const std::string& look) { return Picture(zq_PropCommon::m_dicPropSkin, look); },
    .adds = &BagDataTool::GetSkinAttribute,
    .wornAdds = &BagDataTool::SkinAddAttribute,
    .wear =
        [](const std::string& item, const std::string& look, const Answered& answered) {
          Wear<proto::ReqEquipSkin, ResEquipSkin>({{"EID", item}, {"SID", look}}, answered);
        },
    .notice =
        [](const std::string& item, const std::string& look) {
          Notice<proto::ReqEquipSkinNew, ResSkinNew>(item, look, [](const std::string& of, const ResSkinNew& reply) {
            zq_UserInfo::Instance().RefreshEquipSkin(of, reply.Skin);
          });
        }};

const LookKind LookKind::Effects = {
    .prefix = "T_",
    .worn = &Equip::Effect,
    .change = ChangeEquipType::ChangeEffect,
    .owned = [](const std::string& item) { return Looks(ZqUtil::GetEquipEffectData(item), &EquipEffects::Effect); },
    .picture = [](const std::string& look) { return Picture(zq_PropCommon::m_dicPropEffect, look); },
    .adds = &BagDataTool::GetEffectAttribute,
    .wornAdds = &BagDataTool::EffectAddAttribute,
    .wear =
        [](const std::string& item, const std::string& look, const Answered& answered) {
          // An effect is worn under the key TID, but noticed under SID, since Notice builds the
          // same arguments for both kinds.
          Wear<proto::ReqEquipEffect, ResEquipEffect>({{"EID", item}, {"TID", look}}, answered);
        },
    .notice =
        [](const std::string& item, const std::string& look) {
          Notice<proto::ReqEquipEffectNew, ResEffectNew>(item, look,
                                                         [](const std::string& of, const ResEffectNew& reply) {
                                                           zq_UserInfo::Instance().RefreshEquipEffect(of, reply.Effect);
                                                         });
        }};

}  // namespace game
