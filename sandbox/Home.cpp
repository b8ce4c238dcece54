/*
 * Yields `SANDBOX_DIRECTORY` as a path; the sample and the replies are read below it.
 */
#include "sandbox/Home.h"

std::filesystem::path sandbox::home() {
    return SANDBOX_DIRECTORY;
}
