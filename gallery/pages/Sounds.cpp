/*
 * Lists the mp3 files of the sound folder and plays the one that is chosen. A Jukebox kept by the
 * page owns the current channel together with volume and pan, and the list and the buttons act
 * through it. The mute box goes past it to Sound itself.
 */
#include "engine/controls/Button.h"
#include "engine/controls/CheckBox.h"
#include "engine/formats/ByteView.h"
#include "engine/lists/List.h"
#include "engine/lists/TiledLayout.h"
#include "engine/sound/Sound.h"
#include "engine/storage/Files.h"
#include "gallery/Pages.h"

namespace gallery {

namespace {

// Gives null when the file cannot be read, and callers have to check for that.
Ref<Sound> load(const std::string& name) {
    const auto file = files::read(files::directories().application / "assets/sound" / (name + ".mp3"));
    return file ? Sound::decode(ByteView(*file), name) : nullptr;
}

/// What plays at the moment.
struct Jukebox : RefCounted {
    // Ends the sound together with the player, so it does not play on without anyone to stop it.
    ~Jukebox() override { stop(); }
    void stop() {
        if (channel)
            channel->stop();
    }
    void play(const std::string& name, int loops = 0) {
        // Comes before loading, so the old sound ends even if the new one cannot be loaded. The
        // channel is null then, and stop and set pass over it.
        stop();
        const Ref<Sound> sound = load(name);
        channel = sound ? sound->play(0, loops, transform) : nullptr;
    }
    // Remembers the values even while nothing plays, and play gives them to the next sound.
    void set(const SoundTransform& changed) {
        transform = changed;
        if (channel)
            channel->setTransform(transform);
    }
    Ref<SoundChannel> channel;
    SoundTransform transform;
};

}

void showSounds(Page& page) {
    Jukebox* const player = page.keep(make<Jukebox>());

    page.note(0, 0, "Tap to hear");
    std::vector<Value> names;
    // The stem is what load expects, since it adds ".mp3" again: "click.mp3" is listed as "click".
    // The comparison is case-sensitive and skips "click.MP3".
    for (const files::Path& file : files::list(files::directories().application / "assets/sound"))
        if (file.extension() == ".mp3")
            names.emplace_back(file.stem().string());
    List* const list = page.put(0, 28, make<List>());
    list->setLayout(make<TiledRowsLayout>(6));
    list->setDataProvider(make<Collection>(std::move(names)));
    list->setTypicalItem("a name of some length");
    list->setSize(776, 480);
    list->addEventListener("change", [list, player] { player->play(list->selectedItem().toText()); });

    double x = 0;
    // Captures x by reference to move it on by 130 for each button, 12 more than a button's width.
    const auto putButton = [&](const char* label, std::function<void()> action) {
        Button* const button = page.put(x, 530, make<Button>(label));
        button->setWidth(118);
        button->addEventListener("triggered", [action = std::move(action)] { action(); });
        x += 130;
    };
    putButton("Endlessly", [list, player] { player->play(list->selectedItem().toText(), Sound::endless); });
    putButton("Stop", [player] { player->stop(); });
    // Volume comes first and pan second. Each of these four buttons changes one and reads the
    // other at the time of the tap.
    putButton("Loud", [player] { player->set({1, player->transform.pan}); });
    putButton("Quiet", [player] { player->set({0.2, player->transform.pan}); });
    putButton("Left", [player] { player->set({player->transform.volume, -1}); });
    putButton("Right", [player] { player->set({player->transform.volume, 1}); });

    CheckBox* const muted = page.put(0, 590, make<CheckBox>("Mute all"));
    muted->addEventListener("change", [muted] { Sound::setMuted(muted->isSelected()); });
}

}
