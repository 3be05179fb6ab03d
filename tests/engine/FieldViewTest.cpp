// A field in perspective, seen: cells that lie flat and take taps, figures in order of distance, effects and cameras.
#include "engine/App.h"
#include "engine/Resources.h"
#include "engine/figure/Figure.h"
#include "engine/particle/ParticleSystem.h"
#include "engine/scene/SceneReader.h"
#include "engine/ui/Button.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Screen.h"
#include "engine/view/CameraPicture.h"
#include "engine/view/ImageEffect.h"
#include "engine/view/PerspectiveCamera.h"
#include "engine/view/RuleFade.h"
#include "engine/view/Space.h"

namespace Engine {
namespace {

/// Stands upright before the camera, however that is turned.
struct Facing : Component {
  Ref<Camera> camera;
  void OnLateFrame() override {
    if (camera) FaceCamera(GetNode(), *camera);
  }
};

// Each test gets a fresh world with the scene "Field" in it, 70 cells laid under Mapchips and a
// window that is never shown. The tests reach the scene's nodes by name through At, add units or
// effects, run frames with Step and then compare pixels, taps or world positions.
class FieldViewTest : public testing::Test {
 protected:
  FieldViewTest() : app(Options()) {
    Resources::AddFolder(SOURCE_FOLDER "/tests/content");
    // Scene errors and log are emptied before the scene loads, so the checks for emptiness in
    // TheWholeFieldIsSeen also cover the loading of the scene, and nothing older.
    SceneReader::TakeErrors();
    Log::Taken();
    app.GetWorld().Begin("Field");
    Scenes::Load("Field", LoadMode::Single);
    Step(2);
    Node& chips = At("Mapchips");
    for (int i = 0; i < 70; ++i) {
      // A cell is named by column and then row: i = 27 gives chip7_2. Columns run from 0 to 9 and
      // rows from 0 to 6.
      Node& chip = Node::Make("chip" + std::to_string(i % 10) + "_" + std::to_string(i / 10), &chips);
      // The nine cells in rows 2 to 4 and columns 2 to 4 are blue. The others form a chequerboard
      // of two faint whites: column 0 of row 0 gets 0.16, column 0 of row 1 gets 0.08.
      const bool move = i / 10 >= 2 && i / 10 <= 4 && i % 10 >= 2 && i % 10 <= 4;
      chip.Add<Image>().SetColor(move ? Color{0.42f, 0.55f, 0.95f, 0.55f}
                                      : Color{1, 1, 1, i % 2 == i / 10 % 2 ? 0.16f : 0.08f});
      chip.Add<Button>();
    }
    // AddUnit and the tests read the cells' world positions at once, so frames run again after the
    // cells are made.
    Step(2);
  }
  // Static, because it is called to make the member app, before the fixture itself is complete.
  static App::Options Options() {
    App::Options options;
    options.window = options.view.offscreen = true;
    return options;
  }
  void Step(int frames) {
    while (frames--) app.Step(1.0 / 60);
  }
  // A missing node throws with its path, which ends the test with a clear message instead of a
  // null access further on.
  static Node& At(const char* path) {
    Node* node = Node::FindInWorld(path);
    if (!node) throw std::runtime_error(std::string("there is no ") + path);
    return *node;
  }
  // A unit is two nodes. The outer one carries the place on the field, the inner "Model" carries
  // scale, figure and the turn towards the camera. To move a unit, move the parent of the figure's
  // node; Facing then turns the model without touching the place.
  Figure& AddUnit(const char* sprites, const char* cell, const char* motion, bool mirrored = false) {
    Node& unit = Node::Make(cell, &At("UnitCanvas/Units"));
    unit.SetLayer(Layers::Number("Unit"));
    Node& model = Node::Make("Model", &unit);
    // Whether a camera draws the figure hangs on the layer of the figure's own node, so the model
    // is given the unit's layer too.
    model.SetLayer(unit.Layer());
    model.SetScale({48, 48, 1});
    Figure& figure = model.Add<Figure>();
    figure.file = "Figures/Person";
    figure.sprites = sprites;
    figure.SetMotion(motion, true);
    figure.SetMirrored(mirrored);
    model.Add<Facing>().camera = At("MainCamera").Get<Camera>();
    unit.SetWorldPosition(At(cell).WorldPosition());
    return figure;
  }
  Node& AddEffect(const char* path, Vec3 place) {
    Node& effect = Node::Instantiate(*Resources::Template(path), &At("Effects"));
    // The copy takes over the layer of Effects, whatever layer its template was saved with.
    effect.SetLayerBelow(At("Effects").Layer());
    effect.SetWorldPosition(place);
    return effect;
  }
  /// Red, green and blue, 0 to 255, at a place of the window given in layout units from its middle.
  std::array<int, 3> Pixel(Vec2 at) {
    const std::vector<uint8_t> pixels = app.GetWindow()->Pixels();
    // The window's rows run downwards and the layout's y runs upwards, hence the minus: {100, 0}
    // becomes x 580, y 270, and {0, 200} becomes row 70. With four bytes for a pixel and 960 in a
    // row, x must lie from -480 to 479 and y from -269 to 270, and the window must be 960 by 540.
    const int x = static_cast<int>(480 + at.x), y = static_cast<int>(270 - at.y);
    const uint8_t* p = pixels.data() + (static_cast<size_t>(y) * 960 + x) * 4;
    return {p[0], p[1], p[2]};
  }
  /// SHOTS=folder keeps the pictures, to be looked at.
  void Shot(const char* name) {
    if (const char* folder = std::getenv("SHOTS"))
      app.GetWindow()->Screenshot(std::string(folder) + "/" + name + ".png");
  }

  App app;
};

TEST_F(FieldViewTest, AWindowOfAnotherShapeShowsNoLessOfTheField) {
  PerspectiveCamera& camera = Node::Make("Camera", &At("Mapchips")).Add<PerspectiveCamera>();
  // A point 500 before the camera that lies in the upper right corner of the usual 960 by 540
  // window.
  const Vec3 corner = camera.PixelsToWorld({960, 540}, 500);
  for (const Vec2 window : {Vec2{960, 720}, Vec2{1200, 540}}) {
    Screen::Set(static_cast<int>(window.x), static_cast<int>(window.y));
    // The usual picture keeps its size in pixels and its middle, and a larger window adds field
    // around it. At 960 by 720 the corner moves to (480 + 480, 360 + 270) = (960, 630), at 1200 by
    // 540 to (1080, 540).
    const Vec2 expected = window / 2 + Vec2{480, 270};
    const Vec3 seen = camera.WorldToPixels(corner);
    EXPECT_NEAR(seen.x, expected.x, 0.5f);
    EXPECT_NEAR(seen.y, expected.y, 0.5f);
    EXPECT_NEAR(camera.PixelsToWorld(expected, 500).x, corner.x, 0.5f);
  }
  // The size of the screen is static state and would otherwise reach the tests that follow.
  Screen::Set(960, 540);
}

TEST_F(FieldViewTest, TheWholeFieldIsSeen) {
  AddUnit("Figures/1000", "chip3_3", "idling");
  AddUnit("Figures/2000", "chip2_4", "wait-debuff");
  AddUnit("Figures/5000", "chip4_5", "run");
  AddUnit("Figures/6000", "chip3_1", "win");
  AddUnit("Figures/7000", "chip6_2", "idling", true);
  AddUnit("Figures/8000", "chip7_3", "damage", true);
  AddUnit("Figures/6000", "chip8_4", "wait-faint", true);
  AddUnit("Figures/47000", "chip7_5", "dead", true);
  AddUnit("Figures/920000", "chip8_1", "wait-sleep", true);
  // The figures get a third of a second to be well into their motions. The effects are added after
  // that, so that the first picture, seven frames later, catches them shortly after their start.
  Step(20);
  AddEffect("Effects/Battle/hit", At("chip7_3").WorldPosition() + Vec3(0, 60, 0));
  AddEffect("Effects/Battle/heal", At("chip3_3").WorldPosition());
  Step(7);
  Shot("field");
  EXPECT_THAT(SceneReader::TakeErrors(), testing::IsEmpty());
  EXPECT_EQ(Log::Taken(), "");
  Step(20);
  Shot("field2");
}

TEST_F(FieldViewTest, AMaskCutsWhatIsSeenInPerspective) {
  Node& window = Node::Make("Window", &At("Units"));
  window.SetPlace({.position = {0, 0}, .depth = 100, .size = {200, 200}, .turn = {45, 0, 0}});
  window.Add<Mask>();
  Node& red = Node::Make("Red", &window);
  // Red reaches far beyond the window on each side, so the edge found by the pixels below is that
  // of the mask.
  red.SetSize({600, 600});
  red.Add<Image>().SetColor({1, 0, 0, 1});
  Step(1);
  constexpr std::array kRed = {255, 0, 0};
  EXPECT_EQ(Pixel({55, 55}), kRed);
  // The mask is 100 wide to each side of its middle, but seen from this distance its edge lies
  // between 55 and 80 layout units. A mask cut without perspective would fail here.
  EXPECT_NE(Pixel({80, 0}), kRed);
  EXPECT_NE(Pixel({0, -80}), kRed);
}

TEST_F(FieldViewTest, CellsTakeTapsThroughTheTiltedCamera) {
  // Two opposite corners of the field and one cell inside it.
  for (const char* cell : {"chip0_0", "chip9_6", "chip4_3"}) {
    int taps = 0;
    At(cell).Get<Button>()->onClick.Set([&] { ++taps; });
    // The camera gives the place in the same window pixels that Input::Feed takes, so the tap
    // lands where the cell is seen.
    const Vec2 at = At("FieldCamera").Get<Camera>()->WorldToPixels(At(cell).WorldPosition()).XY();
    for (RawInput::Kind kind : {RawInput::Down, RawInput::Up}) {
      Input::Feed({kind, 0, at.x, at.y, {}});
      // A frame runs after the press and another after the release, so the two are handled in
      // separate frames.
      Step(1);
    }
    EXPECT_EQ(taps, 1) << cell;
    EXPECT_TRUE(PixelsOf(At(cell)).Contains(at));
  }
  // Rows lie along z: the first is the farthest.
  EXPECT_GT(At("chip0_0").WorldPosition().z, At("chip0_6").WorldPosition().z + 500);
  EXPECT_NEAR(At("chip0_0").WorldPosition().y, 0, 0.01f);
  EXPECT_EQ(TouchAt({480, 530}), &At("Top")) << "UI lies before the field";
}

TEST_F(FieldViewTest, PlacesGoFromTheFieldToTheWindowAndToTheUi) {
  const Camera& field = *At("FieldCamera").Get<Camera>();
  // The numbers below rest on this tilt. From a height of 500 a line falling at 45 degrees meets
  // the ground 500 further on, at z = -400 + 500 = 100, and that point must show in the middle of
  // the window.
  EXPECT_EQ(At("BattleCamera").Turn().x, 45);
  // (0, 500, -400) with 45 degrees looks down at (0, 0, 100).
  const Vec3 middle = field.WorldToPixels({0, 0, 100});
  EXPECT_NEAR(middle.x, 480, 0.01f);
  EXPECT_NEAR(middle.y, 270, 0.01f);
  const Vec3 unit = At("chip7_2").WorldPosition();
  // The window's pixels link the two spaces: the field camera turns the unit's place into pixels,
  // and those are cast onto the plane of the UI canvas.
  const Vec3 onScreen = PixelsToPlane(At("UICanvas"), field.WorldToPixels(unit).XY());
  At("Marker").SetWorldPosition(onScreen);
  EXPECT_TRUE(PixelsOf(At("Marker")).Contains(field.WorldToPixels(unit).XY()));
  // Casting the same pixels onto the plane of the cells leads back to the start, since the unit's
  // place is itself in that plane.
  const Vec3 back = PixelsToPlane(At("Mapchips"), field.WorldToPixels(unit).XY());
  EXPECT_NEAR((back - unit).Length(), 0, 0.1f);
  // In the middle of the window the depth and the straight distance from the camera are the same,
  // so the length can be compared with 250.
  const Vec3 before = field.PixelsToWorld({480, 270}, 250);
  EXPECT_NEAR((before - At("FieldCamera").WorldPosition()).Length(), 250, 0.01f);
}

TEST_F(FieldViewTest, ThingsFaceTheCameraAndTurnAroundPoints) {
  Node& root = At("BattleCamera");
  Node& bar = Node::Make("Bar", &At("CanvasRoot"));
  FaceCamera(bar, *At("MainCamera").Get<Camera>());
  // Facing means looking the opposite way, hence a product of -1, while up stays the same as the
  // camera's.
  const Vec3 forward = WorldTurnMatrix(bar).Direction({0, 0, 1}), look = WorldTurnMatrix(root).Direction({0, 0, 1});
  EXPECT_NEAR(Dot(forward, look), -1, 1e-4f);
  EXPECT_NEAR((WorldTurnMatrix(bar).Direction({0, 1, 0}) - WorldTurnMatrix(root).Direction({0, 1, 0})).Length(), 0,
              1e-4f);
  // Round the field and back.
  for (int i = 0; i < 8; ++i) TurnAround(root, {0, 0, 100}, {0, 1, 0}, 45);
  // Eight turns of 45 degrees make 360. The tolerance leaves room for the rounding of all eight.
  EXPECT_NEAR((root.WorldPosition() - Vec3(0, 500, -400)).Length(), 0, 0.1f);
  EXPECT_NEAR(WorldTurn(root).x, 45, 0.01f);
  // From the turning point the camera stands at (0, 500, -500). A quarter turn makes that (-500,
  // 500, 0), so it ends at (-500, 500, 100), still looking at the turning point.
  TurnAround(root, {0, 0, 100}, {0, 1, 0}, 90);
  EXPECT_NEAR((root.WorldPosition() - Vec3(-500, 500, 100)).Length(), 0, 0.1f);
  const Vec3 middle = At("FieldCamera").Get<Camera>()->WorldToPixels({0, 0, 100});
  EXPECT_NEAR(middle.x, 480, 0.1f);
  EXPECT_NEAR(middle.y, 270, 0.1f);
}

TEST_F(FieldViewTest, FartherThingsAreDrawnFirstUnlessTheirOrderSaysElse) {
  Figure& far = AddUnit("Figures/1000", "chip5_2", "idling");
  Figure& near = AddUnit("Figures/2000", "chip5_4", "idling");
  auto drawn = [&] {
    std::string order;
    for (const Canvas::Sheet& sheet : Canvas::Sheets(true)) {
      // A piece that isn't far is taken for near, so no third figure may be in the world here.
      if (sheet.piece) order += sheet.piece == &far ? "far " : "near ";
    }
    return order;
  };
  EXPECT_EQ(drawn(), "far near ");
  // Row 6 is closer to the camera than row 4, so the figure called far is now the nearer one.
  far.GetNode().Parent()->SetWorldPosition(At("chip5_6").WorldPosition());
  EXPECT_EQ(drawn(), "near far ") << "it has walked past";
  // A higher order beats distance: near is drawn last again although it stands farther away.
  near.SetSorting("", 1);
  EXPECT_EQ(drawn(), "far near ");
  near.GetNode().SetLayer(Layers::Number("ForegroundEffect"));
  EXPECT_EQ(drawn(), "far ") << "no camera draws that layer";
  At("MainCamera").Get<Camera>()->SetEnabled(false);
  EXPECT_EQ(drawn(), "");
}

TEST_F(FieldViewTest, CamerasDrawIntoAPictureThatAnImageShows) {
  AddUnit("Figures/1000", "chip4_3", "idling");
  Step(1);
  // These colours are taken while the cameras draw straight to the window, and the detour through
  // the picture must give exactly the same.
  const auto ground = Pixel({100, 0}), sky = Pixel({0, 200});
  CameraPicture& picture = *At("UICamera").Root().GetScene()->Find<CameraPicture>(true);
  // The picture's node lies two levels below one that has to be switched on before the image can
  // show.
  picture.GetNode().Parent()->Parent()->SetActive(true);
  const char* cameras[] = {"BgCamera", "FieldCamera", "MainCamera", "FrontEffectCamera"};
  for (const char* name : cameras) At(name).Get<Camera>()->SetTarget(&picture);
  Step(1);
  Shot("direction");
  EXPECT_EQ(Pixel({100, 0}), ground);
  EXPECT_EQ(Pixel({0, 200}), sky);
  // The cameras still draw into the picture, so without the image the window has nothing of the
  // field.
  picture.SetEnabled(false);
  Step(1);
  EXPECT_EQ(Pixel({100, 0}), (std::array{0, 0, 0})) << "the image alone is hidden";
  for (const char* name : cameras) At(name).Get<Camera>()->SetTarget(nullptr);
  Step(1);
  EXPECT_EQ(Pixel({100, 0}), ground);
}

TEST_F(FieldViewTest, ImageEffectsChangeWhatTheirCameraDraws) {
  AddUnit("Figures/5000", "chip3_3", "idling");
  Step(1);
  Node& camera = At("FieldCamera");
  const auto before = Pixel({-100, -180});
  const auto ui = Pixel({-300, 250});
  auto isGrey = [](const std::array<int, 3>& c) { return std::abs(c[0] - c[1]) < 3 && std::abs(c[1] - c[2]) < 3; };
  // At a place that is grey already the check of the greyscale effect would prove nothing.
  ASSERT_FALSE(isGrey(before));

  camera.Get<Greyscale>()->SetEnabled(true);
  Step(1);
  Shot("grey");
  EXPECT_TRUE(isGrey(Pixel({-100, -180})));
  // This place belongs to the UI, which the effect on the field's camera must leave alone.
  EXPECT_EQ(Pixel({-300, 250}), ui);
  camera.Get<Greyscale>()->SetEnabled(false);

  camera.Get<SepiaTone>()->SetEnabled(true);
  Step(1);
  Shot("sepia");
  const auto sepia = Pixel({-100, -180});
  EXPECT_GT(sepia[0], sepia[2] + 20);
  camera.Get<SepiaTone>()->SetEnabled(false);

  Blur& blur = *camera.Get<Blur>();
  blur.SetEnabled(true);
  Step(1);
  EXPECT_EQ(Pixel({-100, -180}), before) << "size 0";
  blur.SetSize(1);
  Step(1);
  Shot("blur");
  blur.SetEnabled(false);
  Step(1);
  EXPECT_EQ(Pixel({-100, -180}), before);
}

TEST_F(FieldViewTest, MotionBlurKeepsAShareOfTheLastPictureUntilItIsSwitchedOff) {
  Image& ground = *At("Ground").Get<Image>();
  MotionBlur& blur = *At("FieldCamera").Get<MotionBlur>();
  const Vec2 at{-470, 70};  // beside the cells
  ground.SetColor({1, 1, 1, 1});
  blur.amount = 0.75f;
  blur.SetEnabled(true);
  Step(1);
  EXPECT_EQ(Pixel(at)[0], 255) << "there is no last picture yet";
  ground.SetColor({0, 0, 0, 1});
  Step(1);
  // Three quarters of the last picture remain and the new one adds black: 255 * 0.75 = 191, then
  // 191 * 0.75 = 143. The tolerance grows since rounding adds up.
  EXPECT_NEAR(Pixel(at)[0], 191, 2);
  Step(1);
  EXPECT_NEAR(Pixel(at)[0], 143, 3);
  blur.SetEnabled(false);
  // No frame runs between off and on, so switching off must itself drop the kept picture.
  // Otherwise about 107 would be seen.
  blur.SetEnabled(true);
  Step(1);
  EXPECT_EQ(Pixel(at)[0], 0) << "no old picture flashes up";
}

TEST_F(FieldViewTest, ARuleFadeCoversDarkPlacesFirstAndTakesNoTaps) {
  RuleFade& cover = *At("Cover").Get<RuleFade>();
  const Sprite left = Resources::FindSprite("Textures/Rule/NormalLeft");
  ASSERT_TRUE(left);
  const auto before = Pixel({400, -100});
  cover.ComeIn(Color::Black(), 0.5, left);
  // Fifteen frames are half of the 0.5 seconds: the left side is already covered and the right one
  // not yet.
  Step(15);
  Shot("rule");
  EXPECT_EQ(Pixel({-400, -100}), (std::array{0, 0, 0}));
  EXPECT_EQ(Pixel({400, -100}), before);
  Step(60);
  EXPECT_EQ(Pixel({400, -100}), (std::array{0, 0, 0})) << "it stays";
  EXPECT_EQ(TouchAt({480, 530}), &At("Top"));
  // Going out with the same rule opens the left side first, so halfway the two sides have changed
  // roles. After 35 frames the fade is over.
  cover.GoOut(Color::Black(), 0.5, left);
  Step(15);
  EXPECT_NE(Pixel({-400, -100}), (std::array{0, 0, 0}));
  EXPECT_EQ(Pixel({400, -100}), (std::array{0, 0, 0}));
  Step(20);
  EXPECT_EQ(Pixel({400, -100}), before);
}

}  // namespace
}  // namespace Engine
