/*
 * Lets cameras draw into textures that surfaces then show, and joins many meshes into one. The
 * cameras make their textures in OnCreated and the surfaces fetch them in OnStarted, so the
 * textures must exist by then. Combie_Test gathers the renderers, appends their meshes one by one
 * and puts the result on its own node.
 */
#include "debug/scenes/pictures.h"

#include "core/Debugger.h"
#include "engine/camera.h"
#include "engine/model.h"
#include "engine/texture.h"

namespace game {

REGISTER(TestRTCamera, Component)
REGISTER(TestRTMesh, Component)
REGISTER(TestShader01, Component)
REGISTER(TestShader2, Component)
REGISTER(TestShaderResult, Component)
REGISTER(Combie_Test, Component)

namespace {

// Besides aiming the camera at the new texture, returns it, so the caller can keep it where the
// surfaces look for it.
Ptr<Texture> DrawInto(const Ref<Camera>& camera, int size) {
  const Ptr<Texture> picture = Texture::New(size, size);
  camera->target = picture;
  return picture;
}

void Show(const Ref<Node>& surface, const Ptr<Texture>& picture) {
  surface->Get<Renderer>()->material()->texture(picture);
}

// Adds a renderer's triangles, as they stand in the world, as a part of their own.
void Append(Mesh& mesh, const Renderer& from) {
  const Mesh& added = *from.mesh;
  const Node& place = *from.node();
  const auto first = static_cast<int>(mesh.vertices.size());
  // `parts` holds where each part after the first begins among the triangles, so the first mesh
  // adds no entry.
  if (first > 0) mesh.parts.push_back(static_cast<int>(mesh.triangles.size()));
  for (std::size_t i = 0; i < added.vertices.size(); ++i) {
    mesh.vertices.push_back(place.ToWorld(added.vertices[i]));
    // Missing uvs and colours are filled in, which keeps these lists as long as the list of
    // vertices.
    mesh.uvs.push_back(i < added.uvs.size() ? added.uvs[i] : Vec2(0));
    const Color own = i < added.colors.size() ? added.colors[i] : White;
    // The joined mesh has a single tint, so each renderer's own tint goes into its vertices.
    mesh.colors.push_back({own.r * from.tint.r, own.g * from.tint.g, own.b * from.tint.b, own.a * from.tint.a});
  }
  // Corners count from the mesh's own first vertex and must be shifted: behind 4 vertices, corner
  // 2 becomes 6.
  for (const int corner : added.triangles) mesh.triangles.push_back(first + corner);
}

}  // namespace

void TestRTCamera::OnCreated() { m_RenderTexture = DrawInto(Get<Camera>(), 256); }

void TestRTMesh::OnStarted() { Show(node(), m_rt->m_RenderTexture); }

void TestShader01::OnCreated() {
  constexpr float soft = 12;
  const Ref<Camera> camera = Get<Camera>();
  tex2 = DrawInto(camera, 256);
  camera->blur = soft;
}

void TestShader2::OnCreated() { tex0 = DrawInto(Get<Camera>(), 1024); }

void TestShaderResult::OnStarted() {
  Show(plain1, shader1->tex2);
  Show(plain2, shader2->tex0);
}

void Combie_Test::OnStarted() {
  Debugger::Log("What?");
  const std::vector<Ref<Renderer>> sources = node()->AllBelow<Renderer>();
  Debugger::Log("Cnt:" + std::to_string(sources.size()));
  const auto mesh = Ptr<Mesh>::New();
  std::vector<Ptr<Material>> materials;
  for (const Ref<Renderer>& source : sources) {
    // Skipped for the materials as well, so that they stay in step with the parts.
    if (!source->mesh) continue;
    Append(*mesh, *source);
    materials.push_back(source->shared);
  }
  for (const Ref<Renderer>& source : sources) source->node()->active(false);
  // This node may have been among the sources just switched off.
  node()->active(true);
  if (materials.empty()) return;
  // Append copies no normals, so they are made from the finished triangles.
  mesh->MakeNormals();
  const Ref<Renderer> whole = node()->GetOrAdd<Renderer>();
  whole->mesh = mesh;
  // The tints are already in the vertex colours; another one here would be multiplied in again.
  whole->tint = White;
  whole->shared = materials.front();
  // The first material belongs to the first part, the others to the entries of `parts` in the same
  // order: three meshes give two entries and two further materials.
  whole->sharedOfParts.assign(materials.begin() + 1, materials.end());
}

}  // namespace game
