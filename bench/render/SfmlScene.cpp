/*
 * Measures the shared scene with SFML. Scene builds a tree of Nodes below _root, with the sprites
 * held by value in the innermost ones, and remembers those nodes in _leaves, so that advance
 * reaches the sprites without walking the tree. Drawing starts at the root and passes the
 * transform down; the texts follow after it. Without a DISPLAY variable the benchmark is skipped
 * before a window is opened.
 */
#include "render/Scene.h"

#include <cstdlib>
#include <memory>
#include <vector>

#include <SFML/Graphics.hpp>

namespace {

/// The way its manual builds a tree: nodes that are placed in their parent and hand their transform down.
struct Node : sf::Drawable, sf::Transformable {
    // Held by pointer, so that a node keeps its address while this vector grows; Scene::_leaves
    // relies on that.
    std::vector<std::unique_ptr<Node>> children;
    std::vector<sf::Sprite> sprites;

    void draw(sf::RenderTarget& target, sf::RenderStates states) const override {
        // The states are this call's own copy, so the change reaches what lies below this node but
        // not its siblings.
        states.transform *= getTransform();
        for (const auto& child : children)
            target.draw(*child, states);
        for (const sf::Sprite& sprite : sprites)
            target.draw(sprite, states);
    }
};

void place(sf::Transformable& object, const scene::Pose& pose) {
    object.setPosition(float(pose.x), float(pose.y));
    // The poses are in radians and SFML wants degrees: 0.01 becomes about 0.57.
    object.setRotation(float(pose.angle * 180 / std::numbers::pi));
}

class Scene {
public:
    Scene(bool isMixed, int labels) {
        sf::Image white;
        white.create(scene::atlasSize, scene::atlasSize, sf::Color::White);
        for (sf::Texture& atlas : _atlases)
            atlas.loadFromImage(white);
        fill(_root, 0, isMixed);
        _font.loadFromFile(FONT_DIRECTORY "/Cabin-Medium.otf");
        for (int i = 0; i < labels; ++i) {
            const engine::Point at = scene::labelPlace(i);
            _labels.emplace_back("", _font, scene::fontSize).setPosition(float(at.x), float(at.y));
        }
    }

    void advance(int frame) {
        // Runs on from leaf to leaf. The leaves stand in the order in which fill met them, so each
        // sprite gets the same number here as in addSprite.
        int index = 0;
        for (Node* leaf : _leaves)
            for (sf::Sprite& sprite : leaf->sprites)
                place(sprite, scene::spritePose(index++, frame));
        for (std::size_t i = 0; i < _labels.size(); ++i)
            _labels[i].setString(scene::label(static_cast<int>(i), frame));
    }

    void draw(sf::RenderTarget& target) {
        target.clear();
        target.draw(_root);
        for (const sf::Text& label : _labels)
            target.draw(label);
    }

private:
    void fill(Node& node, int depth, bool isMixed) {
        if (depth == 3) {
            // Noted before the sprites are added, which is fine because the node itself no longer
            // moves; only its sprites may, while their vector grows.
            _leaves.push_back(&node);
            for (int i = 0; i < scene::fanOut; ++i)
                addSprite(node, isMixed);
            return;
        }
        for (int i = 0; i < scene::fanOut; ++i) {
            Node& child = *node.children.emplace_back(std::make_unique<Node>());
            place(child, scene::containerPose(depth, i));
            fill(child, depth + 1, isMixed);
        }
    }

    void addSprite(Node& node, bool isMixed) {
        const int index = _spriteCount++;
        const engine::Point part = scene::partOf(index);
        // This reference holds only until the next sprite is added to the node, which may move
        // them all.
        sf::Sprite& sprite =
            node.sprites.emplace_back(_atlases[scene::atlasOf(index, isMixed)],
                                      sf::IntRect(int(part.x), int(part.y), scene::spriteSize, scene::spriteSize));
        sprite.setOrigin(scene::spriteSize / 2, scene::spriteSize / 2);
        const std::uint32_t color = scene::colorOf(index);
        // Each cast keeps the lowest eight bits, so the higher colours fall away. Alpha is left at
        // its default, opaque.
        sprite.setColor(sf::Color(sf::Uint8(color >> 16), sf::Uint8(color >> 8), sf::Uint8(color)));
    }

    // Sprites and texts keep pointers to the atlases and the font instead of copies. A Scene must
    // therefore stay where it was built, and these must live as long as what uses them.
    sf::Texture _atlases[scene::atlasCount];
    sf::Font _font;
    Node _root;
    std::vector<Node*> _leaves;
    std::vector<sf::Text> _labels;
    int _spriteCount = 0;
};

void sfmlFrame(benchmark::State& state) {
    // It ends the whole program when there is no display.
    if (!std::getenv("DISPLAY"))
        return state.SkipWithError("needs a display, such as xvfb-run gives");
    sf::RenderWindow window(sf::VideoMode(scene::width, scene::height), "benchmark");
    Scene scene(scene::isMixed(state), scene::labels(state));
    scene::measure(state, [&](int frame) {
        scene.advance(frame);
        scene.draw(window);
        window.display();
    });
}
BENCHMARK(sfmlFrame)->Apply(scene::arguments);

}
