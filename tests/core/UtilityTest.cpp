// Rounding, decimals, names, positions, ordered maps and texts.
#include "core/Utility.h"

#include "base/OrderedMap.h"
#include "base/Text.h"
#include "engine/ui/Canvas.h"

namespace Tessmoor::Rix {
namespace {

using enum Utility::RoundKind;

TEST(UtilityTest, Rounding) {
  const struct {
    float value;
    // Negative counts of decimals act like 0: 1.25 with -2 decimals and Floor gives 1, where
    // rounding to hundreds would give 0.
    int decimals;
    Utility::RoundKind kind;
    float result;
  } cases[] = {{2.5f, 0, Round, 3},       {-2.5f, 0, Round, -3},    {1.21f, 1, Ceiling, 1.3f},
               {-1.21f, 1, Floor, -1.3f}, {1.25f, -2, Floor, 1.0f}, {-1.21f, 1, Ceiling, -1.2f},
               {1.25f, 1, Round, 1.3f}};
  // Each case runs through the float and the Decimal overload, which must agree. Round takes
  // halves away from zero, so -2.5 becomes -3, while Ceiling goes towards positive numbers, so
  // -1.21 becomes -1.2.
  for (const auto& [value, decimals, kind, result] : cases) {
    EXPECT_EQ(Utility::Rounding(value, decimals, kind), result) << value;
    EXPECT_EQ(Utility::Rounding(Decimal(value), decimals, kind), Decimal(result)) << value;
  }
  EXPECT_THAT([] { Utility::Rounding(1.0f, 0, Utility::RoundKind(3)); },
              testing::ThrowsMessage<std::invalid_argument>("kind(=3) is error"));
}

TEST(UtilityTest, WhatPlayersTypeIsNoMarkup) {
  const std::string name = "<size=60>あ</size>";
  const TextStyle style{.size = 18}, plain{.size = 18, .tags = false};
  // At size 18 one line would stay below 50, so a greater height proves that the size tag was
  // obeyed.
  EXPECT_GT(TextBlock::Measure(name, style, 0).y, 50);
  // AsTyped has to make the tags count as plain characters even in a style that reads tags, so
  // both measurements see the same visible text.
  EXPECT_EQ(TextBlock::Measure(AsTyped(name), style, 0), TextBlock::Measure(name, plain, 0));
}

TEST(UtilityTest, DecimalsKeepWhatPlayersWouldCalculate) {
  // The rates are multiplied as floats before they become Decimals. The conversion keeps 7 digits,
  // which turns 1.32000005 into 1.32; otherwise Ceiling would make 1321 of 1000 times the rate.
  const auto product = [](int32_t stat, float rate) {
    return int32_t(Utility::Rounding(Decimal(stat) * Decimal(rate), 0, Ceiling));
  };
  EXPECT_EQ(product(1000, 1.1f * 1.2f), 1320) << "the rate is 1.32000005";
  EXPECT_EQ(product(1000, 1.2f * 0.7f), 840);
  EXPECT_EQ(product(999, 0.333f), 333);
  EXPECT_EQ(int32_t(Decimal(123456789.0f)), 123456800) << "7 digits";
  EXPECT_EQ(float(Decimal(0.1f) + Decimal(0.2f)), 0.3f);
  EXPECT_EQ(Decimal(1.2f) * 30 / 100, Decimal(0.36f));
  EXPECT_EQ(Decimal(1) - Decimal(0.9f), Decimal(0.1f));

  const Decimal third = Decimal(1) / 3, twoThirds = Decimal(2) / 3;
  // A third is cut off after its last 3, so three of them stay just below 1. Two thirds end in a
  // 7, but the sum of two thirds taken singly ends in a 6.
  EXPECT_LT(third * 3, 1);
  EXPECT_GT(twoThirds, third + third) << "its last digit is rounded up";
  EXPECT_EQ(float(third * twoThirds), float(2.0 / 9)) << "a product of 56 digits";
  EXPECT_EQ(Decimal(-7) / 2, Decimal(-3.5f));
  EXPECT_THROW(Decimal(1) / 0, std::domain_error);
  // Numbers that are too large throw, whereas those that are too small quietly become 0.
  EXPECT_THROW(Decimal(1e30f), std::overflow_error);
  EXPECT_EQ(Decimal(1e-36f), 0);
}

TEST(UtilityTest, NamesNeedMoreThanSpaces) {
  // Besides ASCII blanks, the ideographic space and the no-break space count as empty too.
  for (const char* name : {"", "   ", "\t\n", "　", " 　\u00a0"}) EXPECT_FALSE(Utility::IsNameValid(name)) << name;
  for (const char* name : {" a ", "　塔", "。"}) EXPECT_TRUE(Utility::IsNameValid(name)) << name;
}

TEST(UtilityTest, DistanceToALine) {
  EXPECT_FLOAT_EQ(Utility::DistanceDotAndSegment({2, 3}, {0, 0}, {4, 0}), 3);
  EXPECT_FLOAT_EQ(Utility::DistanceDotAndSegment({4, -5}, {0, 0}, {4, 0}), 5);
  // A segment without length is a point, so the result is the plain distance, 5 for 3 and 4.
  // Dividing by its length would give no number.
  EXPECT_FLOAT_EQ(Utility::DistanceDotAndSegment({3, 4}, {0, 0}, {0, 0}), 5);
}

TEST(UtilityTest, MarksStandOverWhatAnotherCameraSees) {
  World world;
  Camera& field = Node::Make("FieldCamera").Add<Camera>();
  field.GetNode().SetLocalPosition({100, 50, 0});
  Camera& ui = Node::Make("UICamera").Add<Camera>();
  Canvas& canvas = Node::Make("Canvas", &ui.GetNode()).Add<Canvas>();
  canvas.GetNode().SetLocalPosition({0, 0, 10});
  // The mark is where the field camera sees the point, relative to its centre: 130 - 100 = 30 and
  // 90 - 50 = 40. The depth is that of the canvas, 10, and not the 7 of the point.
  const Vec3 mark = Utility::WorldToUIPos(ui, canvas, field, {130, 90, 7});
  EXPECT_NEAR(mark.x, 30, 0.01);
  EXPECT_NEAR(mark.y, 40, 0.01);
  EXPECT_NEAR(mark.z, 10, 0.01);

  Node& box = Node::Make("Box");
  box.SetSize({40, 20});
  box.SetPivot({0, 1});
  box.SetLocalPosition({5, 5, 0});
  // The result is the middle of the box. From a pivot at the left and top it lies half a width to
  // the right, 5 + 20, and half a height down, 5 - 10.
  EXPECT_EQ(Utility::GetWorldPosWithPivot(box), Vec3(25, -5, 0));
}

TEST(UtilityTest, OrderedMapsKeepTheirOrderAndFilledTextsTheirValues) {
  OrderedMap<int, std::string> map = {{5, "a"}, {1, "b"}, {3, "c"}};
  // Assigning to a key that exists keeps its place, but a key that was erased and comes again goes
  // to the end. Hence 5, 3, 1.
  map[5] = "d";
  map.erase(1);
  map[1] = "e";
  OrderedMap<int, std::string> copy = map;
  map.clear();
  std::string walked;
  for (const auto& [key, value] : copy) walked += std::to_string(key) + value;
  EXPECT_EQ(walked, "5d3c1e");
  EXPECT_EQ(copy.at(3), "c");
  EXPECT_THROW(copy.at(7), std::out_of_range);
  EXPECT_THROW(copy.Add(3, "x"), std::invalid_argument);

  // Values are filled in once and not searched again, so the inserted "{1}" stays. Places without
  // a value and a lone brace stay as they are.
  EXPECT_EQ(Fill("{1}/{0} {2} {", "{1}", 5), "5/{1} {2} {");
}

}  // namespace
}  // namespace Tessmoor::Rix
