namespace Orlend.Sdk.StateManagement.Dravo;

public sealed record OpenPopupCommand : IClientCommand
{
    /// <summary>None: the popup takes its view model from the services.</summary>
    public IViewModel? Data { get; set; }

    [ValueProviderType(nameof(NodraPopupValueProvider))]
    public string PopupName { get; set; } = "";
}
