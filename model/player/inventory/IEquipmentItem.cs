namespace Corvel.Model;

/// <summary>A piece of equipment.</summary>
public interface IEquipmentItem
{
    int Level { get; }

    EquipmentSlot EquipmentSlot { get; }

    FactionColor Faction { get; }

    Rarity Rarity { get; }

    FixedPoint MaxHealth { get; }

    FixedPoint MaxAttack { get; }
}
