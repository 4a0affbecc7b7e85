namespace Corvel;

/// <summary>From now on what the game service sends to the player arrives.</summary>
public sealed class InboxStrategy : IStrategy
{
    [Inject] ICommandPipeline _commandPipeline = null!;

    public Task ExecuteStrategyAsync(ILoggingService loggingService, CancellationToken cancelToken)
    {
        _commandPipeline.ExecuteCommand(new SubscribeInboxCommand());
        return Task.CompletedTask;
    }
}
