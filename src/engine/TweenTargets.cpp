// The tweens that the engine offers for nodes, and the ways that are no straight lines.
#include "engine/Tween.h"

namespace Engine {

using Detail::MakeTween;
using Detail::StartTween;
using Detail::TweenShape;

Tween MoveTo(NodeArg node, Vec2 to, double seconds) {
  return Animate(*node, &Node::Position, &Node::SetPosition, to, seconds);
}

// The setter reads y again at every write, so another tween or other code can move the node along
// y in the meantime. MoveTo would overwrite both coordinates.
Tween MoveXTo(NodeArg node, float to, double seconds) {
  return Animate(
      *node, [](Node& n) { return n.Position().x; }, [](Node& n, float x) { n.SetPosition({x, n.Position().y}); }, to,
      seconds);
}

Tween MoveYTo(NodeArg node, float to, double seconds) {
  return Animate(
      *node, [](Node& n) { return n.Position().y; }, [](Node& n, float y) { n.SetPosition({n.Position().x, y}); }, to,
      seconds);
}

namespace {

/// One coordinate of a place or of the scale; the others stay free for whoever moves them.
template <Vec3 (Node::*Get)() const, void (Node::*Set)(Vec3), float Vec3::* Axis>
Tween AxisTo(Node& node, float to, double seconds) {
  // The member pointers are template parameters, so these lambdas can use them without capturing
  // anything.
  return Animate(
      node, [](Node& n) { return (n.*Get)().*Axis; },
      [](Node& n, float value) {
        // The whole vector is read afresh at each write and one coordinate replaced. Tweens for x
        // and y can thus run side by side on one node without undoing each other.
        Vec3 whole = (n.*Get)();
        whole.*Axis = value;
        (n.*Set)(whole);
      },
      to, seconds);
}

}  // namespace

Tween LocalMoveTo(NodeArg node, Vec3 to, double seconds) {
  return Animate(*node, &Node::LocalPosition, &Node::SetLocalPosition, to, seconds);
}
Tween LocalMoveXTo(NodeArg node, float to, double seconds) {
  return AxisTo<&Node::LocalPosition, &Node::SetLocalPosition, &Vec3::x>(*node, to, seconds);
}
Tween LocalMoveYTo(NodeArg node, float to, double seconds) {
  return AxisTo<&Node::LocalPosition, &Node::SetLocalPosition, &Vec3::y>(*node, to, seconds);
}

Tween WorldMoveTo(NodeArg node, Vec3 to, double seconds) {
  return Animate(*node, &Node::WorldPosition, &Node::SetWorldPosition, to, seconds);
}

Tween ScaleTo(NodeArg node, float to, double seconds) { return ScaleTo(node, Vec3(to, to, to), seconds); }
Tween ScaleTo(NodeArg node, Vec3 to, double seconds) {
  // The cast picks the form of SetScale that takes a Vec3, since a deduced parameter can't choose
  // among overloads. AxisTo spells out the type in its template parameters and needs no cast.
  return Animate(*node, &Node::Scale, static_cast<void (Node::*)(Vec3)>(&Node::SetScale), to, seconds);
}
Tween ScaleXTo(NodeArg node, float to, double seconds) {
  return AxisTo<&Node::Scale, &Node::SetScale, &Vec3::x>(*node, to, seconds);
}

Tween PivotTo(NodeArg node, Vec2 to, double seconds) {
  return Animate(*node, &Node::Pivot, &Node::SetPivot, to, seconds);
}

Tween SizeTo(NodeArg node, Vec2 to, double seconds) {
  auto set = [](Node& n, Vec2 size) {
    // The size is one field of the Place. The rest is read again at each write and put back as it
    // is at that moment, so changes made to it during the tween survive.
    Place place = n.GetPlace();
    place.size = size;
    n.SetPlace(place);
  };
  return Animate(*node, [](Node& n) { return n.GetPlace().size; }, set, to, seconds);
}

Tween TurnTo(NodeArg node, Vec3 degrees, double seconds, TurnWay way) {
  // The start is the present turn, written so that the straight line to the end is the way wanted.
  auto get = [degrees, way](Node& n) {
    auto start = [way](float from, float to) {
      // Drops whole turns from the start and keeps its sign: 450 becomes 90. The end stays as
      // given, so going from 90 to 720 really turns through 630 degrees.
      if (way == TurnWay::Full) return std::fmod(from, 360.0f);
      // The start moves by whole turns until it lies within 180 degrees of the end. From 350 to 10
      // the remainder of -340 is 20, so the start becomes -10 and the node turns 20 degrees
      // forward instead of 340 back.
      return to - std::remainder(to - from, 360.0f);
    };
    const Vec3 turn = n.Turn();
    return Vec3(start(turn.x, degrees.x), start(turn.y, degrees.y), start(turn.z, degrees.z));
  };
  return Animate(*node, get, &Node::SetTurn, degrees, seconds);
}

// Paths.

namespace {

constexpr int kPartsPerSection = 10;

// Flattens the knots into a line of straight pieces and notes the length covered up to each point,
// so that equal steps of t cover equal distances however far apart the knots are. Begin has to run
// before At, since it fills both tables.
class Path final : public TweenShape<Vec3> {
 public:
  Path(std::vector<Vec3> points, PathType type) : m_Points(std::move(points)), m_Type(type) {}

  // Returns the last knot as the end of the tween. Relative points all count from the start, not
  // from one another: start 1 with points 2 and 5 gives knots 1, 3 and 6. With no points the path
  // stays at the start.
  Vec3 Begin(Vec3 start, bool relative) override {
    std::vector<Vec3> knots{start};
    for (Vec3 point : m_Points) knots.push_back(relative ? start + point : point);
    // Both tables start over with one entry, which Add needs, and keep equal lengths from here on.
    m_Line = {start};
    m_Way = {0};
    for (size_t i = 0; i + 1 < knots.size(); ++i) {
      if (m_Type == PathType::Linear) {
        Add(knots[i + 1]);
        continue;
      }
      const Vec3 a = knots[i], b = knots[i + 1];
      // The curve needs a neighbour on either side of a section. At the two ends it is mirrored:
      // for knots 0 and 10 the one before is -10.
      const Vec3 before = i > 0 ? knots[i - 1] : a * 2 - b;
      const Vec3 after = i + 2 < knots.size() ? knots[i + 2] : b * 2 - a;
      // Part 0 would be the knot a, which the line already ends with. At t = 1 the formula gives
      // exactly b, so the curve passes through every knot.
      for (int part = 1; part <= kPartsPerSection; ++part) {
        const float t = static_cast<float>(part) / kPartsPerSection;
        Add((a * 2 + (b - before) * t + (before * 2 - a * 5 + b * 4 - after) * (t * t) +
             (a * 3 - before - b * 3 + after) * (t * t * t)) *
            0.5f);
      }
    }
    return knots.back();
  }

  Vec3 At(float t) const override {
    // Turns the share of time into a distance. With lengths 0, 10 and 40, t = 0.5 gives 20, which
    // is a third of the way along the second piece.
    const float way = Clamp01(t) * m_Way.back();
    // The first length is 0, so `next` is at least 1. The search is for a strictly greater length,
    // so the divisor below is above zero even when points repeat.
    const size_t next = std::upper_bound(m_Way.begin(), m_Way.end(), way) - m_Way.begin();
    // Reached at the full length, and also when the whole path has length zero.
    if (next == m_Way.size()) return m_Line.back();
    return Lerp(m_Line[next - 1], m_Line[next], (way - m_Way[next - 1]) / (m_Way[next] - m_Way[next - 1]));
  }

 private:
  void Add(Vec3 point) {
    // The length goes in first, because it is measured from the point that is still last in
    // m_Line.
    m_Way.push_back(m_Way.back() + (point - m_Line.back()).Length());
    m_Line.push_back(point);
  }
  std::vector<Vec3> m_Points;
  PathType m_Type;
  std::vector<Vec3> m_Line;
  std::vector<float> m_Way;  // from the start to each point of the line
};

template <class G, class S>
Tween StartShape(Node& node, G get, S set, double seconds, std::unique_ptr<TweenShape<Vec3>> shape) {
  auto* state = MakeTween<Vec3>(node, get, set, seconds);
  // The shape goes in before the start, so StartTween already gets a state that has it.
  state->shape = std::move(shape);
  return StartTween(state);
}

}  // namespace

// Takes the two exact spellings; for other text `out` keeps its value.
bool Parse(std::string_view text, PathType& out) {
  if (text != "Linear" && text != "CatmullRom") return false;
  out = text == "Linear" ? PathType::Linear : PathType::CatmullRom;
  return true;
}

Tween LocalMoveAlong(NodeArg node, const std::vector<Vec3>& points, double seconds, PathType type) {
  return StartShape(*node, &Node::LocalPosition, &Node::SetLocalPosition, seconds,
                    std::make_unique<Path>(points, type));
}

Tween WorldMoveAlong(NodeArg node, const std::vector<Vec3>& points, double seconds, PathType type) {
  return StartShape(*node, &Node::WorldPosition, &Node::SetWorldPosition, seconds,
                    std::make_unique<Path>(points, type));
}

// Shakes.

namespace {

/// From one offset to the next in equal times, and back to the start.
class Swings final : public TweenShape<Vec3> {
 public:
  // A zero offset at both ends makes the movement begin and finish at the start. It also
  // guarantees two entries for an empty list, which At relies on when it subtracts 2 from the
  // size.
  explicit Swings(std::vector<Vec3> offsets) : m_Offsets(std::move(offsets)) {
    m_Offsets.insert(m_Offsets.begin(), Vec3());
    m_Offsets.emplace_back();
  }
  Vec3 Begin(Vec3 start, bool) override { return m_Start = start; }
  Vec3 At(float t) const override {
    const float place = Clamp01(t) * static_cast<float>(m_Offsets.size() - 1);
    // At t = 1 the place is the last index. The limit keeps i one below it, so i + 1 still exists
    // and the blend comes out as the last offset.
    const size_t i = std::min(static_cast<size_t>(place), m_Offsets.size() - 2);
    return m_Start + Lerp(m_Offsets[i], m_Offsets[i + 1], place - static_cast<float>(i));
  }
  bool ReturnsWhenKilled() const override { return true; }

 private:
  std::vector<Vec3> m_Offsets;
  Vec3 m_Start;
};

/// From -1 to 1. Not from the game's source of random numbers: the order of its draws decides battles.
float Jitter() {
  // The state must never be zero, since the shifts would then give zero forever; from any other
  // value they don't reach it. All shakes draw from this one sequence.
  static uint32_t s_State = 2463534242u;
  s_State ^= s_State << 13, s_State ^= s_State >> 17, s_State ^= s_State << 5;
  // The upper 24 bits fit a float exactly. Divided by 2^23 they run from 0 to just below 2, so -1
  // can come out but 1 can't.
  return static_cast<float>(s_State >> 8) / 8388608.0f - 1;
}

// Falls evenly from 1: for a count of 4 it gives 1, 0.75, 0.5 and 0.25. The count must not be 0,
// which the loops of the callers ensure.
float Fade(int swing, int count) { return 1 - static_cast<float>(swing) / static_cast<float>(count); }

}  // namespace

Tween Shake(NodeArg node, double seconds, float strength, int count, float randomness) {
  if (seconds <= 0) return {};
  std::vector<Vec3> offsets;
  float angle = Jitter() * 180;
  for (int i = 0; i < count; ++i) {
    const float distance = strength * Fade(i, count);
    offsets.emplace_back(distance * std::cos(angle * kPi / 180), distance * std::sin(angle * kPi / 180));
    // Half a turn leads to the opposite side, and the jitter bends that by up to `randomness`
    // degrees. With 0 the node swings along one straight line.
    angle += 180 + Jitter() * randomness;
  }
  // The offsets already die down by themselves, and a linear ease gives every swing the same time.
  return StartShape(*node, &Node::LocalPosition, &Node::SetLocalPosition, seconds,
                    std::make_unique<Swings>(std::move(offsets)))
      .SetEase(Ease::Linear);
}

Tween PunchScale(NodeArg node, Vec3 punch, double seconds, int count, float elasticity) {
  if (seconds <= 0) return {};
  std::vector<Vec3> offsets;
  for (int i = 0; i < count; ++i) {
    // Even swings go towards the punch, odd ones the other way, weakened by the elasticity. Four
    // swings at elasticity 0.5 give 1, -0.375, 0.5 and -0.125 times the punch; at elasticity 0 the
    // odd ones just return to the start.
    offsets.push_back(punch * (i % 2 == 0 ? Fade(i, count) : -Clamp01(elasticity) * Fade(i, count)));
  }
  return StartShape(*node, &Node::Scale, static_cast<void (Node::*)(Vec3)>(&Node::SetScale), seconds,
                    std::make_unique<Swings>(std::move(offsets)))
      .SetEase(Ease::Linear);
}

}  // namespace Engine
