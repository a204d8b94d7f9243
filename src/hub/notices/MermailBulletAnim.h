// What players have won at a wheel: lines that roll upwards in its window.
#pragma once

#include <memory>
#include <vector>

#include "core/MessageCenter.h"
#include "hub/notices/Bulletin.h"

namespace game {

class MermailBulletAnim : public Component {
 protected:
  void OnCreated() override;
  void FixedTick() override;
  void OnDestroyed() override;

 private:
  void OnBulletin(KeyValuesUpdate message);
  void Begin();

  std::vector<Ref<Label>> listBulletins;
  Vec3 vecStartPos{0}, vecEndPos{0};  // below, above
  float fSpeed = 0;                   // a step
  int iLabelHeight = 0;
  int iBulletinType = 1;  // of the mermaid wheel; any other: of the Kun wheel
  std::unique_ptr<Bulletin> bulletin;
  bool m_hasLines = false;  // of others
  FIELDS(MermailBulletAnim, listBulletins, vecStartPos, vecEndPos, fSpeed, iLabelHeight, iBulletinType)
};

}  // namespace game
