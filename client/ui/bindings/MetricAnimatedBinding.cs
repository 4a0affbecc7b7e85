namespace Corvel.UI;

using Corvel.Engine;
using Orlend.Sdk.Globalization;
using Orlend.Sdk.Ioc;

/// <summary>Counts like its base, and writes large numbers short. It follows a change of the language.</summary>
public sealed class MetricAnimatedBinding : AnimatedTextFieldBinding
{
    string? lastLanguage;

    [Inject] MetricPrefixFormatter? metricPrefixFormatter = null;
    [Inject] ILocalizationProvider? localizationProvider = null;

    protected override void DisplayValue(long value, Text text)
    {
        text.Value = metricPrefixFormatter!.Truncate(value, 2, 10000);
        lastLanguage = localizationProvider!.GetCurrentLanguage();
    }

    protected override bool HasValueChanged(long value, long targetValue) =>
        base.HasValueChanged(value, targetValue) || localizationProvider!.GetCurrentLanguage() != lastLanguage;
}
