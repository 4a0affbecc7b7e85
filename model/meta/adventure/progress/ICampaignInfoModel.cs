namespace Corvel.Model.Adventure;

/// <summary>Which campaign it is, and in which stage of it the player stands.</summary>
public interface ICampaignInfoModel : IModel
{
    string CampaignDefinitionId { get; }

    string CurrentStageId { get; }
}
