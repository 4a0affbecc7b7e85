namespace Orlend.Sdk.InventoryManagement;

/// <summary>An inventory that can serve as a blackboard once it knows how to make the items.</summary>
public abstract class BlackboardInventory<T, TCategory, TKey>(int capacity) : Inventory<T>(capacity)
    where T : class, IBlackboardItem<TCategory, TKey>
{
    IBlackboard<T, TCategory, TKey> _blackboard = null!;

    /// <summary>Every player who can act has one. Null until <see cref="InitializeBlackboard(Func{TCategory, TKey, bool, T})"/> was called.</summary>
    public IBlackboard<T, TCategory, TKey> AsBlackboard() => _blackboard;

    /// <summary>The last argument of the factory tells whether the item will be kept.</summary>
    public void InitializeBlackboard(Func<TCategory, TKey, bool, T> factory) =>
        _blackboard = new BlackboardAdapter<T, TCategory, TKey>(this, factory);

    public void InitializeBlackboard(Func<TCategory, TKey, T> factory) =>
        InitializeBlackboard(CreateCachedFactory(factory));

    /// <summary>Makes a fresh item to keep, but only one item for all look-ups of a category and key.</summary>
    public static Func<TCategory, TKey, bool, T> CreateCachedFactory(Func<TCategory, TKey, T> factory)
    {
        var lookups = new Dictionary<(TCategory, TKey), T>();
        return (category, key, createPermanent) =>
        {
            if (createPermanent) return factory(category, key);
            if (!lookups.TryGetValue((category, key), out var item))
                lookups.Add((category, key), item = factory(category, key));
            return item;
        };
    }
}
