#pragma once

#include "engine/base/Record.h"
#include "engine/display/Touch.h"
#include "ui/buildings/SceneNavitionImage.h"

namespace game {

/// A building of a map, and where its plates lie relative to it.
struct SceneBuildData : Record {
    /// What a tap on the building asks for.
    std::string name;
    /// The prefix of its pictures.
    std::string res;
    /// The player level that opens it.
    std::int32_t openLV;
    double x = 0;
    double y = 0;
    /// Of the name plate, and of the plate that tells the level instead.
    double nameX = 0;
    double nameY = 0;
    double openX = 0;
    double openY = 0;
};
BOOST_DESCRIBE_STRUCT(SceneBuildData, (Record), (name, res, openLV, x, y, nameX, nameY, openX, openY))

/// A building that can be tapped, with its name on a plate. It lights up under the finger. Other maps derive their
/// buildings from it.
///
/// Events: "TapBuild" with the building's name, also while it is locked.
class SceneBuild : public Control {
public:
    const Ref<SceneBuildData>& data() const { return _data; }
    void setData(Ref<SceneBuildData> data);

    /// The locked look: the plate tells the level that is needed.
    void hide();
    /// Opens the building for the player to see. Once open, it stays as it is.
    void show();

protected:
    void initialize() override;
    void draw() override;
    virtual void commitData();
    virtual void onTouch(const Touch& touch);

    Ref<Texture> picture(const std::string& name) const;

    Ref<SceneNavitionImage> _imgTouch;
    Ref<ImageLoader> _imgName;
    /// Shines over the name while the building opens; gone afterwards.
    Ref<ImageLoader> _imgLight;
    Ref<SceneBuildData> _data;
    bool _isOpen = false;

private:
    void showPlate();

    bool _isLocked = false;
};

}
