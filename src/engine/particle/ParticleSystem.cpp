/*
 * Moves small particles and draws them as quads that face the viewer. Time comes in through Move
 * or Advance, and both lead to Run, which cuts it into short steps. Each step first ages and moves
 * what flies, hands the places where particles ended to the system in atEnd, and then emits what
 * rate and bursts have brought. m_Time runs from Restart and includes the delay, while m_Owed
 * carries the fraction of a particle from step to step. Draw changes no particle: it works out
 * colour, size and picture from age and life.
 */
#include "engine/particle/ParticleSystem.h"

#include <random>

#include "engine/Parse.h"

namespace Engine {

namespace {

/// Looks only: the game's own chance isn't touched.
float Chance() {
  // Seeded by default, so every run of the program gets the same sequence, shared by all systems.
  static std::minstd_rand engine;
  return static_cast<float>(engine() - std::minstd_rand::min()) /
         static_cast<float>(std::minstd_rand::max() - std::minstd_rand::min());
}
float Between(Vec2 range) { return Lerp(range.x, range.y, Chance()); }

/// The value at `t` of a list that is spread evenly over 0 to 1.
template <class T>
T Along(const std::vector<T>& list, float t, T none) {
  // A list of three values at t = 0.75 gives at = 1.5: index 1, halfway to the third. At t = 1 the
  // index is the last one, and the inner min keeps its neighbour within the list.
  if (list.empty()) return none;
  const float at = Clamp01(t) * static_cast<float>(list.size() - 1);
  const size_t index = std::min(static_cast<size_t>(at), list.size() - 1);
  return Lerp(list[index], list[std::min(index + 1, list.size() - 1)], at - static_cast<float>(index));
}

/// The longest step that still looks round: a long frame is moved in several.
constexpr float kStep = 1.0f / 20;

}  // namespace

// The names stand in the order of the enumerators of Shape; a new shape belongs at the same place
// in both.
bool Parse(std::string_view text, ParticleSystem::Shape& value) {
  static constexpr std::string_view kNames[] = {"point", "circle", "ring", "box", "cone"};
  return ParseName(text, value, kNames);
}

void ParticleSystem::OnEnable() {
  SortedVisual::OnEnable();
  StartMoving(Particles);
  Restart();
}

void ParticleSystem::OnDisable() {
  StopMoving();
  SortedVisual::OnDisable();
  m_Particles.clear();
}

// With m_Time at 0 the delay counts anew and bursts come again.
void ParticleSystem::Restart() {
  m_Particles.clear();
  m_Time = m_Owed = 0;
}

void ParticleSystem::Move(double seconds) {
  if (seconds > 0) Run(static_cast<float>(seconds));
}

void ParticleSystem::Advance(double seconds) {
  for (ParticleSystem* system : GetNode().GetAllBelow<ParticleSystem>()) {
    if (system->IsOn()) system->Run(static_cast<float>(seconds));
  }
}

// The origin is in the space the particles live in: the world's, or the node's own, where it is
// zero. What goes beyond `most` is dropped, not put off.
void ParticleSystem::Emit(int count) {
  const Vec3 origin = inWorld ? GetNode().WorldPosition() : Vec3();
  for (; count > 0 && Count() < most; --count) Add(origin);
}

void ParticleSystem::Add(Vec3 origin) {
  Particle p;
  auto toward = [](float degrees) { return Vec3(std::cos(degrees * kPi / 180), std::sin(degrees * kPi / 180)); };
  // A spread of 360 around 90 gives angles from -90 to 270, a full turn.
  Vec3 way = toward(direction + (Chance() - 0.5f) * spread);
  const Vec3 e = extent;
  switch (shape) {
    case Shape::Point:
    case Shape::Cone:
      break;
    case Shape::Circle:
    case Shape::Ring:
      // The root spreads them evenly over the area; without it they would crowd in the middle. A
      // chance of 0.25 gives half the radius.
      p.position = way * e * (shape == Shape::Ring ? 1.0f : std::sqrt(Chance()));
      break;
    case Shape::Box:
      p.position = Vec3(Chance() * 2 - 1, Chance() * 2 - 1, Chance() * 2 - 1) * e;
      break;
  }
  // A cone begins on a flat base in x and z, and its way still comes from direction and spread.
  if (shape == Shape::Cone) p.position = Vec3((Chance() * 2 - 1) * e.x, 0, (Chance() * 2 - 1) * e.z);
  p.speed = way * Between(speed);
  // Never 0, for Draw divides the age by it.
  p.life = std::max(Between(life), 0.001f);
  p.size = Between(size);
  p.turn = Between(turn);
  p.spin = Between(spin);
  // An alpha of 0 means that no second colour is given. One chance serves all channels, so the
  // result lies on the line between both colours.
  p.color = color2->a > 0 ? Lerp(color.Get(), color2.Get(), Chance()) : color.Get();
  // Only directions are transformed here, since the origin added below already holds the place in
  // the world.
  if (inWorld) {
    const Mat4 world = GetNode().WorldMatrix();
    p.position = world.Direction(p.position);
    p.speed = world.Direction(p.speed);
  }
  p.position += origin;
  m_Particles.push_back(p);
}

void ParticleSystem::Run(float seconds) {
  while (seconds > 0) {
    // 0.12 seconds become steps of 0.05, 0.05 and 0.02.
    const float step = std::min(seconds, kStep);
    seconds -= step;
    // What flies.
    const Vec3 pull = gravity.Get() * step;
    // A drag of 2 in a step of 0.05 keeps 0.9 of the speed. The limit at 0 lets a strong drag stop
    // a particle instead of throwing it back.
    const float keep = std::max(0.0f, 1 - drag * step);
    std::vector<Vec3> ends;
    for (Particle& p : m_Particles) {
      p.age += step;
      p.speed = p.speed * keep + pull;
      p.position += p.speed * step;
      p.turn += p.spin * step;
      // Collected first, because atEnd may name this very system, and adding to m_Particles during
      // the loop would break its iteration.
      if (p.age >= p.life && atEnd.Get()) ends.push_back(p.position);
    }
    std::erase_if(m_Particles, [](const Particle& p) { return p.age >= p.life; });
    if (ParticleSystem* next = ends.empty() ? nullptr : atEnd->Get(); next && next->IsOn()) {
      // An end goes from this system's space to the world and from there into the other's. A
      // system that lives in the world needs no matrix for its side.
      const Mat4 world = inWorld ? Mat4() : GetNode().WorldMatrix();
      const Mat4 local = next->inWorld ? Mat4() : next->GetNode().WorldMatrix().Inverse();
      // Of the first burst only the number counts here, not its time; without bursts it is one
      // particle.
      const int count = next->bursts->empty() ? 1 : static_cast<int>(next->bursts->front().y);
      for (Vec3 end : ends) {
        for (int i = 0; i < count && next->Count() < next->most; ++i) next->Add(local.Point(world.Point(end)));
      }
    }
    // What is new.
    const double before = m_Time - delay;
    m_Time += step;
    const double now = m_Time - delay;
    // m_Time has moved on already, so emission that is switched on later doesn't make up for what
    // it missed.
    if (!emission || now < 0 || (!loop && before >= duration)) continue;
    const double length = std::max(duration.Get(), 0.01f);
    // Only the part of the step within the emitting time counts. With a duration of 1 and no loop,
    // a step from 0.98 to 1.03 counts 0.02.
    const double active = std::min(now, loop ? now : length) - std::max(before, 0.0);
    m_Owed += rate * active;
    // A rate of 10 brings half a particle in a step of 0.05, so one comes out every second step.
    const int due = static_cast<int>(m_Owed);
    m_Owed -= due;
    Emit(due);
    for (const Vec2& burst : bursts.Get()) {
      // In how many passes its time lies between the two; that of 0 comes with the first step.
      auto passes = [&](double time) { return time < 0 ? 0.0 : std::floor((time - burst.x) / length + 1e-6) + 1; };
      const double times = std::max(0.0, loop ? passes(now) : std::min(passes(now), 1.0)) -
                           std::max(0.0, before <= 0 ? 0.0
                                         : loop      ? passes(before)
                                                     : std::min(passes(before), 1.0));
      for (int i = 0; i < static_cast<int>(times); ++i) Emit(static_cast<int>(burst.y));
    }
  }
}

// A loop has no end, so it counts as long as it has a rate or a burst.
bool ParticleSystem::WillEmit() const {
  if (!emission || !IsOn()) return false;
  if (loop) return rate > 0 || !bursts->empty();
  if (rate > 0 && m_Time < delay + duration) return true;
  return std::any_of(bursts->begin(), bursts->end(), [&](Vec2 burst) { return m_Time <= delay + burst.x; });
}

bool ParticleSystem::IsAlive(bool withBelow) const {
  if (!m_Particles.empty() || WillEmit()) return true;
  if (!withBelow) return false;
  for (const ParticleSystem* system : GetNode().GetAllBelow<ParticleSystem>()) {
    // Asked with false, a system doesn't walk through its own tree again.
    if (system != this && system->IsAlive(false)) return true;
  }
  return false;
}

void ParticleSystem::Draw(const PaintState& state) {
  if (m_Particles.empty() || state.alpha <= 0) return;
  // Particles face whoever looks: along the view's own right and up.
  const Mat4& view = state.painter.View();
  auto axis = [&](int row) {
    const Vec3 a(view.m[row][0], view.m[row][1], view.m[row][2]);
    return a / std::max(a.Length(), 1e-9f);
  };
  const Vec3 right = axis(0), up = axis(1);
  const Mat4& place = state.place;
  const Vec3 scale(Vec3(place.m[0][0], place.m[1][0], place.m[2][0]).Length(),
                   Vec3(place.m[0][1], place.m[1][1], place.m[2][1]).Length());
  // Particles stay in shape when the node is scaled unevenly: the greater scale counts for both
  // sides.
  const float size = std::max(scale.x, scale.y);
  // -1 when the node's x axis points to the viewer's left; the pictures and their turning are then
  // mirrored too.
  const float mirror = Dot(Vec3(place.m[0][0], place.m[1][0], place.m[2][0]), right) < 0 ? -1.0f : 1.0f;

  const std::vector<Sprite>& pictures = sprites;
  if (glow) state.painter.SetGlow(true);
  for (const Particle& p : m_Particles) {
    const float t = p.age / p.life;
    Color color = p.color * Along(colors.Get(), t, Color::White());
    color.a *= state.alpha;
    if (color.a <= 0) continue;
    const Vec3 at = inWorld ? p.position : place.Point(p.position);
    // Both are half sides, as the quad reaches from its middle in both directions.
    const float wide = p.size * Along(sizes.Get(), t, 1.0f) * size / 2, high = wide * stretch;
    float angle = p.turn * kPi / 180 * mirror;
    if (pointsAhead) {
      const Vec3 way = inWorld ? p.speed : place.Direction(p.speed);
      // Turns the upper side onto the way on the screen: a way along `up` adds 0, one along
      // `right` adds -90 degrees.
      angle += std::atan2(-Dot(way, right), Dot(way, up));
    }
    const Vec3 x = (right * std::cos(angle) + up * std::sin(angle)) * (wide * mirror);
    const Vec3 y = (up * std::cos(angle) - right * std::sin(angle)) * high;
    // With four pictures, t = 0.6 gives 2.4 and so the third.
    const Sprite* picture =
        pictures.empty()
            ? nullptr
            : &pictures[std::min(static_cast<size_t>(t * static_cast<float>(pictures.size())), pictures.size() - 1)];
    state.painter.Quad(picture ? picture->texture : Texture::White(), {at - x - y, at - x + y, at + x + y, at + x - y},
                       picture ? picture->UvMin() : Vec2(), picture ? picture->UvMax() : Vec2(), Pack32(color));
  }
  if (glow) state.painter.SetGlow(false);
}

}  // namespace Engine
