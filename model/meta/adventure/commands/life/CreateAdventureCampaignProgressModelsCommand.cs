/*
 * Has the adventure model set up its campaign progress models from the content definitions. The
 * factory gets the same definitions and model service, so the models it builds match the content
 * that is being gone through.
 */
namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>Gives the player every campaign of the content that is not there yet.</summary>
public sealed class CreateAdventureCampaignProgressModelsCommand(IAdventureModel adventureModel) : ModelCommand
{
    [JsonProperty] ModelRef<IAdventureModel>? _adventureModelRef = adventureModel?.ToRef();

    public CreateAdventureCampaignProgressModelsCommand() : this(null!) { }

    public override void Execute(ModelCommandContext context)
    {
        var definitions = context.GetAdventureData();
        _adventureModelRef.GetRequired().InitializeCampaignProgressModels(
            definitions, new CampaignProgressModelFactory(context.ModelService, definitions), context.ModelService);
    }
}
