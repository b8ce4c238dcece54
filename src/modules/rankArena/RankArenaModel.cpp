#include "modules/rankArena/RankArenaModel.h"

namespace game {

void RankArenaModel::initialize() {
    addPart(defence);
    addPart(backup);
}

}
