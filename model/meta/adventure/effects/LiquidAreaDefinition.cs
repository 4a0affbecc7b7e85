namespace Corvel.Model.Adventure.ContentDefinitions;

using Newtonsoft.Json;

/// <summary>Tiles that flow.</summary>
public sealed class LiquidAreaDefinition : IValidData
{
    readonly Lazy<ReadOnlySet<string>?> _targetTiles;

    public LiquidAreaDefinition() => _targetTiles = new(() => SemicolonSet.Parse(TargetTileText));

    [JsonProperty("TargetTiles")]
    public string? TargetTileText { get; init; }

    public string EffectTilePath { get; init; } = null!;

    public string EffectMaterialPath { get; init; } = null!;

    [JsonIgnore]
    public ReadOnlySet<string>? TargetTiles => _targetTiles.Value;

    public void ThrowIfInvalid()
    {
        TargetTiles.ThrowIfNullOrEmpty(nameof(TargetTiles));
        EffectTilePath.ThrowIfNullOrEmpty(nameof(EffectTilePath));
        EffectMaterialPath.ThrowIfNullOrEmpty(nameof(EffectMaterialPath));
    }
}
