namespace Corvel.Battle;

/// <summary>Parts what one figure wears from the material that all of its kind share.</summary>
static class OwnMaterial
{
    /// <summary>All renderers with this shader get one copy of the first one's material; none if no renderer has it.</summary>
    public static Material? Share(IEnumerable<Renderer> renderers, string shader)
    {
        Material? own = null;
        foreach (var renderer in renderers)
            if (renderer.Material?.ShaderName == shader) renderer.Material = own ??= renderer.Material.Copy();
        return own;
    }
}
