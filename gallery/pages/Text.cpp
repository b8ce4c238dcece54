/*
 * Shows what labels can do: sizes, styles, markup, wrapped and aligned paragraphs, a font of
 * pictures, turned and scaled text, and a mix of scripts. Nearly all of it goes through putText,
 * which places a label, gives it a format and returns it for further settings. The sections stand
 * at fixed coordinates, so a larger one can run into its neighbour.
 */
#include "engine/app/Pictures.h"
#include "engine/display/Quad.h"
#include "engine/storage/Files.h"
#include "engine/text/FontLibrary.h"
#include "gallery/Pages.h"

namespace gallery {

namespace {

constexpr std::uint32_t white = 0xFFFFFF;

Label* putText(Page& page, double x, double y, std::string text, const Ref<TextFormat>& format) {
    Label* const label = page.put(x, y, make<Label>(std::move(text)));
    label->setFormat(format);
    return label;
}

void putSizes(Page& page) {
    page.note(0, 0, "Sizes");
    double y = 22;
    for (const int size : {12, 15, 18, 24, 32, 48}) {
        putText(page, 0, y, std::to_string(size) + " Dragon 龙 ★×3", make<TextFormat>(size, white));
        // Moves down in step with the size: 12 adds 15.6, so the next line stands at 37.6. After
        // 48 it has reached 215.7, still above the paragraphs at 250.
        y += size * 1.3;
    }
}

void putLooks(Page& page) {
    page.note(440, 0, "Looks");
    // Each look has a format of its own, completed before a label receives it.
    const auto italic = make<TextFormat>(20, white);
    italic->italic = true;
    const auto underlined = make<TextFormat>(20, white);
    underlined->underline = true;
    const auto spaced = make<TextFormat>(20, white);
    spaced->letterSpacing = 4;
    const auto typed = make<TextFormat>(20, white);
    typed->face = FontLibrary::inputFace;
    putText(page, 440, 24, "Bold 粗体", make<TextFormat>(20, white, true));
    putText(page, 600, 24, "Italic 斜体", italic);
    putText(page, 440, 54, "Underlined", underlined);
    putText(page, 600, 54, "Spaced", spaced);
    putText(page, 440, 84, "Coloured", make<TextFormat>(20, 0xFF9040));
    putText(page, 600, 84, "As typed 输入", typed);

    page.note(440, 126, "Markup");
    // The &lt; and &gt; stand for angle brackets that are to be seen and not read as a tag.
    putText(page, 440, 148,
            "Deals <font color='#ff6040' size='26'>350</font> damage,\n<u>heals</u> <font color='#60e070'>+12</font> "
            "&lt;<b>all</b>&gt; 英雄",
            make<TextFormat>(20, white))
        ->setMarkup(true);
}

void putParagraphs(Page& page) {
    constexpr const char* text = "The caravan leaves at dawn, and whoever holds the northern gate decides who may "
                                 "follow. 商队黎明出发，守住北门的人决定谁可以跟随。";
    constexpr std::pair<const char*, TextAlign> columns[] = {
        {"Wrapped at the left", TextAlign::Left}, {"Centred", TextAlign::Center}, {"At the right", TextAlign::Right}};
    double x = 0;
    for (const auto& [name, align] : columns) {
        page.note(x, 250, name);
        // Placed before the label, so it lies behind it. The label is 232 wide and starts 8
        // further in, which leaves 8 free on both sides of the 248.
        page.put(x, 274, make<Quad>(248, 190, 0x140D2E));
        const auto format = make<TextFormat>(17, white);
        format->align = align;
        format->leading = 3;
        Label* const label = putText(page, x + 8, 280, text, format);
        // Wrapping needs the width set below as its limit, and the alignment shows against that
        // same width.
        label->setWordWrap(true);
        label->setWidth(232);
        x += 264;
    }
}

/// Digits that were drawn as pictures, with their description beside them.
void putBitmapFont(Page& page) {
    const Ref<TextureAtlas> atlas =
        loadAtlas("assets/atlasATF/preload/cardParts.atf", "assets/atlasXML/preload/cardParts.xml");
    const auto description = files::read(files::directories().application / "assets/embed/bmpFont45.fnt");
    // Leaves before the heading is placed, so without the pictures or their description the whole
    // section is absent.
    if (!atlas || !description)
        return;
    page.note(0, 490, "A font of pictures, plain, tinted and in half the size");
    const auto font = make<BitmapFont>(*description, atlas->texture("bmpFont45"));
    double x = 0;
    // The u makes the colour unsigned like white. Without it the pairs would differ in type and
    // the list would not compile.
    for (const auto& [size, color] : {std::pair(45, white), std::pair(45, 0xFF9040u), std::pair(22, white)}) {
        const auto format = make<TextFormat>(size, color);
        format->bitmapFont = font;
        putText(page, x, 516, "+1234567", format);
        x += 270;
    }
}

}

void showText(Page& page) {
    putSizes(page);
    putLooks(page);
    putParagraphs(page);
    putBitmapFont(page);

    page.note(0, 600, "Turned and enlarged texts stay sharp");
    // The negative angle lifts the right end, so the label starts low, at 680.
    putText(page, 30, 680, "Northern Gate", make<TextFormat>(20, white))->setRotation(radians(-6));
    // Scaled from 16 to the height of size 48, to compare with real type of that size.
    putText(page, 300, 622, "Gate 门", make<TextFormat>(16, white))->setScale(3);

    page.note(520, 600, "Names from everywhere");
    putText(page, 520, 624, "Łukasz Żółć, Nguyễn\nЇжак, Βαλέρια, 김민준 🐉\n✿ღKaito彡★ 🔥👑❤️😀",
            make<TextFormat>(20, white));
}

}
