#pragma once

#include "core/Module.h"

namespace game {

/// Gets the pictures of a battle behind the loading panel, and the downloaded resources before them where they have not
/// come yet. The panel goes with this object.
class BattleLoading : public RefCounted {
public:
    BattleLoading(std::vector<std::string> atlases, Callback<> onLoaded);
    ~BattleLoading() override;

    void start();

private:
    void updateResources(Module& update);
    void loadPictures();
    void onProgress(double ratio);

    const std::vector<std::string> _atlases;
    const Callback<> _onLoaded;
};

}
