namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>Gives the player every campaign of the content that is not there yet.</summary>
public sealed class CreateAdventureCampaignProgressModelsCommand : ModelCommand
{
    [JsonProperty] ModelRef<IAdventureModel>? _adventureModelRef;

    public CreateAdventureCampaignProgressModelsCommand() { }

    public CreateAdventureCampaignProgressModelsCommand(IAdventureModel adventureModel) =>
        _adventureModelRef = adventureModel.ToRef();

    public override void Execute(ModelCommandContext context)
    {
        var definitions = context.GetAdventureData();
        _adventureModelRef.GetRequired().InitializeCampaignProgressModels(
            definitions, new CampaignProgressModelFactory(context.ModelService, definitions), context.ModelService);
    }
}
