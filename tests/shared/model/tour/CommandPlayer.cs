namespace Corvel.Tests;

/// <summary>Plays each turn as the battle's screen does: one command for each of its phases.</summary>
sealed class CommandPlayer(IReadWriteBattleModel battle, Action<ModelCommand> run) : IAutoBattleConnector
{
    public SwapGemsHistory? SwapGems(GridIndex from, GridIndex to)
    {
        var hasCascade = false;
        run(new StartTurnSwapGemsCommand(battle, from, to, (_, _, cascade) => hasCascade = cascade is not null));
        while (hasCascade && !battle.HasBattleEnded)
            run(new ContinueTurnNextCascadeIterationCommand(battle, cascade => hasCascade = cascade is not null));
        if (!battle.HasBattleEnded)
            run(new ContinueTurnCascadesEndCommand(battle, null));
        if (!battle.HasBattleEnded)
            run(new ContinueTurnEnemyTurnCommand(battle, null));
        if (!battle.HasBattleEnded)
            run(new FinalizeTurnCommand(battle, null));
        return null;
    }

    public void UseCharacterAbility(CharacterBattleModel model, int characterIndex, ManualTargetSelection selectedTarget) =>
        run(new ExecuteCharacterAbilityCommand(battle, characterIndex, selectedTarget));
}
