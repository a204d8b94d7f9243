/*
 * Takes an upgrade from the request to its result, and shows the floating note about a level that
 * is too low. The answer arrives as text, is parsed, and then either ends in the handling of
 * purchase errors or is written into the player's data before the caller's `done` runs. Nothing is
 * stored here, so several windows can use it.
 */
#include "items/equipment/page/upgrading.h"

#include "core/U.h"
#include "engine/resources.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "items/equipment/UpgradeToMax.h"
#include "items/equipment/upgrades.h"
#include "net/transport/records/EquipmentRecords.h"
#include "shop/store.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

void Upgrading::Ask(int state, const Ptr<zq_PropData>& row, BagViewItemType kind, std::string_view visit,
                    const ActionDefault& levelShort, const ActionDefault& done) {
  // `visit` is only a view, so the handler keeps a string of its own for when the answer comes.
  const auto answered = [visit = std::string(visit), levelShort, done](const std::vector<Any>& texts) {
    const Ptr<ResUpgradeEquip> reply = U::parse<ResUpgradeEquip>(texts.at(0).value<std::string>());
    if (!reply) return;
    // Gold means what is missing only in this state. After success RefreshEquipInfo reads the same
    // field as the player's gold, so it must not be passed on as a shortage.
    const int missing = reply->State == UpgradeToMax::GoldShort ? reply->Gold : 0;
    // True means that the error has been dealt with: neither the refresh nor `done` follows.
    if (ZqUtil::DoBuyError(reply->State, missing, visit, levelShort)) return;
    ZqUtil::RefreshEquipInfo(reply);
    done();
  };
  ZqUtil::UpgradeEquip(answered, state, row, kind);
}

void Upgrading::ShowLevelShort(const Ref<Node>& window, int level) {
  const Ref<Node> flyer = Resources::Make("View/Collaborative/LevelShort", window);
  flyer->localPosition({0, -90, 0});
  flyer->Below<Label>()->text(LocalizationFishS::Get("_NeedLv", {level}));
  const Ref<Widget> widget = flyer->Get<Widget>();
  widget->alpha(0);
  // Rises and appears in the first 0.5 s, stands for 2 s, then rises on from 2.5 to 3.5 s. The
  // second fade is inserted at 2.5 to match, so a change to the wait must move it too. The node is
  // destroyed at the end.
  Sequence()
      .Append(Tween::MoveY(flyer, 0, 0.5F))
      .Wait(2)
      .Append(Tween::MoveY(flyer, 40, 1))
      .Insert(0, Tween::Alpha(widget, 1, 0.5F))
      .Insert(2.5F, Tween::Alpha(widget, 0, 1))
      .Call([flyer] { Destroy(flyer); });
}

}  // namespace game
