namespace Corvel.Model.Characters.Promotion;

using Newtonsoft.Json;

/// <summary>The player promotes characters, one step after the other: a later step can build on an earlier one.</summary>
public sealed class RarityUpCharacterModelCommand : ModelCommand
{
    [JsonProperty] ModelRef<IIocProviderModel>? _iocProvider;

    [JsonProperty("Promotion")]
    RarityUpStep[] _targetsAndCosts = [];

    public RarityUpCharacterModelCommand() { }

    public RarityUpCharacterModelCommand(IIocProviderModel iocProviderModel, RarityUpStep[] targetsAndCosts)
    {
        targetsAndCosts.ThrowIfNullOrEmpty(nameof(targetsAndCosts));
        _iocProvider = iocProviderModel.ToRef();
        _targetsAndCosts = targetsAndCosts;
    }

    public override void Execute(ModelCommandContext context)
    {
        var service = _iocProvider!.Ref!.GetRequiredSingleton<IRarityUpService>();
        service.ThrowIfImpossible(_targetsAndCosts);
        foreach (var step in _targetsAndCosts)
            service.IncreaseCharacterRarity(step);
        service.MergeInventoryItems();
        service.SetupInventoryForAnalytics();
        service.SendMassPromotionSettingsAnalytics();
    }
}
