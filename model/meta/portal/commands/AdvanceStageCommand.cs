namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>Opens the chest at the end of a stage and goes on to the next.</summary>
public sealed class AdvanceStageCommand : PortalRunCommand
{
    [JsonProperty] ModelRef<IEventRuleBrokerModel>? _eventBroker;

    public AdvanceStageCommand() { }

    public AdvanceStageCommand(PlayerModel player, IEventRuleBrokerModel eventBroker) : base(player)
    {
        if (eventBroker is null) throw new ArgumentException("eventBroker cannot be null");
        _eventBroker = eventBroker.ToRef();
    }

    public override void Execute(ModelCommandContext context)
    {
        var run = Player.Portal ?? throw new InvalidOperationException("No portal available");
        var stage = GetCompletedStage(run);
        var next = run.Nodes.Single(other => run.GetNodeState(other) == MissionStateFlags.Available);

        Player.MainInventory.Receive(OpenChest(context, Player, stage));
        Player.Seed.IncrementSeed(SeedCategoryType.PortalRewards, ClaimGenericRewardsCommand.SeedId);
        run.SetCurrentNode(next);
        next.Enter();
        _eventBroker.GetRequired().EnterGameEventEntries(
        [
            new GameEventEntry(
                GameEvent.PortalAdvanceStage,
                1,
                TagParser.FormatGameplayModeTag(GameplayMode.Portal),
                TagParser.FormatPortalStageTag(run.CurrentStage)),
        ]);
    }
}

/// <summary>Opens the last chest of a run. The run stays until its time is up, so that the gate does.</summary>
public sealed class CompletePortalCommand(PlayerModel player) : PortalRunCommand(player)
{
    public CompletePortalCommand() : this(null!) { }

    public override void Execute(ModelCommandContext context)
    {
        var run = Player.Portal ?? throw new InvalidOperationException("No portal available");
        var stage = GetCompletedStage(run);
        if (!run.ExitNodes.Contains(stage)) throw new InvalidOperationException("Current node is not an exit node");

        Player.MainInventory.Receive(OpenChest(context, Player, stage));
        run.RemoveAllAcquiredCharactersFromBattleTeam(Player);
        run.SetPortalCompleted();
        // Or whoever has just learnt how it goes would wait for days.
        if (context.GetConfigProvider().TryFindConfig(PortalConfig.TutorialPortalId, out string lesson) && run.Id == lesson)
            run.ResetPortalSchedulerTimer();
    }
}
