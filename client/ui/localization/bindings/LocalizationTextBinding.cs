namespace Corvel.Localization;

using System.Globalization;
using System.Text.RegularExpressions;

/// <summary>Writes a text of the player's language into the text of its object. The bound value may choose or fill it.</summary>
public sealed partial class LocalizationTextBinding : BindingBase
{
    [Inject] ILocalizationProvider _localizationProvider = null!;
    Text? _text;
    string? _format;

    public string LocalizableFieldKey { get; set; } = "";

    /// <summary>The text of the template has a place for the localized one: "* {0} *".</summary>
    public bool UseStringFormat { get; set; }

    /// <summary>The value completes the key: "Hero.{0}.Name".</summary>
    public bool UseKeyAsPattern { get; set; }

    /// <summary>The value, or each of several, fills a place of the localized text.</summary>
    public bool UseLocalizationFormatInput { get; set; }

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(object[]), typeof(object)];

    public override void Bind()
    {
        _text ??= this.GetRequired<Text>();
        var localized = UseKeyAsPattern ? FillKey() is { Length: > 0 } key ? _localizationProvider.Get(key) : ""
            : UseLocalizationFormatInput ? GetLocalizedTextWithInput()
            : _localizationProvider.Get(LocalizableFieldKey);
        _text.Value = UseStringFormat ? string.Format(CultureInfo.InvariantCulture, _format ??= _text.Value, localized) : localized;
    }

    string FillKey()
    {
        var value = Convert.ToString(GetValueAsObject(), CultureInfo.InvariantCulture) ?? "";
        return Place().Replace(LocalizableFieldKey, _ => value);
    }

    string GetLocalizedTextWithInput() => GetValueAsObject() switch
    {
        object?[] values => _localizationProvider.Get(LocalizableFieldKey, values),
        { } value => _localizationProvider.Get(LocalizableFieldKey, value),
        null => throw new InvalidOperationException(
            $"UseLocalizationFormatInput was set to true but input was null in path: {this.GetFullPathInHierarchy()}"),
    };

    /// <summary>A value that cannot be read counts as none.</summary>
    object? GetValueAsObject()
    {
        try
        {
            return GetValueFromDataContext();
        }
        catch (Exception)
        {
            return null;
        }
    }

    [GeneratedRegex("{.*?}")]
    private static partial Regex Place();
}
