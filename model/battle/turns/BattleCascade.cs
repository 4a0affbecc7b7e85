/*
 * Carries the outcome of one cascade from the referee to the turn's history: the gem matches, the
 * projectiles' results, the damage multiplier and the part of the animation queue that holds the
 * refill. The constructor fills the members and then checks them, so a bad value throws before
 * anyone gets the object. Values written later through the setters are checked only when
 * ThrowIfInvalid is called again.
 */
namespace Corvel.Model.Battle;

/// <summary>One cascade with everything that it set off.</summary>
public sealed class BattleCascade : IValidData
{
    public BattleCascade(
        GemCascade gemCascade,
        ProjectileCascadeResult projectileCascadeResults,
        int cascadeNumber,
        FixedPoint cascadeDamageMultiplier,
        PartialQueueRange gemShiftQueueRange)
    {
        GemCascade = gemCascade;
        ProjectileCascadeResults = projectileCascadeResults;
        CascadeNumber = cascadeNumber;
        CascadeDamageMultiplier = cascadeDamageMultiplier;
        GemShiftQueueRange = gemShiftQueueRange;
        ThrowIfInvalid();
    }

    public GemCascade GemCascade { get; set; }

    public ProjectileCascadeResult ProjectileCascadeResults { get; set; }

    /// <summary>1 for the cascade of the swap itself.</summary>
    public int CascadeNumber { get; set; }

    public FixedPoint CascadeDamageMultiplier { get; set; }

    public PartialQueueRange GemShiftQueueRange { get; set; }

    public void ThrowIfInvalid()
    {
        if (GemCascade == default) throw new ArgumentException("Default gem cascade is not supported");
        if (ProjectileCascadeResults == default) throw new NullReferenceException(nameof(GemCascade));
        CascadeNumber.ThrowIfNotPositive(nameof(CascadeNumber));
        // Unlike the cascade number, the multiplier may be 0.
        CascadeDamageMultiplier.ThrowIfNegative(nameof(CascadeDamageMultiplier));
    }
}
