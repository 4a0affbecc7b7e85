namespace Corvel.UI.Portal;

/// <summary>What the run still owes the player: relics to choose, chests, and its end.</summary>
public sealed partial class PortalViewController
{
    Task _settling = Task.CompletedTask;

    /// <summary>After the last fight of a run nobody has any use for one.</summary>
    bool IsRelicOffered => Run is { HasPendingPortalSelection: true } run && run.GetOption(0).Type == PortalRewardOptionType.Relic
        && (_viewModel.HasFightAhead || !run.ExitNodes.Contains(run.GetCurrentNode()!));

    /// <summary>Ends when nothing is owed any more, or the player has put a choice off.</summary>
    Task CheckPendingCompletionsAsync() => _settling.IsCompleted ? _settling = CheckAllPendingCompletionsAsync() : _settling;

    async Task CheckAllPendingCompletionsAsync()
    {
        while (StateMachine.ChangingState) await Loop.NextFrame();
        while (StateMachine.GetCurrentState()?.Id == State && await CheckNextPendingCompletionAsync())
        {
        }
    }

    async Task<bool> CheckNextPendingCompletionAsync()
    {
        if (Run is not { IsPortalCompleted: false } run) return false;
        if (IsRelicOffered)
        {
            if (await OpenPopupAsync("PortalRelicSelection", PortalOptions.Offer(run, _levels, Localization)) is not int chosen)
                return false;
            Do(new SelectPortalOptionCommand(Player, chosen));
            return true;
        }
        if (run.GetCurrentNode() is not { IsCompleted: true } stage) return false;

        await OpenPopupAsync("PortalStageCompleteConfirmation", new PortalStageCompleteViewModel(LookIntoChest(stage), run));
        if (!run.IsCompleted)
        {
            Do(new AdvanceStageCommand(Player, _eventBroker));
            return true;
        }
        await OpenPopupAsync("PortalCelebrationConfirmation", new EmptyViewModel());
        RememberTutorial(run);
        CommandPipeline.ExecuteCommand(new CompletePortalCommand(Player));
        await OpenBrenmoorMapAsync();
        return false;
    }

    /// <summary>Drawn from the same seed as the chest itself, so it shows what there will be.</summary>
    InventoryItemCollection LookIntoChest(PortalStageNode stage)
    {
        var random = Player.Seed.GenerateRandom(SeedCategoryType.PortalRewards, ClaimGenericRewardsCommand.SeedId);
        var opener = new LootDropOpener(Player.GachaModel, random, autoSaveMissedPulls: false, AvailabilityResolver);
        return PortalRewardBuilder.GetPortalRewardCollection(CommandPipeline.ContentManager!, stage.Stage, PortalBattleType.Chest, opener, Player, null);
    }

    /// <summary>From now on the gate follows its timetable.</summary>
    void RememberTutorial(PortalModel run)
    {
        var settings = CommandPipeline.GetConfigProvider();
        if (run.Id == settings.GetConfig<string>(PortalConfig.TutorialPortalId))
            CommandPipeline.ExecuteCommand(new SetTutorialCheckpointCommand(Player.MainInventory, settings.GetConfig<string>(PortalConfig.TutorialEnd), PortalConfig.CompletedCheckpoint));
    }
}
