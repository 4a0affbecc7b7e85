namespace Corvel.UI;

public abstract partial class CorvelViewControllerBase
{
    /// <summary>Tells the player, one after another, what has become worth knowing. Each popup remembers that it was read.</summary>
    protected async Task ShowInformationAsync()
    {
        if (!Player.IsFeatureUnlocked(FeatureUnlock.InformationPopups)) return;
        var (blackboard, state) = (Player.MainInventory.AsBlackboard(), StateContext!.State.Id);
        foreach (var popup in PopupInformationDefinitionHelper.GetAvailablePopupsDefinitions(GameData, blackboard).ToList())
        {
            if (popup.HasAvailabilityRule && !AvailabilityResolver.EvaluateRule(popup.AvailabilityRule!)) continue;
            var isQuestion = popup.PopupName == AppRaterPopupController.AppRaterPopupName;
            if (isQuestion && !CanAskHowItIs(state)) continue;
            await OpenByItselfAsync(
                isQuestion ? QuietOrder.Question : QuietOrder.Notice, popup.Id,
                () => StateMachine.GetCurrentState()?.Id == state && !PopupInformationDefinitionHelper.GetPopupState(popup, blackboard),
                () => OpenPopupAsync(popup.PopupName!, popup));
        }
    }

    /// <summary>On the map, and where there is a page for the answer.</summary>
    bool CanAskHowItIs(string state) => state == "StoryState" && AppRaterPopupController.HasAddress(CommandPipeline.GetConfigProvider());
}
