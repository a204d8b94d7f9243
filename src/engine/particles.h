// Bursts and streams of small pictures: splashes, sparks, leaves.
//
//   <node name="splash">
//     <particles sprite="drop" burst="30" length="0.1" cone="5 25" speed="3 6" gravity="9.81" life="0.9"
//     inWorld="true"/> <particles sprite="foam" burst="12" length="0.1" cone="80 90" speed="1 2" lying="true"/>
#pragma once

#include <string>
#include <vector>

#include "engine/object.h"
#include "engine/resources.h"

namespace engine {

// It makes grains for its length, and plays until the last of them has gone.
class Particles : public Component {
 public:
  float length = 1;
  bool loops = false;
  bool playsOnShow = true;
  float rate = 20;  // grains a second
  int burst = 0;    // and so many at once at the beginning of each round
  float life = 1;
  float uneven = 0;     // 0 to 1: how much shorter and smaller than said a grain may be
  Vec2 speed{50, 100};  // least and most
  float drag = 0;       // how quickly it is lost
  float gravity = 0;
  float spread = 360;  // degrees around up, in the plane of the screen
  Vec2 cone{0};        // or in space, least and most degrees away from up: "0 15" is a jet, "80 90" a ring
  float radius = 0;    // grains begin so far from the node, in the direction in which they fly
  Vec2 size{8, 16};    // at the start and end of a life
  float streak = 0;    // a grain is as long as its way in so many seconds
  bool lying = false;  // level with the node's ground instead of facing the eye
  Color startColor = White, endColor{1, 1, 1, 0};
  std::string sprite = "spark";  // as in Atlas::Find; the material's texture when empty
  Ptr<Material> material;        // its shader and render queue
  // Grains move with the node, stay in the world while it moves on, or move with another one.
  bool inWorld = false;
  Ref<Node> space;

  // These reach the effects below it as well.
  void Play();
  void Stop(bool clear = false);  // lets those that live go on
  bool isPlaying() const;

  struct Grain {
    Vec3 place, speed;
    float age = 0, life = 1;
    float size = 1;  // in parts of what its age gives it
  };
  const std::vector<Grain>& grains() const { return m_grains; }
  std::vector<Grain>& grains() { return m_grains; }
  int count() const { return static_cast<int>(m_grains.size()); }

  // How a grain looks now: in the world, and in the node's units.
  Vec3 PlaceOf(const Grain& grain) const;
  Vec3 SpeedOf(const Grain& grain) const;
  Color ColorOf(const Grain& grain) const;
  float SizeOf(const Grain& grain) const;
  Ptr<Texture> picture() const;  // or none
  bool glows() const;

 protected:
  void OnShown() override;
  void OnHidden() override;

 private:
  friend struct ClipStep;
  const Node* Space() const;  // null: the world
  void Begin();
  void Advance(float seconds);
  void Emit();
  bool m_running = false;
  float m_time = 0, m_due = 0;
  std::vector<Grain> m_grains;
  mutable std::string m_pictureName;  // of what has been looked up
  mutable Ptr<Texture> m_picture;
  FIELDS(Particles, length, loops, playsOnShow, rate, burst, life, uneven, speed, drag, gravity, spread, cone, radius,
         size, streak, lying, startColor, endColor, sprite, material, inWorld, space)
};

}  // namespace engine
