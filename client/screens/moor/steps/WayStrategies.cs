/*
 * Plays the node steps that concern the way through the land: dialogs, camera, passages between
 * stages, the end of the campaign, quests, timed fences and hidden areas. The strategies keep no
 * state; the map hands them the model, the popups and the camera. Steps that only show something
 * report their end through CompleteClientOnlyStep, the others change the model by a command or the
 * controller. Cancelled comes back when a passage is declined or a fence is not yet due, and in
 * both cases nothing has been changed.
 */
namespace Corvel.UI.Adventure;

/// <summary>Somebody says something.</summary>
public sealed class DialogStepExecutionStrategy : IStepExecutionStrategy
{
    public async Task<StepExecutionResult> ExecuteAsync(AdventureMapViewControllerComponent map, IAdventureNode node, AdventureNodeStep step, CancellationToken token)
    {
        await map.ShowDialogAsync(step.Param1);
        // Comes after the await, so the step is not completed while the dialog is still being
        // shown.
        map.Controller.CompleteClientOnlyStep(node.Id);
        return StepExecutionResult.Executed;
    }
}

/// <summary>A look over the whole land, and back to the player.</summary>
public sealed class CameraZoomInExecutionStrategy : IStepExecutionStrategy
{
    public async Task<StepExecutionResult> ExecuteAsync(AdventureMapViewControllerComponent map, IAdventureNode node, AdventureNodeStep step, CancellationToken token)
    {
        // The camera's size is kept before the first movement, since showing the whole land
        // changes it and the glide back needs the old one.
        var (eye, before) = (map.Eye, map.Eye.Camera.OrthographicSize);
        await eye.AnimateToBoundsAsync(map.Ground.VisibleBounds, token);
        // The player's position is clamped first, so near the border the camera may come to rest
        // beside the pin and not right on it.
        await eye.GlideAsync(eye.Clamp(new(map.Avatar.Owner.WorldPosition.X, map.Avatar.Owner.WorldPosition.Y)), before, 2, token);
        map.Controller.CompleteClientOnlyStep(node.Id);
        return StepExecutionResult.Executed;
    }
}

/// <summary>A passage to another stage. It stays open.</summary>
public sealed class SetStageStepExecutionStrategy : IStepExecutionStrategy
{
    public async Task<StepExecutionResult> ExecuteAsync(AdventureMapViewControllerComponent map, IAdventureNode node, AdventureNodeStep step, CancellationToken token)
    {
        var stageId = step.Param1;
        // Both checks come before any question, so a wrong Param1 fails with the stage's id in the
        // message. FindQuestion relies on the second one: its First would throw for an unknown
        // stage without naming it.
        if (stageId == map.Campaign.CurrentStageId) throw new InvalidOperationException($"Trying to re-enter current stage {stageId}");
        if (!map.Campaign.StageExists(stageId)) throw new InvalidOperationException($"Attempting to enter stage that doesn't exist {stageId}");
        // Without a question the popup is skipped and the passage is taken at once. With one,
        // anything but true cancels while the old stage is still set.
        if (FindQuestion(map, node, stageId) is { } question && await map.OpenAsync(question, new PassageViewModel(map.Definitions.GetAdventureStageDefinition(stageId), map.Localization)) is not true)
            return StepExecutionResult.Cancelled;
        // Must come before OpenAnew, which builds the land again and needs the new stage to be the
        // current one.
        map.Controller.SetCampaignStage(stageId);
        // The land around is taken down here, and the next one built.
        map.OpenAnew();
        return StepExecutionResult.Executed;
    }

    /// <summary>
    /// Picks the popup by the kind of node; null means that nobody is asked. For a Portal the stage
    /// ahead decides: with one PortalBackward node or more the usual question is put, with 0 the
    /// one that warns of no return.
    /// </summary>
    static string? FindQuestion(AdventureMapViewControllerComponent map, IAdventureNode node, string stageId) => node.NodeType switch
    {
        AdventureNodeType.PortalBackward => "AdventurePortalBackwardConfirmation",
        AdventureNodeType.Portal => map.Campaign.Stages.First(stage => stage.Id == stageId).MapModel.GetNodesOfType(AdventureNodeType.PortalBackward).Count > 0
            ? "AdventurePortalForwardConfirmation" : "AdventurePortalForwardNoReturnConfirmation",
        _ => null,
    };
}

/// <summary>Where a passage leads.</summary>
public sealed class PassageViewModel(AdventureStageDefinition stage, ILocalizationProvider localization) : IViewModel
{
    public string StageName => localization.Get(stage.TitleLocalizationId!);
}

/// <summary>The far side.</summary>
public sealed class EndCampaignExecutionStrategy : IStepExecutionStrategy
{
    public Task<StepExecutionResult> ExecuteAsync(AdventureMapViewControllerComponent map, IAdventureNode node, AdventureNodeStep step, CancellationToken token)
    {
        // Nothing is awaited here, so an exception from the command leaves the method directly and
        // not through the returned task.
        map.Do(new EndAdventureCampaignCommand(map.Adventure, node.Id, map.Campaign, map.Player));
        return Task.FromResult(StepExecutionResult.Executed);
    }
}

/// <summary>Somebody asks for something.</summary>
public sealed class StartQuestStepExecutionStrategy : IStepExecutionStrategy
{
    public async Task<StepExecutionResult> ExecuteAsync(AdventureMapViewControllerComponent map, IAdventureNode node, AdventureNodeStep step, CancellationToken token)
    {
        // Read before the command, because afterwards a quest that was just started could no
        // longer be told from one known before.
        var isKnown = map.Campaign.QuestList.HasQuest(step.Param1);
        map.Do(new TryStartAdventureQuestCommand(map.Adventure, map.Campaign.QuestList, map.Campaign.CurrentStage.MapModel, map.Player, node.Coordinates));
        // The command is sent for a known quest too; only the flight and the notification are kept
        // for a new one.
        if (isKnown) return StepExecutionResult.Executed;
        await map.FlyQuestAsync(node);
        map.Tell("Adventure.Notification.QuestStarted");
        return StepExecutionResult.Executed;
    }
}

/// <summary>A fence that opens by itself, in its own time.</summary>
public sealed class ScheduledUnlockStepExecutionStrategy : IStepExecutionStrategy
{
    public async Task<StepExecutionResult> ExecuteAsync(AdventureMapViewControllerComponent map, IAdventureNode node, AdventureNodeStep step, CancellationToken token)
    {
        // The time is compared anew at each visit, so a fence that was refused earlier opens once
        // its time is reached, without anything being stored here.
        if (map.Definitions.GetScheduledUnlockDefinition(step.Param1).IsUnlockTimeReached(map.Time))
        {
            // The step's type decides between the two commands: AreaScheduledUnlock takes the one
            // for areas, every other type the plain one.
            map.Do(step.NodeStepType == NodeStepType.AreaScheduledUnlock
                ? new CompleteAdventureAreaScheduledUnlockStepCommand(node.Id, map.Adventure, map.Player)
                : new CompleteAdventureScheduledUnlockStepCommand(node.Id, map.Adventure, map.Player));
            return StepExecutionResult.Executed;
        }
        var id = map.Campaign.CampaignDefinitionId;
        // The texts are chosen by campaign, not by fence: the campaign's id is the last part of
        // both keys, so a new campaign needs its own two entries.
        await map.OpenAsync("AdventureMessagePopup", new MessagePopupData(
            map.Localization.Get($"Adventure.Popup.ScheduledUnlock.Title.{id}"), map.Localization.Get($"Adventure.Popup.ScheduledUnlock.Description.{id}")));
        return StepExecutionResult.Cancelled;
    }
}

/// <summary>A part of the land comes out of hiding.</summary>
public sealed class RevealHiddenAreaStepStrategy : IStepExecutionStrategy
{
    public async Task<StepExecutionResult> ExecuteAsync(AdventureMapViewControllerComponent map, IAdventureNode node, AdventureNodeStep step, CancellationToken token)
    {
        // The command is handed over as a callback, so RevealAreaAsync decides at which moment of
        // the reveal the model changes. Executed is returned only after the whole reveal has been
        // awaited.
        await map.HiddenAreas.RevealAreaAsync(step.Param1, () => map.Do(new RevealAreaStepCommand(
            map.Adventure, node.Id, map.Campaign.HiddenAreasModel, map.Campaign.CurrentStage.MapModel, map.Campaign, map.Player)), token);
        return StepExecutionResult.Executed;
    }
}
