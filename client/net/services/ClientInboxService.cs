namespace Orlend.Sdk.Pipeline;

/// <summary>The inbox as the pipeline fills it.</summary>
public interface IClientInboxService : IInboxService
{
    void StorePayload(byte[] payload);
}

/// <summary>
/// Hands the service's inbox messages to the model strictly in the order of their arrival, each when the models that its
/// command needs are loaded.
/// </summary>
public class ClientInboxService : IClientInboxService
{
    const int LargestMessage = 1024 * 1024;

    readonly Queue<byte[]> _dependencyResolutionQueue = [];
    readonly Queue<byte[]> _readyToExecuteQueue = [];
    CommandPipeline? _commandPipeline;
    ILoggingService? _log;
    bool _processing;

    /// <summary>Takes what the game sends to the inbox itself; the offline transport brings it back.</summary>
    public event Action<byte[]>? OnSend;

    /// <summary>A message waits for the models that it needs.</summary>
    public bool IsWaiting => _processing || _dependencyResolutionQueue.Count > 0;

    public int QueueLength => _readyToExecuteQueue.Count;

    public void Initialize(CommandPipeline commandPipeline, ILoggingService log) => (_commandPipeline, _log) = (commandPipeline, log);

    public void StorePayload(byte[] payload)
    {
        _dependencyResolutionQueue.Enqueue(payload);
        ProcessDependencyResolutionQueue();
    }

    public byte[] GetPayload() => _readyToExecuteQueue.Dequeue();

    public void Subscribe()
    {
    }

    public void Send(byte[] payload) => OnSend?.Invoke(payload);

    public void Send(byte type, byte[] command)
    {
        using var frame = BroxMessageBuilder.Package(LargestMessage);
        OnSend?.Invoke(frame.Write(type).Write(command).BuildCopy());
    }

    void ProcessDependencyResolutionQueue()
    {
        while (!_processing && _dependencyResolutionQueue.TryDequeue(out var payload))
        {
            _processing = true;
            var missing = FindDependencies(payload);
            if (missing.Length == 0)
            {
                Finish(payload);
                continue;
            }
            // A model that cannot be had fails the message's command, not the messages behind it.
            var open = missing.Length;
            foreach (var reference in missing)
                _commandPipeline!.LoadDynamicModel(reference, new CommandPipeline.ModelWaiter(GoOn, _ => GoOn()), null);

            void GoOn()
            {
                if (--open > 0) return;
                Finish(payload);
                ProcessDependencyResolutionQueue();
            }
        }
    }

    /// <summary>A message that cannot be read needs nothing: it still gets its turn, and the model reports what is wrong with it.</summary>
    IModelRef[] FindDependencies(byte[] payload)
    {
        try
        {
            var manager = _commandPipeline!.GameManager!.ModelManager;
            return manager.DeserializeInboxCommand(payload, _log!) is ITrustedCommandWithDependencies command
                ? [.. command.GetDynamicDependencies(manager.Primary).OfType<IModelRef>()]
                : [];
        }
        catch (Exception exception)
        {
            _log!.Error(() => $"An inbox message could not be read: {exception}");
            return [];
        }
    }

    void Finish(byte[] payload)
    {
        _readyToExecuteQueue.Enqueue(payload);
        try
        {
            _commandPipeline!.ExecuteCommand(new ExecuteInboxCommand());
        }
        finally
        {
            // Whoever hears of the command may fail: the messages behind it, and the next save, wait for nobody.
            _processing = false;
        }
    }
}
