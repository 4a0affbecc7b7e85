namespace Corvel.Model.Adventure.ContentDefinitions;

using Newtonsoft.Json;

/// <summary>Things strewn over tiles of some kinds, the same ones on every visit.</summary>
public sealed class DecorationEffectDefinition : IValidData
{
    readonly Lazy<ReadOnlySet<string>?> _targetTiles;
    readonly Lazy<ReadOnlySet<string>?> _effectPrefabPaths;

    public DecorationEffectDefinition()
    {
        _targetTiles = new(() => SemicolonSet.Parse(TargetTileText));
        _effectPrefabPaths = new(() => SemicolonSet.Parse(EffectPrefabPathText));
    }

    [JsonProperty("TargetTiles")]
    public string? TargetTileText { get; init; }

    [JsonProperty("EffectPrefabPaths")]
    public string? EffectPrefabPathText { get; init; }

    /// <summary>Up to one half all tiles are decorated, at 1 none is.</summary>
    public FixedPoint FrequencyThreshold { get; init; }

    public int RandomizationSeed { get; init; }

    [JsonIgnore]
    public ReadOnlySet<string>? TargetTiles => _targetTiles.Value;

    [JsonIgnore]
    public ReadOnlySet<string>? EffectPrefabPaths => _effectPrefabPaths.Value;

    public void ThrowIfInvalid()
    {
        TargetTiles.ThrowIfNullOrEmpty(nameof(TargetTiles));
        EffectPrefabPaths.ThrowIfNullOrEmpty(nameof(EffectPrefabPaths));
        FrequencyThreshold.ThrowIfNegative(nameof(FrequencyThreshold));
    }
}
