namespace Corvel.UI;

/// <summary>A temporary effect in a tooltip. A tap explains it.</summary>
public sealed class TemporaryEffectButtonViewModel : IViewModel
{
    public TemporaryEffectButtonViewModel(
        IReadOnlyTemporaryEffect temporaryEffect, int buttonIndex, ILocalizationProvider localizationProvider, MetricPrefixFormatter metricPrefixFormatter)
    {
        (TemporaryEffect, ButtonIndex) = (temporaryEffect, buttonIndex);
        DisplayName = temporaryEffect.Id.GetTitle(localizationProvider);
        DisplayValue = metricPrefixFormatter.Truncate3MainDigits((int)temporaryEffect.DisplayValue);
    }

    public IReadOnlyTemporaryEffect TemporaryEffect { get; }

    public int ButtonIndex { get; }

    public string IconPath => $"UI_Battle/IconBuff_{TemporaryEffect.Id}";

    public string DisplayName { get; }

    public string DisplayValue { get; }
}
