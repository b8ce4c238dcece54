/*
 * Turns queued file paths into named assets without stopping the screen. The enqueue methods fill
 * `_queue`; `loadQueue` takes it as one batch, and a timer calls `loadSome`, which works on the
 * front batch in short steps. `load` puts what a file gives into the shared maps or, if it has to
 * wait, into the batch. `finish` then collects the decoded sounds and joins descriptions with
 * their pictures, which must be in `_textures` by that time. Lookups read the same maps and keep
 * atlas pictures in `_textures` after the first request.
 */
#include "core/AssetManager.h"

#include "core/GameConfig.h"
#include "engine/app/Pictures.h"
#include "engine/base/Strings.h"
#include "engine/formats/FormatError.h"
#include "engine/formats/Json.h"
#include "engine/text/BitmapFont.h"

#include <chrono>
#include <stdexcept>

namespace game {

namespace {

// Written in lower case because `extensionOf` gives lower case: "HERO.PNG" is found as ".png".
// Only `enqueueFile` asks this list.
constexpr std::array supportedExtensions = {".png", ".jpg", ".jpeg", ".gif", ".atf",
                                            ".mp3", ".xml", ".fnt",  ".pex", ".json"};

/// Loading stops here and lets the screen move; the rest waits for the next step.
constexpr auto longestStep = std::chrono::milliseconds(8);

std::string extensionOf(const files::Path& path) {
    return toLowerAscii(path.extension().string());
}

bool isOneOf(const std::string& extension, std::initializer_list<std::string_view> extensions) {
    return std::ranges::find(extensions, extension) != extensions.end();
}

bool isSound(const files::Path& path) {
    return extensionOf(path) == ".mp3";
}

// These keys share `_textures` with whole pictures. `removeTextureAtlas` counts on the name and
// the hyphen standing together: "city" and "house" give "city-house".
std::string cacheKey(const std::string& atlasName, const std::string& name) {
    return atlasName + "-" + name;
}

/// The first character that says what a text file holds.
char firstSignificant(const std::string& content) {
    // A byte order mark takes three bytes. The length 4 below is needed because the set begins
    // with a zero byte, which would otherwise end it at once.
    const std::size_t start = content.starts_with("\xEF\xBB\xBF") ? 3 : 0;
    const std::size_t first = content.find_first_not_of(std::string_view("\0\n\r ", 4), start);
    return first == std::string::npos ? '\0' : content[first];
}

// The span only points into the string, so the content has to outlive it.
std::span<const std::uint8_t> bytesOf(const std::string& content) {
    return {reinterpret_cast<const std::uint8_t*>(content.data()), content.size()};
}

Ref<Texture> readPicture(const files::Path& path) {
    const auto content = files::read(path);
    return content ? Texture::fromFile(bytesOf(*content)) : nullptr;
}

}

void AssetManager::info(const std::string& line) const {
    if (_verbose)
        log("[AssetManager] " + line);
}

void AssetManager::enqueue(const std::string& path) {
    enqueueNamed(files::directories().application / files::fromUrl(path));
}

// Goes down through directories. A hidden directory is passed over with all it holds.
void AssetManager::enqueueFile(const files::Path& path) {
    if (!files::exists(path))
        return info("File or directory not found: '" + path.string() + "'");
    if (files::isHidden(path))
        return;
    if (files::isDirectory(path)) {
        for (const files::Path& file : files::list(path))
            enqueueFile(file);
        return;
    }
    if (std::ranges::find(supportedExtensions, extensionOf(path)) == supportedExtensions.end())
        return info("Ignoring unsupported file '" + path.filename().string() + "'");
    enqueueNamed(path);
}

void AssetManager::enqueueDynamicAtlas(const std::string& name) {
    const files::Directories& directories = files::directories();
    const files::Path& root = GameConfig::isLoadedRemoteResourceComplete ? directories.cache : directories.application;
    // Only the picture is marked as shown next, so the batch waits until it is ready for the
    // screen.
    enqueueNamed(root / GameConfig::getDyloadAtlasAtfUrl(name), true);
    enqueueNamed(root / GameConfig::getDyloadAtlasXmlUrl(name));
}

void AssetManager::enqueueBattleAtlas(const std::string& name) {
    // The name is noted when it is queued, not when it is loaded, so a second call during loading
    // adds nothing. `removeTextureAtlas` takes the note away, and the atlas can be queued again.
    if (_battleAtlases.insert(name).second)
        enqueueDynamicAtlas(name);
}

void AssetManager::enqueueNamed(const files::Path& path, bool isShownNext) {
    // The length counts the dot: ".a" is the shortest that passes, ".json" has the full 5.
    // "ui/hero.png" gets the name "hero", so files of the same name in different directories share
    // it.
    const std::string extension = path.extension().string();
    if (extension.size() < 2 || extension.size() > 5 || path.stem().empty())
        throw std::invalid_argument("Could not extract name from String '" + path.string() + "'");
    _queue.push_back({path.stem().string(), path, isShownNext});
    info("Enqueuing '" + _queue.back().name + "'");
}

void AssetManager::loadQueue(Callback<double> onProgress) {
    auto batch = std::make_shared<Batch>();
    // The queue is empty from here on: files queued later belong to the next call.
    batch->files = std::exchange(_queue, {});
    batch->size = batch->files.size();
    batch->onProgress = std::move(onProgress);
    // The last are loaded first. Sounds are decoded while the pictures follow.
    std::ranges::stable_partition(batch->files, [](const Entry& entry) { return !isSound(entry.path); });
    // While another batch is under way, even an empty one waits its turn, because its caller may
    // count on files that are still loading.
    if (batch->size == 0 && _batches.empty())
        return batch->onProgress(1);
    _batches.push_back(batch);
    if (_batches.size() == 1)
        startBatch();
}

void AssetManager::startBatch() {
    // The batch stays at the front until `loadSome` has finished it. An empty one hears no 0, only
    // the 1 at its end.
    const std::shared_ptr<Batch> batch = _batches.front();
    if (!_timer)
        _timer = make<Timer>(Callback<>(this, &AssetManager::loadSome), 1);
    _timer->start();
    // A caller that fails here must not keep the one before it from hearing that its files are there.
    if (batch->size > 0)
        guarded([&] { batch->onProgress(0); });
}

void AssetManager::loadSome() {
    const std::shared_ptr<Batch> batch = _batches.front();
    const auto start = std::chrono::steady_clock::now();
    // The time is looked at between files, not within one, so a single large file can take longer
    // than the step.
    while (!batch->files.empty() && std::chrono::steady_clock::now() - start < longestStep) {
        const Entry entry = std::move(batch->files.back());
        // The entry leaves the list before it is loaded, so a file that fails is not tried again
        // in the next step.
        batch->files.pop_back();
        guarded([&] { load(*batch, entry); });
        tellProgress(*batch);
    }
    // Once the time is up, `prepare` is not called any more; the remaining pictures stay in the
    // list for the next step.
    const auto isSent = [&](const Ref<Texture>& picture) {
        return std::chrono::steady_clock::now() - start < longestStep && picture->prepare();
    };
    if (std::erase_if(batch->pictures, isSent) > 0)
        tellProgress(*batch);
    // Waits for a sound no longer than the step has left: after 3 ms of work that is up to 5 ms.
    // Later it only asks whether the sound is ready.
    const auto isDecoded = [&](const auto& sound) {
        return sound.second.wait_until(start + longestStep) == std::future_status::ready;
    };
    if (!batch->files.empty() || !batch->pictures.empty() || !std::ranges::all_of(batch->sounds, isDecoded))
        return;
    // The order matters: the assets are in the maps and the batch is out of the line before its
    // caller hears 1. The caller may then call `loadQueue` again, and if it fails, the next batch
    // has already begun.
    finish(*batch);
    _timer->stop();
    _batches.pop_front();
    if (!_batches.empty())
        startBatch();
    batch->onProgress(1);
}

void AssetManager::tellProgress(const Batch& batch) {
    // A picture that is not ready counts as left although its file is read. Of 4 files, one unread
    // and one such picture give 1 - 2/4 = 0.5.
    const std::size_t left = batch.files.size() + batch.pictures.size();
    // The end is told once everything can be used.
    if (left > 0)
        batch.onProgress(1 - static_cast<double>(left) / static_cast<double>(batch.size));
}

void AssetManager::load(Batch& batch, const Entry& entry) {
    // Most atlases wait for a window that may never open; until then their pixels stay in the file.
    const auto restore = [path = entry.path] { return readPicture(path); };
    // The start of the file is tried first. If it is enough to make a texture, the whole file is
    // not read here; `restore` has its own copy of the path because the entry is gone after this
    // step.
    if (const auto header = files::readStart(entry.path, Texture::headerSize))
        if (const Ref<Texture> picture = Texture::fromHeader(bytesOf(*header), restore))
            return addPicture(batch, entry, picture);
    std::error_code error;
    const std::optional<std::string> content = files::read(entry.path, &error);
    if (!content)
        return info("IO error: " + error.message() + " '" + entry.path.filename().string() + "'");
    if (isSound(entry.path)) {
        // Decoding goes on beside the loading; `loadSome` waits for the result and `finish` takes
        // it.
        batch.sounds[entry.name] = Sound::decodeAside(*content, entry.name);
    } else if (isOneOf(extensionOf(entry.path), {".png", ".jpg", ".jpeg", ".gif"}) ||
               Texture::isCompressed(bytesOf(*content))) {
        loadPicture(batch, entry, *content);
    } else {
        loadDocument(batch, entry, *content);
    }
}

void AssetManager::loadPicture(Batch& batch, const Entry& entry, const std::string& content) {
    Ref<Texture> texture = Texture::fromFile(bytesOf(content));
    if (!texture)
        return info("Skipping damaged picture '" + entry.name + "'");
    texture->setRestore([path = entry.path] { return readPicture(path); });
    addPicture(batch, entry, std::move(texture));
}

void AssetManager::addPicture(Batch& batch, const Entry& entry, Ref<Texture> picture) {
    // Other pictures do not hold the batch up. The texture gets its name at once in either case,
    // so descriptions find it.
    if (entry.isShownNext && !picture->prepare())
        batch.pictures.push_back(picture);
    addTexture(entry.name, std::move(picture));
}

void AssetManager::loadDocument(Batch& batch, const Entry& entry, const std::string& content) {
    try {
        // The first character decides, not the extension: a bracket or brace means JSON, and
        // everything else is read as XML.
        const char first = firstSignificant(content);
        if (first == '{' || first == '[') {
            _objects[entry.name] = json::parse(content);
            return;
        }
        XmlElement root = XmlElement::parse(content);
        if (isOneOf(root.name(), {"TextureAtlas", "font", "language"}))
            batch.documents.push_back({std::move(root), content});
        else
            _xmls[entry.name] = std::move(root);
    } catch (const FormatError& error) {
        log(entry.path.filename().string() + " 出错了!! " + error.what());
    }
}

void AssetManager::finish(Batch& batch) {
    for (auto& [name, decoded] : batch.sounds) {
        // A result can be taken only once, and `loadSome` has made sure that it is there, so this
        // does not wait.
        if (Ref<Sound> sound = decoded.get())
            _sounds[name] = std::move(sound);
        else
            log("Sound " + name + " cannot be read");
    }
    const auto isAtlas = [](const Document& document) { return document.root.name() == "TextureAtlas"; };
    // Atlases go first and take their pictures out of `_textures`. A font that names the same
    // picture would then find none.
    std::ranges::stable_partition(batch.documents, isAtlas);
    for (const Document& document : batch.documents) {
        guarded([&] {
            if (isAtlas(document))
                finishAtlas(document.root);
            else if (document.root.name() == "font")
                finishFont(document);
            else
                addLanguage(document.root);
        });
    }
}

void AssetManager::finishAtlas(const XmlElement& description) {
    const std::string name = files::fromUrl(description.attribute("imagePath")).stem().string();
    // Takes the sheet out of the single pictures: for "img/city.png" the name "city" then leads to
    // the atlas only. The picture may also come from an earlier batch.
    const auto picture = _textures.extract(name);
    if (picture.empty())
        return info("No picture for atlas '" + name + "'");
    addTextureAtlas(name, makeAtlas(picture.mapped(), description));
}

void AssetManager::finishFont(const Document& description) {
    const XmlElement page = description.root.child("pages").child("page");
    const std::string name = files::fromUrl(page.attribute("file")).stem().string();
    const auto picture = _textures.extract(name);
    if (picture.empty())
        return info("No picture for font '" + name + "'");
    info("Adding bitmap font '" + name + "'");
    BitmapFont::add(name, make<BitmapFont>(description.text, picture.mapped()));
}

void AssetManager::addTexture(const std::string& name, Ref<Texture> texture) {
    if (_textures.contains(name))
        info("Warning: name was already in use; the previous texture will be replaced.");
    _textures[name] = std::move(texture);
}

void AssetManager::addTextureAtlas(const std::string& name, Ref<TextureAtlas> atlas) {
    if (_atlases.contains(name))
        info("Warning: name was already in use; the previous atlas will be replaced.");
    _atlases[name] = std::move(atlas);
}

// The first text of a key wins, and a batch is loaded from its end: if two files queued together
// give the same key, the one queued last decides.
void AssetManager::addLanguage(const XmlElement& document) {
    info("Adding language '" + document.attribute("name") + "'");
    // The files write the end of a line as "\n".
    for (const XmlElement& entry : document.children("language"))
        if (!_language.try_emplace(entry.attribute("key"), replaceAll(entry.attribute("value"), "\\n", "\n")).second)
            info("Duplicate language key:" + entry.attribute("key"));
}

std::string AssetManager::getLanguage(const std::string& key) {
    if (const auto text = _language.find(key); text != _language.end())
        return text->second;
    // A missing key is reported once, however often a screen asks for it.
    if (_missingTexts.insert(key).second)
        log("Missing text " + key);
    return {};
}

Ref<Texture> AssetManager::getTexture(const std::string& name, const std::string& atlasName) {
    if (!atlasName.empty()) {
        const std::string key = cacheKey(atlasName, name);
        if (const auto cached = _textures.find(key); cached != _textures.end())
            return cached->second;
        const TextureAtlas* atlas = getTextureAtlas(atlasName);
        // A null from the atlas is stored, too, so the next request with this atlas name ends at
        // the lookup above.
        return atlas ? _textures[key] = atlas->texture(name) : nullptr;
    }
    if (const auto single = _textures.find(name); single != _textures.end())
        return single->second;
    // Atlases are asked in the order of their names, and the first that has the picture wins. The
    // second call stores it: "house" from "city" is kept as "city-house".
    for (const auto& [candidate, atlas] : _atlases)
        if (atlas->texture(name))
            return getTexture(name, candidate);
    return nullptr;
}

std::vector<Ref<Texture>> AssetManager::getTextures(const std::string& prefix, const std::string& atlasName) {
    if (!atlasName.empty()) {
        const TextureAtlas* atlas = getTextureAtlas(atlasName);
        return atlas ? atlas->textures(prefix) : std::vector<Ref<Texture>>();
    }
    // Names are collected before any picture is fetched, because `getTexture` adds entries to the
    // map that is read here.
    std::vector<std::string> names;
    for (const auto& [name, texture] : _textures)
        if (name.starts_with(prefix))
            names.push_back(name);
    for (const auto& [name, atlas] : _atlases)
        std::ranges::copy(atlas->names(prefix), std::back_inserter(names));
    // Upper and lower case count the same, but digits are compared as text: "walk10" comes before
    // "walk2", while "walk02" comes before "walk10".
    std::ranges::stable_sort(names, {}, toLowerAscii);
    std::vector<Ref<Texture>> textures;
    for (const std::string& name : names)
        textures.push_back(getTexture(name));
    return textures;
}

// The caller gets no share in the atlas, so the pointer must not be kept beyond its removal or
// replacement.
TextureAtlas* AssetManager::getTextureAtlas(const std::string& name) const {
    const auto atlas = _atlases.find(name);
    return atlas == _atlases.end() ? nullptr : atlas->second.get();
}

Ref<Sound> AssetManager::getSound(const std::string& name) const {
    const auto sound = _sounds.find(name);
    return sound == _sounds.end() ? nullptr : sound->second;
}

XmlElement AssetManager::getXml(const std::string& name) const {
    const auto xml = _xmls.find(name);
    return xml == _xmls.end() ? XmlElement() : xml->second;
}

Value AssetManager::getObject(const std::string& name) const {
    const auto object = _objects.find(name);
    return object == _objects.end() ? Value() : object->second;
}

Ref<SoundChannel> AssetManager::playSound(const std::string& name, double startTime, int loops,
                                          const SoundTransform& transform) {
    const Ref<Sound> sound = getSound(name);
    return sound ? sound->play(startTime, loops, transform) : nullptr;
}

void AssetManager::removeTextureAtlas(const std::string& name) {
    _atlases.erase(name);
    _battleAtlases.erase(name);
    // Some features count on pictures of other atlases going along when their key holds the name; the next look finds
    // them again.
    std::erase_if(_textures, [&](const auto& entry) { return entry.first.find(name + "-") != std::string::npos; });
}

void AssetManager::removeBattleAtlases(const std::set<std::string>& kept) {
    // Goes through a copy, since `removeTextureAtlas` erases from the set itself.
    for (const std::string& name : std::set(_battleAtlases))
        if (!kept.contains(name))
            removeTextureAtlas(name);
}

void AssetManager::removeTexture(const std::string& name) {
    _textures.erase(name);
}

void AssetManager::removeSound(const std::string& name) {
    _sounds.erase(name);
}

void AssetManager::removeXml(const std::string& name) {
    _xmls.erase(name);
}

void AssetManager::removeAllXml() {
    _xmls.clear();
}

}
