namespace Corvel.Model.Adventure.ContentDefinitions;

using Newtonsoft.Json;

/// <summary>What moves on the map of a stage besides the player.</summary>
[ContentType("AdventureStageEffectsDefinition", "Adventure", "{ContentType}", true)]
public sealed class AdventureStageEffectsDefinition : IGameDataEntry, IValidData
{
    public AdventureStageEffectsDefinition()
    {
    }

    public AdventureStageEffectsDefinition(
        string id,
        string stageId,
        IReadOnlyList<OverlayEffectDefinition>? overlayEffects,
        IReadOnlyList<DecorationEffectDefinition>? decorationEffects,
        IReadOnlyList<LiquidAreaDefinition>? liquidAreas)
    {
        id.ThrowIfNull(nameof(id));
        stageId.ThrowIfNull(nameof(stageId));
        Id = id;
        StageId = stageId;
        OverlayEffects = overlayEffects;
        DecorationEffects = decorationEffects;
        LiquidAreas = liquidAreas;
    }

    public string Id { get; init; } = null!;

    public string StageId { get; init; } = null!;

    [JsonConverter(typeof(NestedJsonConverter))]
    public IReadOnlyList<OverlayEffectDefinition>? OverlayEffects { get; init; }

    [JsonConverter(typeof(NestedJsonConverter))]
    public IReadOnlyList<DecorationEffectDefinition>? DecorationEffects { get; init; }

    [JsonConverter(typeof(NestedJsonConverter))]
    public IReadOnlyList<LiquidAreaDefinition>? LiquidAreas { get; init; }

    [JsonIgnore]
    public bool HasOverlayEffects => !OverlayEffects.IsNullOrEmpty();

    [JsonIgnore]
    public bool HasDecorationEffects => !DecorationEffects.IsNullOrEmpty();

    [JsonIgnore]
    public bool HasLiquidAreas => !LiquidAreas.IsNullOrEmpty();

    public void ThrowIfInvalid()
    {
        Id.ThrowIfNullOrEmpty(nameof(Id));
        StageId.ThrowIfNullOrEmpty(nameof(StageId));
        OverlayEffects.ThrowIfNull(nameof(OverlayEffects));
        DecorationEffects.ThrowIfNull(nameof(DecorationEffects));
        LiquidAreas.ThrowIfNull(nameof(LiquidAreas));
        foreach (var effect in OverlayEffects.Concat<IValidData>(DecorationEffects).Concat(LiquidAreas))
            effect.ThrowIfInvalid();
    }
}
