namespace Corvel.Model.Adventure.ContentDefinitions;

using Corvel.Model.Ged;
using Newtonsoft.Json;
using Orlend.Sdk.Math;

/// <summary>Things strewn over tiles of some kinds, the same ones on every visit.</summary>
public sealed class DecorationEffectDefinition : IValidData
{
    readonly Lazy<ReadOnlySet<string>?> targetTiles;
    readonly Lazy<ReadOnlySet<string>?> effectPrefabPaths;

    public DecorationEffectDefinition()
    {
        targetTiles = new(() => SemicolonSet.Parse(TargetTileText));
        effectPrefabPaths = new(() => SemicolonSet.Parse(EffectPrefabPathText));
    }

    [JsonProperty("TargetTiles")]
    public string? TargetTileText { get; init; }

    [JsonProperty("EffectPrefabPaths")]
    public string? EffectPrefabPathText { get; init; }

    /// <summary>From 0, where all tiles are decorated, to 1, where none is.</summary>
    public FixedPoint FrequencyThreshold { get; init; }

    public int RandomizationSeed { get; init; }

    [JsonIgnore]
    public ReadOnlySet<string>? TargetTiles => targetTiles.Value;

    [JsonIgnore]
    public ReadOnlySet<string>? EffectPrefabPaths => effectPrefabPaths.Value;

    public void ThrowIfInvalid()
    {
        TargetTiles.ThrowIfNullOrEmpty(nameof(TargetTiles));
        EffectPrefabPaths.ThrowIfNullOrEmpty(nameof(EffectPrefabPaths));
        FrequencyThreshold.ThrowIfNegative(nameof(FrequencyThreshold));
    }
}
