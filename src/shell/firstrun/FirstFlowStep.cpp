#include "shell/firstrun/FirstFlowStep.h"

#include "net/HttpManager.h"
#include "net/Url.h"

namespace Tessmoor::Rix {

Task<> FirstFlowStep::ReflectStep(RixDef::FirstFlow::Step step) {
  auto con = Connection::Make(Data::Url::FirstFlow::StepUrl);
  con->SetSendData(Request{static_cast<int32_t>(step)});
  co_await HttpManager::Instance()->Fetch<Response>(con);
}

}  // namespace Tessmoor::Rix
