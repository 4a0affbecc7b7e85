namespace Corvel.Model.Battle.Match3;

/// <summary>The gems that one effect of an ability changed, in their new state.</summary>
public readonly struct GemChangeResult : IEquatable<GemChangeResult>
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

    /// <summary>The map must be the very same object.</summary>
    public bool Equals(GemChangeResult other) =>
        EffectId == other.EffectId && ReferenceEquals(ChangedGems, other.ChangedGems) && SourceId == other.SourceId;

    public override bool Equals(object? obj) => obj is GemChangeResult other && Equals(other);

    public override int GetHashCode() => HashCode.Combine(EffectId, SourceId);

    public static bool operator ==(GemChangeResult left, GemChangeResult right) => left.Equals(right);

    public static bool operator !=(GemChangeResult left, GemChangeResult right) => !left.Equals(right);
}
