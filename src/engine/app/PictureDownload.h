#pragma once

namespace engine {

/// Lets image loaders show pictures from http addresses. The program calls it once at its start.
void enablePictureDownload();

}
