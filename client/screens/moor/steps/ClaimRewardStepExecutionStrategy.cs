namespace Corvel.UI.Adventure;

/// <summary>A chest. Whatever the player does with the lid, what was in it is theirs.</summary>
public sealed class ClaimRewardStepExecutionStrategy(StepExecutionContext context) : IStepExecutionStrategy
{
    public async Task<StepExecutionResult> ExecuteAsync(IAdventureNode targetNode, AdventureNodeStep step, CancellationToken token)
    {
        var rewards = context.AdventureDefinitionProvider.GetRewardDefinition(step.Param1).Rewards!;
        AudioComponentBase.PlaySound("SFX_ChestOpens");
        // For the eyes only; nothing is granted by it.
        await context.IocContainer.ShowPopupAndWaitUntilClosedAsync(AdventureConstants.RewardsPopupName, new AdventureRewardPopupViewModel(
            InventoryParser.CreateLocalOnlyInventoryFromString(rewards, context.CommandPipeline.ContentManager!, null)), token);
        context.CampaignController.ClaimNodeReward(targetNode.Id);
        return StepExecutionResult.Executed;
    }
}
