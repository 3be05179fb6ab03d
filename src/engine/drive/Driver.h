#pragma once
#include <functional>
#include <string>
#include <vector>

namespace Engine {

class Hand;

/// Plays scripts with a `Hand`: one step a line, "#" begins a comment, quotes hold words together.
class Driver {
 public:
  /// What follows the step's name.
  struct Values {
    std::vector<std::string> words;
    /// These raise an error when it is missing.
    const std::string& operator[](size_t index) const;
    double Number(size_t index) const;
    std::string Or(size_t index, const std::string& otherwise) const;
    double Or(size_t index, double otherwise) const;
  };

  explicit Driver(Hand& hand);
  /// `form` is the step's name in small letters, then its values: "wait text TEXT [SECONDS]".
  void Add(const std::string& form, const std::string& help, std::function<void(const Values&)> deed);
  std::string Help() const;

  void Do(const std::string& line);
  /// To its end, or until `isOver` says so after a line. An error names the line.
  void Play(const std::string& file, const std::function<bool()>& isOver = nullptr);

 private:
  struct Word {
    std::vector<std::string> name;
    std::string form, help;
    std::function<void(const Values&)> deed;
  };
  std::vector<Word> m_Words;
};

}  // namespace Engine
