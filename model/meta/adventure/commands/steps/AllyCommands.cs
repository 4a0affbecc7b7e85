namespace Corvel.Model.Adventure.Commands;

using System.Globalization;
using Newtonsoft.Json;

/// <summary>Draws those who wait at a node and would come along. They stay until the player takes one of them.</summary>
public sealed class ResolveAllySelectionsCommand : ModelCommand
{
    [JsonProperty("PlayerModel")] ModelRef<PlayerModel>? _playerModel;
    [JsonProperty("AdventureModel")] ModelRef<IAdventureModel>? _adventureModel;
    [JsonProperty("CampaignDefinitionId")] string _campaignDefinitionId = "";
    [JsonProperty("CurrentNodeId")] string _currentNodeId = "";

    public ResolveAllySelectionsCommand() { }

    public ResolveAllySelectionsCommand(
        PlayerModel playerModel, IAdventureModel adventureModel, string campaignDefinitionId, string currentNodeId)
    {
        campaignDefinitionId.ThrowIfNullOrEmpty(nameof(campaignDefinitionId));
        currentNodeId.ThrowIfNullOrEmpty(nameof(currentNodeId));
        _playerModel = playerModel.ToRef();
        _adventureModel = adventureModel.ToRef();
        _campaignDefinitionId = campaignDefinitionId;
        _currentNodeId = currentNodeId;
    }

    public override void Execute(ModelCommandContext context)
    {
        var player = _playerModel.GetRequired();
        var campaign = _adventureModel.GetRequired().GetCurrentCampaignProgressModel();
        var step = campaign.GetNode(_currentNodeId).GetCurrentStep(
            NodeStepType.Ally, actual => $"Attempting to resolve allies from step {actual}");

        var candidates = campaign.SelectableAlliesResolver.GetCandidates(
            context.GetCharacterProvider().GetReleasedCharacters(context.Time, player.MainInventory.CharacterCatalog.CharacterEntries),
            step.Param1);
        var allies = campaign.SelectableAlliesResolver.ResolveAllies(
            candidates,
            player.CreateCharacterUpgradeProvider(context.ContentManager),
            context.ModelService,
            GetLevel(step.Param2),
            GetLevel(step.Param3));
        if (player.AvailabilityResolver.IsFeatureUnlocked(FeatureUnlock.BrenmoorHero)
            && player.BrenmoorHeroModel is { IsOnBrenmoorHeroTrack: true } track)
        {
            foreach (var ally in allies.Where(ally => ally.Level >= track.MinLevel))
                ally.SetOnBrenmoorHero();
        }
        campaign.SetAllySelectionsForStep(step.StepId, allies);

        int GetLevel(string offset) =>
            System.Math.Max(1, campaign.AllyBaseLevel + int.Parse(offset, CultureInfo.InvariantCulture));
    }
}

/// <summary>Takes one of them along for the rest of the campaign.</summary>
public sealed class AddSelectedAllyAtIndexToCampaignCommand : ModelCommand
{
    [JsonProperty("AdventureModel")] ModelRef<IAdventureModel>? _adventureModel;
    [JsonProperty("IocProvider")] ModelRef<IIocProviderModel>? _iocProvider;
    [JsonProperty("CurrentNodeId")] string _currentNodeId = "";
    [JsonProperty("SelectedIndex")] int _selectedIndex;

    public AddSelectedAllyAtIndexToCampaignCommand() { }

    public AddSelectedAllyAtIndexToCampaignCommand(
        IAdventureModel adventureModel, IIocProviderModel iocProvider, string currentNodeId, int selectedIndex)
    {
        currentNodeId.ThrowIfNullOrEmpty(nameof(currentNodeId));
        selectedIndex.ThrowIfNegative(nameof(selectedIndex));
        _adventureModel = adventureModel.ToRef();
        _iocProvider = iocProvider.ToRef();
        _currentNodeId = currentNodeId;
        _selectedIndex = selectedIndex;
    }

    public override void Execute(ModelCommandContext context)
    {
        var adventure = _adventureModel.GetRequired();
        var campaign = adventure.GetCurrentCampaignProgressModel();
        var stepId = campaign.GetNode(_currentNodeId).GetCurrentStep(NodeStepType.Ally).StepId;
        var ally = campaign.GetAllySelectionsForStep(stepId)[_selectedIndex];

        adventure.GetCurrentCampaignAllyInventory().AddCharacter(ally);
        campaign.RemoveAllySelectionsForStep(stepId);
        _iocProvider.CompleteCurrentStep(_currentNodeId, campaign);
        adventure.SaveCurrentCampaignDetails();
    }
}
