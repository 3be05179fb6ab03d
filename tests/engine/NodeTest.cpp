// Trees, hooks, copies and scenes: the orders that the game relies on.
namespace Engine {
namespace {

// The hooks of all parts write here. It outlives a single test, so the fixture clears it first.
std::string s_Log;

// Writes down its hooks as "name.hook " in the order they run. The child is optional, so a part
// also works on a node with nothing named "Below".
struct Part : Component {
  Prop<std::string> text{this, "text", "-"};
  Prop<Ref<Node>> other{this, "other"};
  Child<Part> below{this, "Below", Optional};
  void Write(const char* what) { s_Log += NodeName() + what + " "; }
  void OnCreate() override { Write(".create"); }
  void OnEnable() override { Write(".on"); }
  // This is no coroutine: it writes during the call itself and hands back an empty task, so there
  // is nothing to wait for.
  Task<> OnStart() override {
    Write(".start");
    return {};
  }
  void OnFrame() override { Write(".frame"); }
  void OnDisable() override { Write(".off"); }
  void OnDestroy() override { Write(".end"); }
};

struct Double : Component {
  void OnCreate() override { Node::Destroy(&GetNode()); }
};

// Fails in both hooks. The node made before the second throw shows in the log that the hook had
// run up to there.
struct Faulty : Component {
  void OnCreate() override { throw std::runtime_error("create"); }
  void OnDestroy() override {
    Node::Make("Left").Add<Part>();
    throw std::runtime_error("end");
  }
};

class NodeTest : public testing::Test {
 protected:
  NodeTest() { s_Log.clear(); }
  World world;
  // Empties the log as it reads it, so each expectation sees just what happened since the last
  // one.
  std::string Log() { return std::exchange(s_Log, {}); }
};

TEST_F(NodeTest, HooksComeInTreeOrderAndStartHooksBeforeTheFirstFrame) {
  Node& a = Node::MakeDetached("A");
  a.Add<Part>();
  Node::Make("B", &a).Add<Part>();
  // A detached tree runs no hooks. They begin when Instantiate puts a copy into the world, and
  // then the whole tree is created before the first node is enabled.
  EXPECT_EQ(Log(), "");
  Node& copy = Node::Instantiate(a);
  EXPECT_EQ(Log(), "A.create B.create A.on B.on ");
  world.Step(0.1);
  EXPECT_EQ(Log(), "A.start B.start A.frame B.frame ");
  copy.SetActive(false);
  copy.SetActive(true);
  // Switching off and on repeats neither the creation nor the start hooks.
  EXPECT_EQ(Log(), "A.off B.off A.on B.on ");
  Node::Destroy(&copy);
  EXPECT_EQ(Log(), "A.off B.off A.end B.end ");
  world.Step(0.1);
  EXPECT_EQ(Log(), "");
  Node::Destroy(&a);
}

TEST_F(NodeTest, ACopyTakesPresentValuesAndItsReferencesPointIntoIt) {
  Node& row = Node::Make("Row");
  Node& below = Node::Make("Below", &row);
  below.Add<Part>().text = "deep";
  Part& part = row.Add<Part>();
  Node& outside = Node::Make("Outside");
  // One reference points into the copied tree and one out of it. In the copy the first must lead
  // to the copy's own "Below", while the second still leads to the same outside node.
  part.other = &below;
  below.Get<Part>()->other = &outside;
  Part& copy = *Node::Instantiate(row, &outside).Get<Part>();
  EXPECT_EQ(copy.below->text.Get(), "deep");
  EXPECT_EQ(&copy.below->GetNode(), copy.Find("Below"));
  EXPECT_EQ(copy.other.Get().Get(), copy.Find("Below"));
  EXPECT_EQ(copy.below->other.Get().Get(), &outside);
  EXPECT_EQ(copy.GetNode().Parent(), &outside);
}

TEST_F(NodeTest, DestroyedNodesAreOutOfEverySearchAtOnceAndStayEqualInLists) {
  Node& parent = Node::Make("Parent");
  Node& row = Node::Make("Row", &parent);
  // Both references turn false with the node, yet still compare equal to each other and unequal to
  // a living node, so an entry in a list can still be found by comparison.
  Ref<Node> one = &row, two = &row;
  Node::Destroy(&row);
  EXPECT_EQ(parent.ChildCount(), 0);
  EXPECT_EQ(parent.Find("Row"), nullptr);
  EXPECT_FALSE(one);
  EXPECT_EQ(one, two);
  EXPECT_NE(one, Ref<Node>(&parent));
}

TEST_F(NodeTest, ANodeThatEndsItselfInItsCreationHookRunsNothingFurtherBelow) {
  Node& outer = Node::Make("Outer");
  // While the node is inactive the creation hooks wait. Both components are therefore in place
  // when SetActive(true) runs them, and the outer one ends the tree before the inner one's turn.
  outer.SetActive(false);
  outer.Add<Double>();
  Node::Make("Inner", &outer).Add<Part>();
  outer.SetActive(true);
  world.Step(0.1);
  // Not even ".end" is written: a part that was never created gets no end hook.
  EXPECT_EQ(Log(), "");
}

TEST_F(NodeTest, AnErrorInAHookEndsNoMoreThanThatHook) {
  Node& node = Node::Make("A");
  node.Add<Faulty>();
  Node::Make("B", &node).Add<Part>();
  // Drops the entries from building the tree, so that the next expectation starts with the
  // destruction.
  Log();
  Node::Destroy(&node);
  // A's end hook runs between the two entries of B: it makes "Left" and throws, and B still gets
  // its own end hook.
  EXPECT_EQ(Log(), "B.off Left.create Left.on B.end ");
  EXPECT_EQ(Node::FindInWorld("A"), nullptr);
  EXPECT_THAT(Engine::Log::Taken(), testing::AllOf(testing::HasSubstr("create"), testing::HasSubstr("end")));
}

TEST_F(NodeTest, SearchesFollowTreeOrderAndExactNames) {
  Node& root = Node::Make("Root");
  Node& view = Node::Make("Scroll View", &root);
  Node& first = Node::Make("Same", &view);
  Node& second = Node::Make("Same", &view);
  Node& slash = Node::Make("a/b", &view);
  EXPECT_EQ(root.Find("Scroll View/Same"), &first);
  second.SetFirst();
  // Of two children with the same name the first in order is found, so moving the second to the
  // front changes the result.
  EXPECT_EQ(root.Find("Scroll View/Same"), &second);
  // Find splits its path at slashes, whereas these two searches take "a/b" as a single name.
  EXPECT_EQ(view.FindChild("a/b"), &slash);
  EXPECT_EQ(root.FindDeep("a/b"), &slash);
  view.SetActive(false);
  // With false, what is inactive is passed over, here because of the inactive parent. The world
  // search below still finds nodes under it.
  EXPECT_EQ(root.FindDeep("a/b", false), nullptr);
  EXPECT_EQ(Node::FindInWorld("Root/Scroll View/Same"), &second);
}

TEST_F(NodeTest, ASingleLoadEndsTheOldScenesFirstAndAnUnloadedSceneRunsOneMoreFrame) {
  world.hasScene = [](const std::string& name) { return name != "Unknown"; };
  world.openScene = [](const std::string& name, std::vector<Node*>& roots) {
    // The roots are made detached so that their hooks wait until the scene enters the world during
    // a step.
    roots.push_back(&Node::MakeDetached(name));
    roots.back()->Add<Part>();
    return true;
  };
  world.Begin("Title");
  EXPECT_EQ(Scenes::Active().Name(), "Title");
  EXPECT_TRUE(Scenes::Active().Roots().empty());
  EXPECT_EQ(Scenes::Load("Unknown", LoadMode::Single), nullptr);
  auto load = Scenes::Load("Title", LoadMode::Single);
  EXPECT_FALSE(load->IsDone());
  world.Step(0.1);
  EXPECT_TRUE(load->IsDone());
  EXPECT_EQ(Log(), "Title.create Title.on Title.start Title.frame ");
  Scenes::Load("Title", LoadMode::Single);
  world.Step(0.1);
  EXPECT_EQ(Log(), "Title.off Title.end Title.create Title.on Title.start Title.frame ");
  Scenes::Load("Shop", LoadMode::Additive);
  world.Step(0.1);
  EXPECT_EQ(Scenes::Active().Name(), "Title");
  Log();
  Node* shop = Node::FindInWorld("Shop");
  ASSERT_NE(shop, nullptr);
  // The unloaded scene is out of the searches at once, but its hooks still run in the next step:
  // one more frame, then off and end.
  EXPECT_TRUE(Scenes::Unload("Shop"));
  EXPECT_EQ(Node::FindInWorld("Shop"), nullptr);
  EXPECT_EQ(Node::FindInWorld("Shop", shop), nullptr) << "not even from inside";
  world.Step(0.1);
  EXPECT_EQ(Log(), "Title.frame Shop.frame Shop.off Shop.end ");
  // What a hook makes while its scene ends goes with that scene.
  Node::Make("Last").Add<Faulty>();
  // Faulty makes "Left" while the old scene is ending. That node must be ended too before the new
  // Title is created, as the log below shows.
  Scenes::Load("Title", LoadMode::Single);
  world.Step(0.1);
  EXPECT_EQ(Node::FindInWorld("Left"), nullptr);
  EXPECT_EQ(Log(),
            "Title.off Title.end Left.create Left.on Left.off Left.end Title.create Title.on Title.start "
            "Title.frame ");
  Engine::Log::Taken();
}

TEST_F(NodeTest, RectanglesFollowAnchorsAndPivots) {
  Node& canvas = Node::Make("Canvas");
  canvas.SetSize({960, 540});
  Node& box = Node::Make("Box", &canvas);
  Place place;
  place.anchorMin = {0, 0};
  place.anchorMax = {1, 1};
  place.size = {-20, -75};  // 25 free above, 50 below, 10 at each side
  place.position = {0, 12.5f};
  box.SetPlace(place);
  // The anchors span the whole canvas, so the size is added to it: 960 - 20 = 940 and 540 - 75 =
  // 465. The lower left corner is then at -940 / 2 = -470 and 12.5 - 465 / 2 = -220.
  EXPECT_EQ(box.Size(), Vec2(940, 465));
  EXPECT_EQ(box.WorldCorners()[0], Vec3(-470, -220));
  box.SetPivot({0, 0});
  EXPECT_EQ(box.Position(), Vec2(0, 12.5f));
  Node& other = Node::Make("Other", &canvas);
  canvas.SetScale(2);
  Node& moved = Node::Make("Moved", &canvas);
  moved.SetPosition({100, 50});
  moved.SetParent(&other, Keep::WorldPlace);
  // (100, 50) under a canvas scaled by 2 is (200, 100) in the world, and the change of parent must
  // keep that.
  EXPECT_EQ(moved.WorldPosition(), Vec3(200, 100));
}

}  // namespace
}  // namespace Engine
