// Serves the client as it is set up by default: `localserver [settings file]`.
#include <csignal>
#include <cstdio>

#include "Prelude.h"
// After Prelude.h:
#include "localserver/Server.h"

int main(int argc, char** argv) {
  try {
    const auto settings = Tessmoor::Rix::ClientSettings::Read(argc > 1 ? argv[1] : "config/client.json");
    sigset_t ends;
    sigemptyset(&ends);
    sigaddset(&ends, SIGINT);
    sigaddset(&ends, SIGTERM);
    sigprocmask(SIG_BLOCK, &ends, nullptr);  // also for the threads that begin now
    const size_t colon = settings.hostUrl.rfind(':');
    LocalServer::Server server(settings, std::atoi(settings.hostUrl.c_str() + colon + 1));
    std::printf("listening on port %d\n", server.Port());
    std::fflush(stdout);
    int signal = 0;
    sigwait(&ends, &signal);
    return 0;
  } catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
  }
}
