/*
 * Carries a campaign through its life: start, continue, change of stage, restart and end. Each
 * constructor checks its ids and turns the models into references, which are serialized with the
 * command; Execute resolves them, checks the state of the campaign and throws before it changes
 * anything if a condition fails. The changes are made on the adventure model or on a campaign's
 * progress model, and SaveCurrentCampaignDetails comes last in each Execute so that it works on
 * the finished state.
 */
namespace Corvel.Model.Adventure;

using Newtonsoft.Json;

/// <summary>The player sets out for the first time.</summary>
public sealed class StartAdventureCampaignCommand : ModelCommand
{
    /// <summary>
    /// The names given to JsonProperty are the ones in the serialized data, so this field can be
    /// renamed freely as long as the text stays the same.
    /// </summary>
    [JsonProperty("AdventureModel")] ModelRef<IAdventureModel>? _adventureModel;
    [JsonProperty("StoryProgressModel")] ModelRef<StoryProgressModel>? _storyProgressModel;
    [JsonProperty("CampaignDefinitionId")] string _campaignDefinitionId = "";
    [JsonProperty] ModelRef<ITeamSelectionStorage>? _teamSelection;

    public StartAdventureCampaignCommand() { }

    public StartAdventureCampaignCommand(
        IAdventureModel adventureModel,
        string campaignDefinitionId,
        ITeamSelectionStorage teamSelection,
        StoryProgressModel storyProgressModel)
    {
        // Refuses null as well as an empty id here, where the command is built, rather than later
        // when it is executed.
        if (string.IsNullOrEmpty(campaignDefinitionId))
            throw new InvalidOperationException("Attempted to initialize an Adventure without adventureDefinitionId");
        _adventureModel = adventureModel.ToRef();
        _campaignDefinitionId = campaignDefinitionId;
        _teamSelection = teamSelection.ToRef();
        _storyProgressModel = storyProgressModel.ToRef();
    }

    public override void Execute(ModelCommandContext context)
    {
        var definitions = context.GetAdventureData();
        // Checked ahead of the requirements, so that an id unknown to the content gets a message
        // of its own and not one about unmet requirements.
        if (definitions.GetCampaignDefinition(_campaignDefinitionId) is null)
            throw new InvalidOperationException(
                $"Attempted to start an adventure with an invalid campaignDefinitionId {_campaignDefinitionId}");
        var adventure = _adventureModel.GetRequired();
        // The requirements draw on four sources: the content definitions, the story progress, the
        // adventure model and the story provider. They are judged at execution and not when the
        // command is built, so progress made in between counts.
        var requirements = new PowerGatedCampaignRequirements(
            definitions, _storyProgressModel.GetRequired(), adventure, context.GetStoryProvider());
        if (!requirements.AreMet(_campaignDefinitionId))
            throw new InvalidOperationException(
                $"Attempted to start a campaign with id {_campaignDefinitionId} without requirements being met.");

        // Has to precede the team set-up, which asks the adventure for its current campaign and
        // takes the BattleTeamId from there.
        adventure.StartCampaign(_campaignDefinitionId, new CampaignStarter(definitions));
        _teamSelection.GetRequired().TryInitializeBattleTeam(
            context, InventoryItemScope.Global, adventure.GetCurrentCampaignProgressModel().BattleTeamId);
        adventure.SaveCurrentCampaignDetails();
    }
}

/// <summary>The player comes back to a campaign.</summary>
public sealed class ContinueAdventureCampaignCommand : ModelCommand
{
    [JsonProperty("AdventureModel")] ModelRef<IAdventureModel>? _adventureModel;
    [JsonProperty("CampaignDefinitionId")] string _campaignDefinitionId = "";

    /// <summary>
    /// Lets a deserializer create the command and then fill the marked fields. The checks of the
    /// other constructor do not run on this path.
    /// </summary>
    public ContinueAdventureCampaignCommand() { }

    public ContinueAdventureCampaignCommand(IAdventureModel adventureModel, string campaignDefinitionId)
    {
        if (string.IsNullOrEmpty(campaignDefinitionId))
            throw new InvalidOperationException("Attempted to initialize an adventure without campaignDefinitionId");
        _adventureModel = adventureModel.ToRef();
        _campaignDefinitionId = campaignDefinitionId;
    }

    public override void Execute(ModelCommandContext context)
    {
        if (context.GetAdventureData().GetCampaignDefinition(_campaignDefinitionId) is null)
            throw new InvalidOperationException(
                $"Attempted to continue an adventure with an invalid campaignDefinitionId: {_campaignDefinitionId}");
        var adventure = _adventureModel.GetRequired();
        // Null stands for a campaign whose progress model is not loaded, which is reported apart
        // from a campaign that is loaded but was not started.
        var campaign = adventure.GetPowerGatedCampaignProgressModel(_campaignDefinitionId)
            ?? throw new InvalidOperationException(
                $"Attempted to continue an adventure with campaignDefinitionId {_campaignDefinitionId} but the dynamic model is not loaded");
        if (!campaign.CampaignStarted)
            throw new InvalidOperationException(
                $"Attempted to continue a non started an adventure with campaignDefinitionId {_campaignDefinitionId}");
        // The progress model is continued first, then the adventure is pointed at this campaign as
        // a PowerGated one. Saving comes after both because it concerns whichever campaign is
        // current.
        campaign.ContinueCampaign();
        adventure.SetCurrentCampaign(_campaignDefinitionId, CampaignType.PowerGated);
        adventure.SaveCurrentCampaignDetails();
    }
}

/// <summary>The player goes to another stage of the campaign that is being played.</summary>
public sealed class SetAdventureCampaignStageCommand : ModelCommand
{
    [JsonProperty("AdventureModel")] ModelRef<IAdventureModel>? _adventureModel;
    [JsonProperty("CampaignDefinitionId")] string _campaignDefinitionId = "";
    [JsonProperty("TargetStageId")] string _targetStageId = "";

    public SetAdventureCampaignStageCommand() { }

    public SetAdventureCampaignStageCommand(IAdventureModel adventureModel, string campaignDefinitionId, string targetStageId)
    {
        // Only null is refused here. An empty stage id passes and is left to the StageExists check
        // in Execute.
        campaignDefinitionId.ThrowIfNull(nameof(campaignDefinitionId));
        targetStageId.ThrowIfNull(nameof(targetStageId));
        _adventureModel = adventureModel.ToRef();
        _campaignDefinitionId = campaignDefinitionId;
        _targetStageId = targetStageId;
    }

    public override void Execute(ModelCommandContext context)
    {
        var adventure = _adventureModel.GetRequired();
        var campaign = adventure.GetCurrentCampaignProgressModel();
        if (!campaign.StageExists(_targetStageId))
            throw new InvalidOperationException($"Target stage, {_targetStageId}, doesn't exist");
        // Going to the stage one is already on is an error and not a silent no-op: with "s2" as
        // the current stage, a target of "s2" throws and "s3" goes through if it exists.
        if (campaign.CurrentStageId == _targetStageId)
            throw new InvalidOperationException($"Trying to re-enter current stage {_targetStageId}");
        campaign.ChangeCampaignStage(_targetStageId);
        adventure.SaveCurrentCampaignDetails();
    }
}

/// <summary>Lets a campaign begin anew. What the player has earned there stays.</summary>
public sealed class RestartAdventureCampaignCommand : ModelCommand
{
    /// <summary>
    /// No name is given to JsonProperty here, so the field's own name is the serialized one, and
    /// renaming the field changes the format of the data.
    /// </summary>
    [JsonProperty] ModelRef<IAdventureModel>? _adventureModel;
    [JsonProperty] string _campaignProgressId = "";
    [JsonProperty] ModelRef<ITeamSelectionStorage>? _teamSelectionStorage;

    public RestartAdventureCampaignCommand() { }

    public RestartAdventureCampaignCommand(
        IAdventureModel adventureModel, string campaignProgressId, ITeamSelectionStorage teamSelectionStorage)
    {
        campaignProgressId.ThrowIfNull(nameof(campaignProgressId));
        _adventureModel = adventureModel.ToRef();
        _campaignProgressId = campaignProgressId;
        _teamSelectionStorage = teamSelectionStorage.ToRef();
    }

    public override void Execute(ModelCommandContext context)
    {
        var adventure = _adventureModel.GetRequired();
        // One pattern covers two cases: a progress model that is null and one whose
        // CampaignStarted is false both throw. After it, campaign is known to be non-null.
        if (adventure.GetPowerGatedCampaignProgressModel(_campaignProgressId) is not { CampaignStarted: true } campaign)
            throw new InvalidOperationException(
                $"Attempting to restart campaign {_campaignProgressId}, but the campaign is not started");
        // Must come before the restart, because it needs the BattleTeamId and the ally inventory
        // of the run that is being given up. If the team kept such an ally, it could not be read
        // again.
        _teamSelectionStorage.GetRequired()
            .RemoveAlliesFromBattleTeam(campaign, adventure.GetAllyInventory(_campaignProgressId).Characters);
        adventure.RestartCampaign(_campaignProgressId, new CampaignProgressModelRestartInitializer(context));
        adventure.SaveCurrentCampaignDetails();
    }
}

/// <summary>The player has reached the end. The campaign stays open for what was left behind.</summary>
public sealed class EndAdventureCampaignCommand : ModelCommand
{
    [JsonProperty] ModelRef<IAdventureModel>? _adventureModel;
    [JsonProperty] string _targetNodeId = "";
    [JsonProperty] ModelRef<ICampaignProgressModel>? _campaignProgressModel;
    [JsonProperty] ModelRef<IIocProviderModel>? _iocProvider;

    public EndAdventureCampaignCommand() { }

    public EndAdventureCampaignCommand(
        IAdventureModel adventureModel,
        string targetNodeId,
        ICampaignProgressModel campaignProgressModel,
        IIocProviderModel iocProvider)
    {
        // A null node id fails here; whether the node exists is settled by GetNode in Execute.
        targetNodeId.ThrowIfNull(nameof(targetNodeId));
        _adventureModel = adventureModel.ToRef();
        _targetNodeId = targetNodeId;
        _campaignProgressModel = campaignProgressModel.ToRef();
        _iocProvider = iocProvider.ToRef();
    }

    public override void Execute(ModelCommandContext context)
    {
        var campaign = _campaignProgressModel.GetRequired();
        // The returned step is not needed, only the check: GetCurrentStep throws unless the node's
        // next step is EndCampaign. This keeps the campaign from being ended at a node whose
        // earlier steps are still open, or a second time at a node where everything is done.
        campaign.GetNode(_targetNodeId).GetCurrentStep(
            NodeStepType.EndCampaign, actual => $"Current step should be {NodeStepType.EndCampaign} but is actually {actual}");
        if (!campaign.CampaignStarted)
            throw new InvalidOperationException(
                "Attempted to end an adventure campaign that has not been started "
                + $"with campaignDefinitionId {campaign.CampaignDefinitionId}");
        campaign.EndAdventureCampaign();
        // The step is completed only after the campaign has been ended. Once it is completed, the
        // check above no longer finds it as the node's current step.
        _iocProvider.CompleteCurrentStep(_targetNodeId, campaign);
        _adventureModel.GetRequired().SaveCurrentCampaignDetails();
    }
}
