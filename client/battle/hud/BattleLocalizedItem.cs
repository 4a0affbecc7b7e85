namespace Corvel.Battle.HUD;

/// <summary>A text of the battle that never changes, in the player's language.</summary>
public sealed class BattleLocalizedItem : Component, INotifyInjection
{
    [Inject] ILocalizationProvider _localizationProvider = null!;

    [Setting] Text? _localizableText;
    [Setting] string _localizationKey = "";

    public void OnDependencyInjectionCompleted() => _localizableText!.Value = _localizationProvider.Get(_localizationKey);

    protected override void OnWake()
    {
        ArgumentNullException.ThrowIfNull(_localizableText);
        if (string.IsNullOrEmpty(_localizationKey)) throw new ArgumentNullException(nameof(_localizationKey));
    }
}
