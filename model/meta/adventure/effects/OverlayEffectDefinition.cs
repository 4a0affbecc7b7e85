namespace Corvel.Model.Adventure.ContentDefinitions;

/// <summary>An effect over the whole map, such as rain.</summary>
public sealed class OverlayEffectDefinition : IValidData
{
    public string EffectPrefabPath { get; init; } = null!;

    public void ThrowIfInvalid() => EffectPrefabPath.ThrowIfNullOrEmpty(nameof(EffectPrefabPath));
}
