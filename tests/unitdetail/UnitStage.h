#pragma once

namespace Tessmoor::Rix {

class Game;

namespace UnitDetail {

/// Words for tours and tests, by which they reach what no screen opens.
void AddStageWords(Game& game);

}  // namespace UnitDetail
}  // namespace Tessmoor::Rix
