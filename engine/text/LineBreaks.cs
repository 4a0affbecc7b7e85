namespace Corvel.Engine;

/// <summary>
/// Where a line may end. Japanese and Chinese break between signs, others at blanks and hyphens. Thai has no blanks between words:
/// our texts mark them with U+200B, and where nobody has, as in a player's name, a line ends between syllables.
/// </summary>
static class LineBreaks
{
    const string NeverFirst = "、。，．・：；？！）］｝」』】〉》ー…ぁぃぅぇぉっゃゅょァィゥェォッャュョヽヾゝゞ々,.!?:;)]}%”’";
    const string EndOfPhrase = " \t\u200b\u3000-\u2013\u2014、。，：；？！）」』】》…”’";
    const string NeverLast = "（［｛「『【〈《([{“‘";

    /// <summary>Says the word before it once more, and stands behind a blank.</summary>
    const char ThaiRepetition = '\u0e46';

    /// <summary>May a line end before the sign at this place?</summary>
    /// <param name="marksWords">What <see cref="MarksWords"/> says of the text.</param>
    public static bool Allowed(string text, int before, bool marksWords)
    {
        if (before <= 0 || before >= text.Length) return false;
        char last = text[before - 1], next = text[before];
        if (next is ' ' or '\n' or ThaiRepetition) return false;
        if (last is ' ' or '\t' or '\u200b' or '\u3000') return true;
        if (last is '-' or '\u2013' or '\u2014') return !char.IsDigit(next);
        if (NeverFirst.Contains(next) || NeverLast.Contains(last)) return false;
        return IsWide(last) || IsWide(next) || !marksWords && IsThai(last) && IsThai(next) && StartsThaiSyllable(last, next);
    }

    public static bool MarksWords(string text) => text.Contains('\u200b');

    /// <summary>Would a line that ends here leave a word of one letter behind, begin with a dash, leave a number alone at the end, or part a number from its sign or a word at its hyphen?</summary>
    public static bool ReadsBadly(string text, int before)
    {
        if (text[before - 1] == '-') return true;
        if (before < 2 || text[before - 1] != ' ') return false;
        char last = text[before - 2], next = text[before];
        if (next is '\u2014' or '%') return true;
        if (char.IsDigit(next) && text.IndexOf(' ', before) < 0) return true;
        if (char.IsLetter(last)) return before == 2 || !char.IsLetterOrDigit(text[before - 3]) && text[before - 3] is not ('\'' or '\u2019');
        return char.IsDigit(last) && char.IsLetter(next) && (before + 1 == text.Length || !char.IsLetter(text[before + 1]));
    }

    /// <summary>Is that a good place as well? Whoever reads Japanese, Chinese or Thai stumbles over a word that goes on below.</summary>
    public static bool EndsPhrase(string text, int before)
    {
        char last = text[before - 1], next = text[before];
        // Particles and endings are written in Hiragana, and the next word seldom begins with it. The two that are left out stand before a word in politeness.
        return EndOfPhrase.Contains(last) || IsHiragana(last) && !IsHiragana(next) && last is not ('お' or 'ご');
    }

    /// <summary>Can it have breaks that end no phrase?</summary>
    public static bool HasFreeScript(string text)
    {
        foreach (var sign in text)
            if (IsWide(sign) || IsThai(sign)) return true;
        return false;
    }

    static bool IsHiragana(char sign) => sign is >= '\u3041' and <= '\u309f';

    static bool IsWide(char sign) => sign is >= '\u2e80' and <= '\u9fff' or >= '\uf900' and <= '\ufaff' or >= '\uff00' and <= '\uffef';

    static bool IsThai(char sign) => sign is >= '\u0e01' and <= '\u0e5b';

    /// <summary>Without a dictionary only a vowel that is written first shows for sure that a syllable begins.</summary>
    static bool StartsThaiSyllable(char last, char next) => next is >= '\u0e40' and <= '\u0e44' && last is not (>= '\u0e40' and <= '\u0e44');
}
