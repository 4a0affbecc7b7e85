namespace Corvel.Model.Adventure;

/// <summary>Is saved apart from the player, and holds the campaign of one event after the other.</summary>
public sealed class CampaignContainerModel : Orlend.Sdk.ModelFramework.Model
{
    public CampaignProgressModel CampaignProgress { get; set; } = null!;
}
