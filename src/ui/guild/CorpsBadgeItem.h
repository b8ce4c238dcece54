#pragma once

#include "core/Engine.h"

#include <array>

namespace game {

/// A guild's emblem: four parts, each of another layer, laid over one another.
class CorpsBadgeItem : public Control {
public:
    static constexpr int LAYERS = 4;
    /// Layers and parts count from 1.
    static Ref<Texture> partPicture(int layer, std::int32_t part);

    CorpsBadgeItem() { setSize(172, 172); }

    /// The emblem as the server writes it: the parts of layers 1 to 4, joined by commas. Empty before the first one.
    const std::string& data() const { return _data; }
    void setData(std::string huid);

protected:
    void initialize() override;
    void draw() override;

private:
    std::string _data;
    std::array<Ref<Image>, LAYERS> _parts;
};

}
