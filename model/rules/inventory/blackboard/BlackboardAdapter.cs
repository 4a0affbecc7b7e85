namespace Orlend.Sdk.InventoryManagement;

/// <summary>
/// Keeps the blackboard in an inventory, so that it is saved and reported like everything else there. A text or toggle
/// stands on an item of amount 0.
/// </summary>
/// <param name="inventory">Holds the items.</param>
/// <param name="factory">
/// Makes the item of a category and key: one to keep when its last argument is true, else one to look the entry up with.
/// Items of the same category and key are equal.
/// </param>
public sealed class BlackboardAdapter<T, TCategory, TKey>(
    Inventory<T> inventory, Func<TCategory, TKey, bool, T> factory)
    : IBlackboard<T, TCategory, TKey>
    where T : class, IBlackboardItem<TCategory, TKey>
{
    public bool GetToggle(TCategory category, TKey key) => FindExisting(category, key)?.BlackboardToggle ?? false;

    public bool SetToggle(TCategory category, TKey key, bool value)
    {
        var item = EnsureSaveableItem(category, key);
        item.BlackboardToggle = value;
        inventory.Add(item, 0);
        return value;
    }

    public long GetCounter(TCategory category, TKey key) => inventory.GetAmount(factory(category, key, false));

    public long SetCounter(TCategory category, TKey key, long value)
    {
        var item = EnsureSaveableItem(category, key);
        return AddCounter(item, value - inventory.GetAmount(item));
    }

    public long AddCounter(TCategory category, TKey key, long amount) =>
        AddCounter(EnsureSaveableItem(category, key), amount);

    public string? GetString(TCategory category, TKey key) => FindExisting(category, key)?.BlackboardValue;

    public string? SetString(TCategory category, TKey key, string? value)
    {
        var item = EnsureSaveableItem(category, key);
        item.BlackboardValue = value;
        inventory.Add(item, 0);
        return value;
    }

    public bool Remove(TCategory category, TKey key) =>
        FindExisting(category, key) is { } item && inventory.Remove(item) is not null;

    long AddCounter(T item, long amount) =>
        inventory.Add(item, amount)
            ? inventory.GetAmount(item)
            : throw new InvalidOperationException(
                $"Inventory entry validation for adding counter amount {amount} failed");

    T? FindExisting(TCategory category, TKey key) => inventory.FindStoredItem(factory(category, key, false));

    T EnsureSaveableItem(TCategory category, TKey key) => FindExisting(category, key) ?? factory(category, key, true);
}
