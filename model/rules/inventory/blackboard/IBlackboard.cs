namespace Orlend.Sdk.InventoryManagement;

/// <summary>Named counters, texts and toggles. What was never set is 0, null and false.</summary>
public interface IBlackboard<T, in TCategory, in TKey>
{
    bool GetToggle(TCategory category, TKey key);

    bool SetToggle(TCategory category, TKey key, bool value);

    long GetCounter(TCategory category, TKey key);

    long SetCounter(TCategory category, TKey key, long value);

    long AddCounter(TCategory category, TKey key, long amount);

    string? GetString(TCategory category, TKey key);

    string? SetString(TCategory category, TKey key, string? value);

    bool Remove(TCategory category, TKey key);
}
