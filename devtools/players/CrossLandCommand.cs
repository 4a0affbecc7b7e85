/*
 * Finishes the current campaign's quests and nodes in all its stages, then clears the fog of the
 * current stage and puts the player beside its last way out. Nodes that lead out are left undone,
 * so that leaving can still be tried. The models are changed directly, and the save at the end
 * comes after all of it.
 */
namespace Corvel.DevTools;

/// <summary>Takes the player across the land that is open on the moor. Everything on the way is done, and a way out is one step off.</summary>
public sealed class CrossLandCommand : DeveloperCommand
{
    public CrossLandCommand()
    {
    }

    public CrossLandCommand(PlayerModel player) : base(player)
    {
    }

    public override void Execute(ModelCommandContext context)
    {
        var campaign = Player.AdventureModel!.GetCurrentCampaignProgressModel();
        // The filter is lazy, so HasQuest is asked again just before each start, also for a quest
        // that two steps share.
        foreach (var step in campaign.GetNodeSteps(NodeStepType.StartQuest).Where(step => !campaign.QuestList.HasQuest(step.Param1)))
            campaign.QuestList.StartQuest(context.GetAdventureData().GetAdventureQuestDefinition(step.Param1));
        // Comes after the starts, so that the new quests are filled up too.
        foreach (var quest in campaign.QuestList.QuestProgresses) quest.CurrentProgress = quest.QuestDefinition.RequiredProgress;
        foreach (var stage in campaign.Stages)
            foreach (var node in stage.MapModel.Nodes.Where(node => !IsWayOut(node)))
                Visit(campaign.RewardsModel, stage.Id, node);

        var map = campaign.CurrentStage.MapModel;
        // Copied first, because the loop removes what it would be walking through.
        foreach (var fog in map.GetFogTileIndices().ToList()) map.TileGrid.RemoveFogTileAt(fog);
        // IsWithinMap is asked first, as the flags can only be looked up for a tile on the map.
        // Without a way out or a free neighbour, Last or First throws.
        map.CurrentTile = map.TileGrid.GetNeighbours(map.Nodes.Last(IsWayOut).Coordinates).First(tile => map.TileGrid.IsWithinMap(tile)
            && map.TileGrid.TileFlags[map.TileGrid.GetIndexFromTileIndex(tile)] is AdventureTileFlags.None or AdventureTileFlags.Interactable);
        // Uses the tile just chosen, so it must follow the move.
        map.TileGrid.RemoveNodeTileAt(map.CurrentTile);
        Player.AdventureModel.SaveCurrentCampaignDetails();
    }

    static bool IsWayOut(IAdventureNode node) => node.NodeType is AdventureNodeType.End or AdventureNodeType.Portal or AdventureNodeType.PortalBackward;

    static void Visit(ICampaignRewardsModel rewards, string stage, IAdventureNode node)
    {
        // Rewards are marked as claimed before the node is completed, also on puzzle nodes, which
        // are not completed at all.
        foreach (var step in node.NodeSteps.Where(step => step.NodeStepType == NodeStepType.ClaimReward && !rewards.IsRewardClaimedFromStep(stage, node.Id, step.StepId)))
            rewards.SetRewardsClaimedFromStep(stage, node.Id, step.StepId);
        // What levers move stays as it is.
        if (node.NodeType is not (AdventureNodeType.PuzzleTrigger or AdventureNodeType.PuzzleTarget))
            node.CompleteNode();
    }
}
