#include "localserver/Server.h"
