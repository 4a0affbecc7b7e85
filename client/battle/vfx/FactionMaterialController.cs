/*
 * Turns the configured faction materials into a lookup on waking, from which each colour change
 * dresses the affected renderers.
 */
namespace Corvel.Common.Effects;

/// <summary>Gives a part of an effect the material of a faction.</summary>
public sealed class FactionMaterialController : FactionColorController
{
    [Setting] List<FactionColorToMaterial> _factionMaterials = [];
    [Setting] List<Renderer> _affectedRenderers = [];
    Dictionary<FactionColor, Material?> _materials = [];

    public override void SetColor(FactionColor color)
    {
        // One copy serves the whole list of renderers. A colour without an entry throws, while an
        // entry with a null material leaves them with none.
        var own = _materials[color]?.Copy();
        foreach (var renderer in _affectedRenderers) renderer.Material = own;
    }

    protected override void OnWake() => _materials = LookUp(_factionMaterials.Select(entry => (entry.Color, entry.Material)), "material");
}

[SettingGroup]
public sealed class FactionColorToMaterial
{
    public FactionColor Color { get; set; }

    public Material? Material { get; set; }
}
