/*
 * Pays the reward of one quest into the player's inventory and marks the quest as claimed. Execute
 * looks the quest id up twice: in the content for the reward, and in the campaign's quest list for
 * the progress that decides whether it may be claimed.
 */
namespace Source.Model.Adventure.Commands;

using Newtonsoft.Json;

/// <summary>Pays for a quest that is done.</summary>
public sealed class ClaimAdventureQuestRewardsCommand : ModelCommand
{
    [JsonProperty] string _questId = "";
    /// <summary>
    /// The serialized name is spelled differently from the field. It must stay as it is, or data
    /// written under it would leave this reference unset.
    /// </summary>
    [JsonProperty("_campaingQuestList")] ModelRef<ICampaignQuestListModel>? _campaignQuestList;
    [JsonProperty] ModelRef<PlayerInventory>? _playerInventory;
    [JsonProperty] ModelRef<IAdventureModel>? _adventureModel;

    public ClaimAdventureQuestRewardsCommand() { }

    public ClaimAdventureQuestRewardsCommand(
        IAdventureModel adventureModel, ICampaignQuestListModel campaignQuestList, PlayerInventory playerInventory, string questId)
    {
        questId.ThrowIfNullOrEmpty(nameof(questId));
        _adventureModel = adventureModel.ToRef();
        _campaignQuestList = campaignQuestList.ToRef();
        _playerInventory = playerInventory.ToRef();
        _questId = questId;
    }

    public override void Execute(ModelCommandContext context)
    {
        var definition = context.GetAdventureData().GetAdventureQuestDefinition(_questId);
        // First throws if the list has no progress for this quest, so the lines below can rely on
        // one.
        var quest = _campaignQuestList.GetRequired().QuestProgresses.First(quest => quest.Id == _questId);
        if (!quest.Claimable)
            throw new InvalidOperationException(
                $"Trying to claim quest rewards with id {_questId} but the quest is not claimable");
        _playerInventory.Grant(definition.RewardString!, context);
        // Set after the grant, so a reward text that fails to parse leaves the quest unclaimed,
        // and before the save.
        quest.RewardsClaimed = true;
        _adventureModel.GetRequired().SaveCurrentCampaignDetails();
    }
}
