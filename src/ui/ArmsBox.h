#pragma once
#include "core/records/UnitRecords.h"
#include "ui/ArmsListNode.h"

namespace Tessmoor::Rix::Common::UI {

/// A unit's weapon, armour and accessory side by side.
class ArmsBox : public Component {
 public:
  ArmsBox();
  void OnCreate() override { Init(); }
  void Init();
  /// Each kind goes to its own slot, whatever its place in the array; missing ones are empty.
  void Reflect(std::span<const std::shared_ptr<Data::ArmsData>> armsDataArray);

 private:
  Child<ArmsListNode> m_Weapon{this, "List/Weapon"};
  Child<ArmsListNode> m_Armor{this, "List/Armor"};
  Child<ArmsListNode> m_Accessory{this, "List/Accessory"};
  bool m_IsInit = false;
};

/// The picture of one kind of arms, and nothing else.
class ArmsNode : public Component {
 public:
  void ReflectIcon(int mArmsEquipmentId, std::function<void()> onReflected = nullptr);
  void RemoveIcon() { m_Image->SetSprite({}); }

 private:
  Task<> Load(int mArmsEquipmentId, std::function<void()> onReflected);
  Child<Image> m_Image{this, "Image"};
  TaskHandle m_Loading;
};

}  // namespace Tessmoor::Rix::Common::UI
