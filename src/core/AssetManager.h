#pragma once

#include "core/Engine.h"
#include "engine/formats/Xml.h"
#include "engine/render/TextureAtlas.h"
#include "engine/sound/Sound.h"
#include "engine/storage/Files.h"

#include <deque>
#include <map>
#include <set>
#include <unordered_map>

namespace game {

/// Everything that is loaded from files while the game runs: pictures, sounds, data files and texts. Files are queued,
/// then loaded one after another while the screen keeps moving. An asset that is missing is null or empty, never an
/// error: a file that cannot be read is skipped.
///
/// Each thing goes by its file's name without directory and extension. An atlas is a pair of files, a picture and a
/// description that names it.
class AssetManager : public RefCounted {
public:
    /// Queues a file of the application directory by its relative path. Throws `std::invalid_argument` for a path that
    /// gives no name.
    void enqueue(const std::string& path);
    /// Queues a file, or all files of a directory, wherever it lies.
    void enqueueFile(const files::Path& path);
    /// Queues an atlas that a screen loads for itself, from where the resource update keeps it.
    void enqueueDynamicAtlas(const std::string& name);
    /// The same for an atlas that battles show, too. Nothing is queued when it is there or on its way; `loadQueue`
    /// gives 1 in either case once it can be used.
    void enqueueBattleAtlas(const std::string& name);

    /// Loads what is queued by now. The callback hears 0, then how far it is, and 1 exactly once, when everything of
    /// this call can be used. Nothing queued and nothing under way gives 1 at once.
    void loadQueue(Callback<double> onProgress);

    /// Without an atlas name the picture is looked for everywhere.
    Ref<Texture> getTexture(const std::string& name, const std::string& atlasName = {});
    /// The pictures whose names begin like this, by name: the frames of a sequence.
    std::vector<Ref<Texture>> getTextures(const std::string& prefix, const std::string& atlasName = {});
    TextureAtlas* getTextureAtlas(const std::string& name) const;
    Ref<Sound> getSound(const std::string& name) const;
    XmlElement getXml(const std::string& name) const;
    Value getObject(const std::string& name) const;
    /// Null when no sound has that name.
    Ref<SoundChannel> playSound(const std::string& name, double startTime = 0, int loops = 0,
                                const SoundTransform& transform = {});
    /// The text of a key; empty when no file gives one.
    std::string getLanguage(const std::string& key);

    /// Forgets the atlas and its pictures. Those that are on screen stay until they leave it.
    void removeTextureAtlas(const std::string& name);
    /// The end of a battle: forgets all atlases that came by `enqueueBattleAtlas` but these.
    void removeBattleAtlases(const std::set<std::string>& kept);
    void removeTexture(const std::string& name);
    void removeSound(const std::string& name);
    void removeXml(const std::string& name);
    void removeAllXml();

    void addTexture(const std::string& name, Ref<Texture> texture);
    void addTextureAtlas(const std::string& name, Ref<TextureAtlas> atlas);
    /// A key that has a text keeps it.
    void addLanguage(const XmlElement& document);

    void setVerbose(bool verbose) { _verbose = verbose; }

private:
    struct Entry {
        std::string name;
        files::Path path;
        /// A screen that loads its own pictures shows them the moment they are there.
        bool isShownNext = false;
    };
    struct Document {
        XmlElement root;
        std::string text;
    };
    /// The files of one `loadQueue` call. Batches run one after another, so each caller finds its own things ready.
    struct Batch {
        std::vector<Entry> files;
        std::size_t size;
        Callback<double> onProgress;
        /// By name; they are decoded while other files are loaded.
        std::map<std::string, std::future<Ref<Sound>>> sounds;
        /// Those that are still on their way to the graphics device.
        std::vector<Ref<Texture>> pictures;
        /// Descriptions that need the pictures of their batch.
        std::vector<Document> documents;
    };

    void enqueueNamed(const files::Path& path, bool isShownNext = false);
    void startBatch();
    void loadSome();
    static void tellProgress(const Batch& batch);
    void load(Batch& batch, const Entry& entry);
    void loadPicture(Batch& batch, const Entry& entry, const std::string& content);
    void addPicture(Batch& batch, const Entry& entry, Ref<Texture> picture);
    void loadDocument(Batch& batch, const Entry& entry, const std::string& content);
    void finish(Batch& batch);
    void finishAtlas(const XmlElement& description);
    void finishFont(const Document& description);
    void info(const std::string& line) const;

    std::vector<Entry> _queue;
    std::deque<std::shared_ptr<Batch>> _batches;
    Ref<Timer> _timer;
    std::map<std::string, Ref<Texture>> _textures;
    std::map<std::string, Ref<TextureAtlas>> _atlases;
    std::set<std::string> _battleAtlases;
    std::map<std::string, Ref<Sound>> _sounds;
    std::map<std::string, XmlElement> _xmls;
    std::map<std::string, Value> _objects;
    std::unordered_map<std::string, std::string> _language;
    std::set<std::string> _missingTexts;
    bool _verbose = false;
};

}
