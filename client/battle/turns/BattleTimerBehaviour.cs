namespace Corvel.Battle;

/// <summary>Counts the seconds of a battle that has a time limit, and ends the battle with them.</summary>
public sealed class BattleTimerBehaviour : Component
{
    const string TimerLocalizationKey = "k3v.HUD.TimeLeft";
    const string TimeStartLocalizationKey = "k3v.HUD.TimeStart";
    const string TimeOverLocalizationKey = "k3v.HUD.TimeStop";
    const int TimeoutEndBattleDelayMs = 2000;
    const int TimeStartBattleDelayMs = 500;

    [Inject] PlayerModel _playerModel = null!;
    [Inject] IReadOnlyBattleModel _battleModel = null!;
    [Inject] CommandPipeline _commandPipeline = null!;
    [Inject] ILocalizationProvider _localization = null!;

    [Setting] Text _timerText = null!;
    [Setting] Text _timeOverText = null!;
    [Setting] Text _timeStartText = null!;

    IReadOnlyTimer? _timer;
    bool _timerExpired;
    Action _onTimeout = null!;
    bool _pauseTimeoutCommand;
    string _timeLeftTextFormat = "{0}";
    CancellationToken _battle;

    /// <summary>The time has run out; the rules know it already.</summary>
    public event Action? OnTimeout;

    /// <param name="onTimeout">Ends the change that the end of the time is, unless a turn is being shown.</param>
    /// <param name="battle">Ends with the battle.</param>
    public void Initialize(Action onTimeout, CancellationToken battle)
    {
        ArgumentNullException.ThrowIfNull(onTimeout);
        (_onTimeout, _battle) = (onTimeout, battle);
        _timer = _battleModel.BattleTimer;
        Owner.SetActive(true);
        _timerText.Owner.SetActive(_timer is not null);
        _timeStartText.Owner.SetActive(false);
        _timeOverText.Owner.SetActive(false);
        _timerExpired = CheckTimerExpired(_commandPipeline.Time);
        _timeLeftTextFormat = _localization.Get(TimerLocalizationKey);
        _timeStartText.Value = _localization.Get(TimeStartLocalizationKey);
        _timeOverText.Value = _localization.Get(TimeOverLocalizationKey);
        if (_timer is not null && !_timerExpired) AnnounceStartAsync().Forget();
    }

    /// <summary>While a turn is shown, its own end follows the end of the time.</summary>
    public void PauseBattleTimer(bool pause) => _pauseTimeoutCommand = pause;

    public bool CheckTimerExpired(long currentTime) => _timer?.TimeExpired(currentTime) == true;

    /// <summary>Most battles have no limit.</summary>
    protected override void OnWake() => Owner.SetActive(false);

    protected override void OnUpdate()
    {
        if (_timer is null || _timerExpired) return;
        var now = _commandPipeline.Time;
        _timerText.Value = string.Format(_timeLeftTextFormat, TimeSpan.FromMilliseconds(Math.Max(0, _timer.TimeLeft(now))));
        _timerExpired = CheckTimerExpired(now);
        if (_timerExpired) EndTimeAsync().Forget();
    }

    async Task AnnounceStartAsync()
    {
        await PauseAsync(TimeStartBattleDelayMs);
        Announce(_timeStartText);
        await PauseAsync(TimeStartBattleDelayMs);
        Announce(_timerText);
    }

    async Task EndTimeAsync()
    {
        if (_battleModel.HasBattleEnded) return;
        _commandPipeline.ExecuteCommand(new BattleTimeOutCommand(_playerModel.BattleModel!));
        Announce(_timeOverText);
        OnTimeout?.Invoke();
        var turnGoesOn = _pauseTimeoutCommand;
        await PauseAsync(TimeoutEndBattleDelayMs);
        if (!turnGoesOn) _onTimeout();
    }

    async Task PauseAsync(int milliseconds)
    {
        await Loop.Delay(milliseconds, _battle);
        _battle.ThrowIfCancellationRequested();
    }

    static void Announce(Text text)
    {
        text.Owner.SetActive(true);
        text.Get<ClipPlayer>()?.Play();
    }
}
