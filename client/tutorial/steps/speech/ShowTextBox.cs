/*
 * Cuts Param2 into pages, looks up the text of each and shows them in the popup named by Param1.
 * ShowMinimalDialog uses ParsePages too, but takes each page whole, so a change to the format
 * touches both.
 */
namespace Corvel.Tutorial;

using System.Text.RegularExpressions;

/// <summary>Shows a text in pages, written as "{KeyOne}; {KeyTwo, Path/Of/A/Picture}".</summary>
public sealed partial class ShowTextBox : TutorialStepBase
{
    [Inject] TutorialStage _stage = null!;
    [Inject] ILocalizationProvider _localization = null!;

    public override async Task ExecuteAsync(CancellationToken token)
    {
        // This switch must be given, since an empty text cannot be parsed; the one in Param4 may
        // be left out.
        var waits = ToSwitch(Param3);
        var popup = await _stage.ShowPopupAsync(Param1, new TextBoxSequence([.. ParsePages(Param2).Select(ToPage)], waits));
        if (ToOptionalSwitch(Param4))
            popup.Owner.Children.FirstOrDefault(child => child.Name.Equals("overlay", StringComparison.OrdinalIgnoreCase))?.SetActive(false);
        var closed = popup.InitializeTaskCompletion(token);
        if (waits) await closed;
    }

    /// <summary>Blanks, braces and line breaks only make the text easier to read.</summary>
    internal static string[] ParsePages(string text) => Decoration().Replace(text, "").Split(';', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>
    /// "KeyTwo,Path/Of/A/Picture" gives a key and a picture; the limit of 2 leaves later commas in
    /// the picture.
    /// </summary>
    MessagePopupData ToPage(string page) => page.Split(',', 2, StringSplitOptions.RemoveEmptyEntries) switch
    {
        [var key] => new("", _localization.Get(key), null, "-"),
        [var key, var picture] => new("", _localization.Get(key), picture, "-"),
        _ => throw new FormatException($"The page \"{page}\" has no text"),
    };

    [GeneratedRegex(@"[ {}\r\n]", RegexOptions.CultureInvariant)]
    private static partial Regex Decoration();
}
