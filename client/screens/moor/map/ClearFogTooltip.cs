namespace Corvel.UI.Adventure;

/// <summary>Goes by itself after a while. It comes again with the next deed, as long as the player has lifted no fog in the book.</summary>
public sealed class ClearFogTooltip : Component
{
    [Inject] IAdventureDefinitionProvider _definitionProvider = null!;

    double _closeTime;

    protected override void OnEnabled() => _closeTime = Time.Now + _definitionProvider.GetConfigDefinition().ClearFogTooltipCloseTime / 1000.0;

    protected override void OnUpdate()
    {
        if (Time.Now >= _closeTime) Owner.SetActive(false);
    }
}
