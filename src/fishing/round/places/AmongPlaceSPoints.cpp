/*
 * Draws the paths with two matching sets of dots: flat ones that are seen, and ones on the globe
 * that turn with it. OnCreated pairs them by index, Lay spreads the globe's dots between
 * neighbouring places, and LateTick carries their positions over to the flat ones. Lay hides the
 * dots a path has no room for, and LateTick reads that to hide their partners.
 */
#include "fishing/round/places/AmongPlaceSPoints.h"

#include <algorithm>

#include "engine/tween.h"
#include "engine/widgets.h"

namespace game {

Ref<AmongPlaceSPoints> AmongPlaceSPoints::Instance;
REGISTER(AmongPlaceSPoints, Component)
REGISTER(TSPoint, Component)

namespace {

constexpr float kAround = 60;  // a place itself takes so much room
constexpr float kGap = 26;

}  // namespace

void AmongPlaceSPoints::OnCreated() {
  Instance = this;
  for (std::size_t path = 0; path < m_arrTmPlaces.size(); ++path) {
    const std::vector<Ref<Node>> dots = m_arrTmPlaces[path]->children();
    for (std::size_t i = 0; i < dots.size(); ++i) {
      const Ref<TSPoint> point = dots[i]->Add<TSPoint>();
      point->m_tmPoint = dots[i];
      point->m_tmSphere = m_arrTmFollowPlaces.at(path)->Child(i);
      const Ref<Sprite> sprite = dots[i]->Get<Sprite>();
      sprite->sprite = PLACE_CLOSE_STR;
      sprite->size({25, 25});
    }
  }
}

// Needs one place more than there are paths, and at least one dot in each path, since the clamp's
// upper bound must not fall below 0.
void AmongPlaceSPoints::Lay(const std::vector<Ref<Node>>& places) {
  for (std::size_t path = 0; path < m_arrTmFollowPlaces.size(); ++path) {
    const Vec3 from = places.at(path)->localPosition(), to = places.at(path + 1)->localPosition();
    const std::vector<Ref<Node>> dots = m_arrTmFollowPlaces[path]->children();
    const float length = Math::Distance(from, to), room = length - 2 * kAround;
    // A length of 320 leaves room for 200, and 200 / 26 gives last = 7, so eight dots if the path
    // has them. Without room one dot remains, halfway.
    const int last = std::clamp(static_cast<int>(room / kGap), 0, static_cast<int>(dots.size()) - 1);
    for (int i = 0; i <= last; ++i) {
      const float share = last > 0 ? static_cast<float>(i) / static_cast<float>(last) : 0.5F;
      const Vec3 place = Math::Lerp(from, to, (kAround + room * share) / length);
      // The straight line between two places runs inside the globe, so the point is pushed out to
      // the radius of the first place.
      dots[static_cast<std::size_t>(i)]->localPosition(Math::Normal(place) * Math::Length(from));
    }
    for (std::size_t i = static_cast<std::size_t>(last) + 1; i < dots.size(); ++i) dots[i]->active(false);
  }
}

void AmongPlaceSPoints::SetPointSprName(int iPlace) {
  for (const Ref<Node>& dot : m_arrTmPlaces.at(static_cast<std::size_t>(iPlace))->children()) {
    dot->Get<Sprite>()->sprite = PLACE_OPEN_STR;
  }
}

void AmongPlaceSPoints::PlayPointAnima(bool bIn, float fTime) { Tween::Alpha(m_widgeAllPoint, bIn ? 1 : 0, fTime); }

void AmongPlaceSPoints::LateTick() {
  for (const Ref<Node>& path : m_arrTmPlaces) {
    for (const Ref<TSPoint>& dot : path->AllBelow<TSPoint>()) {
      const Vec3 place = dot->m_tmSphere->position(), middle = dot->m_tmSphere->parent()->position();
      dot->m_tmPoint->position(Vec3(Vec2(place), 0));
      // Gone at the globe's rim and behind it.
      const float near = (middle.z - place.z) / Math::Length(place - middle);
      // `near` is 1 for a dot straight in front and 0 at the rim. The dot is gone up to 0.15, has
      // alpha 0.4 at 0.25 and is full from 0.4 on.
      dot->Get<Widget>()->alpha(dot->m_tmSphere->active() ? Math::Clamp01(near * 4 - 0.6F) : 0);
    }
  }
}

}  // namespace game
