namespace Corvel.DevTools;

using Orlend.Sdk.DebugMenu;

/// <summary>Time, screens, battles, and what reaches the game from outside.</summary>
static class GameCheats
{
    static long _offset;

    // --- Time ---

    [DebugMenuLabel(40, "Time/Now")]
    static string GetTime() => DateTimeOffset.FromUnixTimeMilliseconds(RunningGame.Pipeline.Time).ToString("u");

    [DebugMenuInput(41, "Time/Plus an hour", PostDebugInteractionBehavior.UpdateMenu)]
    static void AddHour() => MoveTo(RunningGame.Pipeline.Time + (long)TimeSpan.FromHours(1).TotalMilliseconds);

    [DebugMenuInput(42, "Time/Plus a day", PostDebugInteractionBehavior.UpdateMenu)]
    static void AddDay() => MoveTo(RunningGame.Pipeline.Time + (long)TimeSpan.FromDays(1).TotalMilliseconds);

    [DebugMenuInput(43, "Time/A minute before the daily reset", PostDebugInteractionBehavior.UpdateMenu)]
    static void GoToDay() => MoveBefore(ResetCycleDateTimeHelper.GetNextDailyResetCycleDateTime);

    [DebugMenuInput(44, "Time/A minute before the weekly reset", PostDebugInteractionBehavior.UpdateMenu)]
    static void GoToWeek() => MoveBefore(ResetCycleDateTimeHelper.GetNextWeeklyResetCycleDateTime);

    [DebugMenuInput(45, "Time/A minute before the monthly reset", PostDebugInteractionBehavior.UpdateMenu)]
    static void GoToMonth() => MoveBefore(ResetCycleDateTimeHelper.GetNextMonthlyResetCycleDateTime);

    [DebugMenuInput(46, "Time/Back to now", PostDebugInteractionBehavior.UpdateMenu)]
    static void GoBack() => RunningGame.Pipeline.SetDebugTimeOffset(_offset = 0);

    // --- Screens ---

    [DebugMenuDropdown(60, nameof(GetStates), "Screens/State")]
    static Task Enter(StateName state) => RunningGame.Screens.EnterAsync(state.Name);

    [DebugMenuDropdown(61, nameof(GetPopups), "Screens/Popup")]
    static Task OpenPopup(PopupName popup) => PopupController.ShowPopup(popup.Name, RunningGame.Services, null);

    // --- Battle ---

    [DebugMenuInput(80, "Battle/Win")]
    static void Win() => EndBattle(EndCondition.Victory);

    [DebugMenuInput(81, "Battle/Lose")]
    static void Lose() => EndBattle(EndCondition.Defeat);

    [DebugMenuSlider(82, "Battle/Speed", nameof(GetSpeeds))]
    static void SetSpeed(float speed) => Time.Scale = speed;

    // --- Outside ---

    [DebugMenuInput(100, "Outside/Error")]
    static void ShowError(SdkTransportError error) => BootstrapperHelper.GetOrCreateErrorCanvas(RunningGame.Services).Open(error);

    [DebugMenuInput(101, "Outside/New connection")]
    static void Reconnect() => RunningGame.Pipeline.ForceReconnect();

    [DebugMenuInput(102, "Outside/Link")]
    static void Follow(string target = "Story") => DeeplinkHandler.HandleDeeplinkUrl("https://localhost/game/" + target, RunningGame.Services);

    static void MoveTo(long time)
    {
        _offset = time - RunningGame.Pipeline.NetworkTime;
        RunningGame.Pipeline.SetDebugTimeOffset(_offset);
    }

    static void MoveBefore(Func<IConfigProvider, long, DateTime> findReset) => MoveTo(
        new DateTimeOffset(findReset(RunningGame.Content.GetConfigProvider(), RunningGame.Pipeline.Time), TimeSpan.Zero).ToUnixTimeMilliseconds() - 60_000);

    static void EndBattle(EndCondition condition)
    {
        var battle = World.Find<TurnOperationsClient>() ?? throw new InvalidOperationException("There is no battle.");
        battle.EndBattle(new EndBattleCommand(RunningGame.Player, condition));
    }

    static Dictionary<StateName, string> GetStates() =>
        RunningGame.Screens.GetTransitions().Select(way => way.ToState.Id).Distinct().Order(StringComparer.Ordinal).ToDictionary(id => new StateName(id));

    static Dictionary<PopupName, string> GetPopups() => Popups.Names.ToDictionary(name => new PopupName(name));

    static DebugMenuSliderParameters GetSpeeds() => new(UseWholeNumbers: true, 1, 10, Math.Clamp(Time.Scale, 1, 10));

    readonly record struct StateName(string Name);

    readonly record struct PopupName(string Name);
}
