/*
 * Holds the actions that both kinds of campaign share and leaves to the subclasses how progress is
 * found, started, continued, restarted and rehydrated. Each action wraps its arguments in a model
 * command and passes it to Do, which runs it in the pipeline. The injected properties are null
 * until the container fills them, so a controller must be injected before its first use, as
 * CampaignInitializer does.
 */
namespace Corvel.UI.Adventure;

/// <summary>Turns what happens on the map into commands of the model.</summary>
public abstract class CampaignController(string campaignId) : ICampaignController
{
    [Inject]
    protected IAdventureModel AdventureModel { get; private set; } = null!;

    [Inject]
    protected PlayerModel Player { get; private set; } = null!;

    [Inject]
    protected ICommandPipeline CommandPipeline { get; private set; } = null!;

    protected string CampaignId => campaignId;

    /// <summary>
    /// Both subclasses look this up in AdventureModel on each read, so a command receives the
    /// progress that the model holds at that moment.
    /// </summary>
    public abstract ICampaignProgressModel Campaign { get; }

    public abstract IEnumerable<ICharacterItem> GetAllyCharacters();

    public abstract void StartAdventure();

    public abstract void ContinueAdventure();

    public abstract void RestartCampaign();

    public abstract void RehydrateCampaign();

    public void CompleteClientOnlyStep(string nodeId) => Do(new CompleteAdventureClientStepCommand(AdventureModel, Campaign, Player, nodeId));

    public void SetCampaignStage(string stageId) => Do(new SetAdventureCampaignStageCommand(AdventureModel, campaignId, stageId));

    public void ClaimCampaignCompletionReward() => Do(new ClaimCampaignCompletionRewardCommand(AdventureModel, Campaign, Campaign.RewardsModel, Player.MainInventory));

    public void RemoveTileForCompletedNode(string nodeId) => Do(new RemoveNodeTileForCompletedNodeCommand(Campaign, nodeId));

    public void ClaimNodeReward(string targetNodeId) => Do(new ClaimNodeRewardCommand(Player.MainInventory, AdventureModel, Player, targetNodeId));

    public void MovePlayerToTile(TilePath path) => Do(new MoveToAdventureTileCommand(AdventureModel, Campaign, path));

    public void ClearFogAt(TileIndex tileIndex) => Do(new ClearFogCommand(AdventureModel, Campaign, tileIndex));

    /// <summary>
    /// Only asks for a save. The controller is not unregistered here, so a later ReopenAsync can
    /// find it and need not load again.
    /// </summary>
    public void LeaveCampaign() => Do(new TriggerSaveCommand());

    public void ConsumeInboundSupportActions() => Do(new ConsumeInboundSupportActionsCommand(campaignId, AdventureModel, Player.TeamSelection));

    protected void Do(IModelCommand command) => CommandPipeline.ExecuteCommand(command);
}
