/*
 * Moves a column of labels upwards and gives each a new line whenever it starts again from below.
 * The lines come from a Bulletin that asks the service every 90 seconds, and from messages about
 * the player's own wins.
 */
#include "hub/notices/MermailBulletAnim.h"

#include "engine/widgets.h"

namespace game {

REGISTER(MermailBulletAnim, Component)

void MermailBulletAnim::OnCreated() {
  constexpr float everySeconds = 90;
  if (iBulletinType == +LineSource::MermaidWheel) {
    bulletin = std::make_unique<MermailBulletin>();
  } else {
    bulletin = std::make_unique<KunForWheelBulletin>();
  }
  start(bulletin->TryScrollNotice(everySeconds));
  Begin();
  MessageCenter::AddMsgListener(MsgType::Bulletin, {this, &MermailBulletAnim::OnBulletin});
}

void MermailBulletAnim::Begin() {
  m_hasLines = bulletin->HasLines();
  Vec3 place = vecStartPos;
  for (const Ref<Label>& label : listBulletins) {
    // Each label starts one height below the last: from y = -100 with a height of 40 they stand at
    // -100, -140 and -180.
    label->node()->localPosition(place);
    label->text(bulletin->PopBulletin());
    place.y -= static_cast<float>(iLabelHeight);
  }
}

void MermailBulletAnim::OnDestroyed() {
  MessageCenter::RemoveMsgListener(MsgType::Bulletin, {this, &MermailBulletAnim::OnBulletin});
}

void MermailBulletAnim::OnBulletin(KeyValuesUpdate message) {
  if (message.Key != KeyType::Mermail) return;
  if (const auto* line = message.Values.get<Ptr<DBBulletinData>>()) bulletin->AddLocal((*line)->N);
}

void MermailBulletAnim::FixedTick() {
  // Happens once: m_hasLines stays true afterwards, so an emptied queue doesn't make the column
  // jump back.
  if (!m_hasLines && bulletin->HasLines()) Begin();  // the first ones have come
  for (const Ref<Label>& label : listBulletins) {
    const Vec3 place = label->node()->localPosition();
    if (place.y <= vecEndPos.y) {
      label->node()->localPosition(place + Vec3(0, fSpeed, 0));
      continue;
    }
    label->node()->localPosition(vecStartPos);
    // With no line waiting the text is empty, and the label makes its round blank.
    label->text(bulletin->PopBulletin());
  }
}

}  // namespace game
