namespace Corvel.Model.Adventure.Fog;

using Newtonsoft.Json;

/// <summary>Lifts the fog around a tile beside the player. Quests hear of it, and of every place that comes to light.</summary>
public sealed class ClearFogCommand(
    IAdventureModel adventureModel, ICampaignProgressModel campaignProgressModel, TileIndex coordinate) : ModelCommand
{
    [JsonProperty("AdventureModel")] ModelRef<IAdventureModel>? _adventureModel = adventureModel?.ToRef();
    [JsonProperty("CampaignProgressModel")] ModelRef<ICampaignProgressModel>? _campaignProgressModel = campaignProgressModel?.ToRef();
    [JsonProperty("Coordinate")] TileIndex _coordinate = coordinate;

    public ClearFogCommand() : this(null!, null!, default) { }

    public override void Execute(ModelCommandContext context)
    {
        var campaign = _campaignProgressModel.GetRequired();
        var map = campaign.CurrentStage.MapModel;
        var area = context.GetAdventureData().GetCampaignDefinition(campaign.CampaignDefinitionId)!.FogClearArea;
        var cleared = map.ClearFogAt(_coordinate, area.GetDistanceFromCenter());

        campaign.QuestList.EnterGameEventEntries([new GameEventEntry(GameEvent.AdventureClearFog, 1)]);
        foreach (var node in map.Nodes.Where(node => cleared.Contains(node.Coordinates)))
            campaign.QuestList.EnterGameEventEntries([node.CreateEventEntry(GameEvent.AdventureDiscoverNode)]);
        _adventureModel.GetRequired().SaveCurrentCampaignDetails();
    }
}
