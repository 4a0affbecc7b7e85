namespace Corvel.Model.Adventure.Commands;

using Newtonsoft.Json;

/// <summary>The fallen cannot fight, so they leave the team before a battle.</summary>
public sealed class RemoveDeadCharactersFromAdventureBattleTeamCommand : ModelCommand
{
    [JsonProperty] ModelRef<ICampaignProgressModel>? _campaignProgressModel;
    [JsonProperty] ModelRef<ITeamSelectionStorage>? _teamSelectionStorage;

    public RemoveDeadCharactersFromAdventureBattleTeamCommand() { }

    public RemoveDeadCharactersFromAdventureBattleTeamCommand(
        ICampaignProgressModel campaignProgressModel, ITeamSelectionStorage teamSelectionStorage)
    {
        _campaignProgressModel = campaignProgressModel.ToRef();
        _teamSelectionStorage = teamSelectionStorage.ToRef();
    }

    public override void Execute(ModelCommandContext context)
    {
        var campaign = _campaignProgressModel.GetRequired();
        var team = _teamSelectionStorage.GetRequired().GetBattleTeam(campaign.BattleTeamId);
        var stats = campaign.CharacterStatsProvider;
        foreach (var fallen in team.Characters.Where(member => stats.GetNormalizedCharacterHealthByRefId(member.RefId) <= 0).ToList())
            team.TryRemoveItem((InventoryItem)fallen);
    }
}

/// <summary>The team rests.</summary>
public sealed class HealAdventureCharactersCommand : ModelCommand
{
    [JsonProperty] ModelRef<ICampaignProgressModel>? _campaignProgressModel;

    public HealAdventureCharactersCommand() { }

    public HealAdventureCharactersCommand(ICampaignProgressModel campaignProgressModel) =>
        _campaignProgressModel = campaignProgressModel.ToRef();

    public override void Execute(ModelCommandContext context) =>
        _campaignProgressModel.GetRequired().CharacterStatsPersister.HealCharacters();
}

/// <summary>Somebody gets up again.</summary>
public sealed class ReviveRandomAdventureCharacterCommand : ModelCommand
{
    [JsonProperty] ModelRef<ICampaignProgressModel>? _campaignProgressModel;

    public ReviveRandomAdventureCharacterCommand() { }

    public ReviveRandomAdventureCharacterCommand(ICampaignProgressModel campaignProgressModel) =>
        _campaignProgressModel = campaignProgressModel.ToRef();

    public override void Execute(ModelCommandContext context) =>
        _campaignProgressModel.GetRequired().CharacterStatsPersister.ReviveRandomCharacter();
}
