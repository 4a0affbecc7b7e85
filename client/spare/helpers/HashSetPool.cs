/*
 * Reuses sets through one pool per thread and element type, and empties each as it is taken.
 */
namespace Corvel.UI;

/// <summary>Spare sets.</summary>
public sealed class HashSetPool<T>() : ObjectPool<HashSet<T>>(maxSize: 100)
{
    [ThreadStatic] static HashSetPool<T>? _instance;

    public static HashSetPool<T> Instance => _instance ??= new();

    public override HashSet<T> Get()
    {
        var set = base.Get();
        set.Clear();
        return set;
    }
}
