namespace Corvel.Model.Battle.Match3;

/// <summary>The gems that one effect of an ability changed, in their new state.</summary>
public readonly record struct GemChangeResult
{
    public GemChangeResult(EffectId effectId, IReadOnlyDictionary<GridIndex, Gem> changedGems, string? sourceId)
    {
        changedGems.ThrowIfNull("");
        EffectId = effectId;
        ChangedGems = changedGems;
        SourceId = sourceId;
    }

    public EffectId EffectId { get; }

    public IReadOnlyDictionary<GridIndex, Gem> ChangedGems { get; }

    /// <summary>The entity whose ability it was.</summary>
    public string? SourceId { get; }
}
