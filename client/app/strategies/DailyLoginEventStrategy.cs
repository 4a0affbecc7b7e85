namespace Corvel;

/// <summary>Runs the daily round for the first time, when everything that starts over is known, and notes on which days the player comes.</summary>
public sealed class DailyLoginEventStrategy : IStrategy
{
    [Inject] DailyRound _round = null!;
    [Inject] ICommandPipeline _commandPipeline = null!;
    [Inject] PlayerModel _player = null!;

    public Task ExecuteStrategyAsync(ILoggingService loggingService, CancellationToken cancelToken)
    {
        _round.AddLogin(
            () => _player.LoginModel.NextDailyLoginEvent.ToUnixTimeMilliseconds(),
            () => _commandPipeline.ExecuteCommand(new SendDailyLoginEventCommand(_player.EventRuleBrokerModel, _player.LoginModel)));
        _round.Run();
        return Task.CompletedTask;
    }
}
