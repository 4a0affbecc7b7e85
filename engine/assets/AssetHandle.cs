namespace Corvel.Engine;

/// <summary>
/// Holds one counted reference to an asset, from the moment it is asked for. Handles to the same load are equal; each
/// gives back its own reference, once.
/// </summary>
public class AssetHandle : IEquatable<AssetHandle>
{
    readonly AssetOperation operation;

    internal AssetHandle(AssetOperation operation)
    {
        this.operation = operation;
        operation.Holders++;
    }

    /// <summary>False once released.</summary>
    public bool IsValid { get; private set; } = true;

    public bool IsDone => Operation.IsDone;
    public float Progress => Operation.Progress;
    public long DownloadedBytes => Operation.Bytes + Operation.Parts.Sum(part => part.Bytes);
    public long TotalBytes => Operation.TotalBytes + Operation.Parts.Sum(part => part.TotalBytes);
    public Exception? Error => Operation.Error;

    /// <summary>The asset, or none while it loads and after a failure.</summary>
    public object? Result => Operation.Result;

    /// <summary>Ends with the asset, or with the failure.</summary>
    public Task<object> Task => Operation.Task;

    /// <summary>Calls once when the load has ended; at once if it has already.</summary>
    public void WhenDone(Action<AssetHandle> call)
    {
        if (IsDone) call(this);
        else operation.Ended += () => call(this);
    }

    /// <summary>Gives the reference back. The asset goes when the last reference does.</summary>
    public void Release()
    {
        if (!IsValid) return;
        IsValid = false;
        operation.Release();
    }

    public bool Equals(AssetHandle? other) => other is not null && other.operation == operation;
    public override bool Equals(object? obj) => Equals(obj as AssetHandle);
    public override int GetHashCode() => operation.GetHashCode();
    public override string ToString() => operation.Description;

    internal AssetOperation Shared => operation;

    AssetOperation Operation => IsValid ? operation : throw new InvalidOperationException($"The handle of {operation.Description} was released.");
}

/// <summary>A handle whose asset has a known type.</summary>
public sealed class AssetHandle<T> : AssetHandle where T : class
{
    internal AssetHandle(AssetOperation operation) : base(operation) { }

    /// <summary>The asset as the wanted type; a component comes with the template that carries it.</summary>
    public new T? Result => base.Result as T ?? (base.Result as SceneObject)?.Get<T>();
}
