/*
 * Prepares a fight with two commands, enters the mission details state and returns InProgress
 * without completing the step. NodeController then remembers the node and looks for a victory when
 * a node is next progressed.
 */
namespace Corvel.UI.Adventure;

/// <summary>A fight, through the same screens as every other. The map waits for its end.</summary>
public sealed class BattleStepExecutionStrategy(StepExecutionContext context) : IStepExecutionStrategy
{
    public async Task<StepExecutionResult> ExecuteAsync(IAdventureNode targetNode, AdventureNodeStep step, CancellationToken token)
    {
        var (player, campaign) = (context.Player, context.CampaignProgress);
        // The team handed to the screen below is read after this, so the dead must leave it first.
        context.CommandPipeline.ExecuteCommand(new RemoveDeadCharactersFromAdventureBattleTeamCommand(campaign, player.TeamSelection));
        context.CommandPipeline.ExecuteCommand(new InitializeAdventureBattleCommand(player, campaign, targetNode.Id));
        var everybody = new CompoundInventory().WithSource(player.MainInventory).WithSource(context.AdventureModel.GetCurrentCampaignAllyInventory().AsCharacterInventory());
        await context.StateMachine.EnterAsync("MissionDetailsState", new MissionInitializationData(
            player.CurrentMission, player.TeamSelection.GetBattleTeam(campaign.BattleTeamId), everybody, opponentName: null));
        // Executed would not do here, as NodeController remembers the fight only on InProgress.
        return StepExecutionResult.InProgress;
    }
}
