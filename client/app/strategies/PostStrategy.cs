namespace Corvel;

/// <summary>Lets the post come at eight in the morning, when the game starts after that, and as soon as a chapter is closed.</summary>
public sealed class PostStrategy : IStrategy
{
    const int Hour = 8;

    [Inject] CommandPipeline _commandPipeline = null!;
    [Inject] PlayerModel _player = null!;
    [Inject] DailyRound _round = null!;

    /// <summary>When it comes next. At the start of the game it brings what has been written since.</summary>
    long _next;

    bool _isChapterClosed;

    public Task ExecuteStrategyAsync(ILoggingService loggingService, CancellationToken cancelToken)
    {
        _round.Add(() => _next, BringLetters);
        _isChapterClosed = IsChapterClosed;
        _commandPipeline.OnCommandExecuted += NoticeEndOfChapter;
        return Task.CompletedTask;
    }

    bool IsChapterClosed => _player.StoryProgressModel.DefaultDifficultyProgress.ChapterIsCompleted;

    void NoticeEndOfChapter(IModelCommand command)
    {
        if (_isChapterClosed == IsChapterClosed) return;
        _isChapterClosed = IsChapterClosed;
        if (!_isChapterClosed) return;
        _next = 0;
        _round.RunSoon();
    }

    void BringLetters()
    {
        var now = _commandPipeline.Time;
        if (_player.Inbox.GetNewLetters(_commandPipeline.GetGameData(), _player, now).Count > 0)
            _commandPipeline.ExecuteCommand(new DeliverLettersCommand(_player));
        var morning = now.FromUnixTimeMilliseconds().ToLocalTime().Date.AddHours(Hour).ToUniversalTime().ToUnixTimeMilliseconds();
        _next = morning > now ? morning : morning + UnitUtility.DaysMs(1);
    }
}
