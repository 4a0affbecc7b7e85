namespace Corvel.UI;

/// <summary>Counts like its base, and writes large numbers short. It follows a change of the language.</summary>
public sealed class MetricAnimatedBinding : AnimatedTextFieldBinding
{
    string? _lastLanguage;

    [Inject] MetricPrefixFormatter? _metricPrefixFormatter = null;
    [Inject] ILocalizationProvider? _localizationProvider = null;

    protected override void DisplayValue(long value, Text text)
    {
        text.Value = _metricPrefixFormatter!.Truncate(value, 2, 10000);
        _lastLanguage = _localizationProvider!.GetCurrentLanguage();
    }

    protected override bool HasValueChanged(long value, long targetValue) =>
        base.HasValueChanged(value, targetValue) || _localizationProvider!.GetCurrentLanguage() != _lastLanguage;
}
