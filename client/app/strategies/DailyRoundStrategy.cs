namespace Corvel;

/// <summary>Lets the market and the player's tasks start over in time. Later steps add what else does.</summary>
public sealed class DailyRoundStrategy : IStrategy
{
    [Inject] IocContainer _iocContainer = null!;
    [Inject] CommandPipeline _commandPipeline = null!;
    [Inject] PlayerModel _player = null!;
    [Inject] ShopController _shop = null!;

    public Task ExecuteStrategyAsync(ILoggingService loggingService, CancellationToken cancelToken)
    {
        var round = new DailyRound();
        _iocContainer.Inject(round);
        _iocContainer.RegisterSingleton(round);
        if (_shop.Initialized) round.Add(() => _shop.NextCycle, _shop.DoResetCycleIfNeeded);
        round.Add(
            () => Math.Min(NextReset(CyclicTaskType.Daily), NextReset(CyclicTaskType.Weekly)),
            () => _commandPipeline.ExecuteCommand(new HandleResetCycleCommand(_player.TaskListModel, _player.MainInventory)));
        return Task.CompletedTask;
    }

    long NextReset(CyclicTaskType type) => _player.TaskListModel.GetResetCycleDateTime(type).ToUnixTimeMilliseconds();
}
