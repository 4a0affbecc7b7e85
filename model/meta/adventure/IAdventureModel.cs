namespace Corvel.Model.Adventure;

/// <summary>The player's adventure campaigns as commands reach them.</summary>
public interface IAdventureModel : IModel
{
    ICampaignProgressModel GetCurrentCampaignProgressModel() =>
        throw new InvalidOperationException("The player has no adventure campaign.");

    void SaveCurrentCampaignDetails() => throw new InvalidOperationException("The player has no adventure campaign.");
}
