/*
 * Offers developers menu entries for the clock, the screens, the running battle and simulated
 * trouble from outside. Attributes put the methods on the menu's pages, while AtHand lists a few
 * for use during a battle. Each dropdown names a Get method, whose dictionary keys are what its
 * own method takes as argument. Entries that change a running battle go through the Battle
 * property, which throws when there is none. The clock entries share one MovableClock, so their
 * shifts add up until GoBack.
 */
namespace Corvel.DevTools;

using Orlend.Sdk.DebugMenu;

/// <summary>Time, screens, battles, and what reaches the game from outside.</summary>
static class GameCheats
{
    /// <summary>What one wants to do in the middle of a battle, without a menu over it.</summary>
    public static IReadOnlyList<DebugMenuEntry> AtHand { get; } =
    [
        Add(1, "Fill mana", () => FillMana().Forget()),
        Add(2, "Next wave", () => GoToNextWave().Forget()),
        Add(3, "Win", Win),
        Add(4, "Twice as fast", () => Time.Scale = Time.Scale > 1 ? 1 : 2),
    ];

    /// <summary>From every page of the menu to those that are used most.</summary>
    [DebugMenuQuickAccess, IncludeInProfile("Battle"), IncludeInProfile("Screens")]
    static DebugMenuQuickAccessEntry[] GetShortcuts() =>
        [new("Player", "Player", "", 1), new("Time", "Time", "", 2), new("Screens", "Screens", "", 3), new("Battle", "Battle", "", 4), new("Look", "Look", "", 5)];

    // --- Time ---

    [DebugMenuLabel(40, "Time/Now")]
    static string GetTime() => DateTimeOffset.FromUnixTimeMilliseconds(RunningGame.Pipeline.Time).ToString("u");

    [DebugMenuInput(41, "Time/Plus an hour", autoCloseMenu: false)]
    static void AddHour() => MovableClock.Find().Move(TimeSpan.FromHours(1));

    [DebugMenuInput(42, "Time/Plus a day", autoCloseMenu: false)]
    static void AddDay() => MovableClock.Find().Move(TimeSpan.FromDays(1));

    [DebugMenuInput(43, "Time/A minute before the daily reset", autoCloseMenu: false)]
    static void GoToDay() => MoveBefore(ResetCycleDateTimeHelper.GetNextDailyResetCycleDateTime);

    [DebugMenuInput(44, "Time/A minute before the weekly reset", autoCloseMenu: false)]
    static void GoToWeek() => MoveBefore(ResetCycleDateTimeHelper.GetNextWeeklyResetCycleDateTime);

    [DebugMenuInput(45, "Time/A minute before the monthly reset", autoCloseMenu: false)]
    static void GoToMonth() => MoveBefore(ResetCycleDateTimeHelper.GetNextMonthlyResetCycleDateTime);

    [DebugMenuInput(46, "Time/Back to now", autoCloseMenu: false)]
    static void GoBack() => MovableClock.Find().Reset();

    // --- Screens ---

    [DebugMenuDropdown(60, nameof(GetStates), "Screens/State"), IncludeInProfile("Screens")]
    static Task Enter(StateName state) => RunningGame.Screens.EnterAsync(state.Name);

    [DebugMenuDropdown(61, nameof(GetPopups), "Screens/Popup")]
    static Task OpenPopup(PopupName popup) => SampleData.ShowAsync(popup.Name);

    [DebugMenuDropdown(62, nameof(GetDialogs), "Screens/Dialog")]
    static Task OpenDialog(DialogName dialog) => PopupController.ShowPopup(
        "CharacterDialog", RunningGame.Services, new CharacterDialogSequence(RunningGame.Content.GetCharacterDialogProvider().DefinitionSequences[dialog.Name]));

    // --- Battle ---

    [DebugMenuInput(80, "Battle/Win"), IncludeInProfile("Battle")]
    internal static void Win() => EndBattle(EndCondition.Victory);

    [DebugMenuInput(81, "Battle/Lose")]
    static void Lose() => EndBattle(EndCondition.Defeat);

    [DebugMenuInput(82, "Battle/Fill mana")]
    internal static Task FillMana() => ChangeBattle(report => new FillManaCommand(RunningGame.Player) { OnDone = report });

    /// <summary>
    /// Wave indices start at zero: of 3 waves, index 2 is the last and is refused. Without a battle
    /// model the pattern fails, and ChangeBattle then throws because there is no battle.
    /// </summary>
    [DebugMenuInput(83, "Battle/Next wave")]
    static Task GoToNextWave() => RunningGame.Player.BattleModel?.EnemyGrid is { } enemies && enemies.CurrentWaveIndex == enemies.TotalWaves - 1
        ? throw new InvalidOperationException("This is the last wave.")
        : ChangeBattle(report => new NextWaveCommand(RunningGame.Player) { OnDone = report });

    [DebugMenuDropdown(84, nameof(GetLevels), "Battle/Any level")]
    static Task Fight(LevelName level)
    {
        if (RunningGame.Screens.GetCurrentState()?.Id != "StoryState")
            throw new InvalidOperationException("Go to the map first.");
        var player = RunningGame.Player;
        // Must come first: the command initializes CurrentMission with the chosen level, and that
        // mission is handed to the details screen below.
        RunningGame.Pipeline.ExecuteCommand(new PrepareLevelCommand(player, level.Name));
        var team = player.TeamSelection.GetBattleTeam(BattleTeamKeys.StoryModeKey);
        return RunningGame.Screens.EnterAsync("MissionDetailsState", new MissionInitializationData(player.CurrentMission, team, player.MainInventory, opponentName: null));
    }

    /// <summary>
    /// Shares Time.Scale with the entry for double speed, which sets anything above 1 back to 1:
    /// after a 5 from here it gives 1, then 2.
    /// </summary>
    [DebugMenuSlider(85, "Battle/Speed", nameof(GetSpeeds))]
    static void SetSpeed(float speed) => Time.Scale = speed;

    // --- Outside ---

    [DebugMenuInput(100, "Outside/Error")]
    static void ShowError(SdkTransportError error) => ErrorCanvas.Of(RunningGame.Services).Open(error);

    [DebugMenuInput(101, "Outside/Service status")]
    static void ShowStatus(ServerStatusKind kind, string message = "") => ErrorCanvas.Of(RunningGame.Services).Open(
        SdkTransportError.Unknown, new() { Severity = ServerStatusSeverity.Error, Type = kind, Message = message, RelativeTime = (long)TimeSpan.FromHours(1).TotalMilliseconds });

    [DebugMenuInput(102, "Outside/Cut the line for 3 seconds")]
    static void CutShortly() => CutLine(3);

    [DebugMenuInput(103, "Outside/Cut the line for 60 seconds")]
    static void CutLong() => CutLine(60);

    [DebugMenuInput(104, "Outside/New connection")]
    static void Reconnect() => RunningGame.Pipeline.ForceReconnect();

    [DebugMenuInput(105, "Outside/Link")]
    static void Follow(string target = "Story") => DeeplinkHandler.HandleDeeplinkUrl("https://localhost/game/" + target, RunningGame.Services);

    static DebugMenuEntry Add(int order, string title, Action action) => DebugMenuEntry.Of(order, title, action, PostDebugInteractionBehavior.None);

    static void MoveBefore(Func<IConfigProvider, long, DateTime> findReset)
    {
        var now = RunningGame.Pipeline.Time;
        // The shift is the time left until the reset, less a minute: with a reset at 00:00 and a
        // time of 22:30 it is 1:29, which leads to 23:59. Within the last minute it is negative,
        // so at 23:59:30 the clock goes back by 30 seconds.
        MovableClock.Find().Move(findReset(RunningGame.Content.GetConfigProvider(), now) - now.FromUnixTimeMilliseconds() - TimeSpan.FromMinutes(1));
    }

    static TurnOperationsClient Battle => World.Find<TurnOperationsClient>() ?? throw new InvalidOperationException("There is no battle.");

    /// <summary>
    /// Does not look at TurnAnimating, as ChangeBattle does; when the battle ends is left to the
    /// client.
    /// </summary>
    static void EndBattle(EndCondition condition) => Battle.EndBattle(new EndBattleCommand(RunningGame.Player, condition));

    /// <summary>
    /// The callback given to create becomes the command's OnDone and receives the animation counts
    /// before and after: with 2 pending and 5 added, it gets 2 and 7. While a turn is animating,
    /// the call itself throws and no task is returned.
    /// </summary>
    static Task ChangeBattle(Func<Action<PartialQueueRange>, ModelCommand> create) =>
        Battle.TurnAnimating ? throw new InvalidOperationException("Wait until it is the player's turn.") : Battle.ExecuteBetweenTurnsAsync(create);

    static void CutLine(float seconds) =>
        (World.Find<PlexaCommandPipeline>() ?? throw new InvalidOperationException("There is no session yet.")).CutLine(seconds);

    /// <summary>
    /// Only states that some transition leads to are listed. Distinct is needed because several
    /// transitions may share a target, and ToDictionary throws on a repeated key.
    /// </summary>
    static Dictionary<StateName, string> GetStates() =>
        RunningGame.Screens.GetTransitions().Select(way => way.ToState.Id).Distinct().Order(StringComparer.Ordinal).ToDictionary(id => new StateName(id));

    static Dictionary<PopupName, string> GetPopups() => SampleData.Popups.ToDictionary(name => new PopupName(name));

    static Dictionary<DialogName, string> GetDialogs() =>
        RunningGame.Content.GetCharacterDialogProvider().DefinitionSequences.Keys.Order(StringComparer.Ordinal).ToDictionary(name => new DialogName(name));

    /// <summary>
    /// Left unsorted, unlike the states and dialogs. Level ids must be unique, or ToDictionary
    /// throws.
    /// </summary>
    static Dictionary<LevelName, string> GetLevels() =>
        RunningGame.Content.GetBattleDataProvider().BattleLevelDefinitions.Select(level => level.Id).ToDictionary(id => new LevelName(id));

    /// <summary>
    /// The start value is held within the slider's range, so a scale of 0.5 shows as 1; Time.Scale
    /// itself is not changed here.
    /// </summary>
    static DebugMenuSliderParameters GetSpeeds() => new(UseWholeNumbers: true, 1, 10, Math.Clamp(Time.Scale, 1, 10));

    /// <summary>
    /// Each list has a key type of its own, so a dropdown's method cannot take a name of another
    /// kind. Record structs compare by value, which lets equal names match as keys.
    /// </summary>
    readonly record struct StateName(string Name);

    readonly record struct PopupName(string Name);

    readonly record struct DialogName(string Name);

    readonly record struct LevelName(string Name);
}
