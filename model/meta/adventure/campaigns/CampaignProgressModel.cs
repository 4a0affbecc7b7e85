namespace Corvel.Model.Adventure;

/// <summary>How far the player is in one campaign. It is saved apart from the player.</summary>
public sealed class CampaignProgressModel : Orlend.Sdk.ModelFramework.Model
{
    public string CampaignDefinitionId { get; set; } = null!;
}
