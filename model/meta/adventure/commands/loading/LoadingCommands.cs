namespace Corvel.Model.Adventure.Commands;

using Newtonsoft.Json;

/// <summary>Gives the allies of a campaign their strength again, which is not saved.</summary>
public sealed class RehydrateCampaignCommand : ModelCommand
{
    [JsonProperty] string _campaignId = "";
    [JsonProperty] ModelRef<IAdventureModel>? _adventureModel;
    [JsonProperty] ModelRef<IBrenmoorHeroModel>? _brenmoorHeroModel;

    public RehydrateCampaignCommand() { }

    public RehydrateCampaignCommand(string campaignId, IAdventureModel adventureModel, IBrenmoorHeroModel brenmoorHeroModel)
    {
        campaignId.ThrowIfNull(nameof(campaignId));
        _campaignId = campaignId;
        _adventureModel = adventureModel.ToRef();
        _brenmoorHeroModel = brenmoorHeroModel.ToRef();
    }

    public override void Execute(ModelCommandContext context) => _adventureModel.GetRequired().GetAllyInventory(_campaignId)
        .Rehydrate(new CharacterUpgradeProviderFactory().CreateCharacterUpgradeProvider(context, _brenmoorHeroModel.GetRequired()));
}

/// <summary>The same for the campaign of an event.</summary>
public sealed class RehydrateEventCampaignCommand(
    IAdventureModel adventureModel, IBrenmoorHeroModel brenmoorHeroModel) : ModelCommand
{
    [JsonProperty] ModelRef<IAdventureModel>? _adventureModel = adventureModel?.ToRef();
    [JsonProperty] ModelRef<IBrenmoorHeroModel>? _brenmoorHeroModel = brenmoorHeroModel?.ToRef();

    public RehydrateEventCampaignCommand() : this(null!, null!) { }

    public override void Execute(ModelCommandContext context) => _adventureModel.GetRequired().EventAllyInventory!
        .Rehydrate(new CharacterUpgradeProviderFactory().CreateCharacterUpgradeProvider(context, _brenmoorHeroModel.GetRequired()));
}

/// <summary>Links a campaign to content each time it was loaded.</summary>
public sealed class InitializeCampaignProgressModelNonSerializedDependenciesCommand(
    CampaignProgressModel campaignProgressModel, IBrenmoorHeroModel brenmoorHeroModel) : ModelCommand
{
    [JsonProperty] ModelRef<CampaignProgressModel>? _campaignProgressModel = campaignProgressModel?.ToRef();
    [JsonProperty] ModelRef<IBrenmoorHeroModel>? _brenmoorHeroModel = brenmoorHeroModel?.ToRef();

    public InitializeCampaignProgressModelNonSerializedDependenciesCommand() : this(null!, null!) { }

    public override void Execute(ModelCommandContext context) =>
        _campaignProgressModel.GetRequired().InitializeNonSerializedDependencies(
            context, new CharacterUpgradeProviderFactory().CreateCharacterUpgradeProvider(context, _brenmoorHeroModel.GetRequired()));
}

/// <summary>Once a session, before the first step of a node can be completed.</summary>
public sealed class RegisterAdventureDependenciesCommand(IIocProviderModel iocProvider) : ModelCommand
{
    [JsonProperty] ModelRef<IIocProviderModel>? _iocProvider = iocProvider?.ToRef();

    public RegisterAdventureDependenciesCommand() : this(null!) { }

    public override void Execute(ModelCommandContext context) =>
        _iocProvider.GetRequired().Services.RegisterSingleton<ICompleteStepService>(new CompleteStepService());
}

/// <summary>Lets battles know the abilities that relics bring.</summary>
public sealed class RegisterAdventureAbilitiesCommand(PlayerModel player) : ModelCommand
{
    [JsonProperty] ModelRef<PlayerModel>? _player = player?.ToRef();

    public RegisterAdventureAbilitiesCommand() : this(null!) { }

    public override void Execute(ModelCommandContext context) =>
        _player.GetRequired().AddAbilityOwnerDefinitionsToProvider(context.GetAdventureData().GetAbilityRelicDefinitions());
}
