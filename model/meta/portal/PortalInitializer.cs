/*
 * Builds portal runs from content and resumes saved ones. CreatePortalSession tries the layout on
 * a throwaway model, winds up the existing run, then creates, lays out and scales the new one.
 * CreatePortalStage links the stages in a line, and CreateStage fills each with its graph of
 * nodes. A loaded run goes through ContinuePortalSession, which launches it if needed and
 * refreshes its relics and characters either way. The class holds no state of its own; everything
 * is written to the run and the player.
 */
namespace Corvel.Model;

/// <summary>Begins portal runs, lays them out from content, and takes them up again after a start of the game.</summary>
public static class PortalInitializer
{
    public static bool HasAPortalSession(PlayerModel player) => player.Portal is not null;

    public static bool IsMarkedAsLaunched(IPortalModel? run) => run is { HasLaunched: true };

    /// <summary>
    /// A player without a run fails the pattern and gets false, so no separate null check is
    /// needed.
    /// </summary>
    public static bool HasContinueablePortalSession(PlayerModel player, long time) =>
        player.Portal is { IsPortalCompleted: false } run && !run.HasTimerEnded(time);

    /// <summary>Whether the player has gone further than the first step.</summary>
    public static bool HasPlayedCurrentPortalSession(PlayerModel player)
    {
        var run = player.Portal ?? throw new InvalidOperationException("Player has no portal session");
        // Stage 1, step 1 gives false; stage 1, step 2 and stage 2, step 1 both give true. The -1
        // of a run without a current place gives false too.
        return run.CurrentStep > 1 || run.CurrentStage > 1;
    }

    /// <summary>Replaces the player's run by a new one. All that content can spoil comes before the first change.</summary>
    public static void CreatePortalSession(
        ModelCommandContext context, PlayerModel player, string portalId, long endTime, PortalModel? existingRun)
    {
        var portals = context.GetPortalProvider();
        var config = context.GetConfigProvider();
        // Measured before anything changes, so neither a chest handed over below nor characters
        // leaving the team can shift the result.
        var difficulty = GetDifficulty(player, player.GetPortalDynamicDifficultyProvider(context.ContentManager), config);
        // A trial on a model that is then dropped: an unknown stage, a repeated node number or a
        // connection to a missing node throws here, while the player still has the old run.
        CreatePortalStage(new PortalModel(), portals, portalId);

        if (existingRun is not null)
        {
            // Must come before the run is deleted, since the chest is found through the run's
            // current node.
            HandOverChest(existingRun, player, context);
            existingRun.RemoveAllAcquiredCharactersFromBattleTeam(player);
            context.ModelService.Delete(existingRun);
            player.Portal = null;
        }
        var run = context.ModelService.Create<PortalModel>();
        player.Portal = run;
        run.Initialize(context, player, context.Time, endTime);
        CreatePortalStage(run, portals, portalId);
        Apply(difficulty, run);
    }

    /// <summary>
    /// Whoever stood before an open chest when the gate shut gets it before the next run. One that today's content does not fill
    /// any more keeps nobody from going in.
    /// </summary>
    static void HandOverChest(PortalModel run, PlayerModel player, ModelCommandContext context)
    {
        // Nothing is paid if the run is completed, if its current stage is absent or not
        // completed, or if no reward record has both this stage number and the kind Chest.
        if (run.IsPortalCompleted || run.GetCurrentNode() is not { IsStageCompleted: true } stage
            || !context.GetPortalProvider().DynamicRewardDefinitions.Any(reward => reward.PortalStage == stage.Stage && reward.StageNodeType == PortalBattleType.Chest))
            return;
        player.MainInventory.Receive(PortalRunCommand.OpenChest(context, player, stage));
        // The seed moves on only after a chest was paid; the early return leaves it as it was.
        player.Seed.IncrementSeed(SeedCategoryType.PortalRewards, ClaimGenericRewardsCommand.SeedId);
    }

    /// <summary>Launches a run that was read from the saved player.</summary>
    public static void StartPortal(
        PortalModel run, IPortalProvider portalProvider, ICharacterUpgradeProvider characterProvider, IAnalyticsManager? analytics)
    {
        // Built before MarkAsLaunched is given the new rules, because they carry over the tags
        // that the run has now.
        var rules = CreatePortalRelicTagsRules(run, portalProvider);
        run.StartWorkflows();
        run.MarkAsLaunched(rules);
        RefreshCompany(run, portalProvider, characterProvider, analytics);
    }

    public static void ContinuePortalSession(PlayerModel player, ModelCommandContext context) => ContinuePortalSession(
        player, context.GetPortalProvider(), player.CreateCharacterUpgradeProvider(context.ContentManager), context.AnalyticsManager);

    public static void ContinuePortalSession(
        PlayerModel player, IPortalProvider portalProvider, ICharacterUpgradeProvider characterProvider, IAnalyticsManager? analytics)
    {
        var run = player.Portal!;
        // A run launched earlier, such as one just created, must not have its workflows started
        // again; only its company is refreshed.
        if (run.HasLaunched)
            RefreshCompany(run, portalProvider, characterProvider, analytics);
        else
            StartPortal(run, portalProvider, characterProvider, analytics);
    }

    /// <summary>
    /// Measures the average hero level anew and overwrites the enemy rarity offset as well as the
    /// level offset.
    /// </summary>
    public static void OverridePortalDifficultOffset(
        PlayerModel player, IPortalDynamicDifficultyProvider difficultyProvider, IConfigProvider configProvider, PortalModel run) =>
        Apply(GetDifficulty(player, difficultyProvider, configProvider), run);

    /// <summary>Lays out the whole run and puts the player at its entry.</summary>
    public static void CreatePortalStage(PortalModel run, IPortalProvider portalProvider, string portalId)
    {
        var portal = portalProvider.GetDefinition(portalId);
        run.Id = portal.Id;
        PortalStageNode? previous = null;
        // Three stage ids become stages 1, 2 and 3, with edges from 1 to 2 and from 2 to 3; the
        // first is the entry and the last the exit. A single stage is both.
        for (var i = 0; i < portal.StageIds.Count; i++)
        {
            var definition = portalProvider.FindStageDefinition(portal.StageIds[i])
                ?? throw new InvalidOperationException($"Portal {portalId} has an unknown stage {portal.StageIds[i]}");
            var stage = CreateStage(i, definition);
            if (previous is null)
            {
                run.Builder.AddEntryNode(stage);
                stage.IsCurrentNode = true;
            }
            else
            {
                run.Builder.AddEdge(previous, stage, new PortalEdge(previous.Id, stage.Id));
            }
            previous = stage;
        }
        if (previous is not null) run.Builder.AddExitNode(previous);

        var rules = CreatePortalRelicTagsRules(run, portalProvider);
        // Started only now that all stages, edges and the exit are in the builder.
        run.Start();
        run.MarkAsLaunched(rules);
        // Relies on the first stage having been flagged as current above, so the portal needs at
        // least one stage.
        run.GetCurrentNode()!.Enter();
    }

    public static PortalStageNode CreateStage(int index, StageDefinition definition)
    {
        var stage = new PortalStageNode(index + 1, definition);
        var definitions = definition.Nodes ?? [];
        // All nodes are made before any is linked, so a connection may point to one further down
        // the list. Node numbers must be unique within the stage, as ToDictionary throws on a
        // duplicate.
        var nodes = definitions.ToDictionary(node => node.NodeNumber, node => new PortalMissionNode(stage.Stage, node));
        foreach (var nodeDefinition in definitions)
        {
            var node = nodes[nodeDefinition.NodeNumber];
            if (nodeDefinition.EntryNode)
            {
                stage.Builder.AddEntryNode(node);
                // The player's place is held both by the stage and by the node's own flag, so
                // whoever changes one must keep the other in step.
                stage.CurrentPlayerNodeId = node.Id;
                node.IsCurrentNode = true;
            }
            if (nodeDefinition.ExitNode) stage.Builder.AddExitNode(node);
            stage.Builder.AddNode(node);
            // Node 1 with connections to 2 and 3 gets two edges, both leading away from it. No
            // connections at all means that the node leads nowhere.
            foreach (var number in nodeDefinition.ConnectionsTo ?? [])
                stage.Builder.AddEdge(node, nodes[number], new PortalEdge(node.Id, nodes[number].Id));
        }
        stage.Start();
        return stage;
    }

    /// <summary>Null when no timetable names the portal. What the run has used up of the rules before stays used.</summary>
    public static PortalTags? CreatePortalRelicTagsRules(IPortalModel run, IPortalProvider portalProvider)
    {
        if (run.GetScheduleForPortalModel(portalProvider) is not { } schedule) return null;
        // The first call for a run starts from the timetable's pool alone; later calls combine
        // that pool with the tags the run already has.
        return run.AvailableRelicsTags is { } existing
            ? new PortalTags(existing, schedule.RelicsPoolTags)
            : new PortalTags(schedule.RelicsPoolTags);
    }

    static void RefreshCompany(
        PortalModel run, IPortalProvider portalProvider, ICharacterUpgradeProvider characterProvider, IAnalyticsManager? analytics)
    {
        // Relics without a definition go first, so that analytics are set up only for those that
        // remain.
        run.ForgetMissingRelics(portalProvider.RelicDefinitions);
        run.InitializeAcquiredCharacters(characterProvider);
        run.InitializeAcquiredRelicsAnalytics(analytics);
    }

    /// <summary>Halves go to the even neighbour.</summary>
    static PortalDynamicDifficultyDefinition GetDifficulty(
        PlayerModel player, IPortalDynamicDifficultyProvider difficultyProvider, IConfigProvider configProvider) =>
        difficultyProvider.GetDynamicDifficultyDefinition(Convert.ToInt32(player.GetAverageHeroLevel(configProvider)));

    /// <summary>
    /// Kept apart from GetDifficulty so that CreatePortalSession can measure before the old run
    /// goes and write the result once the new one exists.
    /// </summary>
    static void Apply(PortalDynamicDifficultyDefinition difficulty, PortalModel run)
    {
        run.OverridePortalDifficultyOffset(difficulty.GlobalEnemyLevelOffset);
        run.OverridePortalEnemyRarityOffset(difficulty.GlobalEnemyRarityOffset);
    }
}
