namespace Corvel.Model.Battle.Ability.TemporaryEffects;

/// <summary>A temporary effect ended: on demand when forced, else by running out.</summary>
public readonly record struct TemporaryEffectRemovedReceipt(
    string OwnerLocalId, TemporaryEffectId TemporaryEffectId, bool ForceRemoved)
{
    public override string ToString() =>
        $"{nameof(TemporaryEffectRemovedReceipt)}: {nameof(OwnerLocalId)} {OwnerLocalId}, "
        + $"{nameof(TemporaryEffectId)} {TemporaryEffectId}, {nameof(ForceRemoved)} {ForceRemoved}";
}
