#include "bench/Memory.h"

#include "backend/World.h"
#include "engine/Texture.h"

#include <atomic>
#include <cstdlib>
#include <malloc.h>
#include <new>

static std::atomic<size_t> allocated;

void* operator new(size_t size) {
    void* memory = std::malloc(size);
    if (!memory) throw std::bad_alloc();
    allocated.fetch_add(malloc_usable_size(memory), std::memory_order_relaxed);
    return memory;
}
void operator delete(void* memory) noexcept {
    allocated.fetch_sub(malloc_usable_size(memory), std::memory_order_relaxed);
    std::free(memory);
}
void operator delete(void* memory, size_t) noexcept { operator delete(memory); }

float memoryInUse(backend::World& world) {
    const size_t all = allocated;
    const auto copy = world.requests.recorded();    // shows the size of the log, which isn't counted
    return float(all - (allocated - all) + engine::Texture::bytesInGL()) / (1 << 20);
}
