namespace Corvel.UI;

/// <summary>Spare sets.</summary>
public sealed class HashSetPool<T>() : ObjectPool<HashSet<T>>(maxSize: 100)
{
    [ThreadStatic] static HashSetPool<T>? instance;

    public static HashSetPool<T> Instance => instance ??= new();

    public override HashSet<T> Get()
    {
        var set = base.Get();
        set.Clear();
        return set;
    }
}
