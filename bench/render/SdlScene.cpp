/*
 * Measures the same scene with plain SDL in two ways, which differ only in how a sprite is drawn:
 * as a turned copy of a rectangle or as two triangles. The sprites lie in one flat list, and the
 * containers exist only as the recursion of descend, which works out the place of each sprite on
 * the way down. The callable given to draw receives every sprite with its finished Space. A frame
 * is advance followed by draw, which also presents it.
 */
#include "render/Scene.h"

#include <stdexcept>
#include <vector>

#include <SDL2/SDL.h>

namespace {

// What is known of a sprite before its containers are counted in. Only the pose changes from frame
// to frame; the atlas belongs to the renderer.
struct Sprite {
    SDL_Texture* atlas;
    engine::Point part;
    std::uint32_t color;
    scene::Pose pose;
};

/// Plain SDL has no containers: the program keeps its own tree and works out where each sprite lies. It has no text
/// either, so the runs with texts are left to the others.
class Scene {
public:
    explicit Scene(bool isMixed) {
        SDL_InitSubSystem(SDL_INIT_VIDEO);
        _window = SDL_CreateWindow("benchmark", 0, 0, scene::width, scene::height, SDL_WINDOW_OPENGL);
        _renderer = SDL_CreateRenderer(_window, -1, SDL_RENDERER_ACCELERATED);
        // This covers a failed window too, since SDL makes no renderer for a null one.
        if (!_renderer)
            throw std::runtime_error(SDL_GetError());
        const std::vector<std::uint32_t> white(scene::atlasSize * scene::atlasSize, 0xFFFFFFFF);
        for (SDL_Texture*& atlas : _atlases) {
            atlas = SDL_CreateTexture(_renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, scene::atlasSize,
                                      scene::atlasSize);
            // The last argument is the length of a row in bytes: 256 pixels of 4 bytes are 1024.
            SDL_UpdateTexture(atlas, nullptr, white.data(), scene::atlasSize * 4);
            SDL_SetTextureBlendMode(atlas, SDL_BLENDMODE_BLEND);
        }
        for (int i = 0; i < scene::spriteCount; ++i)
            _sprites.push_back(
                {_atlases[scene::atlasOf(i, isMixed)], scene::partOf(i), scene::colorOf(i), scene::spritePose(i, 0)});
    }
    ~Scene() {
        // Destroying the renderer also frees its textures, so the atlases need no call of their
        // own. It goes before the window it draws to.
        SDL_DestroyRenderer(_renderer);
        SDL_DestroyWindow(_window);
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
    }

    void advance(int frame) {
        for (int i = 0; i < scene::spriteCount; ++i)
            _sprites[static_cast<std::size_t>(i)].pose = scene::spritePose(i, frame);
    }

    template <class DrawSprite>
    void draw(DrawSprite drawSprite) {
        SDL_SetRenderDrawColor(_renderer, 0, 0, 0, 255);
        SDL_RenderClear(_renderer);
        // Points at the sprite to be drawn next. It is handed down by reference, so that all
        // levels of the recursion move the same pointer through the list.
        const Sprite* next = _sprites.data();
        descend(Space(), 0, next, drawSprite);
        SDL_RenderPresent(_renderer);
    }

    /// Position and angle of the whole way down; nothing here is scaled.
    struct Space {
        engine::Matrix matrix;
        // Kept beside the matrix because SDL_RenderCopyExF wants an angle. With turns and shifts
        // alone, the angles on the way down simply add up.
        double angle = 0;

        Space inner(const scene::Pose& pose) const {
            const double cosine = std::cos(pose.angle), sine = std::sin(pose.angle);
            // The object's own turn and shift come first, then those of everything above it. The
            // other order would turn the object about the wrong point.
            return {engine::Matrix{cosine, sine, -sine, cosine, pose.x, pose.y}.then(matrix), angle + pose.angle};
        }
    };

    void copy(const Sprite& sprite, const Space& space) {
        // The colour is a state of the texture and not of the single copy, so it must be set
        // before each one. Sprite 1 has the colour 0x9EB7F9, which gives red 158, green 183 and
        // blue 249.
        SDL_SetTextureColorMod(sprite.atlas, sprite.color >> 16 & 0xFF, sprite.color >> 8 & 0xFF, sprite.color & 0xFF);
        const SDL_Rect source{int(sprite.part.x), int(sprite.part.y), scene::spriteSize, scene::spriteSize};
        constexpr float half = scene::spriteSize / 2;
        // The matrix gives the middle of the sprite, while SDL wants the upper left corner of the
        // unturned rectangle: a middle at 100 becomes a left edge at 92. The null centre below
        // makes SDL turn it about its middle, by degrees.
        const SDL_FRect target{float(space.matrix.tx) - half, float(space.matrix.ty) - half, scene::spriteSize,
                               scene::spriteSize};
        SDL_RenderCopyExF(_renderer, sprite.atlas, &source, &target, space.angle * 180 / std::numbers::pi, nullptr,
                          SDL_FLIP_NONE);
    }

    // The colour travels with the corners here, so no state of the texture changes between
    // sprites. The matrix already holds the turn, which is why space.angle is not needed.
    void geometry(const Sprite& sprite, const Space& space) {
        const SDL_Color tint{Uint8(sprite.color >> 16), Uint8(sprite.color >> 8), Uint8(sprite.color), 255};
        constexpr double half = scene::spriteSize / 2;
        // Takes -1 or 1 for each side and gives the corner 8 pixels from the middle, with its
        // place in the atlas as a fraction. A part that begins at x = 16 reaches from 16 / 256 =
        // 0.0625 to 32 / 256 = 0.125.
        const auto corner = [&](double x, double y) {
            const engine::Point place = space.matrix.apply({x * half, y * half});
            return SDL_Vertex{{float(place.x), float(place.y)},
                              tint,
                              {float((sprite.part.x + (x + 1) * half) / scene::atlasSize),
                               float((sprite.part.y + (y + 1) * half) / scene::atlasSize)}};
        };
        const SDL_Vertex corners[]{corner(-1, -1), corner(1, -1), corner(-1, 1), corner(1, 1)};
        // The corners are upper left, upper right, lower left and lower right; the two triangles
        // share the diagonal from 1 to 2.
        constexpr int order[]{0, 1, 2, 2, 1, 3};
        SDL_RenderGeometry(_renderer, sprite.atlas, corners, 4, order, 6);
    }

private:
    template <class DrawSprite>
    void descend(const Space& space, int depth, const Sprite*& next, DrawSprite drawSprite) {
        for (int i = 0; i < scene::fanOut; ++i) {
            // Reached 1000 times with ten sprites each, which uses up the list of 10,000 exactly.
            // The pointer is not checked, so the depth and spriteCount must agree.
            if (depth == 3) {
                drawSprite(*next, space.inner(next->pose));
                ++next;
            } else {
                descend(space.inner(scene::containerPose(depth, i)), depth + 1, next, drawSprite);
            }
        }
    }

    SDL_Window* _window;
    SDL_Renderer* _renderer;
    SDL_Texture* _atlases[scene::atlasCount];
    std::vector<Sprite> _sprites;
};

void sdlCopyFrame(benchmark::State& state) {
    Scene scene(scene::isMixed(state));
    scene::measure(state, [&](int frame) {
        scene.advance(frame);
        scene.draw([&](const Sprite& sprite, const Scene::Space& space) { scene.copy(sprite, space); });
    });
}
// Only one argument is given, so scene::labels, which reads a second one, must not be called in
// these runs.
BENCHMARK(sdlCopyFrame)->ArgNames({"mixed"})->Arg(0)->Arg(1)->Unit(benchmark::kMillisecond);

void sdlGeometryFrame(benchmark::State& state) {
    Scene scene(scene::isMixed(state));
    scene::measure(state, [&](int frame) {
        scene.advance(frame);
        scene.draw([&](const Sprite& sprite, const Scene::Space& space) { scene.geometry(sprite, space); });
    });
}
BENCHMARK(sdlGeometryFrame)->ArgNames({"mixed"})->Arg(0)->Arg(1)->Unit(benchmark::kMillisecond);

}
