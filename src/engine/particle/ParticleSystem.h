#pragma once
#include "engine/anim/Moving.h"
#include "engine/ui/Graphic.h"
#include "engine/view/SortedVisual.h"

namespace Engine {

/// Throws out small pictures that live for a while: sparks, smoke, petals. Several on one tree make an effect, which
/// plays from its start each time its node is switched on. Pairs of numbers are the least and the greatest value; each
/// particle takes one between them.
class ParticleSystem : public SortedVisual, private Moving {
 public:
  enum class Shape { Point, Circle, Ring, Box, Cone };

  // Emission.
  Prop<bool> emission{this, "emission", true};
  Prop<float> duration{this, "duration", 1.0f};  // of one pass
  Prop<bool> loop{this, "loop", false};
  Prop<float> delay{this, "delay", 0.0f};
  Prop<float> rate{this, "rate", 0.0f};            // particles a second
  Prop<std::vector<Vec2>> bursts{this, "bursts"};  // time and number, in each pass: "0 12, 0.3 6"
  Prop<int> most{this, "most", 500};
  // Where they begin and which way they go.
  Prop<Shape> shape{this, "shape", Shape::Point};
  Prop<Vec3> extent{this, "extent", Vec3(50, 50, 0)};  // half of the size; a ring and a circle lie in x and y
  Prop<float> direction{this, "direction", 90.0f};     // degrees, 90 is up; for points, boxes and cones
  Prop<float> spread{this, "spread", 360.0f};
  Prop<Vec2> speed{this, "speed", Vec2{100, 100}};  // a second; below 0 inwards
  Prop<Vec3> gravity{this, "gravity"};
  Prop<float> drag{this, "drag", 0.0f};        // the share of the speed that is lost in a second
  Prop<bool> inWorld{this, "inWorld", false};  // they stay where they are when the node moves on
  // The single particle.
  Prop<Vec2> life{this, "life", Vec2{1, 1}};
  Prop<Vec2> size{this, "particleSize", Vec2{20, 20}};
  Prop<Vec2> turn{this, "particleTurn"};               // degrees at the beginning
  Prop<Vec2> spin{this, "spin"};                       // degrees a second
  Prop<bool> pointsAhead{this, "pointsAhead", false};  // its upper side goes first
  Prop<float> stretch{this, "stretch", 1.0f};          // height in widths
  Prop<std::vector<Sprite>> sprites{this, "sprites"};  // one after another over its life
  Prop<Color> color{this, "color", Color::White()};
  Prop<Color> color2{this, "color2", Color{0, 0, 0, 0}};  // given: each takes a colour between both
  Prop<std::vector<Color>> colors{this, "colors"};        // times that, in even steps over its life
  Prop<std::vector<float>> sizes{this, "sizes"};          // the same for its size
  Prop<bool> glow{this, "glow", false};                   // adds its light to what is behind
  /// Throws out its first burst wherever one of these particles ends.
  Prop<Ref<ParticleSystem>> atEnd{this, "atEnd"};

  /// From the beginning, without what has flown until now.
  void Restart();
  /// At once, also without emission.
  void Emit(int count);
  /// Moves it by this time, with all systems below it, whatever the time scale; it goes on from there.
  void Advance(double seconds);
  /// Has particles or will still have some; with the systems below it.
  bool IsAlive(bool withBelow = true) const;
  int Count() const { return static_cast<int>(m_Particles.size()); }

  void OnEnable() override;
  void OnDisable() override;
  void Draw(const PaintState& state) override;

 private:
  struct Particle {
    Vec3 position, speed;
    float age = 0, life = 1, size = 1, turn = 0, spin = 0;
    Color color;
  };
  void Move(double seconds) override;
  void Run(float seconds);
  void Add(Vec3 origin);
  bool WillEmit() const;

  std::vector<Particle> m_Particles;
  double m_Time = 0;
  double m_Owed = 0;  // parts of a particle that the rate has brought
};
bool Parse(std::string_view text, ParticleSystem::Shape& value);

}  // namespace Engine
