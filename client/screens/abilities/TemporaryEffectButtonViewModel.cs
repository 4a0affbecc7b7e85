namespace Corvel.UI;

/// <summary>A temporary effect in a tooltip. A tap explains it.</summary>
public sealed class TemporaryEffectButtonViewModel : IViewModel
{
    public TemporaryEffectButtonViewModel(
        IReadOnlyTemporaryEffect temporaryEffect, int buttonIndex, ILocalizationProvider localizationProvider, MetricPrefixFormatter metricPrefixFormatter)
    {
        (TemporaryEffect, ButtonIndex) = (temporaryEffect, buttonIndex);
        DisplayName = temporaryEffect.Id.GetTitle(localizationProvider);
        Description = temporaryEffect.Id.GetDescription(localizationProvider);
        var value = (int)temporaryEffect.DisplayValue;
        var key = $"Battle.TemporaryEffect.Value.{temporaryEffect.Id}";
        DisplayValue = value == 1 ? localizationProvider.Get($"{key}.Single") : localizationProvider.Get(key, metricPrefixFormatter.Truncate3MainDigits(value));
    }

    public IReadOnlyTemporaryEffect TemporaryEffect { get; }

    public int ButtonIndex { get; }

    public string IconPath => $"UI_Battle/IconBuff_{TemporaryEffect.Id}";

    public string DisplayName { get; }

    /// <summary>What it does to whoever is under it.</summary>
    public string Description { get; }

    /// <summary>How long it lasts, or how strong it is.</summary>
    public string DisplayValue { get; }
}
