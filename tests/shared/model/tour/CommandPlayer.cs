/*
 * Turns one swap of gems into commands for the phases of a turn and hands them to the run
 * delegate. The commands report cascades through the callbacks, which set hasCascade, and SwapGems
 * loops on that flag. So run has to carry out a command before it returns.
 */
namespace Corvel.Tests;

/// <summary>Plays each turn as the battle's screen does: one command for each of its phases.</summary>
sealed class CommandPlayer : IAutoBattleConnector
{
    readonly IReadWriteBattleModel battle;
    readonly Action<ModelCommand> run;
    readonly Action<GridIndex, GridIndex, BattleCascade?> onSwap;
    readonly Action<BattleCascade?> onCascade;
    bool hasCascade;

    public CommandPlayer(IReadWriteBattleModel battle, Action<ModelCommand> run)
    {
        (this.battle, this.run) = (battle, run);
        onCascade = cascade => hasCascade = cascade is not null;
        onSwap = (_, _, cascade) => onCascade(cascade);
    }

    public SwapGemsHistory? SwapGems(GridIndex from, GridIndex to)
    {
        // A command that does not call back must not leave the loop with the last turn's cascade.
        hasCascade = false;
        run(new StartTurnSwapGemsCommand(battle, from, to, onSwap));
        while (hasCascade && !battle.HasBattleEnded)
            run(new ContinueTurnNextCascadeIterationCommand(battle, onCascade));
        // The battle can end in an earlier phase, and the rest of the turn then falls away.
        if (!battle.HasBattleEnded) run(new ContinueTurnCascadesEndCommand(battle, null));
        if (!battle.HasBattleEnded) run(new ContinueTurnEnemyTurnCommand(battle, null));
        if (!battle.HasBattleEnded) run(new FinalizeTurnCommand(battle, null));
        return null;
    }

    public void UseCharacterAbility(CharacterBattleModel model, int characterIndex, ManualTargetSelection selectedTarget) =>
        run(new ExecuteCharacterAbilityCommand(battle, characterIndex, selectedTarget));
}
