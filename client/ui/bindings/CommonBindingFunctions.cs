namespace Corvel.UI;

using System.Collections;
using System.Globalization;

/// <summary>
/// The converters that all screens share. A template names one of the functions as the auxiliary member of a binding.
/// </summary>
public sealed partial class CommonBindingFunctions : IViewModel
{
    public static readonly Color GamingTableActiveColor = new(1, .945098f, .3254902f);

    [Inject] PlayerModel _player = null!;
    [Inject] IBrenmoorHeroManager _brenmoorHeroManager = null!;
    [Inject] ICharacterLevelResolver _characterLevelResolver = null!;
    [Inject] MetricPrefixFormatter _metricPrefixFormatter = null!;
    [Inject] ICommandPipeline _commandPipeline = null!;
    [Inject] ILocalizationProvider _localization = null!;
    [Inject] ShopDataContainer _shopData = null!;
    [Inject] IAvailabilityResolverModel _availabilityResolver = null!;
    [Inject] ICharacterUpgradeProvider _characterUpgradeProvider = null!;
    [Inject] IEventDataProvider _eventData = null!;

    // --- Tests and parsing ---

    public bool IsNull(object? value) => value is null;

    public bool IsNullOrEmpty(IEnumerable? items) => items is null || !items.Cast<object?>().Any();

    public bool IsNullOrEmptyString(string? text) => string.IsNullOrEmpty(text);

    /// <param name="number">As the rules or as a screen count it.</param>
    public bool IsAboveZero(object? number) => (number is FixedPoint exact ? (long)exact : (long)number!) > 0;

    public bool ParseBool(string? text) => bool.TryParse(text, out var value) && value;

    public int ParseInt(string? text) => int.TryParse(text, out var value) ? value : 0;

    public float ParseFloat(string? text) => float.TryParse(text, out var value) ? value : 0;

    // --- Numbers and texts ---

    public string DefaultMetricAbbreviation(long number) => _metricPrefixFormatter.Truncate3MainDigits(number);

    public string DefaultMetricAbbreviationAbs(long number) => _metricPrefixFormatter.Truncate3MainDigits(Math.Abs((decimal)number));

    public string DefaultMetricAbbreviationInt(int number) => DefaultMetricAbbreviation(number);

    public string DefaultMetricAbbreviationFixedPoint(FixedPoint number) => DefaultMetricAbbreviation((long)number);

    public float FixedPointToFloat(FixedPoint number) => (float)number;

    /// <summary>As it is written in full.</summary>
    public long FixedPointToLong(FixedPoint number) => (long)number;

    /// <summary>How long ago somebody was seen, in the largest whole unit.</summary>
    public string GetLastLoginTime(long time)
    {
        var since = TimeSpan.FromMilliseconds(_commandPipeline.Time - time);
        return since.Days switch
        {
            > 6 => _localization.Get("LastLoginTime.Week"),
            < 1 => _localization.Get("LastLoginTime.Hours", Math.Max(1, since.Hours)),
            var days => _localization.Get("LastLoginTime.Days", days),
        };
    }

    /// <summary>The name with its language, which its letters follow.</summary>
    public TextWithLocale GetLocalizedTextNameForPlayerDiscoverable(PlayerDiscoverable player) => new(player.Name, player.LanguageCode);

    public string GetFactionLocalized(FactionColor faction) => _localization.Get($"FactionColor.{faction}");

    public string GetTierTextLocalized(Tier tier) => _localization.Get($"Tier.{tier}");

    // --- Features ---

    public bool IsBattlepassViewAvailable() =>
        _availabilityResolver.IsFeatureUnlocked(FeatureUnlock.Battlepass)
        && _shopData.GetAllAvailableBattlepasses(_availabilityResolver, _commandPipeline.Time).Any();

    public bool HasEventHubItems() => _eventData.HasAvailableEventHubItems(_availabilityResolver, _commandPipeline.Time);

    public Color GetGamingTableColor(bool isActive) => isActive ? GamingTableActiveColor : Color.White;

    IContentManager Content => _commandPipeline.ContentManager ?? throw new InvalidOperationException("The game's content is not loaded yet.");

    static string Digits(int number) => number.ToString(CultureInfo.InvariantCulture);
}
