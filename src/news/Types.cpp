/*
 * Registers the seven news types with Types, each under its class name with "Information." in
 * front. The names are plain text that the compiler doesn't check against the classes, so a
 * renamed class needs its text looked at too.
 */
#include "news/Types.h"

#include "news/InformationDataManager.h"
#include "news/InformationDetailObject.h"
#include "news/InformationManager.h"
#include "news/InformationObject.h"

namespace Tessmoor::Rix {

void RegisterNewsTypes() {
  Types::Add<Information::HeaderObject>("Information.HeaderObject");
  Types::Add<Information::InformationController>("Information.InformationController");
  Types::Add<Information::InformationDataManager>("Information.InformationDataManager");
  Types::Add<Information::InformationDetailObject>("Information.InformationDetailObject");
  Types::Add<Information::InformationManager>("Information.InformationManager");
  Types::Add<Information::InformationNode>("Information.InformationNode");
  Types::Add<Information::InformationObject>("Information.InformationObject");
}

}  // namespace Tessmoor::Rix
