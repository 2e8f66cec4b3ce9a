#pragma once

#include <cstddef>
#include <vector>

namespace kirzo {

// One place in a wave.
struct FormationSingly {
    int objectType;     // 0: empty; the group decides what the others mean
    float rowOffset;    // how far behind its row it comes, in rows
};

// Yields the waves of a formation one after the other, then starts over.
class FormationArrayGenerator {
public:
    static constexpr int lastFormation = 53;
    explicit FormationArrayGenerator(int formationId = 0) { setFormationId(formationId); }
    void setFormationId(int id);                          // begins with its first wave
    int getFormationId() const { return formationId; }    // 0: none, so nothing to generate

    // The next wave: five lanes a row, the nearest row first.
    const std::vector<FormationSingly>& genarate();
    const std::vector<FormationSingly>& getSlots() const { return *slots; }    // of the latest wave
    int getOccupiedCount() const;

private:
    int formationId = 0;
    const std::vector<std::vector<FormationSingly>>* waves;
    size_t next = 0;
    const std::vector<FormationSingly>* slots = nullptr;
};

}
