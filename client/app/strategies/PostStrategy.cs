namespace Corvel;

/// <summary>Lets the post come at eight in the morning, and when the game starts after that.</summary>
public sealed class PostStrategy : IStrategy
{
    const int Hour = 8;

    [Inject] ICommandPipeline _commandPipeline = null!;
    [Inject] PlayerModel _player = null!;
    [Inject] DailyRound _round = null!;

    /// <summary>When it comes next. At the start of the game it brings what has been written since.</summary>
    long _next;

    public Task ExecuteStrategyAsync(ILoggingService loggingService, CancellationToken cancelToken)
    {
        _round.Add(() => _next, BringLetters);
        return Task.CompletedTask;
    }

    void BringLetters()
    {
        var now = _commandPipeline.Time;
        if (_player.Inbox.GetNewLetters(_commandPipeline.ContentManager!.GetGameData(), _player, now).Count > 0)
            _commandPipeline.ExecuteCommand(new DeliverLettersCommand(_player));
        var morning = now.FromUnixTimeMilliseconds().ToLocalTime().Date.AddHours(Hour).ToUniversalTime().ToUnixTimeMilliseconds();
        _next = morning > now ? morning : morning + UnitUtility.DaysMs(1);
    }
}
