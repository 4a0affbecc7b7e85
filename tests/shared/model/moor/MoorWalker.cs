/*
 * Drives a campaign from arrival to rewards by sending commands to a PlayerSession. Arrive
 * prepares the session, Open begins or continues the campaign, ExploreStage works through the
 * current stage, and Leave takes a way out of it. ExploreStage repeats one small action at a time:
 * it maps the walkable ground, then visits a place, lifts one fog tile or moves one trigger. The
 * ground, a dictionary from each tile to the one before it, is handed to all helpers and holds
 * only for the position and map from which it was made.
 */
namespace Corvel.Tests;

/// <summary>
/// Crosses the moor by the game's own commands, as a player would: walks up to whatever can be seen and does what is to be
/// done there, lifts fog when nothing is left, and then tries levers. Fights are left to the automatic player.
/// </summary>
sealed class MoorWalker
{
    readonly PlayerSession session;
    readonly string campaignId;
    readonly MoorFights fights;

    public MoorWalker(PlayerSession session, string campaignId)
    {
        this.session = session;
        this.campaignId = campaignId;
        fights = new MoorFights(session);
    }

    public CampaignProgressModel Campaign => Adventure.GetPowerGatedCampaignProgressModel(campaignId)!;

    public MoorFights Fights => fights;

    PlayerModel Player => session.Player;

    IAdventureModel Adventure => Player.AdventureModel!;

    /// <summary>
    /// Read through Campaign at each use, so it follows the current stage after a SetStage step
    /// instead of keeping the old map.
    /// </summary>
    IAdventureMapModel Map => Campaign.CurrentStage.MapModel;

    /// <summary>What the game does when the player opens the moor for the first time in a session.</summary>
    public static void Arrive(PlayerSession session)
    {
        var player = session.Player;
        session.Send(new InitializeAdventureModelCommand(player));
        session.Send(new RegisterAdventureAbilitiesCommand(player));
        session.Send(new RegisterAdventureDependenciesCommand(player));
        // player.AdventureModel is read only here, after the command that initializes it has been
        // sent.
        session.Send(new CreateAdventureCampaignProgressModelsCommand(player.AdventureModel!));
    }

    /// <summary>Opens the campaign, and begins or continues it.</summary>
    public MoorWalker Open()
    {
        session.Load(Adventure.CampaignProgress[campaignId]);
        session.Send(new InitializeCampaignProgressModelNonSerializedDependenciesCommand(Campaign, Player.BrenmoorHeroModel!));
        session.Send(new RehydrateCampaignCommand(campaignId, Adventure, Player.BrenmoorHeroModel!));
        session.Send(new ConsumeInboundSupportActionsCommand(campaignId, Adventure, Player.TeamSelection));
        // CampaignStarted is read after the commands above, and decides between continuing and
        // starting; only a start is given the team selection.
        session.Send(Campaign.CampaignStarted
            ? new ContinueAdventureCampaignCommand(Adventure, campaignId)
            : new StartAdventureCampaignCommand(Adventure, campaignId, Player.TeamSelection, Player.StoryProgressModel));
        return this;
    }

    /// <summary>Does everything in this stage that can be done; false when a fight could not be won.</summary>
    public bool ExploreStage()
    {
        while (true)
        {
            ShowFoundAreas();
            // Made anew in each round, because the last action may have moved the player or opened
            // tiles.
            var ground = FindGround();
            if (FindPlace(ground) is { } place)
            {
                if (!Visit(place, ground)) return false;
            }
            else if (!LiftFog(ground) && !MoveTrigger(ground))
            {
                // Reached only when a whole round found no place, no fog and no trigger. Any
                // success starts another round, so a trigger is tried only after places and fog
                // have run out again.
                return true;
            }
        }
    }

    /// <summary>Walks through the passage, or over the last milestone.</summary>
    /// <param name="name">Which one, where there are several.</param>
    public void Leave(AdventureNodeType way, string name = "")
    {
        var ground = FindGround();
        // Single throws when no node or more than one matches. Every id ends with the empty
        // string, so the default name works only where the stage has exactly one such way.
        var place = Map.GetNodesOfType(way).Single(node => node.Id.EndsWith(name, StringComparison.Ordinal));
        // The condition does the walking itself, so it must stay even if the check is not wanted.
        Assert(WalkTo(place, ground), $"Nothing leads to {place.Id}.");
        Do(place);
    }

    /// <summary>Takes what finished quests pay, and what the campaign pays when nothing is left to do.</summary>
    public void ClaimRewards()
    {
        // The list is copied first, since claiming a quest may change what the filter selects
        // while the loop still runs.
        foreach (var quest in Campaign.QuestList.QuestProgresses.Where(quest => quest.Claimable).ToList())
            session.Send(new ClaimAdventureQuestRewardsCommand(Adventure, Campaign.QuestList, Player.MainInventory, quest.Id));
        // Asked after the quests are claimed; the second condition keeps a repeated call from
        // claiming the completion reward twice.
        if (Campaign.IsCompleted() && !Campaign.RewardsModel.IsRewardClaimedFromCampaignCompletion())
            session.Send(new ClaimCampaignCompletionRewardCommand(Adventure, Campaign, Campaign.RewardsModel, Player.MainInventory));
    }

    // --- Places ---

    /// <summary>What can be done now: the camp only by who is hurt, fights last.</summary>
    IAdventureNode? FindPlace(Dictionary<TileIndex, TileIndex> ground) => Map.GetVisibleNodes()
        .Where(node => !node.IsNodeCompleted && !Map.HasFogAt(node.Coordinates) && FindStand(node, ground) is not null)
        .Where(node => node.NodeType switch
        {
            AdventureNodeType.Portal or AdventureNodeType.PortalBackward or AdventureNodeType.End => false,
            AdventureNodeType.PuzzleTrigger or AdventureNodeType.PuzzleTarget => false,
            AdventureNodeType.Heal or AdventureNodeType.Revive => fights.IsAnybodyHurt(Campaign) || !HasMoreToDo(node),
            _ => true,
        })
        .OrderBy(node => node.NodeType is AdventureNodeType.Battle)
        .FirstOrDefault();

    /// <summary>
    /// Keeps a camp in reserve: with a healthy team it waits while a battle or ally is open
    /// anywhere on the map, even out of reach. Once none is left, the camp is used up although
    /// nobody is hurt.
    /// </summary>
    bool HasMoreToDo(IAdventureNode camp) => Map.Nodes.Any(node =>
        node != camp && !node.IsNodeCompleted && node.NodeType is AdventureNodeType.Battle or AdventureNodeType.Ally);

    /// <summary>
    /// Repeats Do until the node is completed, so every step must move the node forward or the loop
    /// would not end. The result of WalkTo can be dropped because FindPlace has already found a
    /// stand on the same ground.
    /// </summary>
    bool Visit(IAdventureNode place, Dictionary<TileIndex, TileIndex> ground)
    {
        WalkTo(place, ground);
        while (!place.IsNodeCompleted)
        {
            if (!Do(place)) return false;
        }
        return true;
    }

    /// <summary>Does the current step of a place beside which the player stands.</summary>
    bool Do(IAdventureNode place)
    {
        var step = place.NodeSteps.GetCurrentStep()!;
        switch (step.NodeStepType)
        {
            case NodeStepType.StartBattle:
                // The only step that can fail. A lost fight leaves the node uncompleted, and the
                // false goes through Visit to ExploreStage, which stops.
                return fights.Win(Campaign, place.Id);
            case NodeStepType.SetStage:
                session.Send(new SetAdventureCampaignStageCommand(Adventure, campaignId, step.Param1));
                break;
            case NodeStepType.EndCampaign:
                session.Send(new EndAdventureCampaignCommand(Adventure, place.Id, Campaign, Player));
                break;
            case NodeStepType.ClaimReward:
                session.Send(new ClaimNodeRewardCommand(Player.MainInventory, Adventure, Player, place.Id));
                break;
            case NodeStepType.Heal:
                // The effect and the completion of the step are separate commands, completion
                // last; revival and relics below do the same.
                session.Send(new HealAdventureCharactersCommand(Campaign));
                session.Send(new CompleteAdventureHealStepCommand(place.Id, Campaign, Player));
                break;
            case NodeStepType.Revive:
                session.Send(new ReviveRandomAdventureCharacterCommand(Campaign));
                session.Send(new CompleteAdventureReviveStepCommand(place.Id, Campaign, Player));
                break;
            case NodeStepType.AcquireRelic:
                // Relics already found for this step are not looked for again, so a step that was
                // broken off can be resumed with the same choice. The first one is then taken.
                if (!Campaign.RelicStorage.AreRelicsFoundForBag(step.StepId))
                    session.Send(new FindRelicsCommand(place.Id, Campaign));
                session.Send(new AcquireRelicCommand(Adventure, ChosenRelicIndex.One, place.Id, Campaign));
                session.Send(new CompleteAcquireRelicStepCommand(place.Id, Campaign, Player));
                break;
            case NodeStepType.Ally:
                session.Send(new ResolveAllySelectionsCommand(Player, Adventure, campaignId, place.Id));
                session.Send(new AddSelectedAllyAtIndexToCampaignCommand(Adventure, Player, place.Id, 0));
                break;
            case NodeStepType.StartQuest:
                session.Send(new TryStartAdventureQuestCommand(Adventure, Campaign.QuestList, Map, Player, place.Coordinates));
                break;
            case NodeStepType.RevealHiddenArea:
                session.Send(new RevealAreaStepCommand(Adventure, place.Id, Campaign.HiddenAreasModel, Map, Campaign, Player));
                break;
            case NodeStepType.AreaScheduledUnlock:
                session.Send(new CompleteAdventureAreaScheduledUnlockStepCommand(place.Id, Adventure, Player));
                break;
            // Every step type without a case ends up here and is merely completed. A new type that
            // needs work of its own must get a case above.
            default:
                session.Send(new CompleteAdventureClientStepCommand(Adventure, Campaign, Player, place.Id));
                break;
        }
        return true;
    }

    void ShowFoundAreas()
    {
        var areas = Campaign.HiddenAreasModel;
        // Copied, because the command sent in the loop works on the same model of areas.
        foreach (var sequence in areas.GetPendingQuestCompletedSequenceIds().ToList())
        {
            var area = session.Content.GetAdventureData().GetHiddenAreaSequenceDefinition(sequence).AreaId;
            // A sequence whose area is not among those of the current stage is passed over, and is
            // looked at again when a later round runs in another stage.
            if (areas.FindAlteredAreas(Campaign.CurrentStageId).Any(known => known.Id == area))
                session.Send(new AlterAreaFromPendingSequenceCommand(Adventure, sequence, areas, Map, Campaign));
        }
    }

    // --- Ground ---

    /// <summary>Every tile to which the player can walk, with the one from which it is reached.</summary>
    Dictionary<TileIndex, TileIndex> FindGround()
    {
        // The starting tile points to itself, which marks the end of the way back in Walk. With A
        // as the start and C behind B, the result is A to A, B to A, C to B.
        var reached = new Dictionary<TileIndex, TileIndex> { [Map.CurrentTile] = Map.CurrentTile };
        var open = new Queue<TileIndex>(reached.Keys);
        while (open.TryDequeue(out var tile))
        {
            foreach (var next in Map.TileGrid.GetNeighbours(tile))
            {
                // The bounds are checked before the index is used. TryAdd comes last, so it
                // records only walkable tiles and refuses those already reached; as the queue goes
                // breadth first, the first entry is also a shortest way.
                if (Map.TileGrid.IsWithinMap(next)
                    && Map.TileGrid.TileFlags[Map.TileGrid.GetIndexFromTileIndex(next)] == AdventureTileFlags.None
                    && reached.TryAdd(next, tile))
                {
                    open.Enqueue(next);
                }
            }
        }
        return reached;
    }

    /// <summary>
    /// The start node is stood upon, any other place is served from a neighbouring tile. The cast
    /// to a nullable makes FirstOrDefault give null when there is none, instead of a default tile
    /// that looks real.
    /// </summary>
    TileIndex? FindStand(IAdventureNode place, Dictionary<TileIndex, TileIndex> ground) => place.NodeType == AdventureNodeType.Start
        ? ground.ContainsKey(place.Coordinates) ? place.Coordinates : null
        : ground.Keys.Where(tile => Map.TileGrid.AreNeighbours(tile, place.Coordinates)).Select(tile => (TileIndex?)tile).FirstOrDefault();

    /// <summary>
    /// False when no stand is within reach, and then nothing has moved.
    /// </summary>
    bool WalkTo(IAdventureNode place, Dictionary<TileIndex, TileIndex> ground)
    {
        if (FindStand(place, ground) is not { } stand) return false;
        Walk(stand, ground);
        return true;
    }

    void Walk(TileIndex target, Dictionary<TileIndex, TileIndex> ground)
    {
        // Built backwards from the target to the player's tile: with the player on A and B
        // between, C gives C, B, A. A path of one tile means the player is already there, and no
        // move is sent.
        var path = new List<TileIndex> { target };
        while (ground[path[^1]] != path[^1])
            path.Add(ground[path[^1]]);
        if (path.Count > 1) session.Send(new MoveToAdventureTileCommand(Adventure, Campaign, new TilePath(path)));
    }

    /// <summary>
    /// Clears at most one fog tile and returns, so that the ground is mapped again before anything
    /// else is chosen. The player first walks to the tile beside the fog; hidden tiles are skipped.
    /// </summary>
    bool LiftFog(Dictionary<TileIndex, TileIndex> ground)
    {
        foreach (var tile in ground.Keys)
        {
            foreach (var fog in Map.TileGrid.GetNeighbourFogTiles(tile))
            {
                if (Map.TileGrid.IsTileHidden(fog)) continue;
                Walk(tile, ground);
                session.Send(new ClearFogCommand(Adventure, Campaign, fog));
                return true;
            }
        }
        return false;
    }

    /// <summary>Turns pointers until they are right, and everything else that still moves while there is more to find.</summary>
    bool MoveTrigger(Dictionary<TileIndex, TileIndex> ground)
    {
        var puzzle = Campaign.CurrentStage.PuzzleModel;
        foreach (var node in Map.GetPuzzleTriggerNodes())
        {
            if (node.NodeSteps.GetCurrentStep() is null || !puzzle.IsTriggerInteractable(node.Id)) continue;
            // All is also true for a trigger without targets, which therefore counts as one that
            // goes to and fro.
            var isToAndFro = puzzle.GetReadonlyTargets(node.Id).All(target => target is PuzzleTarget);
            // Such a trigger rests when nothing is left over on the map; a pointer rests once its
            // state is 1, whatever is left.
            if (isToAndFro ? !Map.Nodes.Any(IsLeftOver) : puzzle.GetReadOnlyTrigger(node.Id).State == 1) continue;
            if (!WalkTo(node, ground)) continue;
            session.Send(new TriggerPuzzleCommand(Adventure, node.Id, puzzle, Map, Campaign.QuestList, Campaign));
            // One move at a time, since it may have opened a way to a place or to fog.
            return true;
        }
        return false;
    }

    /// <summary>
    /// Asks neither for reach nor for fog, unlike FindPlace: a reward behind a barrier is just what
    /// keeps the levers moving. Nodes on hidden tiles do not count.
    /// </summary>
    bool IsLeftOver(IAdventureNode node) => !node.IsNodeCompleted && !Map.TileGrid.IsTileHidden(node.Coordinates) && node.NodeType
        is AdventureNodeType.Battle or AdventureNodeType.Reward or AdventureNodeType.Relic or AdventureNodeType.Ally;

    static void Assert(bool condition, string message)
    {
        if (!condition) throw new InvalidOperationException(message);
    }
}
