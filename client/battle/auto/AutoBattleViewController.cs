namespace Corvel.Battle.Auto;

/// <summary>Plays the battle for the player, as a player would: one move, a pause, the next move.</summary>
public sealed class AutoBattleViewController : Component, IAutoBattleConnector
{
    AutoBattler _autoBattler = null!;
    GemGridController _gemGrid = null!;
    BattleSceneSetup _battleScene = null!;
    BattleTeamHud _battleTeamHud = null!;
    float _inputDelaySec;

    [NotCopied] public bool Paused { get; set; }

    /// <summary>Nobody misses a move while reading a page that lies over the battle.</summary>
    bool CanMove => !Paused && !_battleScene.ModelChangeOngoing && !PopupController.IsAnyPopupOpen;

    public void Initialize(
        IReadWriteBattleModel battleModel, BattleSceneSetup battleScene, GemGridController gemGrid, BattleTeamHud battleTeamHud,
        ILoggingService logger, AutoBattlerSettings settings, float inputDelaySec)
    {
        ArgumentNullException.ThrowIfNull(battleModel);
        if (inputDelaySec < 0) throw new ArgumentException("AutoBattler's inputDelay must not be negative.");
        _autoBattler = new(battleModel, this, new RandomModel(), logger, settings);
        ArgumentNullException.ThrowIfNull(battleScene);
        ArgumentNullException.ThrowIfNull(gemGrid);
        ArgumentNullException.ThrowIfNull(battleTeamHud);
        (_battleScene, _gemGrid, _battleTeamHud, _inputDelaySec) = (battleScene, gemGrid, battleTeamHud, inputDelaySec);
    }

    public SwapGemsHistory? SwapGems(GridIndex from, GridIndex to)
    {
        _gemGrid.IssueGemSwapCommand(from, to);
        return null;
    }

    public void UseCharacterAbility(CharacterBattleModel model, int characterIndex, ManualTargetSelection selectedTarget) =>
        _battleTeamHud.ExecuteCharacterAbility(model, selectedTarget);

    protected override void OnUpdate()
    {
        if (CanMove) MoveAfterDelayAsync().Forget();
    }

    /// <summary>Tried anew in each frame of rest: the first try to come through makes the battle busy for all others.</summary>
    async Task MoveAfterDelayAsync()
    {
        await AsyncUtilities.WaitForSecondsAsync(_inputDelaySec, CancellationToken.None);
        if (IsAlive && CanMove) _autoBattler.NextMove();
    }
}
