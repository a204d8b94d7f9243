/*
 * Picks the body and lid meshes by the number of the chest type, and hides the node for types past
 * SilverBox_Store.
 */
#include "shop/chests/ChestModel.h"

#include "engine/model.h"

namespace game {

REGISTER(ChestModel, Component)

bool ChestModel::Show(ChestType type) {
  const bool isKnown = type >= ChestType::Platina && type <= ChestType::SilverBox_Store;
  node()->active(isKnown);
  if (!isKnown) return false;
  body->mesh = Mesh::Ready("chest " + std::to_string(+type));
  lid->mesh = Mesh::Ready("lid " + std::to_string(+type));
  return true;
}

}  // namespace game
