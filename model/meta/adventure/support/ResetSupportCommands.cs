/*
 * Wipes campaign progress from a player by support command, either whole or one campaign at a
 * time. Each command holds references to the models it works on, filled by a constructor or by
 * SetModelRefs from the primary PlayerModel, and Execute needs them to be set. The first command
 * deletes the adventure model and the matching battle teams itself. The other two leave the work
 * to the adventure model and hand it the team selection storage, so that both can be changed
 * together.
 */
namespace Corvel.Model.Adventure;

using Newtonsoft.Json;

/// <summary>Customer support takes all campaigns from a player; they are made anew the next time the game starts.</summary>
public sealed class ResetAdventureModelSupportCommand(PlayerModel playerModel) : SupportCommand
{
    /// <summary>The keys of the battle teams of all campaigns contain it.</summary>
    const string AdventureBattleTeamIdentifier = "Campaign";

    /// <summary>
    /// The parameterless constructor passes null, hence the null-conditional call: the reference
    /// then stays empty until SetModelRefs or deserialization fills it.
    /// </summary>
    [JsonProperty] ModelRef<PlayerModel>? _playerModel = playerModel?.ToRef();

    public ResetAdventureModelSupportCommand() : this(null!) { }

    public override void SetModelRefs(ModelManager modelManager)
    {
        _playerModel = ((PlayerModel)modelManager.Primary).ToRef();
        base.SetModelRefs(modelManager);
    }

    public override void Execute(ModelCommandContext context)
    {
        // Covers both a reference that was not set and one whose Ref gives null; either is logged
        // and nothing is changed.
        if (_playerModel?.Ref is not { } player)
        {
            context.BroxContext.LoggingService.Error(() => "Trying to reset AdventureModel, but PlayerModel is null!");
            return;
        }
        // Execute sets this to null at its end, so running the command again stops here and leaves
        // the teams alone.
        if (player.AdventureModel is null) return;
        foreach (var key in player.TeamSelection.GetAllBattleTeamKeys())
        {
            // The match is case-sensitive and may lie anywhere in the key: "Campaign_1" and
            // "MyCampaign" are deleted, "campaign_1" stays.
            if (key.Contains(AdventureBattleTeamIdentifier, StringComparison.Ordinal))
                player.TeamSelection.TryDeleteBattleTeam(key, context.ModelService);
        }
        // The model must be deleted while the player still points to it; the property is emptied
        // only afterwards.
        context.ModelService.Delete(player.AdventureModel);
        player.AdventureModel = null;
    }
}

/// <summary>Customer support takes the campaign of the present event from a player.</summary>
public sealed class ResetEventCampaignSupportCommand(
    IAdventureModel adventureModel, ITeamSelectionStorage teamSelectionStorage) : SupportCommand
{
    [JsonProperty("Adventure")] ModelRef<IAdventureModel>? _adventure = adventureModel?.ToRef();
    [JsonProperty("TeamSelectionStorage")] ModelRef<ITeamSelectionStorage>? _teamSelectionStorage = teamSelectionStorage?.ToRef();

    public ResetEventCampaignSupportCommand() : this(null!, null!) { }

    public override void SetModelRefs(ModelManager modelManager)
    {
        var player = (PlayerModel)modelManager.Primary;
        _adventure = ((IAdventureModel)player.AdventureModel!).ToRef();
        _teamSelectionStorage = ((ITeamSelectionStorage)player.TeamSelection).ToRef();
        base.SetModelRefs(modelManager);
    }

    public override void Execute(ModelCommandContext context) =>
        _adventure.GetRequired().ResetEventCampaign(context.ModelService, _teamSelectionStorage.GetRequired());
}

/// <summary>Customer support takes one campaign from a player.</summary>
public sealed class ResetPowerGatedCampaignSupportCommand : SupportCommand
{
    [JsonProperty("Adventure")] ModelRef<IAdventureModel>? _adventure;
    [JsonProperty("TeamSelectionStorage")] ModelRef<ITeamSelectionStorage>? _teamSelectionStorage;
    [JsonProperty] string _campaignId = "";

    public ResetPowerGatedCampaignSupportCommand() { }

    public ResetPowerGatedCampaignSupportCommand(
        IAdventureModel adventureModel, ITeamSelectionStorage teamSelectionStorage, string campaignId)
    {
        // An empty id is refused here, so the field is "" only after the parameterless
        // constructor, until deserialization sets it.
        campaignId.ThrowIfNullOrEmpty(nameof(campaignId));
        _adventure = adventureModel.ToRef();
        _teamSelectionStorage = teamSelectionStorage.ToRef();
        _campaignId = campaignId;
    }

    public override void SetModelRefs(ModelManager modelManager)
    {
        var player = (PlayerModel)modelManager.Primary;
        _adventure = ((IAdventureModel)player.AdventureModel!).ToRef();
        _teamSelectionStorage = ((ITeamSelectionStorage)player.TeamSelection).ToRef();
        base.SetModelRefs(modelManager);
    }

    /// <summary>
    /// Null means that nothing stands in the way. The references must already be set, because the
    /// id is looked up in the adventure model's progress.
    /// </summary>
    public override string? FindObstacle() =>
        _adventure.GetRequired().CampaignProgress.ContainsKey(_campaignId) ? null : $"The player has no campaign with id {_campaignId}";

    public override void Execute(ModelCommandContext context) =>
        _adventure.GetRequired().ResetPowerGatedCampaign(context.ModelService, _teamSelectionStorage.GetRequired(), _campaignId);
}
