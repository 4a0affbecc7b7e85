namespace Corvel.Engine;

/// <summary>One asset under way or loaded, shared by all who asked for it.</summary>
sealed class AssetOperation(string description)
{
    readonly TaskCompletionSource<object> done = new();

    public event Action? Ended;

    public string Description { get; } = description;

    /// <summary>How many handles hold the asset.</summary>
    public int Holders { get; set; }

    /// <summary>Gives back what the operation holds, once the last handle is released.</summary>
    public Action? LetGo { get; set; }

    public IReadOnlyList<AssetOperation> Parts { get; set; } = [];
    public long Bytes { get; set; }
    public long TotalBytes { get; set; }
    public object? Result { get; private set; }
    public Exception? Error { get; private set; }
    public bool IsDone => Result is not null || Error is not null;
    public Task<object> Task => done.Task;

    public float Progress => IsDone ? 1
        : TotalBytes > 0 ? (float)Bytes / TotalBytes
        : Parts.Count > 0 ? Parts.Average(part => part.Progress) : 0;

    public void Complete(object result)
    {
        if (IsDone) return;
        Result = result;
        done.SetResult(result);
        Ended?.Invoke();
    }

    /// <param name="report">False where the cause was reported already.</param>
    public void Fail(Exception error, bool report = true)
    {
        if (IsDone) return;
        Error = error;
        done.SetException(error);
        _ = done.Task.Exception;
        if (report) Assets.ReportFailure(this, error);
        Ended?.Invoke();
    }

    public void Release()
    {
        if (--Holders == 0) LetGo?.Invoke();
    }
}
