namespace Corvel.UI.Character;

/// <summary>A number of one piece beside that of another.</summary>
public enum StatEquality
{
    Equal = 0,
    Greater = 1,
    Lesser = 2,
}

/// <summary>A piece of clothing that a character could put on, compared with what is worn there now.</summary>
public sealed class EquipmentPreviewViewModel : IViewModel
{
    readonly InventoryItem? _worn;

    public EquipmentPreviewViewModel(EquipmentSlot slot, InventoryItem equipment, InventoryItem targetCharacter, InventoryItem? owner)
    {
        (Equipment, Owner) = (equipment, owner);
        OwnerIsTarget = targetCharacter.Equals(owner);
        _worn = targetCharacter.GetEquipmentAtSlot(slot);
        HealthStatEquality = Compare(HealthDifference == 0, HealthIsGreaterThanEquipped);
        AttackStatEquality = Compare(AttackDifference == 0, AttackIsGreaterThanEquipped);
    }

    public InventoryItem Equipment { get; }

    /// <summary>Who wears it now.</summary>
    public InventoryItem? Owner { get; }

    public bool HasOwner => Owner is not null;

    public bool OwnerIsTarget { get; }

    public bool SomebodyElseWearsIt => HasOwner && !OwnerIsTarget;

    public bool HealthIsGreaterThanEquipped => _worn is null || Equipment.MaxHealth > _worn.MaxHealth;

    public bool HealthIsEqualToEquipped => _worn is not null && Equipment.MaxHealth == _worn.MaxHealth;

    public bool AttackIsGreaterThanEquipped => _worn is null || Equipment.MaxAttack > _worn.MaxAttack;

    public bool AttackIsEqualToEquipped => _worn is not null && Equipment.MaxAttack == _worn.MaxAttack;

    public StatEquality HealthStatEquality { get; }

    public StatEquality AttackStatEquality { get; }

    /// <summary>It lies in a drawer, and the character would gain by it.</summary>
    public bool IsFreeGain => !HasOwner && HealthStatEquality != StatEquality.Lesser && AttackStatEquality != StatEquality.Lesser
        && (HealthDifference, AttackDifference) != (0, 0);

    /// <summary>The one to put on.</summary>
    public bool IsBest { get; set; }

    public bool IsOneOfMany => !OwnerIsTarget && !IsBest;

    /// <summary>Beside nothing the difference would say the same number twice.</summary>
    public bool IsCompared => _worn is not null;

    /// <summary>How much better or worse, as whole numbers on the screen show it.</summary>
    public long HealthDifference => Math.Abs((long)Equipment.MaxHealth - (long)(_worn?.MaxHealth ?? 0));

    public long AttackDifference => Math.Abs((long)Equipment.MaxAttack - (long)(_worn?.MaxAttack ?? 0));

    static StatEquality Compare(bool isEqual, bool isGreater) => isEqual ? StatEquality.Equal : isGreater ? StatEquality.Greater : StatEquality.Lesser;
}
