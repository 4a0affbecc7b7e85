namespace Corvel.UI;

/// <summary>Spare lists for searches, so that looking through a screen allocates nothing.</summary>
public sealed class ListPool<T>() : ObjectPool<List<T>>(maxSize: 100)
{
    // One for each thread: worlds of different threads never share a list.
    [ThreadStatic] static ListPool<T>? _instance;

    public static ListPool<T> Instance => _instance ??= new();

    /// <summary>An empty list; give it back with <see cref="ObjectPool{T}.Release"/>.</summary>
    public override List<T> Get()
    {
        var list = base.Get();
        list.Clear();
        return list;
    }
}
