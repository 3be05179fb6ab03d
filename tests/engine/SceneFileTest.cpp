// Scene and template files: what is wrong in them is told with file, line and path, and harms nothing.
#include "engine/App.h"
#include "engine/Files.h"
#include "engine/Resources.h"
#include "engine/scene/SceneCheck.h"
#include "engine/scene/SceneReader.h"
#include "engine/ui/Graphic.h"
#include "net/Client.h"

namespace Engine {
namespace {

// Needs two children with certain components and may do without the third, so a check must report
// the first two and stay silent about "More".
struct Needy : Component {
  Child<Image> icon{this, "Row/Icon"};
  Child<Text> text{this, "Row/Text"};
  Child<Node> more{this, "More", Optional};
};

class SceneFileTest : public testing::Test {
 protected:
  SceneFileTest() {
    Types::Add<Needy>("Test.Needy");
    Resources::AddFolder(folder.path);
    // The list of errors is static. Emptying it here keeps what earlier tests left out of this
    // one's expectations.
    SceneReader::TakeErrors();
  }
  ~SceneFileTest() override {
    // Resources outlast the fixture, while the folder added to them goes with it.
    Resources::Clear();
    Log::Taken();
  }
  // The roots that a read or build hands out are the test's to end, also when the file had errors.
  static void Free(const std::vector<Node*>& roots) {
    for (Node* root : roots) Node::Destroy(root);
  }
  Tessmoor::Rix::TestFolder folder;
  App app;
};

TEST_F(SceneFileTest, EachErrorHasItsFileLineAndPath) {
  // A node without a name appears in the path under its type, as in "Node/Image". For the unclosed
  // tag just the file and line are compared, as the rest is the parser's own wording.
  const std::pair<const char*, const char*> cases[] = {
      {"<Node>\n<Imag/></Node>", "T.xml:2: Imag: unknown component \"Imag\""},
      {"<Node>\n\n<Image name='A' fill='x'/></Node>", "T.xml:3: Node/A: wrong value for fill: \"x\""},
      {"<Node>\n<Image name='A' size='1'/></Node>", "T.xml:2: Node/A: wrong value for size: \"1\""},
      {"<Node>\n<Image colour='red'/></Node>", "T.xml:2: Node/Image: no component has a value \"colour\""},
      {"<Node>\n<Use template='None'/></Node>", "T.xml:2: there is no template \"None\""},
      {"<Node>\n<Change at='None'/></Node>", "T.xml:2: Node: there is no \"None\" below"},
      {"<Node>\n<Image></Node>", "T.xml:2: "},
  };
  for (const auto& [text, error] : cases) {
    Free(SceneReader::Build("T.xml", text));
    EXPECT_THAT(SceneReader::TakeErrors(), testing::ElementsAre(testing::StartsWith(error))) << text;
  }
  std::string deep;
  // 100,000 levels could exhaust the stack of a reader that calls itself for each one. The file
  // must end in a single error instead.
  for (int i = 0; i < 100000; ++i) deep += "<Node>";
  for (int i = 0; i < 100000; ++i) deep += "</Node>";
  Free(SceneReader::Build("T.xml", deep));
  EXPECT_EQ(SceneReader::TakeErrors().size(), 1u);
}

TEST_F(SceneFileTest, ATemplateThatUsesItselfIsAnErrorAndNoEnd) {
  Files::Write(folder.path + "/A.xml", "<Node>\n<Use template='B'/></Node>");
  Files::Write(folder.path + "/B.xml", "<Node>\n\n<Use template='A'/></Node>");
  std::vector<Node*> roots;
  EXPECT_TRUE(SceneReader::Read("A", roots));
  Free(roots);
  // The error names the place that closes the ring: A takes in B, whose third line asks for A
  // again. Reading still succeeds and gives roots, which have to be freed.
  EXPECT_THAT(SceneReader::TakeErrors(), testing::ElementsAre("B.xml:3: template A uses itself"));
}

TEST_F(SceneFileTest, MissingChildrenAreToldWhereTheyAreNeeded) {
  // The template lacks the text that its class needs. The use named B adds it under "Row" and C
  // doesn't, so the check has to run on the finished tree and must report C alone.
  Files::Write(folder.path + "/Part.xml",
               "<Test.Needy name='Part'><Node name='Row'><Image name='Icon'/></Node></Test.Needy>");
  Files::Write(folder.path + "/S.xml",
               "<Scene>\n<Node name='Root'>\n<Node name='A'/>\n<Use template='Part' name='B' at='A'>\n"
               "<Text name='Text' at='Row'/></Use>\n<Use template='Part' name='C' at='A'/>\n</Node></Scene>");
  std::vector<Node*> roots;
  ASSERT_TRUE(SceneReader::Read("S", roots));
  std::vector<std::string> errors = SceneReader::TakeErrors();
  for (Node* root : roots) SceneCheck::CheckChildren(*root, "S.xml", errors);
  Free(roots);
  // The check appends to the errors of the reading, so a count of one also shows that the reading
  // had none.
  ASSERT_EQ(errors.size(), 1u);
  EXPECT_THAT(errors[0], testing::StartsWith("S.xml:6: Root/A/C: Test.Needy needs "));
  EXPECT_THAT(errors[0], testing::EndsWith("Text at \"Row/Text\""));
}

TEST_F(SceneFileTest, AClosedScenesPicturesGoSomeMovesLater) {
  std::string picture;
  ASSERT_TRUE(Resources::Read("Sprites/Icon.png", picture));
  for (const char* name : {"/Own.png", "/Shared.png"}) Files::Write(folder.path + name, picture);
  // Weak pointers, so that watching the textures doesn't keep them alive. The key is the first
  // letter of the picture's name, O or S.
  std::map<char, std::weak_ptr<Texture>> pictures;
  // Plays one scene's life: write it, read it, note its texture, end its nodes and step once.
  const auto open = [&](const std::string& scene, const std::string& picture) {
    Files::Write(folder.path + "/" + scene + ".xml", "<Scene><Image sprite='" + picture + "'/></Scene>");
    std::vector<Node*> roots;
    ASSERT_TRUE(SceneReader::Read(scene, roots));
    pictures[picture[0]] = roots[0]->Get<Image>()->sprite.Get().texture;
    Free(roots);
    app.Step(0.1);
  };
  open("First", "Own");
  open("Second", "Shared");
  for (const char* scene : {"A", "B"}) open(scene, "Shared");
  // Three scenes have been opened since "Own" was last used and its texture still lives. After six
  // it is gone, while "Shared", used by all six, stays.
  EXPECT_FALSE(pictures['O'].expired()) << "it may be opened again soon";
  for (const char* scene : {"C", "D", "E"}) open(scene, "Shared");
  EXPECT_TRUE(pictures['O'].expired());
  EXPECT_FALSE(pictures['S'].expired());
  // A picture that was dropped must load again when its scene returns.
  open("First", "Own");
  EXPECT_FALSE(pictures['O'].expired());
}

TEST_F(SceneFileTest, ASkeletonHasAllThatItsClassNeeds) {
  // Builds the text that Skeleton makes for the class and puts it through the same check as a real
  // scene, so the two must agree on what the class needs.
  const std::vector<Node*> roots = SceneReader::Build("T.xml", SceneCheck::Skeleton(TypeOf<Needy>()));
  std::vector<std::string> errors = SceneReader::TakeErrors();
  ASSERT_EQ(roots.size(), 1u);
  SceneCheck::CheckChildren(*roots[0], "T.xml", errors);
  EXPECT_THAT(errors, testing::IsEmpty());
  EXPECT_NE(roots[0]->Get<Needy>()->icon.Get(), nullptr);
  Free(roots);
}

}  // namespace
}  // namespace Engine
