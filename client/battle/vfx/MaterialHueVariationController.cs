namespace Corvel.Battle;

/// <summary>Gives each figure of a crowd a tone of its own.</summary>
public sealed class MaterialHueVariationController : Component
{
    protected override void OnStart() =>
        OwnMaterial.Share(Owner.AllInChildren<Renderer>(includeInactive: true), "Shader Graphs/EntityLit_Shad")?.SetFloat("_Hue", Chance.Range(0f, 360f));
}
