namespace Corvel.Model.Adventure.Commands;

using System.Globalization;
using Newtonsoft.Json;

/// <summary>
/// Does to a campaign what customer support has asked for since it was last open, kind after kind. What cannot be done is
/// logged; the rest is done all the same, and everything once only.
/// </summary>
public sealed class ConsumeInboundSupportActionsCommand : ModelCommand
{
    [JsonProperty] string _campaignId = "";
    [JsonProperty] ModelRef<IAdventureModel>? _adventure;
    [JsonProperty] ModelRef<ITeamSelectionStorage>? _teamSelection;

    public ConsumeInboundSupportActionsCommand() { }

    public ConsumeInboundSupportActionsCommand(string campaignId, IAdventureModel adventure, ITeamSelectionStorage teamSelection)
    {
        campaignId.ThrowIfNull(nameof(campaignId));
        _campaignId = campaignId;
        _adventure = adventure.ToRef();
        _teamSelection = teamSelection.ToRef();
    }

    public override void Execute(ModelCommandContext context)
    {
        var adventure = _adventure.GetRequired();
        var isEvent = context.GetAdventureData().GetPowerGatedCampaignDefinitions()
            .All(campaign => campaign.CampaignDefinitionId != _campaignId);
        var campaign = (isEvent ? adventure.EventProgressModel : adventure.GetPowerGatedCampaignProgressModel(_campaignId))
            ?? throw new InvalidOperationException($"Campaign {_campaignId} is not loaded.");
        var repair = new CampaignRepair(
            context,
            adventure,
            campaign,
            isEvent ? adventure.EventAllyInventory! : adventure.GetAllyInventory(_campaignId),
            _teamSelection.GetRequired(),
            isEvent);

        var storage = adventure.SupportStorage;
        Apply(SupportActionType.ResetCampaign, _ => repair.Reset());
        Apply(SupportActionType.CompleteQuest, parameters => repair.CompleteQuest(parameters[0]));
        Apply(SupportActionType.ModifyRelics, parameters => repair.ModifyRelics(parameters[0], parameters[1]));
        Apply(SupportActionType.CompleteNode, parameters => repair.CompleteNode(parameters[0]));
        Apply(SupportActionType.ModifyAllies, parameters => repair.ModifyAllies(parameters[0], parameters[1]));
        storage.ClearSupportActions(_campaignId);
        if (isEvent)
            adventure.SaveCurrentEventCampaignDetails();
        else
            adventure.SavePowerGatedCampaignDetails(_campaignId);

        void Apply(SupportActionType type, Action<IReadOnlyList<string>> apply)
        {
            foreach (var action in storage.GetSupportActions(_campaignId, type))
            {
                try
                {
                    apply(action.Parameters);
                }
                catch (Exception exception)
                {
                    context.BroxContext.LoggingService.Error(() => exception.Message);
                }
            }
        }
    }

    sealed class CampaignRepair(
        ModelCommandContext context,
        IAdventureModel adventure,
        CampaignProgressModel campaign,
        IAllyInventory allies,
        ITeamSelectionStorage teamSelection,
        bool isEvent)
    {
        readonly IAdventureDefinitionProvider _definitions = context.GetAdventureData();

        public void Reset()
        {
            if (!campaign.CampaignStarted)
            {
                Log($"Trying to reset campaign {campaign.CampaignDefinitionId}, but it's not started");
                return;
            }
            teamSelection.RemoveAlliesFromBattleTeam(campaign, allies.Characters);
            var restart = new CampaignProgressModelRestartInitializer(
                context, (EnemyDifficultyOffset)campaign.EnemyDifficultyOffset, campaign.AllyBaseLevel);
            if (isEvent)
                adventure.RestartEventCampaign(restart);
            else
                adventure.RestartCampaign(campaign.CampaignDefinitionId, restart);
        }

        public void CompleteQuest(string questId)
        {
            if (campaign.QuestList.QuestProgresses.FirstOrDefault(quest => quest.Id == questId) is { } quest)
                campaign.QuestList.ProgressQuest(quest.QuestDefinition.RequiredProgress, quest);
            else
                Log($"Quest with id {questId} was not found!");
        }

        public void ModifyRelics(string relicsToAdd, string relicsToRemove)
        {
            foreach (var id in Split(relicsToRemove, ' '))
            {
                if (id.Length == 0)
                    Log("Trying to remove relic with empty ID");
                else if (campaign.RelicStorage.AcquiredRelics.Contains(new Relic(id)))
                    campaign.RelicStorage.SupportRemoveRelic(id);
                else
                    Log($"Relic with id {id} not found");
            }
            foreach (var id in Split(relicsToAdd, ' '))
            {
                if (id.Length == 0)
                {
                    Log("Trying to add relic with empty ID");
                    continue;
                }
                if (!_definitions.HasRelicDefinition(id))
                {
                    // Whoever wrote one wrong name may have meant other ones after it as well.
                    Log($"Trying to add relic with ID {id} but relic with that ID does not exist");
                    return;
                }
                campaign.RelicStorage.SupportAddRelic(id);
            }
        }

        public void CompleteNode(string nodeId)
        {
            if (!campaign.HasNode(nodeId))
            {
                Log($"Node not found with ID {nodeId}");
                return;
            }
            var node = campaign.GetNode(nodeId);
            node.CompleteNode();
            campaign.TryRemoveCompletedNode(node);
        }

        public void ModifyAllies(string alliesToAdd, string allyRefIdsToRemove)
        {
            foreach (var text in Split(allyRefIdsToRemove.Replace(" ", ""), ','))
            {
                if (!long.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var refId))
                    Log($"Unable to parse {text} to long RefId");
                else if (allies.Characters.FirstOrDefault(ally => ally.RefId == refId) is { } ally)
                    Remove((InventoryItem)ally);
                else
                    Log($"Trying to remove a character with RefId {refId} but a character with that RefId was not found");
            }
            var characters = context.GetCharacterProvider();
            foreach (var id in Split(alliesToAdd.Replace(" ", ""), ','))
            {
                if (characters.ContainsDefinition(id))
                    Add(id);
                else
                    Log($"Trying to add a character with ID {id} but a character with that ID does not exist");
            }
        }

        void Remove(InventoryItem ally)
        {
            teamSelection.RemoveAlliesFromBattleTeam(campaign, [ally]);
            allies.RemoveCharacter(ally);
        }

        void Add(string characterId)
        {
            var upgrades = context.ContentManager.GetCharacterUpgradeProvider();
            var ally = context.ModelService.Create<InventoryItem>();
            ally.SetScope(InventoryItemScope.Adventure);
            ally.InitCharacterWithDefinition(upgrades.GetDefinition(characterId), upgrades);
            allies.AddCharacter(ally);
        }

        static string[] Split(string text, char separator) => text.Length == 0 ? [] : text.Split(separator);

        void Log(string message) => context.BroxContext.LoggingService.Error(() => message);
    }
}
