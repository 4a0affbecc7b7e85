namespace Corvel.Localization;

using System.Globalization;

/// <summary>Shows what another player wrote, in the fonts of that player's language.</summary>
public sealed class LanguageCodeLocalizationTextBinding : BindingBase
{
    [Inject] LanguageConfiguration _languageConfiguration = null!;
    [Inject] IAddressableResourceService _resourceService = null!;
    Text? _text;
    string? _format;
    TextWithLocale _lastTextWithLocale;
    BaseFontProvider? _fontProvider;
    FontAsset? _baseRegular;

    /// <summary>The text of the template has a place for the value: "from {0}".</summary>
    public bool UseStringFormat { get; set; }

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(TextWithLocale)];

    public override void Bind() => BindAsync(GetValueFromDataContext<TextWithLocale>()).Forget();

    public async Task BindAsync(TextWithLocale value)
    {
        if (_text is null)
        {
            _text = this.GetRequired<Text>();
            // What somebody wrote is no command for the game.
            _text.Markup = false;
        }
        var needsFont = _baseRegular is null || value.LanguageCode != _lastTextWithLocale.LanguageCode;
        if (!needsFont && value == _lastTextWithLocale) return;
        _lastTextWithLocale = value;
        if (needsFont)
        {
            _text.Enabled = false;
            var font = await GetFont(value.LanguageCode);
            // Another player's text has come meanwhile.
            if (value != _lastTextWithLocale) return;
            _text.Font = font;
        }
        _text.Enabled = true;
        _text.Value = UseStringFormat ? string.Format(CultureInfo.InvariantCulture, _format ??= _text.Value, value.Value) : value.Value ?? "";
    }

    public override void FinalizeView()
    {
        _fontProvider?.Dispose();
        _baseRegular = null;
    }

    /// <summary>A copy of the base font, so that no other text changes with this one.</summary>
    async Task<FontAsset> GetFont(CorvelLanguageCode languageCode)
    {
        var fonts = _languageConfiguration.GetFonts(languageCode == 0 ? CorvelLanguageCode.en_US : languageCode);
        _baseRegular ??= _languageConfiguration.BaseSecondaryFont.Copy();
        _fontProvider ??= new(this);
        await _fontProvider.Load(_baseRegular, _baseRegular, fonts.Secondary, _resourceService, CancellationToken.None);
        return _baseRegular;
    }
}
