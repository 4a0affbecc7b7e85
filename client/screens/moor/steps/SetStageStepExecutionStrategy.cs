/*
 * Leads to the stage named by Param1: it checks the target, asks the player where the node is a
 * portal, sets the stage and switches the view to the map. Both checks throw before anything has
 * changed, and a declined question returns Cancelled with the player still on the old stage.
 */
namespace Corvel.UI.Adventure;

/// <summary>A passage to another stage. It stays open.</summary>
public sealed class SetStageStepExecutionStrategy(StepExecutionContext context) : IStepExecutionStrategy
{
    public async Task<StepExecutionResult> ExecuteAsync(IAdventureNode targetNode, AdventureNodeStep step, CancellationToken token)
    {
        var stageId = step.Param1;
        if (stageId == context.CampaignProgress.CurrentStageId)
            throw new InvalidOperationException($"Trying to re-enter current stage {stageId}");
        if (!context.CampaignProgress.StageExists(stageId))
            throw new InvalidOperationException($"Attempting to enter stage that doesn't exist {stageId}");
        // Without a question the passage is taken at once; with one, only true lets the player
        // through.
        if (FindQuestion(targetNode, stageId) is { } question && await context.IocContainer.ShowPopupAndWaitUntilClosedAsync(
            question, new PassageViewModel(context.AdventureDefinitionProvider.GetAdventureStageDefinition(stageId), context.Localization), token) is not true)
            return StepExecutionResult.Cancelled;
        // Must come before the change of view, which builds the land of the stage that is current
        // by then.
        context.CampaignController.SetCampaignStage(stageId);
        // The land around is taken down here, and the next one built. Nobody waits for that: what this land was doing ends with it.
        context.ViewStateChanger.ChangeViewState(ViewState.Map);
        return StepExecutionResult.Executed;
    }

    /// <summary>
    /// A forward portal asks differently when the other side has no way back, so the player knows
    /// before going.
    /// </summary>
    string? FindQuestion(IAdventureNode node, string stageId) => node.NodeType switch
    {
        AdventureNodeType.PortalBackward => AdventureConstants.PortalBackwardConfirmationPopupName,
        AdventureNodeType.Portal => StageHasBackwardsPortal(stageId) ? AdventureConstants.PortalConfirmationPopupName : AdventureConstants.PortalNoReturnConfirmationPopupName,
        _ => null,
    };

    /// <summary>
    /// First throws on an unknown id, so StageExists must have been checked before. One backward
    /// portal is enough, wherever it leads.
    /// </summary>
    bool StageHasBackwardsPortal(string stageId) =>
        context.CampaignProgress.Stages.First(stage => stage.Id == stageId).MapModel.GetNodesOfType(AdventureNodeType.PortalBackward).Count > 0;
}

/// <summary>Where a passage leads.</summary>
public sealed class PassageViewModel(AdventureStageDefinition stage, ILocalizationProvider localization) : IViewModel
{
    public string StageName => localization.Get(stage.TitleLocalizationId!);
}
