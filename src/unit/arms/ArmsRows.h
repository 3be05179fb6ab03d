#pragma once
// The icons in lists of the player's arms.
#include "ui/ArmsListNode.h"

namespace Tessmoor::Rix::Arms {

using Common::UI::ArmsListNode;

ArmsListNode& CreateRow(Node& parent);
/// With all that a list tells of owned arms.
void ShowInRow(ArmsListNode& row, const std::string& tArmsId, SortFilterUtility::SortType sortType);
/// Moves only where the mark changes.
void MarkRow(ArmsListNode& row, bool selected);
/// A row that the filter leaves over stands for no arms.
void EmptyRow(ArmsListNode& row);

}  // namespace Tessmoor::Rix::Arms
