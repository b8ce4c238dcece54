/*
 * Colours a picker row's text by quality, after the base has filled in the row.
 */
#include "ui/lists/PickListItemRenderer.h"

#include "core/ResourceManager.h"
#include "data/DataManager.h"

namespace game {

void PickListItemRenderer::commitData() {
    DefaultListCell::commitData();
    face().setFormat(textFormat(20, DataManager::qualityColor(data()["quality"].toInt())));
}

}
