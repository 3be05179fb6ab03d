#pragma once
// The classes of the sample screen (tests/content/Scenes/Sample.xml): how a screen is written.
#include "base/SingletonComponent.h"
#include "engine/ui/Button.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/InputField.h"
#include "engine/ui/ScrollView.h"
#include "ui/CommonSelectable.h"

namespace Tessmoor::Rix {

/// One line of the list.
class SampleRow : public Component {
 public:
  void Set(const std::string& name, int level, std::function<void()> onClick) {
    m_Name->SetText(name);
    m_Level->SetText("Lv." + std::to_string(level));
    m_Button->SetButtonOnClick(std::move(onClick));
  }

 private:
  Child<Text> m_Name{this, "Back/Name"};
  Child<Text> m_Level{this, "Back/Level"};
  Child<ButtonExtension> m_Button{this, "Back"};
};

/// The screen: fills the list and listens to the form.
class SampleManager : public SingletonComponent<SampleManager> {
 public:
  void OnCreate() override;
  Task<> Setup();
  void AddRow(const std::string& name, int level);

 private:
  Child<SampleRow> m_RowTemplate{this, "Window/Scroll View/Viewport/Content/RowTemplate"};
  Child<InputField> m_NameInput{this, "Window/Form/NameInput"};
  Child<Text> m_Message{this, "Window/Form/Message"};
  Child<Common::UI::CommonButton> m_OkButton{this, "Window/Form/Buttons/OkButton"};
  Child<Common::UI::CommonButton> m_ClearButton{this, "Window/Form/Buttons/ClearButton"};
};

class SampleController : public Component {
 public:
  Task<> OnStart() override { co_await SampleManager::Instance()->Setup(); }
};

}  // namespace Tessmoor::Rix
