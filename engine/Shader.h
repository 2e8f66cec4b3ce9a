#pragma once

#include "engine/Ref.h"

#include <string>

namespace engine {

inline constexpr const char* defaultShaderKey = "ShaderPositionTextureColor";

// A GL program for textured quads: attributes a_position 0, a_color 1, a_texCoord 2; uniforms u_matrix,
// u_texture. It is compiled on first use, and again if the GL context was lost.
class Shader : public Ref {
public:
    static Ptr<Shader> create(std::string vertexSource, std::string fragmentSource);
    static Ptr<Shader> createFromFiles(const std::string& vertexFile, const std::string& fragmentFile);
    ~Shader() override;

    // Shaders by key; the default shader is there from the start. Null if there is none.
    static Shader* cached(const std::string& key);
    static void cache(const std::string& key, const Ptr<Shader>& shader);

private:
    friend class Renderer;
    Shader(std::string vertexSource, std::string fragmentSource);
    void use(const float* matrix);    // compiles when necessary
    void compile();

    std::string vertexSource, fragmentSource;
    unsigned program = 0, generation = 0;    // of the GL context that holds the program
    int matrixLocation = -1;
};

}
