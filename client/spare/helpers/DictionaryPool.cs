/*
 * Hands out dictionaries for reuse from one pool per thread and pair of types, emptying each as it
 * is taken out.
 */
namespace Corvel.UI;

/// <summary>Spare dictionaries.</summary>
public sealed class DictionaryPool<K, V>() : ObjectPool<Dictionary<K, V>>(maxSize: 100) where K : notnull
{
    [ThreadStatic] static DictionaryPool<K, V>? _instance;

    public static DictionaryPool<K, V> Instance => _instance ??= new();

    public override Dictionary<K, V> Get()
    {
        var dictionary = base.Get();
        dictionary.Clear();
        return dictionary;
    }
}
