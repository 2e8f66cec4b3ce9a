/*
 * Reads a recipe from a plist file, then simulates and draws the particles it describes. create()
 * gives null if the recipe is unusable or its sprite can't be made. Each update() first moves the
 * living particles and removes the expired ones, then emits new ones at the recipe's rate. draw()
 * uses one sprite as a brush and sets it up anew for each particle. A stopped system emits nothing
 * more, but its particles live on to their end.
 */
#include "engine/Particles.h"

#include "engine/Files.h"
#include "engine/Log.h"
#include "engine/Sprite.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <pugixml.hpp>
#include <random>
#include <sstream>
#include <vector>

namespace engine {

namespace {

constexpr float maxAlive = 5000;    // more can only be a mistake in the file

// A value, and how far each particle's may differ from it.
struct Spread {
    float value = 0, spread = 0;
};

struct Recipe {
    std::string texture, blend;
    // A negative duration emits until stopSystem() is called.
    float duration = -1, rate = 0;
    Point area, gravity;
    Spread angle, speed, radial, tangential, life, startSize, endSize, turn, spin;
    Color4F startColor, endColor;
};

struct Particle {
    // Relative to the node's origin, which is also the centre for the radial and tangential pull.
    Point position, velocity;
    float radial, tangential;
    float age, life;
    float startSize, endSize;
    float turn, spin;
};

std::istream& operator>>(std::istream& in, Point& point) { return in >> point.x >> point.y; }
std::istream& operator>>(std::istream& in, Color4F& color) {
    return in >> color.r >> color.g >> color.b >> color.a;
}
std::istream& operator>>(std::istream& in, Spread& range) {
    in >> range.value;
    if (in && !(in >> range.spread)) {    // the spread may be left out
        range.spread = 0;
        // Text such as "30" ends before a spread, which sets the fail bit. Only the end-of-file
        // bit is kept, so that readRecipe() doesn't take the short form for an error.
        in.clear(std::ios::eofbit);
    }
    return in;
}

bool readRecipe(const std::string& text, Recipe& recipe) {
    pugi::xml_document document;
    if (!document.load_buffer(text.data(), text.size())) return false;
    bool readable = true;
    pugi::xml_node list = document.child("plist").child("dict");
    // In a plist dictionary the value is the element after its key. A missing key leaves the
    // recipe's default, while a value that can't be read spoils the whole recipe.
    auto read = [&](const char* name, auto& value) {
        auto key = list.find_child(
            [name](pugi::xml_node node) { return std::string_view(node.text().get()) == name; });
        if (!key) return;
        std::istringstream in(key.next_sibling().text().get());
        in >> value;
        readable &= !in.fail();
    };
    read("texture", recipe.texture);
    read("blend", recipe.blend);
    read("duration", recipe.duration);
    read("rate", recipe.rate);
    read("area", recipe.area);
    read("angle", recipe.angle);
    read("speed", recipe.speed);
    read("gravity", recipe.gravity);
    read("radial", recipe.radial);
    read("tangential", recipe.tangential);
    read("life", recipe.life);
    read("startSize", recipe.startSize);
    read("endSize", recipe.endSize);
    read("startColour", recipe.startColor);
    read("endColour", recipe.endColor);
    read("turn", recipe.turn);
    read("spin", recipe.spin);
    // Rate times longest life estimates how many live at once: 100 per second for 2 seconds, give
    // or take 0.5, makes 250. The rate must be above 0 because update() divides by it.
    const float longestLife = recipe.life.value + recipe.life.spread;
    return readable && recipe.rate > 0 && longestLife > 0 && recipe.rate * longestLife <= maxAlive;
}

// Separate from the game's own random numbers, so that sparks don't change its luck.
float randomBetween(float low, float high) {
    // It starts from its default seed, so each run of the program draws the same sequence.
    static std::minstd_rand generator;
    return std::uniform_real_distribution<float>(0, 1)(generator) * (high - low) + low;
}
float draw(const Spread& range) {
    return randomBetween(range.value - range.spread, range.value + range.spread);
}

float mix(float start, float end, float share) { return start + (end - start) * share; }

uint8_t mixByte(float start, float end, float share) {
    // Clamped before the conversion, as the byte can't hold more than 255. Halfway from 0 to 1
    // gives 127.5, rounded to 128.
    return uint8_t(std::lround(255 * std::clamp(mix(start, end, share), 0.f, 1.f)));
}

}

struct Particles::System {
    Recipe recipe;
    Ptr<Sprite> brush;    // draws one particle after the other
    std::vector<Particle> particles;
    // untilNext is the time in seconds until the next particle is due. At 0, the first update
    // emits at once.
    float age = 0, untilNext = 0;
    bool active = true;

    void emit();
    void move(float dt);
};

Particles::Particles(std::unique_ptr<System> system) : system(std::move(system)) { scheduleUpdate(); }
// Defined where System is complete, which unique_ptr needs in order to delete it.
Particles::~Particles() = default;

Ptr<Particles> Particles::create(const std::string& file) {
    auto text = Files::shared().read(file);
    auto system = std::make_unique<System>();
    if (text && readRecipe(*text, system->recipe)) system->brush = Sprite::create(system->recipe.texture);
    // The brush is still null after a failure in any of the steps above, so one check covers them
    // all.
    if (!system->brush) {
        log("Can't read the particles " + file);
        return nullptr;
    }
    const Recipe& recipe = system->recipe;
    system->brush->setBlend(recipe.blend == "additive" ? additiveBlend : normalBlend);
    system->particles.reserve(size_t(recipe.rate * (recipe.life.value + recipe.life.spread)) + 2);
    return adopt(new Particles(std::move(system)));
}

void Particles::stopSystem() { system->active = false; }
bool Particles::isActive() const { return system->active; }
int Particles::countParticles() const { return int(system->particles.size()); }
void Particles::setDuration(float seconds) { system->recipe.duration = seconds; }

void Particles::update(float dt) {
    // Moving comes before emitting, so a new particle is first drawn at its birthplace with age 0.
    system->move(dt);
    if (!system->active) return;
    // Emits as many as fell due in this frame and carries the rest over. At 100 per second and a
    // dt of 0.025, untilNext goes from 0 to -0.025, three particles follow, and 0.005 remains.
    for (system->untilNext -= dt; system->untilNext <= 0; system->untilNext += 1 / system->recipe.rate) {
        system->emit();
    }
    system->age += dt;
    // Checked after emitting, so even a duration of 0 gives one update's worth of particles.
    if (system->recipe.duration >= 0 && system->age >= system->recipe.duration) stopSystem();
}

void Particles::System::emit() {
    // Angles count clockwise from straight up, hence the sine for x and the cosine for y: 90
    // degrees at speed 100 gives the velocity (100, 0).
    float angle = engine::draw(recipe.angle) * std::numbers::pi_v<float> / 180;
    float speed = engine::draw(recipe.speed);
    particles.push_back({
        .position = {randomBetween(-recipe.area.x, recipe.area.x),
                     randomBetween(-recipe.area.y, recipe.area.y)},
        .velocity = {std::sin(angle) * speed, std::cos(angle) * speed},
        .radial = engine::draw(recipe.radial),
        .tangential = engine::draw(recipe.tangential),
        .age = 0,
        .life = engine::draw(recipe.life),
        .startSize = engine::draw(recipe.startSize),
        .endSize = engine::draw(recipe.endSize),
        .turn = engine::draw(recipe.turn),
        .spin = engine::draw(recipe.spin),
    });
}

void Particles::System::move(float dt) {
    for (Particle& particle : particles) {
        particle.age += dt;
        float distance = std::hypot(particle.position.x, particle.position.y);
        // A particle exactly at the centre has no outward direction; the zero vector avoids a
        // division by zero and leaves only gravity.
        Point outward = distance > 0 ? particle.position * (1 / distance) : Point();
        // A quarter turn clockwise: up (0, 1) becomes right (1, 0).
        Point clockwise{outward.y, -outward.x};
        Point pull = recipe.gravity + outward * particle.radial + clockwise * particle.tangential;
        particle.velocity = particle.velocity + pull * dt;
        particle.position = particle.position + particle.velocity * dt;
        particle.turn += particle.spin * dt;
    }
    // Survivors have an age below their life, which keeps their share in draw() below 1.
    std::erase_if(particles, [](const Particle& particle) { return particle.age >= particle.life; });
}

void Particles::draw() {
    const auto& [start, end] = std::tie(system->recipe.startColor, system->recipe.endColor);
    Sprite& brush = *system->brush;
    for (const Particle& particle : system->particles) {
        float share = particle.age / particle.life;
        brush.setPosition(particle.position);
        brush.setRotation(particle.turn);
        // A size that shrinks below 0 would mirror the sprite. Sizes are widths, and the height
        // follows in proportion: 16 with a picture 32 wide gives scale 0.5.
        float width = std::max(0.f, mix(particle.startSize, particle.endSize, share));
        brush.setScale(width / brush.getContentSize().width);
        brush.setColor(
            {mixByte(start.r, end.r, share), mixByte(start.g, end.g, share), mixByte(start.b, end.b, share)});
        brush.setOpacity(mixByte(start.a, end.a, share));
        // The brush has no parent, but visiting it from here draws it within this node's
        // transform, like a child.
        brush.visit();
    }
}

}
