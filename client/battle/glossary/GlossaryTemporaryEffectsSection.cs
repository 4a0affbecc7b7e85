namespace Corvel.UI.Glossary;

using System.Globalization;

/// <summary>Lists all signs that heroes and foes can wear, by their titles in the player's language.</summary>
public sealed class GlossaryTemporaryEffectsSection : GlossarySection
{
    /// <summary>The program runs without cultures: every letter of a word stands where its first one does.</summary>
    static readonly string[] Alike = ["AÀÁÂÃÄÅĄ", "CÇĆ", "EÈÉÊËĘ", "GĞ", "IÌÍÎÏİı", "LŁ", "NÑŃ", "OÒÓÔÕÖ", "SŚŞß", "UÙÚÛÜ", "YÝ", "ZŹŻ"];

    [Setting] string _titleLocalizationKeyFormat = "";
    [Setting] string _descriptionLocalizationKeyFormat = "";
    [Setting] string _iconPathFormat = "";

    [Inject] ILocalizationProvider _localization = null!;

    public override GlossarySectionViewModel Initialize(int sectionIndex)
    {
        var effects = Enum.GetValues<TemporaryEffectId>().Select(CreateEffectInfo).OrderBy(effect => WithoutAccents(effect.Title), StringComparer.Ordinal).ToList();
        return Show(new GlossaryTemporaryEffectsSectionViewModel(
            sectionIndex, [.. effects.Where((_, place) => place % 2 == 0)], [.. effects.Where((_, place) => place % 2 == 1)]));
    }

    GlossaryTemporaryEffectInfoViewModel CreateEffectInfo(TemporaryEffectId id) => new(
        _localization.Get(Fill(_titleLocalizationKeyFormat, id)), _localization.Get(Fill(_descriptionLocalizationKeyFormat, id)),
        Fill(_iconPathFormat, id), id.IsPositiveEffect());

    static string WithoutAccents(string title) =>
        string.Concat(title.ToUpperInvariant().Select(letter => Array.Find(Alike, word => word.Contains(letter))?[0] ?? letter));

    static string Fill(string format, TemporaryEffectId id) => string.Format(CultureInfo.InvariantCulture, format, id);
}
