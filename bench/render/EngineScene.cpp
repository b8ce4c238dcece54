/*
 * Draws the shared benchmark scene with the engine's own display objects. The constructor builds
 * the textures, the container tree and the text views once. Each frame then moves the sprites,
 * rewrites the texts, paints the tree from the root and presents the window. Sprites are numbered
 * in the order in which they are made, and that number alone decides their picture, colour and
 * pose.
 */
#include "engine/display/Container.h"
#include "engine/display/Image.h"
#include "engine/render/Painter.h"
#include "engine/render/Window.h"
#include "engine/text/FontLibrary.h"
#include "engine/text/TextView.h"
#include "render/Scene.h"

namespace engine {
namespace {

void place(DisplayObject& object, const scene::Pose& pose) {
    object.setPosition(pose.x, pose.y);
    object.setRotation(pose.angle);
}

class Scene {
public:
    Scene(bool isMixed, int labels) {
        // _pictures is filled atlas by atlas with 256 parts each, 1024 in all. addSprite computes
        // its index from this order.
        for (int i = 0; i < scene::atlasCount; ++i) {
            Bitmap bitmap(scene::atlasSize, scene::atlasSize);
            std::ranges::fill(bitmap.pixels, 255);
            const auto atlas = Texture::fromBitmap(std::move(bitmap));
            for (int part = 0; part < scene::partCount; ++part)
                _pictures.push_back(Texture::fromRegion(
                    atlas, {scene::partOf(part).x, scene::partOf(part).y, scene::spriteSize, scene::spriteSize}));
        }
        fill(*_root, 0, isMixed);
        for (int i = 0; i < labels; ++i) {
            _labels.push_back(make<TextView>("", make<TextFormat>(scene::fontSize)));
            _root->addChild(_labels.back())->setPosition(scene::labelPlace(i).x, scene::labelPlace(i).y);
        }
    }

    void advance(int frame) {
        // Counts on fill having made exactly scene::spriteCount sprites: three levels of ten
        // containers give 1000 innermost ones, with ten sprites in each. Another depth or fan-out
        // needs another spriteCount, or this loop leaves sprites out or runs past the end.
        for (int i = 0; i < scene::spriteCount; ++i)
            place(*_sprites[static_cast<std::size_t>(i)], scene::spritePose(i, frame));
        for (std::size_t i = 0; i < _labels.size(); ++i)
            _labels[i]->setText(scene::label(static_cast<int>(i), frame));
    }

    void draw(Painter& painter) {
        painter.begin(scene::width, scene::height, {0, 0, scene::width, scene::height}, 0);
        _root->paint(painter);
        painter.end();
    }

private:
    void fill(Container& container, int depth, bool isMixed) {
        for (int i = 0; i < scene::fanOut; ++i) {
            // Depths 0 to 2 make containers and depth 3 makes sprites. scene::containerPose has a
            // spread for just those three depths, so it must not be called with 3.
            if (depth == 3) {
                addSprite(container, isMixed);
                continue;
            }
            const auto child = container.addChild(make<Container>());
            place(*child, scene::containerPose(depth, i));
            fill(*child, depth + 1, isMixed);
        }
    }

    void addSprite(Container& container, bool isMixed) {
        const int index = static_cast<int>(_sprites.size());
        // Sprite 25 takes atlas 25 % 4 = 1 when mixed, so picture 1 * 256 + 25 = 281. Unmixed it
        // takes atlas 25 / 10 % 4 = 2, so picture 537.
        const int picture = scene::atlasOf(index, isMixed) * scene::partCount + index % scene::partCount;
        const auto sprite = make<Image>(_pictures[static_cast<std::size_t>(picture)]);
        sprite->setPivot(scene::spriteSize / 2, scene::spriteSize / 2);
        sprite->setColor(scene::colorOf(index));
        container.addChild(sprite);
        _sprites.push_back(sprite);
    }

    Ref<Container> _root = make<Container>();
    std::vector<Ref<Texture>> _pictures;
    // In order of creation, depth first; the position here is the number that scene::spritePose
    // expects.
    std::vector<Ref<Image>> _sprites;
    std::vector<Ref<TextView>> _labels;
};

void engineFrame(benchmark::State& state) {
    FontLibrary::setDirectory(FONT_DIRECTORY);
    Window window("benchmark", scene::width, scene::height);
    Painter painter;
    Scene scene(scene::isMixed(state), scene::labels(state));
    scene.draw(painter);
    // As on a graphics chip, also where a software driver stands in for it.
    DrawList::texturesPerBatch = DrawList::units;
    scene::measure(state, [&](int frame) {
        scene.advance(frame);
        scene.draw(painter);
        window.present();
    });
    state.counters["calls"] = painter.drawCount();
}
BENCHMARK(engineFrame)->Apply(scene::arguments);

}
}
