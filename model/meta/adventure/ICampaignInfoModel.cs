/*
 * Names the campaign a model belongs to; ICampaignProgressModel builds on it.
 */
namespace Corvel.Model.Adventure;

public interface ICampaignInfoModel
{
    string CampaignDefinitionId { get; }
}
