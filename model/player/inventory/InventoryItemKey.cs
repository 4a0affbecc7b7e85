/*
 * Provides a lookup value that depends only on type and definition id, so equal items get the same
 * key even when their own hashes differ by ref id. InventoryItem converts to it implicitly, and
 * Comparer passes the struct's own equality to collections that want a comparer object.
 */
namespace Corvel.Model;

/// <summary>What equal items have in common: their type and definition.</summary>
public readonly struct InventoryItemKey(ItemType itemType, string? definitionId) : IEquatable<InventoryItemKey>
{
    public static readonly IEqualityComparer<InventoryItemKey> Comparer = new IdEqualityComparer();

    public ItemType ItemType { get; } = itemType;

    public string? DefinitionId { get; } = definitionId;

    public ItemType BlackboardCategory => ItemType;

    public string? BlackboardKey => DefinitionId;

    /// <summary>
    /// Reads the item at once, so a null item throws, and an item must be initialised before it is
    /// converted.
    /// </summary>
    public static implicit operator InventoryItemKey(InventoryItem item) => new(item.ItemType, item.DefinitionId);

    public static bool operator ==(InventoryItemKey left, InventoryItemKey right) => left.Equals(right);

    public static bool operator !=(InventoryItemKey left, InventoryItemKey right) => !left.Equals(right);

    public bool Equals(InventoryItemKey other) => ItemType == other.ItemType && DefinitionId == other.DefinitionId;

    public override bool Equals(object? obj) => obj is InventoryItemKey other && Equals(other);

    /// <summary>
    /// Uses just the two values that Equals compares, as equal keys must have equal hashes.
    /// </summary>
    public override int GetHashCode() => (int)ItemType ^ DefinitionId.GetFnv1aHashCode();

    public override string ToString() => $"{nameof(InventoryItemKey)} {ItemType} {DefinitionId}";

    sealed class IdEqualityComparer : IEqualityComparer<InventoryItemKey>
    {
        public bool Equals(InventoryItemKey x, InventoryItemKey y) => x.Equals(y);

        public int GetHashCode(InventoryItemKey key) => key.GetHashCode();
    }
}
