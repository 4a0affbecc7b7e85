namespace Corvel.UI.Portal;

/// <summary>What happens at the nodes.</summary>
public sealed partial class PortalViewController
{
    async Task VisitAsync(PortalMissionNode node)
    {
        Tooltips?.CloseAllTooltips();
        if (Run?.GetCurrentNode() is not { } stage) return;
        var state = stage.GetNodeState(node);
        if (state != MissionStateFlags.Available)
        {
            Log.Warn(() => $"Attempted to start portal mission {node.Id} with state {state}");
            return;
        }
        if (Run.HasTimerEnded(CommandPipeline.Time))
        {
            await OpenPopupAsync(MessagePopup, new MessagePopupData(
                Localization.Get("Portal.Popup.TimeRunOut.Title"), Localization.Get("Portal.Popup.TimeRunOut.Description")));
            await OpenBrenmoorMapAsync();
            return;
        }
        // The next offer would replace relics that still wait to be chosen.
        await CheckPendingCompletionsAsync();
        if (IsRelicOffered) return;
        switch (node.NodeType)
        {
            case PortalNodeType.Battle:
                await PrepareBattleAsync(node);
                return;
            case PortalNodeType.Heal:
                if (await OpenPopupAsync("PortalHealthConfirmation", new PortalHealthViewModel(node, Run, Localization)) is true)
                    Do(new CompleteHealCharactersNodeCommand(Player, node.Id, _eventBroker));
                break;
            case PortalNodeType.Resurrect:
                if (await OpenPopupAsync("PortalResurrectConfirmation", new PortalResurrectViewModel(node, Run, Localization)) is true)
                    Do(new CompleteResurrectNodeCommand(Player, node.Id, _eventBroker));
                break;
            case PortalNodeType.AddCharacter:
                // The node always offers the same ones, so whoever closes the choice may come again.
                CommandPipeline.ExecuteCommand(new AddCharacterSelectionCommand(Player, node.Id, _eventBroker));
                if (await OpenPopupAsync("PortalCharacterSelection", PortalOptions.Offer(Run, _levels, Localization)) is int chosen)
                    Do(new SelectPortalCharacterCommand(Player, node.Id, _eventBroker, chosen));
                break;
            case PortalNodeType.Portal:
                Do(new CompletePortalNodeCommand(Player, node.Id, _eventBroker));
                break;
        }
        await CheckPendingCompletionsAsync();
    }

    void Do(IModelCommand command)
    {
        CommandPipeline.ExecuteCommand(command);
        Show();
    }

    Task PrepareBattleAsync(PortalMissionNode node)
    {
        CommandPipeline.ExecuteCommand(new InitializePortalBattleCommand(Player, Player.CurrentMission, node.Id));
        var everybody = new CompoundInventory().WithSource(Player.MainInventory).WithSource(Run!.AcquiredCharacters);
        return StateMachine.EnterAsync("MissionDetailsState", new MissionInitializationData(
            Player.CurrentMission, Player.TeamSelection.GetBattleTeam(BattleTeamKeys.PortalModeKey), everybody, opponentName: null));
    }
}
