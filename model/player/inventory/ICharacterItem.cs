namespace Corvel.Model;

using Corvel.Model.Ged;
using Orlend.Sdk.Math;

/// <summary>A character in the player's roster.</summary>
public interface ICharacterItem : IInventoryItem
{
    int Level { get; }

    int NextLevel { get; }

    Rarity Rarity { get; }

    FactionColor Faction { get; }

    FixedPoint MaxHealth { get; }

    FixedPoint MaxAttack { get; }

    int MaxMana { get; }

    FixedPoint CriticalChance { get; }

    FixedPoint CriticalMultiplier { get; }

    IReadOnlySet<string> Tags { get; }
}
