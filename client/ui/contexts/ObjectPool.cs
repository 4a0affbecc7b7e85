namespace Corvel.UI;

/// <summary>Keeps objects for their next use, the last one returned first.</summary>
public class ObjectPool<T> where T : new()
{
    readonly Stack<T> _stack = [];
    int _maxSize;

    public ObjectPool(int maxSize) => MaxSize = maxSize;

    /// <summary>How many objects may wait; more are dropped.</summary>
    public int MaxSize
    {
        get => _maxSize;
        set
        {
            _maxSize = Math.Max(0, value);
            while (_stack.Count > _maxSize) _stack.Pop();
        }
    }

    public virtual T Get() => _stack.TryPop(out var element) ? element : new();

    public void Release(T element)
    {
        if (_stack.TryPeek(out var last) && ReferenceEquals(last, element))
        {
            Log.Error("Internal error. Trying to destroy object that is already released to pool.");
            return;
        }
        if (_stack.Count < _maxSize) _stack.Push(element);
    }
}
