namespace Corvel.UI;

/// <summary>A conversation, line by line.</summary>
public sealed class CharacterDialogSequence(IReadOnlyList<CharacterDialogDefinition> characterDialogs) : IViewModel
{
    const string Portrait = "UI_CharacterPortraits[{0}-{1}]", UsualExpression = "Calm", ExpressionSound = "SFX_Dialogue_Expression_";

    int _currentDialogIndex;

    public IReadOnlyList<CharacterDialogDefinition> CharacterDialogs { get; } = characterDialogs;

    public CharacterDialogDefinition CurrentDialog => CharacterDialogs[_currentDialogIndex];

    /// <summary>It begins amid something else: a touch at first was meant for that.</summary>
    public bool IsUnexpected { get; init; }

    public int SequenceCount => CharacterDialogs.Count;

    public bool SequenceDone => _currentDialogIndex >= SequenceCount - 1;

    /// <summary>The colours of the whole conversation are those of its first line.</summary>
    public string GetDialogColorStyle => CharacterDialogs is [var first, ..] ? first.DialogColorStyleType ?? "" : "";

    /// <summary>The face of who speaks, in the mood of the line.</summary>
    public string GetLeftPicture => PictureOf(CurrentDialog.LeftElementDefinition, CurrentDialog.LeftElementAnimationType);

    public string GetRightPicture => PictureOf(CurrentDialog.RightElementDefinition, CurrentDialog.RightElementAnimationType);

    public string GetMiddleElementDefinition => CurrentDialog.MiddleElementDefinition ?? "";

    public string GetMiddleImageDefinition => CurrentDialog.MiddleImageDefinition ?? "";

    /// <summary>Played when the line begins; faces have a sound for each mood.</summary>
    public string GetDialogSFX => !string.IsNullOrEmpty(CurrentDialog.DialogSFX) ? CurrentDialog.DialogSFX : Expression is "" ? "" : ExpressionSound + Expression;

    /// <summary>How a hero says the line; foes and pictures have none.</summary>
    public string Expression => CurrentDialog.DialogElementType switch
    {
        "Left" => Capitalised(CurrentDialog.LeftElementAnimationType),
        "Right" => Capitalised(CurrentDialog.RightElementAnimationType),
        _ => "",
    };

    public void NextDialog()
    {
        if (_currentDialogIndex < SequenceCount) _currentDialogIndex++;
    }

    /// <summary>Of "Characters/BramTolliver" it is "BramTolliver".</summary>
    public static string ArtOf(string? character) => character?[(character.LastIndexOf('/') + 1)..] ?? "";

    /// <summary>Everybody has a picture for each mood.</summary>
    static string PictureOf(string? character, string? expression) => string.IsNullOrEmpty(character) ? "" : string.Format(
        System.Globalization.CultureInfo.InvariantCulture, Portrait, ArtOf(character),
        string.IsNullOrEmpty(expression) ? UsualExpression : Capitalised(expression));

    static string Capitalised(string? expression) => expression is [var first, .. var rest] ? char.ToUpperInvariant(first) + rest : "";
}
