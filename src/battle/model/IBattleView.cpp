/*
 * Keeps an unowned pointer to the current view, with a do-nothing one for null.
 */
#include "battle/model/IBattleView.h"

namespace Tessmoor::Rix::Battle {
namespace {
IBattleView g_Nothing;
}

IBattleView* IBattleView::s_Now = &g_Nothing;

void IBattleView::Set(IBattleView* view) { s_Now = view ? view : &g_Nothing; }

}  // namespace Tessmoor::Rix::Battle
