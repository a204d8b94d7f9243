/*
 * Creates the single title store on first demand; Instance() returns what OnCreated() has put in
 * _Instance.
 */
#include "player/titles/DataManager.h"

namespace game {

Ref<DataManager> DataManager::_Instance;
REGISTER(DataManager, Component)

Ref<DataManager> DataManager::Instance() {
  if (!_Instance) Node::New("DataManager")->Add<DataManager>();
  return _Instance;
}

void DataManager::OnCreated() {
  _Instance = this;
  InitDataManager();
}

}  // namespace game
