/*
 * Posts the step to the server as a 32-bit number and ignores the content of the answer.
 */
#include "shell/firstrun/FirstFlowStep.h"

#include "net/HttpManager.h"
#include "net/Url.h"

namespace Tessmoor::Rix {

Task<> FirstFlowStep::ReflectStep(RixDef::FirstFlow::Step step) {
  co_await FetchByPost<Response>(Data::Url::FirstFlow::StepUrl, Request{static_cast<int32_t>(step)});
}

}  // namespace Tessmoor::Rix
