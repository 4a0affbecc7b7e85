namespace Corvel.Model.Ged;

/// <summary>A content record that brings abilities: a character, an enemy, a relic or a special gem.</summary>
public interface IAbilityOwnerDefinition
{
    string Id { get; }

    /// <summary>The name of the ability in each slot that the owner fills, in slot order.</summary>
    IReadOnlyDictionary<SlotId, string> OwnedAbilityNames { get; }
}
