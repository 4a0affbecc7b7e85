namespace Corvel.Model.Battle.Entity;

/// <summary>Thorns hurt those who attacked their carrier.</summary>
public readonly record struct ThornsDamageResult
{
    public ThornsDamageResult(IReadOnlyList<TrueDamageHistory> thornsDamages, string thornsOwner, bool triggeredByGems)
    {
        thornsDamages.ThrowIfNull(nameof(thornsDamages));
        thornsOwner.ThrowIfNull(nameof(thornsOwner));
        ThornsDamages = thornsDamages;
        SourceId = thornsOwner;
        TriggeredByGems = triggeredByGems;
    }

    /// <summary>One entry for each attacker that was hurt.</summary>
    public IReadOnlyList<TrueDamageHistory> ThornsDamages { get; }

    /// <summary>The carrier of the thorns.</summary>
    public string SourceId { get; }

    /// <summary>The thorns answered gems, not an ability.</summary>
    public bool TriggeredByGems { get; }
}
