/*
 * Three commands that change the health or the line-up of a campaign's characters. Each carries
 * serialized references and resolves them in Execute. Health is read through the campaign's
 * CharacterStatsProvider and changed through its CharacterStatsPersister, while the battle team is
 * found in the team selection storage under the campaign's BattleTeamId.
 */
namespace Corvel.Model.Adventure.Commands;

using Newtonsoft.Json;

/// <summary>The fallen cannot fight, so they leave the team before a battle.</summary>
public sealed class RemoveDeadCharactersFromAdventureBattleTeamCommand(
    ICampaignProgressModel campaignProgressModel, ITeamSelectionStorage teamSelectionStorage) : ModelCommand
{
    [JsonProperty] ModelRef<ICampaignProgressModel>? _campaignProgressModel = campaignProgressModel?.ToRef();
    [JsonProperty] ModelRef<ITeamSelectionStorage>? _teamSelectionStorage = teamSelectionStorage?.ToRef();

    /// <summary>
    /// Passes nulls, which the ?. in the field initializers lets through, so that a deserializer
    /// can create the command first and fill its fields afterwards.
    /// </summary>
    public RemoveDeadCharactersFromAdventureBattleTeamCommand() : this(null!, null!) { }

    public override void Execute(ModelCommandContext context)
    {
        var campaign = _campaignProgressModel.GetRequired();
        var team = _teamSelectionStorage.GetRequired().GetBattleTeam(campaign.BattleTeamId);
        var stats = campaign.CharacterStatsProvider;
        // ToList finishes the search before the first removal; otherwise the team would change
        // while Where is still walking through its characters. A health of exactly 0 counts as
        // fallen.
        foreach (var fallen in team.Characters.Where(member => stats.GetNormalizedCharacterHealthByRefId(member.RefId) <= 0).ToList())
            team.TryRemoveItem((InventoryItem)fallen);
    }
}

/// <summary>The team rests.</summary>
public sealed class HealAdventureCharactersCommand(ICampaignProgressModel campaignProgressModel) : ModelCommand
{
    [JsonProperty] ModelRef<ICampaignProgressModel>? _campaignProgressModel = campaignProgressModel?.ToRef();

    public HealAdventureCharactersCommand() : this(null!) { }

    public override void Execute(ModelCommandContext context) =>
        _campaignProgressModel.GetRequired().CharacterStatsPersister.HealCharacters();
}

/// <summary>Somebody gets up again.</summary>
public sealed class ReviveRandomAdventureCharacterCommand(ICampaignProgressModel campaignProgressModel) : ModelCommand
{
    [JsonProperty] ModelRef<ICampaignProgressModel>? _campaignProgressModel = campaignProgressModel?.ToRef();

    public ReviveRandomAdventureCharacterCommand() : this(null!) { }

    public override void Execute(ModelCommandContext context) =>
        _campaignProgressModel.GetRequired().CharacterStatsPersister.ReviveRandomCharacter();
}
