/*
 * Plays the go-fishing words: two clips start together and both stop once the top one has run its
 * length. The picture of the words is chosen by language when the component is created, so a later
 * change of language doesn't reach it.
 */
#include "hub/house/GofishingAniCtr.h"

#include "engine/animator.h"
#include "engine/resources.h"
#include "engine/world.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

REGISTER(GofishingAniCtr, Component)

namespace {

const char* WordsIn(Language language) {
  switch (language) {
    case Language::Lan_English:
      return "Language/Texture/English/EngGoFish";
    case Language::Lan_Indonesia:
      return "Language/Texture/Indonesia/GofishingWord";
    case Language::Lan_ChineseTrandition:
      return "Language/Texture/Trandition/GofishingWord";
    // A language without a case of its own gets the Chinese words.
    default:
      return "Language/Texture/Chinese/GofishingWord";
  }
}

}  // namespace

void GofishingAniCtr::OnCreated() {
  Stop();
  m_Mesh.front()->material()->texture(Resources::Load<Texture>(WordsIn(LangS::eLan())));
}

void GofishingAniCtr::GofishingAniTrue() {
  Stop();
  // Tested after Stop, so a component that is off is still brought to rest, but starts nothing.
  if (!isOn()) return;
  aniTop->CrossFade("GoFishingAnima");
  aniLine->CrossFade("GoFishingLineAnima");
  start(Rest());
}

Routine GofishingAniCtr::Rest() {
  co_await Seconds(aniTop->Length());
  Stop();
}

void GofishingAniCtr::Stop() {
  aniTop->Stop();
  aniLine->Stop();
}

}  // namespace game
