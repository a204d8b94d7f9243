// Models among the widgets of a window.
//
//   <showcase path="ActFishModle/HaiLong" size="420 300" depth="4" turn="0 90 0" turnable="true"/>
#pragma once

#include <string>
#include <vector>

#include "engine/widgets.h"

namespace engine {

// Shows a model in its box: as large as fits however it is turned upright, in front of what lies behind it in its panel
// and behind what lies in front, faded and clipped as any widget. Effects below the model are drawn on top of it.
class Showcase : public Widget {
 public:
  // A template, of which it makes a copy; or what code has made. Either replaces the model before, which is destroyed.
  const std::string& path() const { return m_path; }
  void path(std::string path);
  void Show(const Ref<Node>& model);
  Ref<Node> model() const;  // or none

  Vec3 turn() const { return m_turn; }  // degrees
  void turn(Vec3 degrees);
  bool turnable = false;  // about its height, by drags; needs a collider
  void OnDrag(Vec2 movement) override;

  void Draw(draw::List& list) const override;
  std::vector<Renderer*> renderers() const;  // what is on of it

 protected:
  void OnCreated() override;
  void Changed() override { Fit(); }

 private:
  void Fit();
  bool m_isMade = false;
  std::string m_path;
  Vec3 m_turn{0};
  Ref<Node> m_holder;
  FIELDS(Showcase, path, turn, turnable, m_holder)
};

}  // namespace engine
