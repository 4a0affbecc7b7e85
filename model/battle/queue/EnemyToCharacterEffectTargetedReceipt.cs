/*
 * Tells the animation queue which enemy aims at which character, naming both by id only.
 */
namespace Corvel.Model.Battle.Ability;

/// <summary>An enemy's ability targets a character.</summary>
public readonly record struct EnemyToCharacterEffectTargetedReceipt
{
    public EnemyToCharacterEffectTargetedReceipt(string sourceEntityId, string targetEntityId)
    {
        // Both ids are checked before either is stored, so a receipt built here names both sides.
        // The default value skips these checks.
        sourceEntityId.ThrowIfNullOrEmpty(nameof(sourceEntityId));
        targetEntityId.ThrowIfNullOrEmpty(nameof(targetEntityId));
        SourceEntityId = sourceEntityId;
        TargetEntityId = targetEntityId;
    }

    public string SourceEntityId { get; }

    public string TargetEntityId { get; }

    public override string ToString() =>
        $"{nameof(EnemyToCharacterEffectTargetedReceipt)}: {nameof(SourceEntityId)} {SourceEntityId}, "
        + $"{nameof(TargetEntityId)} {TargetEntityId}";
}
