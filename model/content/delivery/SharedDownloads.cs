namespace Orlend.Sdk.ModelFramework;

/// <summary>
/// Everybody who needs the same thing while it is on its way shares one download. Whoever gives up only stops waiting; the
/// download ends early when nobody waits for it any more.
/// </summary>
public sealed class SharedDownloads<T>
{
    readonly Lock _lock = new();
    readonly Dictionary<string, Download> _running = [];

    /// <param name="download">Runs only for the first who asks; its token is cancelled when the last has given up.</param>
    public async Task<T> GetAsync(string address, Func<CancellationToken, Task<T>> download, CancellationToken cancellationToken)
    {
        cancellationToken.ThrowIfCancellationRequested();
        var shared = Join(address, download);
        try
        {
            return await shared.Task.Value.WaitAsync(cancellationToken);
        }
        finally
        {
            Leave(address, shared);
        }
    }

    public bool IsUnderWay(string address)
    {
        lock (_lock) return _running.ContainsKey(address);
    }

    Download Join(string address, Func<CancellationToken, Task<T>> download)
    {
        lock (_lock)
        {
            if (!_running.TryGetValue(address, out var shared)) _running[address] = shared = new(download);
            shared.Waiting++;
            return shared;
        }
    }

    void Leave(string address, Download shared)
    {
        lock (_lock)
        {
            if (--shared.Waiting > 0) return;
            _running.Remove(address);
        }
        if (!shared.Task.Value.IsCompleted) shared.Cancellation.Cancel();
    }

    sealed class Download
    {
        public Download(Func<CancellationToken, Task<T>> download) => Task = new(async () => await download(Cancellation.Token).ConfigureAwait(false));

        public CancellationTokenSource Cancellation { get; } = new();

        /// <summary>Begins outside the lock: a download may ask for another.</summary>
        public Lazy<Task<T>> Task { get; }

        public int Waiting { get; set; }
    }
}
