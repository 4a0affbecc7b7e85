namespace Corvel.Model.Battle.Entity;

/// <summary>A change of mana. The default value stands for an entity that has none.</summary>
public readonly record struct ManaAlterationReceipt
{
    public ManaAlterationReceipt(
        string entityId,
        int manaDifference,
        int resultingMana,
        bool isFullMana,
        bool alteredByEffect,
        bool intendsToUseAbility)
    {
        entityId.ThrowIfNullOrEmpty(nameof(entityId));
        resultingMana.ThrowIfNegative(nameof(resultingMana));
        EntityId = entityId;
        ManaDifference = manaDifference;
        ResultingMana = resultingMana;
        IsFullMana = isFullMana;
        AlteredByEffect = alteredByEffect;
        IntendsToUseAbility = intendsToUseAbility;
    }

    public string EntityId { get; }

    public int ManaDifference { get; }

    public int ResultingMana { get; }

    public bool IsFullMana { get; }

    /// <summary>The change came from an ability, not from gems, turns or the use of an ability.</summary>
    public bool AlteredByEffect { get; }

    /// <summary>The enemy will use its activated ability when its turn comes; false for characters.</summary>
    public bool IntendsToUseAbility { get; }

    public override string ToString() =>
        $"{nameof(ManaAlterationReceipt)}: {nameof(EntityId)} {EntityId}, {nameof(ManaDifference)} {ManaDifference}, "
        + $"{nameof(ResultingMana)} {ResultingMana}, {nameof(IsFullMana)} {IsFullMana}, "
        + $"{nameof(AlteredByEffect)} {AlteredByEffect}, {nameof(IntendsToUseAbility)} {IntendsToUseAbility}";
}
