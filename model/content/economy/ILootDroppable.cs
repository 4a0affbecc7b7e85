namespace Corvel.Model.Ged;

using System.Diagnostics.CodeAnalysis;

/// <summary>An item definition that can come out of a loot drop.</summary>
public interface ILootDroppable
{
    /// <summary>The word by which filters of the category find this definition; false when it has none there.</summary>
    bool TryGetLootDropValue(LootDropCategoryType categoryType, [NotNullWhen(true)] out string? value);
}
