/*
 * Draws sprites, layers, progress bars and particles on a small canvas and compares the pixels, or
 * the rectangle that was inked, with what the scene should show. Pictures are painted by functions
 * of x and y, and either become textures directly or are saved to a temporary folder that serves
 * as the search path, alone or as a page listed in an atlas. Frames, textures and the renderer are
 * shared objects, so the fixture empties the caches after each test. Canvas rows count from the
 * bottom, those of a picture from the top.
 */
#include "device/TemporaryFolder.h"
#include "engine/Renderer.h"
#include "engine/engine.h"
#include "tests/support/Canvas.h"

#include <chrono>
#include <fstream>
#include <thread>

using namespace engine;

namespace {

constexpr Color4 red{255, 0, 0, 255}, green{0, 255, 0, 255}, blue{0, 0, 255, 255}, clear{0, 0, 0, 0};

// A folder with one atlas page and loose files.
class Sprites : public testing::Test {
protected:
    Sprites() { Files::shared().setSearchPaths({folder}); }
    // Tests reuse names such as page.png and a.plist, so what is cached under them mustn't reach
    // the next test.
    ~Sprites() override {
        FrameCache::shared().removeAll();
        TextureCache::shared().removeAll();
    }
    // The stream is a temporary, so the file is closed and complete when this returns.
    void write(const std::string& name, const std::string& text) { std::ofstream(folder + name) << text; }
    // `frames` lists the name and the numbers of each frame in turn
    void writeAtlas(const std::string& name, const std::string& page,
                    const std::vector<std::string>& frames) {
        std::string list;
        // Takes the strings in pairs, so the list must have an even length.
        for (size_t i = 0; i < frames.size(); i += 2) {
            list += "<key>" + frames[i] + "</key><string>" + frames[i + 1] + "</string>";
        }
        write(name, "<plist><dict><key>pages</key><array><string>" + page +
                        "</string></array><key>frames</key><dict>" + list + "</dict></dict></plist>");
    }
    Ptr<Texture> texture(int width, int height, const std::function<Color4(int, int)>& color) {
        return Texture::createFromPicture(paint(width, height, color));
    }
    Ptr<Texture> plain(Color4 color) {
        return texture(2, 2, [color](int, int) { return color; });
    }

    // Has to stay above the folder, which is built from its path: members are initialised in the
    // order of their declaration.
    const device::TemporaryFolder temporary;
    const std::string folder = temporary.path + "/";
    Canvas canvas{32, 32};
};

// Every pixel has its own colour, but for an empty rim: 2 on the left, 1 on top, 3 on the right, 1 below.
Color4 patchwork(int x, int y) {
    // The factors keep each channel within 8 bits: the last inside pixel, (8, 6), gives 240, 240
    // and 55.
    bool inside = x >= 2 && x < 9 && y >= 1 && y < 7;
    return inside ? Color4{uint8_t(30 * x), uint8_t(40 * y), uint8_t(255 - 25 * x), 255} : clear;
}

TEST_F(Sprites, LookTheSameFromAnAtlasAsFromAFile) {
    ASSERT_TRUE(paint(12, 8, patchwork).save(folder + "loose.png"));
    // The page holds only the 7 x 6 inside of the patchwork, at (5, 4). All around it is green, so
    // a sprite that reads too far shows it.
    paint(20, 20, [](int x, int y) {
        bool inPart = x >= 5 && x < 12 && y >= 4 && y < 10;
        return inPart ? patchwork(x - 3, y - 3) : green;
    }).save(folder + "page.png");
    // 5 4 7 6 is the part on the page, 2 1 the rim cut off at its left and top, and 12 8 the size
    // of the whole picture.
    writeAtlas("a.plist", "page.png", {"packed.png", "0 5 4 7 6 2 1 12 8 1"});
    ASSERT_TRUE(FrameCache::shared().addAtlas("a.plist"));

    // The whole, both halves, a piece of the inside, a strip that includes the lower rim, and one
    // that lies entirely in the empty rim and so has no pixels on the page.
    const Rect rects[] = {{0, 0, 12, 8}, {0, 0, 6, 8},  {6, 0, 6, 8},
                          {3, 2, 4, 3},  {0, 5, 12, 3}, {10, 0, 2, 8}};
    for (const Rect& rect : rects) {
        for (bool flipped : {false, true}) {
            Picture seen[2];
            for (int i : {0, 1}) {
                auto sprite = Sprite::create(i ? "packed.png" : "loose.png", rect);
                ASSERT_TRUE(sprite);
                // The size includes the empty rim, although the atlas doesn't store it.
                EXPECT_EQ(sprite->getContentSize(), (Size{rect.width, rect.height}));
                sprite->setAnchorPoint(0, 0);
                sprite->setPosition(8, 8);
                sprite->setFlipY(flipped);
                seen[i] = canvas.draw(sprite);
            }
            EXPECT_EQ(seen[0].pixels, seen[1].pixels)
                << rect.x << ", " << rect.y << (flipped ? " flipped" : "");
        }
    }
}

TEST_F(Sprites, PicturesKeepTheirSizeAtAnyResolution) {
    // At a factor of 0.5, 12.5 pixels make 25 units. The dense picture has 3 pixels for one of the
    // other, so 37.5 / 3 = 12.5 gives the same 25. Their places on the page are rounded up to
    // whole pixels, 13 and 38.
    Director::shared().setContentScaleFactor(0.5f);
    paint(39, 39, [](int, int) { return red; }).save(folder + "page.png");
    writeAtlas("a.plist", "page.png",
               {"odd.png", "0 0 0 13 13 0 0 12.5 12.5 1", "dense.png", "0 0 0 38 38 0 0 37.5 37.5 3"});
    ASSERT_TRUE(FrameCache::shared().addAtlas("a.plist"));
    for (const char* name : {"odd.png", "dense.png"}) {
        auto sprite = Sprite::create(name);
        EXPECT_EQ(sprite->getContentSize(), (Size{25, 25}));
        sprite->setAnchorPoint(0, 0);
        canvas.draw(sprite);
        EXPECT_EQ(canvas.inked(), (Rect{0, 0, 25, 25}));
    }
    // The director is shared, so the factor must go back to 1 for the tests that follow.
    Director::shared().setContentScaleFactor(1);
}

// Paints blue whatever the node's colour or picture, so a blue pixel proves that this shader was
// used.
Ptr<Shader> blueShader() {
    return Shader::create("attribute vec4 a_position; uniform mat4 u_matrix; void main() { "
                          "gl_Position = u_matrix * a_position; }",
                          "void main() { gl_FragColor = vec4(0.0, 0.0, 1.0, 1.0); }");
}

TEST_F(Sprites, LayersAndProgressBarsUseTheirShader) {
    // Each of these would be red with its usual shader.
    const Ptr<Node> nodes[] = {
        ColorLayer::create({255, 0, 0, 255}, 32, 32),
        GradientLayer::create({255, 0, 0, 255}, {255, 0, 0, 255}, Size{32, 32}),
        ProgressBar::create(Sprite::create(texture(32, 32, [](int, int) { return red; }))),
    };
    // An empty bar would leave the tested pixel unpainted.
    static_cast<ProgressBar&>(*nodes[2]).setPercentage(100);
    for (const Ptr<Node>& node : nodes) {
        node->setShaderProgram(blueShader());
        canvas.draw(node);
        EXPECT_THAT(canvas.at(9, 9), looksLike(0, 0, 255));
    }
}

TEST_F(Sprites, AShaderSurvivesALostGraphicsContext) {
    auto shader = blueShader();
    auto sprite = Sprite::create(plain(red));
    // Enlarges the 2 x 2 picture to 80 x 80 around the corner of the canvas, enough to cover (9,
    // 9).
    sprite->setScale(40);
    // The second round uses the same shader and sprite in a new context, where what they had put
    // into the old one no longer exists.
    for (int context : {1, 2}) {
        sprite->setShaderProgram(shader);
        canvas.draw(sprite);
        EXPECT_THAT(canvas.at(9, 9), looksLike(0, 0, 255)) << context;
        sprite->setShaderProgram(Shader::cached(defaultShaderKey));
        canvas.draw(sprite);
        EXPECT_THAT(canvas.at(9, 9), looksLike(255, 0, 0)) << context;
        canvas.loseContext();
    }
}

TEST_F(Sprites, APictureIsFoundByNameInAnAtlasOrAFile) {
    // The sources differ in width, so the width tells where a picture came from: 8 for a file, 4
    // for a.plist, 2 for b.plist.
    paint(4, 4, [](int, int) { return red; }).save(folder + "page.png");
    Picture file = paint(8, 8, [](int, int) { return blue; });
    for (auto name : {"tile_x.png", "both.png", "word_en.png"}) file.save(folder + name);
    writeAtlas("a.plist", "page.png",
               {"tile_x.png", "0 0 0 4 4 0 0 4 4 1", "both.png", "0 0 0 4 4 0 0 4 4 1"});
    writeAtlas("b.plist", "page.png", {"both.png", "0 0 0 2 2 0 0 2 2 1"});
    // One list breaks off in the middle. The other asks for 4 x 4 pixels at (2, 2), which ends at
    // 6 on a page of 4.
    write("broken.plist", "<plist><dict><key>frames");
    writeAtlas("outside.plist", "page.png", {"a.png", "0 2 2 4 4 0 0 4 4 1"});
    auto width = [](const char* name) { return Sprite::create(name)->getContentSize().width; };

    EXPECT_EQ(width("both.png"), 8);
    EXPECT_FALSE(FrameCache::shared().addAtlas("broken.plist"));
    EXPECT_FALSE(FrameCache::shared().addAtlas("outside.plist"));
    EXPECT_FALSE(FrameCache::shared().addAtlas("missing.plist"));
    ASSERT_TRUE(FrameCache::shared().addAtlas("a.plist"));
    EXPECT_EQ(width("both.png"), 4);
    // This name is in a.plist as well, but here the file wins.
    EXPECT_EQ(width("tile_x.png"), 8);
    ASSERT_TRUE(FrameCache::shared().addAtlas("b.plist"));
    // Both atlases list both.png. Removing the first must leave the entry of the second, hence 2.
    FrameCache::shared().removeAtlas("a.plist");
    EXPECT_EQ(width("both.png"), 2);
    EXPECT_EQ(Sprite::create("missing.png"), nullptr);
    Files::shared().localizePicture = [](const std::string& name) {
        return name == "word.png" ? "word_en.png" : name;
    };
    // No word.png exists, so the picture can only come from the localized name.
    EXPECT_EQ(width("word.png"), 8);
    EXPECT_FALSE(Sprite::createOrEmpty("missing.png")->hasPicture());
}

TEST_F(Sprites, KeepTheirPictureWhenTheCacheOrGraphicsContextIsLost) {
    auto color = [](int x, int y) { return Color4{uint8_t(x * 16), uint8_t(y * 16), 0, 255}; };
    paint(16, 16, color).save(folder + "x.png");
    auto sprite = Sprite::create("x.png");
    sprite->setPosition(16, 16);
    Picture before = canvas.draw(sprite);
    // The sprite covers 8 to 23 both ways, so (23, 8) is column 15 of the lowest row, also 15, and
    // 15 * 16 = 240.
    ASSERT_THAT(canvas.at(23, 8), looksLike(240, 240, 0));

    TextureCache::shared().removeUnused();
    FrameCache::shared().removeAll();
    // The sprite still uses the texture, so it doesn't count as unused.
    EXPECT_TRUE(TextureCache::shared().find("x.png"));
    // Now the sprite alone keeps the texture, and has to get its pixels into the new context.
    TextureCache::shared().removeAll();
    canvas.loseContext();
    EXPECT_EQ(canvas.draw(sprite).pixels, before.pixels);
}

// A screen loads its pictures ahead by making sprites of them, which it drops.
TEST_F(Sprites, PicturesAreLoadedBeforeTheyAreFirstDrawn) {
    paint(4, 4, [](int, int) { return red; }).save(folder + "x.png");
    const size_t before = Texture::bytesInGL();
    Sprite::create("x.png");
    // Decoding goes on while this thread sleeps, and the result reaches GL in uploadDecoded(). The
    // limit of 10,000 waits of 1 ms ends the test if nothing arrives.
    for (int waits = 0; Texture::bytesInGL() == before && waits < 10'000; ++waits) {
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
        Texture::uploadDecoded();
    }
    ASSERT_GT(Texture::bytesInGL(), before);
    std::filesystem::remove(folder + "x.png");    // no longer needed
    auto sprite = Sprite::create("x.png");
    sprite->setAnchorPoint(0, 0);
    canvas.draw(sprite);
    EXPECT_THAT(canvas.at(2, 2), looksLike(255, 0, 0));
}

TEST_F(Sprites, BlendWithTheBackgroundNormallyOrAdditively) {
    struct Case {
        Blend blend;
        uint8_t opacity;
        int result;    // white drawn over a grey of 100
    };
    // Half opacity gives 128 + 100 * 127 / 255 = 178. Added light gives 100 + 76 = 176, and the
    // blend given by its two numbers must match additiveBlend.
    const Case cases[] = {{normalBlend, 0, 100},   {normalBlend, 128, 178},  {normalBlend, 255, 255},
                          {additiveBlend, 0, 100}, {additiveBlend, 76, 176}, {Blend{770, 1}, 76, 176}};
    for (const Case& each : cases) {
        auto ground = Sprite::create();
        ground->setTextureRect({0, 0, 32, 32});
        ground->setAnchorPoint(0, 0);
        ground->setColor({100, 100, 100});
        auto light = Sprite::create(plain({255, 255, 255, 255}));
        // The light becomes 16 x 16 and covers 8 to 24. The child, at (1, 1) and half the scale,
        // covers 12 to 20, so (16, 16) shows the child and (9, 9) the light alone.
        light->setScale(8);
        light->setPosition(16, 16);
        light->setBlend(each.blend);
        light->setOpacity(each.opacity);
        auto child = Sprite::create(plain(red));
        child->setPosition(1, 1);
        child->setScale(0.5f);
        light->addChild(child);
        ground->addChild(light);
        canvas.draw(ground);
        EXPECT_THAT(canvas.at(16, 16), looksLike(255, 0, 0)) << "children don't inherit the opacity";
        EXPECT_THAT(canvas.at(9, 9), looksLike(each.result, each.result, each.result)) << int(each.opacity);
    }
}

TEST_F(Sprites, ShowAPlainRectangleOrPartOfAPicture) {
    // Makes a painter whose first 4 columns have the given colour and the rest are green.
    auto left = [](Color4 color) { return [color](int x, int) { return x < 4 ? color : green; }; };
    auto sprite = Sprite::create();
    sprite->setAnchorPoint(0, 0);
    canvas.draw(sprite);
    EXPECT_EQ(canvas.inked(), Rect()) << "neither picture nor rectangle";

    sprite->setTextureRect({0, 0, 4.5f, 8});
    sprite->setColor({9, 99, 199});
    canvas.draw(sprite);
    EXPECT_THAT(canvas.at(2, 2), looksLike(9, 99, 199)) << "a block of its colour";

    sprite->setColor(white);
    sprite->setFrame(SpriteFrame::whole(texture(8, 8, left(red))));
    EXPECT_EQ(sprite->getContentSize().width, 8) << "a picture brings its own rectangle";
    // Narrows the picture again after the frame has reset the rectangle to 8. Column 6 must then
    // stay empty instead of showing green.
    sprite->setTextureRect({0, 0, 4.5f, 8});
    canvas.draw(sprite);
    EXPECT_THAT(canvas.at(3, 2), looksLike(255, 0, 0));
    EXPECT_THAT(canvas.at(6, 2), looksLike(0, 0, 0));

    sprite->setTextureRect({0, 0, 0, 8});
    canvas.draw(sprite);
    EXPECT_EQ(canvas.inked(), Rect()) << "width 0";
}

TEST_F(Sprites, CanRepeatOrStretchTheirPicture) {
    auto striped = texture(4, 4, [](int x, int) { return x < 2 ? red : blue; });
    // The rectangle is 8 times as wide as the picture, so what lies beyond column 3 depends on how
    // the texture continues.
    auto sprite = Sprite::create(striped, {0, 0, 32, 32});
    sprite->setAnchorPoint(0, 0);
    canvas.draw(sprite);
    EXPECT_THAT(canvas.at(16, 16), looksLike(0, 0, 255)) << "the edge is extended";
    striped->repeatHorizontally();
    canvas.draw(sprite);
    // Repeated every 4 columns, 16 falls on column 0, which is red, and 31 on column 3, which is
    // blue.
    EXPECT_THAT(canvas.at(16, 16), looksLike(255, 0, 0));
    EXPECT_THAT(canvas.at(31, 16), looksLike(0, 0, 255));

    auto dot = Sprite::create(plain(green));
    dot->setAnchorPoint(0, 0);
    dot->setPosition(4, 4);
    dot->setScale(10, 5);
    canvas.draw(dot);
    // 2 x 2 pixels at scales of 10 and 5 cover 4 to 23 across and 4 to 13 up. The two corners
    // checked below must have the full colour, not a faded one.
    EXPECT_EQ(canvas.inked(), (Rect{4, 4, 20, 10}));
    EXPECT_THAT(canvas.at(4, 4), looksLike(0, 255, 0)) << "hard edges";
    EXPECT_THAT(canvas.at(23, 13), looksLike(0, 255, 0)) << "hard edges";
}

// A strip of digits: the filter must not reach into the next one.
TEST_F(Sprites, AnEnlargedDigitShowsNothingOfTheNextDigit) {
    auto strip = texture(12, 4, [](int x, int) { return x < 4 ? green : x < 8 ? red : blue; });
    for (bool flipped : {false, true}) {
        auto digit = Sprite::create(strip, {4, 0, 4, 4});
        digit->setAnchorPoint(0, 0);
        digit->setScale(6);
        digit->setFlipY(flipped);
        canvas.draw(digit);
        EXPECT_EQ(canvas.inked(), (Rect{0, 0, 24, 24}));
        // At a scale of 6 the first pixel takes its colour from 4 + 0.5 / 6 = 4.08 in the strip.
        // That is within half a pixel of the green digit, which a linear filter would mix in.
        for (float x : {0, 23}) EXPECT_THAT(canvas.at(x, 12), looksLike(255, 0, 0)) << x;
    }
}

// Draws its children inside a clip, in pixels.
class Window : public Node {
public:
    explicit Window(const Rect& rect) : rect(rect) {}
    void visit() override {
        // The clip holds for whatever is drawn before it is popped, so each push needs its pop
        // after the children. The node's own position doesn't move it.
        Renderer::shared().pushClip(rect);
        Node::visit();
        Renderer::shared().popClip();
    }
    Rect rect;
};

TEST_F(Sprites, NestedClippingAreasShowOnlyTheirOverlap) {
    auto block = [](Color3 color) {
        auto sprite = Sprite::create();
        sprite->setTextureRect({0, 0, 32, 32});
        sprite->setAnchorPoint(0, 0);
        sprite->setColor(color);
        return sprite;
    };
    // The areas span 4 to 14 and 8 to 28, so they share 8 to 14.
    auto outer = make<Window>(Rect{4, 4, 10, 10}), inner = make<Window>(Rect{8, 8, 20, 20});
    auto after = block({0, 0, 255});
    inner->addChild(block({255, 0, 0}));
    outer->addChild(inner);
    outer->addChild(after);
    // Leaves the blue block at -20 to 12, so it covers (9, 9) but not column 13, where the red one
    // stays visible.
    after->setPosition(-20, 0);

    canvas.draw(outer);
    EXPECT_EQ(canvas.inked(), (Rect{4, 4, 10, 10}));
    EXPECT_THAT(canvas.at(9, 9), looksLike(0, 0, 255)) << "drawn later, under the outer clip alone";
    EXPECT_THAT(canvas.at(13, 13), looksLike(255, 0, 0));
    // Inside the outer clip but below the inner one, and to the right of the blue block.
    EXPECT_THAT(canvas.at(13, 7), looksLike(0, 0, 0));
}

TEST_F(Sprites, WithTheSamePictureShareADrawCall) {
    auto one = plain(red), other = plain(blue);
    auto root = Node::create();
    for (const auto& texture : {one, one, other, one}) {
        for (int i = 0; i < 5; ++i) root->addChild(Sprite::create(texture));
    }
    // Setting the shader that sprites use anyway mustn't split the batch.
    root->getChildren()[2]->setShaderProgram(Shader::cached(defaultShaderKey));
    canvas.draw(root);
    EXPECT_EQ(Renderer::shared().countQuads(), 20);
    // The runs are 10 of one picture, 5 of the other and 5 of the first again. The last 5 can't
    // join the first 10 without changing the order of drawing.
    EXPECT_EQ(Renderer::shared().countDrawCalls(), 3);
}

TEST_F(Sprites, AProgressBarFillsFromLeftToRight) {
    auto bar =
        ProgressBar::create(Sprite::create(texture(20, 4, [](int x, int) { return x < 10 ? red : blue; })));
    bar->setAnchorPoint(0, 0);
    // Of 20 columns, 50 percent shows 10. Values beyond 0 and 100 count as the nearer limit.
    const std::pair<float, float> cases[] = {{50, 10}, {100, 20}, {140, 20}, {-3, 0}};
    for (auto [percentage, width] : cases) {
        bar->setPercentage(percentage);
        canvas.draw(bar);
        EXPECT_EQ(canvas.inked().width, width) << percentage;
        if (width) {
            // At 50 percent this is the last visible column. It is red because the bar cuts the
            // picture off; one squeezed to half its width would be blue here.
            EXPECT_THAT(canvas.at(9, 2), looksLike(255, 0, 0)) << percentage;
        }
    }
}

TEST_F(Sprites, AGradientMeetsAPlainLayerWithoutASeam) {
    auto screen = Node::create();
    auto layer = ColorLayer::create({255, 255, 255, 255}, 32, 32);
    auto gradient = GradientLayer::create({255, 255, 255, 255}, {255, 255, 255, 0}, Size{32, 16});
    screen->addChild(layer);
    screen->addChild(gradient);
    for (float y : {16.f, 15.7f, 15.5f, 15.2f}) {    // moves down
        layer->setPosition(0, y);
        // The gradient is 16 high, so its opaque top edge meets the lower edge of the layer, also
        // between two pixels.
        gradient->setPosition(0, y - 16);
        canvas.draw(screen);
        for (int row = 31; row > 0; --row) {
            // Going up, the brightness rises by 255 / 16, about 16 a row, and then stays at white.
            // A gap or an overlap at the joint would show as a drop or a larger step.
            int step = canvas.at(5, row).r - canvas.at(5, row - 1).r;
            EXPECT_TRUE(step >= 0 && step <= 17) << step << " at " << row;
        }
    }
}

TEST_F(Sprites, ParticlesFlyAndThenDisappear) {
    paint(4, 4, [](int, int) { return Color4(); }).save(folder + "dot.png");
    write("sparks.plist",
          "<plist><dict><key>texture</key><string>dot.png</string><key>duration</key><string>0.5</string>"
          "<key>rate</key><string>20</string><key>life</key><string>0.25</string>"
          "<key>startSize</key><string>4</string><key>endSize</key><string>4</string>"
          "<key>speed</key><string>40</string><key>angle</key><string>90</string></dict></plist>");
    write("broken.plist",
          "<plist><dict><key>texture</key><string>dot.png</string><key>rate</key><string>many</string>");
    write("dead.plist", "<plist><dict><key>texture</key><string>dot.png</string><key>rate</key>"
                        "<string>9</string><key>life</key><string>-5</string></dict></plist>");
    EXPECT_EQ(Particles::create("broken.plist"), nullptr);
    // A life below 0 is refused, as is the list that breaks off.
    EXPECT_EQ(Particles::create("dead.plist"), nullptr);
    auto sparks = Particles::create("sparks.plist");
    ASSERT_TRUE(sparks);
    sparks->setPosition(4, 16);

    sparks->update(0.01f);
    EXPECT_EQ(sparks->countParticles(), 1) << "the first at once";
    for (int i = 0; i < 20; ++i) sparks->update(0.01f);
    // After 0.21 s at 20 a second, particles have started at 0, 0.05, 0.1, 0.15 and 0.2 s. None
    // has reached its life of 0.25 s.
    EXPECT_EQ(sparks->countParticles(), 5);
    canvas.draw(sparks);
    Rect seen = canvas.inked();
    EXPECT_NEAR(seen.maxX(), 4 + 0.2 * 40 + 2, 1) << "to the right, with half its size";
    EXPECT_NEAR(seen.height, 4, 1);

    // Goes on to 1.01 s. The last particle starts by 0.5 s and is gone by 0.75 s.
    for (int i = 0; i < 80; ++i) sparks->update(0.01f);
    EXPECT_FALSE(sparks->isActive());
    EXPECT_EQ(sparks->countParticles(), 0);
}

}

// A still window costs nothing: a frame that looks like the last one isn't drawn again.
TEST_F(Sprites, AnUnchangedSceneIsntDrawnAgain) {
    auto node = ColorLayer::create({255, 0, 0, 255}, 4, 4);
    Canvas canvas(8, 8);
    Renderer& renderer = Renderer::shared();
    // Draws the node in the given mode and tells whether the renderer really did so or kept the
    // last picture.
    auto draws = [&](Drawing what) {
        renderer.setDrawing(what);
        canvas.draw(node);
        return renderer.hasDrawn();
    };
    EXPECT_TRUE(draws(Drawing::changes));
    EXPECT_FALSE(draws(Drawing::changes));
    EXPECT_TRUE(draws(Drawing::always));
    node->setPosition(2, 0);
    EXPECT_FALSE(draws(Drawing::never));
    // The move is still to be shown, because the frame before was held back. A comparison with
    // that frame instead of the last one drawn would miss it.
    EXPECT_TRUE(draws(Drawing::changes));
    // Column 5 is covered only after the move, from 0 to 4 before and from 2 to 6 now.
    EXPECT_THAT(canvas.at(5, 1), looksLike(255, 0, 0));
    canvas.loseContext();
    // Nothing in the scene has changed, but the picture was lost with the context.
    EXPECT_TRUE(draws(Drawing::changes));
}
