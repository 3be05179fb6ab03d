/*
 * Answers a request for data handover with a text modal saying that the feature is still being
 * prepared.
 */
#include "shell/HandoverManager.h"

#include "app/ModalManager.h"

namespace Tessmoor::Rix::Handover {

void HandoverManager::StartHandover() {
  ModalManager::Instance()->ShowSimpleTextModal("データ引継ぎ", "データ引継ぎは、まだ準備中です。", nullptr, true,
                                                UI::ModalObject::SizeType::MediumSmall);
}

}  // namespace Tessmoor::Rix::Handover
