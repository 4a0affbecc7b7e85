/*
 * Records for the animation queue which gem, at which place on the grid, struck which target.
 */
namespace Corvel.Model.Battle.Ability;

/// <summary>The ability of a special gem hits a target.</summary>
public readonly record struct GemAbilityImpactReceipt
{
    public GemAbilityImpactReceipt(Gem gem, GridIndex gemIndex, string targetEntityId)
    {
        // The gem is checked before the target id: a gem that owns no ability is refused with an
        // ArgumentException, whatever the target.
        if (!gem.IsAbilityOwner)
            throw new ArgumentException("Cannot create a GemAbilityImpactReceipt with a non-ability gem!");
        targetEntityId.ThrowIfNullOrEmpty(nameof(targetEntityId));
        Gem = gem;
        GemIndex = gemIndex;
        TargetEntityId = targetEntityId;
    }

    public Gem Gem { get; }

    public GridIndex GemIndex { get; }

    public string TargetEntityId { get; }

    public override string ToString() =>
        $"{nameof(GemAbilityImpactReceipt)}: {nameof(Gem)} {Gem}, {nameof(GemIndex)} {GemIndex}, "
        + $"{nameof(TargetEntityId)} {TargetEntityId}";
}
