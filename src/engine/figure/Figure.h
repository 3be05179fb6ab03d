#pragma once
#include <deque>

#include "engine/Event.h"
#include "engine/Tween.h"
#include "engine/anim/Moving.h"
#include "engine/figure/FigureFile.h"
#include "engine/view/SortedVisual.h"

namespace Engine {

/// A motion on its way, or waiting for its turn.
struct FigureMotion {
  std::string name;
  bool loop = false;
  float speed = 1;
  double time = 0;  // of its own, so that the speed doesn't change where it ends
  double Length() const { return motion ? motion->length : 0; }
  Event<> onEnd;  // once; neither for loops nor when another motion takes its place

 private:
  friend class Figure;
  std::shared_ptr<const FigureFile::Motion> motion;
  double delay = 0;  // in the time of the one before it
  bool ended = false;
};

/// A skeletal figure: motions by name, coloured, mirrored, with bones that others can follow. It is whole before its
/// first activation. See SortedVisual for where it is drawn.
///
///   m_Figure->SetMotion("damage", false);
///   m_Figure->QueueMotion("idling", true)->speed = 1.2f;
///   Animate(*m_Figure, &Figure::Alpha, &Figure::SetAlpha, 0, 0.2);
class Figure : public SortedVisual, private Moving {
 public:
  Prop<std::string> file{this, "file"};        // see FigureFile
  Prop<std::string> sprites{this, "sprites"};  // the atlas that its parts' names belong to
  Prop<bool> mirrored{this, "mirrored", false};
  Prop<Color> color{this, "color", Color::White()};

  /// Its file is read, and drawing it wouldn't have to wait for its pictures. To ask also has them decoded.
  bool IsReady() const;

  /// At once, at speed 1; what was queued is dropped. A figure that is seen passes into it from its present pose, in
  /// the file's time of blending. Raises an error for an unknown motion.
  std::shared_ptr<FigureMotion> SetMotion(const std::string& name, bool loop);
  /// After the one before it: `delay` counts from that one's start; 0 is its end.
  std::shared_ptr<FigureMotion> QueueMotion(const std::string& name, bool loop, double delay = 0);
  /// The present one; null before the first.
  const std::shared_ptr<FigureMotion>& Motion() const;
  const std::string& MotionName() const;
  bool HasMotion(const std::string& name) const { return GetFile().FindMotion(name) != nullptr; }

  // Multiplied into all colours.
  float Red() const { return color->r; }
  float Green() const { return color->g; }
  float Blue() const { return color->b; }
  float Alpha() const { return color->a; }
  void SetAlpha(float v) { color.Edit().a = v; }
  void SetColor(Color c) { color = c; }

  bool IsMirrored() const { return mirrored; }
  void SetMirrored(bool on) { mirrored = on; }

  /// A bone in this frame's pose. Raises an error for a missing one.
  struct BonePose {
    Vec3 place;      // in the node's space
    float turn = 0;  // degrees
  };
  BonePose Bone(const std::string& name) const;
  Vec3 BoneWorldPlace(const std::string& name) const { return GetNode().WorldMatrix().Point(Bone(name).place); }

  void OnEnable() override;
  void OnDisable() override;
  void Draw(const PaintState& state) override;

 private:
  /// x and y of a point become a.x*x + b.x*y + at.x, ...
  struct Pose {
    Vec2 a{1, 0}, b{0, 1}, at;
    Pose Below(Vec2 place, float turn, Vec2 scale) const;
    Vec2 Point(Vec2 p) const { return a * p.x + b * p.y + at; }
  };
  /// How a bone differs from its rest.
  struct Change {
    Vec2 move, scale{1, 1};
    float turn = 0;
  };
  const FigureFile& GetFile() const;
  std::vector<Change> Changes() const;
  void Begin(std::shared_ptr<FigureMotion> motion);
  void Move(double seconds) override;
  std::shared_ptr<FigureMotion> MakeMotion(const std::string& name, bool loop) const;
  std::vector<Pose> Bones() const;
  double ShownTime() const;

  mutable std::shared_ptr<const FigureFile> m_File;
  mutable std::string m_FileName, m_SpritesName;
  mutable std::vector<Sprite> m_Sprites;
  // What a copy of the figure does as well.
  mutable std::shared_ptr<FigureMotion> m_Motion;
  Prop<std::string> m_First{this, "motion"};
  Prop<bool> m_FirstLoops{this, "loop", true};
  std::deque<std::shared_ptr<FigureMotion>> m_Queue;
  std::vector<Change> m_Before;  // the pose in which the last motion was left
  double m_BlendLeft = 0;        // game time
};

}  // namespace Engine
